namespace Reedhaven;

// Ropes from house to house across narrow lanes, hung with lanterns or pennants; many more of them during a festival.
public static partial class Houses
{
    /// <summary>Houses farther than this many cells from the middle of a lane hold no rope.</summary>
    const int WidestLane = 3;

    static void LanternStrings(World w, IslandTerrain t, DetailPlan plan)
    {
        var festival = Fireworks.Festival;
        var hung = new List<Vector2>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!LandPath(w, i, j) || Grid.Hash(i, j, 151) > (festival ? 0.85f : 0.3f)) continue;
                for (var axis = 0; axis < 2; axis++)
                {
                    var (x, z) = axis == 0 ? (1, 0) : (0, 1);
                    var before = HouseAcross(w, i, j, -x, -z);
                    var after = HouseAcross(w, i, j, x, z);
                    var centre = Centre(i, j);
                    if (before == 0 || after == 0 || Near(hung, centre, festival ? 1.4f : 2.5f)) continue;
                    hung.Add(centre);
                    plan.Add(LanternString, On(t, centre, axis == 0 ? MathF.PI / 2 : 0), Grid.Hash(i, j, 153 + axis), (before, after, axis == 0 ? -1 : 1));
                }
            }
    }

    /// <summary>Steps over path cells to the next house, 0 when something else lies between or it is too far.</summary>
    static int HouseAcross(World w, int i, int j, int dx, int dz)
    {
        for (var n = 1; n <= WidestLane; n++)
        {
            if (IsTerraceCell(w, i + n * dx, j + n * dz)) return n;
            if (w.F(i + n * dx, j + n * dz) != Feature.Path) return 0;
        }
        return 0;
    }

    static bool Near(List<Vector2> points, Vector2 at, float distance)
    {
        foreach (var other in points)
            if (Vector2.DistanceSquared(other, at) < distance * distance) return true;
        return false;
    }

    /// <summary>One string along z, over so many cells before and after the middle, and to which side it swerves.</summary>
    static void LanternString(HouseParts P, Matrix4x4 T, Rand r, (int before, int after, int side) lane)
    {
        var aside = lane.side * (r.N() - 0.5f) * 0.6f;
        // Its ends reach into the walls
        Vector3 a = new(aside, 0, 0.48f - lane.before), b = new(aside, 0, lane.after - 0.48f);
        a.Y = 0.47f + (r.N() - 0.5f) * 0.04f;
        b.Y = 0.47f + (r.N() - 0.5f) * 0.04f;
        var sag = 0.10f + 0.05f * r.N();
        for (var k = 0; k < 12; k++)
        {
            Vector3 from = At(k / 12f), to = At((k + 1) / 12f);
            P.timber.Add(Rod, T * Geo.Along(from, to, 0.0016f, 0.0016f, 0.002f) * Geo.Mat(0, 0, 0, 1, 1, 1, 0, 0, MathF.PI / 2), Rope, boxUV: true);
        }

        var pennants = r.N() < 0.3f;
        var count = Maths.Round(Vector3.Distance(a, b) / (pennants ? 0.09f : 0.17f));
        if (count < 4) count = 3;
        for (var k = 1; k < count; k++)
        {
            var at = At((float)k / count);
            if (pennants)
            {
                var cloth = Pennants[(int)(5 * r.N()) % 5];
                P.paint.Box(T * Geo.Mat(at.X, at.Y - 0.022f, at.Z, 0.035f, 0.035f, 0.003f, MathF.PI / 2, 0, MathF.PI / 4), cloth);
                continue;
            }
            var turn = r.N() * 360;
            HungLantern(P, T, at, turn, lit: k % 2 == 1);
        }

        Vector3 At(float u) => Vector3.Lerp(a, b, u) - new Vector3(0, 4 * sag * u * (1 - u), 0);
    }

    /// <summary>A small lantern on a string. Only every second one gives light.</summary>
    static void HungLantern(HouseParts P, in Matrix4x4 T, Vector3 top, float turn, bool lit)
    {
        const float size = 0.042f;
        if (P.kit[KitPart.Lantern] is null) return;
        var lantern = Kit.HighLantern;
        P.kit.parts[(int)KitPart.Lantern].Add(lantern, T * Geo.Mat(top.X, top.Y - lantern.Bounds.Max.Y * size, top.Z, size, size, size, turn * Maths.Radians), Colours.White);
        if (!lit) return;
        P.kit.lamps.Add(new Vector4(T.Point(top - new Vector3(0, 0.04f, 0)), 0.4f));
        P.kit.lampCells.Add(-1);
    }
}
