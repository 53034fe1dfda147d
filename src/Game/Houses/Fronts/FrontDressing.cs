namespace Reedhaven;

// Everything that is drawn on a street front, hung from it or set before it.
public static partial class Houses
{
    static void DressFront(
        HouseParts P, Matrix4x4 T, Facade facade, float Lf, float Wf, float H, int bays, List<WallHole> holes, int form, Unit unit, HouseSpec spec)
    {
        var fz = Wf / 2;
        var floors = unit.floors;
        var hall = unit.recipe == Recipe.Hall;
        var water = unit.face == Face.Water;

        // A deck before the upper floor leaves no room for a roof or a balcony between the floors
        var deck = spec.Slot("deck");
        var raised = unit.deck && floors > 1 && deck.N() < 0.3f;
        var band = facade.band;
        if (raised) facade.band = Band.Flush;
        BuildFacade(P, T, facade, Lf, fz, H, floors, spec.Slot("front/detail"), holes);
        facade.band = band;
        if (hall) HallFront(P, T, Lf, fz, H, spec.Slot("hall"));
        if (unit.face != Face.Plain && !hall && spec.Pick("frontThings", spec.Slot("frontThings").N() < 0.75f))
            FrontThings(P, T, Lf, fz, Upper, H, floors, bays, unit.shop, spec.Slot("frontThings/what"));

        HangBanner(P, T, facade, Lf, fz, H, floors, spec);
        var painted = PaintWallName(P, T, facade, Lf, Wf, H, unit, spec);

        // Windows in the end walls
        if (HasV3 && form != 1 && floors > 1)
        {
            var r = spec.Slot("sideWindow");
            for (var side = -1; side <= 1; side += 2)
            {
                if ((side < 0 ? unit.left : unit.right) == End.Shared || side == painted) continue;
                if (spec.Pick($"sideWindow/{side}", r.N() < 0.55f)) GableWindow(P, T, Lf, Upper, side);
            }
        }

        // The foot of a waterside front
        if (water && !unit.deck)
        {
            if (HasV3) RiverBase(P, T, Lf, fz, 0.11f);
            if (HasComplete && spec.Pick("waterBalcony", spec.Slot("waterBalcony").N() < 0.45f))
                KitWaterBalcony(P, T, Lf, fz, spec.Slot("waterBalcony/what"));
        }

        HangLanterns(P, T, Lf, fz, H, unit, spec);

        // The water or the street before it
        var (deckY, deckZ) = (float.NaN, float.NaN);
        if (unit.deck) (deckY, deckZ) = Deck(P, T, Lf, Wf, raised, deck, !unit.besideDeck);
        if (water) FishingGear(P, T, Lf, FaceOf(fz, facade.timberGround), unit, spec, deckY, deckZ);
        if (unit.face == Face.Street && !unit.gallery) SetBefore(P, T, facade, Lf, fz, H, unit, spec);

        PlantIvy(P, T, facade, Lf, Wf, H, unit, spec);
    }

    /// <summary>A cloth banner on a pole at one corner of the front.</summary>
    static void HangBanner(HouseParts P, Matrix4x4 T, Facade facade, float Lf, float fz, float H, int floors, HouseSpec spec)
    {
        var r = spec.Slot("banner");
        var slice = Decals.Banner(facade.trade, r.N());
        if (slice < 0 || !spec.Pick("banner", r.N() < 0.6f)) return;
        var x = Lf / 2 - 0.08f;
        if (r.N() < 0.5f) x = -x;
        var y = floors == 1 ? H - 0.08f : 0.84f;
        P.timber.Box(T * Geo.Mat(x, y, fz + 0.12f, 0.016f, 0.016f, 0.24f), Lintel);
        var hung = T * Geo.Mat(x, y - 0.098f, fz + 0.15f, 1, 1, 1, MathF.PI / 2);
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
            var wall = T * Geo.Mat(side * (Lf / 2 + 0.007f), 0, 0, 1, 1, 1, side * MathF.PI / 2);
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

    /// <summary>A row of lanterns at a tea house, one at a corner of other houses.</summary>
    static void HangLanterns(HouseParts P, Matrix4x4 T, float Lf, float fz, float H, Unit unit, HouseSpec spec)
    {
        if (unit.gallery) return;
        var top = unit.floors == 1 ? H - 0.05f : 0.52f;
        if (unit.teahouse)
        {
            var count = Math.Max(2, Maths.Round(Lf / 0.3f));
            for (var j = 0; j < count; j++) Lantern(P, T, new Vector3((j + 0.5f) * Lf / count - Lf / 2, top, fz + 0.08f), 0.065f);
            return;
        }
        var r = spec.Slot("lanterns");
        if (!spec.Pick("lanterns", r.N() < (unit.look?.lanterns ?? 0.4f))) return;
        var x = Lf / 2 - 0.1f;
        if (r.N() < 0.5f) x = -x;
        Lantern(P, T, new Vector3(x, top, fz + 0.08f), 0.065f);
    }

    /// <summary>Goods, stools and awnings where shop goods are loaded, else pots and baskets.</summary>
    static void SetBefore(HouseParts P, Matrix4x4 T, Facade facade, float Lf, float fz, float H, Unit unit, HouseSpec spec)
    {
        if (P.goods is not { } goods || !goods.Has(Good.JarWine1))
        {
            Decor(P, T, Lf, fz, unit, spec.Slot("decor"));
            return;
        }
        var group = ShopGroup(facade);
        var before = goods.into;
        goods.into = group < 0 ? null : P.shopGoods[group];
        try
        {
            // A hall's goods stand on its platform
            var ground = unit.recipe == Recipe.Hall ? T * Matrix4x4.Translate(new Vector3(0, Plinth, 0)) : T;
            ShopFront(P, ground, facade, Lf, fz, H, unit.floors, unit, spec);
        }
        finally
        {
            goods.into = before;
        }
    }

    static void PlantIvy(HouseParts P, Matrix4x4 T, Facade facade, float Lf, float Wf, float H, Unit unit, HouseSpec spec)
    {
        var fz = Wf / 2;
        if (unit.besideHanok != 0) OnFront((Lf / 2 - 0.05f) * unit.besideHanok, 0.22f, spec.Slot("ivy/hanok"));

        var r = spec.Slot("ivy");
        if (!spec.Pick("ivy", r.N() < (unit.look?.ivy ?? 0))) return;
        if (unit.left is End.Gable or End.Mahou && r.N() < 0.5f)
        {
            var foot = new Vector3(-Lf / 2 - 0.006f, 0, (r.N() - 0.5f) * Wf * 0.5f);
            GrowIvy(P, T, foot, -Vector3.UnitX, Vector3.UnitZ, H, 0.45f * Wf, r, -Wf / 2 - foot.Z, Wf / 2 - foot.Z);
        }
        else
        {
            var x = Lf / 2 - 0.06f;
            if (r.N() < 0.5f) x = -x;
            OnFront(x, 0.25f, r);
        }

        // From the edge of the front to the door, which people keep free
        void OnFront(float x, float spread, Rand r)
        {
            float door = Lf / facade.ground.Length * (facade.door + 0.5f) - Lf / 2, from = -Lf / 2, to = Lf / 2;
            if (door < x) from = MathF.Min(door + 0.17f, x);
            else to = MathF.Max(door - 0.17f, x);
            GrowIvy(P, T, new Vector3(x, 0, fz + 0.012f), Vector3.UnitZ, Vector3.UnitX, H, spread, r, from - x, to - x);
        }
    }
}
