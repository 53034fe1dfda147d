/*
 * Sorts catalogue pieces and hand-built ones into rows, turns each row into one mesh, and
 * photographs it by day and by night. Build first collects makers through Stand and Set without
 * building anything. Furnish then runs the makers of a row, and measures the row on the way. Only
 * after that can Build place the cameras, since they depend on the measured height, depth and
 * distance between front and back. Before looks up the row of a picture and sets the captions and
 * the shader's room, windows and lamps for it.
 */
using Item = Reedhaven.Interiors.Item;

namespace Reedhaven.Shots;

/// <summary>
/// Every piece of furniture with its name, from the front and, in the upper row, from behind: by the light of a window,
/// then by that of lamps.
/// </summary>
public sealed class Furniture : Shot
{
    /// <summary>
    /// Lengths are in scene units, Pitch in degrees. Distance is long against a row under one unit,
    /// so the field of view comes out narrow and perspective distorts little.
    /// </summary>
    const float Longest = 0.95f, Gap = 0.03f, Pitch = 27, Distance = 9;

    /// <summary>The room ends so far from its middle, beyond all that stands in it.</summary>
    const float Wide = 9;

    /// <summary>
    /// Stand adds only to the last row, so the order of the calls is the order in the pictures.
    /// </summary>
    readonly List<Row> rows = [];
    /// <summary>
    /// Filled at the end of Build, and empty until then. Before uses it to get from a picture back
    /// to its row.
    /// </summary>
    readonly Dictionary<Look, Row> shown = [];

    /// <summary>A row is a room, in which a second of each piece stands behind the first and turns its back.</summary>
    sealed class Row
    {
        /// <summary>
        /// Only the upper corner is fixed here. Furnish sets the lower one anew for each piece,
        /// because a hung piece needs the back of the room right behind it.
        /// </summary>
        public readonly Interiors home = new() { rooms = [new Interiors.Room { hi = new Vector3(Wide, 0.436f, Wide) }] };
        public readonly List<(string Name, Func<Interiors, Item> Make)> pieces = [];
        public readonly List<(Vector3 At, string Name)> names = [];
        /// <summary>
        /// The length grows in Stand and counts one Gap per piece. The other three come from
        /// Furnish: behind is still 0 while the front pieces are placed, and afterwards holds how
        /// far back the second ones stand.
        /// </summary>
        public float length, height, depth, behind;
        public SceneObject body = null!;
    }

    public override IEnumerable<(Vector3 At, string Text)> Captions => names;
    IReadOnlyList<(Vector3, string)> names = [];

    public override IReadOnlyList<Look> Looks => [.. shown.Keys];

