namespace Reedhaven;

// A convoy that comes through along the longest road, each vehicle another one.
public sealed partial class WastelandLife
{
    static readonly string[] vehicles = ["td.TD_Armored_Car", "apoc.pickup-truck", "td.TD_Truck_01", "ind.industrial-small-truck", "apoc.pickup-truck"];

    /// <param name="Behind">How far its middle is behind that of the first.</param>
    readonly record struct Vehicle(SceneObject Body, ParticleSystem Dust, Light Lamps, Material Shine, float Half, float Behind);

    /// <summary>A way along points of the ground.</summary>
    public sealed class Route
    {
        readonly List<Vector3> points;
        readonly float[] reached;

        public Route(List<Vector3> points)
        {
            this.points = points;
            reached = new float[points.Count];
            for (var i = 1; i < reached.Length; i++) reached[i] = reached[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        }

        public IReadOnlyList<Vector3> Points => points;
        public float Length => reached[^1];

        public Vector3 At(float s)
        {
            s = Maths.Clamp(s, 0, Length);
            var i = Array.BinarySearch(reached, s);
            i = Math.Clamp(i < 0 ? ~i : i, 1, reached.Length - 1);
            return Vector3.Lerp(points[i - 1], points[i], Maths.InverseLerp(reached[i - 1], reached[i], s));
        }
    }

    /// <summary>How far the axles of a vehicle are from its middle.</summary>
    const float Axle = 0.3f;

    readonly CarRoom carRoom = new() { Careful = true };

    IEnumerator<Wait?> Convoy(SceneObject root)
    {
        if (RoadWay() is not { } points) yield break;
        yield return Wait.For(Tighten(points));
        var route = new Route(points);
        var holder = new SceneObject("Convoy", root);
        try
        {
            var cars = new List<Vehicle>();
            var end = 0f;
            foreach (var id in vehicles)
            {
                if (Join(holder, id, end) is not { } car) continue;
                cars.Add(car);
                end = car.Behind + car.Half;
                // One a frame, for each may have to be built.
                yield return Wait.NextFrame;
            }

            var call = 0f;
            for (var s = 0f; cars.Count > 0 && s < route.Length + end; s += 1.25f * Clock.Step)
            {
                foreach (var car in cars) Drive(car, route, s - car.Behind);
                if ((call -= Clock.Step) < 0)
                {
                    call = 0.5f;
                    WastelandZombies.Alert(route.At(s), 5, 3);
                }
                yield return Wait.NextFrame;
            }
        }
        finally { holder.Destroy(); }
    }

    /// <param name="end">Where the vehicle before it ends.</param>
    static Vehicle? Join(SceneObject holder, string id, float end)
    {
        if (Model(id, holder) is not { } body || WastelandTown.PieceOf(id) is not { } e) return null;
        body.Active = false;
        var half = 0.5f * e.scale * MathF.Max(e.size.X, e.size.Z);
        var dust = Dust(holder, new Color(0.93f, 0.79f, 0.6f, 0.62f), 0.5f, 16, 2.6f);
        (dust.PlayOnStart, dust.Growth) = (false, (0.4f, 1.9f));
        var lamps = Lamp("Headlights", holder, default, new Color(1, 0.92f, 0.7f, 1), 4);
        (lamps.Kind, lamps.SpotAngle) = (LightKind.Spot, 62);
        var shine = Glow(0);
        shine.Set("_DstBlend", 1);
        foreach (var side in (ReadOnlySpan<float>)[-0.11f, 0.11f])
        {
            var glass = Show("Headlight", lamps.Object, Primitives.Quad, shine).Object;
            (glass.LocalPosition, glass.LocalScale) = (new Vector3(side, 0, -0.01f), new Vector3(0.13f));
        }
        // Nobody keeps the same distance for long.
        return new Vehicle(body, dust, lamps, shine, half, end == 0 ? 0 : end + half + Chance.Range(0.35f, 0.8f));
    }

