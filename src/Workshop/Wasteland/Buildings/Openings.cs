/*
 * Describes the holes in a wall and fills them with doors, glass, shutters, boards or a view into
 * a torn room. Measure turns a letter into a size, from which the wall's builder makes an Opening;
 * once the wall stands, Fill lines the hole and picks the filling by Kind. Here x runs along the
 * wall, z is its outer face and a larger z lies deeper in the house, so the number added to z
 * orders the layers. Black sets skins of its own, so the methods that call it choose theirs again
 * afterwards.
 */
namespace Reedhaven.Workshop;

/// <summary>A hole in a wall, measured along it and from the foot of the house.</summary>
readonly record struct Opening(char Kind, int Storey, float X0, float X1, float Y0, float Y1)
{
    public float Middle => (X0 + X1) / 2;
    public float Width => X1 - X0;
}

/// <summary>Windows, doors and shutters, and what thirty years have left of them. The letters are those of <see cref="Body"/>.</summary>
static class Openings
{
    /// <summary>Width, sill and head of an opening in a storey of this height.</summary>
    public static (float Wide, float Sill, float Head) Measure(char kind, float tall) => kind switch
    {
        's' => (0.9f, 0.9f, 2.45f), 'p' => (1.95f, 0.9f, 2.3f), 't' => (1.5f, 0.9f, 2.3f), 'a' => (1, 1.1f, 3.6f),
        'i' => (0.9f, 0.35f, tall - 0.1f), 'v' => (0.6f, 1.7f, 2.3f), 'l' => (0.9f, 1.4f, 1.65f),
        'd' => (0.9f, 0, 2.05f), 'D' => (1.8f, 0, 2.3f), 'S' => (0, 0.5f, 2.55f), 'G' => (0, 1.2f, tall - 0.7f),
        'B' => (0, tall - 1.15f, tall - 0.4f), 'R' => (0, 0, MathF.Min(3.6f, tall - 0.6f)), 'O' => (0, 0.12f, tall - 0.35f),
        _ => throw new FormatException($"No opening is written \"{kind}\""),
    };

    /// <summary>
    /// top is where the wall ends over this hole, at most o.Y1. A hole cut by a break gets only its
    /// sides and its sill, since a frame or glass would stand up in the open air; one with hardly
    /// any wall left beside it gets nothing.
    /// </summary>
    public static void Fill(Sculpture s, Body h, Opening o, float z, float top)
    {
        if (top <= o.Y0 + 0.1f) return;
        var whole = top > o.Y1 - 0.01f;
        float x0 = o.X0, x1 = o.X1, y0 = o.Y0, y1 = top, depth = Masonry.Thick;
        s.Skin = h.Wall.Darker(0.1f);
        s.Panel(new(x0, y0, z), new(x0, y0, z + depth), new(x0, y1, z + depth), new(x0, y1, z), Vector3.UnitX);
        s.Panel(new(x1, y0, z), new(x1, y0, z + depth), new(x1, y1, z + depth), new(x1, y1, z), -Vector3.UnitX);
        s.Panel(new(x0, y0, z), new(x1, y0, z), new(x1, y0, z + depth), new(x0, y0, z + depth), new(0, 1, -0.4f));
        if (!whole) return;
        s.Panel(new(x0, y1, z), new(x1, y1, z), new(x1, y1, z + depth), new(x0, y1, z + depth), -Vector3.UnitY);

        // The kinds handled here return with their filling complete. Those that fall through are
        // windows, which get the dark, the panes and, for some, a sill.
        switch (o.Kind)
        {
            case 'd' or 'D': Door(s, h, o, z); return;
            case 'R': Shutter(s, h, o, z); return;
            case 'O' or 'o': Torn(s, h, o, z); return;
            case 'k':
                // Bricked up in a hurry, with other bricks
                s.Skin = Ruined.Brick("#94705c");
                s.Panel(new(x0, y0, z + 0.07f), new(x1, y0, z + 0.07f), new(x1, y1, z + 0.07f), new(x0, y1, z + 0.07f), -Vector3.UnitZ);
                Sill(s, o.Middle, y0 - 0.08f, z, o.Width + 0.2f, 0.09f, 0.08f);
                return;
            case 'b':
                Black(s, o, z);
                Planks(s, o, z);
                return;
        }
        Black(s, o, z);
        Panes(s, h, o, z);
        if (o.Kind is 'B' or 'G' or 'l' or 'i') return;
        s.Skin = h.Trim;
        Sill(s, o.Middle, y0 - 0.09f, z, o.Width + 0.22f, 0.1f, 0.11f);
        if (o.Kind is 's' or 'a' && h.Wall.Ages == Ageing.Brick) s.Box(o.Middle, y1 + 0.13f, z - 0.02f, o.Width + 0.3f, 0.22f, 0.05f, Faces.Front | Faces.Top, 0);
    }

