namespace Reedhaven.Workshop;

/// <summary>What the joiner makes for a house front. Metres; the front looks along +z.</summary>
static class Joinery
{
    static readonly Skin Frame = Skin.Wood("#54341f");
    static readonly Skin Leaf = Skin.Wood("#6f4930");
    static readonly Skin Lattice = Skin.Wood("#7a5236");

    /// <summary>Two casements over a panelled breast. The game puts the lit paper behind the lattice.</summary>
    [Piece("Kit/Window")]
    static void Window(Sculpture s)
    {
        s.Grounded = false;
        // Frame
        s.Skin = Frame;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Box(side * 0.745f, 1.03f, -0.04f, 0.11f, 2.06f, 0.14f, Faces.Back | Faces.Bottom);
        s.Box(0, 1.98f, -0.04f, 1.42f, 0.16f, 0.13f, Faces.Back | Faces.Ends | Faces.Top);
        s.Box(0, 0.83f, -0.01f, 1.6f, 0.1f, 0.2f, Faces.Back | Faces.Bottom);
        s.Box(0, 0.05f, -0.04f, 1.42f, 0.1f, 0.13f, Faces.Back | Faces.Ends | Faces.Bottom);
        // Breast; it reaches up behind the sill, or one could look in from below
        s.Skin = Leaf;
        s.Panel(new(-0.69f, 0.1f, -0.08f), new(0.69f, 0.1f, -0.08f), new(0.69f, 0.88f, -0.08f), new(-0.69f, 0.88f, -0.08f), Vector3.UnitZ);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            s.Box(side * 0.345f, 0.44f, -0.065f, 0.54f, 0.5f, 0.04f, Faces.Back, 0.03f);
        // Casements: a lantern-frame lattice, held to the stiles by short bars
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            float x0 = side * 0.02f, x1 = side * 0.68f, mid = (x0 + x1) / 2;
            s.Skin = Leaf;
            s.Bar(x0, 0.86f, x0, 1.94f, -0.07f, 0.05f, 0.05f);
            s.Bar(x1, 0.86f, x1, 1.94f, -0.07f, 0.05f, 0.05f);
            s.Skin = Lattice;
            float l = mid - 0.17f, r = mid + 0.17f;
            Strip(l, 0.86f, l, 1.94f);
            Strip(r, 0.86f, r, 1.94f);
            foreach (var y in (ReadOnlySpan<float>)[1.02f, 1.78f]) Strip(MathF.Min(x0, x1), y, MathF.Max(x0, x1), y);
            Strip(l, 1.24f, r, 1.24f);
            Strip(l, 1.56f, r, 1.56f);
            Strip(mid, 1.24f, mid, 1.56f);
        }

