namespace Reedhaven;

/// <summary>Writes the wanted level of each loop, as a place sounds at an hour.</summary>
public delegate void Mixing(Dictionary<string, float> mix, Island? island, IslandCamera? view, float hour);

/// <summary>What is heard in a world, what the player can mix there, and what the sheet of sounds says about it.</summary>
public sealed record Soundscape
{
    public required Mixing Mix { get; init; }

    /// <summary>What follows the weather: kind, name, icon; the kinds that are silent at first; and to which kind a loop belongs.</summary>
    public required (string kind, string name, string icon)[] Auto { get; init; }
    public HashSet<string> OffAtFirst { get; init; } = TownAudio.OffAtFirst;
    public required Func<string, string> KindOf { get; init; }

    /// <summary>By how much the kinds that rain and music would drown are heard louder than their levels say.</summary>
    public Dictionary<string, float> Lift { get; init; } = [];

    /// <summary>Picks the player's noises, and the music, from those of the water town or from elsewhere.</summary>
    public Func<List<AmbientAudio.NoiseInfo>, List<AmbientAudio.NoiseInfo>> Noises { get; init; } = static town => town;
    public Func<List<Music.Track>, List<Music.Track>> Tracks { get; init; } = static town => town;

    /// <summary>Icon, title, and the noises with their levels.</summary>
    public required (string icon, string title, (string id, float level)[] mix)[] Scenes { get; init; }
    public Func<string, string> IconOf { get; init; } = static noise => noise;

    /// <summary>Id and title of each list, and the one that plays where the player has no choice.</summary>
    public required (string id, string title)[] Playlists { get; init; }
    public string? Playlist { get; init; }

    /// <summary>The name of the master's slider, and what is said while no noise plays.</summary>
    public string Level { get; init; } = "天气与水声";
    public string Nothing { get; init; } = "还没有声音。点上面的场景或下面的声音开始听，水声和天气声一直都在。";

    /// <summary>What is said about the sounds that follow the weather, and the same when there are none now.</summary>
    public string Following { get; init; } = "天气和水声会自己响起，其他的点一下打开";
    public string Quiet { get; init; } = "现在很安静，天气和水声会自己响起";
}
