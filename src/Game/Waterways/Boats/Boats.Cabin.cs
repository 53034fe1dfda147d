/*
 * Builds the cabin of a pleasure boat in the hull's own frame, x along the boat, y up and z
 * across. PleasureCabin fixes the cabin's ends, floor and half width from the hull, and hands
 * these to CabinBay for each gap between pillars, to BackWall for the aft end and to TiledRoof for
 * the cover. The heights are all offsets from that one floor, so parts meet only as long as their
 * offsets agree. TiledRoof takes measures rather than a hull, and so can serve other boats.
 */
namespace Reedhaven;

// The pavilion of a pleasure boat, and the tiled roof that junks wear too.
public sealed partial class Boats
{
    /// <summary>
    /// Colours, robes and the roof draw from r in turn, so an added or moved draw changes the look
    /// of everything after it.
    /// </summary>
    void PleasureCabin(in Matrix4x4 T, Hull hull, Noise.Rng r)
    {
        const int bays = 4;
        var L = hull.L;
        // The cabin runs from −0.32 L to 0.20 L with its middle at −0.06 L, each bay being 0.13 L
        // long. Half wants u, where x = u · L / 2, so the aft pillars at x0 ask for u = −0.64.
        float x0 = -0.32f * L, len = 0.52f * L, bay = len / bays, x1 = x0 + len, cx = x0 + len / 2, floor = hull.Sheer(0) - 0.012f;
        // All pillars stand on the hull, which is narrower at the stern than amidships
        var half = MathF.Min(0.86f * hull.Half(-0.06f), 0.97f * hull.Half(2 * x0 / L));
        var pillar = Geo.Vary(Lacquer, r.Next(), 0.06f);
        var dark = Geo.Vary(LacquerDark, r.Next(), 0.06f);

        for (var i = 0; i <= bays; i++)
            for (var s = -1; s <= 1; s += 2)
            {
                Round(g, T, Geo.Cyl10, new(x0 + i * bay, floor + 0.11f, s * half), new(0.009f, 0.22f, 0.009f), pillar);
                Round(g, T, Geo.Cyl10Closed, new(x0 + i * bay, floor + 0.006f, s * half), new(0.014f, 0.012f, 0.014f), dark);
            }
        for (var s = -1; s <= 1; s += 2)
        {
            // Each bay ends 0.009 short of the pillars' axes, to keep rails and cloth out of them.
            // Its silk comes from a hash of bay and side, not from r, and is thus the same on
            // every boat.
            for (var b = 0; b < bays; b++) CabinBay(T, x0 + b * bay + 0.009f, x0 + (b + 1) * bay - 0.009f, floor, half, s, Noise.Pick(Silk, Noise.Hash(b, s, 721)), pillar, dark);
            g.Box(T, cx, floor + 0.214f, s * half, len + 0.02f, 0.014f, 0.016f, pillar);
        }
        BackWall(T, x0, floor, half, pillar, dark);

        // Tea table and benches
        var table = cx + 0.03f;
        g.Box(T, table, floor + 0.05f, 0, 0.12f, 0.008f, 0.08f, dark);
        // Legs 0 and 1 stand aft, 2 and 3 forward; even ones go to one side, odd ones to the
        // other, which gives the four corners.
        for (var leg = 0; leg < 4; leg++) g.Box(T, table + (leg < 2 ? -0.05f : 0.05f), floor + 0.025f, leg % 2 == 0 ? -0.03f : 0.03f, 0.007f, 0.05f, 0.007f, dark);
        Round(P, T, PotMesh, new(table - 0.02f, floor + 0.054f, 0), new(0.014f, 0.022f, 0.014f), Geo.Hex("#d8d4c8"));
        for (var j = 0; j < 3; j++) Round(P, T, Geo.Cyl16Closed, new(table + 0.015f + 0.014f * j, floor + 0.058f, 0.01f * j - 0.012f), new(0.005f, 0.008f, 0.005f), Geo.Hex("#e8e4d8"));
        for (var s = -1; s <= 1; s += 2) g.Box(T, cx, floor + 0.035f, s * (half - 0.03f), len - 0.04f, 0.008f, 0.035f, dark);

        // Two guests
        var aft = r;
        Boatman(T, table - 0.07f, floor, false, aft, robe: Noise.Pick(Robes, r.Next()), face: -1);
        var fore = r;
        Boatman(T, table + 0.08f, floor, false, fore, robe: Noise.Pick(Robes, r.Next()));

        // The roof reaches 0.07 beyond the end pillars and 0.06 beyond the side ones. Its base at
        // 0.224 clears the long beams, whose upper faces are at 0.214 + 0.007 = 0.221.
        TiledRoof(T, cx, len / 2 + 0.07f, half + 0.06f, floor + 0.224f, 0.1f, 0.04f, r);
        for (var s = -1; s <= 1; s += 2) HangLantern(T, new(x1 + 0.03f, floor + 0.216f, s * (half + 0.02f)), 0.024f, Lantern);

        // Rails and a lantern before the cabin
        for (var s = -1; s <= 1; s += 2)
        {
            Vector3 last = default;
            for (var k = 0; k < 6; k++)
            {
                // Six posts from u = 0.44 to 0.84, just forward of the cabin, which ends at u =
                // 0.40. Their z follows the hull's width, so the rail bends in with the bow.
                var u = 0.44f + 0.4f * k / 5;
                var top = new Vector3(u * L / 2, floor + 0.044f, 0.9f * s * hull.Half(u));
                g.Box(T, top.X, floor + 0.022f, top.Z, 0.007f, 0.044f, 0.007f, pillar);
                // The first post has none before it to be joined to.
                if (k > 0) Line(g, T, last, top, 0.008f, pillar);
                last = top;
            }
        }
        float bow = 0.5f * L - 0.06f, foot = hull.Sheer(0.9f);
        g.Rod(T, new(bow, foot, 0), new(bow, foot + 0.3f, 0), 0.006f, dark);
        g.Rod(T, new(bow, foot + 0.29f, 0), new(bow + 0.07f, foot + 0.31f, 0), 0.005f, dark);
        HangLantern(T, new(bow + 0.068f, foot + 0.305f, 0), 0.03f, Lantern);
    }

