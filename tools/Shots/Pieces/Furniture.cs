namespace Reedhaven.Shots;

/// <summary>
/// Every piece of furniture with its name, from the front and, in the upper row, from behind: by the light of a window,
/// then by that of a lamp.
/// </summary>
public sealed class Furniture : Shot
{
    const float Longest = 0.8f, Gap = 0.03f, Pitch = 27, Distance = 9;

    readonly List<Row> rows = [];
    readonly Dictionary<Look, Row> shown = [];

    /// <summary>A row is a room, in which a second of each piece stands behind the first and turns its back.</summary>
    sealed class Row
    {
        public readonly Interiors home = new() { y1 = 0.436f, softBoxes = true };
        public readonly List<(string Name, float Width, Action<Interiors, Vector3> Build)> pieces = [];
        public readonly List<(Vector3 At, string Name)> names = [];
        public float length, height, depth, behind;
        public SceneObject body = null!;
    }

    public override IEnumerable<(Vector3 At, string Text)> Captions => names;
    IReadOnlyList<(Vector3, string)> names = [];

    public override IReadOnlyList<Look> Looks => [.. shown.Keys];

    public override void Build()
    {
        foreach (var cat in new Interiors().Catalog)
            Stand(cat.label, cat.w, cat.hung ? (home, at) => Hang(home, at, cat.w, cat.h + cat.band / 2, home.CatOf(cat.id)!.draw!) : (home, at) => home.CatOf(cat.id)!.build!(at));

        // Those that only the house itself sets up, and the stock of the trades
        Stand("供桌和八仙桌", 0.38f, (home, at) => home.HallGroup(at, 0.38f, 2, true));
        Stand("神龛", 0.384f, (home, at) => home.Shrine(at, 0.384f, home.rnd, 0));
        Stand("桌凳", 0.13f, (home, at) => home.TableAndStool(at, home.rnd, 0));
        Stand("茶几", 0.06f, (home, at) => home.TeaStand(at, home.rnd));
        Stand("条几", 0.18f, (home, at) => home.SideTable(at, home.rnd, 0, false));
        Stand("灶头", 0.25f, (home, at) => home.Stove(at.X - 0.12f, at.X + 0.12f, at.Z - 0.072f, at.Z + 0.073f, 0.128f, false, home.rnd, 0));
        Stand("灶头", 0.42f, (home, at) => home.Stove(at.X - 0.2f, at.X + 0.2f, at.Z - 0.072f, at.Z + 0.073f, 0.128f, true, home.rnd, 0));
        Stand("柴堆", 0.15f, (home, at) => home.Firewood(at.X - 0.07f, at.X + 0.07f, at.Z - 0.06f, at.Z + 0.06f, home.rnd));
        Stand("簸箕扫帚", 0.1f, (home, at) => home.RiceTools(at, home.rnd));
        Stand("钓竿", 0.05f, (home, at) => home.Rods(at, home.rnd));
        Stand("钥匙板", 0.1f, (home, at) => Hang(home, at, 0.1f, 0.25f, home.KeyBoard));
        Stand("斗笠", 0.09f, (home, at) =>
        {
            home.BoxRaw(at - new Vector3(0.052f, 0, 0.045f), at + new Vector3(-0.04f, 0.4f, 0.045f), Interiors.Plaster, Interiors.Kind.Plaster);
            home.HangHat(at + new Vector3(-0.0385f, 0.28f, 0), 1);
        });
        foreach (var trade in (ReadOnlySpan<Trade>)[Trade.Tea, Trade.Wine, Trade.Rice, Trade.Pawn, Trade.None])
            Stand("货架", 0.19f, (home, at) => home.GoodsShelf(at, home.rnd, trade));
        foreach (var trade in (ReadOnlySpan<Trade>)[Trade.Cloth, Trade.Inn, Trade.Pawn])
            Stand("柜台", 0.3f, (home, at) => home.Counter(at, 0.3f, home.rnd, trade));

        foreach (var row in rows) Furnish(row);
        foreach (var hour in (ReadOnlySpan<float>)[10, 21])
            foreach (var row in rows)
            {
                // Heights in the picture, above the feet of the front row
                var (rise, lean) = MathF.SinCos(Pitch * Maths.Radians);
                float top = row.height * lean + (row.behind + row.depth) * rise, bottom = -(row.depth + 0.16f) * rise;
                var middle = row.body.LocalToWorld.Point(new Vector3(-row.length / 2, 0, -(top + bottom) / 2 / rise));
                var wide = MathF.Max(row.length, 1.6f * (top - bottom));
                shown.Add(new Look(middle - Vector3.Transform(Vector3.UnitZ, Rotation.Euler(Pitch, 180, 0)) * Distance, middle)
                    { FieldOfView = 2 * MathF.Atan(wide / 1.6f / 2 / Distance) / Maths.Radians, Hour = hour, Width = 1600, Height = 1000 }, row);
            }
    }

