using System.Collections;

namespace Reedhaven;

// Yards, markets and pavilions are chosen for the whole town and built by chunk, where something in them has changed.
public sealed partial class Island
{
    /// <summary>What was last built between the houses of each chunk.</summary>
    readonly IReadOnlyList<Detail>?[] details = new IReadOnlyList<Detail>?[RowGate.Count];

    internal IEnumerator BuildDetails()
    {
        var ground = Terrain.Version;
        var plan = Houses.PlanDetails(World, Terrain, town, All(static b => b.placed));
        for (var c = 0; c < RowGate.Count; c++)
        {
            if (Stands(plan, c)) continue;
            if (plan[c].Count == 0)
            {
                chunks.Remove((Built.Details, c));
                continue;
            }
            var (part, before) = (NewBucket(), Bucket(Built.Details, c));
            foreach (var detail in plan[c])
            {
                part.Fill(detail, before, detail.Build);
                if (App.IsPlaying && OverBudget()) yield return null;
            }
            for (var finish = Finish(Built.Details, c, part, edited: before is not null); finish.MoveNext();) yield return null;
            // Ground that was shaped meanwhile may have moved something
            details[c] = Terrain.Version == ground ? plan[c] : null;
            if (streamChunks) ShowFinishedChunks();
        }
        GatherCrowns();
    }

    bool Stands(DetailPlan plan, int chunk) =>
        Bucket(Built.Details, chunk) is null ? plan[chunk].Count == 0 : details[chunk] is { } built && plan[chunk].SequenceEqual(built);

    /// <summary>Shaping the ground can move, bring or take what stands between the houses.</summary>
    bool DetailsMoved()
    {
        if (wasteland) return false;
        Houses.FindYards(World);
        var plan = Houses.PlanDetails(World, Terrain, NewBucket(), All(static b => b.placed));
        for (var c = 0; c < RowGate.Count; c++)
            if (!Stands(plan, c)) return true;
        return false;
    }

    /// <summary>Leaves fall from all trees, also from those in yards.</summary>
    void GatherCrowns()
    {
        Crowns.Clear();
        foreach (var bucket in Buckets) Crowns.AddRange(bucket.crowns);
    }
}
