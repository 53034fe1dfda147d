namespace Reedhaven;

/// <summary>
/// How much of four grounds lies where: packed dirt, open sand, dark scrub soil and rubble. Worked out beside the game from a
/// copy of the world, and shown when it is done.
/// </summary>
public static partial class WastelandGroundMap
{
    /// <summary>Weights of the four grounds for each quarter of a cell's side.</summary>
    public readonly record struct Share(byte Dirt, byte Sand, byte Soil, byte Rubble);

    const int PerCell = 4, Side = Grid.N * PerCell;
    const float Step = 1f / PerCell;

    static Texture? map, albedo, normal;
    static int built;
    static Snapshot? pending;
    static Task<Share[]>? task;

    /// <summary>Finds out whether the ground has changed, and has it mapped anew.</summary>
    public static void Build(World w, IslandTerrain t)
    {
        var now = Signature(w, t);
        albedo ??= Load("Ground/GroundAlbedo");
        normal ??= Load("Ground/GroundNormal");
        ShaderGlobals.Set("_WlGroundOn", albedo is null || normal is null || map is null ? 0 : 1);
        if (albedo is null || normal is null) return;
        ShaderGlobals.Set("_WlGround", albedo);
        ShaderGlobals.Set("_WlGroundN", normal);
        ShaderGlobals.Set("_WlGroundMap", map);
        if (map is not null && now == built) return;

        built = now;
        var snapshot = new Snapshot(w, t);
        // Nobody waits for the first map but behind the veil; until it is there the ground is plain sand.
        if (map is null && task is null && (Island.Veiled || !App.IsPlaying)) Show(Compute(snapshot));
        else if (task is not null) pending = snapshot;
        else Start(snapshot);
    }

    static Texture? Load(string path)
    {
        var texture = Res.Load<Texture>(path);
        // Between two levels a software driver reads everything twice.
        if (texture is not null && Graphics.InSoftware) texture.Filter = TextureFilter.Bilinear;
        return texture;
    }

    /// <summary>Shows a map that has been finished; called in every frame.</summary>
    public static void Poll()
    {
        if (task is not { IsCompleted: true } done) return;
        task = null;
        if (!done.IsCompletedSuccessfully)
        {
            if (pending is null) built = ~built;
            if (done.Exception is { } error) Log.Warning($"[Wasteland] ground map: {error}");
        }
        else if (pending is null) Show(done.Result);
        if (pending is not { } next) return;
        pending = null;
        Start(next);
    }

    static void Start(Snapshot next) => task = Task.Run(() => Compute(next));

    static void Show(Share[] shares)
    {
        map ??= new Texture("WlGroundMap", Side, Side, TextureFormat.Rgba8) { GenerateMips = true };
        shares.CopyTo(map.Pixels<Share>());
        map.Apply();
        ShaderGlobals.Set("_WlGroundMap", map);
        ShaderGlobals.Set("_WlGroundOn", 1);
    }

    static int Signature(World w, IslandTerrain t)
    {
        var s = 17;
        for (var z = 0; z < Grid.N; z++)
            for (var x = 0; x < Grid.N; x++)
            {
                var ground = w.G(x, z) == Ground.Land ? (int)w.F(x, z) + 1 : 0;
                var road = WastelandRoads.IsRoad(x, z) ? 7 : 0;
                s = unchecked(s * 31 + ground + road + Maths.Round(40 * t.HeightAt(x - 47.5f, z - 47.5f)) + (w.Inside(x, z) ? 0 : 1000));
            }
        return s;
    }

    [Flags]
    public enum Marks : byte { None, Inside = 1, Road = 2, Land = 4, Built = 8, Tree = 16 }

    /// <summary>The world as it was when a map was asked for; nobody changes it any more.</summary>
    public sealed class Snapshot
    {
        public readonly Marks[] Cells = new Marks[Grid.N * Grid.N];
        readonly float[] heights;

        public Snapshot(World w, IslandTerrain t)
        {
            heights = (float[])t.heights.Clone();
            for (var k = 0; k < Cells.Length; k++)
            {
                int x = k % Grid.N, z = k / Grid.N;
                var (road, feature) = (WastelandRoads.IsRoad(x, z), w.F(x, z));
                if (w.Inside(x, z)) Cells[k] |= Marks.Inside;
                if (road) Cells[k] |= Marks.Road;
                if (w.G(x, z) != Ground.Land) continue;
                Cells[k] |= Marks.Land;
                if (!road && feature is Feature.House or Feature.Custom) Cells[k] |= Marks.Built;
                if (feature == Feature.Tree) Cells[k] |= Marks.Tree;
            }
        }

        public float HeightAt(float x, float z) => IslandTerrain.SampleHeight(heights, x, z);
    }
}
