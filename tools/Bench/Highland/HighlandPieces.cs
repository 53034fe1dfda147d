/*
 * Builds the small catalogue pieces one by one and remembers the largest and the slowest for Note.
 * Prepare loads the kit's meshes once, and each piece gets new parts around them, so its vertices
 * are counted alone. Landmarks and pieces without a Build are passed over.
 */
using System.Diagnostics;
using Reedhaven.Workshop;

namespace Reedhaven.Bench.Highland;

/// <summary>The small pieces of the highland's catalogue, one after the other. None may have more than 20,000 vertices or take longer than 5 ms.</summary>
public sealed class HighlandPieces : Measurement
{
    Mesh?[] kit = [];
    (int Vertices, string Id) largest;
    (double Milliseconds, string Id) slowest;

    public override string Note => $"the largest is {largest.Id} with {largest.Vertices} vertices, the slowest {slowest.Id} with {slowest.Milliseconds:0.0} ms";

    public override void Prepare() => kit = Workbench.Meshes<KitPart>("Kit");

    public override void Run()
    {
        (largest, slowest) = (default, default);
        foreach (var piece in SnowlandExtras.Pieces)
        {
            if (piece.Build is null || piece.Id.StartsWith("snow.extra.", StringComparison.Ordinal)) continue;
            var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(kit) };
            // The clock starts after the parts are made, so only the building itself is timed.
            var begun = Stopwatch.GetTimestamp();
            SnowlandExtras.Build(P, Matrix4x4.Identity, piece.Id);
            var took = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            var vertices = P.Vertices;
            // On a tie the earlier piece stays.
            if (vertices > largest.Vertices) largest = (vertices, piece.Id);
            if (took > slowest.Milliseconds) slowest = (took, piece.Id);
        }
    }
}
