namespace Reedhaven;

// Imported doors, windows and balconies in their places on a house.
public static partial class Houses
{
    /// <summary>Width and greatest height of an imported door leaf, and the width of the narrow one.</summary>
    const float LeafWidth = 0.2688f, LeafHeight = 0.4452f, NarrowLeaf = 0.168f;

    /// <summary>The imported window where there is room for it.</summary>
    const float WindowWidth = 0.2112f, WindowHeight = 0.2464f;

    /// <summary>Imported door leaves for homes.</summary>
    public static readonly string[] HomeDoors = ["d11", "d14", "d16", "d17"];

    /// <summary>Imported windows with width and height in modules. The wide one stands twice, to be drawn twice as often.</summary>
    public static readonly (string name, float width, float height)[] Windows12 =
    [
        ("w14", 1.2f, 1.4f), ("w15", 1.2f, 1.4f), ("w16", 1.2f, 1.4f), ("w17", 1.2f, 1.4f), ("w13", 1.2f, 1.2f),
        ("w19", 1.2f, 1.8f), ("w11", 0.6f, 1.8f), ("w12", 1.6f, 0.8f), ("w12", 1.6f, 0.8f),
    ];

    /// <summary>A home's door in a bay, with a transom window where there is room.</summary>
    public static void KitDoor(HouseParts P, Matrix4x4 T, float x, float w, float fz, float top, Facade f, Rand r)
    {
        var name = Of(r, HomeDoors);
        var width = name == "d14" ? NarrowLeaf : LeafWidth;
        if (width > 0.92f * w)
        {
            name = "d14";
            width = MathF.Min(0.9f * w, NarrowLeaf);
        }
        var height = MathF.Min(top - 0.09f, LeafHeight);
        if (name != "d17" && r.N() < 0.5f) height = Transom(P, T, x, fz, top, width, height);
        V3(P, T, name, x, Plinth, fz + 0.012f, width, height);
        DoorStep(P, T, x, width + 0.06f, fz, f, r);
        P.timber.Box(T * Geo.Mat(x, height / 2 + 0.08f, fz - 0.004f, width * 0.9f, height * 0.95f, 0.004f), Geo.Hex("#211a15"));
    }

    /// <summary>A transom window over a door. Returns the height that is left for the door.</summary>
    public static float Transom(HouseParts P, Matrix4x4 T, float x, float fz, float top, float doorWidth, float doorHeight)
    {
        var height = doorWidth * 0.25f;
        var left = MathF.Min(doorHeight, top - 0.08f - 0.01f - height - 0.012f);
        if (left < 0.3528f || A("w18_D") is null) return doorHeight;
        var y0 = left + 0.086f;
        V3(P, T, "w18", x, y0, fz + 0.012f, doorWidth, height);
        P.timber.Box(T * Geo.Mat(x, y0 - 0.003f, fz + 0.012f, doorWidth + 0.01f, 0.008f, 0.03f), Lintel);
        Glow(P, T, x, y0 + height / 2, fz, -0.002f, doorWidth * 0.9f, height * 0.8f);
        return left;
    }

    /// <summary>A thin lit pane on the front, its lamp a little before the wall.</summary>
    static void Glow(HouseParts P, in Matrix4x4 T, float x, float y, float fz, float z, float w, float h, float? lampY = null) =>
        P.kit.Pane(T * Geo.Mat(x, y, fz + z, w, h, 0.003f), T.Point(new Vector3(x, lampY ?? y, fz + 0.2f)), flat: true);

    /// <summary>A window with its sill at y and light behind it.</summary>
    static void LitWindow(HouseParts P, in Matrix4x4 T, string name, float x, float y, float fz, float width, float height)
    {
        V3(P, T, name, x, y, fz + 0.006f, width, height);
        Glow(P, T, x, y + height / 2, fz, -0.002f, 0.85f * width, 0.85f * height);
    }

    /// <summary>The closed boards of a shop.</summary>
    public static void KitBoards(HouseParts P, Matrix4x4 T, float x, float w, float fz, float top, Rand r)
    {
        var transom = r.N() < 0.6f;
        var width = MathF.Min(w * 0.94f, LeafWidth);
        var height = MathF.Min(top - 0.09f, LeafHeight);
        if (transom) height = Transom(P, T, x, fz, top, width, height);
        V3(P, T, "d15", x, Plinth, fz + 0.012f, width, height);
    }

    public static void GrilleDoor(HouseParts P, Matrix4x4 T, float x, float w, float fz, float top, Facade f, Rand r)
    {
        var width = MathF.Min(w * 0.85f, LeafWidth);
        var height = MathF.Min(top - 0.1f, LeafHeight);
        V3(P, T, "door", x, Plinth, fz + 0.012f, width, height);
        DoorStep(P, T, x, width + 0.06f, fz, f, r);
        Glow(P, T, x, 0.55f * height + 0.08f, fz, 0.005f, 0.9f * width, 0.5f * height, 0.5f * height + 0.08f);
    }

    /// <summary>A window on a sill at y. False when none of four tries fits the bay.</summary>
    public static bool KitWindow(HouseParts P, Matrix4x4 T, float x, float y, float w, float fz, float maxH, Rand r)
    {
        for (var attempt = 0; attempt < 4; attempt++)
        {
            var (name, width, height) = Of(r, Windows12);
            width *= M;
            height *= M;
            if (width > 0.85f * w || height > maxH) continue;
            LitWindow(P, T, name, x, y, fz, width, height);
            return true;
        }
        return false;
    }

