/*
 * Builds houses, walls, pieces and a path with the tools of BuildLab on ground made to test them.
 * Paint lays land with a strip of water and a low hill. Build then places everything relative to
 * the yard, finishes the lab's work and lets the town catch up. The local functions share the lab
 * and turn yard coordinates into map ones.
 */
namespace Reedhaven.Shots;

/// <summary>What was built by hand, where it has to fit: on a hillside, over water, around a yard. By day, and by its own lamps.</summary>
public sealed class HandBuilt : IslandShot
{
    static readonly Vector3 yard = new(9, 0.35f, 9);

    public override IReadOnlyList<Look> Looks =>
    [
        new(yard + new Vector3(2, 6, 9), yard + new Vector3(0.5f, 0, 0)),
        new(yard + new Vector3(-3, 1.2f, 4.5f), yard + new Vector3(-2, 0.4f, -1)),
        new(yard + new Vector3(4.5f, 1.6f, 4.5f), yard + new Vector3(3, 0.2f, 0)),
        new(yard + new Vector3(2, 3, 6), yard + new Vector3(0.5f, 0, 0)) { Hour = 20 },
    ];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Land, 50, 50, 16, 14);
        Fill(w, Tool.Erase, 50, 50, 16, 14);
        Fill(w, Tool.Water, 61, 52, 3, 10);
        w.BakeHeights();
        // The hill runs from (-3, -2.5) to (-1, -3.5) as seen from the yard, so the first house,
        // at (-3, -1.5), stands within its radius.
        Shape(w, SculptMode.Hill, 2.5f, 0.06f, 8, new Vector2(6, 6.5f), new Vector2(8, 5.5f));
    }

    public override void Build()
    {
        base.Build();
        var lab = Scene.First<BuildLab>()!;
        new FrameLoop().Run(1 / 60f);

        House(-3, -1.5f, static s => s.ends = 1);                                        // on the slope
        House(-0.5f, 1, static s => (s.lanterns, s.recipe, s.H) = (true, 2, 1.02f));
        House(4.5f, 0, static s => (s.elev, s.lanterns) = (0.35f, true), 90);            // over the water
        House(4.5f, -2.5f, static s => s.elev = 0.35f, 90);
        Wall(new(-5, -4), new(-4, 1), new(-3.5f, 2.8f), new(0.5f, 3));
        // The last point repeats the first, which closes this wall around an L; the one before
        // stays open.
        Wall(new(1, -3), new(2.4f, -3), new(2.4f, -1.4f), new(1.7f, -1.4f), new(1.7f, -2), new(1, -2), new(1, -3));
        Piece("extra.temple", -4.5f, -0.5f, 0);                                          // where the hill is steep
        Piece("extra.teahouse", 3.2f, -4, 90);                                           // half over the bank
        // This path crosses the last stretch of the open wall, near (-1.2, 2.9).
        lab.paths.Paint(At(-1.5f, 4.5f), At(-1, 1.6f), erase: false);
        lab.Finish();
        // Runs at least 120 frames of 0.05 s, and at most 600 while the island is not up to date.
        CatchUp();

        void House(float x, float z, Action<LabHouseSpec> design, float yaw = 0)
        {
            var h = lab.houses.AddHouse(At(x, z), yaw);
            (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
            // The design comes after the common size, so that it can replace it, and before
            // DefaultWindows, which thus finds the spec complete.
            design(h.spec);
            h.spec.DefaultWindows();
            lab.houses.Settle(h, isNew: true);
        }

        void Piece(string id, float x, float z, float yaw)
        {
            var p = lab.pieces.AddProp(id, At(x, z), yaw);
            p.born = -10;
            lab.pieces.SettleProp(p, isNew: true);
        }

        void Wall(params ReadOnlySpan<Vector2> line)
        {
            var w = lab.walls.AddWall();
            foreach (var p in line) w.spec.pts.Add(At(p.X, p.Y));
            lab.walls.Finish(w);
        }

        // Only x and z of the yard count here; its height serves the looks alone.
        static Vector2 At(float x, float z) => new(yard.X + x, yard.Z + z);
    }
}