        // Seen from the front alone: a street has hundreds of windows
        void Strip(float x0, float y0, float x1, float y1)
        {
            float w = x0 == x1 ? 0.014f : 0, h = 0.014f - w;
            s.Panel(new(x0 - w, y0 - h, -0.052f), new(x1 + w, y0 - h, -0.052f), new(x1 + w, y1 + h, -0.052f), new(x0 - w, y1 + h, -0.052f), Vector3.UnitZ);
        }
    }

    /// <summary>The window as one of many leaves in a row: the same picture from flat pieces.</summary>
    [Piece("Kit/NarrowWindow", Name = "Window.baked" + GoodsLean.Suffix)]
    static void NarrowWindow(Sculpture s)
    {
        s.Grounded = false;
        s.Skin = Frame;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Flat(side * 0.745f, 1.03f, 0.11f, 2.06f, 0.03f);
        Flat(0, 1.97f, 1.38f, 0.18f, 0.025f);
        Flat(0, 0.05f, 1.38f, 0.1f, 0.025f);
        s.Box(0, 0.83f, -0.01f, 1.6f, 0.1f, 0.2f, Faces.Back | Faces.Bottom | Faces.Ends);
        s.Skin = Leaf;
        Flat(0, 0.49f, 1.38f, 0.78f, -0.08f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) Flat(side * 0.345f, 0.44f, 0.5f, 0.46f, -0.045f);
        Flat(0, 1.4f, 0.09f, 1.08f, -0.045f);
        s.Skin = Lattice;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (var x in (ReadOnlySpan<float>)[0.18f, 0.52f]) Flat(side * x, 1.4f, 0.03f, 1.08f, -0.052f);
            foreach (var y in (ReadOnlySpan<float>)[1.24f, 1.56f]) Flat(side * 0.35f, y, 0.34f, 0.03f, -0.052f);
        }
        foreach (var y in (ReadOnlySpan<float>)[1.02f, 1.78f]) Flat(0, y, 1.38f, 0.03f, -0.052f);

        void Flat(float x, float y, float w, float h, float z) => s.Panel(
            new(x - w / 2, y - h / 2, z), new(x + w / 2, y - h / 2, z), new(x + w / 2, y + h / 2, z), new(x - w / 2, y + h / 2, z), Vector3.UnitZ);
    }

    /// <summary>A double leaf with paper behind the upper lattice and two iron rings.</summary>
    [Piece("Kit/Door")]
    static void Door(Sculpture s)
    {
        // Frame, threshold and lintel with its two carved studs
        s.Skin = Frame;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Box(side * 0.955f, 1.295f, -0.03f, 0.14f, 2.59f, 0.15f, Faces.Back | Faces.Bottom);
            s.Box(side * 0.45f, 2.42f, 0.06f, 0.13f, 0.13f, 0.08f, Faces.Back, 0.04f);
        }
        s.Box(0, 2.47f, -0.03f, 1.82f, 0.24f, 0.13f, Faces.Back | Faces.Ends);
        s.Box(0, 0.06f, 0, 1.82f, 0.12f, 0.2f, Faces.Back | Faces.Bottom);
        // The dark line where the leaves meet
        s.Skin = Frame.Darker(0.6f);
        s.Panel(new(-0.02f, 0.1f, -0.088f), new(0.02f, 0.1f, -0.088f), new(0.02f, 2.4f, -0.088f), new(-0.02f, 2.4f, -0.088f), Vector3.UnitZ);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            float x = side * 0.435f;
            // Leaf: stiles, rails, panels
            s.Skin = Leaf;
            s.Box(side * 0.06f, 1.24f, -0.055f, 0.1f, 2.22f, 0.07f, Faces.Back | Faces.Bottom | Faces.Top);
            s.Box(side * 0.83f, 1.24f, -0.055f, 0.11f, 2.22f, 0.07f, Faces.Back | Faces.Bottom | Faces.Top);
            foreach (var y in (ReadOnlySpan<float>)[0.17f, 0.98f, 1.24f, 2.3f])
                s.Box(x, y, -0.058f, 0.68f, 0.09f, 0.065f, Faces.Back | Faces.Ends);
            s.Skin = Leaf.Darker(0.18f);
            s.Panel(new(x - 0.35f, 0.2f, -0.085f), new(x + 0.35f, 0.2f, -0.085f), new(x + 0.35f, 1.2f, -0.085f), new(x - 0.35f, 1.2f, -0.085f), Vector3.UnitZ);
            s.Skin = Leaf;
            s.Box(x, 0.57f, -0.07f, 0.5f, 0.56f, 0.04f, Faces.Back, 0.04f);
            s.Box(x, 1.11f, -0.07f, 0.5f, 0.1f, 0.03f, Faces.Back, 0.03f);
            s.Skin = Skin.Plaster("#cfc09c");
            s.Panel(new(x - 0.35f, 1.25f, -0.085f), new(x + 0.35f, 1.25f, -0.085f), new(x + 0.35f, 2.3f, -0.085f), new(x - 0.35f, 2.3f, -0.085f), Vector3.UnitZ);
            s.Skin = Lattice;
            for (var i = -1; i <= 1; i++) s.Bar(x + i * 0.17f, 1.28f, x + i * 0.17f, 2.26f, -0.08f);
            foreach (var y in (ReadOnlySpan<float>)[1.45f, 1.77f, 2.09f]) s.Bar(x - 0.34f, y, x + 0.34f, y, -0.08f);
            // Ring
            s.Skin = Skin.Iron("#6d5a3a");
            using (s.At(side * 0.1f, 1.11f, 0, new Vector3(90, 0, 0))) s.Hoop(0.055f, 0, 0.012f, 6, 3);
        }
    }

    // The game hangs the three in turn.
    [Piece("Kit/Sign")] static void Sign(Sculpture s) => Board(s, "客似云来");
    [Piece("Kit/Sign2")] static void EasternSign(Sculpture s) => Board(s, "紫气东来");
    [Piece("Kit/Sign3")] static void PeacefulSign(Sculpture s) => Board(s, "和气生财");

    /// <summary>A board of four characters with a carved rim, hung over a door.</summary>
    static void Board(Sculpture s, string words)
    {
        s.Grounded = false;
        s.Skin = Skin.Wood("#2f1f17");
        s.Box(0, 0.45f, 0, 2.2f, 0.8f, 0.06f);
        for (var i = 0; i < 4; i++) s.Written(words[i], (1.5f - i) * 0.5f, 0.45f, 0.034f, 0.46f);
        s.Skin = Skin.Wood("#8a5a2e");
        s.Box(0, 0.87f, 0, 2.34f, 0.09f, 0.12f);
        s.Box(0, 0.045f, 0, 2.34f, 0.09f, 0.12f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Box(side * 1.13f, 0.45f, 0, 0.09f, 0.76f, 0.12f, Faces.Top | Faces.Bottom);
            s.Skin = Skin.Iron("#3a342e");
            s.Rod(new(side * 0.8f, 0.9f, 0), new(side * 0.8f, 1.12f, 0), 0.012f, 4);
            s.Skin = Skin.Wood("#8a5a2e");
        }
    }

    /// <summary>A short run of tiled eave with its round tile ends.</summary>
    [Piece("Kit/Eave")]
    static void Eave(Sculpture s)
    {
        s.Grounded = false;
        s.Skin = Skin.RoofTile;
        s.Surface(1, 3, (u, v) => new((u - 0.5f) * 2, 0.1f + 0.4f * v - 0.06f * MathF.Sin(v * MathF.PI), 0.45f - 0.9f * v), map: (u, v) => new(u, v * 0.3f));
        s.Skin = Skin.Wood("#4c3323");
        s.Box(0, 0.05f, 0.4f, 2, 0.07f, 0.05f, Faces.Ends);
        s.Panel(new(-1, 0.02f, 0.42f), new(1, 0.02f, 0.42f), new(1, 0.42f, -0.45f), new(-1, 0.42f, -0.45f), -Vector3.UnitY);
        s.Skin = Skin.Stone("#4c5153");
        for (var i = 0; i < 10; i++)
            using (s.At(-0.9f + 0.2f * i, 0.12f, 0.46f, new Vector3(90, 0, 0))) s.Disc(0.05f, 0.01f, 7);
    }

    /// <summary>One bay of railing; bays are joined end to end, so the post stands in the middle.</summary>
    [Piece("Kit/Balustrade")]
    static void Balustrade(Sculpture s)
    {
        const float L = 1.5f;
        s.Skin = Leaf;
        s.Box(0, 0.95f, 0, L, 0.09f, 0.12f, Faces.Ends, 0.03f);
        s.Rod(new(-L / 2, 0.72f, 0), new(L / 2, 0.72f, 0), 0.036f, 4);
        s.Box(0, 0.1f, 0, L, 0.07f, 0.08f, Faces.Ends | Faces.Bottom);
        s.Box(0, 0.5f, 0, 0.11f, 1, 0.12f, Faces.Bottom, 0.02f);
        s.Skin = Lattice;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var x = side * L / 4;
            // A frame within each half, held by short bars
            foreach (var dx in (ReadOnlySpan<float>)[-0.17f, 0.17f]) s.Rod(new(x + dx, 0.13f, 0), new(x + dx, 0.7f, 0), 0.025f, 3);
            foreach (var y in (ReadOnlySpan<float>)[0.3f, 0.54f]) s.Rod(new(x - L / 4 + 0.05f, y, 0), new(x + L / 4 - 0.05f, y, 0), 0.025f, 3);
            s.Box(x, 0.84f, 0, 0.09f, 0.14f, 0.05f, Faces.Top | Faces.Bottom | Faces.Ends, 0.02f);
        }
    }

    /// <summary>The bench with the swan-neck back that leans out over the water.</summary>
    [Piece("Kit/Meirenkao")]
    static void Meirenkao(Sculpture s)
    {
        const float L = 1.8f;
        s.Skin = Leaf;
        s.Box(0, 0.46f, 0.14f, L, 0.06f, 0.42f, Faces.Ends, 0.015f);
        s.Skin = Frame;
        s.Panel(new(-L / 2, 0, 0.28f), new(L / 2, 0, 0.28f), new(L / 2, 0.43f, 0.28f), new(-L / 2, 0.43f, 0.28f), Vector3.UnitZ);
        s.Panel(new(-L / 2, 0, -0.02f), new(L / 2, 0, -0.02f), new(L / 2, 0.43f, -0.02f), new(-L / 2, 0.43f, -0.02f), -Vector3.UnitZ);
        s.Skin = Leaf;
        s.Box(0, 0.95f, -0.36f, L, 0.075f, 0.09f, Faces.Ends, 0.02f);
        s.Skin = Lattice;
        for (var i = 0; i < 9; i++)
        {
            var x = (i + 0.5f) * L / 9 - L / 2;
            s.Tube([new(x, 0.47f, -0.03f), new(x, 0.6f, -0.1f), new(x, 0.78f, -0.27f), new(x, 0.93f, -0.36f)], 0.026f, 3);
        }
    }

    /// <summary>Stands in for the lantern, whose shape the game makes itself.</summary>
    [Piece("Kit/Lantern")]
    static void Lantern(Sculpture s)
    {
        s.Grounded = false;
        s.Skin = Skin.Painted(Area.Silk);
        s.Turn(10, true, (0.17f, 0.38f), (0.335f, 0.58f), (0.372f, 0.77f), (0.335f, 0.96f), (0.17f, 1.16f));
        s.Skin = Skin.Gilt;
        s.Turn(8, (0.18f, 1.16f), (0.18f, 1.24f), (0.01f, 1.25f), (0.01f, 1.5f));
        s.Turn(8, (0.001f, 0.05f), (0.03f, 0.06f), (0.01f, 0.3f), (0.18f, 0.32f), (0.18f, 0.38f));
    }

    /// <summary>The timber frame that carries an awning over a shop bay.</summary>
    [Piece("Kit/Bracket")]
    static void Bracket(Sculpture s)
    {
        s.Skin = Frame;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var x = side * 1.3f;
            s.Box(x, 1.35f, -0.3f, 0.1f, 2.7f, 0.1f, Faces.Bottom | Faces.Back);
            s.Box(x, 2.5f, 0.02f, 0.08f, 0.1f, 0.6f, Faces.Back);
            s.Tube([new(x, 1.95f, -0.26f), new(x, 2.14f, -0.12f), new(x, 2.36f, 0.02f), new(x, 2.46f, 0.2f)], 0.04f, 4);
        }
        s.Box(0, 2.62f, -0.3f, 2.74f, 0.12f, 0.1f, Faces.Back);
        s.Box(0, 2.59f, 0.26f, 2.8f, 0.1f, 0.1f);
        // A fringe of short bars hangs from the front beam
        s.Skin = Lattice;
        s.Box(0, 2.34f, 0.26f, 2.52f, 0.04f, 0.035f, Faces.Ends, 0);
        for (var i = 0; i <= 8; i++) s.Box((i - 4) * 0.315f, 2.44f, 0.26f, 0.035f, 0.2f, 0.035f, Faces.Top | Faces.Bottom, 0);
    }
}
