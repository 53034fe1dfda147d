/*
 * Plants every species at three ages and pictures them two rows at a time, through the seasons and
 * from nearby. The table rows pairs each caption with a Plant delegate; Round, Shell and Plain
 * wrap planters of other signatures to fit it. Build runs every delegate into shared builders,
 * which become one mesh each for wood, leaves and sculpted trees. MakeLooks aims its cameras with
 * the same spacing constants, so the two must change together.
 */
using Reedhaven.Workshop;
using Species = Reedhaven.Trees;

namespace Reedhaven.Shots;

/// <summary>Every tree of the water town, young, grown and old, through the seasons, at noon and in the evening.</summary>
public sealed class Trees : Shot
{
    /// <summary>
    /// A delegate of its own, since Func can't carry in and ref parameters. The ref lets a
    /// planter's draws advance the caller's generator.
    /// </summary>
    delegate void Plant(Species.Woodland to, in Species.Habit habit, Vector3 p, ref Noise.Rng r);

    // Three pictures, each with a row behind and one before it
    static readonly (string Name, Plant Plant)[][] rows =
    [
        [("红杉", (Species.Woodland to, in Species.Habit habit, Vector3 p, ref Noise.Rng r) => Species.RedwoodTree(to.W, to.L, habit, p, ref r)), ("竹", Plain(Species.BambooClump)), ("香樟", Round(Species.Camphor, 1.2f, 55, Species.Fruit[0]))],
        [("松", Plain(Species.PineTree)), ("梅", Plain(Species.PlumTree)), ("稻", Plain(Species.RicePatch))],
        [("银杏", Round(Species.Ginkgo, 1.05f, 44)), ("丹枫", Round(Species.CrimsonMaple, 1.05f, 44)), ("枫", Round(Species.Maple, 1, 40))],
        [("桃", Round(Species.Peach, 0.87f, 38)), ("玉兰", (Species.Woodland to, in Species.Habit habit, Vector3 p, ref Noise.Rng r) => Species.MagnoliaTree(to.W, to.L, habit, p, ref r)), ("桂花", Round(Species.Osmanthus, 0.85f, 40))],
        [("香樟 雕", Shell(0)), ("枫 雕", Shell(3)), ("玉兰 雕", Shell(4))],
        [("桃 雕", Shell(2)), ("桂花 雕", Shell(1)), ("柳", (Species.Woodland to, in Species.Habit habit, Vector3 p, ref Noise.Rng r) => Species.WillowTree(to.W, to.L, habit, p, ref r))],
    ];

    /// <summary>Room for one species, between the two rows of a picture, and between pictures.</summary>
    const float Across = 9.6f, Apart = 9, Away = 60;

    public override IReadOnlyList<Look> Looks { get; } = MakeLooks();

    static List<Look> MakeLooks()
    {
        List<Look> all = [];
        foreach (var hour in (float[])[13, 18])
            foreach (var season in Enum.GetValues<Weather.Season>())
                for (var picture = 0; picture < rows.Length / 2; picture++)
                {
                    var middle = new Vector3(picture * Away, 0, 0);
                    all.Add(new Look(middle + new Vector3(0.4f, 12, -25), middle + new Vector3(0.4f, 1.7f, 0)) { FieldOfView = 27, Hour = hour, Season = season, Width = 2000, Height = 760 });
                }
        // Leaves from nearby: old ones of bamboo, pine and willow, and a sculpted maple
        foreach (var (picture, x, z) in ((int, float, float)[])[(0, 1.6f, 4.5f), (0, -8.4f, -4.5f), (2, 11.2f, -4.5f), (2, 1, 4.5f)])
        {
            // x and z count from the middle of the picture and must follow the layout in Build.
            // The old willow, for example, stands at 9.6 + 2.1 = 11.7 and z = -4.5, and its camera
            // aims at 11.2.
            var at = new Vector3(picture * Away + x, 2.2f, z);
            all.Add(new Look(at + new Vector3(0.6f, 0.3f, -5), at) { FieldOfView = 45, Hour = 11 });
        }
        return all;
    }

    public override void Before(Look look)
    {
        // Clear air: these trees are to be judged.
        Lighting.FogDensity = 0;
        ShaderGlobals.Set("_LowHaze", Vector4.Zero);
        ShaderGlobals.Set("_FarHaze", Vector4.Zero);
    }

