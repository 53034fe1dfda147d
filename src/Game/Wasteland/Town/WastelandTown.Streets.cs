/*
 * Appends the pieces at kerbs, crossings, road surfaces and road ends to the shared list wants.
 * Build calls Streets and then Ends, after the roads are paved and the lots furnished, and before
 * PutUpAll reads the list, so nothing here touches the scene. Streets visits each road cell and
 * hands it to the kerb, signal, vehicle and grass methods; Ends looks for the cells where a road
 * stops and lays rows with Across. Each choice is a hash of cell and side with a number of its
 * own, so changing one of those numbers reshuffles that choice alone.
 */
namespace Reedhaven;

// What stands beside the roads and lies on them. All of it follows from the numbers of a cell, so that an edit elsewhere moves nothing.
public static partial class WastelandTown
{
    static void Streets(World w, IslandTerrain t)
    {
        for (var z = w.area.YMin; z < w.area.YMax; z++)
            for (var x = w.area.XMin; x < w.area.XMax; x++)
            {
                if (!WastelandRoads.IsRoad(x, z)) continue;
                var kind = WastelandRoads.ClassOf(x, z);
                for (var k = 0; k < WastelandRoads.around.Length; k++)
                {
                    // A side that borders another road cell gets no kerb, so the two halves of a
                    // wide road meet without things between them.
                    if (WastelandRoads.IsRoad(x + WastelandRoads.around[k].I, z + WastelandRoads.around[k].J)) continue;
                    if (kind == WastelandRoads.Class.Main) MainKerb(t, x, z, k);
                    else SmallKerb(t, x, z, k, kind);
                }
                // Only junctions of main roads get signals. Lanes never get vehicles or junk, so
                // FreeKerb need not know their lower kerb share.
                if (kind == WastelandRoads.Class.Main && WastelandRoads.AxisOf(x, z) == WastelandRoads.Axis.Junction) Signals(t, x, z);
                if (kind != WastelandRoads.Class.Lane) OnTheRoad(t, x, z, kind);
                KerbGrass(t, x, z);
            }
    }

    /// <summary>How often something stands at the kerb of a small road.</summary>
    const float SmallKerbShare = 0.3f;

    /// <summary>Decides what stands on one side of a cell.</summary>
    static float KerbDraw(int x, int z, int k) => Noise.Hash(k + 4 * Grid.Seed(x), Grid.Seed(z), 501);

    static void SmallKerb(IslandTerrain t, int x, int z, int k, WastelandRoads.Class kind)
    {
        var lane = kind == WastelandRoads.Class.Lane;
        // One draw decides both whether something stands here and which piece it is: 0.123 passes
        // either limit and takes entry 123 % set.Length. FreeKerb repeats this draw, so the limit
        // for small roads must stay SmallKerbShare in both.
        var h = KerbDraw(x, z, k);
        if (h > (lane ? 0.2f : SmallKerbShare)) return;
        var (di, dj) = WastelandRoads.around[k];
        var u = Noise.Hash(Grid.Seed(x), k + 4 * Grid.Seed(z), 503) - 0.5f;
        var set = lane ? laneKerb : smallKerb;
        // One of di and dj is zero, so u * (di + dj) is the signed shift along the side on its
        // world axis, the same shift that the position below uses. The inset there moves the piece
        // towards the middle of the cell.
        var aside = 0.46f - WastelandRoads.Slants.Inset(x, z, di, dj, 0.6f * u * (di + dj));
        Stand(t, set[(int)(1000 * h) % set.Length], Grid.CellX(x) + aside * di + 0.6f * u * dj, Grid.CellZ(z) + aside * dj + 0.6f * u * di, 360 * Grid.Hash(x, z, k + 505));
    }

