using System.Runtime.InteropServices;

namespace Reedhaven;

/// <summary>What a loop drawn on the screen holds. Points are pixels from the lower left.</summary>
public static class Loops
{
    /// <summary>Whether a stroke closes well enough and holds enough to have been meant as a loop.</summary>
    /// <param name="mid">Its middle; set also when it is none.</param>
    public static bool IsLoop(List<Vector2> loop, out Vector2 mid)
    {
        mid = default;
        if (loop.Count <= 7) return false;
        float area = 0, x = 0, y = 0;
        var before = loop[^1];
        foreach (var p in loop)
        {
            var c = before.X * p.Y - p.X * before.Y;
            area += c;
            x += (before.X + p.X) * c;
            y += (before.Y + p.Y) * c;
            before = p;
        }
        var (lo, hi) = Box(loop);
        mid = MathF.Abs(area) > 1 ? new Vector2(x, y) / (3 * area) : (lo + hi) / 2;

        float height = App.ScreenHeight, longer = MathF.Max(hi.X - lo.X, hi.Y - lo.Y), shorter = MathF.Min(hi.X - lo.X, hi.Y - lo.Y);
        return MathF.Abs(area) / 2 >= 0.0012f * height * height && shorter >= 0.025f * height && Vector2.Distance(loop[0], loop[^1]) <= 0.8f * longer;
    }

    /// <summary>Long enough to have been meant as a loop, so that the player is told why it is none.</summary>
    public static bool LooksUnclosed(List<Vector2> loop)
    {
        if (loop.Count < 8) return false;
        var (lo, hi) = Box(loop);
        return MathF.Max(hi.X - lo.X, hi.Y - lo.Y) >= 0.12f * App.ScreenHeight;
    }

    /// <summary>Whether the loop winds round a point; both halves of an eight count.</summary>
    public static bool InLoop(Vector2 p, List<Vector2> poly)
    {
        if (poly.Count == 0) return false;
        var turns = 0;
        var a = poly[^1];
        var above = a.Y > p.Y;
        foreach (var b in CollectionsMarshal.AsSpan(poly))
        {
            var wasAbove = above;
            above = b.Y > p.Y;
            if (wasAbove != above && p.X < (a.X - b.X) * (p.Y - b.Y) / (a.Y - b.Y) + b.X) turns += b.Y > a.Y ? 1 : -1;
            a = b;
        }
        return turns != 0;
    }

    /// <summary>Of what the loop holds, the share that lies on something.</summary>
    public static float ShareOn(List<Vector2> loop, Func<Vector2, bool> on)
    {
        const int Samples = 9;
        var (lo, hi) = Box(loop);
        int inside = 0, counted = 0;
        for (var j = 0; j < Samples; j++)
            for (var k = 0; k < Samples; k++)
            {
                var p = lo + (hi - lo) * new Vector2(k + 0.5f, j + 0.5f) / Samples;
                if (!InLoop(p, loop)) continue;
                inside++;
                if (on(p)) counted++;
            }
        return inside == 0 ? 0 : (float)counted / inside;
    }

    /// <summary>Where a ray enters the box of a building, in the building's own frame, and how far along the ray.</summary>
    /// <param name="margin">So far eaves and gables may reach beyond the box.</param>
    public static bool EnterBox(Houses.Placed p, Ray ray, out Vector3 local, out float t, float margin = 0)
    {
        var (own, half) = (ray.Seen(p.frame.Inverse()), p.size / 2 + new Vector3(margin));
        var hit = new Bounds(half with { X = 0, Z = 0 }, half).Hit(own);
        t = hit ?? 0;
        local = own.At(t);
        return hit is not null;
    }

    /// <summary>How much of a building the loop covers on the screen.</summary>
    public static float Covered(Houses.Placed p, Camera cam, List<Vector2> loop)
    {
        var counted = 0;
        var toEye = cam.WorldToView * p.frame;
        for (var corner = 0; corner < 4; corner++)
            for (var level = 0; level < 3; level++)
            {
                var at = new Vector3(corner % 2 == 0 ? -0.5f : 0.5f, level / 2f, corner < 2 ? -0.5f : 0.5f) * p.size;
                var seen = cam.OnScreen(toEye.Point(at));
                if (seen.Z > 0 && InLoop(new Vector2(seen.X, seen.Y), loop)) counted++;
            }
        return counted / 12f;
    }

    /// <summary>Adds the enclosed cells that can be edited: empty land, empty water, and trees.</summary>
    public static void Cells(World w, List<Vector2> loop, Camera cam, List<int> land, List<int> water, List<int> trees)
    {
        var (lo, hi) = Box(loop);
        var toEye = cam.WorldToView;
        for (var k = 0; k < World.Cells; k++)
        {
            int i = k % Grid.N, j = k / Grid.N;
            if (!w.Editable(i, j) || w.F(i, j) is not (Feature.None or Feature.Tree)) continue;
            float x = Grid.CellX(i), z = Grid.CellZ(j);
            var seen = cam.OnScreen(toEye.Point(new Vector3(x, MathF.Max(w.HeightAt(x, z), 0), z)));
            if (seen.Z <= 0 || seen.X < lo.X || seen.X > hi.X || seen.Y < lo.Y || seen.Y > hi.Y || !InLoop(new Vector2(seen.X, seen.Y), loop)) continue;
            (w.F(i, j) == Feature.Tree ? trees : w.G(i, j) == Ground.Land ? land : water).Add(k);
        }
    }

    /// <summary>The part of a building that a loop means, as its sheet names it, and what the player reads; no names for what is no house.</summary>
    /// <param name="at">Where the ray through the loop's middle enters the building.</param>
    public static (List<string>? Parts, string Label) PartsOf(Houses.Placed h, Vector3 at, Camera cam, List<Vector2> loop)
    {
        if (h.type != Houses.PlacedType.House) return (null, h.kind);
        if (at.Y > 0.6f * h.size.Y) return (["roof"], "屋顶");
        if (MathF.Abs(at.X) > h.size.X / 2 - 0.12f && MathF.Abs(at.Z) < h.size.Z / 2 - 0.02f) return ([at.X < 0 ? "end/left" : "end/right"], "山墙");
        if (at.Z < 0) return (["walls"], "后墙");

        // The bays are those that the front is drawn with.
        if (h.FrontBays == 0) return (["front"], "立面");
        var bay = h.size.X / h.FrontBays;
        var into = h.frame.Inverse();
        int first = int.MaxValue, last = -1;
        foreach (var p in loop)
        {
            var (o, d) = cam.RayThrough(p).Seen(into);
            if (MathF.Abs(d.Z) < 1e-5f) continue;
            var x = o.X + d.X * (h.size.Z / 2 - o.Z) / d.Z;
            var met = Math.Clamp(Maths.Floor((x + h.size.X / 2) / bay), 0, h.FrontBays - 1);
            (first, last) = (Math.Min(first, met), Math.Max(last, met));
        }
        var parts = new List<string>();
        for (var n = first; n <= last; n++) parts.Add("front/bay" + n);
        return (parts, "立面");
    }

    public static (Vector2 Lo, Vector2 Hi) Box(List<Vector2> loop)
    {
        Vector2 lo = new(float.MaxValue), hi = new(float.MinValue);
        foreach (var p in loop) (lo, hi) = (Vector2.Min(lo, p), Vector2.Max(hi, p));
        return (lo, hi);
    }
}
