namespace Reedhaven;

public static partial class Houses
{
    /// <summary>How bright a colour looks.</summary>
    public static float Lum(Color c) => Geo.Lum(c);

    /// <summary>Paints everything in a builder with a colour that the player chose; its light and dark stay. An alpha of 0 changes nothing.</summary>
    /// <param name="basis">The colour in which it was built.</param>
    public static void Recolour(GeoBuilder g, Color basis, Color tint)
    {
        if (tint.W <= 0) return;
        var paint = Colours.ToLinear(tint) / MathF.Max(Lum(basis), 0.0001f);
        foreach (ref var v in g.col.From(0)) v = (paint * Lum(v)) with { W = v.W };
    }

    /// <summary>The tint of ready-made woodwork on a house.</summary>
    public static Color LabKitWood(LabHouseSpec h)
    {
        if (h.woodTint.W <= 0) return Look.Woods[0];
        var wood = Colours.ToLinear(h.woodTint) * (0.55f / MathF.Max(Lum(Plank), 0.05f));
        return Vector4.Min(wood, new Color(2.2f)) with { W = 1 };
    }
}
