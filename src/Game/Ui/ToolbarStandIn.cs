/*
 * Answers calls to the interface while there are no controls: presses and touches count as the
 * world's, and no photo frame is given. Messages do appear: Show logs the text, finds or makes a
 * Messages object and hands the text to its toast. OnCreate builds the document and the toast, so
 * it must run before Messages.Show or OnFrame.
 */
namespace Reedhaven;

/// <summary>The interface over the world. Until it is built, only short messages lie over the world.</summary>
public static class Toolbar
{
    public static bool Tabletop => false;
    public static bool PointerOverUI(float x, float y) => false;
    public static bool MousePressOverUI(float x, float y) => PointerOverUI(x, y);

    /// <summary>The first two touches in progress that did not begin over the interface.</summary>
    public static int WorldTouches(out Touch? first, out Touch? second)
    {
        first = second = null;
        // Ended touches are skipped and the search stops at two, so a third finger changes
        // nothing.
        foreach (var t in Input.Touches)
        {
            if (!t.InProgress) continue;
            if (first is null) first = t;
            else
            {
                second = t;
                return 2;
            }
        }
        return first is null ? 0 : 1;
    }

    /// <summary>What the camera sees now, for the photo tasks.</summary>
    public static PhotoTasks.Frame? FrameNow() => null;

    public static void Notice(string text) => Show(text);
    public static void RecoveryNotice(string text) => Show(text, CopyDiagnostics, "复制诊断信息");

    static void CopyDiagnostics() => Notice(Loc.T(Diagnostics.CopyLog() ? "已复制诊断信息" : "暂时无法读取诊断信息"));

    static void Show(string text, Action? action = null, string label = "")
    {
        // Logged before the batch check, so that a batch run still leaves the text in the log.
        Log.Info("[Notice] " + text);
        if (App.IsBatch) return;
        // The search includes inactive objects, so a hidden host is used again instead of a second
        // one being made.
        var messages = Scene.First<Messages>(inactive: true) ?? new SceneObject("Messages") { Kept = true }.Add<Messages>();
        messages.Show(text, action, Loc.T(label));
    }

    sealed class Messages : Component
    {
        Document document = null!;
        Toast toast = null!;

        public override void OnCreate()
        {
            document = Object.Add<Document>();
            document.Root.Pickable = false;
            toast = new Toast(document.Root);
        }

        public void Show(string text, Action? action, string label)
        {
            // Set anew for each message to fit the window of that moment: height 1200 with
            // DisplayScale 1 gives 1.5.
            document.Settings = new PanelSettings { Scale = MathF.Max(App.DisplayScale, App.ScreenHeight / 800f) };
            toast.Show(text, action, label);
        }

        public override void OnFrame() => toast.Update();
    }
}
