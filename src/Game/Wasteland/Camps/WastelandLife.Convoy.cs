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

    IEnumerator<Wait?> Convoy(SceneObject root)
    {
        if (RoadRoute() is not { } route) yield break;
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
        var size = Maths.Clamp01(2 * MathF.Min(s, route.Length - s));
        // Nothing is drawn beyond the ends, and no dust rises there.
        car.Body.Active = size > 0;
        if (size > 0 != car.Dust.IsPlaying)
        {
            if (size > 0) car.Dust.Play();
            else car.Dust.Stop();
        }

        var p = route.At(s) + new Vector3(0, 0.004f * MathF.Sin(11 * s), 0);
        var way = route.At(s + 0.5f) - route.At(s - 0.5f);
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

    /// <summary>Straightens a way from cell to cell, which is a staircase on a slanted road, as far as the kerb lets it.</summary>
    static void CutCorners(List<Vector3> points)
    {
        const float FromKerb = 0.3f;
        for (var pass = 0; pass < 12; pass++)
        {
            var last = points[0];
            for (var n = 1; n + 1 < points.Count; n++)
            {
                var here = points[n];
                var (x, z) = ((last.X + 2 * here.X + points[n + 1].X) / 4, (last.Z + 2 * here.Z + points[n + 1].Z) / 4);
                int i = Grid.Cell(x), j = Grid.Cell(z);
                if (WastelandRoads.CurbDistance(i, j, x + 48 - i, z + 48 - j) > FromKerb) points[n] = new Vector3(x, here.Y, z);
                last = here;
            }
        }
    }

    /// <summary>Leads a way around the vehicles that were left on it and what stands at the kerb, in the gentlest bends.</summary>
    void PassWrecks(List<Vector3> points)
    {
        // How far aside it may go, in steps
        const int Most = 20;
        const float Step = 0.05f;
        var room = new CarRoom();
        room.Survey(island!);
        var straight = points.ToArray();
        var cost = new float[points.Count, 2 * Most + 1];
        var from = new int[points.Count, 2 * Most + 1];
        for (var i = 0; i < straight.Length; i++)
            for (var n = 0; n <= 2 * Most; n++)
            {
                var (p, way) = Aside(i, n);
                var heading = MathF.Atan2(way.X, way.Z);
                var blocked = 0;
                foreach (var ahead in (ReadOnlySpan<float>)[-0.5f, 0, 0.5f])
                    if (!room.Fits(new Vector2(p.X + ahead * way.X, p.Z + ahead * way.Z), heading)) blocked++;
                var least = i == 0 ? 0 : float.MaxValue;
                for (var m = 0; i > 0 && m <= 2 * Most; m++)
                {
                    var bend = cost[i - 1, m] + 0.1f * (n - m) * (n - m);
                    if (bend < least) (least, from[i, n]) = (bend, m);
                }
                cost[i, n] = least + 0.1f * Math.Abs(n - Most) + 100 * blocked + (OnRoad(p) ? 0 : 100);
            }

        var best = 0;
        for (var n = 1; n <= 2 * Most; n++)
            if (cost[straight.Length - 1, n] < cost[straight.Length - 1, best]) best = n;
        for (var i = straight.Length - 1; i >= 0; i--)
        {
            points[i] = OnGround(Aside(i, best).At);
            best = from[i, best];
        }

        (Vector3 At, Vector3 Way) Aside(int i, int n)
        {
            var way = Maths.Normalise((straight[Math.Min(i + 1, straight.Length - 1)] - straight[Math.Max(i - 1, 0)]) with { Y = 0 });
            return (straight[i] + Step * (n - Most) * new Vector3(way.Z, 0, -way.X), way);
        }
    }

    /// <summary>The longest way along the roads, and on over open land at both of its ends.</summary>
    public Route? RoadRoute()
    {
        var cells = new List<int>();
        for (var k = 0; k < Grid.N * Grid.N; k++)
            if (Passable(k % Grid.N, k / Grid.N)) cells.Add(k);
        if (cells.Count <= 5) return null;

        var a = Farthest(cells[Chance.Range(0, cells.Count)], out _);
        var points = new List<Vector3>();
        for (var k = Farthest(a, out var before); k >= 0; k = before[k]) points.Add(OnGround(new Vector3(Grid.CellX(k % Grid.N), 0, Grid.CellZ(k / Grid.N))));
        if (points.Count <= 3) return null;

        CutCorners(points);
        PassWrecks(points);
        var leadIn = Beyond(points[0], points[3]);
        leadIn.Reverse();
        return new Route([.. leadIn, .. points, .. Beyond(points[^1], points[^4])]);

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

        List<Vector3> Beyond(Vector3 end, Vector3 from)
        {
            var way = Vector3.Normalize((end - from) with { Y = 0 });
            var more = new List<Vector3>();
            for (var k = 1; k <= 14; k++)
            {
                var q = end + k * way;
                if (Built(q, 0.8f) || island!.Terrain.HeightAt(q.X, q.Z) <= 0) break;
                more.Add(OnGround(q));
            }
            return more;
        }
    }
}
