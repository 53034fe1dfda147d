/*
 * Checks when a world reaches the disk, and what the next start makes of files that are damaged,
 * locked, missing or changed elsewhere. Each test has its own Household; painting changes the
 * world in memory, and Pass runs the frames in which the game may write it. A Start without a Quit
 * before it plays a crash. Reading Notices or Logged also removes what was read, so each check
 * covers only what came since the last. A folder named like the ".writing" file stands in the way
 * of new files and plays a full disk.
 */
namespace Reedhaven.Game.Tests;

public class IslandSavesTests
{
    const string WriteFailed = "存档写入失败，岛上的改动还在。";

    [Fact]
    public void AChangeIsWrittenOnceThePaintingRests()
    {
        using var home = new Household();
        var island = home.Start();
        // Four seconds without a change write nothing.
        home.Pass(4);
        Assert.False(home.Has("saves/1.json"));

        Household.Paint(island, 1);
        home.Pass(1.2f);
        Assert.False(home.Has("saves/1.json"));
        // An open stroke holds the write back, even for four seconds, though 2.4 are enough once
        // it has ended.
        island.World.BeginStroke();
        home.Pass(4);
        Assert.False(home.Has("saves/1.json"));
        island.World.EndStroke();
        home.Pass(2.4f);

        var written = home.Read("saves/1.json");
        Assert.Equal(written, island.World.ToJson());
        home.Quit();
        Assert.Equal(written, home.Start().World.ToJson());
        Assert.Empty(home.Notices);
    }

    /// <summary>A stroke every 1.4 seconds leaves no rest, and a crash may come at any moment.</summary>
    [Fact]
    public void SteadyPaintingIsWrittenBetweenTheStrokes()
    {
        using var home = new Household();
        var island = home.Start();
        // Each entry pairs a finished world with the time its stroke began; entry 0 is the world
        // before any stroke.
        var strokes = new List<(string World, double At)> { (island.World.ToJson(), Clock.UnscaledTime) };
        var lost = 0.0;
        for (var n = 0; n < 30; n++)
        {
            island.World.BeginStroke();
            island.World.Apply(Tool.Land, [30 + n + Grid.N * 40], StreetDensity.Original, CellBiome.Default);
            home.Pass(1);
            // The stroke is still open here, so the file may only hold a world recorded earlier.
            Assert.True(!home.Has("saves/1.json") || strokes.Exists(s => s.World == home.Read("saves/1.json")), "half a stroke was written");
            island.World.EndStroke();
            // The cell was painted before the second that has just passed, hence the minus one.
            strokes.Add((island.World.ToJson(), Clock.UnscaledTime - 1));
            // Without a file, only the starting world counts as kept, which is entry 0.
            var written = home.Has("saves/1.json") ? strokes.FindIndex(s => s.World == home.Read("saves/1.json")) : 0;
            // A crash now would lose everything since the first unwritten stroke. If nothing is
            // written by the fifth stroke, that one began at 0 and the clock stands at 4 × 1.4 +
            // 1, so 6.6 seconds are lost.
            if (written + 1 < strokes.Count) lost = Math.Max(lost, Clock.UnscaledTime - strokes[written + 1].At);
            home.Pass(0.4f);
        }
        // The upper end limits what a crash may cost. The lower end fails a game that writes after
        // each stroke, whose loss would be far smaller.
        Assert.InRange(lost, 6, 8.1);
    }

    [Fact]
    public void AWorldWithAHouseThatCannotBeBuiltIsWritten()
    {
        using var home = new Household();
        var island = home.Start();
        // A window whose vertices are gone fails every house that wants one.
        var broken = Primitives.MakeCube();
        broken.UploadAndFree();
        island.kitMeshes = new Mesh?[21];
        Array.Fill(island.kitMeshes, broken);
        Household.Paint(island, 1);
        // The same cell that Paint has just made land: 40 + 1 in row 40.
        island.World.Paint(Tool.House, [41 + Grid.N * 40]);
        home.Pass(3);
        // The rebuild has given up, yet the world is written: saving must not wait for a town that
        // cannot be finished.
        Assert.True(island.RebuildStopped);
        Assert.Equal(island.World.ToJson(), home.Read("saves/1.json"));
    }

