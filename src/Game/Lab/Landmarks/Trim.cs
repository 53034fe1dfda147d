namespace Reedhaven;

// The joiner's and the carver's share in a landmark: brackets, fascias, name boards, panels, decks.
public static partial class Houses
{
    /// <summary>How the windows of landmarks are latticed, by their size.</summary>
    static readonly Facade fineLattice = new() { lattice = 2 }, wideLattice = new() { lattice = 5 };

    /// <summary>A window, or a door where its name begins with a d: the imported piece, or as many lattice leaves as fill the opening.</summary>
    static void PutWindow(HouseParts P, in Matrix4x4 T, string name, float x, float y0, float z, float w, float h, bool lit)
    {
        if (HasComplete && A(name + "_D") is not null)
        {
            if (lit) Glow(P, T, x, y0 + h / 2, z, -0.002f, 0.86f * w, 0.86f * h);
            V3(P, T, name, x, y0, z, w, h);
            return;
        }
        var door = name[0] == 'd';
        var leaves = Math.Max(door ? 2 : 1, Maths.Round(w / 0.15f));
        for (var i = 0; i < leaves; i++)
            LatticeLeaf(P, T, x + w * ((i + 0.5f) / leaves - 0.5f), y0, w / leaves - 0.003f, h, z + 0.006f, door ? wideLattice : fineLattice, door, new Rand(0.37f), lit);
        for (var end = 0; end < 2; end++)
            if (end == 1 || !door) P.timber.Box(T, x, y0 + h * end, z + 0.006f, w + 0.024f, 0.016f, 0.026f, Lintel);
    }

    /// <summary>The roof over a lower storey, w by d. Its slopes end at the walls of the one above, which is so long and deep.</summary>
    static void SkirtRoofTo(HouseParts P, in Matrix4x4 T, float w, float d, float y0, float rise, float over, float lift, float length, float depth, Color c, in RoofStyle style)
    {
        // As far up as brings the eave's depth down to that of the walls
        var t = 1 - depth / (d + 2 * over);
        var ridge = (length - (1 - t) * (w + 2 * over)) / (2 * t);
        HipRoof(P, T, w, d, y0, rise, over, ridge, lift, t, c, style);
    }

    /// <summary>A block of masonry about a point: single stones around a core, under a thin slab.</summary>
    static void StoneBlock(HouseParts P, in Matrix4x4 T, float x, float y, float z, float w, float h, float d, Color c, float course = 0.11f)
    {
        const float deep = 0.012f, joint = 0.005f, slab = 0.012f;
        P.stone.Box(T, x, y - slab / 2, z, w - 2 * deep, h - slab, d - 2 * deep, c * 0.8f);
        P.stone.Box(T, x, y + (h - slab) / 2, z, w, slab, d, c);
        var courses = Math.Max(1, Maths.Round((h - slab) / course));
        var tall = (h - slab) / courses;
        for (var side = 0; side < 4; side++)
        {
            var (length, face) = side % 2 == 0 ? (w, d / 2) : (d, w / 2);
            var F = T * Geo.Frame(x, y - h / 2, z, side * MathF.PI / 2);
            var count = Math.Max(2, Maths.Round(length / (2.2f * course)));
            for (var row = 0; row < courses; row++)
                for (var i = 0; i <= count; i++)
                {
                    // Every other course is shifted by half a stone
                    float shift = row % 2 * 0.5f, from = MathF.Max(0, i - shift) / count, to = MathF.Min(count, i + 1 - shift) / count;
                    if (to <= from) continue;
                    P.stone.Add(Stile, F * Geo.Mat(((from + to) / 2 - 0.5f) * length, tall * (row + 0.5f), face - deep / 2, (to - from) * length - joint, tall - joint, deep),
                        Geo.Vary(c, Noise.Hash(i, row, side), 0.09f), boxUV: true);
                }
        }
    }

    /// <summary>A floor of single boards along z, in shades of one colour.</summary>
    static void BoardFloor(HouseParts P, in Matrix4x4 T, float x, float y, float z, float w, float h, float d, Color c)
    {
        var count = Math.Max(3, Maths.Round(w / 0.11f));
        for (var i = 0; i < count; i++)
            P.timber.Box(T, x + w * ((i + 0.5f) / count - 0.5f), y, z, w / count - 0.004f, h, d, Geo.Vary(c, Noise.Hash(i, count, 87), 0.14f));
    }

    /// <summary>The same posts at every x and z, in this order.</summary>
    static void Posts(HouseParts P, in Matrix4x4 T, ReadOnlySpan<float> xs, ReadOnlySpan<float> zs, float foot, float height, float rad, Color wood, bool baseStone, Rand r)
    {
        foreach (var x in xs)
            foreach (var z in zs) Post(P, T, new Vector3(x, foot, z), height, rad, wood, baseStone, r);
    }

    /// <summary>Bracket sets under an eave.</summary>
    static void DougongRow(HouseParts P, in Matrix4x4 T, float x0, float x1, float y, float z, Color lacquer, int count)
    {
        count = Math.Max(count, 3);
        for (var i = 0; i < count; i++)
        {
            var x = x0 + (x1 - x0) * i / (count - 1);
            P.timber.Add(Plate, T * Geo.Mat(x, y, z, 0.03f, 0.018f, 0.044f), Lintel, boxUV: true);
            P.timber.Box(T, x, y + 0.019f, z + 0.012f, 0.048f, 0.016f, 0.056f, lacquer * 0.85f);
        }
    }

