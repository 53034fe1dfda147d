/*
 * Builds a house's walls from text: a side has one line for each storey, parted by slashes, and a
 * letter stands for a cell of wall, opening or gap. Raise settles the texts and finds the lowest
 * storey with a gap, then hands each wall to a Side, which reads the letters into Opening records,
 * cuts the storeys into upright strips around them and has Openings fill the holes. UpperEdge
 * gives the line along which a wall ends. After the walls comes Ruin if a storey has a gap,
 * otherwise the roof.
 */
namespace Reedhaven.Workshop;

/// <summary>Raises the walls of a <see cref="Body"/> with their thickness, their openings and the edge at which they have broken.</summary>
static class Masonry
{
    public const float Thick = 0.3f;

    public static void Raise(Sculpture s, Body h)
    {
        // Off is the way from the centre of the house to the wall's outer face. A null text is
        // replaced by Plain, which writes three letters for every full 3 of length: a back 10 long
        // gets "#w##d####" on the ground and "v###k##w#" above it. The search for gaps indexes the
        // lines by storey, so a text must not have fewer lines than that search reaches.
        var sides = new (float Turn, string Text, float Length, float Off)[]
        {
            (0, h.Front, h.Wide, h.Deep / 2), (180, h.Back ?? Plain(h.Wide, h.Storeys, true), h.Wide, h.Deep / 2),
            (90, h.Left ?? Plain(h.Deep, h.Storeys, false), h.Deep, h.Wide / 2), (270, h.Right ?? Plain(h.Deep, h.Storeys, false), h.Deep, h.Wide / 2),
        };
        // Below the first gap the rooms are closed; above it one looks in from the sky.
        var closed = 0;
        while (closed < h.Storeys && Array.TrueForAll(sides, side => side.Text == "" || !side.Text.Split('/')[closed].Contains('.'))) closed++;

        foreach (var (turn, text, length, off) in sides)
        {
            if (text == "") continue;
            // Once turned, the walls are all built alike, with x along them and the outer face at
            // -off. The level of the first open storey goes along, because from there upwards the
            // inner side can be seen.
            using (s.Turned(turn)) new Side(s, h, text.Split('/'), length, -off, UpperEdge(s, h, turn, length), h.Level(closed)).Build();
        }
        if (closed < h.Storeys) Ruin(s, h, closed);
        else Roofs.Lay(s, h);
    }

    /// <summary>A back is a back: one door and small windows, some of them bricked up.</summary>
    static string Plain(float length, int storeys, bool isBack) => string.Join('/', Enumerable.Range(0, storeys).Select(f =>
        string.Concat(Enumerable.Range(0, Math.Max(1, (int)(length / 3))).Select(i => isBack && f == 0 && i == 1 ? "#d#" : ((i * 2 + f) % 5) switch { 0 => "#w#", 1 => "v##", 3 => "#k#", _ => "###" }))));

    /// <summary>
    /// The points run from left to right, with heights from the foot of the house. Two points with
    /// the same X make an upright step, and Edge relies on that form.
    /// </summary>
    static (float X, float Y)[] UpperEdge(Sculpture s, Body h, float turn, float length)
    {
        float l = length / 2, y = h.Height;
        bool front = turn == 0, end = turn is 0 or 180;
        if (front && h.Crest is { } crest) return [.. crest.Select(p => (p.X, y + p.Y))];
        switch (h.Top)
        {
            case Body.Cover.Gable when !end:
            case Body.Cover.GableToStreet when end:
                return [(-l, y), (0, y + h.Rise), (l, y)];
            case Body.Cover.Shed:
                // High at the street, low behind
                return front ? [(-l, y + h.Rise), (l, y + h.Rise)] : end ? [(-l, y), (l, y)] : turn == 90 ? [(-l, y), (l, y + h.Rise)] : [(-l, y + h.Rise), (l, y)];
            case Body.Cover.Flat:
                if (h.Parapet <= 0 || front || length < 5) return [(-l, y + h.Parapet), (l, y + h.Parapet)];
                // Somewhere the edge has lost its stones.
                float at = s.Chance(-0.7f, 0.4f) * l, wide = s.Chance(0.6f, 1.6f), low = y + h.Parapet * s.Chance(0.2f, 0.6f), all = y + h.Parapet;
                // With y at 6, a parapet of 1 and a factor of 0.4, the edge drops from 7 to 6.4,
                // climbs to 6.7 after 0.6 of the breach and returns to 7 at its end.
                return [(-l, all), (at, all), (at, low), (at + wide * 0.6f, low), (at + wide * 0.6f, (low + all) / 2), (at + wide, (low + all) / 2), (at + wide, all), (l, all)];
            default:
                return [(-l, y), (l, y)];
        }
    }

