namespace Reedhaven.Workshop;

/// <summary>What makes a house that one house: added later, mended, propped up or blown against it. Heights are those of its foot.</summary>
static class Additions
{
    static readonly Skin iron = Ruined.Iron("#7a7670"), sand = Ruined.Felt("#b79a6b");

    /// <summary>Steps down from a door whose wall stands at z, the highest one level with it.</summary>
    public static void Steps(Sculpture s, float x, float z, float wide, int count, Skin? skin = null)
    {
        s.Skin = skin ?? Ruined.Concrete();
        for (var i = 0; i < count; i++) s.Block(x, 0, z - 0.32f * (i + 0.5f), wide, 0.17f * (count - i), 0.32f, Faces.Bottom | Faces.Front, 0.01f);
    }

    /// <summary>A square chimney with a rim and two pots' worth of dark.</summary>
    public static void Chimney(Sculpture s, float x, float z, float foot, float height, float side = 0.6f, float lean = 2, string colour = "#8c5743")
    {
        using var _ = s.At(x, foot, z, new(lean, 0, -lean));
        s.Skin = Ruined.Brick(colour);
        s.Block(0, 0, 0, side, height, side, Faces.Bottom | Faces.Top, 0.01f);
        s.Block(0, height - 0.22f, 0, side + 0.14f, 0.22f, side + 0.14f, Faces.None, 0.01f);
        s.Skin = Ruined.Dark;
        s.Block(0, height, 0, side * 0.55f, 0.02f, side * 0.55f, Faces.Bottom, 0);
    }

    /// <summary>A small house on a flat roof, where a stair or a lift ends.</summary>
    public static void Hut(Sculpture s, float x, float z, float y, float wide, float deep, float high, Skin wall, Skin roof)
    {
        using var _ = s.At(x, y, z);
        s.Skin = wall;
        s.Block(0, 0, 0, wide, high, deep, Faces.Bottom, 0.01f);
        s.Skin = roof;
        s.Block(0, high, 0, wide + 0.3f, 0.14f, deep + 0.3f, Faces.Bottom, 0.01f);
        s.Skin = Ruined.Wood("#5f4b3a");
        s.Block(0, 0, -deep / 2, 0.8f, MathF.Min(1.9f, high - 0.2f), 0.06f, Faces.Bottom | Faces.Front, 0);
    }

    /// <summary>Cloth on arms, with a tear; no colour leaves the bare arms.</summary>
    public static void Awning(Sculpture s, float x, float y, float z, float wide, float deep, string? colour, float drop = 0.6f)
    {
        s.Skin = iron;
        var arms = Math.Max(2, (int)(wide / 1.6f) + 1);
        for (var i = 0; i < arms; i++)
        {
            var at = x + (i / (arms - 1f) - 0.5f) * wide * 0.97f;
            s.Rod(new(at, y, z), new(at, y - drop, z - deep), 0.03f, 4);
            s.Rod(new(at, y - drop - 0.2f, z), new(at, y - drop, z - deep), 0.025f, 4);
        }
        s.Rod(new(x - wide / 2, y - drop, z - deep), new(x + wide / 2, y - drop, z - deep), 0.03f, 4);
        if (colour == null) return;
        var fields = Math.Max(2, (int)(wide / 0.8f));
        var torn = (int)s.Chance(0, fields);
        for (var i = 0; i < fields; i++)
        {
            s.Skin = Ruined.Soft(i % 2 == 0 ? colour : "#cfc3a8");
            float a = x + ((float)i / fields - 0.5f) * wide, b = a + wide / fields, end = i == torn ? 0.45f : 1;
            s.Surface(2, 3, (u, v) => new(Maths.Lerp(b, a, u), y + 0.04f - v * end * drop - 0.06f * MathF.Sin(v * MathF.PI), z - v * end * deep), true);
            if (i != torn) s.Surface(2, 1, (u, v) => new(Maths.Lerp(b, a, u), y - drop - v * (0.22f + 0.05f * MathF.Sin(u * 6)), z - deep - 0.01f), true);
        }
    }

