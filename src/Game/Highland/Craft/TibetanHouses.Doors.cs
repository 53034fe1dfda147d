namespace Reedhaven;

// Doors with their steps, porch and curtain
static partial class TibetanHouses
{
    /// <summary>A whole doorway, standing on the wall's face at the floor of the house.</summary>
    /// <param name="reveal">How deep it lies in the wall; at 0 its case stands before a thin one.</param>
    /// <param name="batter">How far the wall leans back for each unit of height.</param>
    /// <param name="riseToStreet">How far the street lies below the floor; below 0 there are no steps.</param>
    public static void AddTibetanDoor(
        HouseParts P, Matrix4x4 F, Vector3 pos, float w, float h, bool openShop, bool stoneArch, bool yakCurtain, float age, Noise.Rng r,
        float reveal, float batter, float riseToStreet)
    {
    }

    /// <summary>One tread before a door: a core of stone below two slabs.</summary>
    /// <param name="step">Its number from the door, by which its joint lies left or right.</param>
    public static void PaveTread(HouseParts P, Matrix4x4 at, float width, float run, float top, float bottom, int step)
    {
    }
}
