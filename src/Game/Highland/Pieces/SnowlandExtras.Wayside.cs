/*
 * Makes the pieces from which strings of flags at the wayside are put together: slabs of stone,
 * ropes, masts, rope hitches and the flags themselves. WaysideMast stands a pole among slabs from
 * WaysideSlate, WaysideHitch winds rope around a mast and returns the point from which a string
 * can leave, and WaysideSpan hangs a rope with flags between two points. Ropes go through
 * WaysideCord to Tube, which writes the triangles. The slabs are kept in cleftShapes and shared
 * between calls; the other methods add straight to the builders they are given.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Rough stones, poles and strings of flags at the wayside
public static partial class SnowlandExtras
{
    /// <summary>
    /// Filled by WaysideSlate when a kind is first asked for. The index is the kind, so kinds run
    /// from 0 to 6.
    /// </summary>
    static readonly Mesh?[] cleftShapes = new Mesh?[7];
    /// <summary>
    /// Corners in order around the middle, with z in the second component. WaysideSlate relies on
    /// this order for its neighbours and its fans.
    /// </summary>
    static readonly Vector2[] cleftPlan =
        [new(-0.5f, -0.16f), new(-0.32f, -0.49f), new(0.17f, -0.5f), new(0.49f, -0.31f), new(0.5f, 0.17f), new(0.24f, 0.47f), new(-0.16f, 0.5f), new(-0.49f, 0.31f)];

    /// <summary>Where a flag's cloth has its vertices, across its width.</summary>
    static readonly float[] waysideWeft = [0, 0.065f, 0.34f, 0.66f, 0.94f, 1];

    /// <summary>One of seven slabs as they break out of the rock, of size 1 about its middle.</summary>
    public static Mesh WaysideSlate(int kind)
    {
        // An empty place or a destroyed mesh falls through and is built again. Callers get the
        // same mesh for the same kind, so changing it would change their other stones too.
        if (cleftShapes[kind] is { IsDestroyed: false } done) return done;
        var slab = new StoreFaces();
        for (var i = 0; i < 8; i++)
        {
            var j = (i + 1) % 8;
            // The plan surrounds the origin, so the sum of two neighbouring corners points
            // outwards from the edge between them.
            var away = cleftPlan[i] + cleftPlan[j];
            for (var course = 0; course < 2; course++)
            {
                slab.faces.Quad(At(i, course), At(j, course), At(j, course + 1), At(i, course + 1), new Vector3(away.X, 0, away.Y));
                var grey = 0.81f + 0.04f * ((i + kind) % 3) + 0.065f * course;
                slab.Tint(new Color(grey, grey, grey, 1));
            }
            // Top and bottom are fans from corner 0. The edges 0-1 and 7-0 touch that corner and
            // would give triangles without area, so six triangles close eight corners.
            if (i is 0 or 7) continue;
            slab.faces.Tri(At(0, 2), At(i, 2), At(j, 2), Vector3.UnitY);
            slab.faces.Tri(At(0, 0), At(i, 0), At(j, 0), -Vector3.UnitY);
            slab.Tint(Colours.White);
        }
        return cleftShapes[kind] = slab.Bake($"Wayside cleft {kind}.baked");

        Vector3 At(int i, int course)
        {
            // Depends on corner and kind alone, so neighbouring faces agree on their shared
            // corners and a kind comes out the same when it is rebuilt.
            var uneven = MathF.Sin(5.14f * i + 8.7f * kind);
            var scale = (0.94f + 0.06f * uneven) * course switch { 0 => 0.88f, 1 => 1, _ => 0.855f };
            // A chipped corner
            if (course == 2 && (i + kind) % 7 == 2) scale *= 0.79f;
            var y = course switch { 0 => -0.5f, 1 => 0.145f + 0.146f * uneven, _ => 0.5f };
            return new Vector3((course - 1) * 0.018f * MathF.Cos(i + kind) + cleftPlan[i].X * scale, y, cleftPlan[i].Y * scale);
        }
    }

    /// <summary>A tube along a path, with closed ends. It does not twist.</summary>
    /// <param name="half">Half its width and height.</param>
    /// <param name="taper">The part of its thickness that its ends lack.</param>
    /// <param name="across">The way in which its width is measured; any, if none is given.</param>
    static void Tube(GeoBuilder g, in Matrix4x4 f, ReadOnlySpan<Vector3> path, Vector2 half, int sides, Color colour, float taper = 0, Vector3 across = default)
    {
        // Indices count from first, as the builder may already hold other shapes. The path needs
        // at least two points, because last is a divisor below.
        var (first, last, mirrored) = (g.Count, path.Length - 1, f.Determinant3() < 0);
        for (var i = 0; i <= last; i++)
        {
            // The direction at an inner point runs from the point before to the point after, so
            // the ring halves the bend; at the ends it follows the single neighbouring stretch.
            var along = Maths.Normalise(path[Math.Min(i + 1, last)] - path[Math.Max(i - 1, 0)]);
            // The width direction of the previous ring is carried on, less its part along the
            // path. This keeps corner k of one ring opposite corner k of the next, so the tube
            // doesn't twist.
            across -= Vector3.Dot(across, along) * along;
            // Too little is left if none was given or if it ran along the path. A new one is then
            // taken at right angles to the path, from the x axis where the path is nearly upright,
            // since a product with the y axis would vanish there.
            if (across.LengthSquared() < 0.004f) across = Vector3.Cross(along, MathF.Abs(along.Y) > 0.88f ? Vector3.UnitX : Vector3.UnitY);
            across = Maths.Normalise(across);
            var up = Vector3.Cross(along, across);
            // The full thickness is in the middle. With five points and a taper of 0.5 it goes
            // 0.5, 0.75, 1, 0.75, 0.5.
            var thick = 1 - taper * MathF.Abs(2f * i / last - 1);
            for (var k = 0; k < sides; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / sides);
                var at = path[i] + thick * (cos * half.X * across + sin * half.Y * up);
                // Dividing by the half sizes gives the normal of an ellipse, so neither of them
                // may be 0.
                g.Corner(f.Point(at), Maths.Normalise(f.Vector(cos / half.X * across + sin / half.Y * up)), colour, new Vector2((float)k / sides, (float)i / last));
                if (i == 0) continue;
                // Joins this ring to the one before. Some indices name corners of this ring that
                // are added in later turns of the loop; they exist once the ring is complete.
                int before = first + (i - 1) * sides, next = (k + 1) % sides;
                Face(before + k, before + next, before + sides + next);
                Face(before + k, before + sides + next, before + sides + k);
            }
        }
        for (var k = 2; k < sides; k++)
        {
            Face(first, first + k, first + k - 1);
            Face(first + last * sides, first + last * sides + k - 1, first + last * sides + k);
        }

        void Face(int a, int b, int c) => g.Triangle(a, mirrored ? c : b, mirrored ? b : c);
    }

    /// <summary>A thin rope.</summary>
    public static void WaysideCord(GeoBuilder g, in Matrix4x4 f, ReadOnlySpan<Vector3> path, float radius, Color colour) => Tube(g, f, path, new Vector2(radius), 5, colour);

    /// <summary>A crooked pole between three stones.</summary>
    public static void WaysideMast(HouseParts p, in Matrix4x4 f, Vector3 heel, Vector3 top, float rad)
    {
        // The pole bends 0.61 of the way up, pushed aside by about a third of its radius. Both
        // pieces use this point, so they stay joined.
        var kink = heel + (top - heel) * 0.61f + new Vector3(0.32f * rad, 0, 0);
        Straight(p.timber, f, heel, kink, 1.16f * rad, 1.16f * rad, TimberCedar, round: true);
        Straight(p.timber, f, kink, top, rad, rad, TimberCedar, round: true);
        for (var i = 0; i < 3; i++)
        {
            var angle = MathF.Tau * (0.333f * i + 0.08f);
            var at = heel + 1.65f * rad * Geo.Around(angle);
            // The kinds are 2, 3 and 4. The middle lies half the stone's height, 0.69 of the
            // radius, above the heel, so the stone stands on the heel's level.
            p.stone.Add(WaysideSlate(i + 2), f * Geo.Mat(at.X, at.Y + 0.69f * rad, at.Z, 3.35f * rad, 1.38f * rad, 2.45f * rad, -angle), i < 2 ? TibetanHouses.PlinthStone : StoneWarm);
        }
    }

    /// <summary>Two turns of rope around a mast. Gives the point where a string leaves them.</summary>
    /// <param name="toward">Where the string leads.</param>
    /// <param name="tail">One end hangs loose.</param>
    public static Vector3 WaysideHitch(HouseParts p, in Matrix4x4 f, Vector3 seat, float rad, Vector3 toward, bool tail)
    {
        const int Last = 14;
        // toward is used as a direction, not as a point, and its height is dropped, so it needs a
        // horizontal part.
        var way = Maths.Normalise(toward with { Y = 0 });
        var side = new Vector3(way.Z, 0, -way.X);
        var cord = 0.22f * rad;
        Span<Vector3> coil = stackalloc Vector3[Last + 1];
        for (var i = 0; i <= Last; i++)
        {
            // m runs from -1 to 0, which makes two turns that climb to the seat. At m = 0 the
            // angle is 0, so the last point, which is returned, faces the way the string leads.
            // The turns lie 2.2 cord radii apart, just more than the rope's width.
            var m = (float)i / Last - 1;
            var (sin, cos) = MathF.SinCos(2 * MathF.Tau * m);
            coil[i] = seat + (way * cos + side * sin) * (rad + 0.55f * cord) + new Vector3(0, 4.4f * cord * m, 0);
        }
        WaysideCord(p.timber, f, coil, cord, Hemp);
        if (tail)
            WaysideCord(p.timber, f,
                [coil[0], coil[0] + 0.8f * rad * side - new Vector3(0, cord, 0), coil[0] + 1.18f * rad * side - new Vector3(0, 1.56f * rad, 0), coil[0] + 0.71f * rad * side - new Vector3(0, 2.36f * rad, 0)],
                0.88f * cord, Hemp);
        return coil[Last];
    }

    /// <summary>A rope that sags between two points, with flags that billow in the wind.</summary>
    /// <param name="offset">Shifts their colours.</param>
    public static void WaysideSpan(HouseParts p, in Matrix4x4 f, Vector3 a, Vector3 b, float sag, int count, float depth, int offset)
    {
        const int Rows = 4;
        const float Cloth = -92;
        var across = Maths.Normalise((b - a) with { Y = 0 });
        var face = new Vector3(across.Z, 0, -across.X);
        // Swapping a and b would turn the face round; this keeps flags blowing towards the same
        // side whichever end comes first.
        if (Vector3.Dot(face, new Vector3(0.2419f, 0, 0.9703f)) < 0) face = -face;
        var columns = waysideWeft.Length;
        // The rope has its two ends and the top row of each flag between them, so it follows the
        // cloth. The buffer for the cloth is filled anew for each flag.
        Span<Vector3> rope = new Vector3[count * columns + 2], cloth = stackalloc Vector3[Rows * columns];
        (rope[0], rope[^1]) = (a, b);
        for (var n = 0; n < count; n++)
        {
            var centre = (n + 0.5f) / count;
            // At most 0.405 of the space for one flag, so neighbours keep a gap of at least 0.19
            // of it.
            var half = (0.36f + 0.045f * MathF.Sin(3.7f * n + offset)) / count;
            var seed = 0.56f * offset + 1.83f * n;
            var drop = depth * (0.87f + 0.12f * MathF.Cos(1.77f * n + offset));
            // n + offset must not be negative, or the index falls outside the colours.
            var dye = Geo.Mix(FlagCols[(n + offset) % 5], CreamWall, 0.028f + 0.045f * (n % 3));

            for (var v = 0; v < cloth.Length; v++)
            {
                // Dividing whole numbers gives the row, so w is 0, 1/3, 2/3 or 1. The offsets
                // below contain the factor w, which holds the top row on the rope.
                float u = waysideWeft[v % columns], w = v / columns / (Rows - 1f);
                var t = centre + (2 * u - 1) * half;
                var seat = a + (b - a) * Maths.Clamp01(t) - new Vector3(0, 4 * sag * t * (1 - t), 0);
                // The lower corner of every third flag curls.
                var curl = n % 3 == 1 ? 0.18f * u * u * u * u : 0;
                var down = drop * w * (1 - w * (0.05f * MathF.Cos(5.8f * u + seed) + curl));
                var away = drop * w * (0.35f + w * (0.17f * MathF.Sin(MathF.Tau * u + seed) + 0.19f * MathF.Sin(MathF.PI * u + 0.5f * seed)));
                var aside = drop * w * w * (0.08f * u + 0.18f * MathF.Sin(seed));
                var lift = 0.1f * drop * w * w * MathF.Sin(3 * u + seed);
                cloth[v] = seat + face * away + across * aside + new Vector3(0, lift - down, 0);
            }
            // The place after the a end and the flags before this one. u grows from a towards b,
            // so the points stay in order along the rope.
            cloth[..columns].CopyTo(rope[(n * columns + 1)..]);

            // A sheet for each side
            var billow = f.Vector(face * (0.46f * drop));
            foreach (var side in BothSides)
            {
                var first = p.paint.Count;
                for (var v = 0; v < cloth.Length; v++)
                {
                    float u = waysideWeft[v % columns], w = v / columns / (Rows - 1f);
                    var hem = v % columns == 0 || v % columns == columns - 1;
                    p.paint.Corner(f.Point(cloth[v]), default, hem ? Geo.Mix(dye, Hemp, 0.19f) : dye, new Vector2(u, 1 - w), new Vector2(w, Cloth), billow);
                }
                p.paint.Net(first, columns, f.Vector(face * side));
            }
        }
        // Drawn last, because the loop fills the rope's points. A depth of 0.1 gives a radius of
        // 0.0044; below about 0.059 and above about 0.136 the limits hold.
        WaysideCord(p.timber, f, rope, Maths.Clamp(0.044f * depth, 0.0026f, 0.006f), Hemp);
    }
}
