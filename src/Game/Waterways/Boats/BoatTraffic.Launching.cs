/*
 * Fits the boats to the water each time the world is painted anew. Rebuild makes a new fairway,
 * derives from the number of water cells how many boats there may be, removes those that are
 * surplus or whose way has closed, and launches the numbers that are missing. LaunchOnCanal and
 * LaunchUnderSail pick a course from a generator seeded with the boat's number and the count of
 * cells; Launch then builds the hull and enters the boat in the list that the frame loop moves. In
 * the snowland one coracle on the lake replaces them all.
 */
namespace Reedhaven;

// Which boats there are. Whoever still has a way stays when the painting changes; only the others are replaced.
public sealed partial class BoatTraffic
{
    /// <summary>Junks are numbered from here.</summary>
    const int FirstSail = 100;

    public void Rebuild(World w, IslandTerrain t, List<WaterDeck> decks)
    {
        if (world != w) Clear();
        (world, fairway) = (w, new Fairway(w, t, [.. decks]));
        if (Island.Snowland)
        {
            Clear();
            if (LakeCrossing() is { } crossing) Launch(0, Boats.Kind.Coracle, new Noise.Rng(0.419f), crossing, 0.28f * crossing.Length, 1, 1.7f);
            return;
        }

        FindStops();
        var canal = fairway.CanalCells;
        var open = fairway.SeaCells;
        // With 19 cells there is no boat, with 20 to 99 there are three, with 100 four, and from
        // 250 on it stays at ten.
        var canalBoats = canal.Count < 20 ? 0 : canal.Count < 75 ? 3 : Math.Min(canal.Count / 25, 10);
        var junks = open.Count < 60 ? 0 : open.Count < 140 ? 1 : Math.Min(open.Count / 140, 3);
        // Backwards, because Remove takes the boat out of this same list and the later ones move
        // up.
        for (var n = boats.Count - 1; n >= 0; n--)
        {
            var b = boats[n];
            var wanted = b.Number < FirstSail ? b.Number < canalBoats : b.Number - FirstSail < junks;
            if (!wanted || !b.Hull.Alive() || !StillOpen(b)) Remove(b);
        }
        for (var g = 0; g < canalBoats; g++)
            if (!boats.Exists(b => b.Number == g)) LaunchOnCanal(g, canal);
        for (var g = 0; g < junks; g++)
            if (!boats.Exists(b => b.Number == FirstSail + g)) LaunchUnderSail(g, open);
    }

    /// <summary>Whether a boat can go on as it does.</summary>
    bool StillOpen(Boat b)
    {
        var map = b.Sails ? fairway!.Sea : fairway!.Canal;
        var high = b.Kind.Grand;
        var cells = b.Course.Cells;
        for (var n = 0; n < cells.Count; n++)
        {
            if (!map[cells[n]]) return false;
            // A cell's column is its index % N and its row the index / N, so the two differences
            // are the step from the cell before. Cells may all be water and the step between them
            // still be barred, above all for a grand boat.
            if (n > 0 && fairway.Next(map, cells[n - 1], cells[n] % Grid.N - cells[n - 1] % Grid.N, cells[n] / Grid.N - cells[n - 1] / Grid.N, high) < 0) return false;
        }
        b.Course.Round.RemoveAll(stop => !fairway.Canal[stop]);
        // Losing stops can leave Leg past the end: leg 3 of a round of four that shrinks to three
        // starts again at 0. With fewer than two stops left, Leave just turns the boat round at
        // each end.
        if (b.Course.Leg >= b.Course.Round.Count) b.Course.Leg = 0;
        return true;
    }

