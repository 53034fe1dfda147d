namespace Reedhaven;

// Yards for the winter: fuel, fodder and a trough
public static partial class SnowlandExtras
{
    /// <summary>A walled yard before a house, on the side away from its door.</summary>
    /// <param name="entryX">The door's x.</param>
    /// <param name="front">The z of the house's front.</param>
    static void WinterWorkyard(HouseParts p, in Matrix4x4 site, float entryX, float front, int variant, float age, Noise.Rng r)
    {
    }

    /// <summary>A rack with eight sheaves of grain.</summary>
    public static void StoredSheaves(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
    }

    /// <summary>The ends of the beams below a deck.</summary>
    public static void AddCedarBeamTips(HouseParts p, in Matrix4x4 f, float x, float z, float y, float w)
    {
        var n = Math.Max(3, Maths.Round(w / 0.2f));
        for (var i = 0; i < n; i++) p.timber.Box(f, x + ((i + 0.5f) / n - 0.5f) * w, y, z, 0.061f, 0.067f, 0.115f, TibetanHouses.TimberDark);
    }
}
