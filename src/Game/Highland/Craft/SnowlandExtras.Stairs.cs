using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Stairs of stone
public static partial class SnowlandExtras
{
    /// <summary>Steps from an edge down towards +z, between two cheeks.</summary>
    /// <param name="botSkirtY">How far down its foot reaches into the ground.</param>
    public static void AddStoneStaircase(HouseParts P, Matrix4x4 F, Vector3 topEdgeCenter, float width, float riseH, float runD, int steps, float botSkirtY)
    {
        var S = F * Matrix4x4.Translate(topEdgeCenter with { Y = 0 });
        float top = topEdgeCenter.Y, foot = top - riseH;

        // Plinth and steps, each standing on the plinth
        P.stone.Box(S, 0, (foot + botSkirtY) / 2, runD / 2, width + 0.16f, MathF.Max(0.1f, foot - botSkirtY), runD + 0.08f, TibetanHouses.PlinthStone);
        for (var i = 0; i < steps; i++)
        {
            float high = riseH - i * riseH / steps, tread = runD / steps;
            P.stone.Box(S, 0, foot + high / 2, tread * (i + 0.5f), width, high, tread + 0.012f, i % 2 == 0 ? StoneLight : StoneWarm);
        }

        // Cheeks, a little longer than the plinth
        const float Thick = 0.085f;
        var end = runD + 0.045f;
        foreach (var side in BothSides)
        {
            var x = side * (width + Thick) / 2;
            Vector3 aside = new(Thick / 2, 0, 0), a = new(x, botSkirtY, 0), b = new(x, top + 0.075f, 0), c = new(x, foot + 0.055f, end), d = new(x, botSkirtY, end);
            foreach (var k in BothSides) OpeningQuad(P.stone, S, StoneLight, a + k * aside, b + k * aside, c + k * aside, d + k * aside, k * Vector3.UnitX);
            OpeningQuad(P.stone, S, StoneLight, b - aside, b + aside, c + aside, c - aside, Vector3.UnitY);
            OpeningQuad(P.stone, S, StoneLight, c - aside, c + aside, d + aside, d - aside, Vector3.UnitZ);
            P.stone.Add(ColumnBaseMesh, S * Geo.Mat(x, foot + 0.015f, end, 0.062f, 0.11f, 0.062f), StoneLight);
        }
    }

    /// <summary>Steps from a foot up to a head in any direction, all standing on one floor.</summary>
    public static void StairRun(HouseParts P, Matrix4x4 F, Vector3 a, Vector3 b, float width, float floorY)
    {
        // Along x up the stairs
        var way = (b - a) with { Y = 0 };
        var S = F * Geo.Frame(a.X, 0, a.Z, MathF.Atan2(-way.Z, way.X));
        float rise = b.Y - a.Y, length = way.Length();
        var n = Math.Max(2, Maths.Round(rise / 0.1f));
        for (var i = 0; i < n; i++)
        {
            var top = a.Y + rise * (i + 1) / n;
            P.stone.Box(S, length * (i + 0.5f) / n, (top + floorY) / 2, 0, length / n + 0.002f, top - floorY, width, i % 2 == 0 ? StoneLight : Geo.Mix(StoneLight, StoneWarm, 0.5f));
        }
        foreach (var side in BothSides)
        {
            var z = side * (width / 2 + 0.04f);
            AddSlopedBand(P.stone, S, new(0, a.Y + 0.2f, z), new(length, b.Y + 0.2f, z), 0.07f, 0.2f, TibetanHouses.PlinthStone);
        }
    }

    /// <summary>A band whose upper edge runs from one point to another.</summary>
    public static void AddSlopedBand(GeoBuilder g, Matrix4x4 F, Vector3 p0, Vector3 p1, float depthZ, float thicknessY, Color c) =>
        AddSlopedPrism(g, F, p0, p1, depthZ, p0.Y - thicknessY, p1.Y - thicknessY, c);
}
