namespace Reedhaven;

// Windows in their black surrounds
static partial class TibetanHouses
{
    /// <summary>How deep things that are fixed to a wall reach into it, so that no gap shows where it leans.</summary>
    const float Rooted = -0.012f;

    /// <summary>How thickly the black of a surround is laid on: enough to stay before a wall that leans.</summary>
    const float Laid = 0.009f;

    /// <summary>A block without its back at −z, for all that stands against something.</summary>
    static Mesh Fixture => field.Alive() ? field : field = Geo.BoxWithout("Fixture", n => n.Z < -0.5f);

    /// <summary>The same below something that covers it.</summary>
    static Mesh Covered => field.Alive() ? field : field = Geo.BoxWithout("Covered", n => n.Z < -0.5f || n.Y > 0.5f);

    /// <summary>The same along y, between others that hide its ends.</summary>
    static Mesh Slat => field.Alive() ? field : field = Geo.BoxWithout("Slat", n => n.Z < -0.5f || MathF.Abs(n.Y) > 0.5f);

    /// <summary>A window on a wall's face, its clear opening 0.86 of its size.</summary>
    /// <param name="F">Along the wall, up, and out of it.</param>
    /// <param name="boldBaka">A broader surround.</param>
    /// <param name="xiangbu">A pleated cloth below the lintel.</param>
    /// <param name="reveal">How deep the casement lies in the wall; below 0 it stands out.</param>
    /// <param name="high">So far above the street that its small pieces show their fronts alone.</param>
    public static void AddTibetanWindow(
        HouseParts P, Matrix4x4 F, Vector3 pos, float w, float h, bool boldBaka, bool xiangbu, bool lit, bool flowers, float age, Noise.Rng r, float reveal,
        bool high = false)
    {
        var small = high ? Kit.FlatPane : null;
        F *= Matrix4x4.Translate(pos);
        float foot = (boldBaka ? 0.84f : 0.68f) * w, head = (boldBaka ? 0.62f : 0.54f) * w, top = 0.58f * h, proud = MathF.Max(-reveal, 0);
        Surround(P.stone, F, new Vector2(0.43f * w, 0.43f * h), foot, head, top, open: reveal > 0);
        Casement(P, F, w, h, reveal, lit, age, small);

        // Sill on two corbels
        Fix(P.stone, F, 0, -top - 0.008f, 2.04f * foot, 0.02f, Rooted, proud + 0.05f, StoneLight);
        foreach (var side in BothSides) Fix(P.timber, F, side * 0.68f * foot, -top - 0.025f, 0.022f, 0.02f, Rooted, proud + 0.039f, Aged(TimberDark, age), high ? Covered : null);
        if (flowers)
        {
            var bloom = r.Next() < 0.5f ? FlagCols[2] : FlagCols[4];
            var turn = r.Next() * MathF.Tau;
            FlowerPot(P, F * Matrix4x4.Translate(new Vector3(0.26f * w, 0.002f - top, proud + 0.03f)), bloom, turn);
        }

        // Lintel in steps, each further out than the one below
        var length = 2.18f * head;
        Fix(P.timber, F, 0, top + 0.008f, length, 0.015f, Rooted, proud + 0.04f, Aged(TimberRed, age), Covered);
        Fix(P.paint, F, 0, top + 0.017f, 1.04f * length, 0.008f, Rooted, proud + 0.048f, Turquoise, Covered);
        for (var i = -3; i <= 3; i++) Fix(P.plaster, F, i * 0.145f * length, top + 0.025f, 0.01f, 0.01f, proud + 0.027f, proud + 0.057f, WhiteWall, small ?? Covered);
        Fix(P.timber, F, 0, top + 0.036f, 1.18f * length, 0.016f, Rooted, proud + 0.066f, Aged(TimberDark, age), Covered);
        Fix(P.stone, F, 0, top + 0.048f, 1.26f * length, 0.011f, Rooted, proud + 0.078f, StoneDark);
        if (!xiangbu) return;

        // Cloth between two tails
        var cloth = 2.1f * head;
        Valance(P, F * Matrix4x4.Translate(new Vector3(0, top, proud + 0.044f)), cloth, high ? 6 : 10);
        foreach (var side in BothSides)
        {
            Fix(P.paint, F, side * 0.46f * cloth, top - 0.048f, 0.016f, 0.064f, proud + 0.031f, proud + 0.041f, FlagCols[2], small);
            Fix(P.paint, F, side * 0.46f * cloth, top - 0.082f, 0.018f, 0.014f, proud + 0.031f, proud + 0.041f, GoldBright, small);
        }
    }

