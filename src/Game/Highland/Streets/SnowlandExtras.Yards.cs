/*
 * Builds the small things of a yard: a stupa's dome, a drying wall, a kennel, a saddle, a hitching
 * rail and a coiled rope. Each public method takes a frame and adds shapes, placed in that frame's
 * own coordinates, to the material batches of HouseParts. No method leaves state for another, so
 * they can be called in any order; the fields they share are a fixed profile and colours. GuardDen
 * lays its mat through FeltMat, and HitchingRail its rope through CoiledLead. DungWall alone draws
 * random numbers, so its look depends on the generator it is given.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Yards: shrines, fuel, dogs, saddles and ropes
public static partial class SnowlandExtras
{
    /// <summary>The outline of a small stupa's dome: radius and height.</summary>
    static readonly Vector2[] dome =
    [
        new(0.258f, 0.855f), new(0.355f, 0.887f), new(0.296f, 0.93f), new(0.328f, 0.982f), new(0.358f, 1.046f), new(0.38f, 1.143f),
        new(0.367f, 1.221f), new(0.332f, 1.287f), new(0.268f, 1.345f), new(0.177f, 1.398f), new(0.093f, 1.427f),
    ];

    /// <summary>
    /// The first pair is mixed at random for each cake on the wall, the second by height in a pile:
    /// 0.24 for the lowest cake, 0.56 for a third one.
    /// </summary>
    static readonly Color wetCake = Geo.Hex("#594532"), dryCake = Geo.Hex("#937653"), piledCake = Geo.Hex("#6a503a"), topCake = Geo.Hex("#977957");

    /// <summary>The dome of a small stupa, with a vase in its niche.</summary>
    public static void StupaNiche(HouseParts p, Matrix4x4 s)
    {
        // The dome is open where the niche begins: four of its 32 columns, three of its ten bands.
        const int Columns = 32, Left = -2, Right = 2, Sill = 3, Head = 6;
        // Depth at which the sides of the niche end. The painted panel behind has its face at
        // 0.202 + 0.0095 = 0.2115, just in front of this, so the sides run into it without a gap.
        const float Back = 0.211f;
        // Return fills reveals and frame, so both may be added to the parts only after the two
        // loops around the opening.
        TriList shell = new(), reveals = new(), frame = new();
        for (var i = -Columns / 2; i < Columns / 2; i++)
            for (var j = 0; j < dome.Length - 1; j++)
            {
                // Column 0 starts at +z and each column turns 11.25 degrees, so the gap is 45
                // degrees wide, centred on +z, and reaches from y 0.982 to 1.221.
                if (i is >= Left and < Right && j is >= Sill and < Head) continue;
                Vector3 a = At(i, j), b = At(i + 1, j), c = At(i + 1, j + 1), d = At(i, j + 1);
                // The lower corners blend with the band below and the upper ones with the band
                // above, so two bands that meet softly get the same normal on their common ring.
                Vector3 na = Normal(i, j, j - 1), nb = Normal(i + 1, j, j - 1), nc = Normal(i + 1, j, j + 1), nd = Normal(i, j, j + 1);
                shell.TriN(a, b, c, na, nb, nc);
                shell.TriN(a, c, d, na, nc, nd);
            }
        p.plaster.AddTris(shell, s, WhiteWall);

        for (var j = Sill; j < Head; j++)
        {
            // The edges are walked in one sense around the hole, up at the left and down at the
            // right; the last argument points from the edge into the opening.
            Return(At(Left, j), At(Left, j + 1), Vector3.UnitX);
            Return(At(Right, j + 1), At(Right, j), -Vector3.UnitX);
        }
        for (var i = Left; i < Right; i++)
        {
            Return(At(i, Sill), At(i + 1, Sill), Vector3.UnitY);
            Return(At(i + 1, Head), At(i, Head), -Vector3.UnitY);
        }
        p.stone.AddTris(reveals, s, StoneDark);
        p.roof.AddTris(frame, s, BurnishedGold);

        // Inside
        float bottom = dome[Sill].Y, top = dome[Head].Y;
        // Higher than the opening by 0.011 at the top and at the bottom, and wider than its 0.28
        // at the broadest ring, so its edges stay hidden.
        p.paint.Box(s, 0, (bottom + top) / 2, 0.202f, 0.32f, top - bottom + 0.022f, 0.019f, CrimsonDeep);
        p.stone.Box(s, 0, bottom + 0.02f, 0.267f, 0.123f, 0.037f, 0.074f, StoneLight);
        p.roof.Add(TreasureVaseMesh, s * Geo.Mat(0, bottom + 0.038f, 0.267f, 0.035f, 0.105f, 0.033f), BurnishedGold);
        p.roof.Add(Geo.Cyl16, s * Geo.Mat(0, 0.885f, 0, 0.355f, 0.015f, 0.355f), BurnishedGold);

        static Vector3 At(int i, int j)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Columns);
            return new Vector3(dome[j].X * sin, dome[j].Y, dome[j].X * cos);
        }

        // Of a band where it meets the next one; only the mouldings at the foot have edges
        static Vector3 Normal(int i, int band, int next)
        {
            // At the first and last ring there is no next band; other is then own, and the blend
            // below gives own back.
            Vector2 own = Slope(band), other = next >= 0 && next < dome.Length - 1 ? Slope(next) : own;
            // 0.77 is the cosine of about 40 degrees: bands that meet at a smaller angle are
            // shaded as one curve. Bands 0 and 1 give about -0.58 and keep their edge; bands 2 and
            // 3 give 0.99 and are blended.
            if (Vector2.Dot(own, other) > 0.77f) own = Vector2.Normalize(own + other);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Columns);
            return new Vector3(own.X * sin, own.Y, own.X * cos);
        }

        // The step along the profile, turned a quarter: (dx, dy) becomes (dy, -dx). A band that
        // rises points away from the axis, and upwards where the radius shrinks.
        static Vector2 Slope(int band) => Vector2.Normalize(new Vector2(dome[band + 1].Y - dome[band].Y, dome[band].X - dome[band + 1].X));

        // One edge of the opening: back to the niche's wall, and a gilt band around it
        void Return(Vector3 a, Vector3 b, Vector3 intoVoid)
        {
            reveals.Quad(a, b, b with { Z = Back }, a with { Z = Back }, intoVoid);
            // The gilt band is flat and stands 0.007 before the edge. It grows away from the
            // opening, where the dome curves back, so the dome does not cut through it.
            Vector3 before = new(0, 0, 0.007f), outwards = -0.018f * intoVoid;
            frame.Quad(a + before, b + before, b + before + outwards, a + before + outwards, Vector3.UnitZ);
        }
    }

    /// <summary>A wall on which cakes of dung dry.</summary>
    /// <param name="yaw">In degrees.</param>
    /// <param name="cols">Cakes across.</param>
    /// <param name="rows">Cakes up.</param>
    public static void DungWall(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, Noise.Rng r, int cols, int rows)
    {
        var L = F * Geo.Frame(p.X, p.Y, p.Z, yaw * Maths.Radians);
        // One cake takes 0.049 across and 0.035 up, the same steps as in the loop below; the rest
        // is margin. Six columns and four rows give a wall of 0.324 by 0.154.
        float W = 0.049f * cols + 0.03f, H = 0.035f * rows + 0.014f;

        // Three courses of stones, bonded with those of a short wall that comes forward at the left
        P.stone.Box(L, 0, H / 2, -0.013f, W - 0.018f, H - 0.004f, 0.033f, RoofEarth);
        for (var i = 0; i < 3; i++)
        {
            // In courses 0 and 2 the short wall's stone reaches through to the back, so the long
            // course starts 0.043 further in with four stones. Course 1 runs the full width with
            // five.
            var through = i % 2 == 0;
            var y = H / 3 * (i + 0.5f);
            var stones = through ? 4 : 5;
            var start = through ? -W / 2 + 0.043f : -W / 2;
            var step = (W / 2 - start) / stones;
            for (var j = 0; j < stones; j++)
                AddBatteredBox(P.stone, L, new(start + step * (j + 0.5f), y, -0.013f), new(step - 0.001f, H / 3, 0.046f), 0.013f, (i + j) % 3 == 0 ? StoneWarm : TibetanHouses.PlinthStone);

            // The long wall's stones reach from z -0.036 to 0.01. The short wall's stone starts at
            // one face or the other, and its front end stays at 0.099.
            var back = through ? -0.036f : 0.01f;
            AddBatteredBox(P.stone, L, new(0.0215f - W / 2, y, (back + 0.099f) / 2), new(0.043f, H / 3, 0.099f - back), 0.018f, StoneWarm);
        }

        // Cakes on its face; the last of the top row are still missing
        for (var j = 0; j < rows; j++)
            for (var k = 0; k < cols - j % 2; k++)
            {
                // Odd rows already have one cake fewer, so the top row ends with cols - 2 cakes
                // either way. Skipping comes before the random draws, so a missing cake uses none;
                // each cake made takes two, colour first.
                if (j == rows - 1 && k >= cols - 2) continue;
                var colour = Geo.Mix(wetCake, dryCake, r.Next());
                var thick = 0.01f + 0.004f * r.Next();
                // Odd rows move half a step sideways: with six columns the first cake is at
                // -0.1225 in even rows and at -0.098 in odd ones. This matrix stands the cake up;
                // the next one turns it about its own axis.
                var upright = L * Geo.Mat((k - (cols - 1) / 2f + 0.5f * (j % 2)) * 0.049f, 0.035f * j + 0.02f, 0.0085f, 1, 1, 1, 0, MathF.PI / 2);
                P.paint.Add(FuelCake, upright * Geo.Mat(0, 0, 0, 0.024f, thick, 0.017f, (17 * j + 31 * k) * Maths.Radians), colour);
            }

        // Dry ones in two piles on a rack
        foreach (var x in (ReadOnlySpan<float>)[-0.047f, 0.046f]) P.timber.Box(L, x, 0.01f, 0.161f, 0.017f, 0.02f, 0.118f, TimberCedar);
        // The slats lie on the runners, from 0.02 to 0.032; the lowest cake of a pile is set at
        // that upper height.
        foreach (var z in (ReadOnlySpan<float>)[0.126f, 0.161f, 0.196f]) P.timber.Box(L, 0, 0.026f, z, 0.135f, 0.012f, 0.024f, TimberWarm);
        Pile(0, 3, -0.032f, 0.171f);
        Pile(1, 2, 0.03f, 0.153f);

        void Pile(int pile, int cakes, float x, float z)
        {
            for (var m = 0; m < cakes; m++)
            {
                // Each cake is 0.0015 smaller than the one below. The rise of 0.011 is a little
                // less than the thickness scale of 0.012.
                var radius = 0.025f - 0.0015f * m;
                var flat = Geo.Mat(x + 0.002f * m, 0.032f + 0.011f * m, z, radius, 0.012f, 0.86f * radius, (31 * pile + 23 * m) * Maths.Radians);
                P.paint.Add(FuelCake, L * flat, Geo.Mix(piledCake, topCake, 0.24f + 0.16f * m));
            }
        }
    }

    /// <summary>A kennel of planks that opens towards +z, with a mat on its floor.</summary>
    public static void GuardDen(HouseParts p, Matrix4x4 frame)
    {
        var L = frame * Matrix4x4.Translate(new(0.174f, 0, -0.021f));
        foreach (var k in BothSides) p.stone.Box(L, 0.077f * k, 0.007f, -0.009f, 0.035f, 0.014f, 0.273f, TibetanHouses.PlinthStone);
        // The boards lie on the stone sills and end at 0.023, the height FeltMat uses as its
        // floor; change both together.
        for (var j = -2; j <= 2; j++) p.timber.Box(L, 0.04f * j, 0.0185f, -0.009f, 0.039f, 0.009f, 0.273f, TimberWarm);
        FeltMat(p, L);

        // Walls
        foreach (var k in BothSides)
        {
            var x = 0.103f * k;
            for (var i = 0; i < 5; i++) p.timber.Box(L, x, 0.093f, 0.056f * i - 0.119f, 0.015f, 0.186f, 0.055f, i % 3 == 0 ? TimberWarm : TimberCedar);
            p.timber.Box(L, x, 0.091f, 0.124f, 0.026f, 0.182f, 0.023f, TimberDark);
            p.timber.Box(L, x, 0.163f, -0.009f, 0.024f, 0.023f, 0.275f, TimberDark);
        }
        p.timber.Box(L, 0, 0.092f, -0.148f, 0.21f, 0.184f, 0.014f, TimberCedar);
        p.timber.Box(L, 0, 0.19f, 0.125f, 0.224f, 0.019f, 0.02f, TimberWarm);

        // Roof
        const float Board = 0.133135f, Slope = 0.328876f;
        foreach (var k in BothSides)
        {
            // Half a board, 0.0666, covers 0.063 across at this slope and rises 0.0215. Both sides
            // therefore meet at x = 0 and y = 0.2265, inside the ridge beam that is added after
            // them.
            var R = L * Geo.Mat(0.063f * k, 0.205f, 0, 1, 1, 1, 0, 0, -k * Slope);
            for (var m = 0; m < 8; m++) p.timber.Box(R, 0, 0, 0.041f * m - 0.142f, Board, 0.014f, 0.04f, m % 3 == 0 ? TimberCedar : TimberWarm);
            foreach (var end in BothSides) p.timber.Box(R, 0, -0.009f, 0.151f * end, Board, 0.016f, 0.015f, TimberDark);
        }
        p.timber.Box(L, 0, 0.228f, 0.001f, 0.023f, 0.013f, 0.329f, TimberCedar);
        p.stone.Add(Shale(), L * Geo.Mat(0, 0.01f, 0.145f, 0.17f, 0.02f, 0.049f), StoneWarm);
    }

    /// <summary>The striped mat in a kennel, thicker where it is rolled up at the back.</summary>
    static void FeltMat(HouseParts p, Matrix4x4 L)
    {
        const int Cells = 8;
        const float Floor = 0.023f;
        // One stripe for each row of cells, so the list must be at least Cells long.
        ReadOnlySpan<Color> stripes = [Bianma, Cobalt, Bianma, Bianma, Bianma, Hemp, Cobalt, Bianma];
        var mat = new StoreFaces();
        for (var i = 0; i < Cells; i++)
            for (var j = 0; j < Cells; j++)
            {
                // Neighbouring cells ask Cloth for the same grid points, so the surface has no
                // gaps.
                Vector3 a = Cloth(i, j), b = Cloth(i + 1, j), c = Cloth(i + 1, j + 1), d = Cloth(i, j + 1);
                mat.faces.Quad(a, b, c, d, Vector3.UnitY);
                if (j == Cells - 1) Edge(d, c, Vector3.UnitZ);
                if (i == Cells - 1) Edge(b, c, Vector3.UnitX);
                if (i == 0) Edge(a, d, -Vector3.UnitX);
                if (j == 0) Edge(a, b, -Vector3.UnitZ);
                // Blue that is worn more turns grey, and snow lies on what is grey.
                mat.Tint(Geo.Mix(stripes[j], HayShadow, i % 3 == 0 ? 0.18f : 0.1f));
            }
        mat.Emit(p.paint, L);

        // Closes the rim from the cloth down to the floor boards; the mat gets no underside.
        void Edge(Vector3 a, Vector3 b, Vector3 outwards) => mat.faces.Quad(a, b, b with { Y = Floor }, a with { Y = Floor }, outwards);

        static Vector3 Cloth(int i, int j)
        {
            // v runs from the back (0) to the front (1). The wave is never below zero, so the
            // cloth stays at 0.0234 or higher, above Floor; the back lies 0.008 higher than the
            // front.
            float u = (float)i / Cells, v = (float)j / Cells;
            return new Vector3(
                (u - 0.5f) * 0.156f,
                0.008f * (1 - v) * (1 - v) + 0.0234f + 0.00125f * (MathF.Sin(17 * u + 0.8f * v) + 1),
                -0.125f + 0.161f * v + 0.004f * v * v * MathF.Sin(5 * u + 0.2f));
        }
    }

    /// <summary>A saddle on its rack.</summary>
    public static void FoldedSaddle(HouseParts p, Matrix4x4 f)
    {
        // Rack
        foreach (var k in BothSides)
            foreach (var z in BothSides)
                Straight(p.timber, f, new(0.115f * k, 0, 0.042f * z), new(0.0805f * k, 0.15f, 0), 0.02f, 0.023f, TimberCedar);
        // The legs end at y 0.15, inside this beam, so no gap shows at the joints.
        Straight(p.timber, f, new(-0.15f, 0.158f, 0), new(0.15f, 0.158f, 0), 0.032f, 0.045f, TimberDark);

        // Blanket, seat and flaps
        WovenRunner(p, f, 0, 0.166f, -0.065f, 0.205f, 0.17f, 0.093f, Bianma, laidFlat: false);
        p.timber.Add(ManiCobbleMesh, f * Geo.Mat(0, 0.169f, -0.01f, 0.095f, 0.044f, 0.063f), Leather);
        foreach (var s in BothSides)
            p.timber.Add(ManiCobbleMesh, f * Geo.Mat(0.076f * s, 0.177f, -0.008f, 0.025f, s < 0 ? 0.057f : 0.074f, 0.063f, 0, 0, -19 * s * Maths.Radians), Leather);

        // Stirrups
        foreach (var z in (ReadOnlySpan<float>)[-0.073f, 0.072f])
        {
            Vector3 strap = new(0.018f, 0.085f, z), left = new(-0.006f, 0.048f, z), right = new(0.043f, 0.048f, z);
            // The leather starts nearer the middle, at 0.68 of z, and ends 0.003 below the tip of
            // the brass triangle, so the two overlap.
            Straight(p.timber, f, new(0.037f, 0.18f, 0.68f * z), strap with { Y = 0.082f }, 0.013f, 0.01f, Leather);
            Straight(p.roof, f, strap, left, 0.007f, 0.009f, Brass);
            Straight(p.roof, f, strap, right, 0.007f, 0.009f, Brass);
            Straight(p.roof, f, left, right, 0.007f, 0.01f, Brass);
        }
    }

    /// <summary>Two posts and a rail to tie horses to, with a halter and a rope.</summary>
    public static void HitchingRail(HouseParts p, Matrix4x4 f)
    {
        foreach (var k in BothSides)
        {
            var x = 0.15f * k;
            p.stone.Box(f, x, 0.038f, 0, 0.108f, 0.076f, 0.115f, TibetanHouses.PlinthStone);
            Beam(new(x, 0, 0), new(x, 0.5f, 0), 0.068f, TimberCedar);
            p.roof.Add(Geo.Cyl10, f * Geo.Mat(x, 0.46f, 0, 0.061f, 0.029f, 0.061f), BronzeDark);
        }
        Beam(new(-0.232f, 0.408f, 0), new(0.229f, 0.408f, 0), 0.067f, TimberDark);

        // Halter over the rail, with its ring
        Beam(new(0.085f, 0.439f, -0.04f), new(0.07f, 0.44f, 0.05f), 0.019f, Leather);
        Beam(new(0.07f, 0.44f, 0.05f), new(0.045f, 0.21f, 0.045f), 0.018f, Leather);
        Beam(new(0.13f, 0.438f, 0.054f), new(0.155f, 0.21f, 0.045f), 0.018f, Leather);
        // Twelve pieces of 30 degrees; the last ends where the first began. The brass part covers
        // 210 to 360 degrees, at the bottom.
        for (var i = 0; i < 12; i++) Beam(Ring(i), Ring(i + 1), 0.015f, i < 7 ? Leather : Brass);

        // The rope, coiled on the ground
        CoiledLead(p, f, new(-0.05f, 0.011f, 0.11f), 0.114f, 0.065f, 2.35f, 0.013f, Hemp);
        var corner = new Vector3(-0.06f, 0.072f, 0.085f);
        // Starts near the coil's outer end, which lies at x -0.05 + 0.114 = 0.064. If the coil is
        // moved or resized, this point must follow.
        Beam(new(0.06f, 0.011f, 0.11f), corner, 0.013f, Hemp);
        Beam(corner, new(-0.102f, 0.416f, 0.035f), 0.013f, Hemp);

        void Beam(Vector3 a, Vector3 b, float size, Color c) => Straight(p.timber, f, a, b, size, size, c);

        static Vector3 Ring(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
            return new Vector3(0.1f + 0.063f * cos, 0.21f + 0.064f * sin, 0.057f);
        }
    }

    /// <summary>A rope in a flat coil that winds inwards.</summary>
    public static void CoiledLead(HouseParts p, Matrix4x4 f, Vector3 c, float rx, float rz, float turns, float width, Color color)
    {
        // About twelve pieces to a turn, rounded up: 2.35 turns give 29. With zero turns the loop
        // does not run, and nothing is divided by n.
        var n = Maths.Ceil(12 * turns);
        for (var i = 1; i <= n; i++) Straight(p.timber, f, At((i - 1f) / n), At((float)i / n), width, width, color);

        Vector3 At(float t)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * turns * t);
            // The radii shrink evenly to 0.55 of rx and rz at the inner end, while the rope climbs
            // by 0.8 of its width in all.
            var narrower = 1 - 0.45f * t;
            return c + new Vector3(narrower * cos * rx, 0.8f * t * width, narrower * sin * rz);
        }
    }
}
