namespace Reedhaven.Workshop;

/// <summary>Brocades and printed cotton. They are also seen mirrored, so all are symmetric.</summary>
static class Cloths
{
    static readonly Vector4 red = Geo.Hex("#8e2a20"), wine = Geo.Hex("#5f1a17"), gold = Geo.Hex("#d2a24e"), straw = Geo.Hex("#ead08c");
    static readonly Vector4 teal = Geo.Hex("#3f6a68"), cream = Geo.Hex("#efe4c6"), indigo = Geo.Hex("#2b4470"), cotton = Geo.Hex("#e4e6e2");

    /// <summary>Above 0 within a flower of so many petals.</summary>
    public static float Flower(Vector2 p, float radius, int petals, float depth)
    {
        var a = MathF.Atan2(MathF.Abs(p.X), p.Y);
        return radius * (1 - depth + depth * MathF.Abs(MathF.Cos(a * petals / 2))) - p.Length();
    }

    /// <summary>Threads catch the light in fine ribs.</summary>
    static Vector4 Woven(Vector4 c, float x, float y) =>
        (c * (0.88f + 0.08f * Grain.Round(x * 95) + 0.06f * Grain.Round(y * 95) + 0.1f * Grain.Clouds(x * 4, y * 4, 81, 3))) with { W = 1 };

    /// <summary>A round of blossoms within a ring: the figure of most brocades.</summary>
    static Vector4 Medallion(Vector2 p, float radius, Vector4 ground)
    {
        p /= radius;
        var away = p.Length();
        if (away > 1) return ground;
        if (away > 0.93f) return gold;
        if (away > 0.86f) return wine;
        if (Flower(p, 0.2f, 6, 0.25f) is var heart && heart > 0) return heart < 0.035f ? wine : straw;
        if (Flower(p, 0.5f, 8, 0.34f) is var bloom && bloom > 0) return bloom < 0.045f ? wine : bloom < 0.16f ? straw : red * 1.25f;
        // Buds between the petals and the ring
        var a = MathF.Atan2(MathF.Abs(p.X), p.Y) * 8 / MathF.Tau;
        var bud = new Vector2((a - MathF.Floor(a) - 0.5f) * 0.62f, away - 0.68f);
        return bud.Length() < 0.1f ? bud.Length() < 0.05f ? straw : gold : teal;
    }

    /// <summary>Small blossoms in staggered rows on the ground between the medallions.</summary>
    static Vector4 Sprigs(Vector2 p, float every, Vector4 ground)
    {
        var row = MathF.Round(p.Y / every);
        var x = p.X / every + 0.5f * (Maths.Floor(row) & 1);
        var q = new Vector2(x - MathF.Round(x), p.Y / every - row);
        return Flower(q, 0.2f, 4, 0.4f) > 0 ? q.Length() < 0.05f ? wine : gold : ground;
    }