    /// <summary>What stands open: the floor with rubble, the stumps of the inner walls, and the corner that has kept its roof.</summary>
    static void Ruin(Sculpture s, Body h, int closed)
    {
        float y = h.Level(closed), w = h.Wide - 0.1f, d = h.Deep - 0.1f;
        s.Skin = closed == 0 ? Ruined.Concrete("#8d8474") : Ruined.Concrete("#958b7b");
        Roofs.Slab(s, -w / 2, -d / 2, w / 2, d / 2, y + 0.02f, 0.25f);
        for (var i = 0; i < 3; i++) Heaps.Rubble(s, new(s.Chance(-0.36f, 0.36f) * w, y, s.Chance(-0.36f, 0.36f) * d), s.Chance(0.5f, 1), 7);
        // Inner walls
        var tall = h.Height - y;
        foreach (var (turn, length, off) in ((float, float, float)[])[(0, w, s.Chance(-0.1f, 0.15f) * d), (90, d, s.Chance(-0.2f, 0.2f) * w)])
            using (s.Turned(turn))
                for (float x = -length / 2 + 0.3f, step; x < length / 2 - 0.3f; x += step)
                {
                    // Drawn before the chance to skip, because the loop moves on by it even where
                    // no stump is built.
                    step = s.Chance(0.5f, 1.1f);
                    var rim = MathF.Abs(x) / (length / 2);
                    // rim is 0 in the middle and near 1 at the outer walls, so the stumps rise
                    // towards the ends: at 0.8 they gain (0.8 - 0.55) * 4 = 1. The cap keeps them
                    // 0.4 below the height of the house.
                    var top = MathF.Min(tall - 0.4f, s.Chance(0.15f, 0.5f) + MathF.Max(0, rim - 0.55f) * 4);
                    if (s.Chance() < 0.25f) continue;
                    s.Skin = Ruined.Plaster(h.Inside[closed % h.Inside.Length]);
                    s.Block(x + step / 2, y, off, step, top, 0.14f, Faces.Bottom, 0);
                }
        if (h.Remains is not { } r) return;
        for (var f = closed + 1; f <= h.Storeys; f++)
        {
            s.Skin = f == h.Storeys ? h.Roof : Ruined.Concrete("#958b7b");
            Roofs.Slab(s, r.X0, r.Z0, r.X1, r.Z1, h.Level(f) + 0.02f, 0.25f);
            // Rods that held the missing part
            s.Skin = Ruined.Iron("#6a4a3a");
            for (var k = 0; k < 7; k++)
            {
                // Rods stick out of the broken edge, taken as the X side that lies away from a
                // wall. In a house 10 wide, a rest from -5 to 1 has them at 1 pointing to +x, and
                // one from -1 to 5 has them at -1 pointing to -x.
                float t = k / 6f, x = r.X0 > -h.Wide / 2 + 0.5f ? r.X0 : r.X1, z = Maths.Lerp(r.Z0, r.Z1, t), way = x == r.X0 ? -1 : 1;
                // Where the rest reaches from wall to wall, its free edge is taken to be Z0, so
                // the rods spread along x and point towards the street.
                if (x == r.X1 && r.X1 > h.Wide / 2 - 0.5f) (x, z, way) = (Maths.Lerp(r.X0, r.X1, t), r.Z0, 0);
                Vector3 from = new(x, h.Level(f) - 0.1f, z), outward = way == 0 ? -Vector3.UnitZ : new(way, 0, 0);
                s.Tube([from, from + outward * 0.4f, from + outward * s.Chance(0.5f, 0.9f) - new Vector3(0, s.Chance(0.1f, 0.6f), 0)], 0.022f, 3);
            }
        }
    }