    void Drive(in Vehicle car, Route route, float s)
    {
        // Both of its axles keep to the way, and to the ground as it is now.
        Vector3 front = OnGround(route.At(s + Axle)), back = OnGround(route.At(s - Axle)), p = (front + back) / 2;
        // It is gone where the player has dug a lake or built a house meanwhile.
        var size = Blocked(p, 0) ? 0 : Maths.Clamp01(MathF.Min(2 * MathF.Min(s, route.Length - s), 4 * p.Y));
        // Nothing is drawn beyond the ends, and no dust rises there.
        car.Body.Active = size > 0;
        if (size > 0 != car.Dust.IsPlaying)
        {
            if (size > 0) car.Dust.Play();
            else car.Dust.Stop();
        }

        p.Y += 0.004f * MathF.Sin(11 * s);
        var way = front - back;
        if (way.LengthSquared() > 1e-5f)
        {
            var turn = Rotation.Look(Vector3.Normalize(way));
            car.Body.Rotation = car.Body.LocalScale.X < 0.05f || s < 0.1f ? turn : Rotation.Slerp(car.Body.Rotation, turn, 6 * Clock.Step);
        }
        (car.Body.Position, car.Body.LocalScale) = (p, new Vector3(size));
        var forward = car.Body.Forward;
        // Who has come to look is pushed out of the way.
        if (size > 0.9f) WastelandZombies.Blast(p + (car.Half - 0.1f) * forward, 0.3f, 0.4f);
        car.Dust.Object.Position = p - 0.8f * car.Half * forward + new Vector3(0, 0.15f, 0);

        // The lights are seen before the car.
        var seen = Maths.Clamp01(MathF.Min(s + 1.5f, route.Length - s));
        var lit = seen * Maths.Clamp01(3 * (WastelandLook.Blood - 0.3f));
        car.Lamps.Intensity = 14 * lit;
        car.Shine.Set("_Color", new Color(2.4f, 2.1f, 1.5f, lit));
        car.Lamps.Object.Position = p + (size * car.Half + 0.02f) * forward + new Vector3(0, 0.16f, 0);
        car.Lamps.Object.Rotation = Rotation.Look(forward - new Vector3(0, 0.16f, 0));
    }

    /// <summary>A road that the player has not barred.</summary>
    bool Passable(int i, int j) => WastelandRoads.IsRoad(i, j) && !closedCells.Contains(i + Grid.N * j);

    /// <summary>A place beside a point of a way.</summary>
    /// <param name="Cost">Of the easiest way to it.</param>
    /// <param name="From">The place beside the point before that way leads through.</param>
    readonly record struct Place(Vector2 At, float Cost, int From);

    /// <summary>Pulls a way from cell to cell tight like a cord, past all that stands there; gives way after every hundred points.</summary>
    IEnumerator<Wait?> Tighten(List<Vector3> points)
    {
        carRoom.Survey(island!);
        var places = new Place[points.Count][];
        for (var i = 0; i < places.Length; i++)
        {
            if (i % 100 == 0) yield return Wait.NextFrame;
            var way = Maths.Normalise((points[Math.Min(i + 1, places.Length - 1)] - points[Math.Max(i - 1, 0)]) with { Y = 0 });
            places[i] = Beside(new(points[i].X, points[i].Z), new(way.X, way.Z), i > 0 ? places[i - 1] : []);
        }
        var place = places[^1].MinBy(static p => p.Cost);
        for (var i = places.Length - 1; i >= 0; i--)
        {
            points[i] = OnGround(new Vector3(place.At.X, 0, place.At.Y));
            if (i > 0) place = places[i - 1][place.From];
        }
    }

