/*
 * Computes paving pictures pixel by pixel: each picture hands Paint a function from u and v to a
 * colour, and Paint lays a fine grain over it and develops a repeating texture. The edges meet
 * because each call of Grain gets as its period the same number that u and v are multiplied by, so
 * the two must change together.
 */
namespace Reedhaven.Workshop;

/// <summary>What paths can be paved with besides flagstones, each as a picture that goes on without a seam.</summary>
static class PathPictures
{
    const int Size = 512;

    static readonly Color joint = Geo.Hex("#5f5b4e"), moss = Geo.Hex("#5d6648");

    /// <summary>Small stones with rounded heads, in rows.</summary>
    [Piece("Textures/Paths/Setts", Keep = true)]
    static Texture Setts() => Paint("Setts", static (u, v) =>
    {
        // The number of rows must stay even: odd rows are shifted by half a stone, and row 14 has
        // to match row 0 across the seam.
        const int rows = 14, many = 12;
        var y = v * rows + 0.24f * (Grain.Tiling(u * 8, v * 8, 8, 8, 3, 2) - 0.5f);
        var row = Maths.Floor(y);
        var x = u * many + 0.5f * (row & 1) + 0.3f * (Noise.Hash(Maths.Mod(row, rows), 0, 5) - 0.5f);
        var (fx, fy) = (x - MathF.Floor(x), y - row);
        var id = Noise.Hash(Maths.Mod(Maths.Floor(x), many), Maths.Mod(row, rows), 7);
        // Twice the distance to the nearest edge, so 0 at the rim and 1 in the middle; up to 0.1
        // is joint, from 0.26 on all is stone.
        var inside = MathF.Min(MathF.Min(fx, 1 - fx), MathF.Min(fy, 1 - fy)) * 2;
        var stone = Geo.Mix(Geo.Hex("#8b877c"), Geo.Hex("#aaa497"), id) * (0.72f + 0.36f * Maths.SmoothStep(0.1f, 0.75f, inside));
        return Geo.Mix(joint, stone, Maths.SmoothStep(0.1f, 0.26f, inside));
    });

    /// <summary>Square tiles of fired clay.</summary>
    [Piece("Textures/Paths/Tiles", Keep = true)]
    static Texture Tiles() => Paint("Tiles", static (u, v) =>
    {
        const int many = 6;
        float x = u * many, y = v * many;
        var (i, j) = (Maths.Floor(x), Maths.Floor(y));
        // Measured in tile widths: the joint ends at about 0.035, which is 3 of a tile's 85
        // pixels.
        var inside = MathF.Min(MathF.Min(x - i, i + 1 - x), MathF.Min(y - j, j + 1 - y));
        var worn = Grain.Tiling(u * 12, v * 12, 12, 12, 11, 3);
        var clay = Geo.Mix(Geo.Hex("#767a79"), Geo.Hex("#959690"), 0.65f * Noise.Hash(i, j, 13) + 0.5f * worn - 0.1f);
        return Geo.Mix(Geo.Mix(joint, moss, worn), clay, Maths.SmoothStep(0.012f, 0.035f, inside + 0.02f * (worn - 0.5f)));
    });

    /// <summary>Field stones as they came, with moss between them.</summary>
    [Piece("Textures/Paths/Rubble", Keep = true)]
    static Texture Rubble() => Paint("Rubble", static (u, v) =>
    {
        const int many = 9;
        var cell = Grain.Cells(u * many + 0.3f * Grain.Tiling(u * 18, v * 18, 18, 18, 17, 2), v * many + 0.3f * Grain.Tiling(u * 18, v * 18, 18, 18, 19, 2), 21, many);
        var inside = cell.Y - cell.X;
        var stone = Geo.Mix(Geo.Mix(Geo.Hex("#8f8a7d"), Geo.Hex("#b3a994"), cell.Z), Geo.Hex("#8c908c"), 0.8f * Noise.Hash((int)(cell.Z * 999), 0, 23));
        return Geo.Mix(Geo.Mix(joint, moss, 0.7f), stone * (0.78f + 0.3f * Maths.SmoothStep(0.05f, 0.5f, inside)), Maths.SmoothStep(0.05f, 0.13f, inside));
    });

    /// <summary>Trodden earth with pebbles in it.</summary>
    [Piece("Textures/Paths/Earth", Keep = true)]
    static Texture Earth() => Paint("Earth", static (u, v) =>
    {
        const int many = 30;
        var earth = Geo.Mix(Geo.Hex("#5e5341"), Geo.Hex("#96866c"), 1.8f * Grain.Tiling(u * 5, v * 5, 5, 5, 31, 6) - 0.4f);
        var cell = Grain.Cells(u * many, v * many, 33, many);
        // Only a Z above 0.62 makes a pebble: 0.9 gives a radius of 0.084 cells, while 0.5 gives a
        // negative one and leaves bare earth.
        var size = 0.30f * (cell.Z - 0.62f);
        return cell.X < size ? Geo.Mix(Geo.Hex("#8d8470"), Geo.Hex("#b7ad98"), 0.5f + (size - cell.X) * 4) : earth;
    });

    static Texture Paint(string name, Func<float, float, Color> colour)
    {
        var canvas = new Canvas(Size, Size);
        // Alpha is set last, so the grain cannot change it.
        canvas.Paint(0, (u, v) => (colour(u, v) * (0.9f + 0.2f * Grain.Tiling(u * 64, v * 64, 64, 64, 41, 2))).WithAlpha(1));
        return canvas.Develop(name, TextureWrap.Repeat);
    }
}
