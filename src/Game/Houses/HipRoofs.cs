namespace Reedhaven;

public static partial class Houses
{
    /// <summary>While set, hip roofs are built of fewer pieces. Who sets it clears it in a finally block.</summary>
    public static bool HipLean;

    /// <summary>Four hollow slopes with lifted corners; ridge is half the ridge's length, tTop how far up the slopes go.</summary>
    public static void HipRoof(
        HouseParts P, Matrix4x4 T, float w, float d, float y0, float rise, float over, float ridge, float lift, float tTop, Color c)
    {
    }
}
