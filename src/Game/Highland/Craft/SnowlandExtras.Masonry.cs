namespace Reedhaven;

// Walls of large buildings, in the order in which they are built. Faces are chosen by bits: 1 << face.
public static partial class SnowlandExtras
{
    /// <summary>A leaning block with soft corners. Gives the walls that it really has, which lean more than was asked.</summary>
    public static WallSkin Block(
        HouseParts P, Matrix4x4 F, float cx, float cz, float w, float d, float y0, float h, float taper, Color col, float age, bool round) =>
        new(F, cx, cz, w, d, y0, h, MathF.Min(1.35f * taper, 0.2f));

    /// <summary>Stones in rows on a wall, fewer towards the top.</summary>
    /// <param name="frac">The share of the wall's height that gets stones.</param>
    /// <param name="bareBottom">The share of these below which none is missing.</param>
    /// <param name="skip">Refuses a stone by face, left and right end, and height above the foot.</param>
    public static void Masonry(
        HouseParts P, WallSkin s, Color wash, float frac, float age, Noise.Rng r, int faces, float bareBottom, bool ledge,
        Func<int, float, float, float, bool>? skip = null)
    {
    }

    /// <summary>Rows of windows.</summary>
    /// <param name="rowY">Heights of their middles in the frame of the building.</param>
    /// <param name="skip">Leaves a window out by face, place along it, and height.</param>
    public static void WindowGrid(
        HouseParts P, WallSkin s, int faces, float[] rowY, float winW, float winH, float pitch, float age, Noise.Rng r, float margin,
        Func<int, float, float, bool>? skip, bool xiangbuLastRow, bool lit)
    {
    }

    /// <summary>The frieze, coping and painted band along the top of a flat roof's walls.</summary>
    public static void Cornice(HouseParts P, WallSkin s, float age, Noise.Rng r, bool medallions, bool grand)
    {
    }
}