    [Fact]
    public void LeavingWritesAtOnceAndIntoTheIslandsOwnSlot()
    {
        using var home = new Household();
        var island = home.Start();
        // Slot 2 is now the active one while the running island still belongs to slot 1, and its
        // changes must go there.
        Saves.Open(Saves.Create(Saves.Start.Sea, null, null)!);

        Household.Paint(island, 1);
        home.Quit();

        Assert.Equal(island.World.ToJson(), home.Read("saves/1.json"));
        Assert.False(home.Has("saves/2.json"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"version\":2,\"n\":96,\"ax\":16,\"heig")]
    [InlineData("{\"version\":2,\"n\":4000000,\"height\":\"\"}")]
    [InlineData("\u0089PNG, a holiday picture")]
    [InlineData(null)]
    public void ADamagedSaveIsReplacedByItsBackupAndKept(string? damage)
    {
        using var home = new Household();
        var island = home.Start();
        // The second save turns the first into the backup, so the older world is the one to expect
        // below.
        var older = home.Save(island, 1);
        var newest = home.Save(island, 2);
        home.Quit();
        // Without another damage, one bit has flipped in the heights.
        damage ??= newest[..9000] + (char)(newest[9000] ^ 1) + newest[9001..];
        home.Write("saves/1.json", damage);

        island = home.Start();

        Assert.Equal(older, island.World.ToJson());
        // The backup takes the place of the damaged file and also stays as backup, while the
        // damaged text is kept unchanged under its own name.
        Assert.Equal((older, older, damage), (home.Read("saves/1.json"), home.Read("saves/1.json.bak"), home.Read("saves/1.damaged")));
        Assert.Equal(["已从备份恢复这个存档。"], home.Notices);
        Assert.Contains("save 1", home.Logged);
        Assert.Contains("save-read slot=1 copy=backup", home.Read("diag.log"));
    }

    [Fact]
    public void WithoutAnyGoodCopyTheIslandGoesOnInANewSlot()
    {
        using var home = new Household();
        home.Write("saves/1.json", "{");
        home.Write("saves/1.json.bak", "nothing");

        var island = home.Start();
        Assert.Equal(["上次打开时出了问题，已为你新开一片海。\n原来的岛还在存档里。"], home.Notices);
        Household.Paint(island, 1);
        home.Quit();

        // The new sea goes into slot 2, and both unreadable files of slot 1 stay as they were.
        Assert.Equal(("2", "{", "nothing"), (Saves.ActiveId, home.Read("saves/1.json"), home.Read("saves/1.json.bak")));
        Assert.Equal(island.World.ToJson(), home.Read("saves/2.json"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASaveThatCrashesTheGameTwiceIsNotOpenedAThirdTimeUnlessThePlayerAsks(bool full)
    {
        using var home = new Household();
        var saved = home.Save(home.Start(), 1);
        while (full && !Saves.Full) Saves.Create(Saves.Start.Sea, null, null);
        home.Quit();

        // Under a long watch, a start that is followed by another without a Quit counts as a
        // crash. The next two starts still open the save; the third one turns away from it.
        Island.OpeningWatch = 1000;
        Assert.Equal(saved, home.Start().World.ToJson());
        Assert.Equal(saved, home.Start().World.ToJson());
        Island.OpeningWatch = 0;
        Assert.NotEqual(saved, home.Start().World.ToJson());

        // With a free slot the replacement becomes slot 2. With none the active slot stays 1, but
        // its file is not touched.
        Assert.Equal((full ? "1" : "2", saved), (Saves.ActiveId, home.Read("saves/1.json")));
        Assert.Single(home.Notices);

        // The player's own choice outweighs the two crashes.
        Scene.First<Island>()!.LeaveFor("1");
        Assert.Equal(saved, home.Start().World.ToJson());
        // The unpainted sea of slot 2 does not remain in the list, so only slot 1 is left unless
        // all were taken.
        Assert.Equal(full ? Saves.Max : 1, Saves.All.Count);
    }

    [Fact]
    public void WithAllSlotsTakenTheDamagedOneStaysAndNothingIsWritten()
    {
        using var home = new Household();
        home.Start();
        while (!Saves.Full) Saves.Create(Saves.Start.Sea, null, null);
        home.Quit();
        home.Write("saves/1.json", "{");

        // There is no slot to move to, so neither the passing time nor the Quit may write this
        // island.
        var island = home.Start();
        Household.Paint(island, 1);
        home.Pass(3);
        home.Quit();

        Assert.True(island.SaveIsProtected);
        Assert.Equal("{", home.Read("saves/1.json"));
        Assert.Equal(["原存档已保留。现在是临时岛，改动不会保存。\n删掉一个存档，它就有地方存了。"], home.Notices);

        // A slot becomes free while the game runs; the temporary island moves into it and is saved
        // without a restart.
        Assert.True(Saves.Delete("5"));
        home.Pass(3);
        Assert.Equal(("5", "{", island.World.ToJson()), (Saves.ActiveId, home.Read("saves/1.json"), home.Read("saves/5.json")));
        Assert.Equal(["腾出位置了，这里的改动会自动保存。"], home.Notices);
    }

    [Theory]
    [InlineData("full disk", "No space left")]
    [InlineData("closed folder", "denied")]
    [InlineData("locked file", "another process")]
    public void AWorldThatCannotBeWrittenIsToldAndTriedAgain(string trouble, string cause)
    {
        // Only systems with /dev/full can play this case; elsewhere it ends here without a check.
        if (trouble == "full disk" && !File.Exists("/dev/full")) return;
        using var home = new Household();
        var island = home.Start();
        var good = home.Save(island, 1);
        var inTheWay = home.At("saves/1.json.writing");

        Household.Paint(island, 2);
        // Eight steps of 0.4 make 3.2 seconds, longer than a save needs. The obstacle is set up
        // anew before each step, and a lock is released at the end of it.
        for (var n = 0; n < 8; n++)
        {
            using var inUse = Obstruct(trouble, inTheWay);
            home.Pass(0.4f);
            Assert.False(island.Unchanged);
        }
        Assert.Equal(good, home.Read("saves/1.json"));
        // One notice only, however often the write was tried in that time.
        Assert.Equal([WriteFailed], home.Notices);
        Assert.Contains(cause, home.Logged);

        // The folder needs its own call. File.Delete does not mind a missing file, and of a
        // symbolic link it removes the link, not its target.
        if (Directory.Exists(inTheWay)) Directory.Delete(inTheWay);
        File.Delete(inTheWay);
        home.Pass(3);
        Assert.Equal(island.World.ToJson(), home.Read("saves/1.json"));
        Assert.Equal(good, home.Read("saves/1.json.bak"));
    }

    /// <summary>Puts something where the new file is to be written. Permissions would not stop an administrator.</summary>
    static FileStream? Obstruct(string trouble, string path)
    {
        // FileShare.None refuses any further opening while the stream lives. Only this case
        // returns something to dispose of; a folder cannot be opened as a file, and writing to
        // /dev/full reports a full disk.
        if (trouble == "locked file") return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        if (trouble == "closed folder") Directory.CreateDirectory(path);
        else if (!File.Exists(path)) File.CreateSymbolicLink(path, "/dev/full");
        return null;
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsForAMomentIsReadAllTheSame()
    {
        using var home = new Household();
        var island = home.Start();
        home.Save(island, 1);
        var newest = home.Save(island, 2);
        home.Quit();

        var scanner = new FileStream(home.At("saves/1.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The timer lets go after 60 milliseconds of real time, on another thread, while Start is
        // at work. The read therefore has to try again before it turns to the backup.
        using var done = new Timer(_ => scanner.Dispose(), null, 60, Timeout.Infinite);
        Assert.Equal(newest, home.Start().World.ToJson());
        Assert.Empty(home.Notices);
    }

    [Fact]
    public void AFileThatWasHeldForLongComesBackAsASlot()
    {
        using var home = new Household();
        var island = home.Start();
        var older = home.Save(island, 1);
        var newest = home.Save(island, 2);
        home.Quit();

        // This time the lock outlasts the whole visit, so the backup opens and is painted on.
        using (new FileStream(home.At("saves/1.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            island = home.Start();
            Assert.Equal(older, island.World.ToJson());
            home.Save(island, 3);
            home.Quit();
        }
        home.Start();

        // The next start finds the version that could not be read and gives it a slot of its own,
        // so neither line of work is lost.
        Assert.Equal(newest, home.Read("saves/2.json"));
        Assert.Equal(["1", "2"], Saves.All.Select(e => e.id));
        Assert.Contains("上次没能打开的那份存档完好，已另存为「存档 2」。", home.Notices);
    }

    [Fact]
    public void OnAFullDiskTheWorldFindsAnotherPlaceOrThePlayerIsAsked()
    {
        using var home = new Household();
        var temporary = Environment.GetEnvironmentVariable("TMPDIR");
        // TMPDIR belongs to the whole process and has to be restored even when a check fails.
        try
        {
            var island = home.Start();
            home.Save(island, 1);
            Directory.CreateDirectory(home.At("saves/1.json.writing"));
            Household.Paint(island, 2);
            // The temporary folder is the second place for a world that does not fit into its
            // slot; a path that does not exist closes that way too.
            Environment.SetEnvironmentVariable("TMPDIR", home.At("nowhere"));
            // Two requests at the same moment are both refused, since the changes would be lost.
            // One that comes two seconds later is granted.
            Assert.False(App.MayQuit());
            Assert.False(App.MayQuit());
            home.Pass(2);
            Assert.True(App.MayQuit());
            Assert.Contains(home.Notices, text => text.StartsWith("存档写不进去", StringComparison.Ordinal));

            Directory.CreateDirectory(home.At("nowhere"));
            // With the second place open, nothing would be lost and the game may quit at once.
            Assert.True(App.MayQuit());
            home.Quit();
            var last = island.World.ToJson();
            // The clock ran ahead when the slot was written.
            File.SetLastWriteTimeUtc(home.At("saves/1.json"), DateTime.UtcNow.AddDays(40));
            // The copy from the second place must win, although the slot's file bears a time 40
            // days ahead.
            Assert.Equal(last, home.Start().World.ToJson());
            Assert.NotEqual(last, home.Read("saves/1.json"));
            Directory.Delete(home.At("saves/1.json.writing"));
            home.Pass(3);
            Assert.Equal(last, home.Read("saves/1.json"));
            // Once the slot is written, the copy elsewhere is cleared away.
            Assert.Empty(Directory.GetFiles(home.At("nowhere")));
        }
        finally { Environment.SetEnvironmentVariable("TMPDIR", temporary); }
    }

    [Fact]
    public void OnAFullDiskACrashTakesNothing()
    {
        using var home = new Household();
        var island = home.Start();
        home.Save(island, 1);
        Directory.CreateDirectory(home.At("saves/1.json.writing"));
        Household.Paint(island, 2);
        home.Pass(3);
        var last = island.World.ToJson();
        // No Quit came before, so the world must have reached the second place during the three
        // seconds above.
        island = home.Start();
        Assert.Equal(last, island.World.ToJson());

        Directory.Delete(home.At("saves/1.json.writing"));
        home.Pass(3);
        Assert.Equal(last, home.Read("saves/1.json"));

        // The window was to be closed and stayed open until there was room again.
        Directory.CreateDirectory(home.At("saves/1.json.writing"));
        Household.Paint(island, 3);
        Assert.True(App.MayQuit());
        Directory.Delete(home.At("saves/1.json.writing"));
        last = home.Save(island, 4);
        Assert.True(Refuge.Take(home.At("saves/1.json"), last, "an older world"));
        // The slot was written after the copy elsewhere was made, so its own text opens and no
        // second slot appears.
        Assert.Equal(last, home.Start().World.ToJson());
        Assert.Single(Saves.All);
    }

    /// <summary>There was no room for slots when the game became newer.</summary>
    [Fact]
    public void TheSaveOfAnEarlierVersionIsPaintedOnWhileTheDiskIsFull()
    {
        using var home = new Household();
        home.Write("island.json", home.Save(home.Start(), 1));
        Directory.Delete(home.At("saves"), true);
        // A file named like the folder keeps the folder from being created, so the old save cannot
        // be moved into a slot.
        home.Write("saves", "in the way");
        var island = home.Start();
        Household.Paint(island, 2);
        home.Pass(3);
        File.Delete(home.At("saves"));
        Assert.Equal(island.World.ToJson(), home.Start().World.ToJson());
    }

    /// <summary>A full disk takes no new file, whichever it is.</summary>
    [Fact]
    public void OnAFullDiskWishesAndNamesFindAnotherPlaceToo()
    {
        using var home = new Household();
        // Only the files written beside the real ones are blocked; preferences and index can still
        // be read.
        string[] full = [home.At("preferences.json.writing"), home.At("saves/index.json.writing")];
        home.Save(home.Start(), 1);
        foreach (var file in full) Directory.CreateDirectory(file);
        Preferences.Set("rh.wishes", "a level");
        Saves.Rename("1", "烟雨");
        home.Quit();

        // The first start reads from the other place, then gets its room back and quits, which
        // writes the real files. The second start has to find the same values there.
        for (var starts = 0; starts < 2; starts++)
        {
            home.Start();
            Assert.Equal(("a level", "烟雨"), (Preferences.String("rh.wishes"), Saves.NameOf(Saves.Active)));
            foreach (var file in full)
                if (Directory.Exists(file)) Directory.Delete(file);
            home.Quit();
        }
        Assert.Contains("a level", home.Read("preferences.json"));
        Assert.Contains("烟雨", home.Read("saves/index.json"));
    }

    [Fact]
    public void WhatASecondWindowPaintedIsKept()
    {
        using var home = new Household();
        var island = home.Start();
        home.Save(island, 1);
        // Plays the second window: it reads the slot's file, changes it and writes it back while
        // the island runs.
        var other = new World();
        other.FromJson(home.Read("saves/1.json"));
        other.SetCustomJson("an hour of work");
        home.Write("saves/1.json", other.ToJson());

        // This save finds a file that is not the one the island wrote and sets it aside as slot 2.
        // The next save finds its own and makes no further copy.
        home.Save(island, 2);
        var last = home.Save(island, 3);

        Assert.Equal((last, other.ToJson()), (home.Read("saves/1.json"), home.Read("saves/2.json")));
        Assert.Equal(2, Saves.All.Count);
        Assert.Equal(["这个存档在别处也改过，那一份已另存为副本。"], home.Notices);
    }

    [Fact]
    public void ASaveWhoseFileIsGoneIsMissed()
    {
        using var home = new Household();
        // Here updated is later than created, so the slot was once written and its file is missed.
        // In the index that Household writes the two are equal, and a missing file goes
        // unmentioned.
        home.Write("saves/index.json", """{"saves":[{"id":"1","name":"水乡","start":"Sea","created":100,"updated":900}]}""");
        home.Start();
        Assert.Equal(["这个存档的文件不见了，只好重新开始。"], home.Notices);
        Assert.Contains("1.json is gone", home.Logged);
    }

    /// <summary>A code from elsewhere brings a house whose colour is no number, and the player builds on beside it.</summary>
    [Fact]
    public void WhatWasBuiltByHandOutlivesADamagedCode()
    {
        using var home = new Household();
        var (island, lab) = Start();
        island.World.Paint(Tool.Land, Grid.Rectangle(40, 40, 16, 4));
        Build(0);
        // The houses are JSON inside a JSON string, hence the escaped quotes. 1e400 is beyond the
        // range of a double, which ends near 1.8e308.
        var code = IslandShare.Encode(island.World.ToJson().Replace("""\"wallTint\":{\"r\":0""", """\"wallTint\":{\"r\":1e400"""), "", false);
        Assert.True(IslandShare.Decode(code, out var json, out _, out _, out _));
        Assert.Contains("1e400", json!);
        Saves.Open(Saves.CreateFromJson(json!, "")!);

        (island, lab) = Start();
        Assert.Single(lab.houses.Standing);
        // Places 2, 4, 6, 8 and 10 beside the house at 0 make the six houses counted below.
        for (var n = 1; n <= 5; n++) Build(2 * n);
        Household.Paint(island, 1);
        home.Quit();
        Assert.Empty(home.Notices);
        (island, lab) = Start();
        Assert.Equal(6, lab.houses.Standing.Count());

        // One that became none here leaves the last good text, until it can be written again.
        var (text, tint) = (island.World.customJson, lab.houses.built[0].spec.wallTint);
        Colour(new Color(float.NaN));
        // No frame runs between the change and this check, so the text is renewed, or kept, within
        // Colour itself.
        Assert.Equal((text, "存档写入失败，岛上的改动还在。"), (island.World.customJson, Assert.Single(home.Notices)));
        Colour(tint with { Y = 0.5f });
        Assert.NotEqual(text, island.World.customJson);

        void Colour(Color to)
        {
            // Setting the colour alone writes nothing; Changed and Finish carry it into the
            // world's text.
            lab.houses.built[0].spec.wallTint = to;
            lab.history.Changed();
            lab.Finish();
        }

        (Island, BuildLab) Start()
        {
            // The lab is given its island as it is added, and the short Pass lets it run before
            // the houses are looked at.
            var island = home.Start();
            var lab = island.Object.Add<BuildLab>(l => l.island = island);
            home.Pass(0.1f);
            return (island, lab);
        }

        void Build(int along)
        {
            lab.houses.Settle(lab.houses.AddHouse(new Vector2(along - 7.5f, -5.5f), 0), isNew: true);
            lab.Finish();
        }
    }
}
