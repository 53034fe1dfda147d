namespace Reedhaven;

// The bays of a ground floor. Their openings end at the head beam, whose underside is at HeadOf(top).
public static partial class Houses
{
    static float HeadOf(float top) => MathF.Min(top - 0.04f, 0.48f);

    /// <summary>One bay of the ground floor, centred at x. Corner: a shop corner already opens it.</summary>
    public static void GroundBay(
        HouseParts P, Matrix4x4 T, GBay b, float x, float w, float fz, float top, Facade f, Rand r, bool corner)
    {
        var lit = P.kit.forceLit;
        P.kit.forceLit |= f.lit;
        try
        {
            DrawGroundBay(P, T, b, x, w, fz, top, f, r, corner);
            if (b is GBay.Counter or GBay.Open) ShopShutters(P, T, x, w, fz, top, f, r);
        }
        finally
        {
            P.kit.forceLit = lit;
        }
    }

    static void DrawGroundBay(HouseParts P, in Matrix4x4 T, GBay b, float x, float w, float fz, float top, Facade f, Rand r, bool corner)
    {
        var head = HeadOf(top);
        var face = FaceOf(fz, f.timberGround);
        switch (b)
        {
            case GBay.Window:
                if (HasComplete && r.N() < 0.55f && KitWindow(P, T, x, 0.18f, w, fz, top - 0.22f, r)) break;
                KitWindowAt(P, T, x, 0.14f, face, MathF.Min(0.75f * w / 1.6f, 0.15f));
                if (r.N() < 0.3f)
                {
                    var drop = 0.12f + 0.08f * r.N();
                    P.paint.Box(T * Geo.Mat(x, 0.35f, face + 0.03f, MathF.Min(0.7f * w, 0.21f), drop, 0.008f), Geo.Vary(Bamboo, r.N(), 0.1f));
                }
                break;
            case GBay.SmallWindow:
                KitWindowAt(P, T, x, 0.28f, face, 0.09f);
                break;
            case GBay.Grille when HasV3:
                GrilleDoor(P, T, x, w, fz, top, f, r);
                break;
            case GBay.Door or GBay.Grille:
                FrontDoor(P, T, x, w, fz, top, f, r);
                break;
            case GBay.MoonGate when P.kit[KitPart.MoonGate] is not null:
                MoonGate(P, T, x, w, face, top);
                DoorStep(P, T, x, 1.6f * RoundGate(w, top).radius, fz, f, r);
                break;
            case GBay.BoardDoor or GBay.MoonGate:
                BoardDoor(P, T, x, w, fz, f, r);
                break;
            case GBay.Planks:
                if (HasComplete && r.N() < 0.5f) KitBoards(P, T, x, w, fz, top, r);
                else ClosedShop(P, T, x, w, fz, head, r);
                break;
            case GBay.Lattice:
                LatticeDoors(P, T, x, w, fz, head, f, r);
                break;
            case GBay.Counter:
                Counter(P, T, x, w, fz, head, r, corner, !InDoorBay(f, x, w));
                break;
            case GBay.Open:
                OpenShop(P, T, x, w, fz, head, corner);
                break;
            case GBay.Arch:
                Archway(P, T, x, w, face, r);
                DoorStep(P, T, x, MathF.Min(0.7f * w, 0.28f) + 0.08f, fz, f, r);
                break;
        }
    }

    static void HeadBeam(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float head) =>
        P.timber.Box(T * Geo.Mat(x, head + 0.015f, fz + 0.025f, w, 0.03f, 0.03f), Lintel);

    static void DoorStep(HouseParts P, in Matrix4x4 T, float x, float w, float fz, Facade f, Rand r)
    {
        var stone = Geo.Vary(Stone, r.N(), 0.12f);
        if (!f.Raised) P.stone.Box(T * Geo.Mat(x, 0.04f, fz + 0.09f, w, 0.08f, 0.12f), stone);
    }

    /// <summary>A double door with its step, red paper at its sides where the wall is plastered.</summary>
    static void FrontDoor(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float top, Facade f, Rand r)
    {
        if (HasComplete && f.recipe == Recipe.Home && r.N() < 0.55f)
        {
            KitDoor(P, T, x, w, fz, top, f, r);
            return;
        }
        P.kit.Put(KitPart.Door, T, new Vector3(x, 0.08f, FaceOf(fz, f.timberGround) + 0.0168f), 0, new Vector3(MathF.Min(0.85f * w / 2.05f, 0.16f)));
        DoorStep(P, T, x, MathF.Min(w, 0.38f), fz, f, r);
        if (f.timberGround || r.N() >= 0.6f) return;
        var aside = MathF.Min(0.45f * w, 0.21f);
        for (var side = -1; side <= 1; side += 2)
            P.paint.Box(T * Geo.Mat(x + side * aside, 0.32f, fz + 0.006f, 0.05f, 0.3f, 0.01f), Red);
    }

