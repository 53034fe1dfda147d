/*
 * Builds a camp of two shelters: a dark tent with a rug, table and kettle inside, and a striped
 * cloth on four poles. BuildTibetanTentCamp gives each its own shifted matrix and calls BlackTent
 * and SunFly. Both shape their cloth with small functions, Roof, Skirt and Fly, that turn two
 * shares into a point, and DrapedCloth samples these into a mesh. Seams, ropes and poles ask the
 * same functions for their ends, so they stay on the cloth when its shape changes.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A black tent of yak hair, and a white cloth against the sun
public static partial class SnowlandExtras
{
    static readonly Color felt = Geo.Hex("#3b383b"), feltShade = Geo.Hex("#28282d"), feltSeam = Geo.Hex("#61584e"), guyRope = Geo.Hex("#96846b");

    static void BuildTibetanTentCamp(HouseParts p, Matrix4x4 f)
    {
        // The tent and its furniture share this matrix, so they move as one.
        var T = f * Matrix4x4.Translate(new Vector3(-0.536f, 0, -0.13f));
        BlackTent(p, T);

        // Inside: a striped rug, a table and a kettle
        p.paint.Box(T, -0.38f, 0.02f, -0.12f, 0.55f, 0.035f, 1.27f, Aged(CrimsonDeep, 0.58f));
        foreach (var z in (ReadOnlySpan<float>)[-0.59f, -0.52f, 0.31f, 0.38f]) p.paint.Box(T, -0.38f, 0.04f, z, 0.53f, 0.008f, 0.032f, EarthOchre);
        // Heights build on each other: the rug's top is at 0.0375, the table stands at 0.039, and
        // its 0.153 brings the kettle to 0.192.
        Trestle(p, T, new(-0.394f, 0.039f, -0.06f), 0.331f, 0.264f, 0.153f);
        Kettle(p, T, new(-0.403f, 0.192f, -0.06f), 0.71f);

        SunFly(p, f * Matrix4x4.Translate(new Vector3(1.034f, 0, -0.27f)));
    }

    static void BlackTent(HouseParts p, Matrix4x4 f)
    {
        // Each half is sewn from eight strips, which sag from the ridge to the eave.
        const int Strips = 8, Fine = 8;
        foreach (var side in BothSides)
        {
            for (var k = 0; k < Strips; k++)
            {
                // Eight strips of 0.25 fill the range from -1 to 1: k = 0 covers -1 to -0.75 and k
                // = 7 covers 0.75 to 1. The 4 and 0.25 are tied to Strips.
                float back = k / 4f - 1, front = back + 0.25f;
                DrapedCloth(p.paint, f, 2, Fine, (i, j) => Roof(side, j, Maths.Lerp(back, front, i)), new(side, 0.91f, 0), Geo.Mix(feltShade, felt, (k + 1) % 3 * 0.36f + 0.3f));
                // Two columns, as in the roof above, so the points along the eave coincide and no
                // gap opens.
                DrapedCloth(p.paint, f, 2, 1, (i, j) => Skirt(side, Maths.Lerp(back, front, i), j), new(side, 0, 0), Geo.Mix(feltShade, felt, k % 2 == 0 ? 0.2f : 0.34f));
                for (var j = 0; j < Fine && k % 2 == 0; j++) Line(p.timber, Roof(side, (float)j / Fine, back), Roof(side, (j + 1f) / Fine, back), 0.006f, feltSeam);
                // Steps of 1/8 are half a strip, the same two pieces into which the cloth's edge
                // is cut.
                for (var i = 0; i < 2; i++) Line(p.paint, Roof(side, 1, back + i / 8f), Roof(side, 1, back + (i + 1) / 8f), 0.01f, feltSeam);
                Line(p.timber, Roof(side, 0, back), Roof(side, 0, front), 0.012f, feltSeam);
            }

            // Guy ropes and pegs
            for (var v = -1f; v <= 1; v += 0.5f)
            {
                Vector3 peg = new(side * (1.19f + 0.077f * MathF.Abs(v)), 0.046f, 1.23f * v);
                Line(p.paint, Roof(side, 1, v), peg, 0.008f, guyRope);
                // The stake leans away from the tent and passes through the rope's end at height
                // 0.046.
                Straight(p.timber, f, new(peg.X - 0.024f * side, -0.025f, peg.Z), new(peg.X + 0.022f * side, 0.111f, peg.Z), 0.023f, 0.022f, TimberCedar);
            }

            // Ends: one closed, the other with a doorway
            foreach (var end in BothSides)
            {
                var towards = new Vector3(0, 0, end);
                // At the back the halves almost meet, 0.007 and 0.018 from the middle. At the
                // front they leave a doorway 0.876 wide at the ground and 0.608 at a height of
                // 0.694, which narrows from there to the ridge.
                Vector3 foot = new(side * (end < 0 ? 0.007f : 0.438f), 0.026f, 0.975f * end), head = new(side * (end < 0 ? 0.018f : 0.304f), end < 0 ? 0.656f : 0.694f, 0.929f * end);
                Vector3 corner = new(0.94f * side, 0.025f, 1.019f * end), eave = Roof(side, 1, end);
                // Fills from the ground up to the line between head and eave; the fan of triangles
                // below starts on that same line.
                DrapedCloth(p.paint, f, 1, 1, (i, j) => Vector3.Lerp(Vector3.Lerp(foot, corner, i), Vector3.Lerp(head, eave, i), j), towards, felt);
                for (var j = 0; j < Fine; j++)
                {
                    Vector3 a = f.Point(Roof(side, (float)j / Fine, end)), b = f.Point(Roof(side, (j + 1f) / Fine, end)), d = f.Point(head);
                    // j / 2 is an integer division, so neighbouring triangles share a tone in
                    // pairs: 0, 0.19, 0.38 and 0.57. The inner face keeps the plain colour.
                    p.paint.Face(a, b, d, f.Vector(towards), Geo.Mix(felt, feltShade, 0.19f * (j / 2)));
                    p.paint.Face(a, b, d, f.Vector(-towards), felt);
                }
                if (end > 0) Line(p.paint, foot, head, 0.01f, feltSeam);

                // Pole on its stone
                Line(p.timber, new(0.284f * side, 0.012f, 0.796f * end), Roof(side, 0, end), 0.027f, TimberCedar);
                p.stone.Add(Shale(), f * Geo.Mat(0.284f * side, 0.018f, 0.796f * end, 0.104f, 0.06f, 0.122f), StoneWarm);
            }
        }

        void Line(GeoBuilder g, Vector3 a, Vector3 b, float radius, Color c) => Straight(g, f, a, b, radius, radius, c, round: true);

        // From the ridge (0) to the eave (1), and from the back (−1) to the front (1)
        static Vector3 Roof(int side, float u, float v)
        {
            var end = MathF.Abs(v);
            var x = side * (u * (0.893f + 0.026f * end - 0.05f) + 0.05f);
            float eave = 0.406f + 0.086f * v * v, ridge = 1.236f + 0.104f * v * v;
            var y = ridge + (eave + 0.055f * MathF.Cos(MathF.Tau * v) - ridge) * u - 0.126f * MathF.Sin(MathF.PI * u) * (1 - 0.16f * end);
            return new Vector3(x, y, (0.841f + 0.181f * u) * v);
        }

        // Below the eave, from the ground (0) up to it (1)
        static Vector3 Skirt(int side, float v, float up)
        {
            var eave = Roof(side, 1, v);
            return Vector3.Lerp(new Vector3(eave.X + 0.042f * side, 0.026f, eave.Z), eave, up);
        }
    }

    /// <summary>A striped cloth on four poles, with tea below it.</summary>
    static void SunFly(HouseParts p, Matrix4x4 f)
    {
        for (var row = 0; row < 6; row++)
            DrapedCloth(p.paint, f, 6, 2, (i, j) => Fly(2 * i - 1, (row + j) / 3 - 1), Vector3.UnitY, row is 1 or 4 ? LapisDeep : CreamWall);
        foreach (var x in BothSides)
            foreach (var z in BothSides)
            {
                Vector3 top = Fly(x, z), peg = new(0.464f * x, 0.045f, 0.99f * z);
                // The pole stands upright below its corner; its length follows from Fly, 1.243 at
                // the top on one side and 0.895 on the other.
                Straight(p.timber, f, top with { Y = 0.008f }, top, 0.022f, 0.022f, TimberCedar, round: true);
                Straight(p.paint, f, top, peg, 0.008f, 0.008f, guyRope, round: true);
                p.timber.Add(Geo.CylClosed, f * Geo.Mat(peg.X, 0.035f, peg.Z, 0.018f, 0.104f, 0.018f), TimberDark);
            }

        // The foot at 0.004 and the height of 0.304 give the 0.308 on which the kettle and bowls
        // stand.
        Trestle(p, f, new(0, 0.004f, -0.08f), 0.46f, 0.54f, 0.304f);
        Kettle(p, f, new(0, 0.308f, -0.109f), 0.99f);
        for (var i = 0; i < 3; i++) p.plaster.Add(DrinkingBowl, f * Geo.Mat(-0.143f + 0.133f * i, 0.308f, 0.088f, 0.044f, 0.038f, 0.044f), CreamWall);

        // Tilts along x and sags between the corners: both sag terms vanish at u, v = ±1, where
        // the poles hold it, and add up to 0.146 in the middle.
        static Vector3 Fly(float u, float v) => new(0.399f * u, 0.174f * u + 1.069f - 0.091f * (1 - v * v) - 0.055f * (1 - u * u), 0.735f * v);
    }

    /// <summary>A smooth cloth through points given by their shares of its two edges, seen from both sides.</summary>
    static void DrapedCloth(GeoBuilder g, in Matrix4x4 f, int columns, int rows, Func<float, float, Vector3> at, Vector3 outward, Color c)
    {
        // Made a unit vector after the transform, so the 0.007 between the two sheets doesn't
        // change with the scale of f.
        outward = Maths.Normalise(f.Vector(outward));
        foreach (var side in BothSides)
        {
            var first = g.Count;
            for (var j = 0; j <= rows; j++)
                for (var i = 0; i <= columns; i++)
                    g.Corner(f.Point(at((float)i / columns, (float)j / rows)) - (side < 0 ? 0.007f * outward : default), default, c, default);
            g.Net(first, columns + 1, side * outward);
        }
    }
}
