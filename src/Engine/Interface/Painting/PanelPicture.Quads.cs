/*
 * Turns the planes of a finished pass into quads, in plane order, so later ones lie above. A layer
 * gives at most one quad, while a base plane is cut into patches of used tiles by AddPatches. It
 * needs the textures that Compose has reserved before.
 */
namespace Reedhaven.Engine;

// The rectangles that the renderer lays over the picture. Wide empty parts of a plane are left out.
sealed partial class PanelPicture
{
    const int Tile = 64;

    bool[] used = [];
    readonly List<(int Left, int Top, int Right, int Bottom)> patches = [];

    void MakeQuads()
    {
        Quads.Clear();
        foreach (var plane in planes)
        {
            if (!plane.IsLayer) AddPatches(plane);
            else if (plane.OnScreen.IsEmpty || plane.Quad.Opacity <= 0) continue;
            else if (plane.Texture is { } texture)
                Quads.Add(plane.Quad with { Texture = texture, Rectangle = Vector(plane.Content), Uv = Part(plane, plane.Content) });
            else Quads.Add(plane.Quad);
        }
    }

    /// <summary>
    /// Measured from Held, as the texture can be larger than the content: 64 pixels into a 256 wide
    /// texture is 0.25.
    /// </summary>
    static Vector4 Part(Plane plane, PixelRect r)
    {
        var (w, h) = ((float)plane.Texture!.Width, (float)plane.Texture.Height);
        return new Vector4((r.Left - plane.Held.Left) / w, (r.Top - plane.Held.Top) / h, r.Width / w, r.Height / h);
    }

    void AddPatches(Plane plane)
    {
        if (plane.Texture is null || plane.Content.IsEmpty) return;
        // Rounded up, so 1080 pixels take 17 rows.
        int columns = (screen.Width + Tile - 1) / Tile, rows = (screen.Height + Tile - 1) / Tile;
        if (used.Length < columns * rows) used = new bool[columns * rows];
        Array.Clear(used);
        foreach (var item in items)
        {
            if (item.Plane != plane) continue;
            // The bottom edge is outside, so an area from 0 to 64 marks only tile 0.
            for (var y = item.Area.Top / Tile; y <= (item.Area.Bottom - 1) / Tile; y++)
                for (var x = item.Area.Left / Tile; x <= (item.Area.Right - 1) / Tile; x++) used[y * columns + x] = true;
        }

        // Runs of used tiles, continued downwards while the next row has the same run.
        patches.Clear();
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
            {
                if (!used[y * columns + x]) continue;
                var end = x;
                while (end < columns && used[y * columns + end]) end++;
                // Only a run with the same ends grows: columns 2 to 4 in rows 0 and 1 become one
                // patch.
                var above = patches.FindIndex(p => p.Bottom == y && p.Left == x && p.Right == end);
                if (above >= 0) patches[above] = patches[above] with { Bottom = y + 1 };
                else patches.Add((x, y, end, y + 1));
                // The loop then steps past end, which is unused or beyond the row.
                x = end;
            }
        foreach (var (left, top, right, bottom) in patches)
        {
            // Edge tiles can reach past the screen and are cut to it.
            var area = new PixelRect(left * Tile, top * Tile, right * Tile, bottom * Tile).Shared(screen);
            Quads.Add(new OverlayQuad(plane.Texture, Vector(area)) { Uv = Part(plane, area) });
        }
    }
}