    /// <summary>A beam with a gilt line, and below it a fringe of slats whose lengths swell and shrink in three arches.</summary>
    static void CarvedFascia(HouseParts P, in Matrix4x4 T, float x0, float x1, float yTop, float z, Color lacquer, float dropScale)
    {
        var w = x1 - x0;
        if (w < 0.08f) return;
        var cx = (x0 + x1) / 2;
        P.timber.Box(T, cx, yTop - 0.026f, z, w + 0.04f, 0.046f, 0.046f, lacquer);
        P.paint.Box(T, cx, yTop - 0.026f, z + 0.025f, w, 0.011f, 0.004f, Gold);
        P.timber.Box(T, cx, yTop - 0.095f * dropScale, z, w - 0.02f, 0.008f, 0.012f, lacquer);

        var count = Math.Max(5, Math.Min(22, Maths.Round(w / 0.028f)));
        for (var i = 0; i < count; i++)
        {
            var t = (i + 0.5f) / count;
            var s = (MathF.Abs(MathF.Sin(3 * MathF.PI * t)) * 0.022f + 0.034f) * dropScale;
            P.timber.Add(Plate, T * Geo.Mat(x0 + 0.015f + (w - 0.03f) * t, yTop - 0.048f - s / 2, z, 0.006f, s, 0.008f), lacquer * 0.82f, boxUV: true);
        }

        var reach = MathF.Min(0.24f * w, 0.11f);
        for (var side = -1; side <= 1; side += 2)
        {
            var end = side < 0 ? x0 + 0.015f : x1 - 0.015f;
            Vector3 low = new(end, yTop - 0.048f - 0.12f * dropScale, z), high = new(end - side * reach, yTop - 0.048f, z);
            P.timber.Add(Plate, T * Geo.Along(low, high, 0.016f, 0.016f), lacquer, boxUV: true);
        }
    }

    /// <summary>A dark board in a gilt frame with one of the <see cref="Decals.Names"/>.</summary>
    static void GiltPlaque(HouseParts P, in Matrix4x4 T, float x, float y, float z, float w, float h, string name)
    {
        P.paint.Box(T, x, y, z, w, h, 0.016f, RoofDark);
        P.paint.Box(T, x, y + h / 2, z + 0.005f, w + 0.018f, 0.012f, 0.018f, Gold);
        P.paint.Box(T, x, y - h / 2, z + 0.005f, w + 0.018f, 0.012f, 0.018f, Gold);
        P.paint.Box(T, x - w / 2, y, z + 0.005f, 0.012f, h, 0.018f, Gold);
        P.paint.Box(T, x + w / 2, y, z + 0.005f, 0.012f, h, 0.018f, Gold);
        P.decals.Quad(DecalSet.Sign, T, new Vector3(x, y, z + 0.0095f), w, h, Decals.NameBoard(name), Colours.White);
    }

    /// <summary>Red panels with gilt frames and medallions along the face of a podium, w wide about x 0.</summary>
    static void CarvedPodiumPanels(HouseParts P, in Matrix4x4 T, float w, float yCenter, float h, float z, int count, Rand r)
    {
        var pitch = w / count;
        var panel = pitch - 0.06f;
        if (panel < 0.06f) return;
        for (var i = 0; i < count; i++)
        {
            var x = pitch * (i + 0.5f) - w / 2;
            P.paint.Box(T, x, yCenter, z, panel, h, 0.008f, Geo.Vary(ScreenRed, r.N(), 0.05f));
            for (var side = -1; side <= 1; side += 2)
            {
                P.paint.Box(T, x, yCenter + side * h / 2, z + 0.003f, panel + 0.012f, 0.008f, 0.008f, Gold);
                P.paint.Box(T, x + side * panel / 2, yCenter, z + 0.003f, 0.008f, h + 0.008f, 0.008f, Gold);
            }
            FacingDisc(P, T, new Vector3(x, yCenter, z + 0.0085f), MathF.Min(0.24f * panel, 0.36f * h), Gold);
        }
    }

    /// <summary>A floor of single boards about a middle.</summary>
    static void PlankDeck(HouseParts P, in Matrix4x4 T, float cx, float y, float cz, float w, float d, int boards, Rand r, bool alongZ = true)
    {
        const float gap = 0.005f, thick = 0.014f;
        var count = Math.Max(boards, 3);
        for (var i = 0; i < count; i++)
        {
            var colour = Geo.Vary(PlankLight, r.N(), 0.11f);
            var across = (i + 0.5f) / count - 0.5f;
            if (alongZ) P.timber.Box(T, cx + w * across, y, cz, w / count - gap, thick, d, colour);
            else P.timber.Box(T, cx, y, cz + d * across, w, thick, d / count - gap, colour);
        }
    }

    /// <summary>A tall pole in a stone, its banner to one side.</summary>
    static void FlagBanner(HouseParts P, in Matrix4x4 T, Vector3 foot, float h, int side, Color flag, Color stone)
    {
        P.stone.Box(T, foot.X, foot.Y + 0.05f, foot.Z, 0.11f, 0.1f, 0.11f, stone);
        P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(foot.X, foot.Y + h / 2, foot.Z, 0.016f, h, 0.016f), Lintel);
        float x = foot.X + 0.09f * side, top = foot.Y + h;
        P.timber.Box(T, x, top - 0.09f, foot.Z, 0.18f, 0.012f, 0.012f, Lintel);
        P.paint.Box(T, x, top - 0.11f, foot.Z, 0.14f, 0.018f, 0.01f, Gold);
        P.paint.Box(T, x, top - 0.34f, foot.Z, 0.13f, 0.44f, 0.007f, flag);
        for (var i = 0; i < 4; i++) P.paint.Box(T, x - 0.048f + 0.032f * i, top - 0.58f, foot.Z, 0.024f, 0.042f, 0.007f, flag * 0.85f);
    }
}
