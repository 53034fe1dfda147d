namespace Reedhaven;

// What shows before a house what it is used for, and what hangs on walls: nothing yet
static partial class TibetanHouses
{
    /// <summary>Sets out the goods or tools of a trade before a house. Gives the place along the front that they take, or that of the door.</summary>
    /// <param name="W">The house's width.</param>
    /// <param name="wheelX">The middle of its row of prayer wheels, and half its length; 0 for none.</param>
    public static float AddUseProps(
        World world, HouseParts P, Matrix4x4 F, float cx, float frontZ, float W, float doorX, float wheelX, float wheelHalf, int useIdx, float age, Noise.Rng r) => doorX;

    /// <summary>A holy sign of white stones on a wall whose face is at zFace.</summary>
    public static void AddSacredWallMotif(HouseParts P, Matrix4x4 F, float x, float y, float zFace)
    {
    }

    /// <summary>Four stepped horns on the corners of a roof, where each holds a white stone.</summary>
    public static void AddDanbaCornerTurrets(HouseParts P, Matrix4x4 F, float cx, float cz, float roofTopY, float topW, float topD, float age, Noise.Rng r)
    {
    }
}
