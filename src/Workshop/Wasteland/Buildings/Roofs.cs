namespace Reedhaven.Workshop;

/// <summary>What covers a house: level felt, and slopes of sheets or tiles that hang through and lose pieces.</summary>
static class Roofs
{
    public static void Lay(Sculpture s, Body h)
    {
        var y = h.Height;
        switch (h.Top)
        {
            case Body.Cover.Flat:
                s.Skin = h.Roof;
                Level(s, -h.Wide / 2 + Rim(h.Left), -h.Deep / 2 + Rim(h.Front), h.Wide / 2 - Rim(h.Right), h.Deep / 2 - Rim(h.Back), y + 0.02f);
                return;
            case Body.Cover.Gable: Gable(s, h.Roof, h.Wide, h.Deep, y, h.Rise, h.Eaves, h.Sag, h.Lost, h.Verge); return;
            case Body.Cover.GableToStreet:
                using (s.Turned(90)) Gable(s, h.Roof, h.Deep, h.Wide, y, h.Rise, h.Eaves, h.Sag, h.Lost, h.Verge);
                return;
            case Body.Cover.Shed:
                Attic(s, h.Wide, h.Deep, y);
                float over = h.Eaves, fall = h.Rise / h.Deep;
                Slope(s, h.Roof, new(-h.Wide / 2 - over, y + h.Rise + fall * over, -h.Deep / 2 - over), new(h.Wide / 2 + over, y + h.Rise + fall * over, -h.Deep / 2 - over),
                    new(-h.Wide / 2 - over, y - fall * over, h.Deep / 2 + over), new(h.Wide / 2 + over, y - fall * over, h.Deep / 2 + over), h.Sag, h.Lost);
                return;
        }
    }

    /// <summary>Where a wing joins another there is no wall on which its roof could end.</summary>
    static float Rim(string? wall) => wall == "" ? 0 : Masonry.Thick;

    /// <summary>A level roof seen from above. Sand lies along its edges and tanks stand on it, so it needs points in the middle too.</summary>
    public static void Level(Sculpture s, float x0, float z0, float x1, float z1, float y)
    {
        int across = Math.Max(4, (int)((x1 - x0) / 2)), along = Math.Max(4, (int)((z1 - z0) / 2));
        s.Surface(across, along, (u, v) => new(Maths.Lerp(x0, x1, u), y, Maths.Lerp(z1, z0, v)));
    }

    /// <summary>A floor or roof that one also sees from its edge and from below.</summary>
    public static void Slab(Sculpture s, float x0, float z0, float x1, float z1, float y, float thick)
    {
        Level(s, x0, z0, x1, z1, y);
        var skin = s.Skin;
        s.Skin = skin.Darker(0.3f);
        s.Box((x0 + x1) / 2, y - thick / 2, (z0 + z1) / 2, x1 - x0, thick, z1 - z0, Faces.Top, 0);
        s.Skin = skin;
    }

    /// <summary>Two slopes, the ridge along x.</summary>
    public static void Gable(Sculpture s, Skin skin, float wide, float deep, float y, float rise, float over, float sag, float lost, float? verge = null)
    {
        Attic(s, wide, deep, y);
        float w = wide / 2 + (verge ?? over), drop = rise / (deep / 2) * over, d = deep / 2 + over;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            Slope(s, skin, new(-w, y + rise + 0.08f, 0), new(w, y + rise + 0.08f, 0), new(-w, y - drop + 0.08f, side * d), new(w, y - drop + 0.08f, side * d), sag, lost);
        s.Skin = skin.Darker(0.25f);
        Span<Vector3> ridge = stackalloc Vector3[7];
        for (var i = 0; i < 7; i++) ridge[i] = new((i / 3f - 1) * w, y + rise + 0.12f - sag * MathF.Sin(i / 6f * MathF.PI), 0);
        s.Tube(ridge, 0.1f, 4);
    }

    /// <summary>The ceiling of the highest storey, seen where a roof has lost its sheets.</summary>
    static void Attic(Sculpture s, float wide, float deep, float y)
    {
        s.Skin = Ruined.Wood("#4d4236");
        s.Panel(new(-wide / 2, y, -deep / 2), new(wide / 2, y, -deep / 2), new(wide / 2, y, deep / 2), new(-wide / 2, y, deep / 2), new(0, 1, 0.4f));
    }

