/*
 * Places lamp posts on open ground next to land path cells and builds their geometry. The planner
 * walks the area, tries the four sides of a path cell and hands StreetLamp to the plan with a
 * frame and a seed; nothing is built until the plan runs it. Chosen spots go into plan.occupied,
 * so this step has to follow those it yields to and precede those that yield to it.
 */
namespace Reedhaven;

// Lamp posts on the open ground beside the streets.
public static partial class Houses
{
    public const string StreetLampName = "街灯";

    static void StreetLamps(World w, IslandTerrain t, DetailPlan plan)
    {
        var sheet = w.House("lamps");
        var beds = new HashSet<int>();
        foreach (var bed in Beds(w)) beds.Add(bed.k);
        var slants = StreetSlants(w);
        var lamps = new List<Vector2>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                if (!LandPath(w, i, j)) continue;
                for (var d = 0; d < 4; d++)
                {
                    var (x, z) = Sides[d];
                    var k = i + x + Grid.N * (j + z);
                    if (!OpenLand(w, i + x, j + z) || w.Yard(i + x, j + z) != 0 || beds.Contains(k) || PlazaCell(w, k)) continue;
                    // 0.56 from the centre is 0.06 beyond the cell's edge; the inset from
                    // StreetSlants draws the post nearer to the path.
                    var at = Centre(i, j) + (0.56f - slants.Inset(i, j, x, z, 0)) * new Vector2(x, z);
                    var generated = Noise.Hash(d + 4 * Grid.Seed(i), Grid.Seed(j), 821) < 0.35f
                        && !Near(lamps, at, 4) && !plan.Occupied(at, 0.3f) && !StallNear(w, at);
                    // The slot names the cell and not the side. With the break below, a cell gets
                    // at most one lamp, on the first side that is picked.
                    if (!sheet.Pick(CellName(i, j), generated)) continue;
                    lamps.Add(at);
                    plan.occupied.Add(at);
                    // Facing gets the side reversed, so the arm along +z reaches back over the
                    // path.
                    plan.Add(StreetLamp, Facing(t, at, -x, -z), Grid.Hash(i, j, 823));
                    break;
                }
            }
    }

    /// <summary>A post with a crooked arm towards +z, from which the lantern hangs.</summary>
    public static void StreetLamp(HouseParts P, Matrix4x4 T, Rand r)
    {
        Shown(P, StreetLampName, T);
        var stone = Geo.Vary(Stone, r.N(), 0.06f);
        P.stone.Box(T * Geo.Mat(0, 0.03f, 0, 0.08f, 0.06f, 0.08f), stone);
        P.stone.Box(T * Geo.Mat(0, 0.066f, 0, 0.065f, 0.014f, 0.065f), stone * 0.92f);

        // Post with its iron bands and cap
        P.timber.Add(Geo.Cyl10, T * Geo.Mat(0, 0.44f, 0, 0.014f, 0.74f, 0.014f), Lintel);
        foreach (var y in (ReadOnlySpan<float>)[0.12f, 0.72f]) P.paint.Add(Geo.Cyl10Closed, T * Geo.Mat(0, y, 0, 0.0165f, 0.012f, 0.0165f), Iron);
        P.timber.Add(Geo.Cone, T * Geo.Mat(0, 0.81f, 0, 0.026f, 0.03f, 0.026f), RoofDark);

        Vector3 bend = new(0, 0.77f, 0.12f), tip = new(0, 0.76f, 0.2f);
        P.timber.Add(Geo.Cyl10, T * Geo.Along(new Vector3(0, 0.74f, 0), bend, 0.008f, 0.008f), Lintel);
        P.timber.Add(Geo.Cyl10Closed, T * Geo.Along(bend, tip, 0.008f, 0.008f), Lintel);
        Strut(P, T, new Vector3(0, 0.62f, 0.01f), new Vector3(0, 0.75f, 0.1f), 0.005f, Lintel);

        Lantern(P, T, new Vector3(0, 0.752f, 0.2f), 0.065f);
        // The entry sits 0.06 below the point where the lantern hangs. Both lists take one entry
        // for a lamp, which keeps their indexes matched.
        P.kit.lamps.Add(new Vector4(T.Point(new Vector3(0, 0.692f, 0.2f)), 0.55f));
        P.kit.lampCells.Add(-1);
    }
}
