using System.Runtime.CompilerServices;

namespace Reedhaven.Engine;

/// <summary>Single-precision helpers with the game's rules at the edges.</summary>
public static class Maths
{
    public const float Radians = MathF.PI / 180;
    public const float Degrees = 180 / MathF.PI;

    /// <summary>Clamps; where the bounds cross, the lower one wins.</summary>
    public static float Clamp(float v, float low, float high) => v < low || high < low ? low : v > high ? high : v;
    public static int Clamp(int v, int low, int high) => v < low || high < low ? low : v > high ? high : v;
    public static float Clamp01(float v) => v < 0 ? 0 : v > 1 ? 1 : v;

    /// <summary>Blends without clamping.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * t;
    public static float LerpClamped(float a, float b, float t) => a + (b - a) * Clamp01(t);
    public static float InverseLerp(float a, float b, float v) => a == b ? 0 : Clamp01((v - a) / (b - a));

    public static float SmoothStep(float from, float to, float v)
    {
        var t = Clamp01((v - from) / (to - from));
        return t * t * (3 - 2 * t);
    }

    /// <summary>Nearest integer, halves to the even one.</summary>
    public static int Round(float v) => (int)MathF.Round(v, MidpointRounding.ToEven);
    public static int Floor(float v) => (int)MathF.Floor(v);
    public static int Ceil(float v) => (int)MathF.Ceiling(v);

    public static float MoveTowards(float v, float target, float step) =>
        MathF.Abs(target - v) <= step ? target : v + (target > v ? step : -step);

    /// <summary>v wrapped into 0 (included) to n (excluded).</summary>
    public static float Repeat(float v, float n)
    {
        var r = v - MathF.Floor(v / n) * n;
        return r < 0 || r >= n ? 0 : r;
    }

    /// <summary>The remainder that is never negative.</summary>
    public static int Mod(int v, int n) { var r = v % n; return r < 0 ? r + n : r; }

    /// <summary>The shortest turn from one angle to another in degrees, −180 (excluded) to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        var d = Repeat(to - from, 360);
        return d > 180 ? d - 360 : d;
    }

    /// <summary>Equal for drawing purposes: within a relative millionth.</summary>
    public static bool Nearly(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);

    public static bool Same(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;
    public static bool Same(Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) < 1e-10f;
    public static bool Same(in Matrix4x4 a, in Matrix4x4 b) => Same(a.X, b.X) && Same(a.Y, b.Y) && Same(a.Z, b.Z) && Same(a.W, b.W);

    /// <summary>The unit vector, or zero for vectors too short to have a direction.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector3 Normalise(Vector3 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    public static Vector2 Normalise(Vector2 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector2.Zero;
    }
}