    /// <summary>A ledge along a wall whose top sheds the rain.</summary>
    public static void Sill(Sculpture s, float x, float y, float z, float wide, float high, float deep)
    {
        float a = x - wide / 2, b = x + wide / 2, front = z - deep;
        s.Panel(new(a, y, front), new(b, y, front), new(b, y + high, front), new(a, y + high, front), -Vector3.UnitZ);
        // The back edge lies 0.03 above the front one, so the top slopes towards the street.
        s.Panel(new(a, y + high, front), new(b, y + high, front), new(b, y + high + 0.03f, z), new(a, y + high + 0.03f, z), new(0, 1, -0.5f));
        s.Panel(new(a, y, front), new(b, y, front), new(b, y, z), new(a, y, z), -Vector3.UnitY);
        // Shallow ledges higher than 4 go without their two end pieces. A window sill, 0.11 deep,
        // loses them there, while a ledge of 0.13 or more keeps them at any height.
        if (deep < 0.13f && y > 4) return;
        foreach (var (end, way) in ((float, float)[])[(a, -1), (b, 1)])
            s.Panel(new(end, y, front), new(end, y, z), new(end, y + high, z), new(end, y + high, front), new(way, 0, 0));
    }

    /// <summary>A thin bar before a wall that looks to the street; the sculpture's own bars look the other way.</summary>
    public static void Bar(Sculpture s, float x0, float y0, float x1, float y1, float z, float width, float depth = 0.04f)
    {
        // Half a turn about y takes (x, z) to (-x, -z). The ends are therefore handed over negated
        // and land back on x0 and x1, and -depth lands at z + depth.
        using (s.At(0, 0, z, new(0, 180, 0))) s.Bar(-x0, y0, -x1, y1, -depth, width, depth);
    }

    static void Black(Sculpture s, Opening o, float z)
    {
        s.Skin = Ruined.Dark;
        // The dark closes the hole at the wall's inner face, behind the panes at 0.15 and the
        // curtain at 0.24, so that nobody looks into the empty shell.
        s.Panel(new(o.X0, o.Y0, z + Masonry.Thick), new(o.X1, o.Y0, z + Masonry.Thick), new(o.X1, o.Y1, z + Masonry.Thick), new(o.X0, o.Y1, z + Masonry.Thick), -Vector3.UnitZ);
        // Only openings from 0.8 to 2.5 wide can have a curtain. For the others the test stops at
        // the width and s.Chance is not asked, so a change to these limits also changes how many
        // draws are made.
        if (o.Width is < 0.8f or > 2.5f || s.Chance() > 0.3f) return;
        // A curtain that nobody has drawn since
        s.Skin = Ruined.Soft(s.Chance() < 0.5f ? "#b7a58c" : "#9a7f76");
        var (from, to) = s.Chance() < 0.5f ? (o.X0, o.X0 + o.Width * 0.45f) : (o.X1 - o.Width * 0.4f, o.X1);
        var drop = (o.Y1 - o.Y0) * s.Chance(0.6f, 0.95f);
        // The two lower corners hang at different heights, drop and 0.9 of it, which leaves the
        // hem askew.
        s.Panel(new(from, o.Y1 - drop, z + 0.24f), new(to, o.Y1 - drop * 0.9f, z + 0.24f), new(to, o.Y1, z + 0.24f), new(from, o.Y1, z + 0.24f), -Vector3.UnitZ);
    }

