/*
 * Lets leaves fall from the crowns of the island's trees and draws them all as one mesh. Each
 * frame OnFrame calls Seed if the world or the number of crowns has changed, has Loosen release
 * new leaves, moves and ages each one through Stays, and ends with Draw. A leaf starts out
 * falling, and Fall turns it into one on the ground or on water, where it lies until its life is
 * over. Make takes leaves from a fixed stock and Remove puts them back, so none are created while
 * it runs.
 */
namespace Reedhaven;

/// <summary>Leaves that come loose from the crowns of trees, sail down and lie on the ground for a while, or float on the canals.</summary>
public sealed class FallingLeaves : Component
{
    /// <summary>No more than so many at once.</summary>
    const int Max = 400;

    enum State { Falling, Ground, Water }

    // What the scene supplies
    public Island? island;
    public Material? material;

    /// <summary>
    /// Objects are used again, so whatever Make does not set is left from the last use. It does not
    /// set pos; that is up to the caller.
    /// </summary>
    sealed class Leaf
    {
        public State state;
        public Vector3 pos, drift;
        public Color colour;

        /// <summary>Seconds it lies, and seconds in its present state.</summary>
        public float life, age;
        public float size, phase, swing, sink;

        // Degrees
        public float yaw, spin, tilt;
    }

    readonly List<Leaf> leaves = new(Max);

    /// <summary>Leaves are many and short-lived, so each is used again.</summary>
    readonly Stack<Leaf> unused = new(Enumerable.Range(0, Max).Select(static _ => new Leaf()));
    readonly Random rng = new(57);
    int seededVersion = -1, seededCrowns = -1;
    /// <summary>
    /// The crowns at the last Seed. OnDisable empties it, so that afterwards all trees count as
    /// new.
    /// </summary>
    HashSet<Vector3> known = [];
    MeshRenderer? drawn;
    /// <summary>
    /// How many vertices the last Draw filled, which tells the next one how far old leaves reach.
    /// </summary>
    int shown;

    static readonly Color[]
        Autumn = Geo.Hexes("#d9a43a", "#e0b84a", "#d9663c", "#b8452c", "#8a5a34", "#a8743a"),
        Dry = Geo.Hexes("#7a5a40", "#9a7a58", "#8a6a48"),
        Green = Geo.Hexes("#5f8f3e", "#7aa24a", "#8fb055", "#6b9a48");
    static readonly Color Yellowing = Geo.Hex("#c8b450");

    /// <summary>The shape: across, up and along.</summary>
    static readonly Vector3[] outline = [new(0, 0, -0.5f), new(0.3f, 0.02f, -0.1f), new(0.22f, 0.03f, 0.22f), new(0, 0.01f, 0.5f), new(-0.22f, 0.03f, 0.22f), new(-0.3f, 0.02f, -0.1f)];

    /// <summary>
    /// Must match the fields of Vertex in order and size: 3, 3 and 4 floats.
    /// </summary>
    static readonly VertexLayout layout = VertexLayout.Of(
        new(VertexAttribute.Position, VertexFormat.Float32, 3, 0), new(VertexAttribute.Normal, VertexFormat.Float32, 3, 0), new(VertexAttribute.Colour, VertexFormat.Float32, 4, 0));

    float R() => rng.NextSingle();
    static Weather.Season Season => Weather.Instance?.season ?? Weather.Season.Summer;

    public override void OnDisable()
    {
        drawn?.Mesh?.Destroy();
        drawn?.Object.Destroy();
        drawn = null;
        while (leaves.Count > 0) Remove(leaves.Count - 1);
        known.Clear();
        seededVersion = -1;
    }

    bool OverWater(Vector3 p) => island!.Terrain.HeightAt(p.X, p.Z) < 0;
    /// <summary>
    /// Raised by 0.006 to keep the leaf clear of the surface. Fall sets leaves down at this height
    /// and Seed compares with it, so over unchanged ground the difference is nil.
    /// </summary>
    float GroundAt(Vector3 p) => island!.Surface.At(p.X, p.Z, island!.Terrain.MeshHeightAt(p.X, p.Z)) + 0.006f;

    Color ColourNow()
    {
        if (Season == Weather.Season.Winter) return Dry[rng.Next(Dry.Length)];
        if (Season == Weather.Season.Autumn) return R() < 0.85f ? Autumn[rng.Next(Autumn.Length)] : Yellowing;
        var green = Green[rng.Next(Green.Length)];
        // In spring and summer three in ten are half to nine tenths yellowed, the others a fifth
        // at most.
        return R() < 0.3f ? Geo.Mix(green, Yellowing, 0.5f + 0.4f * R()) : Geo.Mix(green, Yellowing, 0.2f * R());
    }

