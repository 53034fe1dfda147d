using Reedhaven.Workshop;

namespace Reedhaven.Bench.Town;

/// <summary>Four full streets, from their layout to the last vertex.</summary>
public sealed class Houses : Measurement
{
    readonly World w = new();
    readonly List<RowGate.RowPlan> rows = [];
    int houses, largest;
    Mesh?[] kit = [], goods = [];

    public override string Note => $"for {houses} houses; the largest row has {largest} vertices a house";

    public override void Prepare()
    {
        Workbench.Open();
        kit = Workbench.Meshes<KitPart>("Kit");
        goods = Workbench.Meshes<Good>("Goods");
        Array.Clear(w.feature);
        Array.Fill(w.ground, (byte)Ground.Land);
        for (var j = 30; j < 62; j++)
            for (var i = 20; i < 76; i++) w.feature[i + Grid.N * j] = (byte)(j % 5 == 0 ? Feature.Path : Feature.House);
        w.BakeHeights();
        w.Activate();
        Reedhaven.Houses.FindYards(w);
        var gate = new RowGate();
        gate.BeginSurvey();
        Reedhaven.Houses.SurveyRows(w, new IslandTerrain(), gate);
        gate.EndSurvey(true);
        for (var c = 0; c < RowGate.Count; c++) rows.AddRange(gate.TakeRows(c) ?? []);
    }

    public override void Run()
    {
        houses = largest = 0;
        foreach (var (cells, front, hasBack) in rows)
        {
            var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(kit), goods = new Goods(goods) };
            Reedhaven.Houses.Row(w, P, cells, front, hasBack, null, null);
            houses += P.placed.Count;
            largest = Math.Max(largest, P.Builders.Sum(g => g.Count) / P.placed.Count);
            P.ReleaseGeometry(keepLeaves: false);
        }
    }
}
