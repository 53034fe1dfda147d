namespace Reedhaven.Shots;

/// <summary>
/// Every piece of furniture with its name, from the front and, in the upper row, from behind: by the light of a window,
/// then by that of a lamp.
/// </summary>
public sealed class Furniture : Shot
{
    const float Longest = 0.8f, Gap = 0.03f, Pitch = 27, Distance = 4;

    readonly List<Row> rows = [];
    readonly Dictionary<Look, Row> shown = [];

    /// <summary>A row is a room, in which a second of each piece stands behind the first and turns its back.</summary>
    sealed class Row
    {
        public readonly Interiors home = new() { y1 = 0.436f, softBoxes = true };
        public readonly List<(string Name, float Width, Action<Interiors, Vector3> Build)> pieces = [];
        public readonly List<(Vector3, string)> names = [];
        public float length, height;
        public SceneObject body = null!;

        /// <summary>So far back that one sees over the first.</summary>
        public float Behind => height * 1.9f + 0.16f;
    }

    public override IEnumerable<(Vector3 At, string Text)> Captions => names;
    IReadOnlyList<(Vector3, string)> names = [];

    public override IReadOnlyList<Look> Looks => [.. shown.Keys];

    public override void Build()
    {
        Stand("官帽椅", 0.108f, 0.18f, (h, p) => h.Armchair(p.X, p.Z, 0, true));
        Stand("绣墩", 0.056f, 0.075f, (h, p) => h.DrumStool(p, false));
        Stand("茶几", 0.056f, 0.15f, (h, p) => h.TeaStand(p, h.rnd));
        Stand("方凳", 0.061f, 0.077f, (h, p) => h.Stool(p, Interiors.Rosewood));
        Stand("小竹凳", 0.05f, 0.04f, (h, p) => h.LowStool(p));
        Stand("长凳", 0.196f, 0.072f, (h, p) => h.Bench(p, h.rnd, 1.2f));
        Stand("两椅一几", 0.32f, 0.18f, (h, p) => h.PairWithStand(p, h.rnd));
        Stand("供桌和八仙桌", 0.38f, 0.36f, (h, p) => h.HallGroup(p, 0.38f, 2, true));
        Stand("神龛", 0.384f, 0.36f, (h, p) => h.Shrine(p, 0.384f, h.rnd, 0));
        Stand("方桌配凳", 0.27f, 0.13f, (h, p) => h.TableWithStools(p, h.rnd, -1));
        Stand("桌凳", 0.13f, 0.13f, (h, p) => h.TableAndStool(p, h.rnd, 0));
        Stand("茶桌长凳", 0.26f, 0.13f, (h, p) => h.TeaTableSet(p, h.rnd));
        Stand("圆桌", 0.27f, 0.13f, (h, p) => h.RoundTableSet(p, h.rnd, false));
        Stand("小圆桌", 0.24f, 0.13f, (h, p) => h.RoundTableSet(p, h.rnd, true));
        Stand("书桌", 0.23f, 0.18f, (h, p) => h.Desk(p, h.rnd, 0, false));
        Stand("书案", 0.18f, 0.18f, (h, p) => h.Desk(p, h.rnd, 0, true));
        Stand("条几", 0.18f, 0.18f, (h, p) => h.SideTable(p, h.rnd, 0, false));
        Stand("梳妆台", 0.15f, 0.2f, (h, p) => h.DressingTable(p, h.rnd, 0));
        Stand("案板桌", 0.16f, 0.18f, (h, p) => h.WorkTable(p.X, p.Z, h.rnd, 0));
        Stand("架子床", 0.32f, 0.35f, (h, p) => h.CanopyBed(p, h.rnd));
        Stand("木床", 0.31f, 0.12f, (h, p) => h.PlainBed(p, h.rnd, false));
        Stand("摇篮", 0.12f, 0.08f, (h, p) => h.Cradle(p, h.rnd));
        Stand("顶箱柜", 0.144f, 0.32f, (h, p) => h.Wardrobe(p, h.rnd));
        Stand("箱子", 0.13f, 0.15f, (h, p) => h.Chests(p, h.rnd));
        Stand("脸盆架", 0.072f, 0.26f, (h, p) => h.Washstand(p, h.rnd));
        Stand("衣架", 0.18f, 0.27f, (h, p) => h.ClothesRack(p, h.rnd));
        Stand("屏风", 0.26f, 0.27f, (h, p) => h.Screen(p, h.rnd));
        Stand("书架", 0.144f, 0.29f, (h, p) => h.Bookcase(p, h.rnd));
        Stand("博古架", 0.144f, 0.29f, (h, p) => h.DisplayShelf(p, 0, h.rnd));
        Stand("碗橱", 0.144f, 0.28f, (h, p) => h.FacingCupboard(p));
        Stand("百子柜", 0.26f, 0.35f, (h, p) => h.MedicineCabinet(p, h.rnd));
        Stand("米柜", 0.13f, 0.15f, (h, p) => h.RiceBin(p, h.rnd));
        foreach (var trade in (ReadOnlySpan<Trade>)[Trade.Tea, Trade.Wine, Trade.Rice, Trade.Cloth, Trade.Pawn, Trade.None])
            Stand("货架", 0.19f, 0.3f, (h, p) => h.GoodsShelf(p, h.rnd, trade));
        foreach (var trade in (ReadOnlySpan<Trade>)[Trade.Tea, Trade.Cloth, Trade.Inn, Trade.Pawn])
            Stand("柜台", 0.3f, trade == Trade.Pawn ? 0.27f : 0.21f, (h, p) => h.Counter(p, 0.3f, h.rnd, trade));
        Stand("量米桌", 0.2f, 0.13f, (h, p) => h.MeasureTable(p, h.rnd));
        Stand("说书台", 0.22f, 0.23f, (h, p) => h.StoryStage(p, h.rnd));

        foreach (var row in rows) Furnish(row);
        foreach (var hour in (ReadOnlySpan<float>)[10, 21])
            foreach (var row in rows)
            {
                // Heights in the picture, above the feet of the front row
                var (rise, lean) = MathF.SinCos(Pitch * Maths.Radians);
                float top = row.height * lean + (row.Behind + 0.05f) * rise, bottom = -0.2f * rise;
                var middle = row.body.LocalToWorld.Point(new Vector3(-row.length / 2, 0, -(top + bottom) / 2 / rise));
                var wide = MathF.Max(row.length, 1.6f * (top - bottom));
                shown.Add(new Look(middle - Vector3.Transform(Vector3.UnitZ, Rotation.Euler(Pitch, 0, 0)) * Distance, middle)
                    { FieldOfView = 2 * MathF.Atan(wide / 1.6f / 2 / Distance) / Maths.Radians, Hour = hour, Width = 1600, Height = 1000 }, row);
            }
    }

