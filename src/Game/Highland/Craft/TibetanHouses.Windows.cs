namespace Reedhaven;

// Windows in their black surrounds
static partial class TibetanHouses
{
    /// <summary>A window on a wall's face, its clear opening 0.86 of its size.</summary>
    /// <param name="F">Along the wall, up, and out of it.</param>
    /// <param name="boldBaka">A broader surround.</param>
    /// <param name="xiangbu">A pleated cloth below the lintel.</param>
    /// <param name="reveal">How deep the casement lies in the wall; below 0 it stands out.</param>
    public static void AddTibetanWindow(
        HouseParts P, Matrix4x4 F, Vector3 pos, float w, float h, bool boldBaka, bool xiangbu, bool lit, bool flowers, float age, Noise.Rng r, float reveal)
    {
    }
}
