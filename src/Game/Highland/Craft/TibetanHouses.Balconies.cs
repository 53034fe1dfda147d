namespace Reedhaven;

// What hangs out of an upper storey, and what leads up to a roof
static partial class TibetanHouses
{
    /// <summary>A glazed room of timber that hangs on a wall.</summary>
    public static void AddTibetanSunroomBay(HouseParts P, Matrix4x4 F, float cx, float yCenter, float zFace, float spanW, float h, bool lit, float age)
    {
    }

    /// <summary>A gallery on logs, with its railing, posts and beam.</summary>
    public static void AddTibetanBalcony(
        HouseParts P, Matrix4x4 F, float cx, float yFloor, float frontZ, float spanW, float galH, bool isCedarKham, bool woolBlanket, float age)
    {
    }

    /// <summary>Three strings of maize, or of chillies, that hang to dry.</summary>
    public static void AddHarvestStrings(HouseParts P, Matrix4x4 F, float x, float yTop, float zFace, bool corn)
    {
    }

    /// <summary>A log with notches to climb by.</summary>
    public static void AddSingleLogLadder(HouseParts P, Matrix4x4 F, Vector3 bot, Vector3 top, float age)
    {
    }
}
