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
        if (HasV3 && form != RoofForm.Across && floors > 1)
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
        if (unit.deck) (deckY, deckZ) = Deck(P, T, Lf, Wf, raised, deck, facade.roof, unit.stairRoom);
        if (water) FishingGear(P, T, Lf, FaceOf(fz, facade.timberGround), unit, spec, deckY, deckZ);
        if (unit.face == Face.Street && !unit.gallery) SetBefore(P, T, facade, Lf, fz, H, unit, spec);

        PlantIvy(P, T, facade, Lf, Wf, H, unit, spec);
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
        Lantern(P, T, new Vector3(AtEitherEnd(Lf / 2 - 0.1f, r), top, fz + 0.08f), 0.065f);
    }

    /// <summary>Goods, stools and awnings where shop goods are loaded, else pots and baskets.</summary>
    static void SetBefore(HouseParts P, Matrix4x4 T, Facade facade, float Lf, float fz, float H, Unit unit, HouseSpec spec)
    {
        if (P.goods is not { } goods || !goods.Has(Good.JarWine1))
        {
            Decor(P, T, Lf, fz, unit, spec.Slot("decor"));
            return;
        }
        // What is sold is carried in when the shop closes; a hall's things stand on its platform
        var group = ShopGroup(facade);
        var before = goods.into;
        goods.into = group < 0 ? null : P.shopGoods[group];
        var ground = unit.recipe == Recipe.Hall ? T * Matrix4x4.Translate(new Vector3(0, Plinth, 0)) : T;
        try
        {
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
        else OnFront(AtEitherEnd(Lf / 2 - 0.06f, r), 0.25f, r);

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
