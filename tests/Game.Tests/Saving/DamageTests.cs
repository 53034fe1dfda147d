/*
 * Damages one file of a data folder at a time, in six ways, and starts the game on it. The folder
 * is built once and kept in memory, so each damage begins from the same whole files. After each
 * start a world that was saved must open, the wish and both names must survive, and the player
 * must hear exactly the expected notice or none.
 */
namespace Reedhaven.Game.Tests;

/// <summary>A disk that fails, a crash of the system, or a hand in the wrong folder.</summary>
public class DamageTests
{
    /// <summary>
    /// None writes into its input, so the kept contents stay whole. Zeroing keeps the length: of
    /// ten bytes the first three remain and seven become zero.
    /// </summary>
    static readonly Dictionary<string, Func<byte[], byte[]>> damages = new()
    {
        ["cut"] = static b => b[..(b.Length / 2)],
        ["emptied"] = static _ => [],
        ["zeroed"] = static b => [.. b.AsSpan(0, b.Length / 3), .. new byte[b.Length - b.Length / 3]],
        ["flipped"] = static b => [.. b.Select((x, n) => n == b.Length / 2 ? (byte)(x ^ 1) : x)],
        ["foreign"] = static _ => "\u0089PNG, a holiday picture"u8.ToArray(),
        ["of another game"] = static _ => "{\"version\":2,\"level\":35}"u8.ToArray(),
    };

    [Theory]
    [InlineData("saves/1.json",         "已从备份恢复这个存档。")]
    [InlineData("saves/index.json",     "存档的目录坏了，已从备份恢复。")]
    [InlineData("preferences.json",     "心愿和设置的记录坏了，已从备份恢复。")]
    [InlineData("saves/1.json.bak",     "")]
    [InlineData("saves/index.json.bak", "")]
    [InlineData("preferences.json.bak", "")]
    [InlineData("saves/2.json",         "")]
    [InlineData("diag.log",             "")]
    public void OneFileTakesNothingElseWithItAndThePlayerIsTold(string file, string told)
    {
        using var home = new Household();
        var island = home.Start();
        Preferences.Set("rh.wishes", "a level");
        Preferences.Save();
        Saves.Rename("1", "烟雨");
        // Two saves, so that a backup exists; either world may come back.
        string[] worlds = [home.Save(island, 1), home.Save(island, 2)];
        Saves.Rename(Saves.Create(Saves.Start.Sample, "1", null)!, "山村");
        home.Quit();
        var files = Directory.GetFiles(home.At(""), "*", SearchOption.AllDirectories).ToDictionary(f => f, File.ReadAllBytes);

        foreach (var (name, damage) in damages)
        {
            foreach (var (path, content) in files) File.WriteAllBytes(path, content);
            File.WriteAllBytes(home.At(file), damage(files[home.At(file)]));
            // Reading the notices empties them, so the check below sees only those of this start.
            _ = home.Notices;

            Assert.Contains(home.Start().World.ToJson(), worlds);
            // The name stands on both sides only so that a failure shows which damage caused it.
            Assert.Equal((name, "a level", "烟雨", "山村"), (name, Preferences.String("rh.wishes"), Saves.NameOf(Saves.Find("1")), Saves.NameOf(Saves.Find("2"))));
            Assert.Equal(told.Length > 0 ? [told] : [], home.Notices);
            if (file != "saves/2.json") Assert.Equal(files[home.At("saves/2.json")], File.ReadAllBytes(home.At("saves/2.json")));
            home.Quit();
        }
    }
}
