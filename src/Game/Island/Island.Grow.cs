/*
 * Animates cells that have newly become a house or pavilion through a texture for shaders, with
 * one pixel per grid cell holding a scale and the ground height. ShowTown calls GrowBegin before
 * it swaps meshes, which marks new cells as waiting with -1, and GrowStart afterwards, which gives
 * them start times. UpdateGrow then rewrites the pixels until the last cell is done and switches
 * the effect off.
 */
namespace Reedhaven;

// New buildings rise from the ground, one after the other.
public sealed partial class Island
{
    const float GrowSeconds = 0.55f, GrowStagger = 0.05f, GrowStaggerMost = 0.9f;

    /// <summary>From this many new buildings on they show at once.</summary>
    const int GrowTooMany = 221;

    byte[]? grownFeature;
    readonly List<int> growNew = [];
    readonly Dictionary<int, float> growing = [];
    Texture? growMap;

    public int GrowingCells => growing.Count;

    static float GrowNow => (float)Clock.UnscaledTime;
    static bool Grows(byte f) => (Feature)f is Feature.House or Feature.Pavilion;

    /// <summary>The scale of a growing building after a fraction of its time: a short spring past full size.</summary>
    public static float GrowShape(float t)
    {
        if (t <= 0) return 0.02f;
        if (t >= 1) return 1;
        // Halfway, u is -0.5 and the result 1 - 0.3625 + 0.475 = 1.11; the curve meets 1 again at
        // u = 0.
        var u = t - 1;
        return 1 + 2.9f * u * u * u + 1.9f * u * u;
    }

    void GrowBegin()
    {
        growNew.Clear();
        if (!App.IsPlaying || wasteland || World is null)
        {
            grownFeature = null;
            return;
        }
        // The first look at a world only takes the snapshot, so what stands there already does not
        // rise.
        if (grownFeature is null)
        {
            grownFeature = (byte[])World.feature.Clone();
            return;
        }
        for (var k = 0; k < grownFeature.Length; k++)
            if (Grows(World.feature[k]) && !Grows(grownFeature[k])) growNew.Add(k);
        // Updated before the batch is judged, or the cells of one that is too large would count as
        // new again next time.
        World.feature.CopyTo(grownFeature, 0);
        if (growNew.Count is 0 or >= GrowTooMany)
        {
            growNew.Clear();
            return;
        }
        // The swaps may spread over several frames, so new cells stay at scale 0.02 until
        // GrowStart.
        foreach (var k in growNew) growing[k] = -1;
        WriteGrow();
    }

    void GrowStart()
    {
        // A build that was interrupted leaves cells waiting; they start with whatever comes next.
        growNew.Clear();
        foreach (var (k, start) in growing)
            if (start < 0) growNew.Add(k);
        if (growNew.Count == 0) return;
        growNew.Sort();

        var centre = Vector2.Zero;
        foreach (var k in growNew) centre += Cell(k);
        centre /= growNew.Count;
        // The wave starts at the cell farthest from the centre; after the sort, the lowest index
        // wins a tie.
        var first = growNew[0];
        foreach (var k in growNew)
            if (Vector2.DistanceSquared(Cell(k), centre) > Vector2.DistanceSquared(Cell(first), centre)) first = k;
        var now = GrowNow;
        // A cell 10 cells away starts 0.5 s later; from 18 cells on the delay stays at 0.9 s.
        foreach (var k in growNew)
            growing[k] = now + MathF.Min(GrowStaggerMost, GrowStagger * Vector2.Distance(Cell(k), Cell(first)));
        growNew.Clear();
        WriteGrow();

        static Vector2 Cell(int k) => new(k % Grid.N, k / Grid.N);
    }

    void WriteGrow()
    {
        growMap ??= NewGrowMap();
        var pixels = growMap.Pixels<IslandTerrain.Half4>();
        var now = GrowNow;
        foreach (var (k, start) in growing)
        {
            // A start still ahead gives a negative fraction, which GrowShape also turns into 0.02.
            var scale = start < 0 ? 0.02f : GrowShape((now - start) / GrowSeconds);
            var height = Terrain?.HeightAt(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N)) ?? Grid.LandH;
            pixels[k] = IslandTerrain.Half4.From(new Vector4(scale, height, 0, 1));
        }
        growMap.Apply();
        ShaderGlobals.Set("_GrowMap", growMap);
        ShaderGlobals.Set("_GrowOn", 1);
    }

    static Texture NewGrowMap()
    {
        var map = new Texture("GrowMap", Grid.N, Grid.N, TextureFormat.Rgba16F) { Filter = TextureFilter.Point };
        map.Pixels<IslandTerrain.Half4>().Fill(Grown);
        return map;
    }

    static readonly IslandTerrain.Half4 Grown = IslandTerrain.Half4.From(new Vector4(1, 0, 0, 1));

    void UpdateGrow()
    {
        if (growing.Count == 0) return;
        var now = GrowNow;
        foreach (var start in growing.Values)
            if (start < 0 || now - start < GrowSeconds)
            {
                WriteGrow();
                return;
            }
        // The map exists by now, since GrowBegin writes it whenever it adds to growing.
        var pixels = growMap!.Pixels<IslandTerrain.Half4>();
        foreach (var k in growing.Keys) pixels[k] = Grown;
        growing.Clear();
        ShaderGlobals.Set("_GrowOn", 0);
    }

    public void GrowReset()
    {
        growing.Clear();
        growNew.Clear();
        // Without a snapshot the next GrowBegin takes all buildings as old.
        grownFeature = null;
        growMap?.Pixels<IslandTerrain.Half4>().Fill(Grown);
        ShaderGlobals.Set("_GrowOn", 0);
    }
}