    static void MainKerb(IslandTerrain t, int x, int z, int k)
    {
        var (di, dj) = WastelandRoads.around[k];
        var h = KerbDraw(x, z, k);
        // Already scaled, unlike u in SmallKerb: it runs from -0.3 to 0.3 of a cell.
        var u = 0.6f * (Noise.Hash(Grid.Seed(x), k + 4 * Grid.Seed(z), 503) - 0.5f);
        var aside = 0.392f - WastelandRoads.Slants.Inset(x, z, di, dj, u * (di + dj));
        float px = Grid.CellX(x) + aside * di + u * dj, pz = Grid.CellZ(z) + aside * dj + u * di;
        if (KerbPiece(h) is { } id)
        {
            // Arms of lamps and poles reach along the road, all else looks at it.
            var facing = Facing(-di, -dj) + (id.Contains("lamp") || id.Contains("pole") ? 90 : 180);
            AddPiece(id, new Vector3(px, t.HeightAt(px, pz) + WastelandRoads.Lift + WastelandRoads.CurbH, pz), facing);
        }

        // Drawn apart from the kerb piece, so grass can grow with or without one. It sits 0.05
        // nearer to the road and without CurbH, at the foot of the kerb and not on top.
        if (Noise.Hash(k + 4 * Grid.Seed(x), Grid.Seed(z), 507) < 0.3f)
        {
            var v = Grid.Hash(x, z, k + 509) - 0.5f;
            float gx = px - 0.05f * di + 0.7f * v * dj, gz = pz - 0.05f * dj + 0.7f * v * di;
            var grass = Grid.Hash(x, z, k + 511) < 0.6f ? "apoc.grass-dry-tall" : "apoc.grass-dry-small";
            AddPiece(grass, new Vector3(gx, t.HeightAt(gx, gz) + WastelandRoads.Lift, gz), 360 * Grid.Hash(x, z, k + 513), 1.1f);
        }

        if (Noise.Hash(k + 4 * Grid.Seed(x), Grid.Seed(z), 571) <= 0.12f)
        {
            // Reuses aside, which is no longer needed for the kerb: the grate lies in the roadway,
            // 0.225 from the middle of the cell, without a shift along the side.
            aside = 0.225f - WastelandRoads.Slants.Inset(x, z, di, dj, 0);
            float gx = Grid.CellX(x) + aside * di, gz = Grid.CellZ(z) + aside * dj;
            AddPiece("city.storm-drain-grate", new Vector3(gx, t.HeightAt(gx, gz) + 0.004f, gz), Facing(di, dj));
        }
    }

    /// <summary>
    /// The first limit above h wins, so the limits in mainKerb must ascend. With limits of 0.1 and
    /// 0.25, a draw of 0.18 would take the second piece; a draw at or above the last limit gives
    /// null, an empty kerb.
    /// </summary>
    static string? KerbPiece(float h)
    {
        foreach (var (below, id) in mainKerb)
            if (h < below) return id;
        return null;
    }

    /// <summary>Lights and stop signs at the corners of a crossing.</summary>
    static void Signals(IslandTerrain t, int x, int z)
    {
        for (var l = 0; l < 4; l++)
        {
            // Corners 0 to 3 are (-1, -1), (1, -1), (-1, 1) and (1, 1).
            int gx = l % 2 == 1 ? 1 : -1, gz = l < 2 ? -1 : 1;
            // Leaves out corners that lie inside the crossing. Where two roads of two cells' width
            // cross, each of the four shared cells has just one diagonal neighbour off the road,
            // so the crossing has four places for signals, not sixteen.
            if (WastelandRoads.IsRoad(x + gx, z + gz) || WastelandRoads.Slants.At(x, z, gx, gz)) continue;
            var m = Noise.Hash(l + 4 * Grid.Seed(x), Grid.Seed(z), 521);
            if (m > 0.55f) continue;
            float px = Grid.CellX(x) + 0.42f * gx, pz = Grid.CellZ(z) + 0.42f * gz;
            // CurbDistance takes places within the cell from 0 to 1, hence the 0.5; a sign on the
            // raised part must stand CurbH higher or it would sink in.
            var onKerb = WastelandRoads.CurbDistance(x, z, 0.5f + 0.42f * gx, 0.5f + 0.42f * gz) < WastelandRoads.Side;
            var id = m switch { < 0.2f => "apoc.traffic-light-standing", < 0.3f => "apoc.traffic-light-leaning", < 0.45f => "apoc.stop-sign", _ => "apoc.stop-sign-bent" };
            AddPiece(id, new Vector3(px, t.HeightAt(px, pz) + WastelandRoads.Lift + (onKerb ? WastelandRoads.CurbH : 0), pz), Facing(-gx, -gz));
        }
    }

    /// <summary>Whether a piece is one of the vehicles left on the roads.</summary>
    public static bool IsVehicle(string id) => Array.IndexOf(wrecks, id) >= 0 || id is "apoc.school-bus" or "td.TD_Trolleybus" or "td.TD_Tram";

