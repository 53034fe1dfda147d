namespace Reedhaven;

// Short messages over the world, from any part of the game.
public sealed partial class Toolbar
{
    /// <summary>What was said before there was an interface to say it; shown as soon as there is one.</summary>
    static (string Text, Action? Action, string Label)? missed;

    static readonly List<string> news = [];

    /// <summary>Something that the player must not miss: it is shown when the world has stood for a while.</summary>
    public static void Tell(string text)
    {
        // A run that changes nothing has nothing to report.
        if (!Saves.ReadOnly) news.Add(text);
    }

    public static void ShowNews()
    {
        if (news.Count > 0) RecoveryNotice(string.Join('\n', news));
        news.Clear();
    }

    public static void Notice(string text) => Say(text);
    public static void RecoveryNotice(string text) => Say(text, CopyDiagnostics, "复制诊断信息");

    /// <summary>A message with something to do about it.</summary>
    public static void Offer(string text, string label, Action action) => Say(text, action, label);

    public static void CopyDiagnostics() => Notice(Loc.T(Diagnostics.CopyLog() ? "已复制诊断信息" : "暂时无法读取诊断信息"));

    static void Say(string text, Action? action = null, string label = "")
    {
        Log.Info("[Notice] " + text);
        if (App.IsBatch) return;
        if (instance is { Running: true }) instance.ShowToast(text, action, label);
        else missed = (text, action, label);
    }

    void ShowMissed()
    {
        if (missed is var (text, action, label)) ShowToast(text, action, label);
        missed = null;
    }

    /// <summary>A message about the step that was just made, with a button that takes back this one and no other.</summary>
    public void ShowUndo(string text, World w)
    {
        var step = w.NewestStep;
        Panel<Toast>().Show(text, w.Undo, Loc.T("撤销"), () => w.NewestStep == step);
    }

    public void ShowToast(string text, Action? action = null, string label = "") => Panel<Toast>().Show(text, action, Loc.T(label));
}
