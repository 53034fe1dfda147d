/*
 * Builds ruined houses from a table of plans. An entry in All calls Make with a Plan, and Make
 * splits the wall strings into storeys, draws the four walls bay by bay, lays the slabs between
 * storeys and has Cover put on the roof. Bay cuts the opening that a letter asks for and hands it
 * to Close, which fills it. Walls are drawn as if each were the front, at negative z, and turned
 * into place. The Sculpture carries the current Skin from call to call, so a step sets the skin
 * before it draws.
 */
namespace Reedhaven.Workshop;

/// <summary>
/// Ruined buildings, told as plans: a grid of bays, and for each wall a line of letters for each floor from the ground up.
/// # wall, w window, W shop window, D door, R shutter, b boarded window, o hole, . nothing left.
/// Doors are 0.9 × 2.05 m in every street.
/// </summary>
static class Plans
{
    static readonly Skin Stone = Ruined.Concrete("#b3aa99"), Felt = Ruined.Felt();

    /// <summary>
    /// The lambdas run only when an entry's Make is called, so filling this table builds no
    /// geometry.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.brick-house",    s => Make(s, new(2, 2, 2.55f, 3.1f, "Dw/ww") { Back = "wD/w#", Wall = Ruined.Brick("#8a5a45"), Trim = Stone, Top = Ruined.Felt("#6b4a3e"), Roof = Roof.Gable, Cornice = false })),
        ("apoc.farmhouse",      s => Make(s, new(4, 4, 2.8f, 2.8f, "wDwb/w##w") { Back = "wDww/w##w", Wall = Ruined.Boards("#b9ae98"), Trim = Ruined.Wood("#cfc4ac"), Top = Ruined.Sheet("#8a5a48"), Roof = Roof.Gable, Cornice = false })),
        ("apoc.shack-a",        s => Make(s, new(2, 2, 2.6f, 2.5f, "Db") { Back = "#w", Left = "#w", Right = "b#", Wall = Ruined.Sheet("#93978f"), Trim = Ruined.Wood(), Top = Ruined.Sheet("#9a7058"), Roof = Roof.Shed, Cornice = false })),
        ("apoc.shack-b",        s => Make(s, new(3, 2, 1.95f, 2.5f, "bD#") { Back = "###", Left = "w#", Right = "##", Wall = Ruined.Boards("#97835f"), Trim = Ruined.Wood(), Top = Ruined.Sheet("#7d8a8c"), Roof = Roof.Shed, Cornice = false })),
        ("td.TD_Building_01",   s => Make(s, new(6, 3, 3, 2.9f, "wDwwDw/wwbwww/wwwwbw/.wwwww") { Back = "wwDwww/wwwwww/wwwwww/wwwww.", Right = "w#w/w#w/w#w/w##", Left = "w#w/w#w/w#w/...", Wall = Ruined.Concrete("#b5ad9b"), Trim = Ruined.Concrete("#9a9384"), Top = Felt })),
        ("td.TD_Building_02",   s => Make(s, new(4, 4, 3, 3, "RDRW/owww/..ww") { Back = "wDww/wwww/ww..", Left = "w#ww/w#ww/....", Right = "w#w#/wwwo/w#w#", Wall = Ruined.Plaster("#b79c7c"), Trim = Stone, Top = Felt })),
        ("ind.industrial-hall", s => Make(s, new(5, 3, 3.6f, 4.6f, "WRWWw") { Back = "wRww#", Wall = Ruined.Brick("#855644"), Trim = Ruined.Iron(), Top = Ruined.Sheet("#7b6f66"), Roof = Roof.Saw })),
        ("td.TD_Hangar",        s => Make(s, new(5, 5, 3.6f, 3, "#RRR#") { Back = "##D##", Left = "#w#w#", Right = "#w#w#", Wall = Ruined.Sheet("#7f8879"), Trim = Ruined.Iron(), Top = Ruined.Sheet("#8c8f86"), Roof = Roof.Vault, Cornice = false })),
    ];

    /// <summary>
    /// Flat stands first and so has the value zero, which makes it the roof of a Plan that names
    /// none.
    /// </summary>
    public enum Roof { Flat, Gable, Shed, Saw, Vault }

    /// <summary>
    /// Front sets the number of storeys by its slashes. The other walls need as many storeys, with
    /// Wide letters a storey for front and back and Deep letters for the sides; a shorter line
    /// fails with an index out of range. The initialisers below run through this constructor only,
    /// so default(Plan) would have no parapet, no cornice and a null Front.
    /// </summary>
    public readonly record struct Plan(int Wide, int Deep, float Bay, float Floor, string Front)
    {
        public string? Back { get; init; }
        public string? Left { get; init; }
        public string? Right { get; init; }
        public Roof Roof { get; init; }
        public Skin Wall { get; init; }
        public Skin Trim { get; init; }
        public Skin Top { get; init; }
        /// <summary>
        /// Read for flat roofs only; zero or less leaves the parapet out.
        /// </summary>
        public float Parapet { get; init; } = 0.7f;
        public string? Sign { get; init; }
        public bool Awning { get; init; }
        public bool Cornice { get; init; } = true;
    }

    public static void Make(Sculpture s, Plan h)
    {
        var front = h.Front.Split('/');
        var floors = front.Length;
        string[] back = (h.Back ?? h.Front).Split('/'), left = (h.Left ?? Side(h)).Split('/'), right = (h.Right ?? Side(h)).Split('/');
        float w = h.Wide * h.Bay, d = h.Deep * h.Bay, top = floors * h.Floor;

        // Which bays of a storey still stand. Each wall reads from left to right as one stands before it.
        bool Stands(int f, int x, int z)
        {
            // x and z count bays in the front's frame, so back and left are read backwards to meet
            // the turned walls. A gap in one wall takes only the cell behind it; gaps in both
            // opposite walls take the whole row between them. With "..ww" in front and "ww.."
            // behind, x = 0 reads '.' in both, so that row is gone at any depth.
            char a = front[f][x], b = back[f][h.Wide - 1 - x], l = left[f][h.Deep - 1 - z], r = right[f][z];
            if (a == '.' && (z == 0 || b == '.') || b == '.' && z == h.Deep - 1) return false;
            return !(l == '.' && (x == 0 || r == '.') || r == '.' && x == h.Wide - 1);
        }
        // One '.' in any of the four walls is enough to make a storey count as broken.
        bool IsWhole(int f) => !(front[f] + back[f] + left[f] + right[f]).Contains('.');

        // off is half the depth for front and back and half the width for the sides, since each
        // wall stands at -off before it is turned. Bay centres lie evenly about zero: four bays of
        // 3 m give -4.5, -1.5, 1.5 and 4.5. A bay is highest on the last storey or under a gap,
        // and the test for the last storey comes first so that lines[f + 1] is not read past the
        // end.
        foreach (var (turn, lines, bays, off) in ((float, string[], int, float)[])[(0, front, h.Wide, d / 2), (180, back, h.Wide, d / 2), (90, left, h.Deep, w / 2), (270, right, h.Deep, w / 2)])
            using (s.Turned(turn))
                for (var f = 0; f < floors; f++)
                    for (var i = 0; i < bays; i++)
                        Bay(s, h, lines[f][i], (i - (bays - 1) / 2f) * h.Bay, f * h.Floor, -off, f, f == floors - 1 || lines[f + 1][i] == '.');

        // Floors, where the storey below them stands; rubble lies where the one above has fallen
        for (var f = 0; f <= floors; f++)
        {
            // Level f = floors is the roof slab. Other roof shapes are made by Cover and need
            // none.
            if (f == floors && h.Roof != Roof.Flat) break;
            s.Skin = f == floors ? h.Top : Ruined.Concrete("#77706a");
            // Over a whole storey one box does for the entire slab; over a broken one the loop
            // below lays a piece for each bay that stands. Testing f == 0 first keeps IsWhole from
            // being asked for storey -1.
            if (f == 0 || IsWhole(f - 1)) s.Box(0, f * h.Floor - 0.1f, 0, w - 0.05f, 0.24f, d - 0.05f, f == floors ? Faces.Top : Faces.None, 0);
            // Sand lies along the edges of a roof, so it needs points in the middle too.
            if (f == floors && IsWhole(f - 1)) s.Surface(h.Wide + 2, h.Deep + 2, (u, v) => new((u - 0.5f) * (w - 0.05f), top + 0.02f, (0.5f - v) * (d - 0.05f)));
            for (var x = 0; x < h.Wide; x++)
                for (var z = 0; z < h.Deep; z++)
                {
                    // A slab piece needs the storey below it, so what counts here is f - 1; the
                    // ground has its slab already.
                    if (f == 0 || !Stands(f - 1, x, z)) continue;
                    var at = new Vector3((x - (h.Wide - 1) / 2f) * h.Bay, f * h.Floor - 0.1f, (z - (h.Deep - 1) / 2f) * h.Bay);
                    // Pulling the centres in by 1.5 percent draws the outer edges of the pieces
                    // back from the wall faces.
                    if (!IsWhole(f - 1)) s.Box(at.X * 0.985f, at.Y, at.Z * 0.985f, h.Bay, 0.24f, h.Bay, Faces.None, 0);
                    // at.Y is the middle of a slab 0.24 thick, so adding 0.12 sets the rubble on
                    // its top.
                    if (f < floors && !Stands(f, x, z) && s.Chance() < 0.7f) Heaps.Rubble(s, at + new Vector3(0, 0.12f, 0), 0.5f, 5);
                    // Puts the slab's skin back for the next bay, as Rubble may have left another.
                    s.Skin = f == floors ? h.Top : Ruined.Concrete("#77706a");
                }
        }

        // What hides that nobody has built the rooms; not where one would look down on it
        var whole = Enumerable.Range(0, floors).TakeWhile(IsWhole).Count();
        s.Skin = Ruined.Dark;
        // The dark core reaches only through the unbroken storeys counted from the ground. Two
        // storeys of 3 m give 5.6 m from a base at 0.1, which ends just under the slab at 6 m. In
        // a house two bays wide, w - 2 * Bay is zero, so the 30 percent keeps a core there.
        if (whole > 0) s.Block(0, 0.1f, 0, MathF.Max(w - 2 * h.Bay, w * 0.3f), whole * h.Floor - 0.4f, MathF.Max(d - 2 * h.Bay, d * 0.3f), Faces.Bottom, 0);
        // Cover relies on this order: front, back, left, right.
        Cover(s, h, w, d, top, [front[^1], back[^1], left[^1], right[^1]]);
        if (h.Sign is { } sign)
        {
            s.Skin = Ruined.Painted(sign);
            s.Box(0, h.Floor - 0.15f, -d / 2 - 0.16f, w * 0.82f, 0.62f, 0.12f, Faces.Front, 0.02f);
        }
        if (h.Awning)
        {
            s.Skin = Ruined.Soft("#8a5148");
            for (var i = 0; i < h.Wide; i++)
                if (s.Chance() < 0.8f)
                {
                    // x and hang are drawn once for a bay, outside the lambda, so that the points
                    // of one cloth agree. The cloth drops 0.55 m at u = 0 and up to 0.35 m more at
                    // u = 1, which makes it hang askew.
                    var x = (i - (h.Wide - 1) / 2f) * h.Bay;
                    var hang = s.Chance(0, 0.35f);
                    s.Surface(4, 2, (u, v) => new(x + (0.5f - u) * h.Bay * 0.94f, h.Floor - 0.62f - v * (0.55f + hang * u) + 0.05f * MathF.Sin(u * 12), -d / 2 - 0.05f - 1.1f * v), true);
                }
        }
    }

    /// <summary>
    /// Makes side walls as a chequer of windows and plain wall: with Deep = 4, storey 0 is "w#w#"
    /// and storey 1 "#w#w". It has no '.', so a side left out never breaks a storey.
    /// </summary>
    static string Side(Plan h)
    {
        var lines = h.Front.Split('/');
        return string.Join('/', lines.Select((l, f) => string.Concat(Enumerable.Range(0, h.Deep).Select(i => (i + f) % 2 == 0 ? 'w' : '#'))));
    }

    /// <summary>One bay of a wall: the wall around its opening, the reveal, what closes it, and the inner side.</summary>
    static void Bay(Sculpture s, Plan h, char kind, float x, float y, float z, int floor, bool highest)
    {
        if (kind == '.') return;
        float b = h.Bay / 2, t = h.Floor, thick = 0.28f;
        // Half the width of the opening, then its lower and upper edge above the floor. The door's
        // fixed 0.45 and 2.07 need a bay wider than 0.9 and a storey higher than 2.07. Windows
        // shrink with small bays: one of 1.95 gives 0.585 instead of 0.62. Letters not listed, 'w'
        // and 'b' among them, get the window's opening.
        var (ow, o0, o1) = kind switch
        {
            'W' => (b * 0.86f, 0.55f, t * 0.8f),
            'R' => (b * 0.84f, 0.02f, t * 0.82f),
            'D' => (0.45f, 0.02f, 2.07f),
            'o' => (b * 0.72f, t * 0.12f, t * 0.86f),
            '#' => (0f, 0f, 0f),
            _ => (MathF.Min(0.62f, b * 0.6f), 0.95f, MathF.Min(2.35f, t * 0.8f)),
        };
        s.Skin = h.Wall;
        // A half width of zero marks a wall without an opening, which needs neither reveal nor
        // Close.
        if (ow == 0) Face(x - b, x + b, y, y + t);
        else
        {
            Face(x - b, x - ow, y, y + t);
            Face(x + ow, x + b, y, y + t);
            // Doors, shutters and the like start at 0.02, too low for a strip of wall beneath
            // them.
            if (o0 > 0.1f) Face(x - ow, x + ow, y, y + o0);
            Face(x - ow, x + ow, y + o1, y + t);
            // Reveal
            Vector3 a = new(x - ow, y + o0, z), c = new(x + ow, y + o1, z), back = new(0, 0, thick);
            Vector3 p1 = a, p2 = new(c.X, a.Y, z), p3 = c, p4 = new(a.X, c.Y, z);
            s.Panel(p1, p1 + back, p2 + back, p2, Vector3.UnitY);
            s.Panel(p4, p4 + back, p3 + back, p3, -Vector3.UnitY);
            s.Panel(p1, p1 + back, p4 + back, p4, Vector3.UnitX);
            s.Panel(p2, p2 + back, p3 + back, p3, -Vector3.UnitX);
            Close(s, h, kind, x, y + o0, y + o1, z, ow);
        }
        // The wall has an inner side where one can see it.
        if (kind == 'o' || highest) { s.Skin = Ruined.Plaster("#a89f8c"); s.Panel(new(x - b, y, z + thick), new(x + b, y, z + thick), new(x + b, y + t, z + thick), new(x - b, y + t, z + thick), Vector3.UnitZ); }
        // highest is also true under a gap, so the trim follows a broken top edge down. On the
        // ground storey shop windows and shutters get it too, whatever stands above.
        if (h.Cornice && (highest || floor == 0 && kind is 'W' or 'R'))
        {
            s.Skin = h.Trim;
            s.Box(x, y + t - 0.09f, z - 0.06f, h.Bay + 0.01f, 0.2f, 0.16f, Faces.Front, 0.02f);
        }

        void Face(float x0, float x1, float y0, float y1)
        {
            // Points half way up, where things can hang on the wall
            var m = y1 - y0 > 2 ? (y0 + y1) / 2 : y1;
            s.Panel(new(x0, y0, z), new(x1, y0, z), new(x1, m, z), new(x0, m, z), -Vector3.UnitZ);
            // Faces up to 2 m high have m equal to y1 and are done with one panel.
            if (m < y1) s.Panel(new(x0, m, z), new(x1, m, z), new(x1, y1, z), new(x0, y1, z), -Vector3.UnitZ);
        }
    }

    /// <summary>
    /// y0 and y1 are the opening's edges in the house's own heights, no longer above the floor, and
    /// ow is half its width. The cases for 'o', 'R', 'D' and 'b' return; other letters go on to the
    /// glass below.
    /// </summary>
    static void Close(Sculpture s, Plan h, char kind, float x, float y0, float y1, float z, float ow)
    {
        float w = 2 * ow, m = (y0 + y1) / 2, t = y1 - y0;
        switch (kind)
        {
            case 'o':
                s.Skin = Ruined.Iron("#6a4a3a");
                // The two ends take their x separately, so the bars hang at a slant from the upper
                // edge, and the lower end may lean out of the wall.
                for (var i = 0; i < 3; i++) s.Rod(new(x + s.Chance(-ow, ow), y1, z + 0.15f), new(x + s.Chance(-ow, ow), y1 - s.Chance(0.3f, 0.9f), z - s.Chance(0, 0.35f)), 0.02f, 3);
                Heaps.Rubble(s, new(x, y0 - 0.05f, z + 0.1f), 0.55f, 6);
                return;
            case 'R':
                s.Skin = Ruined.Sheet("#80857f");
                var up = s.Chance() < 0.35f ? s.Chance(0.3f, 1) : 0;
                // A raised shutter is shortened from below: moving the centre up by up / 2 while
                // taking up off the height keeps its top at y1.
                s.Box(x, m + up / 2, z + 0.2f, w, t - up, 0.05f, Faces.Front, 0);
                return;
            case 'D':
                s.Skin = h.Trim;
                s.Box(x, y1 + 0.04f, z + 0.02f, w + 0.16f, 0.1f, 0.12f, Faces.Front);
                s.Skin = Ruined.Wood("#6b4f3a");
                // The origin is put on the edge of the opening and the leaf moved by ow from it,
                // so the door swings about its hinge and not its middle.
                using (s.At(x - ow, m, z + 0.2f, new(0, s.Chance() < 0.4f ? s.Chance(20, 60) : 0, 0))) s.Box(ow, 0, 0, w, t, 0.06f, Faces.None, 0.01f);
                return;
            case 'b':
                s.Skin = Ruined.Wood();
                // The boards' centres lie at 1/8, 3/8, 5/8 and 7/8 of the height, and 0.3 of extra
                // width lets them lap over the wall on both sides.
                for (var i = 0; i < 4; i++)
                    using (s.At(x, y0 + t * (i + 0.5f) / 4, z - 0.02f, new(0, 0, s.Chance(-9, 9)))) s.Box(0, 0, 0, w + 0.3f, 0.2f, 0.04f, Faces.Front, 0.006f);
                return;
        }
        // Glass, broken in places, between bars
        s.Skin = Ruined.Dark;
        // Lies behind the glass at 0.2 but within the wall's 0.28, so a missing pane shows dark.
        s.Panel(new(x - ow, y0, z + 0.26f), new(x + ow, y0, z + 0.26f), new(x + ow, y1, z + 0.26f), new(x - ow, y1, z + 0.26f), -Vector3.UnitZ);
        var panes = kind == 'W' ? 3 : 2;
        for (var i = 0; i < panes; i++)
        {
            if (s.Chance() < 0.35f) continue;
            // A cut of 1 is a whole pane. Otherwise the edge at x1 keeps cut of the height and the
            // one at x0 only 0.6 of that: for 1.4 m and a cut of 0.5, 0.7 m and 0.42 m, a slanting
            // break.
            float x0 = x - ow + w * i / panes, x1 = x0 + w / panes, cut = s.Chance() < 0.4f ? s.Chance(0.2f, 0.7f) : 1;
            s.Skin = Ruined.Glass;
            s.Panel(new(x0, y0, z + 0.2f), new(x1, y0, z + 0.2f), new(x1, y0 + t * cut, z + 0.2f), new(x0, y0 + t * (cut < 1 ? cut * 0.6f : 1), z + 0.2f), -Vector3.UnitZ);
        }
        s.Skin = h.Trim;
        // Runs to panes inclusive, as the bars stand on both sides of each pane.
        for (var i = 0; i <= panes; i++) s.Box(x - ow + w * i / panes, m, z + 0.17f, 0.06f, t, 0.06f, Faces.Front | Faces.Top | Faces.Bottom, 0);
        s.Box(x, y0 - 0.04f, z - 0.03f, w + 0.16f, 0.09f, 0.14f, Faces.Front, 0.015f);
        s.Box(x, m + t * 0.16f, z + 0.17f, w, 0.05f, 0.05f, Faces.Front | Faces.Ends, 0);
    }

    static void Cover(Sculpture s, Plan h, float w, float d, float top, string[] highest)
    {
        switch (h.Roof)
        {
            case Roof.Flat:
                if (h.Parapet <= 0) return;
                s.Skin = h.Wall;
                foreach (var (turn, line, off) in ((float, string, float)[])[(0, highest[0], d / 2), (180, highest[1], d / 2), (90, highest[2], w / 2), (270, highest[3], w / 2)])
                    using (s.Turned(turn))
                        for (var i = 0; i < line.Length; i++)
                        {
                            if (line[i] == '.') continue;
                            // One piece in five is broken down to 15 to 60 percent. A whole piece
                            // keeps the very value of Parapet, so the exact comparison below can
                            // tell the two apart.
                            var tall = s.Chance() < 0.2f ? h.Parapet * s.Chance(0.15f, 0.6f) : h.Parapet;
                            s.Block((i - (line.Length - 1) / 2f) * h.Bay, top, -off + 0.14f, h.Bay, tall, 0.28f, Faces.Bottom | (tall == h.Parapet ? Faces.Ends : Faces.None), 0.015f);
                        }
                return;
            case Roof.Gable:
            case Roof.Shed:
                var rise = h.Roof == Roof.Gable ? d * 0.3f : d * 0.16f;
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    s.Skin = h.Wall;
                    // Panel takes four corners, so the triangle names its tip twice; the shed's
                    // end wall below does the same with its low corner.
                    if (h.Roof == Roof.Gable) { s.Panel(new(side * w / 2, top, -d / 2), new(side * w / 2, top, d / 2), new(side * w / 2, top + rise, 0), new(side * w / 2, top + rise, 0), new(side, 0, 0)); }
                    else s.Panel(new(side * w / 2, top, -d / 2), new(side * w / 2, top, d / 2), new(side * w / 2, top, d / 2), new(side * w / 2, top + rise, -d / 2), new(side, 0, 0));
                }
                s.Skin = h.Top;
                var slopes = h.Roof == Roof.Gable ? 2 : 1;
                // A gable draws the front slope twice, the second time turned by 180; a shed has
                // only the one.
                for (var k = 0; k < slopes; k++)
                    using (s.Turned(k * 180))
                    {
                        // Strips of different age; some have slid down, and rafters show.
                        var strips = Math.Max(3, (int)(w / 1.1f));
                        for (var i = 0; i < strips; i++)
                        {
                            // The strips share the width plus 0.6, which leaves 0.3 over each end
                            // wall. For w = 5.2 there are 4 strips of 1.45.
                            float x0 = (i - strips / 2f) * (w + 0.6f) / strips, wide = (w + 0.6f) / strips, slip = s.Chance() < 0.15f ? s.Chance(0.1f, 0.5f) : 0;
                            if (s.Chance() < 0.07f) continue;
                            Vector3 e = new(0, top - 0.12f, -d / 2 - 0.4f), r = slopes == 2 ? new(0, top + rise + 0.05f, 0) : new(0, top + rise + 0.05f, -d / 2 - 0.3f);
                            // A shed falls the other way, from high at the front to its eaves at
                            // the back.
                            if (slopes == 1) e = new(0, top - 0.02f, d / 2 + 0.4f);
                            var way = Maths.Normalise(e - r);
                            // way points down the slope, so slip moves both ends towards the
                            // eaves. Odd strips are 0.03 thicker, which sets neighbours apart.
                            s.Beam(new Vector3(x0 + wide / 2, 0, 0) + e + way * slip, new Vector3(x0 + wide / 2, 0, 0) + r + way * slip, wide + 0.02f, 0.07f + 0.03f * (i & 1), Above(e - r), Faces.None);
                        }
                        s.Skin = Ruined.Wood("#6e5a45");
                        // One rafter more than there are bays, drawn in even under whole strips,
                        // so that a lost strip uncovers them.
                        for (var i = 0; i <= h.Wide; i++)
                            s.Beam(new((i - h.Wide / 2f) * h.Bay * 0.98f, top - 0.1f, (slopes == 2 ? -1 : 1) * d / 2), slopes == 2 ? new((i - h.Wide / 2f) * h.Bay * 0.98f, top + rise - 0.08f, 0) : new((i - h.Wide / 2f) * h.Bay * 0.98f, top + rise - 0.08f, -d / 2), 0.12f, 0.16f, Above(new(0, -rise, slopes == 2 ? -d / 2 : d)));
                        // The second slope of a gable would otherwise be laid in the rafters'
                        // wood.
                        s.Skin = h.Top;
                    }
                return;
            case Roof.Vault:
                s.Skin = h.Top;
                // u runs across the depth and v along the width, so the sine lifts the middle by
                // 0.26 of the depth: 4.68 m for a depth of 18.
                s.Surface(12, 4, (u, v) => new((v - 0.5f) * (w + 0.3f), top - 0.1f + d * 0.26f * MathF.Sin(u * MathF.PI), (u - 0.5f) * (d + 0.4f)), true);
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                    for (var i = 0; i < 8; i++)
                    {
                        float u0 = i / 8f, u1 = (i + 1) / 8f;
                        // With up = 0 a point lies on the wall's top, with up = 1 just under the
                        // arch, so each pair of u values gives one upright strip of the end wall.
                        Vector3 P(float u, float up) => new(side * w / 2, top + up * (d * 0.26f * MathF.Sin(u * MathF.PI) - 0.06f), (u - 0.5f) * d);
                        s.Panel(P(u0, 0), P(u1, 0), P(u1, 1), P(u0, 1), new(side, 0, 0));
                    }
                return;
            case Roof.Saw:
                for (var i = 0; i < h.Wide; i++)
                {
                    // Each bay is one tooth, rising from x0 to glass standing at x1; a bay of 3.6
                    // gives a rise of 1.512.
                    float x0 = (i - h.Wide / 2f) * h.Bay, x1 = x0 + h.Bay, r = h.Bay * 0.42f;
                    s.Skin = Ruined.Glass;
                    s.Panel(new(x1, top, -d / 2), new(x1, top, d / 2), new(x1, top + r, d / 2), new(x1, top + r, -d / 2), Vector3.UnitX);
                    s.Skin = h.Trim;
                    // Bars stand half a bay apart, both ends included. d is a float and comes
                    // first, so the divisions do not round: d = 10.8 and Deep = 3 give seven bars
                    // 1.8 apart.
                    for (var k = 0; k <= h.Deep * 2; k++) s.Box(x1 + 0.02f, top + r / 2, -d / 2 + d * k / h.Deep / 2, 0.06f, r, 0.07f, Faces.Left, 0);
                    s.Skin = h.Top;
                    s.Panel(new(x0, top, -d / 2 - 0.2f), new(x0, top, d / 2 + 0.2f), new(x1, top + r, d / 2 + 0.2f), new(x1, top + r, -d / 2 - 0.2f), new(-0.4f, 1, 0));
                    s.Skin = h.Wall;
                    foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Panel(new(x0, top, side * d / 2), new(x1, top, side * d / 2), new(x1, top + r, side * d / 2), new(x1, top + r, side * d / 2), new(0, 0, side));
                }
                return;
        }
    }

    /// <summary>The upper side of a slope.</summary>
    static Vector3 Above(Vector3 way)
    {
        // The cross product with x is square to the slope, but its sign depends on which way the
        // slope is given. For (0, -3, -5) it points along (0, -5, 3) and is turned over to (0, 5,
        // -3). A way along x itself would give no direction.
        var up = Maths.Normalise(Vector3.Cross(way, Vector3.UnitX));
        return up.Y < 0 ? -up : up;
    }
}
