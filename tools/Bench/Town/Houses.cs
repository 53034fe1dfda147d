/*
 * Builds the geometry of house rows without a scene. Prepare writes a small town into the world's
 * arrays, has it surveyed and keeps the row plans. Run turns each plan into a full row, and Note
 * builds the houses once more, one by one, to learn their sizes.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Bench.Town;

/// <summary>Streets and canals full of houses, some around courtyards, from their layout to the last vertex.</summary>
public sealed class Houses : Measurement
{
    readonly World w = new();
    readonly List<RowGate.RowPlan> rows = [];
    int houses;
    Mesh?[] kit = [], goods = [];

    public override string Note
    {
        get
        {
            var sizes = rows.SelectMany(SizesIn).Order().ToList();
            return $"for {houses} houses of {sizes[sizes.Count / 2]} vertices; the largest has {sizes[^1]}, {sizes.Count(n => n >= 20_000)} stand above 20000";
        }
    }

    /// <summary>The vertices of each house of a row, built alone.</summary>
    IEnumerable<int> SizesIn(RowGate.RowPlan plan)
    {
        var (cells, front, hasBack) = plan;
        for (var n = 0; ; n++)
        {
            // Made anew for each house, since the removal below empties the row of all others. A
            // row of three houses is laid out four times, the last time only to find the end.
            var row = new Reedhaven.Houses.StreetRow(w, cells, front, hasBack);
            if (n == row.units.Count) yield break;
            var house = row.units[n];
            row.units.RemoveAll(u => u != house);
            var P = Bucket();
            row.Build(P);
            yield return P.Vertices;
        }
    }

    /// <summary>
    /// Meshes of the kit and goods are shared, but each call gives empty parts, so vertices do not
    /// add up across houses.
    /// </summary>
    HouseParts Bucket() => new() { stone = new(), leaves = new(), kit = new Kit(kit), goods = new Goods(goods) };

    public override void Prepare()
    {
        Workbench.Open();
        kit = Workbench.Meshes<KitPart>("Kit");
        goods = Workbench.Meshes<Good>("Goods");
        Reedhaven.Houses.WallKit = Workbench.Meshes("Walls");
        Array.Clear(w.feature);
        Array.Fill(w.ground, (byte)Ground.Land);
        for (var j = 30; j < 62; j++)
            for (var i = 20; i < 76; i++)
            {
                var k = i + Grid.N * j;
                // Water lies at 30, 45 and 60, paths at 35, 40, 50 and 55. In rows 57 and 58 three
                // of nine cells stay free, enclosed by houses: these are the courtyards.
                if (j % 15 == 0) w.ground[k] = (byte)Ground.Water;
                else if (j % 5 == 0) w.feature[k] = (byte)Feature.Path;
                else if (j < 56 || i % 9 > 2 || j % 5 is 1 or 4) w.feature[k] = (byte)Feature.House;
            }
        w.BakeHeights();
        w.Activate();
        // Yards are sought once the cells are final and before the survey of the rows.
        Reedhaven.Houses.FindYards(w);
        var gate = new RowGate();
        gate.BeginSurvey();
        Reedhaven.Houses.SurveyRows(w, new IslandTerrain(), gate);
        gate.EndSurvey(true);
        // A part of the gate without rows gives null and adds nothing.
        for (var c = 0; c < RowGate.Count; c++) rows.AddRange(gate.TakeRows(c) ?? []);
    }

    public override void Run()
    {
        houses = 0;
        foreach (var (cells, front, hasBack) in rows)
        {
            var P = Bucket();
            Reedhaven.Houses.Row(w, P, cells, front, hasBack, null, null);
            // Counted before the release, and from 0 in each Run, so the note tells the houses of
            // one pass.
            houses += P.placed.Count;
            P.ReleaseGeometry(keepLeaves: false);
        }
    }
}
