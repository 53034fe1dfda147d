/*
 * Chooses up to four places on the shore for lift nets and builds the nets. LiftNets looks for
 * plain land cells with open water before them, moves the frame back until the trestle has dry
 * ground, and adds LiftNet to the plan along with that ground's height. In the frame y = 0 is the
 * water and +z points out over it, and the whole of LiftNet is measured from there.
 */
namespace Reedhaven;

// Fishermen's nets on long poles over open water.
public static partial class Houses
{
    const int MostNets = 4;

    static void LiftNets(World w, IslandTerrain t, DetailPlan plan)
    {
        var sheet = w.House("liftnets");
        var nets = new List<Vector2>();
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax && nets.Count < MostNets; i++)
            {
                if (!w.Inside(i, j) || w.G(i, j) != Ground.Land || w.F(i, j) != Feature.None || w.Yard(i, j) != 0) continue;
                for (var d = 0; d < 4; d++)
                {
                    var (x, z) = Sides[d];
                    if (!OpenWater(w, i, j, x, z)) continue;
                    var slot = $"{CellName(i, j)}.{d}";
                    Vector2 centre = Centre(i, j), out2 = new(x, z), net = centre + 1.3f * out2;
                    // Unlike the distance test, which looks at the land cell, the sand test looks
                    // at the spot under the net, 1.3 out from the centre.
                    if (!sheet.Pick(slot, Grid.Hash(i, j, 260 + d) < 0.2f && !Near(nets, centre, 7) && !t.Sandy(net.X, net.Y))) continue;
                    nets.Add(centre);

                    // Back from the water until its trestle stands on dry ground
                    Vector2 at = centre + 0.5f * out2;
                    // Starts at the cell's edge and goes back by 0.6 at the most, which ends 0.1
                    // behind the centre. After ten steps the place is taken whatever its height.
                    for (var step = 0; step < 10 && GroundBehind() < 0.06f; step++) at -= 0.06f * out2;
                    // GroundBehind reads the moved at, so this call gives the height at the final
                    // place of the trestle, 0.12 behind the frame.
                    plan.Add(LiftNet, Geo.Frame(at.X, 0, at.Y, MathF.Atan2(x, z)), sheet.SlotSeed(slot), GroundBehind());
                    break;

                    float GroundBehind() => t.HeightAt(at.X - 0.12f * x, at.Y - 0.12f * z);
                }
            }
    }

    /// <summary>Two rows of three cells before a bank, without a bridge.</summary>
    static bool OpenWater(World w, int i, int j, int dx, int dz)
    {
        for (var away = 1; away <= 2; away++)
            for (var aside = -1; aside <= 1; aside++)
            {
                // With (dx, dz) = (0, 1) this covers columns i - 1 to i + 1 in rows j + 1 and j +
                // 2; swapping dx and dz turns the sideways step across the direction.
                var (a, b) = (i + away * dx + aside * dz, j + away * dz + aside * dx);
                if (w.G(a, b) != Ground.Water || w.F(a, b) == Feature.Path) return false;
            }
        return true;
    }

    /// <summary>A pole balanced on a trestle, a stone at its short end, the net at the other. The frame lies at the height of the water.</summary>
    /// <param name="top">The ground under the trestle.</param>
    public static void LiftNet(HouseParts P, Matrix4x4 T, Rand r, float top)
    {
        P.decks.Add((T.Point(new Vector3(0, 0, 0.75f)), 0.5f));
        var bamboo = Geo.Vary(Bamboo, r.N(), 0.08f);
        // The two legs cross four fifths of the way up, at top + 0.184, just under the pivot at
        // top + 0.2.
        Bar(new Vector3(0.08f, top, -0.12f), new Vector3(-0.02f, top + 0.23f, -0.12f), 0.008f, bamboo);
        Bar(new Vector3(-0.08f, top, -0.12f), new Vector3(0.02f, top + 0.23f, -0.12f), 0.008f, bamboo);

        // The pole over its pivot
        Vector3 pivot = new(0, top + 0.2f, -0.12f), tip = new(0, 0, 0.8f + 0.15f * r.N());
        tip.Y = top + 0.38f + 0.12f * r.N();
        // The short end lies on the line from tip through pivot, 0.32 behind the pivot, so the
        // pole stays straight whatever the tip's draws.
        var end = pivot + 0.32f * Maths.Normalise(pivot - tip);
        Bar(end, tip, 0.011f, bamboo);
        P.stone.Box(T * Geo.Mat(end.X, end.Y - 0.02f, end.Z, 0.05f, 0.04f, 0.05f, MathF.PI / 6), Geo.Vary(Stone, r.N(), 0.1f));

        // Raised, or just under the water
        var height = r.N() < 0.5f ? 0.1f + 0.1f * r.N() : -0.01f;
        const float half = 0.27f;
        for (var side = -1; side <= 1; side += 2)
            for (var k = 0; k < 6; k++) Bar(Spreader(k / 6f, side), Spreader((k + 1) / 6f, side), 0.005f, bamboo);
        // The rope ends 0.2 above the net's rim, where both spreader arcs cross at u = 0.5.
        Bar(tip, new Vector3(0, height + 0.2f, tip.Z), 0.0025f, Rope);
        // Seven threads each way, each in four pieces so that they can follow the sag.
        for (var line = -3; line <= 3; line++)
            for (var k = 0; k < 4; k++)
            {
                float along = half * (k / 2f - 1), next = half * ((k + 1) / 2f - 1), across = half * line / 3;
                Thread(Knot(across, along), Knot(across, next));
                Thread(Knot(along, across), Knot(next, across));
            }

        void Bar(Vector3 a, Vector3 b, float thick, Color c) => P.timber.Add(Geo.Cyl, T * Geo.Along(a, b, thick, thick), c);

        void Thread(Vector3 a, Vector3 b) => P.paint.Add(Plate, T * Geo.Along(a, b, 0.005f, 0.005f), NetCol, boxUV: true);

        Vector3 Spreader(float u, int side) =>
            new(half * (2 * u - 1), height + 0.2f * MathF.Sin(MathF.PI * u), tip.Z + side * half * (2 * u - 1));

        // The net sags in its middle
        Vector3 Knot(float x, float z) =>
            new(x, height - 0.06f * (1 - x * x / (half * half)) * (1 - z * z / (half * half)), tip.Z + z);
    }
}