    /// <summary>Balustrade, fringe and gathered curtains between two pillars.</summary>
    void CabinBay(Matrix4x4 T, float a, float b, float floor, float half, int s, Color silk, Color pillar, Color dark)
    {
        float w = b - a, m = (a + b) / 2, z = s * half;
        g.Box(T, m, floor + 0.062f, z, w, 0.008f, 0.014f, pillar);
        g.Box(T, m, floor + 0.01f, z, w, 0.008f, 0.01f, pillar);
        // Seven bars at the middles of seven equal parts, so half a gap is left at either pillar.
        // They reach from 0.013 to 0.059 and thus run into both rails.
        for (var k = 0; k < 7; k++) g.Box(T, a + w * (k + 0.5f) / 7, floor + 0.036f, z, 0.003f, 0.046f, 0.004f, dark);
        g.Box(T, m, floor + 0.036f, z, w, 0.003f, 0.004f, dark);
        g.Box(T, m, floor + 0.172f, z, w, 0.004f, 0.006f, dark);
        for (var k = 0; k < 9; k++)
        {
            // Threads are 0.012 to 0.02 long, in two swags: the middle one, k = 4, has sin π = 0
            // and is shortest. Half the length is taken off the height below, so that all hang
            // from 0.19.
            var long_ = 0.012f + 0.008f * MathF.Abs(MathF.Sin(MathF.Tau * (k + 0.5f) / 9));
            g.Box(T, a + w * (k + 0.5f) / 9, floor + 0.19f - long_ / 2, z, 0.003f, long_, 0.004f, dark);
        }
        P.Box(T, m, floor + 0.169f, s * (half + 0.002f), w, 0.002f, 0.002f, Gilt);

        var cloth = new TriList();
        for (var e = -1; e <= 1; e += 2)
        {
            Vector3 top = new(e < 0 ? a + 0.008f : b - 0.008f, floor + 0.168f, 0.985f * z), tie = new(top.X - 0.002f * e, floor + 0.09f, top.Z);
            // One list serves both curtains; without emptying it the second would bring the first
            // along.
            cloth.Clear();
            for (var side = -1; side <= 1; side += 2)
            {
                for (var i = 0; i <= 4; i++)
                    for (var k = 0; k <= 1; k++)
                    {
                        var t = i / 4f;
                        // Edge k = 0 stays by the pillar and k = 1 lies towards the middle of the
                        // bay, which −e sees to at both ends. The width shrinks from 0.016 at the
                        // top to about 0.005 at the tie, with a ripple between.
                        var fold = -e * k * (0.016f * (1 - 0.8f * t) + 0.004f * MathF.Sin(9 * t));
                        cloth.Knot(Vector3.Lerp(top, tie, t) + new Vector3(fold, 0, 0), new(0, 0, side));
                    }
                // Joins the ten knots just laid, five heights of two edges. Each side has its own
                // ten, since their normals are opposite.
                cloth.Net(5, 2);
            }
            P.AddTris(cloth, T, silk);
            // The tail below the tie ends at 0.066, right on top of the upper rail.
            P.Box(T, tie.X, floor + 0.078f, tie.Z, 0.006f, 0.024f, 0.003f, Geo.Shade(silk, 0.92f));
            P.Box(T, tie.X, floor + 0.09f, tie.Z, 0.008f, 0.004f, 0.005f, Gilt);
        }
    }

