/*
 * Times how a drawn loop is turned into lists of cells and a count of houses. Prepare fills the
 * map, sets the camera, runs one frame and lays the loop in screen coordinates; Run empties and
 * refills the same lists.
 */
using Reedhaven.Bench.Town;

namespace Reedhaven.Bench.Interfaces;

/// <summary>A loop around the whole of a full map is read: its cells and the houses in it.</summary>
public sealed class Lasso : Measurement
{
    readonly List<Vector2> loop = [];
    readonly List<int> land = [], water = [], trees = [];
    Island island = null!;
    Camera camera = null!;
    int houses;

    public override string Note => $"{land.Count + water.Count + trees.Count} cells, {houses} of {island.Placed.Count} houses";

    public override void Prepare()
    {
        island = OpenWorld();
        // A number that passes both tests, such as 28, gives a path.
        IslandDemo.PaintAll(island.World, static j => j % 4 == 0 ? Tool.Path : j % 9 == 1 ? Tool.Tree : Tool.House);
        island.Rebuild();
        camera = Scene.MainCamera!;
        Scene.First<IslandCamera>()!.Set(Vector3.Zero, 70, 0.3f, 0);
        new FrameLoop().Run(0.1f);
        var half = new Vector2(App.ScreenWidth, App.ScreenHeight) / 2;
        for (var n = 0; n < 200; n++)
        {
            var (sin, cos) = MathF.SinCos(n * MathF.Tau / 200);
            // An ellipse 1.4 times as large as the window's half size: at 1920 wide, x runs from
            // -384 to 2304.
            loop.Add(half + half * new Vector2(cos, sin) * 1.4f);
        }
    }

    public override void Run()
    {
        land.Clear();
        water.Clear();
        trees.Clear();
        Loops.Cells(island.World, loop, camera, land, water, trees);
        houses = island.Placed.Count(p => Loops.Covered(p, camera, loop) >= 0.6f);
    }

    public override void Finish() => Scene.Clear();
}
