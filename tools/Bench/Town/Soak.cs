using Reedhaven.Workshop;

namespace Reedhaven.Bench.Town;

/// <summary>A hand without a plan paints all three worlds for as long as the measurement runs; a town that fails to build ends it.</summary>
public sealed class Soak : Measurement
{
    const int Strokes = 200;

    Mesh?[] kit = [], goods = [];
    int runs;

    public override string Note => $"{runs * Strokes} strokes, every town stood";

    public override void Prepare()
    {
        App.Arguments = ["-freshIsland", "-noSave"];
        Workbench.Open();
        kit = Workbench.Meshes<KitPart>("Kit");
        goods = Workbench.Meshes<Good>("Goods");
    }

    public override void Run()
    {
        Scene.Clear();
        var island = new SceneObject("Island").Add<Island>(i =>
        {
            i.kind = (runs % 4) switch { 3 => WorldKind.Wasteland, 2 => WorldKind.Highland, _ => WorldKind.WaterTown };
            (i.kitMeshes, i.goodsMeshes) = (kit, goods);
        });
        var painter = new Painter(island.World, runs++);
        for (var n = 0; n < Strokes; n += 8)
        {
            painter.Strokes(8);
            island.Rebuild();
        }
    }

    public override void Finish() => Scene.Clear();
}
