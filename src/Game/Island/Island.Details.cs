using System.Collections;

namespace Reedhaven;

// Yards, markets and pavilions are chosen for the whole town and built by chunk, where something in them has changed.
public sealed partial class Island
{
    internal IEnumerator BuildDetails()
    {
        var ground = Terrain.Version;
        var plan = Houses.PlanDetails(World, Terrain, town);
        for (var c = 0; c < RowGate.Count; c++)
        {
            if (Stands(plan, c)) continue;
            var (part, before) = (NewBucket(), rows.details[c] is null ? null : rows.detailParts[c]);
            foreach (var detail in plan[c])
            {
                part.Fill(detail, before, detail.Build);
                if (App.IsPlaying && OverBudget()) yield return null;
            }
            for (var upload = UploadFinishedChunk(DetailChunks + c, part, before is not null); upload.MoveNext();) yield return null;
            rows.detailParts[c] = part;
            // Ground that was shaped meanwhile may have moved something
            rows.details[c] = Terrain.Version == ground ? plan[c] : null;
            if (streamChunks) ShowFinishedChunks();
        }
        GatherCrowns();
    }

    bool Stands(DetailPlan plan, int chunk) => rows.details[chunk] is { } built ? plan[chunk].SequenceEqual(built) : plan[chunk].Count == 0;

    /// <summary>Shaping the ground can move, bring or take what stands between the houses.</summary>
    bool DetailsMoved()
    {
        if (wasteland || Snowland) return false;
        Houses.FindYards(World);
        var plan = Houses.PlanDetails(World, Terrain, NewBucket());
        for (var c = 0; c < RowGate.Count; c++)
            if (!Stands(plan, c)) return true;
        return false;
    }

    /// <summary>Leaves fall from all trees, also from those in yards.</summary>
    void GatherCrowns()
    {
        Trees.Crowns.Clear();
        foreach (var crowns in treeCrowns) Trees.Crowns.AddRange(crowns!);
        foreach (var part in rows.detailParts)
            if (part is not null) Trees.Crowns.AddRange(part.crowns);
    }
}
