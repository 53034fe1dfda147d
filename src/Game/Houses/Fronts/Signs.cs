namespace Reedhaven;

// Whose house it is: name boards, hanging signs, banners and painted walls.
public static partial class Houses
{
    /// <summary>
    /// Where a name board hangs at a tall front: the height of its top, and how far it stands before the wall. What runs
    /// between the floors would hide a board behind it.
    /// </summary>
    static (float top, float proud) BoardHook(Band band) => band switch
    {
        Band.PentEave => (Upper - 0.003f, 0.21f),
        Band.Balcony => (Upper + 0.005f, 0.165f),
        Band.Terrace => (Upper - 0.03f, 0.31f),
        _ => (Upper - 0.015f, 0.045f),
    };

    /// <summary>The name board of a shop, over its door or on its veranda.</summary>
    public static void Plaque(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float H, int floors, float bay)
    {
        var slice = Decals.Sign(f.trade, f.lightSign);
        if (slice < 0) return;
        var w = MathF.Min(0.42f * Lf, 0.32f);
        var h = 0.375f * w;
        var door = -Lf / 2 + (f.door + 0.5f) * bay;
        var (x, y, proud) = f.band == Band.Veranda ? (0, H - 0.0675f - h / 2, 0.19f)
            : floors > 1 ? (door, BoardHook(f.band).top - h / 2 - 0.007f, BoardHook(f.band).proud)
            : (door, H - 0.08f, 0.045f);
        x = Maths.Clamp(x, -Lf / 2 + w / 2 + 0.02f, Lf / 2 - w / 2 - 0.02f);
        if (floors > 1 && HasOutsideStair(f, Lf))
        {
            var free = StairHead(Lf) - w / 2 - 0.05f;
            x = StairSide(f) > 0 ? MathF.Min(x, free) : MathF.Max(x, -free);
        }
        P.timber.Box(T * Geo.Mat(x, y, fz + proud, w + 0.014f, h + 0.014f, 0.012f), Lintel);
        P.decals.Quad(DecalSet.Sign, T, new Vector3(x, y, fz + proud + 0.0065f), w, h, slice, Colours.White);
    }

    /// <summary>The kit's carved board near the middle of the front.</summary>
    static void CarvedBoard(HouseParts P, in Matrix4x4 T, Facade f, float Lf, float fz, Bounds board, Rand r)
    {
        const float scale = 0.1f;
        var x = (r.N() - 0.5f) * Lf * 0.3f;
        var (top, proud) = BoardHook(f.band);
        P.kit.Put(KitPart.Sign, T, new Vector3(x, top - scale * board.Max.Y, fz + proud - 0.006f - scale * board.Min.Z), 0, new Vector3(scale));
    }

    /// <summary>A narrow board with the trade's characters on both faces, hung from an arm at one end of the front.</summary>
    public static void HangingSign(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float upper, float H, int floors, Rand r)
    {
        // The other variant than the name board's
        var slice = Decals.VSign(f.trade, !f.lightSign);
        if (slice < 0) return;
        var x = AtEitherEnd(Lf / 2 - 0.025f, r);
        var arm = floors == 1 ? H - 0.05f : upper - 0.01f;
        P.timber.Box(T * Geo.Mat(x, arm + 0.008f, fz + 0.08f, 0.012f, 0.012f, 0.16f), Lintel);
        P.timber.Box(T * Geo.Mat(x, arm - 0.004f, fz + 0.075f, 0.003f, 0.02f, 0.003f), Lintel);
        P.timber.Box(T * Geo.Mat(x, arm - 0.004f, fz + 0.125f, 0.003f, 0.02f, 0.003f), Lintel);
        P.timber.Box(T * Geo.Mat(x, arm - 0.107f, fz + 0.1f, 0.006f, 0.198f, 0.078f), Lintel);
        var along = T * Geo.Frame(x, arm - 0.107f, fz + 0.1f, MathF.PI / 2);
        P.decals.TwoSided(DecalSet.VSign, along, Vector3.Zero, 0.07f, 0.19f, slice, Colours.White, 0.0075f);
    }

    /// <summary>A cloth banner on a pole at one corner of the front.</summary>
    static void HangBanner(HouseParts P, Matrix4x4 T, Facade facade, float Lf, float fz, float H, int floors, HouseSpec spec)
    {
        var r = spec.Slot("banner");
        var slice = Decals.Banner(facade.trade, r.N());
        if (slice < 0 || !spec.Pick("banner", r.N() < 0.6f)) return;
        var x = AtEitherEnd(Lf / 2 - 0.08f, r);
        HangBanner(P, T, x, floors == 1 ? H - 0.08f : 0.84f, fz, slice);
    }

    static void HangBanner(HouseParts P, in Matrix4x4 T, float x, float y, float fz, int slice)
    {
        P.timber.Box(T * Geo.Mat(x, y, fz + 0.12f, 0.016f, 0.016f, 0.24f), Lintel);
        var hung = T * Geo.Frame(x, y - 0.098f, fz + 0.15f, MathF.PI / 2);
        P.decals.TwoSided(DecalSet.Banner, hung, Vector3.Zero, 0.12f, 0.18f, slice, Colours.White, 0.003f, true);
    }

    /// <summary>Large characters on an end wall, or under the eaves of a low house in a closed row. Returns the end wall, or 0.</summary>
    static int PaintWallName(HouseParts P, Matrix4x4 T, Facade facade, float Lf, float Wf, float H, Unit unit, HouseSpec spec)
    {
        var slice = Decals.WallChar(facade.trade);
        var r = spec.Slot("wallName");
        if (slice < 0 || !spec.Pick("wallName", r.N() < 0.7f)) return 0;
        var worn = Maths.Clamp01(r.N());
        var tint = new Color(1 - 0.25f * worn, 1 - 0.25f * worn, 1 - 0.27f * worn, 1);

        var leftFree = unit.left != End.Shared;
        var rightFree = unit.right != End.Shared;
        if (leftFree || rightFree)
        {
            var side = leftFree && (!rightFree || r.N() < 0.5f) ? -1 : 1;
            // The wall counts as painted all the same, or the windows of the house would move
            if (side < 0 ? unit.leftHidden : unit.rightHidden) return side;
            var wall = T * Geo.Frame(side * (Lf / 2 + 0.007f), 0, 0, side * MathF.PI / 2);
            var width = MathF.Min(0.8f * Wf, 0.72f);
            P.decals.Quad(DecalSet.WallChar, wall, new Vector3(0, (0.55f + 0.15f * r.N()) * H, 0), width, width / 4, slice, tint);
            return side;
        }
        if (unit.floors == 1 && !facade.timberGround)
        {
            var (from, to) = BlankWall(facade, Lf);
            var width = MathF.Min(0.9f * (to - from), 0.6f);
            if (width > 0) P.decals.Quad(DecalSet.WallChar, T, new Vector3((from + to) / 2, H - 0.06f - 0.125f * width, Wf / 2 + 0.004f), width, width / 4, slice, tint);
        }
        return 0;
    }

    /// <summary>The longest piece of a ground floor without doors and windows.</summary>
    static (float from, float to) BlankWall(Facade f, float Lf)
    {
        int first = 0, most = 0;
        for (int i = 0, run = 0; i < f.ground.Length; i++)
        {
            run = f.ground[i] == GBay.Blank ? run + 1 : 0;
            if (run > most) (first, most) = (i + 1 - run, run);
        }
        var bay = Lf / f.ground.Length;
        return (bay * first - Lf / 2, bay * (first + most) - Lf / 2);
    }
}
