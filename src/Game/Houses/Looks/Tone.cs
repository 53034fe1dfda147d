namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// Gives everything a builder got since the mark the look of one house: the tint, drawn towards grey, and the
    /// weathering that the materials read from alpha.
    /// </summary>
    public static void Tone(GeoBuilder g, int mark, Color tint, float grey, float age)
    {
        grey = Maths.Clamp01(grey);
        foreach (ref var c in g.col.From(mark))
        {
            var tinted = tint * c;
            var bright = new Color(1.15f * (0.3f * c.X + 0.59f * c.Y + 0.11f * c.Z));
            c = (tinted + (bright - tinted) * grey) with { W = age };
        }
    }
}
