namespace Reedhaven.Workshop;

/// <summary>Textures of the land itself.</summary>
static class Landscape
{
    /// <summary>
    /// Cliff rock as ink painters see it: broken beds, and on them the short slanting cuts of a dry brush.
    /// A pattern around middle grey that joins on all sides; the palette of the ground gives the colour.
    /// </summary>
    [Piece("MountainRock", Keep = true)]
    static Texture MountainRock()
    {
        const int size = 512;
        var canvas = new Canvas(size, size);
        canvas.Paint(0, (u, v) =>
        {
            // Beds lie nearly level; joints break them into blocks that catch the light differently.
            var bend = 0.16f * Grain.Tiling(u * 4, v * 4, 4, 4, 61, 4);
            var block = Grain.Cells((u + 0.3f * bend) * 7, (v + bend) * 7, 62, 7);
            var crack = block.Y - block.X;
            var bed = (v + bend) * 12;
            var step = bed - MathF.Floor(bed);
            var ledge = Maths.SmoothStep(0, 0.18f, step) * (1 - 0.4f * step);

            // The brush: short thin cuts down the slope, gathered where the rock is dark
            float a = u * 4 + v * 2, b = v * 4;
            var strokes = Grain.Tiling(a * 20, b * 3, 40, 12, 63, 2);
            var dark = Grain.Tiling(u * 3, v * 3, 3, 3, 64, 4);
            var ink = Maths.SmoothStep(0.5f, 0.66f, strokes) * Maths.SmoothStep(0.66f, 0.36f, dark);
            var light = 0.24f + 0.14f * ledge + 0.2f * block.Z + 0.34f * (dark - 0.5f) + 0.14f * Maths.SmoothStep(0.02f, 0.12f, crack)
                - 0.16f * ink + 0.12f * (Grain.Tiling(u * 64, v * 64, 64, 64, 65, 2) - 0.5f);
            light = MathF.Max(light, 0.03f);
            return new Vector4(light, light * 0.985f, light * 0.955f, 1);
        });
        return canvas.Develop("MountainRock", TextureWrap.Repeat);
    }
}