    void LaunchOnCanal(int g, List<int> canal)
    {
        var r = new Noise.Rng(Noise.Hash(g, canal.Count, 520) + 0.0001f);
        var start = canal[(int)(r.Next() * canal.Count) % canal.Count];
        var phase = 10 * r.Next();

        // From stop to stop, or else wherever the water leads
        Course? course = null;
        var dir = 1;
        var far = Distances(start);
        var near = stops.FindAll(stop => far[stop] >= 0);
        if (near.Count >= 2)
        {
            var round = RoundFrom(near[(int)(r.Next() * near.Count) % near.Count]);
            var leg = (int)(r.Next() * round.Count) % round.Count;
            // The kind is not drawn yet, so the leg is planned for a low boat; a grand one that
            // does not fit it is exchanged for a sculling boat below.
            if (round.Count >= 2) course = PlanLeg(round, leg, high: false);
        }
        if (course is null)
        {
            var walk = Wander(start, fairway!.Canal, ref r);
            // Too short a walk gives no boat. The number stays free, and the next Rebuild tries it
            // again.
            if (walk.Count < 4) return;
            course = Follow(walk);
            if (r.Next() >= 0.5f) dir = -1;
        }

        var s = r.Next() * course.Length;
        var kind = Boats.Kind.OnCanal(r.Next());
        if (kind.Grand && !TallEnough(start, course)) kind = Boats.Kind.Sculling;
        Launch(g, kind, r, course, s, dir, phase);
    }

    /// <summary>A pleasure boat wants wide water, and no bridge that its roof would meet.</summary>
    bool TallEnough(int start, Course course) =>
        fairway!.Wide(start) && !course.Cells.Exists(k => fairway.Low[k]);

    void LaunchUnderSail(int g, List<int> open)
    {
        var r = new Noise.Rng(Noise.Hash(g, open.Count, 527) + 0.0001f);
        var start = open[(int)(r.Next() * open.Count) % open.Count];
        var walk = Wander(start, fairway!.Sea, ref r);
        if (walk.Count < 8) return;
        var phase = 10 * r.Next();
        var course = Follow(walk);
        var dir = r.Next() < 0.5f ? 1 : -1;
        Launch(FirstSail + g, Boats.Kind.Sail, r, course, r.Next() * course.Length, dir, phase);
    }

    /// <summary>
    /// A start within 1.3 of another boat is moved on by 1.3, beginning again at the path's end.
    /// After eight moves the boat is launched wherever it then is, so a crowded path cannot hold up
    /// the loop.
    /// </summary>
    void Launch(int number, Boats.Kind kind, Noise.Rng r, Course course, float s, int dir, float phase)
    {
        // Not into another boat
        for (var n = 0; n < 8 && boats.Exists(o => Vector3.Distance(o.Hull.LocalPosition, At(course, s, out _)) < 1.3f); n++) s = (s + 1.3f) % course.Length;

        GeoBuilder hull = new(), paint = new(), lanterns = new();
        new Boats(hull, paint, lanterns).Build(Matrix4x4.Identity, kind, r, underway: true, livePaddle: kind == Boats.Kind.Coracle);

        var shown = Show("Boat " + number, Object, hull, "Boat", material);
        Show("Boat Paint", shown, paint, "Boat Paint", paintMaterial ?? material);
        if (lanterns.Count > 0) Show("Boat Lanterns", shown, lanterns, "Boat Lanterns", lanternMaterial ??= Res.Paint("Creature"));
        var boat = new Boat { Number = number, Hull = shown, Kind = kind, Course = course, S = s, Dir = dir, Phase = phase };
        if (kind == Boats.Kind.Coracle) boat.Oar = Boats.MountPaddle(shown, paintMaterial ?? material, 0);
        boats.Add(boat);
        // Snapping gives the heading at once; otherwise the boat would turn from 0 at 90 degrees a
        // second.
        Place(boat, 0, snap: true);
    }

    static SceneObject Show(string name, SceneObject parent, GeoBuilder g, string mesh, Material? material)
    {
        var o = new SceneObject(name, parent);
        var shown = o.Add<MeshRenderer>();
        (shown.Mesh, shown.Material) = (g.ToMesh(mesh), material);
        g.Release();
        if (App.IsPlaying) shown.Mesh.UploadAndFree();
        return o;
    }

    void Clear()
    {
        while (boats.Count > 0) Remove(boats[^1]);
    }

    void Remove(Boat b)
    {
        boats.Remove(b);
        if (!b.Hull.Alive()) return;
        var shown = new List<MeshRenderer>();
        b.Hull.GetAll(shown);
        // The meshes were made for this boat alone and go with it, except the paddle, which other
        // coracles still show.
        foreach (var part in shown)
            if (!Boats.SharedPaddle(part.Mesh)) part.Mesh?.Destroy();
        b.Hull.Destroy();
    }
}
