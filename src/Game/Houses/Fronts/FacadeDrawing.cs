namespace Reedhaven;

// A house front from its foot to its signs. Everything stands in the frame of the house: x along the front, the wall's face at fz.
public static partial class Houses
{
    /// <summary>Draws a front as its record says. Corners are the openings cut for shop corners.</summary>
    public static void BuildFacade(
        HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float H, int floors, Rand r, List<WallHole>? corners)
    {
        var bays = f.ground.Length;
        var bay = Lf / bays;
        var top = floors > 1 ? Upper : H;

        if (f.rubble) RubbleFoot(P, T, f, Lf, fz, r);
        if (f.timberGround) Planks(P, T, -Lf / 2 + 0.005f, Lf / 2 - 0.005f, Plinth, top, fz + 0.006f, r, corners);
        for (var i = 0; i < bays; i++)
        {
            var x = bay * (i + 0.5f) - Lf / 2;
            var seed = r.N();
            var corner = corners?.Exists(hole => hole.u0 < x && x < hole.u1) ?? false;
            if (corner) ShopCorner(P, T, x, bay, fz, top, f, new Rand(seed + 0.618f));
            GroundBay(P, T, f.ground[i], x, bay, fz, top, f, new Rand(seed), corner);
        }
        if (f.timberGround) GroundPosts(P, T, Lf, fz, top, bays, r);

        if (floors > 1) UpperStorey(P, T, f, Lf, fz, H, floors, r);
        else if (f.trade != Trade.None) Plaque(P, T, f, Lf, fz, H, floors, bay);
        if (f.trade != Trade.None && f.band != Band.Veranda && r.N() < 0.55f) HangingSign(P, T, f, Lf, fz, Upper, H, floors, r);
        if (f.recipe is Recipe.Dyehouse or Recipe.Apothecary or Recipe.Study)
            BuildSpecialUseAccents(P, T, f, Lf, fz, Upper, H, floors, r);
    }

    /// <summary>Two courses of stones, the upper one half a stone on. They leave the way in free.</summary>
    static void RubbleFoot(HouseParts P, in Matrix4x4 T, Facade f, float Lf, float fz, Rand r)
    {
        var bay = Lf / f.ground.Length;
        var doors = new List<WallHole>();
        for (var i = 0; i < f.ground.Length; i++)
        {
            var half = f.ground[i] switch
            {
                GBay.MoonGate or GBay.Lattice or GBay.Open => bay / 2,
                GBay.Door or GBay.Grille or GBay.BoardDoor or GBay.Arch => MathF.Min(0.35f * bay, 0.13f),
                _ => 0,
            };
            var x = bay * (i + 0.5f) - Lf / 2;
            if (half > 0) doors.Add(new WallHole(x - half, x + half, 0, 1));
        }

        for (var x = -Lf / 2; x < Lf / 2 - 0.02f;)
        {
            var w = MathF.Min(0.12f + 0.12f * r.N(), Lf / 2 - x);
            var stone = MathF.Max(w - 0.008f, 0.04f);
            Holed(P.stone, T, x + w / 2, 0.07f, fz + 0.012f, stone, 0.054f, 0.02f, Geo.Vary(Stone, r.N(), 0.12f), doors);
            var end = MathF.Min(x + w / 2 + 0.03f + stone / 2, Lf / 2);
            Holed(P.stone, T, end - stone / 2, 0.13f, fz + 0.012f, stone, 0.054f, 0.02f, Geo.Vary(Stone, r.N(), 0.12f), doors);
            x += w;
        }
    }

    static void GroundPosts(HouseParts P, in Matrix4x4 T, float Lf, float fz, float top, int bays, Rand r)
    {
        for (var i = 0; i <= bays; i++)
        {
            var x = i * (Lf / bays) - Lf / 2;
            if (i == 0) x += 0.015f;
            if (i == bays) x -= 0.015f;
            P.timber.Add(Stile, T * Geo.Mat(x, (top + Plinth) / 2, fz + 0.018f, 0.03f, top - Plinth, 0.03f), Lintel, boxUV: true);
            P.stone.Add(PostFoot, T * Geo.Mat(x, Plinth, fz + 0.02f, 0.024f, 0.03f, 0.024f), Geo.Vary(Stone, r.N(), 0.08f));
        }
    }