    /// <summary>Vehicles that were left where they stood, and what fell off them.</summary>
    static void OnTheRoad(IslandTerrain t, int x, int z, WastelandRoads.Class kind)
    {
        float cx = Grid.CellX(x), cz = Grid.CellZ(z);
        // One draw splits the cell's fate. On a straight stretch, below 0.09 is a vehicle and 0.09
        // to 0.2 is junk; elsewhere, as at a junction, everything below 0.2 is junk.
        var g = Grid.Hash(x, z, 531);
        var axis = WastelandRoads.AxisOf(x, z);
        if (axis is WastelandRoads.Axis.X or WastelandRoads.Axis.Z && g < 0.09f)
        {
            var alongX = axis == WastelandRoads.Axis.X;
            var aside = 0.35f * (Grid.Hash(x, z, 537) - 0.5f);
            var lean = 40 * (Grid.Hash(x, z, 535) - 0.5f);
            // Long vehicles need a main road that runs straight for more than four cells. There v
            // gives the bus 0.07, the trolleybus 0.07 and the tram 0.06; all other cases pick from
            // wrecks.
            var isLong = kind == WastelandRoads.Class.Main && WastelandRoads.RunLength(x, z, alongX) > 4;
            var v = Grid.Hash(x, z, 539);
            var id = isLong && v < 0.2f
                ? v < 0.07f ? "apoc.school-bus" : v < 0.14f ? "td.TD_Trolleybus" : "td.TD_Tram"
                : Noise.Pick(wrecks, Grid.Hash(x, z, 541));
            var (ai, aj) = alongX ? (1, 0) : (0, 1);
            // The cells before and behind count too, because a vehicle beside a bottleneck could
            // block it as well.
            if (IsNarrow(x - ai, z - aj) || IsNarrow(x, z) || IsNarrow(x + ai, z + aj))
            {
                // It was left at the kerb, and there is room to drive past.
                aside = FreeKerb(x, z, alongX, aside < 0 ? -1 : 1) * (0.48f - (PieceOf(id) is { } e ? e.size.X * e.scale / 2 : 0.2f));
                lean *= 0.1f;
            }
            if (alongX) cz += aside;
            else cx += aside;

            var look = PieceLook.Unset();
            look[(int)PieceLook.Knob.Rust] = 0.55f + 0.45f * Grid.Hash(x, z, 543);
            look[(int)PieceLook.Knob.Dirt] = 0.6f + 0.4f * Grid.Hash(x, z, 549);
            if (Grid.Hash(x, z, 545) < 0.25f) look[(int)PieceLook.Knob.Fire] = 0.6f + 0.4f * Grid.Hash(x, z, 547);
            var yaw = lean + (Grid.Hash(x, z, 533) >= 0.5f ? 180 : 0) + (alongX ? 90 : 0);
            // Having a look keeps a vehicle out of the joined batch: PutUpAll clones it as an
            // object of its own. The empty key keeps RoofTone away from it.
            wants.Add(new Want("", id, new Vector3(cx, t.HeightAt(cx, cz) + WastelandRoads.Lift, cz), yaw, 1, look));
        }
        else if (g < 0.2f)
        {
            cx += 0.5f * (Grid.Hash(x, z, 551) - 0.5f);
            cz += 0.5f * (Grid.Hash(x, z, 553) - 0.5f);
            AddPiece(Noise.Pick(roadJunk, Grid.Hash(x, z, 555)), new Vector3(cx, t.HeightAt(cx, cz) + WastelandRoads.Lift, cz), 360 * Grid.Hash(x, z, 557));
        }
    }

    /// <summary>Whether a road is one cell wide here.</summary>
    static bool IsNarrow(int x, int z) =>
        WastelandRoads.IsRoad(x, z) && (!WastelandRoads.IsRoad(x, z - 1) && !WastelandRoads.IsRoad(x, z + 1) || !WastelandRoads.IsRoad(x - 1, z) && !WastelandRoads.IsRoad(x + 1, z));

    /// <summary>The side of a small road on which a car can be left: one with a kerb and nothing on it, the wanted one if it can be.</summary>
    static int FreeKerb(int x, int z, bool alongX, int wanted)
    {
        // If neither side suits, the wanted one is kept, so the result is always a side and the
        // vehicle is still placed.
        return Suits(wanted) || !Suits(-wanted) ? wanted : -wanted;

        bool Suits(int side)
        {
            // The index in around must be the same k that Streets passes to the kerb methods, or
            // this would test a different draw from the one that placed the kerb piece.
            var way = alongX ? (I: 0, J: side) : (I: side, J: 0);
            return !WastelandRoads.IsRoad(x + way.I, z + way.J) && KerbDraw(x, z, Array.IndexOf(WastelandRoads.around, way)) > SmallKerbShare;
        }
    }

    static void KerbGrass(IslandTerrain t, int x, int z)
    {
        if (Grid.Hash(x, z, 561) >= 0.5f) return;
        // Keeps the tuft between 0.05 and 0.95 of the cell, so it never grows over into the next
        // one.
        float fx = 0.5f + 0.9f * (Grid.Hash(x, z, 563) - 0.5f), fz = 0.5f + 0.9f * (Grid.Hash(x, z, 565) - 0.5f);
        if (WastelandRoads.CurbDistance(x, z, fx, fz) >= 0.38f) return;
        float px = x - 48 + fx, pz = z - 48 + fz;
        AddPiece("apoc.grass-dry-small", new Vector3(px, t.HeightAt(px, pz) + WastelandRoads.LiftAt(x, z, fx, fz), pz), 360 * Grid.Hash(x, z, 567), 0.85f);
    }