    public override void Build()
    {
        foreach (var cat in Interiors.HighlandCatalog().Concat(Interiors.CatalogFor(Trade.None))) Stand(cat.label, cat.w, _ => Interiors.FromCat(cat, cat.id));

        // Those that only the house itself sets up, and what the trades lay out
        Set("供桌和八仙桌", 0.38f, (joiner, at) => joiner.HallGroup(at, 0.38f, 2, true));
        Set("神龛", 0.384f, (joiner, at) => joiner.Shrine(at, 0.384f, joiner.rnd, 0));
        Set("桌凳", 0.13f, (joiner, at) => joiner.TableAndStool(at, joiner.rnd, 0));
        Set("茶几", 0.06f, (joiner, at) => joiner.TeaStand(at, joiner.rnd));
        Set("条几", 0.18f, (joiner, at) => joiner.SideTable(at, joiner.rnd, 0, false));
        // The stove takes its edges, not its middle: 0.12 to either side makes 0.24, just inside
        // the stated width of 0.25.
        Set("灶头", 0.25f, (joiner, at) => joiner.Stove(at.X - 0.12f, at.X + 0.12f, at.Z - 0.072f, at.Z + 0.073f, 0.128f, false, joiner.rnd, 0));
        Set("灶头", 0.42f, (joiner, at) => joiner.Stove(at.X - 0.2f, at.X + 0.2f, at.Z - 0.072f, at.Z + 0.073f, 0.128f, true, joiner.rnd, 0));
        Set("柴堆", 0.15f, (joiner, at) => joiner.Firewood(at.X - 0.07f, at.X + 0.07f, at.Z - 0.06f, at.Z + 0.06f, joiner.rnd));
        Set("簸箕扫帚", 0.1f, (joiner, at) => joiner.RiceTools(at, joiner.rnd));
        Set("钓竿", 0.05f, (joiner, at) => joiner.Rods(at, joiner.rnd));
        // Being hung, it gets a strip of wall from OnWall, and it draws through draw instead of
        // build.
        Stand("钥匙板", 0.1f, _ => new Item { name = "keys", w = 0.1f, hung = true, yc = 0.25f, draw = (joiner, p, n, right) => joiner.KeyBoard(p, n, right) });
        Set("斗笠", 0.09f, (joiner, at) =>
        {
            // A hat needs something to hang on: a slab 0.012 thick whose face lies at -0.04, with
            // the hat at -0.0385, a hair in front of it.
            joiner.BoxRaw(at - new Vector3(0.052f, 0, 0.045f), at + new Vector3(-0.04f, 0.4f, 0.045f), Interiors.Plaster, Interiors.Kind.Plaster);
            joiner.HangHat(at + new Vector3(-0.0385f, 0.28f, 0), 1);
        });
        foreach (var trade in (ReadOnlySpan<Trade>)[Trade.Tea, Trade.Wine, Trade.Rice, Trade.Pawn, Trade.None])
            Set("货架", 0.192f, (joiner, at) => joiner.GoodsShelf(at, joiner.rnd, trade));
        foreach (var trade in (ReadOnlySpan<Trade>)[Trade.Cloth, Trade.Inn, Trade.Pawn])
            Set("柜台", 0.3f, (joiner, at) => joiner.Counter(at, 0.3f, joiner.rnd, trade));

        // One piece in its finishes, and two of a kind that are not twins
        rows.Add(new Row());
        for (var i = 0; i < Interiors.Finishes.Length; i++)
        {
            // The maker runs only later, in Furnish. Had it captured i itself, each piece would
            // see the value after the loop, which lies past the last finish.
            var colour = i;
            Stand(Interiors.FinishNames[i], 0.18f, home =>
            {
                var item = Interiors.FromCat(home.CatOf("side_table")!, "table");
                item.colour = colour;
                return item;
            });
        }
        for (var i = 0; i < 2; i++)
        {
            var name = $"books{i}";
            Stand("书架", 0.144f, home => Interiors.FromCat(home.CatOf("bookcase")!, name));
        }

        // Furnish must wait until the rows are complete, and the cameras below need what it
        // measures.
        foreach (var row in rows) Furnish(row);
        foreach (var hour in (ReadOnlySpan<float>)[10, 21])
            foreach (var row in rows)
            {
                // Heights in the picture, above the feet of the front row
                var (rise, lean) = MathF.SinCos(Pitch * Maths.Radians);
                // Seen from 27 degrees above, a point counts its height times the cosine (0.89)
                // plus its distance to the back times the sine (0.45). The top is thus the back of
                // the second row, the bottom the floor 0.28 before the front one.
                float top = row.height * lean + (row.behind + row.depth) * rise, bottom = -(row.depth + 0.28f) * rise;
                // A point on the floor appears at its distance back times the sine, so dividing by
                // rise finds the floor point in the middle of the picture. Pieces run towards
                // negative X, hence the minus before the length.
                var middle = row.body.LocalToWorld.Point(new Vector3(-row.length / 2, 0, -(top + bottom) / 2 / rise));
                // 1.6 is 1280 by 800. A row too tall for its length widens the view instead of
                // being cut off. With a width of 0.96 the picture is 0.6 high, and the angle
                // 2·atan(0.3 / 9), about 3.8 degrees.
                var wide = MathF.Max(row.length, 1.6f * (top - bottom));
                shown.Add(new Look(middle - Vector3.Transform(Vector3.UnitZ, Rotation.Euler(Pitch, 180, 0)) * Distance, middle)
                    { FieldOfView = 2 * MathF.Atan(wide / 1.6f / 2 / Distance) / Maths.Radians, Hour = hour, Width = 1280, Height = 800 }, row);
            }

        void Set(string name, float width, Action<Joiner, Vector3> build) =>
            Stand(name, width, _ => new Item { name = name, w = width, build = build });
    }

    void Stand(string name, float width, Func<Interiors, Item> make)
    {
        // The length already holds a gap for each earlier piece. Finishes of 0.18 take 0.21 each,
        // so four fit, and the fifth would reach 0.84 + 0.18 = 1.02 and opens a new row.
        if (rows.Count == 0 || rows[^1].length + width > Longest) rows.Add(new Row());
        rows[^1].pieces.Add((name, make));
        rows[^1].length += width + Gap;
    }

