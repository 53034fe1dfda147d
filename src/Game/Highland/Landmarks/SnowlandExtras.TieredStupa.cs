/*
 * Builds a large stupa of four shrinking tiers with chapels, a dome with four doorways, and a
 * crown. BuildKumbum carries a running floor height up through the tiers: ChapelTier draws the
 * walls, two bands cap them, a stair leads to the next level, and GreatDome stands on the last.
 * The tables stupaTiers and greatDome give the sizes, and KumbumPlan is the ground outline shared
 * by plinth, walls and bands. ChapelTier leaves openings that Chapel fills, so both have to be
 * given the same width and height.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A stupa that climbs in four tiers of chapels
public static partial class SnowlandExtras
{
    /// <summary>Half the size of each tier, and its height.</summary>
    static readonly Vector2[] stupaTiers = [new(1.48f, 0.671f), new(1.202f, 0.553f), new(0.936f, 0.497f), new(0.681f, 0.412f)];

    /// <summary>The dome's outline: radius and height.</summary>
    static readonly Vector2[] greatDome =
        [new(0.555f, 0), new(0.52f, 0.085f), new(0.6f, 0.19f), new(0.647f, 0.34f), new(0.593f, 0.477f), new(0.457f, 0.607f), new(0.223f, 0.718f)];

    static void BuildKumbum(HouseParts p, Matrix4x4 f)
    {
        // Changes this method's own copy of the matrix, not the caller's.
        f *= Matrix4x4.Translate(new Vector3(0, 0, -0.078f));

        // Plinth and stair
        for (var i = 0; i < 6; i++) BandPlan(p.stone, f, KumbumPlan, -0.24f - 0.33f * (i + 1), 0.33f, 1.7f + 0.03f * i, 1.67f + 0.03f * i, i % 2 == 0 ? StoneWall : TibetanHouses.PlinthStone, 1);
        BandPlan(p.stone, f, KumbumPlan, -0.24f, 0.406f, 1.67f, 1.64f, TibetanHouses.PlinthStone, 0);
        AddStoneStaircase(p, f, new(0, 0.166f, 1.64f), 0.64f, 0.166f, 0.146f, 3, -0.13f);

        // Top of the plinth (-0.24 + 0.406), then the foot of the tier being built: 0.166, 0.918,
        // 1.552, 2.13, and 2.623 for the dome.
        var floor = 0.166f;
        for (var tier = 0; tier < stupaTiers.Length; tier++)
        {
            var (reach, high) = (stupaTiers[tier].X, stupaTiers[tier].Y);
            ChapelTier(p, f, tier, reach, floor, high);
            BandPlan(p.timber, f, KumbumPlan, floor + high, 0.048f, reach + 0.006f, reach + 0.006f, Bianma, 0);
            BandPlan(p.stone, f, KumbumPlan, floor + high + 0.048f, 0.033f, reach + 0.026f, reach + 0.027f, StoneLight, 0);

            // Steps to the next tier, a quarter turn further each time, and where they arrive
            const int Steps = 7;
            // The wall and the two bands on it, 0.048 + 0.033.
            var rise = high + 0.081f;
            // Half the width of the ledge on which this stair stands: the plinth's top for the
            // first tier, then the upper band of the tier below.
            var below = tier == 0 ? 1.64f : stupaTiers[tier - 1].X + 0.027f;
            // A main face reaches 0.57 of the half width to either side, and the stair starts at
            // 0.15, so the last limit keeps its foot on the ledge. The first two tiers get 0.69,
            // the third 0.54 and the fourth 0.39.
            var run = MathF.Min(0.65f * reach, MathF.Min(0.69f, 0.57f * below - 0.162f));
            var side = f * Geo.Frame(0, 0, 0, (tier + 1) % 4 * MathF.PI / 2);
            // Turned so that its z runs along the wall; the flight leans against the face instead
            // of sticking out from it.
            var stair = side * Geo.Frame(0.15f, floor, reach + 0.08f, MathF.PI / 2);
            for (var k = 0; k < Steps; k++)
            {
                // Solid blocks from the ledge up: the first has the full rise and the last a
                // seventh of it, so the flight goes down as k grows. The extra 0.002 in length
                // closes the joints.
                var step = rise * (Steps - k) / Steps;
                p.stone.Box(stair, 0, step / 2, run * (k + 0.5f) / Steps, 0.154f, step, run / Steps + 0.002f, StoneWarm);
            }
            // Has to come after the steps, which stand on the old floor, and before the landing,
            // whose top is level with the new one.
            floor += rise;
            p.stone.Box(side, 0.149f, floor - 0.029f, reach + 0.038f, 0.174f, 0.058f, 0.229f, StoneLight);
        }

        GreatDome(p, f * Matrix4x4.Translate(new Vector3(0, floor, 0)));

        // Crown with its eyes
        var crown = floor + 0.72f;
        Block(p, f, 0, 0, 0.468f, 0.468f, crown, 0.28f, 0.036f, EarthOchre, 0.49f, false);
        for (var k = 0; k < 4; k++)
        {
            var face = f * Geo.Frame(0, crown, 0, k * MathF.PI / 2);
            p.timber.Box(face, 0, 0.156f, 0.225f, 0.19f, 0.15f, 0.032f, TimberDark);
            p.roof.Box(face, 0, 0.241f, 0.246f, 0.249f, 0.026f, 0.071f, BurnishedGold);
        }
        p.roof.Add(SpireSmooth, f * Geo.Mat(0, crown + 0.278f, 0, 0.252f, 0.637f, 0.252f), BurnishedGold);
        p.roof.Add(ParasolMesh, f * Geo.Mat(0, crown + 0.848f, 0, 0.304f, 0.099f, 0.304f), GoldTrim);
        p.roof.Add(TreasureVaseMesh, f * Geo.Mat(0, crown + 0.941f, 0, 0.073f, 0.177f, 0.073f), BurnishedGold);
    }

    /// <summary>The walls of a tier, with chapels in its four main faces.</summary>
    static void ChapelTier(HouseParts p, Matrix4x4 f, int tier, float reach, float floor, float high)
    {
        // The walls lean in by Lean over their full height, and openings are cut Thick deep.
        const float Lean = 0.035f, Thick = 0.2f;
        var c = Aged(tier == stupaTiers.Length - 1 ? EarthOchre : WhiteWall, 0.51f);
        var chapels = tier < 2 ? 3 : 1;
        for (var edge = 0; edge < KumbumPlan.Length; edge++)
        {
            // Edges 0, 5, 10 and 15 are the main faces, and edge / 5 below gives their quarter
            // turns. This relies on an outline with five edges to a side that begins at the front.
            // The edges between are plain walls, and the modulo joins the last corner to the
            // first.
            if (edge % 5 != 0)
            {
                Sector(p.plaster, f, KumbumPlan[edge], KumbumPlan[(edge + 1) % KumbumPlan.Length], floor, floor + high, reach, reach - Lean, reach - 0.149f, reach - 0.184f, c);
                continue;
            }

            // Wall and chapel in turn, by their shares of the edge
            var face = f * Geo.Frame(0, floor, 0, edge / 5 * MathF.PI / 2);
            // Share of the edge that is already walled, from 0 to 1.
            var done = 0f;
            for (var j = 0; j < chapels; j++)
            {
                // The middle one of three, or the single one, is wider and higher than its
                // neighbours.
                var main = j == chapels / 2;
                var wide = MathF.Min(0.28f, 0.35f * reach) * (main ? 1 : 0.74f);
                var open = high * (main ? 0.73f : 0.6f);
                // The edge is 1.14 × reach long, so half an opening is wide / (2.28 × reach) of
                // it. On the lowest tier the middle one gives 0.28 / 3.374 = 0.083, an opening
                // from 0.417 to 0.583.
                float middle = (j + 0.5f) / chapels, half = wide / (2.28f * reach), from = Maths.Clamp01(middle - half), to = Maths.Clamp01(middle + half);
                Wall(face, Maths.Clamp01(done), from, 0);
                // Above the opening the wall starts at the height of the doorway instead of the
                // floor.
                Wall(face, from, to, open);
                Chapel(p, face * Matrix4x4.Translate(new Vector3(1.14f * reach * (middle - 0.5f), 0, reach)), wide, open);
                done = middle + half;
            }
            Wall(face, Maths.Clamp01(done), 1, 0);
        }

        // Its front, and the sides and the head of openings
        void Wall(in Matrix4x4 face, float from, float to, float foot)
        {
            Vector3 a = At(face, from, foot, 0), b = At(face, to, foot, 0), d = At(face, to, high, 0), e = At(face, from, high, 0);
            Vector3 ia = At(face, from, foot, Thick), ib = At(face, to, foot, Thick), id = At(face, to, high, Thick), ie = At(face, from, high, Thick);
            p.plaster.Face(a, b, d, e, face.Vector(Vector3.UnitZ), c);
            p.plaster.Face(a, e, ie, ia, face.Vector(-Vector3.UnitX), c);
            p.plaster.Face(b, d, id, ib, face.Vector(Vector3.UnitX), c);
            // A piece that starts above the floor shows its underside as the head of the opening.
            if (foot > 0) p.plaster.Face(a, b, ib, ia, face.Vector(-Vector3.UnitY), c);
        }

        Vector3 At(in Matrix4x4 face, float share, float y, float deep)
        {
            // The width shrinks with the lean, since x is a share of z; this keeps the ends of the
            // face in line with the walls beside it all the way up.
            var z = reach - Lean * y / high;
            return face.Point(new Vector3((share - 0.5f) * 1.14f * z, y, z - deep));
        }
    }

    /// <summary>A doorway with its curtain, standing on the wall's foot.</summary>
    static void Chapel(HouseParts p, in Matrix4x4 f, float wide, float high)
    {
        // Closes the back of the opening: its front lies at -0.1975, just within the 0.2 depth of
        // the wall, and it is a little wider than the gap.
        p.timber.Box(f, 0, high / 2, -0.216f, wide + 0.03f, high, 0.037f, TimberDark);
        p.paint.Box(f, 0, 0.44f * high, -0.194f, 0.69f * wide, 0.76f * high, 0.014f, Aged(Maroon, 0.45f));
        foreach (var side in BothSides) p.timber.Box(f, 0.51f * wide * side, high / 2, -0.026f, 0.028f, high, 0.072f, TimberRed);
        p.stone.Box(f, 0, 0.024f, 0.008f, wide + 0.062f, 0.047f, 0.125f, StoneWarm);
        p.timber.Box(f, 0, high + 0.02f, -0.02f, wide + 0.086f, 0.055f, 0.139f, TimberDark);
        p.roof.Box(f, 0, high + 0.054f, -0.01f, wide + 0.115f, 0.024f, 0.157f, BurnishedGold);
    }

    /// <summary>A dome with a doorway to each side.</summary>
    static void GreatDome(HouseParts p, in Matrix4x4 f)
    {
        // Doorways take the lowest three bands, two columns wide.
        const int Columns = 24, Quarter = Columns / 4, Open = 3, Fine = 3;
        const float Thick = 0.129f;
        TriList shell = new(), reveals = new();
        for (var j = 0; j < Columns; j++)
            for (var band = 0; band < greatDome.Length - 1; band++)
            {
                // Skips the columns on both sides of a doorway's middle line, 5 and 0 in a quarter
                // of six, which leaves a gap of 30 degrees. The bands above Open close over it.
                if (band < Open && j % Quarter is 0 or Quarter - 1) continue;
                for (var k = 0; k <= Fine; k++)
                    for (var side = 0; side < 2; side++)
                    {
                        var (at, normal) = Outline(band, (float)k / Fine);
                        // Knots go in as rows of two, the order that Net is told below.
                        // Neighbouring patches compute the same normals on a shared edge, so the
                        // dome shades smoothly.
                        shell.Knot(new Vector3(0, at.Y, 0) + at.X * Way(j + side), normal.X * Way(j + side) + new Vector3(0, normal.Y, 0));
                    }
                shell.Net(Fine + 1, 2);
            }

        for (var door = 0; door < 4; door++)
        {
            var j = door * Quarter;
            foreach (var side in BothSides)
                for (var band = 0; band < Open; band++)
                {
                    var (way, low, up) = (Way(j + side), greatDome[band], greatDome[band + 1]);
                    // The cut edge of the shell, drawn from the outline inward and facing the
                    // middle of the doorway.
                    reveals.Quad(On(way, low, 0), On(way, up, 0), On(way, up, Thick), On(way, low, Thick), Way(j) - way);
                }
            // Two pieces, one per column, form the head at the height of greatDome[Open], 0.34.
            for (var side = -1; side < 1; side++)
            {
                var (a, b, head) = (Way(j + side), Way(j + side + 1), greatDome[Open]);
                reveals.Quad(On(a, head, 0), On(b, head, 0), On(b, head, Thick), On(a, head, Thick), -Vector3.UnitY);
            }

            var face = f * Geo.Frame(0, 0, 0, door * MathF.PI / 2);
            p.timber.Box(face, 0, 0.166f, 0.399f, 0.298f, 0.332f, 0.061f, TimberDark);
            p.paint.Box(face, 0, 0.14f, 0.432f, 0.19f, 0.247f, 0.021f, Aged(Maroon, 0.52f));
            foreach (var side in BothSides) p.timber.Box(face, 0.131f * side, 0.16f, 0.575f, 0.048f, 0.32f, 0.115f, TimberRed);
            p.timber.Box(face, 0, 0.31f, 0.568f, 0.345f, 0.055f, 0.184f, TimberDark);
            p.roof.Add(LanternCapMesh, face * Geo.Mat(0, 0.334f, 0.55f, 0.22f, 0.103f, 0.173f), BurnishedGold);
        }
        p.plaster.AddTris(shell, f, Aged(WhiteWall, 0.48f));
        p.plaster.AddTris(reveals, f, Aged(WhiteWall, 0.48f));

        // Column 0 looks along z and 6 along x, so whole quarters match the turns of the door
        // frames. Column 24 comes round to 0 again.
        static Vector3 Way(int column) => new(MathF.Sin(column * MathF.Tau / Columns), 0, MathF.Cos(column * MathF.Tau / Columns));
        static Vector3 On(Vector3 way, Vector2 at, float inside) => (at.X - inside) * way + new Vector3(0, at.Y, 0);

        // A point between two of the outline, on a curve through them, and which way its surface looks
        static (Vector2 At, Vector2 Normal) Outline(int band, float t)
        {
            // The neighbours are clamped at both ends of the outline, where the end point serves
            // twice.
            Vector2 a = greatDome[Math.Max(band - 1, 0)], b = greatDome[band], c = greatDome[band + 1], d = greatDome[Math.Min(band + 2, greatDome.Length - 1)];
            Vector2 first = c - a, second = 2 * a - 5 * b + 4 * c - d, third = 3 * (b - c) + d - a;
            // The slope of the curve without its factor of a half, which normalising would remove
            // anyway. Turning it to (Y, -X) points outward because the outline is listed from the
            // bottom up: a climb of (0, 1) gives (1, 0).
            var along = first + 2 * t * second + 3 * t * t * third;
            return (b + 0.5f * t * (first + t * (second + t * third)), Vector2.Normalize(new Vector2(along.Y, -along.X)));
        }
    }
}