    public static Vector4 Cushion(float u, float v)
    {
        var p = new Vector2(u, v) - new Vector2(0.5f);
        var edge = 0.5f - MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y));
        var c = edge < 0.035f ? wine : edge < 0.06f ? gold : edge < 0.075f ? wine : Medallion(p, 0.34f, Corners(p));
        return Woven(c, u, v);

        static Vector4 Corners(Vector2 p)
        {
            var q = Vector2.Abs(p) - new Vector2(0.36f);
            return Flower(q, 0.1f, 6, 0.3f) > 0 ? q.Length() < 0.03f ? wine : gold : red;
        }
    }

    /// <summary>Hung over the back of a chair, where it is as wide as high.</summary>
    public static Vector4 Chairback(float u, float v)
    {
        const float aspect = 1.03f;
        var p = new Vector2((u - 0.5f) * aspect, v - 0.5f);
        float side = aspect / 2 - MathF.Abs(p.X), edge = MathF.Min(side, MathF.Min(v, 1 - v));
        var c = edge < 0.04f ? gold : edge < 0.06f ? wine : Medallion(p - new Vector2(0, 0.04f), 0.29f, Sprigs(p, 0.17f, red));
        // Waves along the hem
        if (v is > 0.06f and < 0.16f && side > 0.06f) c = Waves(p.X, v - 0.06f, 0.1f);
        return Woven(c, p.X, v);
    }

    static Vector4 Waves(float x, float y, float high)
    {
        var wave = MathF.Abs(x * 1.6f / high - MathF.Round(x * 1.6f / high));
        var r = new Vector2(wave, y / high).Length();
        return r > 0.96f ? wine : (int)(r * 6) % 2 == 0 ? teal * 1.3f : cream;
    }

    /// <summary>The cloth before an altar: medallions under a collar of cloud heads, and a fringe.</summary>
    public static Vector4 Frontal(float u, float v)
    {
        const float aspect = 0.28f / 0.12f;
        var p = new Vector2((u - 0.5f) * aspect, v);
        var side = aspect / 2 - MathF.Abs(p.X);
        if (v < 0.075f) return Woven(gold * (0.55f + 0.6f * Grain.Round(p.X * 36)), p.X, v);
        Vector4 c;
        if (v > 0.74f)
        {
            // The upper cloth ends in tongues.
            var t = p.X * 3 - MathF.Round(p.X * 3);
            var tongue = v - 0.74f - 0.15f * (1 - MathF.Sqrt(MathF.Max(0, 1 - 4 * t * t)));
            c = tongue < 0 ? Lower() : tongue < 0.025f ? gold : Flower(new Vector2(t / 3, v - 0.9f), 0.055f, 6, 0.3f) > 0 ? straw : teal;
        }
        else c = v < 0.2f ? v > 0.185f ? gold : Waves(p.X, v - 0.075f, 0.11f) : Lower();
        if (side < 0.045f) c = side < 0.03f ? gold : wine;
        return Woven(c, p.X, v);

        Vector4 Lower()
        {
            var q = new Vector2(p.X - 0.72f * Math.Clamp(MathF.Round(p.X / 0.72f), -1, 1), p.Y - 0.46f);
            return Medallion(q, 0.23f, Sprigs(new Vector2(p.X, p.Y - 0.46f), 0.15f, red));
        }
    }

    public static Vector4 Quilt(float u, float v)
    {
        const float aspect = 1.83f;
        var p = new Vector2((u - 0.5f) * aspect, v - 0.5f);
        var edge = MathF.Min(aspect / 2 - MathF.Abs(p.X), 0.5f - MathF.Abs(p.Y));
        if (edge < 0.09f) return Woven(edge < 0.075f ? teal * 0.8f : gold, p.X, v);
        var q = new Vector2(p.X - 0.52f * Math.Clamp(MathF.Round(p.X / 0.52f), -1, 1), p.Y);
        return Woven(Medallion(q, 0.24f, Sprigs(p, 0.13f, red)), p.X, v);
    }

    /// <summary>White blossoms spared out of the indigo. Each half, and each quarter, is a cloth of its own.</summary>
    public static Vector4 Indigo(float u, float v)
    {
        var p = new Vector2(u * 2 - MathF.Floor(u * 2), v * 2 - MathF.Floor(v * 2)) - new Vector2(0.5f);
        var q = Vector2.Abs(p);
        return Woven(Spared() ? cotton * (0.9f + 0.12f * Grain.Clouds(u * 30, v * 30, 82, 2)) : indigo * (0.85f + 0.35f * Grain.Clouds(u * 5, v * 5, 83, 3)), u, v);

        // A stencil has bridges: no line closes around another.
        bool Spared()
        {
            if (p.Length() < 0.045f) return true;
            if (Flower(p, 0.25f, 8, 0.4f) is var bloom && bloom > 0) return p.Length() > 0.07f && MathF.Abs(Petal(p, 8)) > 0.1f;
            if (p.Length() is > 0.285f and < 0.315f) return MathF.Abs(Petal(p, 24)) < 0.3f;
            var corner = q - new Vector2(0.5f);
            if (Flower(corner, 0.15f, 5, 0.35f) > 0) return corner.Length() > 0.04f;
            // Leaves between the blossoms
            var leaf = q.X > q.Y ? new Vector2(q.X - 0.43f, q.Y) : new Vector2(q.Y - 0.43f, q.X);
            return leaf.X * leaf.X / 0.0055f + MathF.Pow(leaf.Y - 0.06f, 2) / 0.0016f < 1;
        }

        // How far from the middle of its petal, of so many, −0.5 to 0.5
        static float Petal(Vector2 p, int of)
        {
            var a = MathF.Atan2(MathF.Abs(p.X), p.Y) * of / MathF.Tau;
            return a - MathF.Round(a);
        }
    }
}
