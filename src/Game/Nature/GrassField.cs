/*
 * Draws grass tufts on the visible cells, with a density that follows the quality setting, the
 * device and Share. DrawPlants makes the near and far tuft once, eases the common height towards
 * its target, and gives height and spread to the drawer's kernel before it draws. The height and
 * the quality are static, so all fields share them, while each field keeps its own drawer, meshes
 * and tier. TuftMesh builds a tuft from a fixed row of random numbers.
 */
namespace Reedhaven;

/// <summary>The grass of the meadows: tufts that are placed afresh for each camera.</summary>
public sealed class GrassField : MeadowField
{
    const string QualityKey = "rh.grass.quality";

    static readonly float[] NearRows = [0, 0.55f], FarRows = [0];
    /// <summary>
    /// -1 until the setting is first read or set; after that the getter no longer asks the
    /// preferences.
    /// </summary>
    static int qualityPref = -1;
    static float heightK = 1;
    static int heightFrame = -1;

    /// <summary>Tufts on a full cell.</summary>
    public int perCell = 110;

    readonly MeadowDrawer drawer = new(MeadowCells.Kind.Grass, "MeadowGrass", "_Tufts", 80);
    Mesh? tuft, tuftFar;
    int mobileTier;

    /// <summary>Kept short, so that what is being built stands free.</summary>
    public static bool Low { get; set; }

    /// <summary>0 full, 1 reduced, 2 sparse; stays for the next run.</summary>
    public static int Quality
    {
        get => qualityPref >= 0 ? qualityPref : qualityPref = Maths.Clamp(Preferences.Int(QualityKey), 0, 2);
        set
        {
            qualityPref = Maths.Clamp(value, 0, 2);
            Preferences.Set(QualityKey, qualityPref);
            Preferences.Save();
        }
    }

    /// <summary>Share of the tufts that are drawn; software drivers manage few.</summary>
    public static float Share { get; set; } = 1;

    public int ActivePerCell => Quality switch { 1 => Maths.Round(perCell * 0.65f), 2 => Maths.Round(perCell * 0.38f), _ => perCell };
    public int EffectivePerCell(int visibleCells) =>
        MeadowDrawer.Paced(MeadowDrawer.OnWeakDevices(ActivePerCell, visibleCells, ref mobileTier, 64, 40), coolsDown: true);

    private protected override MeadowDrawer Drawer => drawer;

    protected override long DrawPlants(Camera camera, Material material)
    {
        tuft ??= TuftMesh(NearRows, "GrassTuft");
        tuftFar ??= TuftMesh(FarRows, "GrassTuftFar");

        // At 1.5 a second the way between 1 and 0.38 takes about 0.4 seconds.
        var target = Low ? 0.38f : 1;
        // Several cameras may draw in one frame.
        if (heightFrame != Clock.Frame) heightK = Maths.MoveTowards(heightK, target, 1.5f * Clock.UnscaledStep);
        // Noted before the early return below, so that the height moves on even while no cell is
        // in view.
        heightFrame = Clock.Frame;
        var visible = drawer.Look(camera);
        if (visible == 0) return 0;
        drawer.Kernel!.Set("_Height", material.Float("_Height") * heightK);
        // The spread grows as the share shrinks: a quarter of the tufts gets twice the spread. The
        // floor of 0.05 keeps the divisor above zero and the factor below 4.5.
        drawer.Kernel.Set("_Spread", material.Float("_Spread") / MathF.Sqrt(MathF.Max(Share, 0.05f)));
        var count = drawer.Draw(camera, material, tuft, tuftFar, Math.Max(1, Maths.Round(EffectivePerCell(visible) * Share)));
        // Widened before the product, so that it is not reckoned in 32 bits.
        return (long)tuft.IndexCount / 3 * count;
    }

    /// <summary>One tuft of flat, pointed blades with a pair of vertices at each of the rows, which are parts of its height.</summary>
    public static Mesh TuftMesh(float[] rows, string name)
    {
        // In the desert both meshes have 26 blades of plain width and differ only in their rows.
        var far = rows.Length == FarRows.Length && !Island.Desert;
        int blades = Island.Desert ? 26 : far ? 8 : 18;
        var factor = far ? 1.9f : 1;
        // The same seed gives the same draws, so the far tuft has the first eight blades of the
        // near one, 1.9 times as wide. This holds only while both draw equally often for each
        // blade.
        var r = new Noise.Rng(0.4137f);
        List<Vector3> places = [];
        List<Vector2> coordinates = [];
        List<int> triangles = [];
        for (var b = 0; b < blades; b++)
        {
            var p = r.Next();
            var q = r.Next();
            var s = r.Next();
            var d = r.Next();
            var e = r.Next();
            var f = r.Next();
            float height = 0.55f + 0.45f * e, lean = 0.03f + 0.07f * d, width = factor * (0.014f + 0.009f * f);
            if (Island.Desert)
            {
                var g = r.Next();
                var m = r.Next();
                var o = r.Next();
                var w = r.Next();
                lean = 0.08f + 0.16f * g;
                // About a fifth of the blades are short, 0.25 to 0.5 high; the others reach 0.5 to
                // 1.
                var low = m < 0.2f ? 0.25f : 0.5f;
                height = low + low * o;
                width = 0.008f + 0.006f * w;
            }

            // The root spreads the feet evenly over the disc; without it they would crowd in the
            // middle.
            var radius = 0.1f * MathF.Sqrt(s);
            var out_ = new Vector2(MathF.Cos(2 * MathF.PI * p), MathF.Sin(2 * MathF.PI * p));
            var across = new Vector2(MathF.Cos(2 * MathF.PI * q), MathF.Sin(2 * MathF.PI * q));
            for (var row = 0; row < rows.Length; row++)
            {
                var half = width * (1 - 0.92f * rows[row]) / 2 * across;
                Add(rows[row], -half, 0);
                Add(rows[row], half, 1);
                var last = places.Count - 1;
                if (row > 0) triangles.AddRange([last - 3, last - 2, last - 1, last - 2, last, last - 1]);
            }
            Add(1, Vector2.Zero, 0);
            triangles.AddRange([places.Count - 3, places.Count - 2, places.Count - 1]);

            void Add(float t, Vector2 aside, int side)
            {
                // With the square a blade leaves its foot upright and bends outwards: halfway up
                // it has a quarter of its lean.
                var at = (radius + lean * t * t) * out_ + aside;
                places.Add(new Vector3(at.X, height * t, at.Y));
                // In the desert the first coordinate also tells the blade: side 1 of blade 3 gives
                // 7.
                coordinates.Add(new Vector2(Island.Desert ? 2 * b + side : side, height * t));
            }
        }
        var mesh = new Mesh(name);
        mesh.Set<Vector3>(VertexAttribute.Position, places.ToArray());
        mesh.Set<Vector2>(VertexAttribute.Uv0, coordinates.ToArray());
        mesh.SetIndices(triangles.ToArray());
        return mesh;
    }
}
