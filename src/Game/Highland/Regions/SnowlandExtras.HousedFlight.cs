/*
 * Builds a stair in a space of its own, where the foot is the origin and z runs towards the head.
 * Each step gets a piece of both stringers, made of single faces so that their undersides form one
 * slope, and then a tread laid across them.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Stairs of timber
public static partial class SnowlandExtras
{
    /// <summary>A straight flight between two cut stringers, from the foot of its first step to the top of its last one.</summary>
    public static void HousedFlight(HouseParts p, Matrix4x4 f, float age, Vector3 foot, Vector3 head, float width, int count)
    {
        // The run and rise of a step are divided by count.
        if (count <= 0) return;
        const float Tread = 0.032f, Deep = 0.077f;
        var way = (head - foot) with { Y = 0 };
        var S = f * Matrix4x4.Translate(foot);
        // A flight with no horizontal length has no direction to look in, so it keeps that of f.
        if (way.Length() > 1e-5f) S *= Matrix4x4.Rotate(Rotation.Look(way));
        float run = way.Length() / count, rise = (head.Y - foot.Y) / count;

        foreach (var side in BothSides)
            for (var j = 0; j < count; j++)
            {
                // A stringer's piece below one step: its slope runs on, its top is level
                float middle = side * (width / 2 - 0.026f), left = middle - 0.021f, right = middle + 0.021f;
                float z0 = run * j, z1 = run * (j + 1), top = rise * (j + 1) - Tread, low0 = rise * j - Deep, low1 = rise * (j + 1) - Deep;
                Quad(new(left, top, z0), new(right, top, z0), new(right, top, z1), new(left, top, z1), Vector3.UnitY);
                Quad(new(left, low0, z0), new(right, low0, z0), new(right, low1, z1), new(left, low1, z1), -Vector3.UnitY);
                Quad(new(left, low0, z0), new(left, low1, z1), new(left, top, z1), new(left, top, z0), -Vector3.UnitX);
                Quad(new(right, low0, z0), new(right, low1, z1), new(right, top, z1), new(right, top, z0), Vector3.UnitX);
                // Behind the first step the front face is hidden up to the top of the previous
                // piece, so it starts there.
                var under = j == 0 ? -Deep : rise * j - Tread;
                Quad(new(left, under, z0), new(right, under, z0), new(right, top, z0), new(left, top, z0), -Vector3.UnitZ);
                if (j == count - 1) Quad(new(left, low1, z1), new(right, low1, z1), new(right, top, z1), new(left, top, z1), Vector3.UnitZ);
            }

        // Each tread reaches 0.008 out over the step below, and the last one's top lies exactly at
        // the head's height.
        for (var n = 0; n < count; n++)
            p.timber.Box(S, 0, rise * (n + 1) - Tread / 2, run * (n + 0.5f) - 0.004f, width, Tread, run + 0.008f, Aged(n % 3 == 1 ? TimberWarm : TimberCedar, age));

        void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outward) =>
            p.timber.Face(S.Point(a), S.Point(b), S.Point(c), S.Point(d), S.Vector(outward), TimberDark);
    }
}
