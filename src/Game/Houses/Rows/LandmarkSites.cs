namespace Reedhaven;

public static partial class Houses
{
    /// <summary>
    /// Whether a row in this direction may have a landmark on the cell. Each square of ten by ten cells has one site,
    /// for rows along x or for rows along z; a landmark may stand up to two cells beside it.
    /// </summary>
    public static bool LandmarkAt(int i, int j, bool alongX)
    {
        var (x, z) = (Grid.Seed(i), Grid.Seed(j));
        var bx = Maths.Floor(x / (float)LandmarkTile);
        var bz = Maths.Floor(z / (float)LandmarkTile);
        if (Noise.Hash(bx, bz, 403) < 0.5f != alongX) return false;
        var px = LandmarkTile * bx + 2 + (int)(6 * Noise.Hash(bx, bz, 401));
        var pz = LandmarkTile * bz + 2 + (int)(6 * Noise.Hash(bx, bz, 402));
        return alongX ? z == pz && Math.Abs(x - px) < 3 : x == px && Math.Abs(z - pz) < 3;
    }
}
