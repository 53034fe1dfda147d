/*
 * Takes a photo over several frames and leaves the game as it found it. Take starts Capture on the
 * host component; Capture hides the interface, waits for a frame drawn without it, grabs the
 * picture and brings the interface back before it frames, encodes and writes. Only when the file
 * is written are the world, census and path of the last photo replaced and the gallery asked for a
 * copy. Hide and Capture share the remembered roots, and the capturing flag keeps two runs from
 * overlapping.
 */
namespace Reedhaven;

/// <summary>Takes a picture of the world as the player sees it, without the interface, and puts it into the player's album.</summary>
public static class PhotoMode
{
    const string Album = "青苔镇";

    /// <summary>
    /// Each root with the state it had before hiding, so that a document that was already off stays
    /// off afterwards.
    /// </summary>
    static readonly List<(Element Root, bool Displayed)> hidden = [];
    static readonly List<Document> documents = [];
    /// <summary>
    /// Held weakly, so that a photo does not keep a world in memory after the game has let go of
    /// it.
    /// </summary>
    static readonly WeakReference<World?> lastWorld = new(null);
    static bool capturing;

    /// <summary>No interface is drawn, so that a photo shows the world alone.</summary>
    public static bool Hidden { get; private set; }

    /// <summary>Frames the photos as postcards.</summary>
    public static bool Postcard { get; set; }

    public static string? LastPath { get; private set; }
    public static PhotoTasks.Frame? LastFrame { get; private set; }

    /// <summary>Whether the last photo shows this world.</summary>
    public static bool FromWorld(World? world) => world is not null && lastWorld.TryGetTarget(out var last) && last == world;

    public static void Take(Component? host)
    {
        if (!capturing && host.Alive()) host.Run(Capture());
    }

    public static void Hide(bool on)
    {
        // Hiding twice would record the roots as not displayed, and showing them again would then
        // restore nothing.
        if (Hidden == on) return;
        Hidden = on;
        if (on)
        {
            Scene.All(documents);
            foreach (var document in documents)
            {
                hidden.Add((document.Root, document.Root.Displayed));
                document.Root.Displayed = false;
            }
            documents.Clear();
            return;
        }
        foreach (var (root, displayed) in hidden) root.Displayed = displayed;
        hidden.Clear();
    }

    static IEnumerator<Wait?> Capture()
    {
        // Read once before the waits: a change of Postcard meanwhile does not affect this photo,
        // and an interface hidden beforehand stays hidden.
        var (wasHidden, framed) = (Hidden, Postcard);
        Texture? photo = null;
        capturing = true;
        try
        {
            Hide(true);
            FramePacer.Photo = true;
            yield return Wait.NextFrame;
            yield return Wait.EndOfFrame;
            photo = Grab();
            FramePacer.Photo = false;
            var (census, world) = (Toolbar.FrameNow(), World.Active);
            Hide(wasHidden);
            if (framed)
            {
                // If Draw throws, photo still holds the bare picture and the finally block
                // destroys it.
                var bare = photo;
                photo = PostcardFrame.Draw(bare);
                bare.Destroy();
            }
            BuildSfx.Play("shutter", 1, 1, 0.06f);

            var path = Path.Combine(Diagnostics.OutputRoot, "Photos", $"reedhaven-{Clock.Calendar.GetLocalNow():yyyyMMdd-HHmmss-fff}.png");
            var png = Images.EncodePng(photo);
            if (framed && world is not null && !Island.Snowland)
                png = IslandShare.EmbedPngText(png, IslandShare.PngKeyword, IslandShare.Encode(world.ToJson(), Saves.NameOf(Saves.Active), Island.Desert) ?? "");
            // The finally block still runs here, while LastPath, LastFrame and lastWorld keep
            // describing the earlier photo.
            if (!Write(path, png)) yield break;

            lastWorld.SetTarget(world);
            (LastFrame, LastPath) = (census, path);
            Log.Info("[PhotoMode] saved " + path);
            Gallery(path);
        }
        finally
        {
            // Changes nothing after a normal run; it counts when the run ends before the interface
            // is back.
            Hide(wasHidden);
            FramePacer.Photo = false;
            photo?.Destroy();
            capturing = false;
        }
    }

    /// <summary>The finished picture of this frame; black in a run without a graphics device.</summary>
    static Texture Grab()
    {
        var pixels = Graphics.Capture();
        var (width, height) = (App.ScreenWidth, App.ScreenHeight);
        return Images.FromRows(pixels.Length > 0 ? pixels : new byte[width * height * 4], width, height, "Photo");
    }

    static bool Write(string path, byte[] png)
    {
        try
        {
            Files.Replace(path, png);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning("[PhotoMode] photo not written: " + e.Message);
            RhDevice.Toast(Loc.T("照片没能存下来"));
            return false;
        }
    }

    static void Gallery(string path)
    {
        // An empty answer means success; a refusal leaves the file already written in Photos.
        var answer = RhPhotos.Save(path, Album);
        Log.Info("[PhotoMode] gallery " + (answer.Length == 0 ? "ok" : answer));
        RhDevice.Toast(answer.Length == 0 ? Loc.F("已存到相册 {0}", RhPhotos.Album(Album)) : Loc.T("无法存到相册"));
    }
}
