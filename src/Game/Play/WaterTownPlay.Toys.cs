/*
 * Builds and holds the toys that are thrown on the water or shown there, in pools that are used
 * again and again. Assemble makes root first, then each pool through Pool, which hangs hidden toys
 * on root and notes their shared mesh in meshes. A toy is shown by Appear and put away by Hide,
 * and Lives counts its age in between, except for stones, which Hop ends. Dismantle destroys root
 * and the meshes, after which Assemble can build anew.
 */
namespace Reedhaven;

// The pieces that are thrown and shown, all made once
public sealed partial class WaterTownPlay
{
    /// <summary>One thing of a pool, hidden until it is needed.</summary>
    class Toy
    {
        public SceneObject tr = null!;
        public MeshRenderer r = null!;
        public Vector3 p;
        public float age, life;
        public bool active;

        public void Appear(Vector3 at, float seconds)
        {
            (p, age, life, active) = (at, 0, seconds, true);
            tr.Position = at;
            tr.Active = true;
        }

        /// <summary>Grows older by a step; false when its time is over, and then it is hidden.</summary>
        public bool Lives(float dt)
        {
            if (!active) return false;
            age += dt;
            // After a true result age is below life, so callers can divide by life, and age / life
            // stays under 1.
            if (age >= life) Hide();
            return active;
        }

        public void Hide() => tr.Active = active = false;
    }

    sealed class Ripple : Toy { public float startR, endR; public Color color; }
    sealed class Droplet : Toy { public Vector3 v; public float scale; }
    sealed class SkipPebble : Toy { public Vector3 v; public float spin; public int bounces, maxBounces; }
    sealed class Crumb : Toy { public float phase; public bool onWater; }

    sealed class Koi : Toy
    {
        /// <summary>How deep it swims before it has risen to the feed.</summary>
        public const float Hidden = -0.07f;

        /// <summary>What each keeps to itself.</summary>
        public const float Room = 0.17f;

        /// <summary>
        /// X and Z of the world, with Z kept in Y. Swim moves pos and leaves the inherited p alone.
        /// </summary>
        public Vector2 pos, target;
        public float heading, speed, phase;
        public int orbitSign;
    }

    /// <summary>
    /// Doubles as the sign that the pools stand: while it is null OnFrame does nothing, and so
    /// never touches lure before it exists.
    /// </summary>
    SceneObject? root;
    readonly List<Mesh> meshes = [];
    Ripple[] ripples = [];
    Droplet[] droplets = [];
    SkipPebble[] stones = [];
    Crumb[] crumbs = [];
    Koi[] kois = [];
    Toy lure = null!;

    void Assemble()
    {
        if (root is not null) return;
        root = new SceneObject("WaterTownPlayRoot", Object);
        var paint = Res.Paint("Creature");
        ripples = Pool<Ripple>(36, "Ripple", SoftRing(40, 0.72f, 0.88f, 1), CreateRippleMaterial());
        droplets = Pool<Droplet>(32, "Drop", Drop("SplashDrop", 6, 4, new Vector3(0.014f, 0.02f, 0.014f), "#e8f4f6"), paint);
        stones = Pool<SkipPebble>(4, "SkipStone", Drop("SkipPebble", 10, 5, new Vector3(0.042f, 0.011f, 0.036f), "#6d7574"), paint);
        crumbs = Pool<Crumb>(28, "Crumb", Drop("FeedCrumb", 6, 4, new Vector3(0.016f, 0.009f, 0.012f), "#e8cb76"), paint);
        kois = Pool<Koi>(8, "Koi", Fish(), paint);
        // It glows by itself, while ripples are as bright as the hour.
        lure = Pool<Toy>(1, "CatLureSpot", SoftRing(28, 0, 0.45f, 1), Res.Paint("SoftRipple", ("_Mode", 6)))[0];
    }

    void Dismantle()
    {
        if (root is null) return;
        root.Destroy();
        // Must be null for Assemble to build again. The arrays keep their old toys until then, but
        // OnFrame no longer reaches them.
        root = null;
        foreach (var mesh in meshes) mesh.Destroy();
        meshes.Clear();
    }

