using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The lines that stand
public static partial class HighlandFieldLines
{
    /// <summary>A line with the ends at which it has a post of its own, and the ground along it.</summary>
    readonly record struct Line(IslandTerrain Land, Span Span, bool First, bool Last, int Ground);

    /// <summary>Adds every line that the player has drawn to what is to stand between the houses.</summary>
    internal static void Choose(World w, IslandTerrain t, DetailPlan plan)
    {
        var posts = new HashSet<int>();
        foreach (var span in Standing(w, t))
        {
            List<int> below = [.. Under(span)];
            plan.cells.UnionWith(below);
            bool first = posts.Add(span.a), last = posts.Add(span.b);
            plan.Add(Build, Matrix4x4.Translate(Walkways.Centre(span.a)), 0, new Line(t, span, first, last, plan.Ground(below)));
        }
    }

    /// <summary>The cells on which lines stand. Flags pass above all but their two posts.</summary>
    internal static HashSet<int> Footing(World w, IslandTerrain t)
    {
        var cells = new HashSet<int>();
        foreach (var span in Standing(w, t)) cells.UnionWith(span.kind == Kind.Fence ? Under(span) : [span.a, span.b]);
        return cells;
    }

    static void Build(HouseParts P, Matrix4x4 _, Houses.Rand chance, Line line)
    {
        var (land, span) = (line.Land, line.Span);
        Vector3 a = Walkways.Centre(span.a), b = Walkways.Centre(span.b), before = default;
        var pieces = span.kind == Kind.Flags ? 1 : Maths.Ceil(Vector3.Distance(a, b) / Panel);
        for (var i = 0; i <= pieces; i++)
        {
            var at = Vector3.Lerp(a, b, (float)i / pieces);
            at.Y = land.HeightAt(at.X, at.Z);
            if (i == 0 ? line.First : i < pieces || line.Last) Post(P, at, span.kind);
            if (i > 0 && span.kind == Kind.Fence) Rails(P, before, at);
            else if (i > 0) SnowlandExtras.AddSmoothPrayerFlags(P.paint, Matrix4x4.Identity, before + Vector3.UnitY, at + Vector3.UnitY, 0.22f, 1.75f);
            before = at;
        }
    }

    static void Post(HouseParts P, Vector3 at, Kind kind)
    {
        var high = kind == Kind.Flags ? 1.04f : 0.35f;
        P.timber.Add(Geo.Cyl10Closed, Geo.Mat(at.X, at.Y + high / 2 - 0.014f, at.Z, 0.025f, high + 0.028f, 0.025f), TimberCedar);
        if (kind == Kind.Fence) return;
        P.stone.Add(Geo.Cyl10Closed, Geo.Mat(at.X, at.Y + 0.038f, at.Z, 0.082f, 0.1f, 0.074f), StoneWarm);
        P.paint.Add(Geo.Cyl10, Geo.Mat(at.X, at.Y + 0.996f, at.Z, 0.029f, 0.031f, 0.029f), Bianma);
    }

    /// <summary>Two rails at one side of two posts.</summary>
    static void Rails(HouseParts P, Vector3 from, Vector3 to)
    {
        var way = to - from;
        var side = 0.023f * Maths.Normalise(new Vector3(way.Z, 0, -way.X));
        foreach (var high in (ReadOnlySpan<float>)[0.125f, 0.277f])
            P.timber.Box(Matrix4x4.TRS((from + to) / 2 + side + new Vector3(0, high, 0), Rotation.Look(way), new Vector3(0.027f, 0.042f, way.Length() + 0.018f)), TimberWarm);
    }
}
