namespace Reedhaven;

// What is kept of the wishes. The names and the order of the fields are the stored form.
public static partial class Wishes
{
    public sealed class Wish
    {
        public int kind;

        /// <summary>The figure of the census at which nothing had been done for the wish yet.</summary>
        public int from;

        /// <summary>How much has been done; never less again.</summary>
        public int got;
    }

    sealed class IslandWishes
    {
        public string id = "";

        /// <summary>The most bridges that one lantern has passed, and how many lanterns have passed two.</summary>
        public int lanternBest, lanternTrips;
        public int peakPhotos;
        public List<Wish> wishes = [];
    }

    sealed class State
    {
        /// <summary>Those of islands that are not kept.</summary>
        public List<Wish> wishes = [];
        public List<IslandWishes> islands = [];
        public int granted;
        public List<int> goals = [];
        public bool rain, snow, night, photo, started;
    }

    // By the keys of the worlds' books
    static readonly Dictionary<string, State> states = [];
    static readonly Dictionary<string, IslandWishes?> slots = [];

    static string Key => Ours.Key;
    static State Now => states.TryGetValue(Key, out var now) ? now : states[Key] = Load();
    static List<Wish> OpenNow => Here?.wishes ?? Now.wishes;

    /// <summary>The island whose wishes are open.</summary>
    static IslandWishes? Here
    {
        get => slots.GetValueOrDefault(Key);
        set => slots[Key] = value;
    }

    static State Load()
    {
        var s = Achieved.Read<State>(Key);
        s.islands.RemoveAll(static i => i is null || i.id.Length == 0);
        s.goals.RemoveAll(static g => g < 0 || g >= Goals.Count);
        s.granted = Math.Max(s.granted, 0);
        Clean(s.wishes);
        foreach (var island in s.islands) Clean(island.wishes);
        return s;

        static void Clean(List<Wish> wishes) => wishes.RemoveAll(static w => w is null || w.kind < 0 || w.kind >= Kinds.Count);
    }

    static void Save()
    {
        Revision++;
        Achieved.Write(Key, Json.Write(Now));
    }

    /// <summary>Reads everything again, as the next start of the program will.</summary>
    public static void Reload()
    {
        states.Clear();
        slots.Clear();
        JustGranted.Clear();
        Revision++;
    }

    public static int LanternBest => Here?.lanternBest ?? 0;

    /// <summary>A river lantern has passed another bridge, and so many in all.</summary>
    public static void LanternCrossed(int bridges)
    {
        if (Here is not { } island || bridges != 2 && bridges <= island.lanternBest) return;
        island.lanternBest = Math.Max(island.lanternBest, bridges);
        if (bridges == 2) island.lanternTrips++;
        Save();
    }

    /// <summary>A photo shows a peak of the highland in golden light.</summary>
    public static void RecordPeakPhoto()
    {
        if (Here is not { } island) return;
        island.peakPhotos++;
        Save();
    }

    /// <summary>A save slot was deleted.</summary>
    public static void ForgetIsland(string id)
    {
        if (Now.islands.RemoveAll(i => i.id == id) > 0) Save();
    }
}
