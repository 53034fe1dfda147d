/*
 * Puts a save's picture on its card, or an icon where there is none. Album decodes a file once and
 * again only when its write time changes; it owns the textures and destroys them when replaced or
 * disposed.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// The small pictures on the cards
public sealed partial class SavesSheet
{
    /// <summary>What was decoded, with the time at which its file was written.</summary>
    sealed class Album : IDisposable
    {
        readonly Dictionary<string, (DateTime Written, Texture? Picture)> pages = [];

        public Texture? Of(string id)
        {
            var path = Saves.PicturePath(id);
            try
            {
                // A missing file gives a fixed early date instead of an error, so its absence is
                // remembered too, until a file appears.
                var written = File.GetLastWriteTimeUtc(path);
                if (pages.TryGetValue(id, out var page) && page.Written == written) return page.Picture;
                // On a first visit the page is empty and there is nothing to destroy.
                page.Picture?.Destroy();
                pages[id] = page = (written, File.Exists(path) ? Images.Decode(File.ReadAllBytes(path), "Save " + id) : null);
                return page.Picture;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning("Save picture not read: " + e.Message);
                return null;
            }
        }

        public void Dispose()
        {
            foreach (var (_, picture) in pages.Values) picture?.Destroy();
        }
    }

    void ShowPicture(Element box, string id)
    {
        // Takes away an icon left from an earlier call.
        box.Clear();
        (box.BackgroundImage, box.ImageFit) = (Kept<Album>().Of(id), ImageFit.Cover);
        if (box.BackgroundImage is null) box.Add(Icon(Island.Desert ? "place.wasteland" : "place.water-town", 30, InkSoft));
    }
}