    /// <summary>The places to both sides of a point, each with the easiest way to it.</summary>
    Place[] Beside(Vector2 point, Vector2 way, Place[] before)
    {
        const int Count = 31;
        const float Apart = 0.1f;
        var places = new Place[Count];
        Span<float> trouble = stackalloc float[Count];
        for (var n = 0; n < Count; n++)
        {
            var at = point + Apart * (n - Count / 2) * new Vector2(way.Y, -way.X);
            var (least, from) = (before.Length > 0 ? float.MaxValue : 0, 0);
            for (var m = 0; m < before.Length; m++)
                if (before[m].Cost + Vector2.DistanceSquared(before[m].At, at) is var cost && cost < least) (least, from) = (cost, m);
            places[n] = new Place(at, least, from);
            trouble[n] = Trouble(before.Length > 0 ? before[from].At : at - way, at);
        }
        for (var n = 0; n < Count; n++)
        {
            // Who has room keeps away from walls.
            var near = trouble[Math.Max(n - 1, 0)] + trouble[Math.Min(n + 1, Count - 1)];
            places[n] = places[n] with { Cost = places[n].Cost + trouble[n] + 0.3f * near };
        }
        return places;
    }

    /// <summary>What speaks against driving from one place to the next: that something stands there, and less that there is no road.</summary>
    float Trouble(Vector2 from, Vector2 to)
    {
        var heading = MathF.Atan2(to.X - from.X, to.Y - from.Y);
        int i = Grid.Cell(to.X), j = Grid.Cell(to.Y);
        float trouble = WastelandRoads.CurbDistance(i, j, to.X + 48 - i, to.Y + 48 - j) < 0 ? 2 : 0;
        if (!carRoom.Fits((from + to) / 2, heading)) trouble += 5;
        if (!carRoom.Fits(to, heading)) trouble += 5;
        return trouble;
    }

    /// <summary>The longest way along the roads, and on over open land at both of its ends, found at once.</summary>
    public Route? RoadRoute()
    {
        if (RoadWay() is not { } points) return null;
        for (var steps = Tighten(points); steps.MoveNext();) { }
        return new Route(points);
    }

    /// <summary>The same from cell to cell, whatever stands there.</summary>
    List<Vector3>? RoadWay()
    {
        var cells = new List<int>();
        for (var k = 0; k < Grid.N * Grid.N; k++)
            if (Passable(k % Grid.N, k / Grid.N)) cells.Add(k);
        if (cells.Count <= 5) return null;

        var a = Farthest(cells[Chance.Range(0, cells.Count)], out _);
        var points = new List<Vector3>();
        for (var k = Farthest(a, out var before); k >= 0; k = before[k]) points.Add(OnGround(new Vector3(Grid.CellX(k % Grid.N), 0, Grid.CellZ(k / Grid.N))));
        if (points.Count <= 3) return null;

        for (var end = 0; end < 2; end++)
        {
            // The farthest cell of a wide road lies in a corner, aside from the way.
            while (points.Count > 7 && Vector3.Dot(points[^1] - points[^2], Ahead()) < 0.5f) points.RemoveAt(points.Count - 1);
            GoOn(Ahead());
            points.Reverse();
        }
        return points;

        int Farthest(int start, out int[] before)
        {
            before = new int[Grid.N * Grid.N];
            Array.Fill(before, -1);
            var seen = new bool[before.Length];
            seen[start] = true;
            var open = new Queue<int>([start]);
            var last = start;
            while (open.TryDequeue(out var k))
            {
                last = k;
                foreach (var (di, dj) in WastelandRoads.around)
                {
                    int i = k % Grid.N + di, j = k / Grid.N + dj, next = i + Grid.N * j;
                    if (!Passable(i, j) || seen[next]) continue;
                    (seen[next], before[next]) = (true, k);
                    open.Enqueue(next);
                }
            }
            return last;
        }

        Vector3 Ahead() => Vector3.Normalize((points[^3] - points[^Math.Min(7, points.Count)]) with { Y = 0 });

        void GoOn(Vector3 way)
        {
            var end = points[^1];
            for (var k = 1; k <= 14; k++)
            {
                var q = end + k * way;
                if (Built(q, 0.8f) || island!.Terrain.HeightAt(q.X, q.Z) <= 0) break;
                points.Add(OnGround(q));
            }
        }
    }
}
