namespace Reedhaven;

// Yards: fuel, dogs, cattle and caravans
public static partial class SnowlandExtras
{
    /// <summary>The dome of a small stupa, with a vase in its niche.</summary>
    public static void StupaNiche(HouseParts p, Matrix4x4 s)
    {
    }

    /// <summary>A wall on which cakes of dung dry.</summary>
    public static void DungWall(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, Noise.Rng r, int cols, int rows)
    {
    }

    /// <summary>A kennel of planks.</summary>
    public static void GuardDen(HouseParts p, Matrix4x4 frame)
    {
    }

    /// <summary>A pen with a gate.</summary>
    public static void CaravanFold(HouseParts p, Matrix4x4 f)
    {
    }

    /// <summary>A trough with water, of timber or stone.</summary>
    public static void TimberTrough(HouseParts p, Matrix4x4 f, float z, bool stone)
    {
    }

    /// <summary>A shelter where caravans rest.</summary>
    public static void PackRelay(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
    }

    /// <summary>A saddle on its rack.</summary>
    public static void FoldedSaddle(HouseParts p, Matrix4x4 f)
    {
    }

    /// <summary>Two posts and a rail to tie horses to.</summary>
    public static void HitchingRail(HouseParts p, Matrix4x4 f)
    {
    }

    /// <summary>A rope in a flat coil.</summary>
    public static void CoiledLead(HouseParts p, Matrix4x4 f, Vector3 c, float rx, float rz, float turns, float width, Color color)
    {
    }
}