    /// <summary>Glass between bars: columns and rows by kind, some panes starred, some with teeth left, some empty.</summary>
    static void Panes(Sculpture s, Body h, Opening o, float z)
    {
        // The wide kinds get as many columns as their width asks for: a G of 5.84 gives 5.84 /
        // 0.75 = 7.8, so 8. The minimum of 2 keeps at least one upright between the outer ones.
        var (columns, rows, bar) = o.Kind switch
        {
            's' => (1, 2, 0.07f), 'a' => (2, 4, 0.06f), 'p' => (2, 2, 0.08f), 't' => (2, 1, 0.08f), 'i' => (2, 3, 0.05f),
            'G' => (Math.Max(2, (int)MathF.Round(o.Width / 0.75f)), 4, 0.05f), 'B' => (Math.Max(2, (int)MathF.Round(o.Width / 1.05f)), 1, 0.06f),
            'S' => (Math.Max(2, (int)MathF.Round(o.Width / 1.25f)), 2, 0.07f), _ => (1, 1, 0.06f),
        };
        float wide = o.Width, tall = o.Y1 - o.Y0, at = z + 0.15f;
        // A t is divided unevenly: at 1.5 wide its panes are 0.99 and 0.51. Up does the same for
        // the rows of S, whose lower pane takes 0.74 of the height. The first and last index still
        // give the edges of the hole.
        float Across(int i) => o.X0 + (o.Kind == 't' && i == 1 ? 0.66f : (float)i / columns) * wide;
        float Up(int j) => o.Y0 + (o.Kind == 'S' && j == 1 ? 0.74f : (float)j / rows) * tall;

        for (var i = 0; i < columns; i++)
            for (var j = 0; j < rows; j++)
            {
                // One draw settles the pane: below 0.3 it is empty, up to 0.55 broken, above that
                // whole. In a G a draw over 0.93 puts a sheet in place of the glass, and as it is
                // also over 0.55 the sheet is whole.
                float x0 = Across(i), x1 = Across(i + 1), y0 = Up(j), y1 = Up(j + 1), fate = s.Chance();
                if (fate < 0.3f) continue;
                s.Skin = o.Kind == 'G' && fate > 0.93f ? Ruined.Sheet("#8f8d84") : Ruined.Glass;
                if (fate > 0.55f) s.Panel(new(x0, y0, at), new(x1, y0, at), new(x1, y1, at), new(x0, y1, at), -Vector3.UnitZ);
                else
                {
                    // Two teeth stay in the frame.
                    float a = s.Chance(0.3f, 0.8f), b = s.Chance(0.3f, 0.7f);
                    s.Panel(new(x0, y0, at), new(x1, y0, at), new(Maths.Lerp(x0, x1, 0.6f), Maths.Lerp(y0, y1, 0.16f), at), new(x0, Maths.Lerp(y0, y1, a), at), -Vector3.UnitZ);
                    s.Panel(new(x1, y1, at), new(x1, Maths.Lerp(y1, y0, b), at), new(Maths.Lerp(x1, x0, 0.2f), Maths.Lerp(y1, y0, b * 0.4f), at),
                        new(Maths.Lerp(x1, x0, b), y1, at), -Vector3.UnitZ);
                }
            }
        s.Skin = o.Kind is 'G' or 'i' or 'B' ? h.Door : h.Trim;
        for (var i = 0; i <= columns; i++) Lath(Across(i), o.Y0, Across(i), o.Y1, at - 0.05f, bar * (i == 0 || i == columns ? 1.5f : 1));
        // The cross bars stand 0.005 nearer the street than the uprights, so that flat ones do not
        // share a plane where they cross. Bars at the rim are half as wide again, as in the line
        // above.
        for (var j = 0; j <= rows; j++) Lath(o.X0, Up(j), o.X1, Up(j), at - 0.055f, bar * (j == 0 || j == rows ? 1.5f : 1));

        // Only at eye level does one see that bars are round.
        void Lath(float x0, float y0, float x1, float y1, float z, float width)
        {
            // Elsewhere a bar is a single flat panel. The comparison x0 == x1 is exact, because an
            // upright passes the same Across(i) for both ends.
            if (o.Storey == 0 && o.Kind is not ('G' or 'B' or 'a')) Bar(s, x0, y0, x1, y1, z, width);
            else if (x0 == x1) s.Panel(new(x0 - width / 2, y0, z), new(x0 + width / 2, y0, z), new(x0 + width / 2, y1, z), new(x0 - width / 2, y1, z), -Vector3.UnitZ);
            else s.Panel(new(x0, y0 - width / 2, z), new(x1, y0 - width / 2, z), new(x1, y0 + width / 2, z), new(x0, y0 + width / 2, z), -Vector3.UnitZ);
        }
    }

