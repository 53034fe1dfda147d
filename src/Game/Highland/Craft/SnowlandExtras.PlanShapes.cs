namespace Reedhaven;

// Solids over round, starry and stepped plans, and with sloping tops
public static partial class SnowlandExtras
{
    /// <summary>A block between two directions of a plan, solid and closed. Radii are given for its bottom and its top.</summary>
    /// <param name="liner">The colour of its inner face, where that is another.</param>
    public static void Sector(
        GeoBuilder g, Matrix4x4 f, Vector2 a, Vector2 b, float y0, float y1, float outer0, float outer1, float inner0, float inner1, Color col, Color? liner = null)
    {
        Vector3 middle = (V(a, y0, outer0) + V(b, y0, outer0) + V(a, y1, outer1) + V(b, y1, outer1) + V(a, y0, inner0) + V(b, y0, inner0) + V(a, y1, inner1) + V(b, y1, inner1)) / 8;
        Side(V(a, y0, outer0), V(b, y0, outer0), V(b, y1, outer1), V(a, y1, outer1), col);
        Side(V(b, y0, inner0), V(a, y0, inner0), V(a, y1, inner1), V(b, y1, inner1), liner ?? col);
        Side(V(a, y0, inner0), V(a, y0, outer0), V(a, y1, outer1), V(a, y1, inner1), col);
        Side(V(b, y0, outer0), V(b, y0, inner0), V(b, y1, inner1), V(b, y1, outer1), col);
        Side(V(a, y1, outer1), V(b, y1, outer1), V(b, y1, inner1), V(a, y1, inner1), col);
        Side(V(a, y0, inner0), V(b, y0, inner0), V(b, y0, outer0), V(a, y0, outer0), col);

        void Side(Vector3 p, Vector3 q, Vector3 r, Vector3 s, Color c)
        {
            var outward = f.Vector((p + q + r + s) / 4 - middle);
            (p, q, r, s) = (f.Point(p), f.Point(q), f.Point(r), f.Point(s));
            SnowlandRelief.Face(g, p, q, r, outward, c);
            SnowlandRelief.Face(g, p, r, s, outward, c);
        }

        static Vector3 V(Vector2 v, float y, float r) => new(v.X * r, y, v.Y * r);
    }

    /// <summary>The same between two angles, measured in radians from +x towards +z.</summary>
    public static void CourseSector(
        GeoBuilder g, Matrix4x4 t, float a, float b, float y0, float y1, float outer0, float outer1, float inner0, float inner1, Color col)
    {
        Vector2 A = new(MathF.Cos(a), MathF.Sin(a)), B = new(MathF.Cos(b), MathF.Sin(b));
        Sector(g, t, A, B, y0, y1, outer0, outer1, inner0, inner1, col);
    }

    /// <summary>A band around a whole plan, as large as r0 at its bottom and r1 at its top.</summary>
    public static void BandPlan(GeoBuilder g, Matrix4x4 f, Vector2[] plan, float y, float h, float r0, float r1, Color c, float inside)
    {
        for (var i = 0; i < plan.Length; i++) Sector(g, f, plan[i], plan[(i + 1) % plan.Length], y, y + h, r0, r1, inside, inside, c);
    }

    /// <summary>A corner of the star with eight points, every second one set back.</summary>
    public static Vector2 Star(int k) => Radial(k % 16 * MathF.PI / 8, k % 2 == 0 ? 1 : 0.77f);

    /// <summary>A point of a plan, its angle measured from +z towards +x.</summary>
    public static Vector2 Radial(float theta, float radius) => radius * new Vector2(MathF.Sin(theta), MathF.Cos(theta));

    /// <summary>A prism that narrows upwards, without a bottom.</summary>
    public static void AddBatteredPolygon(
        GeoBuilder g, Matrix4x4 F, Vector3 baseCenter, float rBot, float rTop, float height, int sides, Color c, float angleOffsetDeg = 0)
    {
        var up = new Vector3(0, height, 0);
        for (var i = 0; i < sides; i++)
        {
            Vector3 a = Corner(i), b = Corner((i + 1) % sides), top = baseCenter + up;
            TibetanHouses.OpeningQuad(g, F, c, baseCenter + rBot * b, baseCenter + rBot * a, top + rTop * a, top + rTop * b, a + b);
            g.Face(F.Point(top), F.Point(top + rTop * a), F.Point(top + rTop * b), F.Vector(up), c);
        }

        Vector3 Corner(int i) => Geo.Around(angleOffsetDeg * Maths.Radians + MathF.Tau * i / sides);
    }

    /// <summary>A solid whose top runs from one point to another, with a bottom of its own below each.</summary>
    /// <param name="depthZ">How deep it is, half of it to each side of the two points.</param>
    public static void AddSlopedPrism(GeoBuilder g, Matrix4x4 F, Vector3 p0, Vector3 p1, float depthZ, float botY0, float botY1, Color c)
    {
        if (p0.X > p1.X) (p0, p1, botY0, botY1) = (p1, p0, botY1, botY0);
        var aside = new Vector3(0, 0, depthZ / 2);
        Vector3 foot0 = p0 with { Y = botY0 }, foot1 = p1 with { Y = botY1 };
        foreach (var side in TibetanHouses.BothSides)
            TibetanHouses.OpeningQuad(g, F, c, foot0 + side * aside, foot1 + side * aside, p1 + side * aside, p0 + side * aside, side * Vector3.UnitZ);
        TibetanHouses.OpeningQuad(g, F, c, p0 + aside, p1 + aside, p1 - aside, p0 - aside, Vector3.UnitY);
        TibetanHouses.OpeningQuad(g, F, c, foot0 - aside, foot0 + aside, p0 + aside, p0 - aside, -Vector3.UnitX);
        TibetanHouses.OpeningQuad(g, F, c, foot1 - aside, foot1 + aside, p1 + aside, p1 - aside, Vector3.UnitX);
    }

    /// <summary>The same on level ground.</summary>
    public static void AddSlopedRamp(GeoBuilder g, Matrix4x4 F, Vector3 p0, Vector3 p1, float depthZ, float botY, Color c) =>
        AddSlopedPrism(g, F, p0, p1, depthZ, botY, botY, c);
}