    /// <summary>Posts that cover the ends of a boarded wall.</summary>
    static void CornerPosts(HouseParts P, in Matrix4x4 T, float Lf, float fz, float y0, float y1)
    {
        for (var side = -1; side <= 1; side += 2)
            P.timber.Add(Stile, T * Geo.Mat(side * (Lf / 2 - 0.011f), (y0 + y1) / 2, fz + 0.012f, 0.022f, y1 - y0, 0.024f), Lintel, boxUV: true);
    }

    /// <summary>Floor beam, windows, what runs between the floors, name board and stair.</summary>
    static void UpperStorey(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float H, int floors, Rand r)
    {
        var bays = f.upper.Length;
        var bay = Lf / bays;
        P.timber.Box(T * Geo.Mat(0, Upper, 0, Lf - 0.012f, 0.04f, 2 * fz + 0.035f), Lintel);
        if (f.timberUpper)
        {
            Planks(P, T, -Lf / 2 + 0.005f, Lf / 2 - 0.005f, 0.56f, H, fz + 0.008f, r, null);
            CornerPosts(P, T, Lf, fz, 0.56f, H);
        }
        if (f.upperWhole >= 0) UpperFront(P, T, Lf, fz, Upper, H, bays, bay, f.upperWhole, r, f.timberUpper);
        else
            for (var i = 0; i < bays; i++)
                UpperBay(P, T, f.upper[i], bay * (i + 0.5f) - Lf / 2, bay, fz, Upper, H, f, new Rand(r.N()));
        BuildBand(P, T, f, Lf, fz, Upper, H, bays, r);

        if (f.sign && f.band != Band.Veranda && P.kit[KitPart.Sign] is { } board && (f.trade == Trade.None || r.N() < 0.3f))
            CarvedBoard(P, T, f, Lf, fz, board.Bounds, r);
        else if (f.trade != Trade.None) Plaque(P, T, f, Lf, fz, H, floors, bay);

        if (f.stair && Lf > 0.85f) OutsideStair(P, T, f, Lf, fz, Upper, r);
    }

    /// <summary>Vertical boards of all widths over a rectangle of the front, some short, some leaning, open where holes are.</summary>
    public static void Planks(HouseParts P, Matrix4x4 T, float x0, float x1, float y0, float y1, float z, Rand r, List<WallHole>? holes)
    {
        var width = x1 - x0;
        var middle = (x0 + x1) / 2;
        Holed(P.timber, T, middle, (y0 + y1) / 2, z - 0.004f, width, y1 - y0, 0.003f, Lintel, holes, 0, FrontFace);
        for (var x = x0; x < x1 - 0.01f;)
        {
            var w = MathF.Min(0.055f + 0.05f * r.N(), x1 - x);
            var missing = r.N() < 0.15f ? 0.03f * r.N() : 0;
            var colour = r.N() < 0.08f ? Geo.Vary(PlankLight * 1.2f, r.N(), 0.05f) : BoardColour(r, 0.18f);
            var lean = r.N() < 0.12f ? (r.N() - 0.5f) * 0.04f : 0;
            var proud = (r.N() - 0.5f) * 0.005f;
            var height = y1 - y0 - missing;
            Holed(P.timber, T, x + w / 2, y0 + height / 2, z + proud, w - 0.004f, height, 0.012f, colour, holes, lean, Stile);
            x += w;
        }
        Holed(P.timber, T, middle, y0 + 0.03f, z - 0.006f, width, 0.03f, 0.01f, Lintel, holes, 0, FrontFace);
        Holed(P.timber, T, middle, y1 - 0.03f, z - 0.006f, width, 0.03f, 0.01f, Lintel, holes, 0, FrontFace);
    }

    /// <summary>One of the two common woods, a little darker or lighter.</summary>
    static Color BoardColour(Rand r, float amount)
    {
        var wood = r.N() < 0.5f ? Plank : PlankLight;
        return Geo.Vary(wood, r.N(), amount);
    }

    /// <summary>Where woodwork is set on a front: on the plaster, or on the boards of a clad storey.</summary>
    static float FaceOf(float fz, bool clad) => clad ? fz + 0.0165f : fz;

    /// <summary>The kit's window, its back against a face; so its pane shows, and glows at night.</summary>
    static void KitWindowAt(HouseParts P, in Matrix4x4 T, float x, float y, float face, Vector3 scale) =>
        P.kit.Put(KitPart.Window, T, new Vector3(x, y, face + 0.112f * scale.Z), 0, scale);

    static void KitWindowAt(HouseParts P, in Matrix4x4 T, float x, float y, float face, float size) =>
        KitWindowAt(P, T, x, y, face, new Vector3(size));
}
