/*
 * Tests the diagnostic log, the report made from it and the panel that shows it. Entries go in
 * through Record and CaptureError, and come out through the log files, ShortText and CopyLog,
 * which fills the clipboard. A Household gives each test its own folder for the logs.
 */
namespace Reedhaven.Game.Tests;

public class DiagnosticsTests
{
    [Fact]
    public void AFullLogMakesRoomAndBothPartsAreReported()
    {
        using var home = new Household();
        Assert.False(Diagnostics.CopyLog());
        // About 66,600 characters, enough that the next entry moves them to diag.prev.log and
        // starts a new file. That entry is cut from 2000 to 1600 characters.
        home.Write("diag.log", "2026-05-01T08:30:15.1234567Z open app=1.0 slot=1\n" + string.Concat(Enumerable.Repeat("2026-05-01T08:30:16.1234567Z terrain\n", 1800)));
        Diagnostics.Record(new string('水', 2000));
        Assert.StartsWith("2026-05-01", home.Read("diag.prev.log"));
        Assert.Equal(1600, home.Read("diag.log").Count(c => c == '水'));

        Assert.True(Diagnostics.CopyLog());
        // This line is the very first of the older part, so the shortened report must keep it
        // while leaving out much of the rest.
        Assert.Contains("open app=1.0 slot=1", Input.Clipboard);
        Assert.InRange(Input.Clipboard.Length, 1000, 9000);
    }

    [Fact]
    public void TheReportHoldsTheLastErrorsOnOneLineEach()
    {
        using var home = new Household();
        for (var n = 0; n < 20; n++) Diagnostics.CaptureError($"trouble {n}\nin two lines", "at once\r\nat length", n % 2 == 0 ? LogKind.Error : LogKind.Exception);
        Diagnostics.CaptureError("a mere warning", "", LogKind.Warning);
        Diagnostics.Record("first\nsecond");

        var report = Diagnostics.ShortText()!.Split("-- recent --\n");
        // The first line is a heading and is skipped. Of twenty errors the last six remain, oldest
        // first.
        var errors = report[0].Split('\n', StringSplitOptions.RemoveEmptyEntries)[1..];
        Assert.Equal([14, 15, 16, 17, 18, 19], errors.Select(e => int.Parse(e.Split("trouble ")[1].Split('|')[0])));
        Assert.EndsWith("Exception: trouble 19|in two lines @ at once | at length", errors[^1]);
        Assert.EndsWith("first | second\n", report[1]);
        Assert.DoesNotContain("warning", report[1]);
    }

    [Fact]
    public void NobodyLearnsFromTheLogWhoThePlayerIs()
    {
        using var home = new Household();
        string user = Environment.UserName, folder = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        // The home folder has to be replaced before the bare name; the other way round the folder
        // would no longer match and only its last part would become ~.
        Diagnostics.Record($"no {folder}/saves/1.json, no /media/{user}/disk");
        Assert.EndsWith("no ~/saves/1.json, no /media/~/disk\n", home.Read("diag.log"));
    }

    [Fact]
    public void F3ShowsThePanelAndHidesIt()
    {
        using var home = new Household();
        var panel = new SceneObject("Diagnostics").Add<Diagnostics>();
        Input.Keyboard = new Keyboard();
        try
        {
            // The calls run from left to right: nothing, F3 opens, the panel stays without a key,
            // F3 closes.
            Assert.Equal((0, true, true, 0), (Drawn(false), Drawn(true) > 0, Drawn(false) > 0, Drawn(true)));
        }
        finally
        {
            Input.Keyboard = null;
            panel.Destroy();
            Interface.Update();
        }

        int Drawn(bool press)
        {
            Input.NextFrame();
            if (press) Input.Feed(new InputEvent(InputEventKind.KeyDown) { Key = Key.F3, Place = Key.F3 });
            home.Pass(0.1f);
            // The key is let go every time, so that the next call is a new press and not a held
            // key.
            Input.Feed(new InputEvent(InputEventKind.KeyUp) { Key = Key.F3, Place = Key.F3 });
            Interface.Update();
            return Overlay.Quads.Count;
        }
    }
}
