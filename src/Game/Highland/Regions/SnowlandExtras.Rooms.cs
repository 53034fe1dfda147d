namespace Reedhaven;

// Small rooms with walls of their own: side rooms, lofts, huts
public static partial class SnowlandExtras
{
    /// <summary>Whitewash over stones, boards, logs, or bare stones.</summary>
    public enum Fabric { Wash, Boards, Logs, Rubble }

    /// <summary>An opening in a room's wall.</summary>
    /// <param name="x">Its middle along the face.</param>
    /// <param name="sill">Its foot above the floor.</param>
    /// <param name="walk">A doorway.</param>
    /// <param name="serving">A hatch or counter. An opening that is neither becomes a window.</param>
    public readonly record struct RoomCut(int face, float x, float sill, float w, float h, bool walk = false, bool serving = false);

    /// <summary>How much the walls of a fabric lean.</summary>
    public static float RoomBatter(Fabric fabric) => fabric is Fabric.Wash or Fabric.Rubble ? 0.036f : 0;

    /// <summary>Four walls with their doors and windows, without a floor or roof.</summary>
    public static void InhabitedRoom(
        HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float floor, float h, Fabric fabric, Color finish, Noise.Rng r, RoomCut[] cuts)
    {
    }

    /// <summary>The flat roof of a room whose walls end at a height.</summary>
    public static void HabitatCap(HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float y, bool snow)
    {
    }
}
