namespace Reedhaven.Engine;

/// <summary>The shared dice for everything that may differ from run to run. What must stay the same has generators of its own.</summary>
public static class Chance
{
    /// <summary>Tests and pictures put a seeded one here, so that they repeat.</summary>
    public static Random Dice { get; set; } = Random.Shared;

    /// <summary>0 to 1, both included.</summary>
    public static float Value => Dice.Next((1 << 24) + 1) / (float)(1 << 24);

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => Maths.Lerp(from, to, Value);

    /// <summary>The upper end is excluded; equal ends give it all the same.</summary>
    public static int Range(int from, int to) => to > from ? Dice.Next(from, to) : from;

    public static Vector3 OnSphere
    {
        get
        {
            var z = Range(-1f, 1f);
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            var r = MathF.Sqrt(1 - z * z);
            return new Vector3(r * cos, r * sin, z);
        }
    }

    public static Vector3 InSphere => OnSphere * MathF.Cbrt(Value);
}
