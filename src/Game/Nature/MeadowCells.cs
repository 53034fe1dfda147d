namespace Reedhaven;

/// <summary>The cells on which grass and flowers grow, as the ground's maps have them, and those of them that an eye sees.</summary>
public static class MeadowCells
{
    public enum Kind { Grass, Flowers }

    /// <summary>Near plants have all their detail where one unit spans more pixels than this.</summary>
    const float LodPixels = 200;

    static readonly List<int> grassCells = [], flowerCells = [];
    static readonly List<Vector2> grassY = [], flowerY = [];
    static readonly Vector4[] planes = new Vector4[6];
    static Island? island;
    static int seen = -1;
    static double nextRead;

    /// <summary>Makes the drawers count on the processor instead of the device.</summary>
    public static bool NoIndirect { get; set; }

    /// <summary>How far from the eye near plants reach.</summary>
    public static float LodNear(Camera camera) =>
        Quality.RenderScale * camera.PixelHeight / (2 * MathF.Tan(camera.FieldOfView * Maths.Radians / 2)) / LodPixels;

    /// <summary>Fills the list with the cells that the camera sees; with all where there is no camera.</summary>
    public static void Visible(Kind kind, Camera? camera, List<uint> visible)
    {
        Refresh();
        visible.Clear();
        var (cells, heights) = kind == Kind.Grass ? (grassCells, grassY) : (flowerCells, flowerY);
        camera?.Planes(planes);
        for (var n = 0; n < cells.Count; n++)
        {
            var (k, y) = (cells[n], heights[n]);
            if (camera is null || Meets(new Vector4(k % Grid.N - 47.5f, (y.X + y.Y) / 2, k / Grid.N - 47.5f, 1), new Vector4(0.8f, (y.Y - y.X + 0.6f) / 2, 0.8f, 0)))
                visible.Add((uint)k);
        }
    }

    static bool Meets(Vector4 centre, Vector4 half)
    {
        foreach (var p in planes)
            if (Vector4.Dot(p, centre) + Vector4.Dot(Vector4.Abs(p), half) < 0) return false;
        return true;
    }

    /// <summary>Reads the ground's maps again when they have changed, four times a second at most.</summary>
    public static void Refresh()
    {
        if (!island.Alive())
        {
            island = Scene.First<Island>();
            seen = -1;
            Clear();
        }
        if (island?.Terrain is not { } terrain || terrain.Version == seen) return;
        if (seen >= 0 && Clock.UnscaledTime < nextRead) return;
        (seen, nextRead) = (terrain.Version, Clock.UnscaledTime + 0.25);
        Clear();

        var height = terrain.heightTex.Pixels<Vector2>();
        var field = terrain.fieldTex.Pixels<Half>();
        var flora = terrain.floraTex.Pixels<Half>();
        for (var j = 0; j < Grid.N; j++)
            for (var i = 0; i < Grid.N; i++)
            {
                float low = float.MaxValue, high = float.MinValue, grass = 0, flowers = 0, weed = 0;
                for (var v = Math.Max(0, 4 * j - 1); v <= Math.Min(384, 4 * j + 5); v++)
                    for (var u = Math.Max(0, 4 * i - 1); u <= Math.Min(384, 4 * i + 5); u++)
                    {
                        var at = 385 * v + u;
                        low = MathF.Min(low, height[at].X);
                        high = MathF.Max(high, height[at].X);
                        grass = MathF.Max(grass, (float)field[4 * at]);
                        flowers = MathF.Max(flowers, (float)flora[4 * at]);
                        weed = MathF.Max(weed, (float)flora[4 * at + 1]);
                    }
                var reach = new Vector2(low, high + 1.2f);
                if (grass >= 0.02f || low < 0 && weed > 0)
                {
                    grassCells.Add(i + Grid.N * j);
                    grassY.Add(reach);
                }
                if (high > 0 && flowers >= 0.07f && grass >= 0.24f)
                {
                    flowerCells.Add(i + Grid.N * j);
                    flowerY.Add(reach);
                }
            }
    }

    static void Clear()
    {
        grassCells.Clear();
        flowerCells.Clear();
        grassY.Clear();
        flowerY.Clear();
    }
}
