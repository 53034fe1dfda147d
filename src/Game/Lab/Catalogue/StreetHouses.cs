namespace Reedhaven;

// Whole houses of the catalogue: small compounds with a court, and tall ones over an arcade. They are as large as a plot in a street,
// where some of them stand, and are put together from the same bodies as the other houses there.
public static partial class Houses
{
    const float PlotLong = 1.12f, PlotDeep = 0.845f;

    /// <summary>The hall behind a court, and where the wall before the court stands.</summary>
    const float HallDeep = 0.46f, HallLine = (HallDeep - PlotDeep) / 2, CourtLine = PlotDeep / 2 - CourtDeep / 2;

    // In the order of their ids: name, height, and who builds it
    static readonly (string Name, float High, Action<HouseParts, Matrix4x4, Rand> Build)[] streetHouses =
    [
        ("临街小院",   0.95f, GateHouse),
        ("骑楼",       1.45f, ArcadeHouse),
        ("高低楼",     1.45f, SteppedHouse),
        ("左厢铺院",   1.45f, (P, T, r) => CornerStore(P, T, -1, 2, gate: true, r)),
        ("左厢花窗院", 0.95f, (P, T, r) => CornerStore(P, T, -1, 1, gate: false, r)),
        ("右厢铺院",   1.45f, (P, T, r) => CornerStore(P, T, 1, 2, gate: true, r)),
        ("廊棚铺",     0.95f, PorchStore),
    ];

    static List<BuildCatalog.Entry>? hanoks;

    /// <summary>Whole houses that may also stand in a street row.</summary>
    public static List<BuildCatalog.Entry> Hanoks => hanoks ??=
    [
        .. streetHouses.Select(static (house, n) => new BuildCatalog.Entry
        {
            id = "house." + HanokHouses[n], name = house.Name, group = "院落", size = new Vector3(PlotLong, house.High, PlotDeep), build = house.Build, wooden = true,
        }),
    ];

    /// <summary>One body of such a house about the middle of its footprint.</summary>
    static void YardBody(HouseParts P, in Matrix4x4 T, float length, float depth, Recipe use, int floors, int form, End left, End right, Rand r)
    {
        var spec = new HouseSpec { key = FormattableString.Invariant($"yard{(int)(1000 * r.N())}") };
        var look = Look.Make(spec.Slot("look"), spec.Slot("wear"), Characters[0], spec, 0.3f);
        look.form = form;
        var unit = new Unit { s1 = length, floors = floors, recipe = use, left = left, right = right, look = look, spec = spec };
        Block(P, T, length, depth, Plinth + floors * FloorH, unit, spec, "front", street: true);
    }

    /// <summary>Paving, the wall towards the street and the one at its open end, a tree and what people keep there.</summary>
    /// <param name="open">The side, −1 or 1, that no house closes; 0 where both are open.</param>
    static void SmallCourt(HouseParts P, in Matrix4x4 T, float x, float length, int open, bool gate, Rand r)
    {
        const float inner = HallLine + HallDeep / 2, deep = PlotDeep / 2 - inner;
        P.paving.Box(T, x, 0.02f, inner + deep / 2, length, 0.04f, deep, Geo.Vary(Bridges.Flag, r.N(), 0.05f));
        var F = T * Geo.Frame(x, 0, CourtLine, 0);
        if (gate)
        {
            const float half = 0.13f, top = 0.37f;
            CourtWall(P, F, length, r, new WallHole(-half, half, 0, top));
            YardGate(P, F, CourtHigh, half, top, Courtyard, r);
        }
        else
        {
            CourtWall(P, F, length, r, new WallHole(-0.13f, 0.13f, 0.14f, 0.38f));
            LatticeWindow(P, F, 0.13f, 0.14f, 0.38f, 3);
        }
        for (var side = -1; side <= 1; side += 2)
            if (open == 0 || open == side)
                CourtWall(P, T * Geo.Frame(x + side * (length - CourtDeep) / 2, 0, (inner + CourtLine - CourtDeep / 2) / 2, MathF.PI / 2), CourtLine - CourtDeep / 2 - inner, r);

        var away = open == 0 ? 1 : open;
        var tree = r.Fork();
        PlantCurvedTree(P, T, new Vector3(x + away * (length / 2 - 0.14f), 0.04f, inner + 0.16f), 0.34f, 0.02f, Bark, Trees.ShellPalettes[(int)(3 * r.N()) % 3], ref tree, 1.2f, 1.3f);
        P.goods?.Put(Good.Urn, T, new Vector3(x - away * (length / 2 - 0.13f), 0.04f, inner + 0.1f), 0, 0.8f * GS);
    }

    static void GateHouse(HouseParts P, Matrix4x4 T, Rand r)
    {
        YardBody(P, T * Geo.Frame(0, 0, HallLine, 0), PlotLong, HallDeep, Recipe.Study, 1, RoofForm.Along, End.Mahou, End.Mahou, r);
        SmallCourt(P, T, 0, PlotLong, 0, gate: true, r);
    }