    void Stand(string name, float width, float height, Action<Interiors, Vector3> build)
    {
        if (rows.Count == 0 || rows[^1].length + width > Longest) rows.Add(new Row());
        var row = rows[^1];
        row.pieces.Add((name, width, build));
        row.length += width + Gap;
        row.height = MathF.Max(row.height, height);
    }

    void Furnish(Row row)
    {
        var home = row.home;
        var x = -Gap / 2;
        foreach (var (name, width, build) in row.pieces)
        {
            // The house is turned about: what looks to the street looks at the eye.
            var at = new Vector3(x - width / 2, 0, 0);
            x -= width + Gap;
            row.names.Add((at + new Vector3(0, 0, 0.16f), name));
            for (var turned = 0; turned < 2; turned++)
            {
                (home.curLabel, home.rnd) = (null, new Houses.Rand(row.names.Count));
                var (vertices, boxes) = (home.g.Count, home.boxC.Count);
                build(home, at);
                home.Turn(vertices, boxes, at, 2 * turned);
                at.Z -= row.Behind;
            }
        }
        home.BoxRaw(new Vector3(-3, -0.02f, -3), new Vector3(2, 0, 1), Interiors.Tile, Interiors.Kind.Tiles);

        row.body = Show("Furniture", home.g.ToMesh("Furniture"), Resources.Load<Material>("Interior/Interior") ?? Of("Interior")).Object;
        row.body.Rotation = Rotation.Euler(0, 180, 0);
        row.body.Position = new Vector3(20 * rows.IndexOf(row), 0, 0);
    }

    public override void Before(Look look)
    {
        var row = shown[look];
        names = [.. row.names.Select(n => (row.body.LocalToWorld.Point(n.Item1), n.Item2))];

        var (home, middle) = (row.home, -row.length / 2);
        ShaderGlobals.Set("_CutW2L", row.body.WorldToLocal);
        ShaderGlobals.Set("_InRoomLo", [new(-4, -0.1f, -4, 0)]);
        ShaderGlobals.Set("_InRoomHi", [new(4, 2, 4, 0)]);
        ShaderGlobals.Set("_InRoomN", 1);
        ShaderGlobals.Set("_InWinA", [new(middle, 0.6f, 0.7f, 0), new(middle, 0.9f, -row.Behind + 0.2f, 0)]);
        ShaderGlobals.Set("_InWinB", [new(0.7f, 0.4f, 0, 3), new(0.7f, 0.3f, 0, 3)]);
        ShaderGlobals.Set("_InWinN", 2);
        ShaderGlobals.Set("_InBoxC", Interiors.Pad(home.boxC, 96).ToArray());
        ShaderGlobals.Set("_InBoxH", Interiors.Pad(home.boxH, 96).ToArray());
        ShaderGlobals.Set("_InBoxN", Math.Min(home.boxC.Count, 96));
        ShaderGlobals.Set("_InBounce", [new(0.2f, 0, 0, 0)]);
        ShaderGlobals.Set("_InLight", new Vector4(1.55f, 0.42f, 1, 3));
        var lamps = new Vector4[24];
        if (look.Hour > 18) (lamps[0], lamps[1]) = (new Vector4(middle + 0.2f, 0.5f, 0.3f, 1), new Vector4(middle - 0.2f, 0.5f, -row.Behind + 0.4f, 1));
        ShaderGlobals.Set("_InLamp", lamps);
    }
}
