/*
 * Builds a fence along a drawn line, by distance from its start: pickets first, then rails, then a
 * gate in the gap left for each path. The gaps are worked out once, and pickets and rails put the
 * same test to them. One random sequence, seeded from the wall's seed, runs through it all, so a
 * draw added or moved changes the look of what comes after it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A bamboo fence that follows the ground, with a gate that stands open for every path.</summary>
    public static void FenceParts(HouseParts P, LabWallSpec w)
    {
        var tall = MathF.Max(w.height, 0.08f);
        var r = new HouseSpec { key = FormattableString.Invariant($"fence{w.seed}") }.Slot("fence");
        var (length, along) = (w.Length, new LabWallSpec.Walk(w.pts));
        var gaps = w.gates.ConvertAll(static gate =>
        {
            // A path 0.2 wide whose middle is at 1 leaves a gap from 0.87 to 1.13.
            var half = MathF.Max(gate.width + 0.06f, 0.16f) / 2;
            return (from: gate.s - half, to: gate.s + half, middle: gate.s);
        });

        // Pickets; every fifth is a stake
        var count = 0;
        for (var s = 0.01f; s < length - 0.005f; s += 0.035f)
        {
            // The count goes on inside a gap, so stakes keep their step of 0.175 along the whole
            // line, whatever gates there are.
            var stake = count++ % 5 == 0;
            if (InGap(s)) continue;
            var height = stake ? tall + 0.02f : tall * (0.9f + 0.12f * r.N());
            var radius = stake ? 0.011f : 0.006f;
            var tiltX = (r.N() - 0.5f) * 3;
            var tiltZ = (r.N() - 0.5f) * 3;
            var picket = Matrix4x4.TRS(At(s, height / 2 - 0.01f), Rotation.Euler(tiltX, 0, tiltZ), new Vector3(radius, height + 0.02f, radius));
            P.timber.Add(Geo.CylClosed, picket, Geo.Vary(stake ? FenceTie : FenceBamboo, r.N(), 0.1f));
        }

        // Rails from gate to gate
        List<float> stops = [0, length];
        foreach (var gap in gaps) stops.AddRange([gap.from, gap.to]);
        // Sorted, the ends of the gaps cut the line into stretches that lie wholly inside a gap or
        // wholly outside, even where gaps overlap, so the middle of a stretch is enough to decide.
        stops.Sort();
        for (var i = 0; i + 1 < stops.Count; i++)
        {
            var (from, to) = (stops[i], stops[i + 1]);
            if (to - from < 0.02f || InGap((from + to) / 2)) continue;
            foreach (var y in (ReadOnlySpan<float>)[0.35f * tall, 0.8f * tall])
                for (var s = from; s < to - 0.001f; s += 0.12f)
                {
                    Vector3 a = At(s, y), b = At(MathF.Min(to, s + 0.12f), y);
                    if (Vector3.DistanceSquared(a, b) < 1e-6f) continue;
                    P.timber.Add(Geo.Cyl, Geo.Along(a, b, 0.006f, 0.006f, 0.004f), Geo.Vary(FenceBamboo * 0.9f, r.N(), 0.06f));
                }
        }

        foreach (var gap in gaps)
        {
            var (at, dir) = w.At(gap.middle);
            FenceGate(P, OnLine(at, dir, w.ground(at)), gap.to - gap.from, tall, r);
        }

        bool InGap(float s) => gaps.Exists(gap => gap.from < s && s < gap.to);

        // The walk keeps its place between calls, which makes rising distances cheap; a step back,
        // as for the second rail, may start it over.
        Vector3 At(float s, float y)
        {
            var (at, _) = along.At(s);
            return new Vector3(at.X, w.ground(at) + y, at.Y);
        }
    }

    /// <summary>Two posts and a leaf that has swung open.</summary>
    static void FenceGate(HouseParts P, in Matrix4x4 G, float wide, float tall, Rand r)
    {
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(G * Geo.Mat(side * wide / 2, tall / 2 + 0.02f, 0, 0.022f, tall + 0.08f, 0.022f), Geo.Vary(FenceTie, r.N(), 0.08f));
        // The leaf's own x runs from its hinge at the left post, so its parts are placed from 0 to
        // its length and turn with it.
        var leaf = G * Geo.Frame(0.01f - wide / 2, 0, 0, -35 * Maths.Radians);
        var length = wide - 0.03f;
        P.timber.Box(leaf * Geo.Mat(length / 2, 0.03f, 0, length, 0.014f, 0.012f), FenceTie);
        P.timber.Box(leaf * Geo.Mat(length / 2, 0.85f * tall, 0, length, 0.014f, 0.012f), FenceTie);
        for (var x = 0.02f; x < length; x += 0.03f)
            P.timber.Add(Geo.CylClosed, leaf * Geo.Mat(x, 0.47f * tall, 0, 0.005f, 0.9f * tall, 0.005f), Geo.Vary(FenceBamboo, r.N(), 0.1f));
    }
}
