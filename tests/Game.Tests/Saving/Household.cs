namespace Reedhaven.Game.Tests;

/// <summary>A player's data folder with one slot that begins as open sea, and the game that runs on it.</summary>
sealed class Household : IDisposable
{
    readonly string before = Files.DataFolder, folder = Directory.CreateTempSubdirectory("reedhaven-household-").FullName;
    readonly string[] arguments = App.Arguments;
    readonly FrameLoop loop = new([], [typeof(Island)]);
    readonly List<string> heard = [];

    public Household()
    {
        Files.DataFolder = folder;
        App.Arguments = [];
        Preferences.Reload();
        Saves.Reload();
        Island.OpeningWatch = 0;
        // What other tests had to tell
        Toolbar.ShowNews();
        Log.Written += Hear;
        Write("saves/index.json", """{"saves":[{"id":"1","name":"","start":"Sea","created":1,"updated":1}]}""");
    }

    void Hear(string text, string stack, LogKind kind) => heard.Add(text);

    /// <summary>What the player was told since the last question.</summary>
    public string[] Notices => Take(static t => t.StartsWith("[Notice] ", StringComparison.Ordinal), static t => t[9..]);

    /// <summary>What the log said beside that.</summary>
    public string Logged => string.Join('\n', Take(static t => !t.StartsWith("[Notice]", StringComparison.Ordinal), static t => t));

    string[] Take(Predicate<string> which, Converter<string, string> part)
    {
        var taken = heard.FindAll(which);
        heard.RemoveAll(which);
        return taken.ConvertAll(part).ToArray();
    }

    public string At(string file) => Path.Combine(folder, file);
    public bool Has(string file) => File.Exists(At(file));
    public string Read(string file) => File.ReadAllText(At(file));

    public void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(At(file))!);
        File.WriteAllText(At(file), text);
    }

    /// <summary>The program starts anew; whatever ran before has crashed if nobody quit it.</summary>
    public Island Start()
    {
        Preferences.Reload();
        Saves.Reload();
        Scene.Clear();
        var island = new SceneObject("Island").Add<Island>();
        Pass(0.1f);
        return island;
    }

    public void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 0.4f) loop.Run(MathF.Min(seconds, 0.4f));
    }

    public void Quit() => loop.Quit();

    /// <summary>Paints an islet of land, a different one each time.</summary>
    public static void Paint(Island island, int place) => island.World.Paint(Tool.Land, [40 + place + Grid.N * 40]);

    /// <summary>Paints and waits until the world is written.</summary>
    public string Save(Island island, int place)
    {
        Paint(island, place);
        Pass(2.4f);
        Assert.True(island.Unchanged);
        return Read("saves/1.json");
    }

    public void Dispose()
    {
        Scene.Clear();
        Log.Written -= Hear;
        Island.OpeningWatch = 8;
        Files.DataFolder = before;
        App.Arguments = arguments;
        Preferences.Reload();
        Saves.Reload();
        Diagnostics.Flush();
        Directory.Delete(folder, true);
    }
}