    /// <summary>A whole upper floor of panels, windows and bare wall, never three alike in a row.</summary>
    public static void WuzhenUpper(HouseParts P, Matrix4x4 T, float Lf, float fz, float upper, float H, Rand r)
    {
        const int panel = 0, window = 1, bare = 2;
        var n = Math.Max(1, Maths.Round(Lf / 0.32f));
        var slot = Lf / n;
        var kinds = new int[n];
        for (var i = 0; i < n; i++)
        {
            kinds[i] = r.N() switch { < 0.5f => panel, < 0.9f => window, _ => bare };
            if (i > 1 && kinds[i] == kinds[i - 1] && kinds[i] == kinds[i - 2]) kinds[i] = (kinds[i] + (int)(2 * r.N()) + 1) % 3;
        }
        if (Array.TrueForAll(kinds, kind => kind == bare)) kinds[(int)(r.N() * n) % n] = panel;

        var storey = H - upper;
        for (var i = 0; i < n; i++)
        {
            var x = slot * (i + 0.5f) - Lf / 2;
            if (kinds[i] == panel)
            {
                V3(P, T, "facade4", x, upper, fz + 0.012f, slot + 0.002f, storey);
                Glow(P, T, x, upper + 0.62f * storey, fz, 0.004f, 0.86f * slot, 0.52f * storey, upper + 0.5f * storey);
            }
            else if (kinds[i] == window)
            {
                float width = MathF.Min(0.62f * slot, WindowWidth), height = MathF.Min(0.55f * storey, WindowHeight);
                LitWindow(P, T, "window", x, upper + 0.28f * storey, fz, width, height);
            }
        }
    }

    /// <summary>A window on the end wall at −1 or +1.</summary>
    public static void GableWindow(HouseParts P, Matrix4x4 T, float Lf, float upper, int side)
    {
        var end = T * Geo.Frame(side * Lf / 2, 0, 0, side * MathF.PI / 2);
        V3(P, end, "window", 0, upper + 0.1f, 0.006f, WindowWidth, WindowHeight);
        Glow(P, end, 0, upper + 0.2232f, 0, -0.002f, 0.17952f, 0.20944f);
    }

    /// <summary>One balcony for each bay of the band between the floors.</summary>
    public static void KitBalconies(HouseParts P, Matrix4x4 T, float Lf, float fz, float upper, int bays, Rand r)
    {
        var name = r.N() < 0.5f ? "ba03" : "ba04";
        if (A(name + "_D") is not { } wood) return;
        for (var i = 0; i < bays; i++)
        {
            // The piece is two units long and ends at its own origin
            var at = T * Geo.Mat(Lf / bays * (i + 0.5f) - Lf / 2, upper + 0.02f, fz, Lf / bays / 2.04f, 0.16f, 0.16f) * Matrix4x4.Translate(Vector3.UnitX);
            Woodwork(P, wood, at, Lintel);
            Extras(P, at, name);
        }
    }

    /// <summary>A balcony over the water along the whole front.</summary>
    public static void KitWaterBalcony(HouseParts P, Matrix4x4 T, float Lf, float fz, Rand r)
    {
        if (A("ba01_D") is not { } wood) return;
        var length = Lf - 0.04f;
        var n = Math.Max(1, Maths.Round(length / 0.4032f));
        for (var i = 0; i < n; i++)
        {
            var at = T * Geo.Mat(length / n * (i + 1) - length / 2, 0.11f, fz + 0.004f, length / n * 0.5f, 0.168f, 0.168f);
            Woodwork(P, wood, at, Geo.Vary(Lintel, r.N(), 0.05f));
            if (A("ba01_S") is { } stone) P.stone.Add(GoodsLean.Lean(stone)!, at, Geo.Vary(Stone, r.N(), 0.06f));
            Extras(P, at, "ba01");
        }
        P.decks.Add((T.Point(new Vector3(0, 0, fz + 0.1f)), Lf / 2 + 0.1f));
    }

    /// <summary>The stone foundation of a waterside front.</summary>
    public static void RiverBase(HouseParts P, Matrix4x4 T, float Lf, float fz, float h)
    {
        var n = Math.Max(1, Maths.Round(Lf / 0.32f));
        for (var i = 0; i < n; i++) V3(P, T, "stonebase", (i + 0.5f) * Lf / n - Lf / 2, -0.02f, fz + 0.01f, Lf / n + 0.002f, h);
    }

    public static void CurvedRailing(HouseParts P, Matrix4x4 T, float x0, float x1, float y, float z)
    {
        var span = x1 - x0;
        var n = Math.Max(1, Maths.Round(span / 0.32f));
        for (var i = 0; i < n; i++) V3(P, T, "railing", x0 + span * (i + 0.5f) / n, y, z, span / n + 0.002f, 0.1824f);
    }

    /// <summary>One bracket bay of a gallery, the middle of its stone foot at z.</summary>
    public static void BraceBay(HouseParts P, Matrix4x4 T, float x, float w, float y0, float z, float h)
    {
        if (A("brace_S") is { } stone && A("brace_D") is { } wood) z -= stone.Bounds.Centre.Z * w / wood.Bounds.Size.X;
        V3(P, T, "brace", x, y0, z, w, h);
    }
}