    static void BoardDoor(HouseParts P, in Matrix4x4 T, float x, float w, float fz, Facade f, Rand r)
    {
        var m = MathF.Min(0.7f * w, 0.26f);
        P.timber.Box(T * Geo.Mat(x, 0.29f, fz + 0.01f, m + 0.05f, 0.42f, 0.02f), Lintel);
        for (var k = 0; k < 4; k++)
            P.timber.Box(T * Geo.Mat(x - m / 2 + m * (k + 0.5f) / 4, 0.26f, fz + 0.018f, m / 4 - 0.004f, 0.36f, 0.012f), Geo.Vary(Plank, r.N(), 0.15f));
        P.timber.Box(T * Geo.Mat(x, 0.18f, fz + 0.026f, m - 0.02f, 0.02f, 0.006f), Lintel);
        P.timber.Box(T * Geo.Mat(x, 0.35f, fz + 0.026f, m - 0.02f, 0.02f, 0.006f), Lintel);
        DoorStep(P, T, x, m + 0.08f, fz, f, r);
    }

    /// <summary>Where the round gate of a bay lies, and how large it is.</summary>
    static (float middle, float radius) RoundGate(float w, float top) => ((top - Plinth) * 0.48f + Plinth, MathF.Min(w, top - Plinth) * 0.39f);

    /// <summary>A round gate in a ring of stone, dark inside.</summary>
    static void MoonGate(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float top)
    {
        var (middle, radius) = RoundGate(w, top);
        Dark(P, T * Geo.Frame(x, middle, fz, 0), radius, MathF.Tau, 0);
        StoneRing(P, T * Geo.Frame(x, middle, fz + 0.012f, 0), radius, 0.03f, 18, MathF.Tau);
    }

    /// <summary>A dark archway between stone jambs, under an arch of wedges.</summary>
    static void Archway(HouseParts P, in Matrix4x4 T, float x, float w, float fz, Rand r)
    {
        const float spring = 0.38f;
        var half = MathF.Min(0.7f * w, 0.28f) / 2;
        Dark(P, T * Geo.Frame(x, spring, fz, 0), half, MathF.PI, spring - Plinth);
        for (var side = -1; side <= 1; side += 2)
            P.stone.Box(T * Geo.Mat(x + side * (half + 0.007f), (spring + Plinth) / 2, fz + 0.012f, FrameInwards + FrameOutwards, spring - Plinth, 0.03f), Geo.Vary(Stone, r.N(), 0.08f));
        StoneRing(P, T * Geo.Frame(x, spring, fz + 0.012f, 0), half, 0.03f, 9, MathF.PI);
    }

    /// <summary>What one sees through a round opening: part of a disc about the origin, and a rectangle below it.</summary>
    static void Dark(HouseParts P, in Matrix4x4 T, float radius, float sweep, float below)
    {
        const int steps = 20;
        var disc = scratch.Clear();
        Span<Vector3> rim = stackalloc Vector3[steps + 1];
        for (var k = 0; k <= steps; k++)
        {
            var (sin, cos) = MathF.SinCos(sweep * k / steps);
            rim[k] = new Vector3(radius * cos, radius * sin, 0.006f);
        }
        disc.Face(Vector3.UnitZ, rim);
        if (below > 0) disc.Face(Vector3.UnitZ, rim[0], rim[^1], rim[^1] with { Y = -below }, rim[0] with { Y = -below });
        P.timber.AddTris(disc, T, DarkCore);
    }

    /// <summary>How many boards of about the given width close a bay.</summary>
    static int BoardsAcross(float w, float board) => Math.Max(3, Maths.Round((w - 0.04f) / board));

    /// <summary>Board k of n across a bay, w wide in all, its height about y.</summary>
    static Matrix4x4 BoardAt(in Matrix4x4 T, int k, int n, float x, float w, float y, float z, float height) =>
        T * Geo.Mat(x - w / 2 + 0.02f + (w - 0.04f) * (k + 0.5f) / n, y, z, (w - 0.04f) / n - 0.004f, height, 0.015f);

