/*
 * Watches for a new photo path, asks PhotoTasks what that photo fulfilled, and queues a line for
 * each task. One line leaves the queue whenever the pill may speak, so several tasks at once don't
 * talk over each other.
 */
namespace Reedhaven;

/// <summary>Says which photo tasks the last photo has fulfilled, one after the other.</summary>
public sealed class PhotoNews : HudPanel
{
    sealed class Album
    {
        public string? Seen;
        public readonly Queue<string> News = [];
    }

    public override void Update()
    {
        var (album, pill) = (Kept<Album>(), Hud.Panel<EventPill>());
        if (PhotoMode.LastPath != album.Seen)
        {
            // Noted before the checks, so a photo that doesn't count is not looked at again.
            album.Seen = PhotoMode.LastPath;
            if (!Island.Desert && PhotoMode.FromWorld(Brush?.island.World))
                foreach (var k in PhotoTasks.Took(PhotoMode.LastFrame)) album.News.Enqueue("拍到了：" + PhotoTasks.Tasks[k].text);
        }
        if (!Hud.PillsSeen || !pill.MaySpeak || !album.News.TryDequeue(out var text)) return;
        pill.Say(text, 4);
        BuildSfx.Play("lantern", 1, 0.8f, 0.5f);
    }
}
