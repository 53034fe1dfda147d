namespace Reedhaven;

/// <summary>How things rise out of the ground when they are built, and sink back when they are taken down.</summary>
public static class LabGrowth
{
    /// <summary>Seconds.</summary>
    public const float Rising = 0.55f, Sinking = 0.35f, Settled = 2;

    /// <summary>Runs a little past its end and back.</summary>
    public static float EaseOutBack(float t)
    {
        var u = t - 1;
        return 1 + 2.6f * u * u * u + 1.6f * u * u;
    }

    /// <summary>How far something born then has risen, 0 to 1.</summary>
    public static float Risen(float born, float now) => Maths.Clamp01((now - born) / Rising);

    public static void Raise(SceneObject part, float risen) =>
        part.LocalScale = new Vector3(1, MathF.Max(EaseOutBack(risen), 0.001f), 1);

    /// <summary>Flattens what dies; true when nothing is left of it.</summary>
    public static bool Sink(SceneObject? whole, float dying, float now)
    {
        var a = Maths.Clamp01((now - dying) / Sinking);
        if (whole is not null) whole.LocalScale = new Vector3(1, MathF.Max(1 - a * a, 0.001f), 1);
        return a >= 1;
    }
}
