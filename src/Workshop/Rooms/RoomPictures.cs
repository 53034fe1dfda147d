namespace Reedhaven.Workshop;

/// <summary>
/// Everything painted, written and woven in the rooms, in one texture. Some pieces are shown in another shape than the
/// one they have here; each is painted for the shape in the room.
/// </summary>
static class RoomPictures
{
    const int Size = 1024;

    // Paint runs on around each picture, so that smaller levels do not bleed.
    const int Gutter = 4;

    [Piece("Interior/Interior")]
    static Material Material() => new(Shader.Find("Reedhaven/Interior")!, "Interior") { MainTexture = Resources.Load<Texture>("Textures/Interior") };

    [Piece("Textures/Interior", Keep = true)]
    static Texture Atlas()
    {
        var canvas = new Canvas(Size, Size);
        canvas.Clear(Geo.Hex("#cdbf9f"));

        Fill(canvas, Interiors.AtlasScroll, Scrolls.Mount);
        Fill(canvas, Interiors.AtlasPainting, Scrolls.Landscape(), gutter: 0);
        Fill(canvas, Interiors.AtlasHengfu, Scrolls.Banner("临水而安"));
        Fill(canvas, Interiors.AtlasCoupletR, Scrolls.Verse("水绕千家月", 3));
        Fill(canvas, Interiors.AtlasCoupletL, Scrolls.Verse("风来一院香", 4));

        Fill(canvas, Interiors.AtlasPlaque, Plaque("泽润堂", 10 / 3f, 5));
        Fill(canvas, Interiors.AtlasPlaque2, Plaque("思源", 16 / 7f, 6));
        Fill(canvas, Interiors.AtlasTablet, Labels.Ancestors());
        Fill(canvas, Interiors.AtlasFu, Labels.Luck());
        Fill(canvas, Interiors.AtlasMenu, Labels.Menu());
        Fill(canvas, Interiors.AtlasHerbs, Labels.Herbs());

        Fill(canvas, Interiors.AtlasStove, StovePictures.Frieze());
        Fill(canvas, Interiors.AtlasGod, StovePictures.God());

        Fill(canvas, Interiors.AtlasFrontal, Cloths.Frontal);
        Fill(canvas, Interiors.AtlasCushion, Cloths.Cushion);
        Fill(canvas, Interiors.AtlasChairback, Cloths.Chairback);
        Fill(canvas, Interiors.AtlasQuilt, Cloths.Quilt);
        Fill(canvas, Interiors.AtlasIndigo, Cloths.Indigo);
        return canvas.Develop("Interior");
    }

    static Func<float, float, Vector4> Plaque(string words, float aspect, int seed) => Signs.Board(new Hand.Words(words, aspect, 0.1f, 0.14f, 0.9f, 0.86f), aspect, false, seed);

    /// <summary>Paints one part of the texture, each point given by its place from 0 to 1 across and up.</summary>
    static void Fill(Canvas canvas, Rect part, Func<float, float, Vector4> paint, int gutter = Gutter)
    {
        int x0 = Maths.Round(part.X * Size), x1 = Maths.Round(part.Right * Size), y0 = Maths.Round(part.Y * Size), y1 = Maths.Round(part.Bottom * Size);
        // Small writing needs a closer look.
        var fine = x1 - x0 > 240 ? 2 : 3;
        Parallel.For(Math.Max(y0 - gutter, 0), Math.Min(y1 + gutter, Size), y =>
        {
            for (var x = Math.Max(x0 - gutter, 0); x < Math.Min(x1 + gutter, Size); x++)
            {
                int inX = Math.Clamp(x, x0, x1 - 1) - x0, inY = Math.Clamp(y, y0, y1 - 1) - y0;
                var sum = Vector4.Zero;
                for (var s = 0; s < fine * fine; s++)
                    sum += paint((inX + (s % fine + 0.5f) / fine) / (x1 - x0), (inY + (s / fine + 0.5f) / fine) / (y1 - y0));
                canvas[x, y] = (sum / (fine * fine)) with { W = 1 };
            }
        });
    }
}