    /// <summary>Closes the ends of roads.</summary>
    static void Ends(IslandTerrain t)
    {
        foreach (var cell in WastelandRoads.DeadEnds)
        {
            var (i, j) = (cell % Grid.N, cell / Grid.N);
            // Finds the way out of the road: road behind, none ahead. The first match is taken; a
            // cell without one gets no row.
            var k = Array.FindIndex(WastelandRoads.around, d => WastelandRoads.IsRoad(i - d.I, j - d.J) && !WastelandRoads.IsRoad(i + d.I, j + d.J));
            if (k < 0) continue;
            if (WastelandRoads.ClassOf(i, j) == WastelandRoads.Class.Lane) Across(t, i, j, k, laneEnds, 0.7f);
            else Across(t, i, j, k, smallEnds, 0.36f);
        }

        // Main roads are two cells wide.
        for (var j = 0; j < Grid.N; j++)
            for (var i = 0; i < Grid.N; i++)
            {
                if (!WastelandRoads.IsRoad(i, j) || WastelandRoads.ClassOf(i, j) != WastelandRoads.Class.Main) continue;
                for (var k = 0; k < WastelandRoads.around.Length; k++)
                {
                    var (di, dj) = WastelandRoads.around[k];
                    if (WastelandRoads.IsRoad(i + di, j + dj) || !WastelandRoads.IsRoad(i - di, j - dj)) continue;
                    for (var side = -1; side <= 1; side += 2)
                    {
                        int si = side * dj, sj = side * di;
                        // Holds only at the end of a strip exactly two cells wide. If cells 10 and
                        // 11 end side by side, 10 finds its partner at side 1 and 11 at side -1,
                        // and each lays its own row. Along the flank of a longer road both
                        // neighbours are road, so nothing is laid.
                        if (WastelandRoads.IsRoad(i + si, j + sj) && !WastelandRoads.IsRoad(i + si + di, j + sj + dj)
                            && !WastelandRoads.IsRoad(i - si, j - sj) && !WastelandRoads.IsRoad(i + 2 * si, j + 2 * sj))
                            Across(t, i, j, k, mainEnds, 0.36f);
                    }
                }
            }
    }

    /// <summary>A row of things across the end of a road.</summary>
    static void Across(IslandTerrain t, int i, int j, int way, string[] set, float spacing)
    {
        var (di, dj) = WastelandRoads.around[way];
        float ax = Grid.CellX(i) + 0.34f * di, az = Grid.CellZ(j) + 0.34f * dj, yaw = MathF.Atan2(dj, di) * Maths.Degrees + 90;
        // A spacing of 0.36 gives three places, -0.36, 0 and 0.36; 0.7 gives two, -0.36 and 0.34.
        // The limit of 0.37 leaves room for rounding, which could otherwise drop the last one.
        for (var c = -0.36f; c <= 0.37f; c += spacing)
        {
            var q = Maths.Round(100 * c);
            // The draw sets the gap, the piece and the turn together: 0.5 takes entry 500 %
            // set.Length and turns it by 2.4 degrees, while anything above 0.82 leaves a hole in
            // the row.
            var o = Noise.Hash(way + 4 * Grid.Seed(i), Grid.Seed(j) + q, 601);
            if (o > 0.82f) continue;
            var u = Noise.Hash(Grid.Seed(i), Grid.Seed(j) + q, 603) - 0.5f;
            Stand(t, set[(int)(1000 * o) % set.Length], ax + c * dj + 0.06f * u * di, az + c * di + 0.06f * u * dj, yaw + 24 * (o - 0.4f));
        }
    }

    /// <summary>
    /// Yaw that looks along a step: (0, 1) gives 0, (1, 0) gives 90 and (0, -1) gives 180. The x
    /// part comes first because yaw counts from the z axis.
    /// </summary>
    static float Facing(int di, int dj) => MathF.Atan2(di, dj) * Maths.Degrees;

    /// <summary>A piece on the ground or the road.</summary>
    static void Stand(IslandTerrain t, string id, float x, float z, float yaw, float scale = 1) =>
        AddPiece(id, new Vector3(x, WastelandDressing.GroundY(t, x, z), z), yaw, scale);

    /// <summary>
    /// With no key and no look, the piece may be joined with others by PutUpAll if its catalogue
    /// entry allows it.
    /// </summary>
    static void AddPiece(string id, Vector3 at, float yaw, float scale = 1) => wants.Add(new Want("", id, at, yaw, scale, null));
}