    /// <summary>Paper and lattice across the aft end, with a curtained door.</summary>
    void BackWall(in Matrix4x4 T, float x0, float floor, float half, Color pillar, Color dark)
    {
        P.Box(T, x0 - 0.002f, floor + 0.11f, 0, 0.005f, 0.22f, 2 * half, Paper);
        for (var j = 0; j <= 8; j++)
        {
            var z = half * (j / 4f - 1);
            // Leaves the doorway free: with half = 0.1 the bars at −0.025, 0 and 0.025 are
            // dropped.
            if (MathF.Abs(z) >= 0.03f) g.Box(T, x0 - 0.006f, floor + 0.11f, z, 0.004f, 0.22f, 0.004f, dark);
        }
        // These bars run from 0.035 to half on either side, so they too stop short of the door.
        for (var row = 1; row <= 5; row++)
            for (var s = -1; s <= 1; s += 2)
                g.Box(T, x0 - 0.006f, floor + 0.08f + 0.02f * row, s * (half + 0.035f) / 2, 0.004f, 0.003f, half - 0.035f, dark);
        P.Box(T, x0 - 0.008f, floor + 0.09f, 0, 0.004f, 0.18f, 0.06f, Geo.Shade(Silk[3], 0.8f));
        g.Box(T, x0 - 0.007f, floor + 0.12f, 0, 0.006f, 0.006f, 0.07f, pillar);
    }

