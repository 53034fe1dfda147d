/*
 * Turns a save into a share code on the clipboard, and a friend's code into a new save that opens
 * at once. Share gets the island's JSON from WorldOf and encodes it; ImportPanel draws the code
 * field, and Import decodes what it holds. The buttons write their state into Now and call Render,
 * which builds the sheet again from that state, so a refusal set by Import appears as text on the
 * next build.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

// Codes by which friends visit each other's islands
public sealed partial class SavesSheet
{
    void Share(Saves.Entry e, bool active)
    {
        if (IslandShare.Encode(WorldOf(e, active), Saves.NameOf(e), Island.Desert) is not { } code)
        {
            Hud.ShowToast(Loc.T("这座岛还没有可分享的内容"));
            return;
        }
        Input.Clipboard = code;
        Now.Menu = null;
        Render();
        Haptics.Light();
        Hud.ShowToast(Loc.T("已复制分享码，发给朋友即可串门"));
    }

    /// <summary>
    /// The active island is taken from memory, since its file may lag behind the latest changes.
    /// Other slots are read from disk; a missing or unreadable file gives null, which Share passes
    /// on to Encode.
    /// </summary>
    string? WorldOf(Saves.Entry e, bool active)
    {
        if (active && Land is { } land) return land.World.ToJson();
        try
        {
            return File.Exists(Saves.PathOf(e.id)) ? Files.ReadText(Saves.PathOf(e.id)) : null;
        }
        catch (Exception x) when (x is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Save {e.id} not read: {x.Message}");
            return null;
        }
    }

    void ImportPanel()
    {
        // A full list folds the panel without clearing Now.Importing, so it unfolds again once a
        // slot is deleted.
        var on = Now.Importing && !Saves.Full;
        var toggle = Content.Add(Box(Direction.Row));
        (toggle.Name, toggle.Pickable, toggle.Height, toggle.Radius, toggle.Justify) = ("import", true, 40, 14, Justify.Center);
        (toggle.Margin, toggle.Opacity) = (new Sides(0, 8, 0, 4), Saves.Full ? 0.55f : 1);
        MarkWell(toggle, on);
        toggle.Add(Icon("copy", 18, on ? AccentInk : Ink));
        toggle.Add(Text("导入分享码串门", FontS, on ? AccentInk : Ink, bold: true)).MarginLeft = 6;
        Press(toggle, () =>
        {
            // The toggle is dimmed when the list is full but still takes presses, so the handler
            // has to refuse.
            if (Saves.Full) return;
            (Now.Importing, Now.Problem) = (!Now.Importing, "");
            // The clipboard is looked at just when the panel unfolds with no code yet, and its
            // text is taken if it contains one of the two prefixes. A code already typed is not
            // overwritten.
            if (Now.Importing && Now.Code.Length == 0 && Input.Clipboard.Trim() is var text && (text.Contains(IslandShare.TownPrefix) || text.Contains(IslandShare.WastelandPrefix))) Now.Code = text;
            Render();
        });
        if (!on) return;

        var panel = Content.Add(new Element { BackgroundColor = Well, Radius = 16, Padding = new Sides(10, 12), MarginBottom = 8 });
        var field = Field(panel, Now.Code, "粘贴朋友发的 QTZ1: 分享码", FontS, 38);
        field.Name = "code";
        // Typing does not call Render, which would replace the field under the player's hands.
        field.Changed += text => Now.Code = text;
        var row = panel.Add(Box(Direction.Row));
        row.MarginTop = 8;
        Button(row, "粘贴", 34, 14, Ink, Paper, () =>
        {
            (Now.Code, Now.Problem) = (Input.Clipboard.Trim(), "");
            Render();
        }).Name = "paste";
        Button(row, "导入小岛", 34, 14, OnAccent, Accent, Import).Name = "import-now";
        // Cancelling leaves Now.Code as it is, so unfolding the panel again shows the same text.
        Button(row, "取消", 34, 14, InkSoft, Paper, () =>
        {
            (Now.Importing, Now.Problem) = (false, "");
            Render();
        });
        if (Now.Problem.Length == 0) return;
        var problem = panel.Add(Para(Now.Problem, FontS, Alert));
        (problem.Name, problem.MarginTop) = ("import-problem", 6);
    }

    /// <summary>
    /// Refusals come first, before the current island is saved and a slot is made. A wasteland code
    /// (true) outside the desert (false) is turned down here, and so is the reverse. A failed
    /// creation keeps the code in the field for another try.
    /// </summary>
    void Import()
    {
        if (!IslandShare.Decode(Now.Code, out var world, out var name, out var wasteland, out var error)) Refuse(error!);
        else if (wasteland != Island.Desert) Refuse(wasteland ? "这是废土分享码，请先切到废土再导入" : "这是泽国分享码，请先切回泽国再导入");
        else if (Hud.Panel<Passage>().SaveBeforeLeaving())
        {
            if (Saves.CreateFromJson(world, Unlike(name.Length > 0 ? name : Island.Desert ? "串门废土" : "串门小岛")) is not { } id)
            {
                Refuse("导入失败，请稍后再试");
                return;
            }
            (Now.Importing, Now.Code, Now.Problem) = (false, "", "");
            Haptics.Medium();
            OpenSave(id);
        }

        void Refuse(string why)
        {
            Now.Problem = Loc.T(why);
            Render();
        }

        // Friends name their islands alike, and leave many without a name
        static string Unlike(string name)
        {
            var other = name;
            // Compares with the names as shown. With "A" and "A 2" taken, "A" becomes "A 2", then
            // "A 3", which is free and is returned.
            for (var n = 2; Saves.All.Any(e => Saves.NameOf(e) == other); n++) other = $"{name} {n}";
            return other;
        }
    }
}