    /// <summary>
    /// A slope from its upper edge (a, b) to its eaves (c, d) in strips of sheet, each a little higher or lower than its
    /// neighbour. The upper edge hangs through in the middle; where strips are lost one sees the rafters.
    /// </summary>
    public static void Slope(Sculpture s, Skin skin, Vector3 a, Vector3 b, Vector3 c, Vector3 d, float sag, float lost)
    {
        var strips = Math.Max(3, (int)(Vector3.Distance(a, b) / 0.95f));
        var up = Maths.Normalise(Vector3.Cross(b - a, c - a));
        if (up.Y < 0) up = -up;
        var gap = lost > 0 ? (int)s.Chance(1, strips - 2) : -9;
        var wide = Math.Max(1, (int)(lost * strips));
        for (var i = 0; i < strips; i++)
        {
            float u0 = (float)i / strips, u1 = (i + 1f) / strips;
            Vector3 p0 = Top(u0), p1 = Top(u1), q0 = Foot(u0), q1 = Foot(u1);
            var isLost = i >= gap && i < gap + wide;
            var from = 0f;
            if (isLost)
            {
                s.Skin = Ruined.Wood("#6e5a45");
                foreach (var u in (ReadOnlySpan<float>)[0.15f, 0.65f]) s.Beam(Vector3.Lerp(p0, p1, u) - up * 0.1f, Vector3.Lerp(q0, q1, u) - up * 0.1f, 0.1f, 0.14f, up);
                // The lower or the upper end still holds.
                from = s.Chance(0.45f, 0.75f);
                if (i % 2 == 0) (q0, q1) = (Vector3.Lerp(p0, q0, 1 - from), Vector3.Lerp(p1, q1, 1 - from));
                else (p0, p1) = (Vector3.Lerp(p0, q0, from), Vector3.Lerp(p1, q1, from));
            }
            var lift = up * (0.02f + 0.03f * (i & 1));
            var slip = s.Chance() < 0.12f ? (q0 - p0) * s.Chance(0.02f, 0.06f) : Vector3.Zero;
            s.Skin = skin with { Variety = 0.12f };
            Vector3 A = p0 + lift + slip, B = p1 + lift + slip, C = q1 + lift + slip, D = q0 + lift + slip, thick = -up * 0.08f;
            Vector3 m0 = (A + D) / 2, m1 = (B + C) / 2;
            s.Panel(A, B, m1, m0, up);
            s.Panel(m0, m1, C, D, up);
            s.Skin = skin.Darker(0.55f);
            s.Panel(A + thick, B + thick, C + thick, D + thick, -up);
            s.Panel(D, C, C + thick, D + thick, Maths.Normalise(D - A));
            if (i == 0 || isLost) s.Panel(A, D, D + thick, A + thick, Maths.Normalise(a - b));
            if (i == strips - 1 || isLost) s.Panel(B, C, C + thick, B + thick, Maths.Normalise(b - a));
        }

        Vector3 Top(float u) => Vector3.Lerp(a, b, u) - new Vector3(0, sag * MathF.Sin(u * MathF.PI), 0);
        Vector3 Foot(float u) => Vector3.Lerp(c, d, u) - new Vector3(0, sag * 0.35f * MathF.Sin(u * 5 + a.X), 0);
    }

    /// <summary>Half a barrel, its axis along x, from a fraction of its length to another.</summary>
    public static void Vault(Sculpture s, Skin skin, float wide, float deep, float y, float rise, float from = 0, float to = 1)
    {
        s.Skin = skin with { Variety = 0.1f };
        var strips = Math.Max(2, (int)(wide * (to - from) / 2));
        for (var i = 0; i < strips; i++)
        {
            float u0 = Maths.Lerp(from, to, (float)i / strips), u1 = Maths.Lerp(from, to, (i + 1f) / strips), lift = 0.03f * (i & 1);
            s.Surface(14, 1, (u, v) => Arch(u, Maths.Lerp(u0, u1, v) * wide - wide / 2, lift), true);
        }
        Vector3 Arch(float u, float x, float lift)
        {
            var (sin, cos) = MathF.SinCos(u * MathF.PI);
            return new(x, y + lift + (rise + lift) * sin, -cos * deep / 2);
        }
    }
}
