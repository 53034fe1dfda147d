namespace Reedhaven;

// Animals that belong to a scene or piece: living ones where its bucket collects herds, else figures that stand still
public static partial class SnowlandExtras
{
    /// <param name="yaw">In degrees.</param>
    /// <param name="coat">0 to 3, or below 0 for any.</param>
    public static void Yak(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float s, Noise.Rng r, int coat = -1)
    {
    }

    public static void Sheep(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float s, Noise.Rng r)
    {
    }

    public static void Mastiff(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, float s, bool lying)
    {
    }

    /// <summary>The gilt snow lion of temple ridges, made anew at each call.</summary>
    public static Mesh CastRidgeGuardian() => Mesh.Make("GiltRidgeLion", [], [], [], []);
}
