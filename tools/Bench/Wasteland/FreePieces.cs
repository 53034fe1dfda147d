/*
 * Times the building lab's own frame with 300 props standing in an emptied wasteland. Build clears
 * the map, hides what is left of the scene, sets the camera straight above the yard and lays out
 * the props, then takes the slowest frames while one prop is chosen, dragged and let go. These go
 * into the note once, whereas Change runs the lab's frame for the steady measurement. Both paths
 * share the one lab found in Build, so nothing here works before that.
 */
using System.Diagnostics;

namespace Reedhaven.Bench.Wasteland;

/// <summary>One frame of a yard of 300 pieces that were placed freely, and beside it the longest frames after one of them was touched.</summary>
public sealed class FreePieces : Render
{
    const int Count = 300;

    BuildLab lab = null!;
    string note = "";

    public override string Note => $"{note}; {base.Note}";

    protected override void Build()
    {
        var island = OpenWorld(WorldKind.Wasteland);
        Town.IslandDemo.PaintAll(island.World, static _ => Tool.Erase);
        island.Rebuild();
        new FrameLoop().Run(0.1f);
        lab = Scene.First<BuildLab>()!;
        var others = new List<MeshRenderer>();
        Scene.All(others);
        foreach (var r in others) r.Enabled = false;
        var eye = Scene.MainCamera!;
        (eye.Object.Position, eye.Object.Rotation, eye.FieldOfView) = (new Vector3(6, 20, 6), Rotation.Look(-Vector3.UnitY, Vector3.UnitZ), 60);

        BuildCatalog.Entry[] kinds = [.. Enumerable.Range(1, LabPieces.partShelves.Length - 1).SelectMany(lab.pieces.Parts).Distinct().Take(40)];
        // Twenty columns by fifteen rows, each prop a quarter turn on from the one before. Number
        // 150, touched below, is in column 10 and row 7, at (6, 5.2), almost under the camera.
        for (var n = 0; n < Count; n++)
        {
            var p = lab.pieces.AddProp(kinds[n % kinds.Length].id, new Vector2(1 + 0.5f * (n % 20), 1 + 0.6f * (n / 20)), 90 * (n % 4));
            (p.free, p.born) = (true, -10);
        }
        Longest(300);
        var touched = lab.pieces.built[Count / 2];
        // The first time also compiles the code.
        for (var n = 0; n < 2; n++)
        {
            lab.pieces.sel = touched;
            var chosen = Longest(90);
            var dragged = Longest(90, () => touched.c.X += 0.001f);
            lab.pieces.sel = null;
            // The values are filled in from left to right, so Joined is read before the last 90
            // frames run without a selection. The second round overwrites the note of the first.
            note = $"{lab.pieces.Joined} joined while one is dragged; up to {chosen:0.0} ms after it is chosen, {dragged:0.0} ms as it moves, {Longest(90):0.0} ms when it is left";
        }
    }

    /// <summary>
    /// Gives the slowest frame in milliseconds, with the change counted in it. The clock is moved
    /// on by hand, outside the timed span, because no frame loop runs here.
    /// </summary>
    double Longest(int frames, Action? change = null)
    {
        var most = 0.0;
        for (var n = 0; n < frames; n++)
        {
            var from = Stopwatch.GetTimestamp();
            change?.Invoke();
            lab.OnFrame();
            most = Math.Max(most, Stopwatch.GetElapsedTime(from).TotalMilliseconds);
            Clock.Advance(1 / 60f);
        }
        return most;
    }

    protected override void Change() => lab.OnFrame();

    public override void Yardstick() => new PlainWork().Run();
}