    public override void Build()
    {
        Workbench.Open();
        GeoBuilder wood = new(), leaves = new();
        var to = new Species.Woodland(wood, leaves, []) { Sculpted = Workbench.Meshes("Trees"), Shells = new ShellBuilder() };
        for (var row = 0; row < rows.Length; row++)
            for (var n = 0; n < 3; n++)
            {
                var (name, plant) = rows[row][n];
                // Two rows share a picture: even ones stand behind at z = 4.5, odd ones before at
                // -4.5. Row 3 with n = 0 lands at x = 60 - 9.6 = 50.4, z = -4.5.
                var middle = new Vector3(row / 2 * Away + (n - 1) * Across, 0, row % 2 == 0 ? Apart / 2 : -Apart / 2);
                captions.Add((middle + new Vector3(0, 0, -1.2f), name));
                for (var age = 0; age < 3; age++)
                {
                    // Seeded by place and age, so a tree stays the same whatever the others draw.
                    var r = new Noise.Rng(Noise.Hash(n, row, age));
                    // The shape moves on with age, so the three trees of a species differ: row 1
                    // with n = 2 takes shapes 3, 0 and 1.
                    var habit = new Species.Habit(Species.Ages[age], Species.Shapes[(n + row + age) % 4], 6 * r.Next());
                    var root = middle + new Vector3(age switch { 0 => -3.9f, 1 => -1.7f, _ => 2.1f }, 0, 0);
                    // Marks where this tree begins in the shared builders, so that the scaling
                    // below leaves the earlier trees alone.
                    int w = wood.Count, l = leaves.Count;
                    plant(to, habit, root, ref r);
                    // Rice is known by its caption, so renaming it in the table would also change
                    // its size. The others grow by the mean of the habit's two sizes: 1.2 and 0.8
                    // give just TreeScale.
                    var size = name == "稻" ? 1 : Species.TreeScale * (habit.Form.size.X + habit.Form.size.Y) / 2;
                    wood.ScaleFrom(w, root, size);
                    leaves.ScaleFrom(l, root, size);
                }
            }

        var picture = LeafTexture.Make(814);
        var bark = Of("Wood");
        bark.Set("_Bark", 1);
        Show("Wood", wood.ToMesh("Wood"), bark);
        Show("Leaves", leaves.ToMesh("Leaves"), Of("Foliage", picture));
        Show("Shell trees", to.Shells.ToMesh("Shell trees"), Of("ShellTree", picture));
        var palette = new Vector4[24];
        // Six palettes of three colours: i = 7 is colour 1 of palette 2. The last six entries stay
        // zero.
        for (var i = 0; i < 18; i++) palette[i] = Species.ShellPalettes[i / 3][i % 3];
        ShaderGlobals.Set("_ShellPalette", palette);

        var ground = Of("VertexColorLit");
        ground.Set("_Color", Geo.Hex("#c6c2a6"));
        // Reaches 300 to each side, well past the third picture at x = 120.
        Show("Ground", Primitives.Cube, ground).Object.LocalScale = new Vector3(600, 0.001f, 600);
    }

    static Plant Round(Color[] palette, float size, int cards, Color? fruit = null) =>
        (Species.Woodland to, in Species.Habit habit, Vector3 p, ref Noise.Rng r) => Species.RoundTree(to.W, to.L, habit, p, ref r, palette, size, cards, fruit);

    /// <summary>
    /// Sculpted trees go into Shells, which ScaleFrom in Build doesn't touch, so their size is
    /// worked out here from the same mean and passed along.
    /// </summary>
    static Plant Shell(int palette) =>
        (Species.Woodland to, in Species.Habit habit, Vector3 p, ref Noise.Rng r) =>
            Species.ShellTree(to, habit, p, ref r, palette, 1.25f * Species.TreeScale * (habit.Form.size.X + habit.Form.size.Y) / 2);

    /// <summary>
    /// A planter that takes no habit. Plain drops it, yet Build still scales the result by the
    /// habit's size, except for rice.
    /// </summary>
    delegate void Grown(GeoBuilder W, GeoBuilder L, Vector3 p, ref Noise.Rng r);

    /// <summary>A species that looks the same whatever its habit.</summary>
    static Plant Plain(Grown plant) => (Species.Woodland to, in Species.Habit _, Vector3 p, ref Noise.Rng r) => plant(to.W, to.L, p, ref r);
}