    void Stand(string name, float width, Action<Interiors, Vector3> build)
    {
        if (rows.Count == 0 || rows[^1].length + width > Longest) rows.Add(new Row());
        rows[^1].pieces.Add((name, width, build));
        rows[^1].length += width + Gap;
    }

    /// <summary>What hangs needs a piece of wall.</summary>
    static void Hang(Interiors home, Vector3 at, float width, float middle, Action<Vector3, Vector3, Vector3> draw)
    {
        home.BoxRaw(at - new Vector3(width / 2 + 0.01f, 0, 0.012f), at + new Vector3(width / 2 + 0.01f, 0.4f, 0), Interiors.Plaster, Interiors.Kind.Plaster);
        draw(at + new Vector3(0, middle, 0.0015f), Vector3.UnitZ, -Vector3.UnitX);
    }

    void Furnish(Row row)
    {
        var home = row.home;
        for (var turned = 0; turned < 2; turned++)
        {
            var x = -Gap / 2;
            foreach (var (name, width, build) in row.pieces)
            {
                // What looks to the street looks at the eye, and has the right on its left.
                var at = new Vector3(x - width / 2, 0, -row.behind);
                x -= width + Gap;
                if (turned == 0) row.names.Add((at, name));
                (home.curLabel, home.rnd) = (null, new Houses.Rand(row.pieces.Count + x));
                var (vertices, boxes) = (home.g.Count, home.boxC.Count);
                build(home, at);
                home.Turn(vertices, boxes, at, 2 * turned);
            }
            if (turned > 0) break;
            foreach (var p in home.g.pos.Span) (row.height, row.depth) = (MathF.Max(row.height, p.Y), MathF.Max(row.depth, MathF.Abs(p.Z)));
            // So far back that one sees over the first
            row.behind = row.height * 1.9f + row.depth + 0.1f;
        }
        home.BoxRaw(new Vector3(-3, -0.02f, -3), new Vector3(2, 0, 1), Interiors.Plaster * 0.8f, Interiors.Kind.Plaster);

        row.body = Show("Furniture", home.g.ToMesh("Furniture"), Resources.Load<Material>("Interior/Interior") ?? Of("Interior")).Object;
        row.body.Position = new Vector3(20 * rows.IndexOf(row), 0, 0);
    }

    public override void Before(Look look)
    {
        var row = shown[look];
        names = [.. row.names.Select(n => (row.body.LocalToWorld.Point(n.At + new Vector3(0, 0, row.depth + 0.05f)), n.Name))];

        var (home, middle) = (row.home, -row.length / 2);
        ShaderGlobals.Set("_CutW2L", row.body.WorldToLocal);
        ShaderGlobals.Set("_InRoomLo", [new(-4, -0.1f, -4, 0)]);
        ShaderGlobals.Set("_InRoomHi", [new(4, 2, 4, 0)]);
        ShaderGlobals.Set("_InRoomN", 1);
        ShaderGlobals.Set("_InWinA", [new(middle, 0.6f, 0.6f, 0), new(middle, 0.9f, -row.behind + 0.3f, 0)]);
        ShaderGlobals.Set("_InWinB", [new(0.8f, 0.5f, 0, 3), new(0.8f, 0.4f, 0, 3)]);
        ShaderGlobals.Set("_InWinN", 2);
        ShaderGlobals.Set("_InBoxC", Interiors.Pad(home.boxC, 96).ToArray());
        ShaderGlobals.Set("_InBoxH", Interiors.Pad(home.boxH, 96).ToArray());
        ShaderGlobals.Set("_InBoxN", Math.Min(home.boxC.Count, 96));
        ShaderGlobals.Set("_InBounce", [new(0.2f, 0, 0, 0)]);
        ShaderGlobals.Set("_InLight", new Vector4(1.55f, 0.42f, 1, 3));
        var lamps = new Vector4[24];
        if (look.Hour > 18) (lamps[0], lamps[1]) = (new Vector4(middle + 0.2f, 0.5f, 0.3f, 1), new Vector4(middle - 0.2f, 0.5f, -row.behind + 0.4f, 1));
        ShaderGlobals.Set("_InLamp", lamps);
    }
}