    /// <summary>A block that stands against something: its middle along the wall and up, its size, and from where to where it reaches out.</summary>
    static void Fix(GeoBuilder g, in Matrix4x4 F, float x, float y, float width, float height, float back, float front, Color c, Mesh? block = null) =>
        g.Add(block ?? Fixture, F * Geo.Mat(x, y, (back + front) / 2, width, height, front - back), c, boxUV: true);

    /// <summary>A board or bar between others, upright or lying as its size says.</summary>
    static void Bar(GeoBuilder g, in Matrix4x4 F, float x, float y, float width, float height, float back, float front, Color c, Mesh? block = null)
    {
        if (width <= height) Fix(g, F, x, y, width, height, back, front, c, block ?? Slat);
        else Fix(g, F * Geo.Mat(x, y, 0, 1, 1, 1, 0, 0, MathF.PI / 2), 0, 0, height, width, back, front, c, block ?? Slat);
    }

    /// <summary>The black field around a window, which widens downwards.</summary>
    /// <param name="clear">Half the opening that it leaves, if it is open.</param>
    /// <param name="foot">Half its width below.</param>
    /// <param name="head">Half its width above.</param>
    /// <param name="top">Half its height.</param>
    static void Surround(GeoBuilder stone, in Matrix4x4 F, Vector2 clear, float foot, float head, float top, bool open)
    {
        if (open)
        {
            Field(F, Left(-top), Right(-top), Right(-clear.Y), Left(-clear.Y));
            Field(F, Left(clear.Y), Right(clear.Y), Right(top), Left(top));
            Field(F, Left(-clear.Y), new(-clear.X, -clear.Y, Laid), new(-clear.X, clear.Y, Laid), Left(clear.Y));
            Field(F, new(clear.X, -clear.Y, Laid), Right(-clear.Y), Right(clear.Y), new(clear.X, clear.Y, Laid));
        }
        else Field(F, Left(-top), Right(-top), Right(top), Left(top));

        // Its edges
        var back = new Vector3(0, 0, Rooted - Laid);
        OpeningQuad(stone, F, TrimBlack, Left(-top), Left(top), Left(top) + back, Left(-top) + back, -Vector3.UnitX);
        OpeningQuad(stone, F, TrimBlack, Right(-top), Right(top), Right(top) + back, Right(-top) + back, Vector3.UnitX);

        void Field(in Matrix4x4 F, Vector3 a, Vector3 b, Vector3 c, Vector3 d) => OpeningQuad(stone, F, TrimBlack, a, b, c, d, Vector3.UnitZ);
        Vector3 Left(float y) => Right(y) * new Vector3(-1, 1, 1);
        Vector3 Right(float y) => new(Maths.Lerp(foot, head, (top + y) / (2 * top)), y, Laid);
    }

    /// <summary>The frame with its glass and lattice, behind the boards that line an opening or standing out of the wall.</summary>
    /// <param name="bar">What its lattice is made of, where that is not of slats.</param>
    static void Casement(HouseParts P, in Matrix4x4 F, float w, float h, float reveal, bool lit, float age, Mesh? bar)
    {
        // How far the frame stands before the back of the opening
        const float Frame = 0.022f;
        Color red = Aged(TimberRed, age), dark = Aged(TimberDark, age);
        var C = F * Matrix4x4.Translate(new Vector3(0, 0, -reveal));
        if (reveal > Frame)
        {
            var boards = Aged(Geo.Mix(TimberRed, TimberDark, 0.25f), age);
            foreach (var side in BothSides) Bar(P.timber, F, side * (0.43f * w - 0.006f), 0, 0.012f, 0.86f * h, -reveal, Laid, boards);
            foreach (var side in BothSides) Bar(P.timber, F, 0, side * (0.43f * h - 0.006f), 0.86f * w, 0.012f, -reveal, Laid, boards);
            Fix(P.timber, C, 0, 0, 0.86f * w, 0.86f * h, 0, Frame, red, Kit.FlatPane);
        }
        else Fix(P.timber, F, 0, 0, 0.86f * w, 0.86f * h, Rooted, Frame - reveal, red);
        Glass(P, C * Geo.Mat(0, 0, 0.0215f, 0.68f * w, 0.7f * h, 0.007f), Kit.FlatPane, lit, DarkGlass);

        Bar(P.timber, C, 0, 0, 0.008f, 0.72f * h, Frame, 0.0315f, red, bar);
        foreach (var side in BothSides) Bar(P.timber, C, side * 0.17f * w, 0, 0.005f, 0.7f * h, Frame, 0.0305f, dark, bar);
        Bar(P.timber, C, 0, 0.11f * h, 0.7f * w, 0.007f, Frame, 0.0315f, red, bar);
        Bar(P.timber, C, 0, -0.12f * h, 0.7f * w, 0.007f, Frame, 0.0315f, red, bar);
        P.paint.Add(bar ?? Fixture, C * Geo.Mat(0, 0, 0.029f, 0.018f, 0.018f, 0.006f, 0, 0, MathF.PI / 4), GoldBright, boxUV: true);
    }