    public static void Planks(Sculpture s, Opening o, float z)
    {
        s.Skin = Ruined.Wood(s.Chance() < 0.5f ? "#8a7458" : "#9c8568");
        // A hole 1.4 high has places for 3 boards, and a low one still has 2, before chance leaves
        // some out. The boards are at least 0.15 wider than the hole and shift by no more than
        // 0.05, so before they are tilted both ends lap over the wall.
        var count = Math.Max(2, (int)((o.Y1 - o.Y0) / 0.42f));
        for (var i = 0; i < count; i++)
            if (s.Chance() > 0.12f)
                using (s.At(o.Middle + s.Chance(-0.05f, 0.05f), Maths.Lerp(o.Y0, o.Y1, (i + 0.5f) / count), z - 0.025f, new(0, 0, s.Chance(-8, 8))))
                    s.Box(0, 0, 0, o.Width + s.Chance(0.15f, 0.4f), 0.22f, 0.04f, Faces.Front, 0);
    }

    static void Door(Sculpture s, Body h, Opening o, float z)
    {
        s.Skin = h.Trim;
        foreach (var x in (ReadOnlySpan<float>)[o.X0, o.X1]) Bar(s, x, o.Y0, x, o.Y1, z - 0.02f, 0.13f, 0.04f);
        Bar(s, o.X0 - 0.06f, o.Y1, o.X1 + 0.06f, o.Y1, z - 0.025f, 0.13f, 0.04f);
        Black(s, o, z);
        var leaves = o.Kind == 'D' ? 2 : 1;
        for (var i = 0; i < leaves; i++)
        {
            var wide = o.Width / leaves;
            // Each leaf is built outwards from its hinge, and side turns its x towards the middle
            // of the doorway. The opposite signs of ajar let both leaves of a pair swing to the
            // same side of the wall.
            var hinge = i == 0 ? o.X0 : o.X1;
            var ajar = s.Chance() < 0.35f ? s.Chance(15, 65) : 0;
            s.Skin = h.Door;
            using (s.At(hinge, o.Y0 + 0.02f, z + 0.12f, new(0, i == 0 ? -ajar : ajar, 0)))
            {
                var side = i == 0 ? 1 : -1;
                s.Block(side * wide / 2, 0, 0, wide - 0.02f, o.Y1 - o.Y0 - 0.04f, 0.05f, Faces.Bottom, 0);
                // Two sunken fields, a pane above one, or boards on battens: a house has doors of one kind
                s.Skin = h.Door.Darker(0.3f);
                // The choice rests on the size of the house and not on chance, which is what makes
                // its doors match. A house 10 wide and 8 deep gives 94 % 3 = 1, a sunken field
                // with a pane above it.
                switch ((int)(h.Wide * 7 + h.Deep * 3) % 3)
                {
                    case 0:
                        Field(0.18f, 0.82f, 0.2f, 0.85f);
                        Field(0.18f, 0.82f, 1.05f, 1.85f);
                        break;
                    case 1:
                        Field(0.18f, 0.82f, 0.2f, 0.85f);
                        s.Skin = s.Chance() < 0.5f ? Ruined.Dark : Ruined.Glass;
                        Field(0.2f, 0.8f, 1.05f, 1.8f);
                        break;
                    default:
                        foreach (var at in (ReadOnlySpan<float>)[0.25f, 0.5f, 0.75f]) Field(at - 0.015f, at + 0.015f, 0, o.Y1 - o.Y0 - 0.06f);
                        s.Skin = h.Door.Darker(0.12f);
                        foreach (var foot in (ReadOnlySpan<float>)[0.3f, 1.5f]) s.Box(side * wide / 2, foot + 0.07f, -0.04f, wide * 0.86f, 0.14f, 0.03f, Faces.Front, 0);
                        break;
                }
                // x0 and x1 are shares of the leaf's width counted from the hinge, while y0 and y1
                // are heights above the leaf's foot, so the fields stretch with the width but not
                // with the height.
                void Field(float x0, float x1, float y0, float y1) =>
                    s.Panel(new(side * wide * x0, y0, -0.028f), new(side * wide * x1, y0, -0.028f), new(side * wide * x1, y1, -0.028f),
                    new(side * wide * x0, y1, -0.028f), -Vector3.UnitZ);
                s.Skin = Ruined.Iron();
                // At 0.9 of the width from the hinge, so that on a pair of leaves the two pieces
                // sit close to each other in the middle.
                s.Box(side * wide * 0.9f, 1, -0.05f, 0.04f, 0.14f, 0.05f, Faces.Front, 0);
            }
        }
    }

