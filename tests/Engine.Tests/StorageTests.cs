/*
 * Checks that stored data outlives interrupted writes, damage, locked files and a second running
 * game. The tests break the files in Files.DataFolder by hand and then call Preferences.Reload,
 * which makes the static Preferences read the disk again as a new start would. They share that one
 * store, so a test sets the values or files it relies on itself.
 */
namespace Reedhaven.Engine.Tests;

public class StorageTests
{
    static string Store => Path.Combine(Files.DataFolder, "preferences.json");

    [Fact]
    public void PreferencesSurviveAKillDuringTheNextWrite()
    {
        Preferences.Set("sound.level", 0.35f);
        Preferences.Set("name", "水乡");
        Preferences.Save();
        Preferences.Set("name", "lost");
        // Half a file beside the store is what a kill in the middle of writing leaves behind.
        // Reload must ignore it and also drop "lost", which was set but not saved.
        File.WriteAllText(Store + ".writing", "{\"preferences\":[{\"key\":\"na");

        Preferences.Reload();

        Assert.Equal((0.35f, "水乡"), (Preferences.Float("sound.level"), Preferences.String("name")));
        // A text asked for as a number gives the default.
        Assert.Equal(7, Preferences.Int("name", 7));
        Preferences.Delete("name");
        Preferences.Save();
        Preferences.Reload();
        Assert.False(Preferences.Has("name"));
    }

    [Fact]
    public void ALogThatFindsNoRoomOnTheDiskStopsNothing()
    {
        // This device, which refuses all writes as if the disk were full, exists on Linux.
        // Elsewhere the test passes without checking.
        if (!File.Exists("/dev/full")) return;
        var console = Console.Out;
        // With no buffer in the stream and AutoFlush on the writer, a write reaches the device at
        // once and fails there, not later on disposal.
        using var full = new StreamWriter(new FileStream("/dev/full", FileMode.Open, FileAccess.Write, FileShare.ReadWrite, 0)) { AutoFlush = true };
        Console.SetOut(full);
        try { Log.Info("nobody can read this"); }
        finally { Console.SetOut(console); }
        // Shows that the device really refuses, so Log.Info must have swallowed the same error.
        Assert.Throws<IOException>(() => full.Write("."));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("zeroed")]
    [InlineData("flipped")]
    [InlineData("foreign")]
    public void DamagedPreferencesAreReadFromTheirCopy(string damage)
    {
        Preferences.DeleteAll();
        Preferences.Set("wishes", "thirty-five");
        Preferences.Set("sound.level", 0.5f);
        // After this one Save the copy must already hold both values, because the first round
        // below damages the store straight away.
        Preferences.Save();
        var whole = File.ReadAllText(Store);
        for (var at = 0; at < whole.Length; at += damage == "flipped" ? 7 : 41)
        {
            // Cutting at 0 leaves an empty file. Flipping the lowest bit can leave valid JSON with
            // a wrong value, as when the 5 of 0.5 turns into a 4, so being able to parse the file
            // is not proof enough that it is whole.
            var broken = damage switch
            {
                "cut" => whole[..at],
                "zeroed" => whole[..at] + new string('\0', whole.Length - at),
                "flipped" => whole[..at] + (char)(whole[at] ^ 1) + whole[(at + 1)..],
                _ => "\u0089PNG, a holiday picture",
            };
            File.WriteAllText(Store, broken);
            Preferences.Reload();
            Assert.Equal(("thirty-five", 0.5f), (Preferences.String("wishes"), Preferences.Float("sound.level")));
            // What is damaged behind the last entry may go unnoticed.
            if (Preferences.TakeNews() != Preferences.News.Restored) Assert.True(at > whole.Length - 30);
            // Saving after a restore must mend the store and leave a good copy, since the next
            // round damages the store again.
            Preferences.Save();
            Preferences.Reload();
            Assert.Equal(("thirty-five", Preferences.News.None), (Preferences.String("wishes"), Preferences.TakeNews()));
        }
    }

