namespace Reedhaven;

// What runs along the top of a wall
static partial class TibetanHouses
{
    /// <summary>Painted brackets that step out of a wall, at least three.</summary>
    /// <param name="normalSign">To which side of z they reach.</param>
    public static void AddTibetanBracketRow(HouseParts P, Matrix4x4 F, float x0, float x1, float y, float z, int count, float normalSign)
    {
    }

    /// <summary>A carved beam over a group of windows.</summary>
    public static void AddCarvedFascia(HouseParts P, Matrix4x4 F, float x0, float x1, float yTop, float z, float age, float normalSign)
    {
    }

    /// <summary>Round ends of the joists that carry a floor, below their ledger.</summary>
    public static void AddCedarJoistEnds(HouseParts P, Matrix4x4 F, float cx, float y, float zFace, float spanW, float age)
    {
    }

    /// <summary>The dark red band of brushwood around a flat roof, with its coping and spouts.</summary>
    /// <param name="roofY">The top of the band.</param>
    public static void AddBianmaFrieze(
        HouseParts P, Matrix4x4 F, float cx, float cz, float roofY, float topW, float topD, bool grand, bool showMedallions, float age, Noise.Rng r)
    {
    }
}
