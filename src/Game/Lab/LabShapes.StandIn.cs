namespace Reedhaven;

/// <summary>Shapes of houses drawn by hand: plain walls under a tiled roof, until there are better ones.</summary>
public static partial class Houses
{
    /// <summary>Builds the walls around the origin, their foot at height 0.</summary>
    public static void LabBody(HouseParts P, LabHouseSpec h)
    {
        P.stone.Box(Geo.Mat(0, 0, 0, h.Lf + 0.04f, 0.12f, h.Wf + 0.04f), Stone);
        P.plaster.Box(Geo.Mat(0, h.H / 2, 0, h.Lf, h.H, h.Wf), h.wallTint.W > 0 ? h.wallTint : Wall);
    }

    public static void LabRoof(HouseParts P, LabHouseSpec h)
    {
        var end = new RoofEnds(0.13f, End.Gable);
        GableRoof(P, Matrix4x4.Identity, h.Lf, h.Wf, h.H, new Rand(h.seed), end, end, true, h.rise, DefaultStyle with { tiles = h.tiles });
    }
}