    Leaf Make()
    {
        // Fails on an empty stock. Leaves in use and unused ones add up to Max, so callers check
        // that fewer than Max are in use, and add the leaf to the list afterwards.
        var l = unused.Pop();
        (l.state, l.drift, l.life, l.age, l.tilt) = (State.Falling, default, 0, 0, 0);
        l.colour = ColourNow().WithAlpha(1);
        l.size = 0.05f + 0.025f * R();
        l.phase = 10 * R();
        l.swing = 0.04f + 0.05f * R();
        l.sink = 0.07f + 0.05f * R();
        l.yaw = 360 * R();
        l.spin = 90 * (R() - 0.5f);
        return l;
    }

    /// <summary>
    /// Later leaves move down by one, which is why the loops that call this run from the end.
    /// </summary>
    void Remove(int i)
    {
        unused.Push(leaves[i]);
        leaves.RemoveAt(i);
    }

    /// <summary>Takes out what lies where the ground has changed, and lays leaves on the water under new trees.</summary>
    void Seed()
    {
        for (var i = leaves.Count - 1; i >= 0; i--)
        {
            var l = leaves[i];
            // Falling leaves are left alone, as they look for the ground only when they reach it.
            if (l.state == State.Water && !OverWater(l.pos) || l.state == State.Ground && (OverWater(l.pos) || MathF.Abs(GroundAt(l.pos) - l.pos.Y) > 0.01f)) Remove(i);
        }
        HashSet<Vector3> crowns = [];
        // Add returns false for a second crown at the same point, so each point is seeded once at
        // most.
        foreach (var (at, radius, _) in island!.Crowns)
            if (crowns.Add(at) && !known.Contains(at)) SeedUnder(at, radius);
        // Replaced, not added to, so a tree that is felled and later planted again counts as new.
        known = crowns;
    }

