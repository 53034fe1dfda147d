namespace Reedhaven;

/// <summary>Stones, feed and lures: nothing is thrown yet.</summary>
public sealed class WaterTownPlay : Component
{
    public static int BestSkips => 0;
    public static bool SkipStone(Island? isl, Vector3 start, Vector3 dir, float speed01, out string? notice) => (notice = null) is not null;
    public static bool TossWaterFeed(Island? isl, Vector3 at, out string? notice) => (notice = null) is not null;
    public static bool TeaseLand(Island? isl, Vector3 at, bool scatterGrain) => false;
    public static void SpawnRipple(Vector3 pos, float startR, float endR, float life, Color color) { }
    public static Material? CreateRippleMaterial() => null;
}

/// <summary>Paper lanterns let go into the night: none fly yet.</summary>
public static class SkyLanterns
{
    public static int ActiveCount => 0;
    public static bool Launch(Island? island, Vector3 origin) => false;
    public static void Tick() { }
    public static void Clear() { }
}

/// <summary>The way of floating lanterns, and their shape: none float yet.</summary>
public static class RiverLantern
{
    public static int Cell(Vector3 point) => -1;
    public static Vector3 Centre(int k) => new(Grid.CellX(k % Grid.N), 0.065f, Grid.CellZ(k / Grid.N));
    public static List<int>? Route(World world, int from, int to, List<Houses.Placed> structures, out Dictionary<int, string> arches)
    {
        arches = [];
        return null;
    }
    public static Mesh MakeLotus() => new("Lotus petals");
    public static Mesh MakeFlame() => new("Lotus flame");
}

/// <summary>Fireworks over the town: none rise yet.</summary>
public sealed class Fireworks : Component
{
    public const string Key = "rh.festival";

    /// <summary>The player wants the town to celebrate every night.</summary>
    public static bool Wanted
    {
        get => Preferences.Int(Key) == 1;
        set
        {
            Preferences.Set(Key, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public static bool Festival => Wanted && !Island.Desert && !Island.Snowland;
    public static bool Night(float hour) => hour is < 4.6f or >= 19.2f;
    public static void Ensure() { }
    public static bool LaunchAt(Vector3 position) => false;
    public static bool LaunchBurstAt(Vector3 position, bool anyTime) => false;
    public static void LaunchNow(int count) { }
}
