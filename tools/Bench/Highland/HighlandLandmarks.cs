/*
 * Measures copies of the highland's landmarks through the moulds of the building lab. Prepare
 * times a round of first copies and then drags one landmark about to see which of its meshes are
 * replaced. Run, which Prepare also uses through PutUp, casts one copy of each under a temporary
 * object and destroys them together. Note builds each landmark once more, outside the lab, to find
 * the largest.
 */
using System.Diagnostics;

namespace Reedhaven.Bench.Highland;

/// <summary>A second copy of each landmark in the building lab. Notes the largest, what the first copies cost, and what is built while a palace is dragged.</summary>
public sealed class HighlandLandmarks : Measurement
{
    static readonly HighlandPiece[] landmarks = [.. SnowlandExtras.Pieces.Where(static piece => piece.Build is not null && piece.Id.StartsWith("snow.extra.", StringComparison.Ordinal))];

    BuildLab lab = null!;
    double first;
    string dragged = "";

    public override void Prepare()
    {
        OpenWorld(WorldKind.Highland);
        lab = Scene.First<BuildLab>()!;
        for (var n = 0; n < 5; n++) new FrameLoop().Run(1 / 60f);

        // Code and shared meshes come with a first round that does not count.
        PutUp();
        // Closing the moulds between the rounds makes the second one cast first copies again, now
        // with the code warm.
        lab.moulds.Close();
        first = PutUp();

        var palace = lab.pieces.AddProp(landmarks[0].Id, default, 0);
        lab.pieces.Animate(0);
        var meshes = MeshesOf(palace.copy!);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var n = 0; n < 100; n++)
        {
            (palace.c, palace.yaw, palace.scale) = (new Vector2(0.1f * n, 0), n, 1 + 0.01f * n);
            lab.pieces.Animate(n);
        }
        var allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / 100;
        // Except works on sets, so a mesh that several renderers share counts once among those
        // replaced.
        dragged = $"{meshes.Except(MeshesOf(palace.copy!)).Count()} of {meshes.Count} meshes built anew while a palace is dragged, {allocated} bytes a frame";
    }

    static List<Mesh?> MeshesOf(SceneObject o)
    {
        var shown = new List<MeshRenderer>();
        o.GetAll(shown);
        return [.. shown.Select(static r => r.Mesh)];
    }

    /// <summary>Milliseconds for a copy of each.</summary>
    double PutUp()
    {
        var from = Stopwatch.GetTimestamp();
        Run();
        return Stopwatch.GetElapsedTime(from).TotalMilliseconds;
    }

    public override void Run()
    {
        var under = new SceneObject("Landmarks", lab.Object);
        foreach (var piece in landmarks) lab.moulds.Cast(lab.catalog!.Find(piece.Id)!, under);
        under.Destroy();
    }

    public override string Note
    {
        get
        {
            var largest = landmarks.Select(static piece =>
            {
                var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(null) };
                SnowlandExtras.Build(P, Matrix4x4.Identity, piece.Id);
                // Tuples compare by their first element, so Max goes by vertices and turns to the
                // name only when these are equal.
                return (P.Vertices, piece.Name);
            }).Max();
            return $"{landmarks.Length} landmarks; first copies {first:0} ms; largest {largest.Name} with {largest.Vertices} vertices; {dragged}";
        }
    }

    public override void Finish() => Scene.Clear();
}
