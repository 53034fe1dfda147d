/*
 * Sets up a stone stage with two posts and a crossbeam, and hangs a painted scroll from it.
 * MountedVillageScroll asks DyeAt for the colour at points of a fine grid, and V for the place in
 * space of the same points, so picture and folds can be changed apart from each other. It lays
 * large patches where one colour fills them and strips where colours meet, then a plain back,
 * straps and rollers. In the picture, u runs from left to right and v from top to bottom, both
 * from 0 to 1.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A stage on which a painted scroll is shown
public static partial class SnowlandExtras
{
    static void ThangkaStage(HouseParts p, Matrix4x4 f)
    {
        p.stone.Box(f, 0, 0.09f, 0, 1.2f, 0.18f, 0.77f, TibetanHouses.PlinthStone);
        // The posts start from the ground and not from the stage, whose top is at 0.18, so their
        // foot stones are hidden in it and the tops reach the crossbeam at 1.12.
        foreach (var s in BothSides) FootedPost(p, f, 0.49f * s, -0.13f, 1.12f, 0.055f);
        p.timber.Box(f, 0, 1.12f, -0.13f, 1.09f, 0.059f, 0.077f, TimberCedar);
        AddStoneStaircase(p, f, new(0, 0.18f, 0.374f), 0.56f, 0.18f, 0.18f, 3, -0.022f);
        MountedVillageScroll(p, f);
    }

    /// <summary>A picture of somebody who sits on a lotus, on cloth that moves a little in the wind it was painted in.</summary>
    static void MountedVillageScroll(HouseParts p, Matrix4x4 f)
    {
        // Patches in which colours meet are sewn together from strips.
        const int Columns = 32, Rows = 36, Fine = 4;
        for (var i = 0; i < Columns; i++)
            for (var j = 0; j < Rows; j++)
                if (Plain(i, j) is { } dye) Patch(i, j, i + 1, j + 1, 1, dye);
                else
                    for (var row = 0; row < Fine; row++)
                        for (int from = 0, to = 1; to <= Fine; to++)
                        {
                            // A strip grows while the colour stays the same. Colours A A B B give
                            // a strip from 0 to 2 and one from 2 to 4. The test of to comes first,
                            // so the last strip is closed at the patch's edge without looking at
                            // the next patch.
                            if (to < Fine && Dye(i, j, to, row) == Dye(i, j, from, row)) continue;
                            Patch(i + (float)from / Fine, j + (float)row / Fine, i + (float)to / Fine, j + (row + 1f) / Fine, 1, Dye(i, j, from, row));
                            from = to;
                        }
        // The back has one colour, so its patches can be larger: 16 by 9, each covering 2 by 4 of
        // the front's, which fills the same 32 by 36.
        for (var i = 0; i < 16; i++)
            for (var j = 0; j < 9; j++) Patch(2 * i, 4 * j, 2 * i + 2, 4 * j + 4, -1, TimberRed);

        foreach (var s in BothSides) p.paint.Beam(f, new(0.26f * s, 1.123f, -0.13f), new(0.26f * s, 1.045f, -0.086f), 0.019f, 0.014f, Bianma);
        // The heights match the ends of V, 0.297 at the foot and 1.049 at the top, and both
        // rollers are about 0.05 longer than the cloth is wide there.
        Roller(0.297f, 0.839f, 0.019f, TimberCedar);
        Roller(1.045f, 0.759f, 0.023f, EarthOchre);

        static Color Dye(int i, int j, int x, int y) => DyeAt((i + (x + 0.5f) / Fine) / Columns, (j + (y + 0.5f) / Fine) / Rows);

        static Color? Plain(int i, int j)
        {
            var first = Dye(i, j, 0, 0);
            // Compares the other 15 samples of the patch with the first; n is split into a column,
            // n % 4, and a row, n / 4. One that differs gives null, and the patch is cut into
            // strips.
            for (var n = 1; n < Fine * Fine; n++)
                if (Dye(i, j, n % Fine, n / Fine) != first) return null;
            return first;
        }

        // One colour of the cloth, seen from the front or from behind
        void Patch(float x0, float y0, float x1, float y1, int side, Color dye)
        {
            int a = Corner(x0, y0), b = Corner(x1, y0), c = Corner(x1, y1), d = Corner(x0, y1);
            // The order of corners decides which way a triangle faces. The back needs the opposite
            // order to the front, and a mirroring f turns both round once more.
            if (side > 0 == f.Determinant3() > 0) (b, d) = (d, b);
            p.paint.Triangle(a, b, c);
            p.paint.Triangle(a, c, d);

            int Corner(float x, float y)
            {
                const float Step = 0.01f;
                float u = x / Columns, v = y / Rows;
                // The slope is taken from points 0.01 to either side. V also works a little
                // outside 0 to 1, so the edges need no special case. The product points to the
                // front, and side turns it for the back.
                var normal = Vector3.Cross(V(u, v + Step) - V(u, v - Step), V(u + Step, v) - V(u - Step, v));
                return p.paint.Corner(f.Point(V(u, v) + new Vector3(0, 0, side < 0 ? -0.003f : 0)), Maths.Normalise(f.Vector(side * normal)), dye, new Vector2(u, 1 - v));
            }
        }

        void Roller(float y, float length, float radius, Color c)
        {
            p.timber.Add(Geo.Cyl16Closed, f * Geo.Mat(0, y, -0.086f, radius, length, radius, 0, 0, MathF.PI / 2), c);
            foreach (var s in BothSides) p.roof.Add(ManiCobbleMesh, f * Geo.Mat(s * length / 2, y, -0.086f, 0.026f, 0.027f, 0.027f), Brass);
        }

        // The factor sin(πv) stills the folds at the top and foot, where the rollers hold the
        // cloth straight.
        static Vector3 V(float u, float v) => new(
            (u - 0.5f) * (0.707f + 0.081f * v), 1.049f - 0.752f * v,
            MathF.Sin(MathF.PI * v) * (0.008f * MathF.Cos(13 * u - v) + 0.012f * MathF.Sin(24 * u + 2.7f * v)) - 0.086f);
    }

    /// <summary>The colour of the picture at a point, measured from its upper left corner.</summary>
    static Color DyeAt(float u, float v)
    {
        // The first test that holds gives the colour, so the order is what lies in front of what:
        // the border over the figure, the face over hair and robe, the halo behind them. Here e
        // runs from -1 to 1 across the picture, and a is the distance from its middle line.
        var e = 2 * u - 1;
        var a = MathF.Abs(e);

        // Border, with lozenges along its foot
        if (v > 0.735f || v < 0.114f || a > 0.81f)
        {
            if (v is < 0.04f or > 0.941f || a > 0.93f) return Bianma;
            if (v is > 0.083f and < 0.114f or > 0.735f and < 0.775f || a is > 0.81f and < 0.87f) return Brass;
            // Lozenges have their middles where 4u is whole; those at u = 0.25, 0.5 and 0.75 show,
            // as the side border covers 0 and 1. They reach 0.06 in u and 0.048 in v from there.
            var lozenge = Maths.Repeat(4 * u + 0.5f, 1);
            return v > 0.78f && 10 * MathF.Abs(v - 0.865f) + 2 * MathF.Abs(lozenge - 0.5f) < 0.48f ? EarthOchre : Cobalt;
        }

        // Face, hair, robe, seat and lotus, from above
        var w = (v - 0.12f) / 0.6f;
        var fromFace = (w - 0.32f) * (w - 0.32f);
        // An ellipse with half axes 0.123 across and 0.105 down, whose squares are the divisors.
        // The halo at the end has the same middle, with 0.32 and 0.26.
        if (e * e / 0.015129f + fromFace / 0.011025f < 1) return CreamWall;
        if (w is > 0.185f and < 0.247f && a < 0.093f) return TimberDark;
        if (w is > 0.407f and < 0.73f && a < 0.15f + 0.63f * (w - 0.407f)) return e < -0.064f ? EarthOchre : Bianma;
        var seat = (w - 0.742f) / 0.104f;
        if (w is > 0.655f and < 0.805f && a < 0.414f * MathF.Sqrt(MathF.Max(0, 1 - seat * seat))) return RedWall;
        if (w is > 0.803f and < 0.935f && a < 0.49f - 0.3f * MathF.Abs(w - 0.86f)) return Maths.Floor(19 * u) % 2 != 0 ? Brass : EarthOchre;

        // Halo and sky
        return e * e / 0.1024f + fromFace / 0.0676f < 1 ? EarthOchre : Geo.Mix(Cobalt, StoneDark, 0.28f);
    }
}
