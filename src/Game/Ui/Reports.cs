namespace Reedhaven;

/// <summary>Sends the log to the makers, who answer with a number that the player can quote.</summary>
public static class Reports
{
    sealed class Report
    {
        public string app = "";
        public string text = "";
    }

    sealed class Answer
    {
        public bool ok = false;
        public string code = "";
    }

    /// <summary>A report is under way, whatever becomes of the world in which it was sent.</summary>
    public static bool Sending { get; private set; }

    public static void Send()
    {
        if (Sending) return;
        if (Diagnostics.ShortText() is { } text) Sequence.Start(Steps(text));
        else Toolbar.Notice(Loc.T("暂时无法读取诊断信息"));
    }

    static IEnumerator<Wait?> Steps(string text)
    {
        Sending = true;
        var request = Web.PostJson(Addresses.Reports, Json.Write(new Report { app = App.Version, text = text }));
        yield return Wait.For(request);

        Sending = false;
        var code = Read(request.Result);
        if (code.Length > 0) Input.Clipboard = code;
        Toolbar.Notice(code.Length > 0 ? Loc.F("已发送，诊断编号 {0}（已复制，发给我们就行）", code) : Loc.T("暂时发不出去，请稍后再试，或用「复制诊断信息」"));
    }

    static string Read(WebAnswer answer)
    {
        try
        {
            if (!answer.Succeeded) throw new FormatException(answer.Problem);
            return Json.Read<Answer>(answer.Text) is { ok: true } taken ? taken.code : "";
        }
        catch (FormatException e)
        {
            Log.Warning("[Diag] send " + e.Message);
            return "";
        }
    }
}