    /// <summary>A small hollow roof about cx, ax long and az wide to either side, its eaves at top and its corners turned up.</summary>
    void TiledRoof(Matrix4x4 T, float cx, float ax, float az, float top, float rise, float sweep, Noise.Rng r)
    {
        const int along = 14, across = 8;
        TriList tiles = new(), boards = new();
        for (var b = 0; b <= along; b++)
            for (var i = 0; i <= across; i++)
            {
                float u = 2f * b / along - 1, v = 2f * i / across - 1;
                // The slope is taken between neighbours 0.05 to either side, held within ±1
                // because At cannot go past the eaves. Across times along points up; swapped, the
                // tiles would be lit from below.
                var normal = Vector3.Normalize(Vector3.Cross(At(u, MathF.Min(1, v + 0.05f), 0) - At(u, MathF.Max(-1, v - 0.05f), 0), At(MathF.Min(1, u + 0.05f), v, 0) - At(MathF.Max(-1, u - 0.05f), v, 0)));
                tiles.Knot(At(u, v, 0), normal);
                boards.Knot(At(u, v, -0.01f), -normal);
            }
        tiles.Net(along + 1, across + 1);
        boards.Net(along + 1, across + 1);
        P.AddTris(tiles, T, Geo.Vary(Tile, r.Next(), 0.05f));
        P.AddTris(boards, T, Geo.Vary(LacquerDark, r.Next(), 0.06f));
        for (var v = -1; v <= 1; v += 2)
            for (var b = 0; b < along; b++) Line(g, T, At(2f * b / along - 1, v, -0.012f), At(2f * (b + 1) / along - 1, v, -0.012f), 0.012f, LacquerDark);

        // Rows of round tiles
        var rows = Math.Max(10, Maths.Round(2 * ax / 0.017f));
        for (var i = 1; i < rows; i++)
            for (var s = -1; s <= 1; s += 2)
            {
                var u = 2f * i / rows - 1;
                // Two straight pieces for each slope, bent at half way, keep the row close to the
                // curved tiles.
                Line(P, T, At(u, 0, 0.004f), At(u, 0.5f * s, 0.005f), 0.0048f, TileDark);
                Line(P, T, At(u, 0.5f * s, 0.005f), At(u, 0.98f * s, 0.004f), 0.0048f, TileDark);
                Round(P, T, Geo.Cyl10Closed, At(u, s, 0), new(0.0042f, 0.003f, 0.0042f), TileDark, xTurn: 65 * s);
            }

        // Ridge with its horns, and the corner tips
        var ridge = top + rise + 0.3f * sweep * 0.351298f;
        // The ridge is as high as At(±0.84, 0, 0), for 0.351298 is 0.84 to the sixth power.
        // Whoever changes 0.84 or the curve in At must change that number, the length 1.68 and the
        // horns' x along with it.
        P.Box(T, cx, ridge + 0.016f, 0, 1.68f * ax, 0.024f, 0.02f, TileDark);
        for (var s = -1; s <= 1; s += 2)
        {
            var x = cx + 0.84f * ax * s;
            Vector3 a = new(x, ridge + 0.016f, 0), b = new(x + 0.03f * s, ridge + 0.03f, 0), c = new(x + 0.042f * s, ridge + 0.06f, 0);
            Line(P, T, a, b, 0.018f, TileDark);
            Line(P, T, b, c, 0.014f, TileDark);
            Line(P, T, c, new(x + 0.034f * s, ridge + 0.072f, 0), 0.01f, TileDark);
            for (var side = -1; side <= 1; side += 2)
            {
                // At(±1, ±1, 0) worked out by hand: no rise is left, and sweep counts once in full
                // and once by half.
                var corner = new Vector3(cx + ax * s, top + 1.5f * sweep + 0.002f, az * side);
                Line(P, T, corner, corner + new Vector3(0.02f * s, 0.03f, 0.02f * side), 0.008f, TileDark);
            }
        }

        // Takes u and v from −1 to 1; beyond that Pow would get a negative base and give NaN. With
        // rise 0.1 and sweep 0.04 the ridge is at top + 0.1 in the middle, the eaves at top + 0.02
        // there and top + 0.06 at the corners. The sixth power keeps the upturn near the ends:
        // half way along it is only 1/64.
        Vector3 At(float u, float v, float lift)
        {
            float a = MathF.Abs(u), b = MathF.Abs(v);
            return new Vector3(cx + ax * u, top + rise * MathF.Pow(1 - b, 1.7f) + sweep * MathF.Pow(a, 6) * (0.3f + 0.7f * b) + 0.5f * sweep * b * b * b + lift, az * v);
        }
    }
}