    /// <summary>The frame of a sign on two posts, with a plate in it or without.</summary>
    public static void Sign(Sculpture s, float x, float y, float z, float wide, float high, string? plate, float post = 0)
    {
        s.Skin = iron;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Beam(new(x + side * wide / 2, y - post, z), new(x + side * wide / 2, y + high, z), 0.09f, 0.09f);
        foreach (var at in (ReadOnlySpan<float>)[y, y + high]) s.Box(x, at, z, wide + 0.1f, 0.09f, 0.11f, Faces.None, 0);
        if (plate == null)
        {
            s.Beam(new(x - wide / 2, y, z + 0.03f), new(x + wide / 2, y + high, z + 0.03f), 0.05f, 0.05f);
            return;
        }
        s.Skin = Ruined.Painted(plate);
        s.Box(x, y + high / 2, z, wide - 0.1f, high - 0.1f, 0.05f, Faces.None, 0);
    }

    /// <summary>A rail along a line of points: a bar above, one half way, and posts.</summary>
    public static void Rail(Sculpture s, ReadOnlySpan<Vector3> path, Skin skin, float high = 1, float gap = 1.3f)
    {
        s.Skin = skin;
        for (var i = 1; i < path.Length; i++)
        {
            Vector3 a = path[i - 1], b = path[i], up = new(0, high, 0);
            s.Rod(a + up, b + up, 0.035f, 4);
            s.Rod(a + up * 0.5f, b + up * 0.5f, 0.022f, 3);
            var posts = Math.Max(1, (int)(Vector3.Distance(a, b) / gap));
            for (var k = 0; k <= posts; k++) s.Rod(Vector3.Lerp(a, b, (float)k / posts), Vector3.Lerp(a, b, (float)k / posts) + up, 0.028f, 4);
        }
    }

    /// <summary>A straight outside stair from its lowest step to the landing, with a rail on its right.</summary>
    public static void Flight(Sculpture s, Vector3 from, Vector3 to, float wide, Skin skin, bool rail = true)
    {
        var steps = Math.Max(2, (int)MathF.Round((to.Y - from.Y) / 0.24f));
        var way = to - from;
        var side = Maths.Normalise(Vector3.Cross(Vector3.UnitY, way)) * wide / 2;
        s.Skin = skin;
        foreach (var edge in (ReadOnlySpan<float>)[-1, 1]) s.Beam(from + side * edge - new Vector3(0, 0.05f, 0), to + side * edge - new Vector3(0, 0.12f, 0), 0.08f, 0.22f);
        for (var i = 1; i <= steps; i++)
            s.Beam(Vector3.Lerp(from, to, (i - 0.4f) / steps) - side, Vector3.Lerp(from, to, (i - 0.4f) / steps) + side, 0.28f, 0.05f);
        if (rail) Rail(s, [from + side, to + side], skin);
    }

    /// <summary>A floor on two arms with a front that is closed in one of several ways.</summary>
    public static void Balcony(Sculpture s, float x, float y, float z, float wide, float deep, char way, string colour)
    {
        s.Skin = Ruined.Concrete("#a59d8d");
        if (way == '|')
        {
            // Only its beams are left.
            foreach (var side in (ReadOnlySpan<float>)[-0.4f, 0.4f]) s.Box(x + side * wide, y - 0.1f, z - deep / 2, 0.14f, 0.18f, deep, Faces.Front, 0);
            return;
        }
        s.Box(x, y - 0.08f, z - deep / 2, wide, 0.16f, deep, Faces.Front, 0);
        if (way == 'r')
        {
            Rail(s, [new(x - wide / 2, y, z), new(x - wide / 2, y, z - deep + 0.05f), new(x + wide / 2, y, z - deep + 0.05f), new(x + wide / 2, y, z)], iron);
            return;
        }
        s.Skin = way == 'b' ? Ruined.Boards("#8f7c5e") : Ruined.Painted(colour);
        s.Block(x, y, z - deep + 0.04f, wide, 0.95f, 0.06f, Faces.Bottom, 0);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Block(x + side * (wide / 2 - 0.03f), y, z - deep / 2, 0.06f, 0.95f, deep, Faces.Bottom, 0);
        if (way == 'g' || way == 'b')
        {
            s.Skin = way == 'g' ? Ruined.Glass : Ruined.Boards("#8f7c5e");
            s.Box(x, y + 1.6f, z - deep + 0.05f, wide - 0.1f, 1.3f, 0.04f, Faces.Front, 0);
            s.Skin = Ruined.Wood("#cfc4ac");
            for (var i = 0; i <= 3; i++) Openings.Bar(s, x + (i / 3f - 0.5f) * wide, y + 0.95f, x + (i / 3f - 0.5f) * wide, y + 2.25f, z - deep - 0.01f, 0.07f, 0.04f);
            Openings.Bar(s, x - wide / 2, y + 2.25f, x + wide / 2, y + 2.25f, z - deep - 0.02f, 0.09f, 0.04f);
        }
        if (way != 'c') return;
        s.Skin = Ruined.Soft("#9c4f45");
        s.Surface(3, 3, (u, v) => new(x + 0.55f - 1.1f * u, y + 1 - 1.3f * v, z - deep - 0.02f - 0.03f * MathF.Sin(u * 9)), true);
    }