    /// <summary>One wall while it is built; x along it, its outer face at z.</summary>
    sealed class Side(Sculpture s, Body h, string[] lines, float length, float z, (float X, float Y)[] edge, float open)
    {
        readonly List<Opening> openings = [];

        public void Build()
        {
            for (var f = 0; f < lines.Length; f++)
            {
                // Read must come first, since Storey cuts the wall at the openings that Read has
                // just added.
                Read(f);
                Storey(f);
            }
            // A break may run lower than the opening's head, so the wall is measured just inside
            // both ends, and Fill gets the lowest of the three heights.
            foreach (var o in openings) Openings.Fill(s, h, o, z, MathF.Min(o.Y1, MathF.Min(Top(o.X0 + 0.05f), Top(o.X1 - 0.05f))));
            if (h.Cornice > 0) Ledge();
        }

        /// <summary>The wall of one storey, cut wherever an opening or a step in its upper edge begins or ends.</summary>
        void Storey(int f)
        {
            // The highest storey follows the upper edge. Its head lies beyond any height so that
            // ya < head holds and Strip closes the top; a storey below gets a top only where a gap
            // has lowered it.
            var highest = f == lines.Length - 1;
            float foot = h.Level(f), head = highest ? float.MaxValue : h.Level(f + 1);
            var cuts = new List<float> { -length / 2, length / 2 };
            foreach (var o in openings)
                if (o.Storey == f) cuts.AddRange([o.X0, o.X1]);
            if (highest) cuts.AddRange(edge.Select(static p => p.X));
            // A gap cell is also cut at its middle, so that its broken edge can fall in two steps.
            for (var i = 0; i < lines[f].Length; i++)
                if (lines[f][i] == '.')
                    for (var k = 0; k <= 2; k++) cuts.Add(((i + k / 2f) / lines[f].Length - 0.5f) * length);
            cuts.Sort();

            float last = float.NaN, a = cuts[0];
            foreach (var b in cuts)
            {
                // Cuts often coincide, as where gap cells meet, and would give strips without
                // width. The limit is also wider than two of the nudges in Edge, so both ends of a
                // strip are read within it.
                if (b - a < 0.012f) continue;
                var (ya, yb) = highest ? (Edge(a, 1), Edge(b, -1)) : (head, head);
                // In a storey above the gap the remaining height lies below the foot. The clamp
                // that follows lifts it to the foot, and Strip then finds nothing to draw.
                if (Broken((a + b) / 2) is { } low) (ya, yb) = (MathF.Min(ya, low), MathF.Min(yb, low));
                (ya, yb) = (MathF.Max(ya, foot), MathF.Max(yb, foot));
                // Before the first strip last is NaN, for which the comparison is false, so no
                // step is drawn at the wall's end.
                if (MathF.Abs(last - ya) > 0.02f) Step(a, last, ya);
                last = yb;
                Strip(f, a, b, ya, yb, ya < head);
                a = b;
            }
        }

