using System.Globalization;

namespace Reedhaven;

/// <summary>Asks once a day, and whenever the player wishes, whether there is a newer version of the game. The answer outlasts the world in which it was asked for.</summary>
public static class UpdateCheck
{
    public sealed class VersionInfo
    {
        public string version = "";
        public List<string> notes = [];
        public string url = "";
    }

    const string DayKey = "rh.update.day", SkipKey = "rh.update.skip", TestArgument = "-updateTest";

    /// <summary>The first picture comes before the question.</summary>
    const double AsksAfter = 15;

    static bool asked;

    public static bool Busy { get; private set; }

    /// <summary>The newer version, when there is one.</summary>
    public static VersionInfo? Found { get; set; }

    /// <summary>What came of a check by hand that found nothing.</summary>
    public static string Note { get; private set; } = "";

    /// <summary>The player has not yet been told of what was found.</summary>
    public static bool HasNews { get; set; }

    /// <summary>Grows with every change of the above.</summary>
    public static int Revision { get; private set; }

    static bool Testing => App.HasArgument(TestArgument);
    public static string Source => Testing ? App.Arguments[Array.LastIndexOf(App.Arguments, TestArgument) + 1] : Addresses.Versions;

    static string Today => Clock.Calendar.GetLocalNow().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>Runs in every frame.</summary>
    public static void Update()
    {
        if (asked || Source.Length == 0 || Clock.RealTime < AsksAfter) return;
        asked = true;
        if (Testing || Preferences.String(DayKey) != Today) Begin(byHand: false);
    }

    public static void Begin(bool byHand)
    {
        if (!Busy && Source.Length > 0) Sequence.Start(Ask(byHand));
    }

    /// <summary>The player does not want to hear of this version again.</summary>
    public static void PutOff()
    {
        Preferences.Set(SkipKey, Found?.version ?? "");
        Preferences.Save();
    }

    static IEnumerator<Wait?> Ask(bool byHand)
    {
        (Busy, Note) = (true, "");
        Revision++;
        // No cache may answer for the server.
        var request = Web.Get($"{Source}?t={Clock.Calendar.GetUtcNow().Ticks / TimeSpan.TicksPerMinute}");
        yield return Wait.For(request);

        var info = Read(request.Result);
        Busy = false;
        Revision++;
        if (info is not null) Preferences.Set(DayKey, Today);
        Found = info is not null && Newer(info.version, App.Version) ? info : null;
        if (Found is null) Note = !byHand ? "" : info is null ? "暂时连不上，请稍后再试" : "已经是最新版本";
        else HasNews = byHand || Preferences.String(SkipKey) != Found.version;
    }

    static VersionInfo? Read(WebAnswer answer)
    {
        try
        {
            if (!answer.Succeeded) throw new FormatException(answer.Problem);
            var info = Json.Read<VersionInfo>(answer.Text);
            if (info.version.Length == 0) throw new FormatException("the answer names no version");
            Log.Info("[Update] newest is " + info.version);
            return info;
        }
        catch (FormatException e)
        {
            Log.Warning("[Update] " + e.Message);
            return null;
        }
    }

    /// <summary>Versions are numbers between dots; what is missing or no number counts as 0.</summary>
    public static bool Newer(string a, string b)
    {
        string[] left = a.Trim().Split('.'), right = b.Trim().Split('.');
        for (var i = 0; i < Math.Max(left.Length, right.Length); i++)
            if (Part(left, i) != Part(right, i)) return Part(left, i) > Part(right, i);
        return false;

        static int Part(string[] parts, int i) =>
            i < parts.Length && int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var n) ? n : 0;
    }
}