    /// <summary>Shutter boards across the whole bay, some of them new, some rotten at the foot.</summary>
    static void ClosedShop(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float head, Rand r)
    {
        var n = BoardsAcross(w, 0.055f);
        for (var k = 0; k < n; k++)
        {
            var colour = r.N() < 0.12f ? Geo.Vary(PlankLight * 1.18f, r.N(), 0.05f) : BoardColour(r, 0.16f);
            var missing = r.N() < 0.2f ? 0.025f * r.N() : 0;
            var proud = (r.N() - 0.5f) * 0.004f;
            P.timber.Add(Stile, BoardAt(T, k, n, x, w, (head + 0.08f) / 2 + missing / 2, fz + 0.02f + proud, head - 0.09f - missing), colour, boxUV: true);
        }
        HeadBeam(P, T, x, w, fz, head);
    }

    static void Counter(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float head, Rand r, bool corner, bool shaded)
    {
        var n = BoardsAcross(w, 0.06f);
        for (var k = 0; k < n; k++) P.timber.Add(Stile, BoardAt(T, k, n, x, w, 0.17f, fz + 0.02f, 0.18f), BoardColour(r, 0.14f), boxUV: true);
        P.timber.Box(T * Geo.Mat(x, 0.268f, fz + 0.04f, w - 0.02f, 0.016f, 0.08f), PlankLight);
        if (!corner) Within(P, T, x, w - 0.02f, fz - 0.015f, 0.26f, head);

        // The shutter over it, propped open
        var shutter = Geo.Vary(Plank, r.N(), 0.1f);
        if (shaded) P.timber.Box(T * Geo.Mat(x, head - 0.01f, fz + 0.08f, w - 0.03f, 0.012f, 0.14f, 0, -0.35f), shutter);
    }

    /// <summary>What one sees of the room behind an open bay: dark by day, lit in the evening.</summary>
    static void Within(HouseParts P, in Matrix4x4 T, float x, float w, float z, float bottom, float top)
    {
        var middle = (bottom + top) / 2;
        P.kit.Pane(T * Geo.Mat(x, middle, z - 0.001f, w, top - bottom, 0.002f), T.Point(new Vector3(x, middle, z + 0.2f)), flat: true, open: true);
    }

    /// <summary>An open front with a bench before it.</summary>
    static void OpenShop(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float head, bool corner)
    {
        if (!corner) Within(P, T, x, w - 0.03f, fz + 0.017f, 0.08f, head);
        P.timber.Box(T * Geo.Mat(x, 0.17f, fz + 0.06f, MathF.Min(w / 2, 0.16f), 0.012f, 0.1f), PlankLight);
        var leg = MathF.Min(0.2f * w, 0.07f);
        P.timber.Box(T * Geo.Mat(x - leg, 0.125f, fz + 0.06f, 0.012f, 0.09f, 0.012f), Lintel);
        P.timber.Box(T * Geo.Mat(x + leg, 0.125f, fz + 0.06f, 0.012f, 0.09f, 0.012f), Lintel);
        HeadBeam(P, T, x, w, fz, head);
    }

    /// <summary>Whether the bay at x is the door's. The name board hangs there, and nothing may hide it.</summary>
    static bool InDoorBay(Facade f, float x, float w) => MathF.Abs(w * (f.door + 0.5f - f.ground.Length / 2f) - x) < w / 2;

    /// <summary>The boards that close an open bay while the shop is shut, and the bracket of its awning.</summary>
    static void ShopShutters(HouseParts P, in Matrix4x4 T, float x, float w, float fz, float top, Facade f, Rand r)
    {
        var head = HeadOf(top);
        var group = ShopGroup(f);
        if (group >= 0)
        {
            var n = BoardsAcross(w, 0.055f);
            // One is left out at the door until everybody is home, and light falls through the gap.
            var gap = InDoorBay(f, x, w) ? n / 2 : -1;
            for (var k = 0; k < n; k++)
            {
                var colour = BoardColour(r, 0.14f);
                if (k != gap) P.shutters[group].Add(Stile, BoardAt(T, k, n, x, w, (head + 0.08f) / 2, fz + 0.04f, head - 0.09f), colour, boxUV: true);
            }
        }
        if (f.recipe != Recipe.Shop || P.kit[KitPart.Bracket] is not { } bracket || r.N() >= 0.7f) return;

        if (InDoorBay(f, x, w)) return;
        var s = MathF.Min(0.95f * w / bracket.Bounds.Size.X, 0.16f);
        P.kit.Put(KitPart.Bracket, T, new Vector3(x, 0.08f, fz + 0.01f - s * bracket.Bounds.Min.Z), 0, new Vector3(s));
    }
}