    /// <summary>A roof of sheets before or beside a wall, on posts; it falls away from the wall at z.</summary>
    public static void Canopy(Sculpture s, float x, float z, float wide, float deep, float high, float fall, Skin roof, Skin post, int posts, float lost = 0.05f, float sag = 0.05f)
    {
        s.Skin = post;
        for (var i = 0; i < posts; i++) s.Block(x + (posts == 1 ? 0 : (i / (posts - 1f) - 0.5f) * (wide - 0.3f)), 0, z - deep + 0.12f, 0.13f, high - fall, 0.13f, Faces.Bottom, 0);
        s.Box(x, high - fall - 0.06f, z - deep + 0.12f, wide, 0.16f, 0.1f, Faces.None, 0);
        Roofs.Slope(s, roof, new(x - wide / 2 - 0.1f, high, z), new(x + wide / 2 + 0.1f, high, z),
            new(x - wide / 2 - 0.1f, high - fall - 0.02f, z - deep - 0.1f), new(x + wide / 2 + 0.1f, high - fall - 0.02f, z - deep - 0.1f), sag, lost);
    }

    /// <summary>Another piece laid over a leak: its long side along x, a little askew.</summary>
    public static void Patch(Sculpture s, float x, float y, float z, float wide, float deep, Skin skin)
    {
        s.Skin = skin;
        using (s.At(x, y, z, new(0, s.Chance(-7, 7), 0))) s.Block(0, 0, 0, wide, 0.05f, deep, Faces.Bottom, 0.02f);
    }

    /// <summary>Sand that the wind has laid against a wall at z.</summary>
    public static void Drift(Sculpture s, float x, float z, float wide, float high = 0.6f, float deep = 1.1f)
    {
        s.Skin = sand;
        var lean = s.Chance(0.3f, 0.7f);
        s.Surface(8, 3, (u, v) =>
        {
            var rim = MathF.Sin(u * MathF.PI) * (0.75f + 0.5f * MathF.Abs(u - lean));
            return new(x + (u - 0.5f) * wide, high * rim * (1 - v) * (1 - v) - 0.02f, z - deep * v * (0.35f + 0.65f * rim));
        });
    }

    /// <summary>Stems that fan out from one root over a wall, without a leaf.</summary>
    public static void Ivy(Sculpture s, float x, float z, float spread, float high)
    {
        s.Skin = Ruined.Wood("#6b5d4a");
        for (var i = 0; i < 9; i++)
        {
            float a = s.Chance(-1, 1), reach = s.Chance(0.5f, 1);
            s.Tube([new(x, 0, z - 0.03f), new(x + a * spread * 0.2f, high * 0.3f * reach, z - 0.03f), new(x + a * spread * 0.65f, high * 0.7f * reach, z - 0.03f), new(x + a * spread, high * reach, z - 0.03f)], 0.035f, 3, static t => 1 - 0.8f * t);
        }
    }

    /// <summary>A tapering frame of rods around the middle: legs, rings and crossed braces in fields.</summary>
    public static void Lattice(Sculpture s, int legs, float foot, float top, float y0, float y1, int fields, float thick = 0.07f, float turn = 45)
    {
        using var _ = s.Turned(turn);
        for (var k = 0; k < legs; k++)
        {
            Vector3 a = Way(k), b = Way(k + 1);
            s.Rod(At(a, 0), At(a, fields), thick, 5);
            for (var f = 0; f < fields; f++)
            {
                s.Rod(At(a, f), At(b, f + 1), thick * 0.45f, 3);
                if (f % 2 == 0 || fields < 4) s.Rod(At(b, f), At(a, f + 1), thick * 0.45f, 3);
                s.Rod(At(a, f + 1), At(b, f + 1), thick * 0.6f, 4);
            }
        }
        Vector3 Way(int k) { var (sin, cos) = MathF.SinCos(k * MathF.Tau / legs); return new(sin, 0, cos); }
        Vector3 At(Vector3 way, int f) => way * Maths.Lerp(foot, top, (float)f / fields) + new Vector3(0, Maths.Lerp(y0, y1, (float)f / fields), 0);
    }
}