        void Read(int f)
        {
            var line = lines[f];
            float cell = length / line.Length, foot = h.Level(f), tall = h.Level(f + 1) - foot;
            for (var i = 0; i < line.Length; i++)
            {
                var kind = line[i];
                if (kind is '#' or '.') continue;
                var from = i;
                // A run of one capital is a single opening. On a wall 9 long, "#GG" has cells of
                // 3: its middle is ((1 + 3) / 2 / 3 - 0.5) * 9 = 1.5 and its width 2 * 3 - 0.16 =
                // 5.84. A run of D is one door too, but keeps its measured width.
                if (char.IsUpper(kind)) while (i + 1 < line.Length && line[i + 1] == kind) i++;
                // These four take the size of the house's own window, so h.Window must be a letter
                // that Measure knows, which w is not.
                var (wide, sill, head) = Openings.Measure(kind is 'w' or 'b' or 'k' or 'o' ? h.Window : kind, tall);
                var middle = ((from + i + 1) / 2f / line.Length - 0.5f) * length;
                if (char.IsUpper(kind) && kind != 'D') wide = (i + 1 - from) * cell - 0.16f;
                var opening = new Opening(kind is 'w' ? h.Window : kind, f, middle - wide / 2, middle + wide / 2, foot + sill, foot + MathF.Min(head, tall - 0.3f));
                // Strips expect the openings of a storey to stand side by side, so a text with
                // cells too narrow for its letters is refused.
                if (openings.Count > 0 && openings[^1].Storey == f && openings[^1].X1 > opening.X0 + 0.01f) throw new FormatException($"Openings of \"{line}\" overlap at {from}");
                openings.Add(opening);
            }
        }

        float Top(float x) => Broken(x) is { } low ? MathF.Min(low, Edge(x, 1)) : Edge(x, 1);

        /// <summary>The height of the whole wall; where it has a step, on the side asked for.</summary>
        float Edge(float x, int side)
        {
            // At a step two heights share one x, and the nudge chooses between them. With points
            // (1, 7), (1, 6.3) and (5, 6.3), side -1 reads at 0.996 and gets 7, side 1 reads at
            // 1.004 and gets 6.3. The upright piece itself is passed over, as it would divide by
            // zero.
            x += 0.004f * side;
            for (var i = 1; i < edge.Length; i++)
                if (x <= edge[i].X && edge[i].X - edge[i - 1].X > 0.001f)
                    return Maths.Lerp(edge[i - 1].Y, edge[i].Y, Math.Clamp((x - edge[i - 1].X) / (edge[i].X - edge[i - 1].X), 0, 1));
            return edge[^1].Y;
        }

        /// <summary>How high the wall still is where its upper part has gone: it falls in steps from what stands.</summary>
        float? Broken(float x)
        {
            // The search goes upwards, so the lowest gap at x decides, whatever the storeys above
            // it say.
            for (var f = 0; f < lines.Length; f++)
            {
                var line = lines[f];
                var i = Math.Clamp((int)((x / length + 0.5f) * line.Length), 0, line.Length - 1);
                if (line[i] != '.') continue;
                // near becomes the distance from x to the edge of the closest standing cell. If
                // the line is all gaps it stays at 9 and adds no height.
                float cell = length / line.Length, near = 9;
                for (var k = 0; k < line.Length; k++)
                    if (line[k] != '.') near = MathF.Min(near, MathF.Abs(x - ((k + 0.5f) / line.Length - 0.5f) * length) - cell / 2);
                // Taken from the place and not from s.Chance, because Storey and Top both ask for
                // the height and must work from the same break.
                var rough = Noise.Value2(x * 2.3f + z, f * 7.1f + length, 5);
                // With rough and near both 0.5 the sum is 0.1 + 0.225 + 1.15 = 1.475, which rounds
                // to 9 courses of 0.16, or 1.44 above the floor. Beyond about 1.55 the standing
                // wall lends no more height.
                return h.Level(f) + MathF.Round((0.1f + 0.45f * rough + MathF.Max(0, 1.7f - 1.1f * near)) / 0.16f) * 0.16f;
            }
            return null;
        }

        /// <summary>The upright side of a step in the upper edge.</summary>
        void Step(float x, float before, float after)
        {
            if (float.IsNaN(before)) return;
            s.Skin = h.Wall.Darker(0.15f);
            // The upright face belongs to the taller strip and looks over the lower one: to the
            // left where the wall rises, to the right where it falls.
            var (low, high, way) = before < after ? (before, after, -1) : (after, before, 1);
            s.Panel(new(x, low, z), new(x, low, z + Thick), new(x, high, z + Thick), new(x, high, z), new(way, 0, 0));
        }