    [Fact]
    public void DamagedPreferencesWithoutACopyAreSetAsideAndNamed()
    {
        const string half = "{\"preferences\":[{\"key\":";
        var heard = "";
        void Listen(string text, string stack, LogKind kind) => heard += text;
        File.WriteAllText(Store, half);
        // Without the copy there is nothing to restore from, so defaults are what remains.
        File.Delete(Store + ".bak");
        // Listeners hear the thread of the frames at once, all others a frame later.
        new FrameLoop().Run(0);
        Log.Written += Listen;
        try
        {
            Preferences.Reload();
            Assert.Equal(5, Preferences.Int("anything", 5));
        }
        finally { Log.Written -= Listen; }
        Assert.Contains(Store, heard);
        Assert.Equal(Preferences.News.Lost, Preferences.TakeNews());
        Preferences.Set("anything", 6);
        Preferences.Save();
        // The damaged text is kept beside the store, and the Save of new values has not touched
        // it.
        Assert.Equal(half, File.ReadAllText(Store + ".damaged"));
    }

    [Fact]
    public void PreferencesThatAnotherProgramHoldsAreNotWrittenOver()
    {
        Preferences.Set("sound.level", 0.35f);
        Preferences.Set("name", "水乡");
        Preferences.Save();
        var stored = File.ReadAllText(Store);
        // FileShare.None makes opening the store fail while this stream lives, for reading as well
        // as writing. The values are then unknown rather than absent, so a Save now must not
        // replace them.
        using (new FileStream(Store, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Preferences.Reload();
            Assert.Equal("", Preferences.String("name"));
            Preferences.Set("name", "山村");
            Preferences.Save();
        }
        Assert.Equal(stored, File.ReadAllText(Store));
        // With the file free again, Save must join both sides: the level comes from the disk, the
        // name from what was set in the meantime.
        Preferences.Save();
        Preferences.Reload();
        Assert.Equal((0.35f, "山村"), (Preferences.Float("sound.level"), Preferences.String("name")));
    }

    [Fact]
    public void FilesOfAbsurdSizeAreNotRead()
    {
        var path = Path.Combine(Files.DataFolder, "huge.json");
        // 200 GiB by length alone, which takes hardly any room where the file system supports
        // sparse files. The L matters, as the shift would overflow an int.
        using (var file = File.Create(path)) file.SetLength(200L << 30);
        Assert.Throws<OversizedFileException>(() => Files.ReadText(path));
        File.Delete(path);
    }

    [Fact]
    public void OnlyOneGameRunsOnAFolder()
    {
        var folder = Path.Combine(Files.DataFolder, "claimed");
        using var called = new ManualResetEventSlim();
        using (var first = OnlyRun.Take(folder, called.Set))
        {
            Assert.NotNull(first);
            // The second claim fails and also calls the holder of the first. That call may come
            // from another thread, hence the wait of up to five seconds.
            Assert.Null(OnlyRun.Take(folder, () => { }));
            Assert.True(called.Wait(5000));
            using var elsewhere = OnlyRun.Take(folder + " too", () => { });
            Assert.NotNull(elsewhere);
        }
        // The claim ended with the using block above, so the folder can be taken again.
        using var next = OnlyRun.Take(folder, () => { });
        Assert.NotNull(next);
    }

    [Fact]
    public void ReplacingKeepsTheOldContentOnlyWhenAsked()
    {
        var path = Path.Combine(Files.DataFolder, "new folder", "save.json");
        var backup = path + ".bak";
        // There is no old content yet, so no backup appears. The missing folder has to be created
        // on the way.
        Files.Replace(path, "一", backup);
        Assert.False(File.Exists(backup));
        Files.Replace(path, "二", backup);
        // Without a backup path the old content "二" is dropped and the backup stays at "一".
        Files.Replace(path, "三");
        Assert.Equal(("三", "一"), (Files.ReadText(path), Files.ReadText(backup)));
        // The exact list shows that no temporary file is left over.
        Assert.Equal([path, backup], Directory.GetFiles(Path.GetDirectoryName(path)!).Order(StringComparer.Ordinal));
        // One Chinese character is three bytes in UTF-8, so the file has no byte order mark.
        Assert.Equal(3, new FileInfo(path).Length);
    }
}
