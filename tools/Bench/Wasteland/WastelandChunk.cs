/*
 * Measures how long WastelandBatch takes to join a chunk again when one of its 300 pieces has
 * moved. Prepare scatters pieces of mergeable kinds with a seeded generator, Run lifts the first
 * piece a little and hands the whole list over, and Note counts the meshes that this leaves under
 * the root. Finish resets the batch's shared state.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Bench.Wasteland;

/// <summary>A chunk of 16 × 16 cells with 300 small things, joined anew after a change of one.</summary>
public sealed class WastelandChunk : Measurement
{
    readonly List<WastelandBatch.Piece> pieces = [];
    SceneObject root = null!;
    int turn;

    public override void Prepare()
    {
        Workbench.Open();
        root = new SceneObject("Town");
        var kinds = Res.Load<BuildCatalog>("WastelandCatalog")!.entries
            .FindAll(static e => e.group is "杂物" or "围挡" or "街具" or "植物" or "设施" && WastelandBatch.Mergeable(e));
        // A fixed seed scatters the same chunk in each session. The numbers are drawn in order, so
        // one more call of Next in the loop would change all that follows.
        var r = new Noise.Rng { s = 61 };
        for (var i = 0; i < 300; i++)
        {
            var e = kinds[(int)(r.Next() * kinds.Count)];
            var at = new Vector3(16 * r.Next(), 0.35f, 16 * r.Next());
            pieces.Add(new WastelandBatch.Piece(e, at, Rotation.Euler(0, 360 * r.Next(), 0), e.scale, r.Next() < 0.1f));
        }
    }

    public override void Run()
    {
        // The height must differ from that of the last run, or nothing would have changed. It goes
        // 0.351, 0.352 up to 0.358, then 0.35 and round again.
        pieces[0] = pieces[0] with { at = pieces[0].at with { Y = 0.35f + 0.001f * (++turn % 9) } };
        WastelandBatch.Set(root, "bench", pieces);
    }

    public override void Finish() => WastelandBatch.Reset();

    public override string Note
    {
        get
        {
            var draws = root.Children.Select(static c => c.Get<MeshRenderer>()!).ToArray();
            return $"for {draws.Sum(static r => r.Mesh!.VertexCount)} vertices in {draws.Length} draws of {draws.Select(static r => r.Material).Distinct().Count()} materials; a step of a rebuild may take {Island.StepMs:0} ms";
        }
    }
}