    /// <summary>Rolled down, or stuck on its way with the dark below it.</summary>
    static void Shutter(Sculpture s, Body h, Opening o, float z)
    {
        Black(s, o, z);
        var stuck = s.Chance() < 0.4f ? s.Chance(0.25f, 1.1f) : 0;
        s.Skin = h.Shutter;
        // Noted before the surface is added, so that Dent starts at the shutter's own points and
        // leaves the wall built earlier alone.
        var since = s.VertexCount;
        // u runs from the right end to the left, and the lower edge hangs askew: with stuck at 1
        // it is 0.85 above the sill at the right and 1.15 at the left. With stuck at 0 it lies
        // straight on the sill.
        s.Surface(3, 4, (u, v) => new(o.X1 - u * o.Width, Maths.Lerp(o.Y0 + stuck * (0.85f + 0.3f * u), o.Y1, v), z + 0.13f));
        if (s.Chance() < 0.5f) s.Dent(since, new(o.Middle + s.Chance(-0.5f, 0.5f), o.Y0 + stuck + 0.6f, z), 1, new(0, 0, 0.12f));
        s.Skin = Ruined.Iron();
        s.Box(o.Middle, o.Y1 - 0.12f, z + 0.06f, o.Width, 0.24f, 0.14f, Faces.Front, 0);
        foreach (var x in (ReadOnlySpan<float>)[o.X0 + 0.04f, o.X1 - 0.04f]) s.Box(x, (o.Y0 + o.Y1) / 2, z + 0.1f, 0.08f, o.Y1 - o.Y0, 0.08f, Faces.Front, 0);
    }

    /// <summary>A hole with the room behind it: a floor, two walls in their own colour, and the dark.</summary>
    static void Torn(Sculpture s, Body h, Opening o, float z)
    {
        // The room begins at the wall's inner face. It is 0.15 wider than the hole on both sides
        // and 0.1 higher, so that its edges stay hidden behind the wall.
        float a = o.X0 - 0.15f, b = o.X1 + 0.15f, near = z + Masonry.Thick, far = near + 1.8f, y0 = o.Y0, y1 = o.Y1 + 0.1f;
        // The storeys take the room colours in turn, by the same index as the inner faces of the
        // walls in Masonry, so a torn room matches them. h.Inside needs at least one colour, or
        // the remainder divides by zero.
        s.Skin = Ruined.Plaster(h.Inside[o.Storey % h.Inside.Length]);
        s.Panel(new(a, y0, near), new(a, y0, far), new(a, y1, far), new(a, y1, near), Vector3.UnitX);
        s.Panel(new(b, y0, near), new(b, y0, far), new(b, y1, far), new(b, y1, near), -Vector3.UnitX);
        s.Panel(new(a, y0, far), new(b, y0, far), new(b, y1, far), new(a, y1, far), -Vector3.UnitZ);
        s.Skin = Ruined.Dark;
        // The dark patch stands 0.02 before the back wall, because two panels in one plane would
        // flicker through each other.
        s.Panel(new(Maths.Lerp(a, b, 0.3f), y0, far - 0.02f), new(Maths.Lerp(a, b, 0.7f), y0, far - 0.02f),
            new(Maths.Lerp(a, b, 0.7f), y0 + 2, far - 0.02f), new(Maths.Lerp(a, b, 0.3f), y0 + 2, far - 0.02f), -Vector3.UnitZ);
        s.Panel(new(a, y1, near), new(b, y1, near), new(b, y1, far), new(a, y1, far), -Vector3.UnitY);
        s.Skin = Ruined.Concrete("#857b6c");
        s.Panel(new(a, y0, near), new(b, y0, near), new(b, y0, far), new(a, y0, far), new(0, 1, -0.4f));
        // The heap's size is held to half the width of the hole, so that a narrow window gets a
        // smaller one.
        Heaps.Rubble(s, new(o.Middle, y0, near + 0.3f), MathF.Min(0.7f, o.Width / 2), 6);
    }
}