    /// <summary>A pane that shines by night if it is lit. Where there is no kit, nothing can be.</summary>
    static void Glass(HouseParts P, in Matrix4x4 at, Mesh pane, bool lit, Color dark)
    {
        if (lit && P.kit is { } kit)
        {
            // A code for glass that no cell lights, by which each has its own strength
            var spot = 37 * at.Translation;
            var strength = Noise.Hash(Maths.Round(spot.X), Maths.Round(spot.Z), Maths.Round(spot.Y));
            kit.glow.Add(pane, at, GlowWarm, Maths.Floor(31 * strength) / 64f, boxUV: true);
        }
        else P.stone.Add(pane, at, dark, boxUV: true);
    }

    /// <summary>A clay pot without what its plant covers.</summary>
    static Mesh ClayPot => field.Alive() ? field : field = Houses.Lathe("Clay pot", [new(0.72f, 0), new(0.95f, 0.8f), new(1.1f, 0.8f), new(1.1f, 1)], 8);

    /// <summary>Flowers in a pot, about 0.055 high.</summary>
    static void FlowerPot(HouseParts P, in Matrix4x4 F, Color bloom, float turn)
    {
        P.timber.Add(ClayPot, F * Geo.Mat(0, 0, 0, 0.015f, 0.025f, 0.015f), TimberWarm);
        for (var i = 0; i < 9; i++)
        {
            // The later ones stand higher and closer to the middle
            var inner = i / 8f;
            Vector3 away = Geo.Around(turn + 2.4f * i), side = Geo.Around(turn + 2.4f * i + MathF.PI / 2);
            Vector3 root = new(0, 0.022f, 0), tip = away * (0.027f - 0.012f * inner) + new Vector3(0, 0.024f + 0.024f * inner, 0);
            var middle = Vector3.Lerp(root, tip, 0.6f) + new Vector3(0, 0.007f, 0);
            Blade(P.paint, F, root, middle, tip, 0.0075f * side, Vector3.UnitY, Geo.Shade(FlagCols[3], 0.75f + 0.45f * inner));
            if (i % 2 == 0) Bloom(F, middle + new Vector3(0, 0.007f, 0) + 0.006f * away, Geo.Vary(bloom, inner, 0.15f));
        }

        // Five petals, open towards the street
        void Bloom(in Matrix4x4 F, Vector3 at, Color c)
        {
            var facing = new Vector3(0, 0.75f, 0.66f);
            var up = Vector3.Cross(facing, Vector3.UnitX);
            for (var k = 0; k < 5; k++)
                P.paint.Face(F.Point(at), F.Point(at + Petal(k - 0.42f)), F.Point(at + Petal(k + 0.42f)), F.Vector(facing), c);

            Vector3 Petal(float k)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / 5 + turn);
                return 0.0085f * (cos * Vector3.UnitX + sin * up) + 0.002f * facing;
            }
        }
    }

    /// <summary>A leaf or pod, folded along its middle.</summary>
    static void Blade(GeoBuilder g, in Matrix4x4 F, Vector3 root, Vector3 middle, Vector3 tip, Vector3 half, Vector3 outward, Color c)
    {
        outward = F.Vector(outward);
        g.Face(F.Point(root), F.Point(middle - half), F.Point(tip), outward, c);
        g.Face(F.Point(root), F.Point(middle + half), F.Point(tip), outward, c);
    }

    /// <summary>A short cloth in pleats, white with a blue and a red hem. It hangs from the middle of its frame.</summary>
    static void Valance(HouseParts P, in Matrix4x4 F, float width, int pleats)
    {
        for (var i = 0; i < pleats; i++)
        {
            Stripe(F, P.plaster, i, 0.003f, -0.021f, WhiteWall);
            Stripe(F, P.paint, i, -0.021f, -0.031f, Cobalt);
            Stripe(F, P.paint, i, -0.031f, -0.041f, FlagCols[2]);
        }

        void Stripe(in Matrix4x4 F, GeoBuilder g, int i, float top, float bottom, Color c) =>
            OpeningQuad(g, F, c, At(i, top), At(i + 1, top), At(i + 1, bottom), At(i, bottom), Vector3.UnitZ);

        // The further down, the deeper the folds
        Vector3 At(int i, float y) => new(((float)i / pleats - 0.5f) * width, y, (i % 2 == 0 ? -1 : 1) * (0.003f - 0.1f * y));
    }
}
