namespace Reedhaven.Workshop;

/// <summary>
/// Every piece of writing in the town. Each atlas is one texture array; its slices stand in the order
/// in which the game counts them.
/// </summary>
static class Signs
{
    // The shops by trade. The hanging sign is short, since it is read from below while walking.
    static readonly (string Board, string Hanging)[] shops =
    [
        ("茗香茶庄", "茶叶"), ("杏花酒坊", "老酒"), ("阳春面馆", "汤面"), ("锦云布庄", "绸布"), ("同春药铺", "药材"),
        ("恒泰酱园", "酱菜"), ("悦来客栈", ""), ("裕丰当铺", ""), ("大丰米行", ""), ("听雨茶楼", ""),
    ];

    /// <summary>Boards over shop doors: gilt on dark lacquer, then ink on pale wood, for each trade.</summary>
    [Piece("Lettering/Sign", Keep = true)]
    static Texture Sign()
    {
        const float aspect = 8 / 3f;
        var canvas = new Canvas(512, 192, Decals.HallBoard + 1 + Decals.Names.Length);
        for (var i = 0; i < Decals.HallBoard; i++)
        {
            var words = new Hand.Words(shops[i / 2].Board, aspect, 0.07f, 0.12f, 0.93f, 0.88f);
            canvas.Paint(i, Board(words, aspect, i % 2 == 1, i / 2));
        }
        Named(Decals.HallBoard, "世德流芳", 3.5f);
        foreach (var (name, wide) in Decals.Names) Named(Decals.NameBoard(name), name, wide);
        return canvas.Develop("Sign", array: true);

        void Named(int slice, string name, float wide) =>
            canvas.Paint(slice, Board(new Hand.Words(name, wide, 0.07f, 0.12f, 0.93f, 0.88f), wide, false, 40 + slice));
    }

    /// <summary>Narrow boards that hang over the street.</summary>
    [Piece("Lettering/VSign", Keep = true)]
    static Texture VSign()
    {
        const float aspect = 0.07f / 0.19f;
        var canvas = new Canvas(144, 384, 12);
        for (var i = 0; i < 12; i++)
        {
            var words = new Hand.Words(shops[i / 2].Hanging, aspect, 0.1f, 0.13f, 0.9f, 0.87f);
            canvas.Paint(i, Board(words, aspect, i % 2 == 1, i / 2 + 20));
        }
        return canvas.Develop("VSign", array: true);
    }

    /// <summary>Cloth with one great character, faded by the sun and frayed at the hem.</summary>
    [Piece("Lettering/Banner", Keep = true)]
    static Texture Banner()
    {
        // Character, cloth, ink, and what surrounds the character: a disc, a ring, or nothing
        (string Text, string Cloth, string Ink, char Around)[] banners =
        [
            ("茶", "#3c5a48", "#ece4cc", 'o'), ("酒", "#b53a2a", "#f2e2b8", ' '), ("面", "#e4d7b2", "#2c2622", ' '), ("药", "#ece4d0", "#35563f", 'o'),
            ("茗", "#d9cba2", "#2f4a36", ' '), ("面", "#34527a", "#f0e8d2", 'd'), ("布", "#3a4f78", "#efe6cf", ' '), ("膏", "#2f2a26", "#e0c27a", 'o'),
            ("茶", "#c7973a", "#33261a", 'd'), ("酒", "#e2c988", "#8f2a1e", 'o'), ("汤", "#a8392c", "#f0e0b6", 'o'), ("绸", "#7a3f5c", "#efdcc8", 'o'),
        ];
        const float aspect = 2 / 3f;
        var canvas = new Canvas(256, 384, banners.Length);
        for (var i = 0; i < banners.Length; i++)
        {
            var b = banners[i];
            var seed = 300 + 7 * i;
            Vector4 cloth = Geo.Hex(b.Cloth), ink = Geo.Hex(b.Ink);
            var word = new Hand.Words(b.Text, aspect, 0.16f, 0.28f, 0.84f, 0.74f);
            canvas.Paint(i, (u, v) =>
            {
                var weave = 0.95f + 0.05f * (Grain.Round(u * 90) + Grain.Round(v * 135)) / 2;
                var faded = 0.8f + 0.4f * Grain.Clouds(u * 3, v * 4, seed, 3) + 0.1f * v;
                var c = cloth * weave * faded;
                // A band along the edge, sewn on
                float edge = MathF.Min(MathF.Min(u, 1 - u) * aspect, 1 - v), x = (u - 0.5f) * aspect, y = v - 0.51f, r = MathF.Sqrt(x * x + y * y);
                c = Vector4.Lerp(c, ink * weave * 0.85f, Line(edge, 0.03f, 0.006f) * 0.7f);
                var strokes = word.Ink(u, v, 0.1f, 0.35f, seed);
                if (b.Around == 'd')
                {
                    var disc = 1 - Maths.SmoothStep(0.262f, 0.27f, r);
                    c = Vector4.Lerp(c, Vector4.Lerp(ink, cloth * 0.8f, strokes) * weave * faded, disc);
                }
                else
                {
                    if (b.Around == 'o') strokes = MathF.Max(strokes, Line(r, 0.275f, 0.011f) * Maths.SmoothStep(0.2f, 0.3f, Grain.Clouds(u * 9, v * 9, seed + 5, 2)));
                    c = Vector4.Lerp(c, ink * weave * faded, strokes * 0.95f);
                }
                // Three tongues at the hem, their ends worn
                var tongue = 0.09f * MathF.Abs(MathF.Sin(u * MathF.PI * 3)) + 0.012f * Noise.Value2(u * 60, 1, seed);
                return c with { W = v > 0.105f - tongue ? 1 : 0 };
            });
        }
        return canvas.Develop("Banner", array: true);
    }

