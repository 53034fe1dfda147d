namespace Reedhaven;

// Houses of the regions
public static partial class SnowlandExtras
{
    /// <summary>A room of a house on its plot: the middle and the size of its walls, the height of its floor, and what they leave open.</summary>
    /// <param name="Wing">It lies in a wing beside the court.</param>
    public readonly record struct HousedRoom(float X, float Z, float Width, float Depth, float Floor, RoomCut[] Cuts, bool Wing = false);

    /// <summary>Builds a house of a region on its plot, which reaches from −1 to 1 along x and z, with the street at +z.</summary>
    /// <param name="left">Nobody builds against its wall at −x; right is the wall at +x.</param>
    /// <param name="laneFace">The face along which a lane runs, −1 for none.</param>
    /// <param name="top">The height of its roof on the plot.</param>
    /// <param name="sill">Where a butter lamp can stand in the world: at a window, and on the roof's edge.</param>
    /// <param name="rooms">Takes the storeys of the main house from the ground up, then those of its wing.</param>
    public static void RegionalHouse(
        HouseParts p, Matrix4x4 f, RegionalHome kind, int variant, bool left, bool right, int laneFace, float age, Noise.Rng r,
        out int floors, out float top, out Vector3 sill, out Vector3 coping,
        List<HousedRoom>? rooms = null)
    {
        rooms ??= [];
        variant = Maths.Mod(variant, 3);
        switch (kind)
        {
            case RegionalHome.Lightwell: InwardHouse(p, f, variant, left, right, laneFace, age, r, rooms, out floors, out top, out sill, out coping); return;
            case RegionalHome.MonpaSlate: MonpaHouse(p, f, variant, left, right, age, r, rooms, out floors, out top, out sill, out coping); return;
        }
        var house = new Dwelling(p, f, kind, variant, age, r);
        house.Storeys(left, right, laneFace, rooms);
        house.Yard();
        (floors, top, sill, coping) = (house.floors, house.Top, house.sill, house.coping);
    }
}
