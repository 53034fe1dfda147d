/*
 * Makes the wasteland's buildings again in parallel. Prepare picks them by matching catalogue ids
 * to workshop paths, and Note reads the time that each piece keeps of its last making.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Bench.Wasteland;

/// <summary>Every building of the ruined town made anew on all cores, as after each change in the workshop.</summary>
public sealed class WastelandMaking : Measurement
{
    Piece[] pieces = [];

    public override void Prepare()
    {
        Workbench.Open();
        var buildings = Res.Load<BuildCatalog>("WastelandCatalog")!.entries
            .FindAll(static e => e.group is "建筑" or "棚屋" or "住宅" or "厂房" or "苏式建筑").Select(static e => "Wasteland/" + e.id).ToHashSet();
        pieces = [.. Workbench.Pieces.Where(p => buildings.Contains(p.Path))];
    }

    public override void Run() => Parallel.ForEach(pieces, static piece => piece.Make(anew: true));

    /// <summary>
    /// The sum adds up pieces made side by side, so it can exceed the time that passed. The cut at
    /// 10 takes off "Wasteland/".
    /// </summary>
    public override string Note => $"{pieces.Length} buildings, {pieces.Sum(static p => p.Milliseconds):0} ms of work; slowest: " +
        string.Join(", ", pieces.OrderByDescending(static p => p.Milliseconds).Take(5).Select(static p => $"{p.Path[10..]} {p.Milliseconds:0}"));
}
