/*
 * Tests how Saves keeps its list of slots in step with the files in the saves folder. Each test
 * lays out files in a Household, broken or blocked where needed, calls Saves and compares the
 * listed ids, names and files. Saves is static and remembers its list, so tests that change files
 * behind its back call Reload before they look again.
 */
namespace Reedhaven.Game.Tests;

public class SavesTests
{
    static string Ids => string.Join(' ', Saves.All.Select(e => e.id));

    /// <summary>
    /// In the first row the second entry for 3 is dropped and the first name stays. In the second
    /// no id is a plain positive number, so the backup is read instead. In the third the backup's
    /// order, 7 before 3, is kept. In the last only the files are left to go by. Slots found only
    /// as files follow the listed ones by number.
    /// </summary>
    [Theory]
    // The index as it lies there, its backup, and which slots are listed.
    [InlineData("""{"saves":[{"id":"1"},{"id":"3","name":"三"},{"id":"3","name":"又"}]}""", "", "1 3 5 7")]
    [InlineData("""{"saves":[{"id":"0"},{"id":"01"},{"id":"+1"},{"id":" 1"}]}""", """{"saves":[{"id":"3","name":"三"}]}""", "3 5 7")]
    [InlineData("""{"saves":[""", """{"saves":[{"id":"7"},{"id":"3","name":"三"}]}""", "7 3 5")]
    [InlineData("nothing", "to read", "5 7")]
    public void NoSlotIsLostWithTheIndex(string index, string backup, string listed)
    {
        using var home = new Household();
        home.Write("saves/index.json", index);
        if (backup.Length > 0) home.Write("saves/index.json.bak", backup);
        home.Write("saves/7.json", "seven");
        home.Write("saves/5.json.bak", "five, but for its main file");
        home.Write("saves/8.json.writing", "half of ei");

        Assert.Equal(listed, Ids);
        if (listed.Contains('3')) Assert.Equal("三", Saves.NameOf(Saves.Find("3")));
        // A slot without a name is called by its place in the list, not by its id: in the first
        // row slot 7 stands fourth and is 存档 4.
        Assert.Equal($"存档 {Saves.All.Count}", Saves.NameOf(Saves.All[^1]));
        Assert.False(home.Has("saves/8.json.writing"));
        // Reading again must give the same list, whatever the first reading changed on disk.
        Saves.Reload();
        Assert.Equal(listed, Ids);
    }

    [Fact]
    public void TheSingleSaveOfEarlierVersionsBecomesTheFirstSlot()
    {
        using var home = new Household();
        Directory.Delete(home.At("saves"), true);
        // Written where no saves folder exists, so this file is the only trace of a world.
        home.Write("island.json", "an old world");

        // The first try fails; it must not hide the old world from the next.
        home.Write("saves", "a file where the folder belongs");
        Assert.Equal(("1", home.At("island.json")), (Ids, Saves.ActivePath));
        Assert.Null(Saves.Create(Saves.Start.Sea, null, null));
        File.Delete(home.At("saves"));
        Saves.Reload();

        Assert.Equal(("1", home.At("saves/1.json")), (Ids, Saves.ActivePath));
        // The old file is copied, not moved: both must hold the world afterwards.
        Assert.Equal(("an old world", "an old world"), (home.Read("saves/1.json"), home.Read("island.json")));
    }

    [Fact]
    public void SlotsAreMadeCopiedNamedAndDeleted()
    {
        using var home = new Household();
        home.Write("saves/1.json", "one");
        home.Write("saves/1.jpg", "its picture");
        // Only a backup, yet it takes the number 2, so the copy made below must become 3.
        home.Write("saves/2.json.bak", "forgotten, but not to be overwritten");
        Saves.Reload();
        Assert.Equal("1 2", Ids);

        // The name is trimmed and cut to 16 characters as a reader counts them. The lantern and
        // the family count as one each, though the family takes eight UTF-16 units, and 戊 is the
        // sixteenth.
        Saves.Rename("1", "  一二三四五六七八九十🏮👨‍👩‍👧乙丙丁戊己庚 ");
        Assert.Equal("一二三四五六七八九十🏮👨‍👩‍👧乙丙丁戊", Saves.Find("1")!.name);
        // One letter with four million accents is still a single character to a reader, so
        // counting characters alone would let it through. The name must end up empty.
        Saves.Rename("1", "乡" + new string('\u0301', 4_000_000));
        Assert.Equal("", Saves.Find("1")!.name);
        Saves.Rename("1", "水乡");

        var copy = Saves.Create(Saves.Start.Sample, "1", null)!;
        Assert.Equal(("3", "水乡 副本", "one", "its picture"), (copy, Saves.NameOf(Saves.Find(copy)), home.Read("saves/3.json"), home.Read("saves/3.jpg")));
        Assert.Equal("4", Saves.CreateFromJson("a friend's world", "朋友"));

        Assert.False(Saves.Delete("1"));
        Assert.False(Saves.Delete("9"));
        Assert.True(Saves.Delete("3"));
        Assert.False(home.Has("saves/3.json") || home.Has("saves/3.jpg"));

        while (!Saves.Full) Assert.NotNull(Saves.Create(Saves.Start.Sea, null, null));
        Assert.Equal((12, null, null), (Saves.All.Count, Saves.Create(Saves.Start.Sea, null, null), Saves.CreateFromJson("one too many", "")));
    }

    [Fact]
    public void ACopyThatFailsLeavesNothingBehind()
    {
        using var home = new Household();
        home.Write("saves/1.json", "one");
        Assert.Equal("1", Ids);
        // A folder with the name of the temporary file makes writing the index fail. The world
        // file of the new slot must then go again, or it would turn up as a slot at the next
        // reading.
        Directory.CreateDirectory(home.At("saves/index.json.writing"));

        Assert.Null(Saves.Create(Saves.Start.Sample, "1", null));
        Assert.Null(Saves.CreateFromJson("another", ""));

        Assert.Equal("1", Ids);
        Assert.False(home.Has("saves/2.json"));
        Assert.Contains("index.json not written", home.Logged);
    }

    [Fact]
    public void ARunThatMustNotWriteLeavesEveryFileAlone()
    {
        using var home = new Household();
        var saved = home.Save(home.Start(), 1);
        home.Save(home.Start(), 2);
        home.Quit();
        // With the main file broken, the start below must fall back to the first of the two saves,
        // which is why that one is compared.
        home.Write("saves/1.json", "{");
        var files = Files();
        App.Arguments = ["-noSave"];
        try
        {
            var island = home.Start();
            Assert.Equal(saved, island.World.ToJson());
            Household.Paint(island, 3);
            home.Pass(3);
            Assert.False(Saves.Delete("1"));
            // Without writing, a new slot can still be made and opened; it lives in memory only,
            // as the unchanged files show.
            Saves.Open(Saves.Create(Saves.Start.Sea, "1", null)!);
            Assert.Equal("2", Saves.ActiveId);
            home.Quit();
        }
        finally { App.Arguments = []; }
        Assert.Equal(files, Files());
        Assert.Empty(home.Notices);

        // Names and contents in sorted order, because GetFiles promises none, so one string shows
        // any file added, removed or altered.
        string Files() => string.Join('\n', Directory.GetFiles(home.At("saves")).Order().Select(f => f + File.ReadAllText(f)).Append(home.Read("preferences.json")));
    }
}
