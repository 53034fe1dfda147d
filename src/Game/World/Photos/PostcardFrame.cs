namespace Reedhaven;

/// <summary>
/// Makes a postcard of a photo, in the photo's own size: paper around it and below it the slot's name, season and date, with
/// a seal, or in the highland under a woven edge.
/// </summary>
public static class PostcardFrame
{
    static readonly Color paper = Colours.Parse("#F7F1DF"), ink = Colours.Parse("#33362D"), vermilion = Colours.Parse("#A43A2B");

    static Texture? braid;

    public static Texture Draw(Texture photo)
    {
        float w = photo.Width, h = photo.Height;
        var u = Math.Max(1, Maths.Round(MathF.Min(w, h) / 100));
        var border = 3 * u;
        var scale = MathF.Min((w - 2 * border) / w, (h - 13 * u - border) / h);
        float width = scale * w, left = (w - width) / 2;

        using var sheet = new Sheet(photo.Width, photo.Height, paper);
        sheet.Picture(photo, left, border, width, scale * h);
        var bottom = Maths.Round(scale * h + border);
        // A number among the saves is no name for a postcard.
        var name = Saves.Active?.name?.Trim() ?? "";
        var today = Clock.Calendar.GetLocalNow().DateTime;
        var date = $"{today:yyyy.MM.dd}";
        if (Island.Snowland)
        {
            var top = bottom + u;
            var column = 0.63f * width;
            sheet.Picture(Braid(), left, top, width, u, timesAcross: width / (3 * u));
            Label(Loc.T("雪域手记"), left, top + 2 * u, column, 4 * u, ink);
            Label(name.Length > 0 ? name : Loc.T("雪域"), left, top + 7 * u, column, 3 * u, ink);
            var room = MathF.Min(Sheet.Measure(date, 3 * u), width - column);
            Label(date, left + width - room, top + 6 * u, room + 1, 3 * u, ink);
        }
        else
        {
            float seal = w - left - 12 * u, column = seal - left - u;
            var season = Weather.Instance?.season ?? Weather.SeasonOf(today);
            sheet.Box(seal, bottom + 3 * u, 12 * u, 6 * u, vermilion);
            Label(name.Length > 0 ? name : Loc.T("青苔镇"), left, bottom + u, column, 5 * u, ink);
            Label($"{Loc.T(Weather.Name(season))}  ·  {date}", left, bottom + 7 * u, column, 3 * u, ink);
            Label("青苔镇", seal + u, bottom + 4 * u, 11 * u, 3 * u, paper);
        }
        return sheet.ToTexture("Postcard");

        void Label(string text, float x, float y, float room, int size, Color colour) => sheet.Text(text, x, y + size, room, size, colour);
    }

    /// <summary>A strip of weaving: a cream zigzag on slate and brick red between two red threads.</summary>
    public static Texture Braid()
    {
        if (braid.Alive()) return braid;
        const int Width = 24, Height = 8;
        Color red = Colours.Parse("#9A4636"), cream = Colours.Parse("#EFD8AA"), slate = Colours.Parse("#34474F");
        braid = new Texture("Highland woven edge", Width, Height, TextureFormat.Rgba8Srgb) { Filter = TextureFilter.Point, Wrap = TextureWrap.Repeat };
        var pixels = braid.Pixels<byte>();
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
            {
                var c = Math.Abs(x % 12 - 6);
                var colour = y is 0 or 7 ? red : y == c || c == 7 - y ? cream : x < 12 ? slate : red;
                for (var channel = 0; channel < 4; channel++) pixels[(y * Width + x) * 4 + channel] = (byte)MathF.Round(colour[channel] * 255);
            }
        braid.Apply();
        return braid;
    }
}