        void Strip(int f, float a, float b, float ya, float yb, bool ends)
        {
            float low = h.Level(f), middle = (a + b) / 2;
            foreach (var o in openings)
            {
                // Strips are cut at the ends of openings, so the middle is enough to tell whether
                // one covers this strip. An opening that starts above the broken edge leaves no
                // hole.
                if (o.Storey != f || o.X0 > middle || o.X1 < middle || o.Y0 >= MathF.Min(ya, yb)) continue;
                Face(low, o.Y0, o.Y0);
                low = o.Y1;
            }
            if (low >= MathF.Min(ya, yb)) return;
            Face(low, ya, yb);
            if (!ends) return;
            // The top leans a little, for the rain and so that nobody takes it for a roof.
            s.Skin = h.Wall.Darker(0.12f);
            s.Panel(new(a, ya, z), new(b, yb, z), new(b, yb, z + Thick), new(a, ya, z + Thick), new((ya - yb) / (b - a), 1, 0.5f));

            void Face(float y, float ta, float tb)
            {
                if (MathF.Max(ta, tb) - y < 0.01f) return;
                // Rows of points on which things can hang, and which catch the shade of corners
                Rows(h.Wall, y, ta, tb, 0, f == 0 ? 1.7f : 3);
                // The inner side, where one sees it: the room in its own colour, the parapet in that of the wall
                var roof = MathF.Max(y, MathF.Max(open, h.Height));
                // Inner walls are drawn only when the house is open below its full height, and
                // only from the open floor up. What rises above h.Height, such as a parapet, keeps
                // the wall's own skin on its inner side.
                if (y < h.Height && open < h.Height - 0.1f)
                    Rows(Ruined.Plaster(h.Inside[f % h.Inside.Length]), MathF.Max(y, open), MathF.Min(ta, h.Height), MathF.Min(tb, h.Height), Thick, 3);
                Rows(h.Wall, roof, ta, tb, Thick, 3);
            }

            void Rows(Skin skin, float y, float ta, float tb, float deep, float high)
            {
                if (MathF.Max(ta, tb) <= y + 0.01f) return;
                (ta, tb) = (MathF.Max(ta, y), MathF.Max(tb, y));
                s.Skin = skin;
                // A face from 0 to 3.2 with high at 1.7 gets two rows of 1.6. The lower end is
                // what counts, so under a slope the rows are taller at the other end.
                var rows = Math.Max(1, (int)MathF.Ceiling((MathF.Min(ta, tb) - y) / high));
                for (var i = 0; i < rows; i++)
                {
                    float p = (float)i / rows, q = (i + 1f) / rows, at = z + deep;
                    s.Panel(new(a, Maths.Lerp(y, ta, p), at), new(b, Maths.Lerp(y, tb, p), at), new(b, Maths.Lerp(y, tb, q), at),
                        new(a, Maths.Lerp(y, ta, q), at), deep > 0 ? Vector3.UnitZ : -Vector3.UnitZ);
                }
            }
        }

        /// <summary>A narrow band under the roof, broken off in places.</summary>
        void Ledge()
        {
            if (h.Top != Body.Cover.Flat) return;
            s.Skin = h.Trim;
            var parts = Math.Max(2, (int)(length / 2.2f));
            for (var i = 0; i < parts; i++)
            {
                float a = (i / (float)parts - 0.5f) * length, b = ((i + 1f) / parts - 0.5f) * length;
                // A piece is left out where the wall beneath either end no longer reaches
                // h.Height, since it would hang in the air, and now and then by chance.
                if (MathF.Min(Top(a + 0.03f), Top(b - 0.03f)) < h.Height || s.Chance() < 0.06f) continue;
                Openings.Sill(s, (a + b) / 2, h.Height - 0.12f, z, b - a, 0.2f, h.Cornice);
            }
        }
    }
}
