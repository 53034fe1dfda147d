namespace Reedhaven;

// What makes a building holy
public static partial class SnowlandExtras
{
    /// <summary>A gilt wheel between two kneeling deer.</summary>
    public static void AddDharmaWheelAndDeer(HouseParts P, Matrix4x4 F, Vector3 pos, float scale)
    {
    }

    /// <summary>A fine string of flags that sags between two points.</summary>
    public static void AddSmoothPrayerFlags(GeoBuilder paint, Matrix4x4 F, Vector3 a, Vector3 b, float sag, float flagScale)
    {
    }

    /// <summary>A small lantern below a point.</summary>
    public static void AddHangingLantern(HouseParts P, Matrix4x4 F, Vector3 topPos)
    {
    }

    /// <summary>A small prayer wheel that turns, standing on its frame.</summary>
    /// <param name="index">Its number in its row, by which it bears a syllable and turns a little faster.</param>
    public static void MiniWheel(HouseParts p, Matrix4x4 t, float radius, float height, int index)
    {
    }
}