    /// <summary>
    /// Half of the new crowns get nothing. The others get one or two tries, and a try that ends
    /// over land is lost.
    /// </summary>
    void SeedUnder(Vector3 crown, float radius)
    {
        if (R() < 0.5f) return;
        var count = 1 + rng.Next(2);
        for (var n = 0; n < count; n++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * R());
            var far = (radius + 0.8f) * R();
            var at = new Vector3(crown.X + cos * far, 0, crown.Z + sin * far);
            if (!OverWater(at) || leaves.Count >= Max) continue;
            var l = Make();
            (l.state, l.pos) = (State.Water, at);
            l.life = 30 + 60 * R();
            // Its age starts below 20 and its life is 30 or more, so each has at least 10 seconds
            // left, and they do not all vanish together.
            l.age = 20 * R();
            leaves.Add(l);
        }
    }

    public override void OnFrame()
    {
        if (!App.IsPlaying || !island.Alive() || island.World is not { } w || !material.Alive()) return;
        // The versions are noted only once MaySettle agrees; until then the change stays pending
        // and is tried again each frame.
        if ((w.Version != seededVersion || island!.Crowns.Count != seededCrowns) && island.MaySettle())
        {
            (seededVersion, seededCrowns) = (w.Version, island!.Crowns.Count);
            Seed();
        }

        var dt = MathF.Min(Clock.Step, 0.1f);
        var strength = Weather.WindStrength;
        var direction = ShaderGlobals.Vector("_Wind");
        // The second component of the wind is the z of the world.
        var wind = new Vector3(direction.X, 0, direction.Y) * (0.03f + 0.05f * strength);
        var rate = Season switch { Weather.Season.Spring or Weather.Season.Winter => 0.006f, Weather.Season.Autumn => 0.03f, _ => 0.004f };
        // The rate is per crown and second. In autumn at strength 1 it is 0.03 × 1.1 = 0.033,
        // about one leaf from each crown in 30 seconds.
        Loosen(rate * (0.6f + 0.5f * strength) * dt);
        for (var i = leaves.Count - 1; i >= 0; i--)
            if (!Stays(leaves[i], wind, dt)) Remove(i);
        Draw();
    }

    void Loosen(float chance)
    {
        foreach (var (at, radius, _) in island!.Crowns)
        {
            if (leaves.Count >= Max) return;
            if (R() > chance) continue;
            var l = Make();
            var (sin, cos) = MathF.SinCos(MathF.Tau * R());
            var far = radius * R() * 0.9f;
            // From 0.42 of the radius below the crown's centre to 0.18 above it, so most start in
            // the lower part.
            l.pos = new Vector3(at.X + cos * far, at.Y + (R() - 0.7f) * radius * 0.6f, at.Z + sin * far);
            leaves.Add(l);
        }
    }

    /// <summary>
    /// Returns false when the leaf is to be removed: after its life when it lies, or after 40
    /// seconds in the air, should it never come down.
    /// </summary>
    bool Stays(Leaf l, Vector3 wind, float dt)
    {
        l.age += dt;
        l.phase += dt;
        if (l.state == State.Falling)
        {
            Fall(l, wind, dt);
            return l.state != State.Falling || l.age <= 40;
        }
        if (l.state == State.Water)
        {
            var next = l.pos + (0.25f * wind + l.drift) * dt;
            // A step that would end on land is not taken; the leaf turns its own drift round and
            // stays afloat.
            if (OverWater(next)) l.pos = next;
            else l.drift = -l.drift;
            l.pos.Y = 0.008f + 0.001f * MathF.Sin(1.3f * l.phase);
            l.yaw += l.spin * dt;
        }
        return l.age <= l.life;
    }

    void Fall(Leaf l, Vector3 wind, float dt)
    {
        // Large leaves flutter faster, and sink quicker at the ends of each swing.
        var flutter = 2.2f + 20 * l.size;
        var (sin, cos) = MathF.SinCos(flutter * l.phase);
        var (turn, along) = MathF.SinCos(l.yaw * Maths.Radians);
        // The speed is the derivative of swing × sin, so the leaf sways by its swing to either
        // side, 0.04 to 0.09, whatever its flutter.
        l.pos += (wind + new Vector3(along, 0, -turn) * (cos * l.swing * flutter)) * dt;
        // The factor goes from 0.7 in the middle of a swing to 1.3 at its ends, where the tilt
        // reaches 40 degrees too.
        l.pos.Y -= l.sink * (0.7f + 0.6f * MathF.Abs(sin)) * dt;
        l.tilt = 40 * sin;
        l.yaw += l.spin * dt;

        var water = OverWater(l.pos);
        var rest = water ? 0.008f : GroundAt(l.pos);
        if (l.pos.Y > rest) return;
        (l.pos.Y, l.tilt, l.age, l.state) = (rest, 0, 0, water ? State.Water : State.Ground);
        // Life counts from the landing, as age has just been set back to 0: 40 to 90 seconds on
        // water, 10 to 22 on the ground.
        l.life = water ? 40 + 50 * R() : 10 + 12 * R();
        l.spin = 12 * (R() - 0.5f);
        l.drift.X = 0.02f * (R() - 0.5f);
        l.drift.Z = 0.02f * (R() - 0.5f);
    }

    struct Vertex
    {
        public Vector3 Position, Normal;
        public Color Colour;
    }

    void Draw()
    {
        var mesh = drawn?.Mesh ?? MakeRoom();
        var vertices = mesh.Stream<Vertex>(0);
        var count = 0;
        Vector3 min = new(1e9f), max = new(-1e9f);
        foreach (var l in leaves)
        {
            // A lying leaf shrinks away over its last 3 seconds; with 1.5 left it has half its
            // size.
            var size = l.state == State.Falling ? l.size : l.size * Maths.Clamp01((l.life - l.age) / 3);
            if (size < 0.002f) continue;
            var turn = Rotation.Euler(0, l.yaw, 0) * Rotation.Euler(0, 0, l.tilt);
            if (l.state == State.Falling) turn *= Rotation.Euler(15, 0, 0);
            var up = Vector3.Transform(Vector3.UnitY, turn);
            foreach (var p in outline) vertices[count++] = new Vertex { Position = l.pos + Vector3.Transform(p * size, turn), Normal = up, Colour = l.colour };
            (min, max) = (Vector3.Min(min, l.pos), Vector3.Max(max, l.pos));
        }
        // Leaves without area do not show.
        var written = Math.Max(count, shown);
        // If 60 vertices were filled last time and 48 now, 48 to 59 are zeroed; otherwise two
        // leaves that are gone would remain in sight.
        vertices[count..written].Clear();
        shown = count;
        drawn!.Enabled = count > 0;
        if (written == 0) return;
        // The box is built from the centres of the leaves, so 0.1 is added on each side to take in
        // their edges.
        if (count > 0) mesh.Bounds = new Bounds((min + max) / 2, (max - min) / 2 + new Vector3(0.1f));
        mesh.Touch(0, written);
    }

    /// <summary>
    /// Makes the mesh once, at full size: 2400 vertices and 4800 indices. Each leaf is a fan of
    /// four triangles around its first point, (0, 1, 2) to (0, 4, 5). The indices stay as they are,
    /// and Draw changes only vertices. The 6 and 12 below follow from the six points of the outline
    /// and must change with it.
    /// </summary>
    Mesh MakeRoom()
    {
        var mesh = new Mesh("Falling Leaves") { Dynamic = true };
        mesh.Allocate(Max * outline.Length, layout);
        mesh.Stream<Vertex>(0).Clear();
        var triangles = new int[Max * 12];
        for (var i = 0; i < Max; i++)
            for (var k = 0; k < 4; k++)
                (triangles[12 * i + 3 * k], triangles[12 * i + 3 * k + 1], triangles[12 * i + 3 * k + 2]) = (6 * i, 6 * i + k + 1, 6 * i + k + 2);
        mesh.SetIndices(triangles);
        drawn = new SceneObject("Falling Leaves", Object).Add<MeshRenderer>();
        (drawn.Mesh, drawn.Material, drawn.Shadows) = (mesh, material, ShadowCasting.Off);
        return mesh;
    }
}