    T[] Pool<T>(int size, string name, Mesh mesh, Material? material) where T : Toy, new()
    {
        meshes.Add(mesh);
        var pool = new T[size];
        for (var n = 0; n < size; n++)
        {
            var toy = pool[n] = new T { tr = new SceneObject(name, root) { Active = false } };
            toy.r = toy.tr.Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows, r.ReceiveShadows) = (mesh, material, ShadowCasting.Off, name == "SkipStone"));
        }
        return pool;
    }

    /// <summary>A flat band around a middle radius that fades to both sides; without an inner radius it is a disc.</summary>
    internal static Mesh SoftRing(int segments, float inner, float middle, float outer)
    {
        var m = new CreatureMesh();
        for (var i = 0; i <= segments; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / segments);
            // With an inner radius of 0 the centre is opaque, which gives the lure its disc;
            // otherwise the inner edge is clear.
            Add(inner, inner <= 0.001f ? 1 : 0);
            Add(middle, 1);
            Add(outer, 0);
            // The last spoke lies on the first and only closes the ring: 40 segments give 41
            // spokes, 123 vertices and 160 triangles.
            if (i == segments) continue;
            var k = 3 * i;
            // k to k + 2 belong to this spoke, k + 3 to k + 5 to the next, whose vertices the next
            // turn adds.
            m.idx.AddRange([k, k + 3, k + 1, k + 1, k + 3, k + 4, k + 1, k + 4, k + 2, k + 2, k + 4, k + 5]);

            void Add(float r, float alpha) => m.V(new Vector3(r * cos, 0, r * sin), new Vector3(cos, 1, sin), new Color(1, 1, 1, alpha), default);
        }
        return m.ToMesh("SoftRing");
    }

    static Mesh Drop(string name, int segments, int rings, Vector3 radii, string colour)
    {
        var m = new CreatureMesh();
        m.Ellipsoid(default, radii, Geo.Hex(colour), seg: segments, rings: rings);
        return m.ToMesh(name);
    }

    static Mesh Fish()
    {
        Color red = Geo.Hex("#e05a32"), white = Geo.Hex("#f5ecd8"), fin = Geo.Hex("#f0c678");
        var m = new CreatureMesh();
        // The nose points along +Z, the way that heading 0 looks in Swim.
        m.Ellipsoid(new Vector3(0, 0, 0.02f), new Vector3(0.028f, 0.018f, 0.075f), red, seg: 14, rings: 12);
        // Red patches on white, as koi are bred
        m.Paint(0, (p, _) => Geo.Mix(white, red, Maths.SmoothStep(-0.1f, 0.35f, MathF.Sin(75 * p.Z + 28 * p.X + 0.6f))));
        // Added after the painting, so it stays white. It reaches down to −0.020, just below the
        // body's −0.018, and so shows as a belly.
        m.Ellipsoid(new Vector3(0, -0.008f, 0.02f), new Vector3(0.022f, 0.012f, 0.058f), white, seg: 8, rings: 4);
        Fin(new(0, 0, -0.045f), new(-0.032f, 0.004f, -0.108f), new(0, 0, -0.082f), new(0.032f, 0.004f, -0.108f));
        for (var s = -1; s <= 1; s += 2) Fin(new(0.022f * s, -0.002f, 0.03f), new(0.058f * s, -0.005f, 0.005f), new(0.038f * s, -0.003f, -0.015f));
        return m.ToMesh("InteractiveKoi");

        // Nobody sees them from below.
        void Fin(params ReadOnlySpan<Vector3> corners)
        {
            var first = m.Count;
            foreach (var corner in corners) m.V(corner, Vector3.UnitY, fin, default);
            // A fan from the first corner: the tail's four corners give two triangles that meet at
            // its notch, a side fin's three give one.
            for (var k = 2; k < corners.Length; k++) m.idx.AddRange([first, first + k - 1, first + k]);
        }
    }
}