    /// <summary>
    /// Goes over the pieces twice, front and then turned, into the same mesh. The front pass has to
    /// be measured before the second can be placed.
    /// </summary>
    void Furnish(Row row)
    {
        var home = row.home;
        for (var turned = 0; turned < 2; turned++)
        {
            var x = -Gap / 2;
            foreach (var (name, make) in row.pieces)
            {
                // What looks to the street looks at the eye, and has the right on its left.
                var item = make(home);
                // With x at -0.015 and a width of 0.38 the piece stands at -0.205, and the next
                // begins at -0.425. Starting at half a gap centres the row on -length / 2, which
                // Build and Before rely on.
                var at = new Vector3(x - item.w / 2, 0, -row.behind);
                x -= item.w + Gap;
                if (turned == 0) row.names.Add((at, name));
                // Must precede BuildItem, which works with the room as it is then.
                home.rooms[0].lo = new Vector3(-Wide, 0, item.hung ? at.Z : -Wide);
                if (item.hung) OnWall(home, item, at);
                (item.c, item.q) = (at, 2 * turned);
                home.BuildItem(item);
            }
            // Leaves before measuring again, otherwise depth and behind would take in the second
            // row, and the cameras would no longer fit what was built.
            if (turned > 0) break;
            // The strips of wall are in the mesh too, so a row with a hung piece measures at least
            // 0.4 high.
            foreach (var p in home.joiner.g.pos.Span) (row.height, row.depth) = (MathF.Max(row.height, p.Y), MathF.Max(row.depth, MathF.Abs(p.Z)));
            // So far back that one sees over the first
            row.behind = row.height * 1.95f + row.depth * 2 + 0.04f;
        }
        // Added after the measuring, as a floor reaching 3 back would otherwise pass for the depth
        // of the furniture.
        home.joiner.BoxRaw(new Vector3(-3, -0.02f, -3), new Vector3(2, 0, 1), Interiors.Plaster * 0.8f, Interiors.Kind.Plaster);

        // The floor is 5 wide and rows lie 20 apart, so neighbours do not touch.
        row.body = Show("Furniture", home.joiner.g.ToMesh("Furniture"), Resources.Load<Material>("Interior/Interior")!).Object;
        row.body.Position = new Vector3(20 * rows.IndexOf(row), 0, 0);
    }

    /// <summary>What hangs needs a piece of wall, at the back of its room.</summary>
    static void OnWall(Interiors home, Item item, Vector3 at)
    {
        (item.wall, item.t) = (1, at.X);
        // The strip overlaps the piece by 0.01 on either side and ends at its Z, so that the piece
        // hangs before the plaster and not in it.
        home.joiner.BoxRaw(at - new Vector3(item.w / 2 + 0.01f, 0, 0.012f), at + new Vector3(item.w / 2 + 0.01f, 0.4f, 0), Interiors.Plaster, Interiors.Kind.Plaster);
    }

    /// <summary>
    /// These shader values are global and hold for one row at a time, so they are set anew for each
    /// picture. Positions are in the row's own space, like the mesh. A look that Build did not
    /// register throws at the lookup.
    /// </summary>
    public override void Before(Look look)
    {
        var row = shown[look];
        names = [.. row.names.Select(n => (row.body.LocalToWorld.Point(n.At + new Vector3(0, 0, row.depth + 0.05f)), n.Name))];

        var (home, middle, night) = (row.home, -row.length / 2, look.Hour > 18);
        ShaderGlobals.Set("_CutW2L", row.body.WorldToLocal);
        ShaderGlobals.Set("_InRoomLo", [new(-4, -0.1f, -4, 0)]);
        // The last number is the count of boxes, capped at the 96 to which the two box lists below
        // are padded.
        ShaderGlobals.Set("_InRoomHi", [new(4, 2, 4, Math.Min(home.joiner.boxC.Count, 96))]);
        ShaderGlobals.Set("_InRoomN", 1);
        // One window for the front row and one for the back, 0.3 before it. At night both stay
        // listed, but the count below is 0.
        ShaderGlobals.Set("_InWinA", [new(middle, 0.6f, 0.6f, 0), new(middle, 0.9f, -row.behind + 0.3f, 0)]);
        ShaderGlobals.Set("_InWinB", [new(0.8f, 0.5f, 0, 3), new(0.8f, 0.4f, 0, 3)]);
        ShaderGlobals.Set("_InWinN", night ? 0 : 2);
        ShaderGlobals.Set("_InBoxC", Interiors.Pad(home.joiner.boxC, 96).ToArray());
        ShaderGlobals.Set("_InBoxH", Interiors.Pad([.. home.joiner.boxH.Select(static (half, i) => half with { W = i + 1 })], 96).ToArray());
        ShaderGlobals.Set("_InBounce", [new(0.2f, 0, 0, 0)]);
        ShaderGlobals.Set("_InLight", new Vector4(1.55f, 0.42f, 1, 3));

        List<Vector4> lamps = [];
        if (night)
        {
            // More lamps burn here than in any room.
            lamps = [new Vector4(middle + 0.2f, 0.5f, 0.3f, 0.8f), new Vector4(middle - 0.2f, 0.5f, -row.behind + 0.4f, 0.8f)];
            // The pieces' own lamps burn at a fifth of their strength, beside the two added above.
            lamps.AddRange(home.joiner.lamps.Select(l => new Vector4(l.at, l.strength * 0.2f)));
        }
        ShaderGlobals.Set("_InLamp", Interiors.Pad(lamps, 24).ToArray());
        ShaderGlobals.Set("_InLampRoom", new Vector4[24]);
    }
}