    /// <summary>Names painted straight on white walls, half washed off by the rain.</summary>
    [Piece("Lettering/WallChar", Keep = true)]
    static Texture WallChar()
    {
        string[] names = ["恒泰酱园", "悦来客栈", "大丰米行", "明前新茶", "道地药材", "绸缎布匹"];
        var canvas = new Canvas(640, 160, names.Length);
        for (var i = 0; i < names.Length; i++)
        {
            var words = new Hand.Words(names[i], 4, 0.01f, 0.02f, 0.99f, 0.98f);
            var seed = 500 + 11 * i;
            var colour = Geo.Hex(i is 1 or 3 ? "#5c2a22" : "#26272b");
            canvas.Paint(i, (u, v) =>
            {
                var ink = words.Ink(u, v, 0.08f, 0.5f, seed);
                // Lime wash flakes in patches, and rain draws lines down the wall.
                var flake = Grain.Clouds(u * 26, v * 7, seed + 5);
                var rain = Noise.Value2(u * 90, v * 2, seed + 6);
                var worn = Maths.SmoothStep(0.24f, 0.4f, flake + 0.12f * rain);
                return (colour * (0.85f + 0.5f * Grain.Clouds(u * 12, v * 3, seed + 7, 3))) with { W = ink * worn };
            });
        }
        return canvas.Develop("WallChar", array: true);
    }

    /// <summary>A lacquered board with its frame, a seal, and raised or inked characters.</summary>
    public static Func<float, float, Vector4> Board(Hand.Words words, float aspect, bool pale, int seed)
    {
        Vector4 wood = Geo.Hex(pale ? "#c7a06a" : "#2b1d18"), ink = Geo.Hex(pale ? (seed % 3 == 1 ? "#7a2318" : "#22221f") : "#dcae48"), frame = Geo.Hex(pale ? "#7d5430" : "#a97c34");
        return (u, v) =>
        {
            float x = u * aspect, edge = MathF.Min(MathF.Min(x, aspect - x), MathF.Min(v, 1 - v));
            if (aspect < 1) edge *= 2;
            var along = aspect > 1 ? new Vector2(x, v) : new Vector2(v, x * 3);
            var grain = 0.72f + 0.34f * Grain.Clouds(along.X * 2, along.Y * 34, seed, 3) + 0.2f * Grain.Clouds(along.X * 1.4f, along.Y * 3, seed + 3, 2);
            var c = wood * grain;
            // Frame: a raised rim and a thin line within it
            var rim = 1 - Maths.SmoothStep(0.045f, 0.052f, edge);
            c = Vector4.Lerp(c, frame * (0.8f + 0.4f * Grain.Clouds(x * 9, v * 9, seed + 5, 2)), MathF.Max(rim, 0.75f * Line(edge, 0.082f, 0.006f)));
            c *= 1 - 0.35f * Line(edge, 0.056f, 0.009f);

            var strokes = words.Ink(u, v, 0.09f, pale ? 0.28f : 0.06f, seed + 40);
            if (pale) c = Vector4.Lerp(c, ink * (0.8f + 0.4f * grain), strokes * 0.96f);
            else
            {
                // Gilt stands up from the board: a lit flank, a dark one, and a shadow below.
                var shade = words.Ink(u - 0.012f / aspect, v + 0.014f, 0.09f, 0, seed + 40);
                c *= 1 - 0.6f * shade * (1 - strokes);
                var leaf = 0.84f + 0.3f * Grain.Clouds(x * 14, v * 14, seed + 9, 3) + 0.55f * words.Relief(u, v);
                c = Vector4.Lerp(c, ink * leaf, strokes);
                // Here and there the gold has rubbed off.
                c = Vector4.Lerp(c, wood * 1.6f, strokes * 0.7f * Maths.SmoothStep(0.66f, 0.74f, Grain.Clouds(x * 11, v * 11, seed + 13)));
            }
            return c with { W = 1 };
        };
    }

    /// <summary>1 on a line at a distance, falling off on both sides.</summary>
    static float Line(float at, float where, float width) => 1 - Maths.SmoothStep(width * 0.5f, width, MathF.Abs(at - where));
}