    /// <summary>A shop in a wing that turns its gable to the street, and beside it a court before the hall.</summary>
    /// <param name="side">Where the wing stands.</param>
    /// <param name="floors">Those of the hall.</param>
    static void CornerStore(HouseParts P, Matrix4x4 T, int side, int floors, bool gate, Rand r)
    {
        const float wing = 0.44f, hall = PlotLong - wing;
        YardBody(P, T * Geo.Frame(-side * wing / 2, 0, HallLine, 0), hall, HallDeep, Recipe.Home, floors, RoofForm.Along, side < 0 ? End.Shared : End.Mahou, side < 0 ? End.Mahou : End.Shared, r);
        YardBody(P, T * Geo.Frame(side * hall / 2, 0, 0, 0), wing, PlotDeep, Recipe.Shop, 1, RoofForm.Across, End.Gable, End.Gable, r);
        SmallCourt(P, T, -side * wing / 2, hall, -side, gate, r);
    }

    /// <summary>A house of two storeys and a low one that leans on it.</summary>
    static void SteppedHouse(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float tall = 0.64f, low = PlotLong - tall;
        YardBody(P, T * Geo.Frame(-low / 2, 0, 0, 0), tall, PlotDeep, Recipe.Inn, 2, RoofForm.Hip, End.Gable, End.Gable, r);
        YardBody(P, T * Geo.Frame(tall / 2, 0, -0.05f, 0), low, PlotDeep - 0.1f, Recipe.Shop, 1, RoofForm.Along, End.Shared, End.Mahou, r);
    }

    /// <summary>A shop under a roof on posts that covers the way before it.</summary>
    static void PorchStore(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float porch = 0.27f, front = PlotDeep / 2, wall = front - porch, slope = 0.42f, eave = 0.47f;
        YardBody(P, T * Geo.Frame(0, 0, -porch / 2, 0), PlotLong, PlotDeep - porch, Recipe.Apothecary, 1, RoofForm.Along, End.Mahou, End.Mahou, r);
        P.paving.Box(T, 0, 0.02f, front - porch / 2, PlotLong, 0.04f, porch, Geo.Vary(Bridges.Flag, r.N(), 0.05f));
        ReadOnlySpan<float> posts = [-0.52f, -0.175f, 0.175f, 0.52f];
        Posts(P, T, posts, [front - 0.05f], 0.04f, eave - 0.06f, 0.018f, ExtraLacquer, true, r);
        for (var bay = 0; bay < 3; bay++) CarvedFascia(P, T, posts[bay], posts[bay + 1], eave - 0.02f, front - 0.05f, ExtraLacquer, 0.6f);
        var run = porch + 0.08f;
        Slope(P, T, new Vector3(0, eave + 0.03f + run / 2 * slope - 0.08f * slope, wall + run / 2), MathF.Atan(slope), PlotLong, run / MathF.Cos(MathF.Atan(slope)), 0.024f, Board, r, DefaultStyle);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.34f * side, eave - 0.06f, front - 0.02f), 0.06f);
    }

    /// <summary>The upper floor reaches out over the way before the shops, on a row of posts.</summary>
    static void ArcadeHouse(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float arcade = 0.22f, front = PlotDeep / 2, shop = front - arcade, top = Plinth + 2 * FloorH;
        const int bays = 3;
        var spec = new HouseSpec { key = FormattableString.Invariant($"yard{(int)(1000 * r.N())}") };
        var f = MakeFacade(Recipe.Restaurant, bays, 2, gallery: false, spec);
        (f.band, f.stair, f.timberGround, f.timberUpper) = (Band.Flush, false, true, true);

        P.stone.Box(T, 0, Plinth / 2, 0, PlotLong, Plinth, PlotDeep, Geo.Vary(Stone, r.N(), 0.08f));
        P.plaster.Box(T, 0, (Plinth + Upper) / 2, -arcade / 2, PlotLong, Upper - Plinth, PlotDeep - arcade, Wall);
        P.plaster.Box(T, 0, (Upper + 0.02f + top) / 2, 0, PlotLong, top - Upper - 0.02f, PlotDeep, Wall);
        P.timber.Box(T, 0, Upper, 0, PlotLong, 0.04f, PlotDeep + 0.02f, Lintel);
        Planks(P, T, -PlotLong / 2 + 0.005f, PlotLong / 2 - 0.005f, Upper + 0.02f, top, front + 0.008f, r, null);
        for (var i = 0; i < bays; i++)
        {
            var x = PlotLong * ((i + 0.5f) / bays - 0.5f);
            GroundBay(P, T, f.ground[i], x, PlotLong / bays, shop, Upper, f, new Rand(r.N()), corner: false);
            UpperBay(P, T, UBay.Lattice, x, PlotLong / bays, front, Upper, top, f, new Rand(r.N()));
        }

        ReadOnlySpan<float> posts = [-0.53f, -0.185f, 0.185f, 0.53f];
        Posts(P, T, posts, [front - 0.03f], Plinth, Upper - Plinth - 0.02f, 0.02f, ExtraLacquer, true, r);
        for (var bay = 0; bay < bays; bay++) CarvedFascia(P, T, posts[bay], posts[bay + 1], Upper - 0.02f, front - 0.03f, ExtraLacquer, 0.7f);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(0.36f * side, Upper - 0.05f, front - 0.08f), 0.065f);
        Plaque(P, T, f, PlotLong, front, top, 2, PlotLong / bays);
        var end = new RoofEnds(-0.01f, End.Mahou);
        GableRoof(P, T, PlotLong, PlotDeep, top, r, end, end, false, 0.4f, DefaultStyle with { ridge = 2 });
        P.ridges.Add((T.Point(new Vector3(-0.4f, top + 0.4f, 0)), T.Point(new Vector3(0.4f, top + 0.4f, 0))));
    }
}
