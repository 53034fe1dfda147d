/*
 * Builds the bird meshes, one sitting and one flying for each kind. MeshOf picks the array by pose
 * and calls Make only where the slot is still empty; Make takes colours and sizes from the looks
 * table and puts the body together from ellipsoids, flat sheets and tubes. The beak points along
 * positive Z, the tail along negative Z. The kind serves as index into the table and both arrays,
 * so a new kind needs its row at the same position.
 */
namespace Reedhaven;

// How they look
public sealed partial class Birds
{
    /// <param name="Tail">Its length; 0 is forked.</param>
    readonly record struct Plumage(Color Body, Color Belly, Color Head, Color Wings, Color Face, float Tail, float Beak, float Size)
    {
        public Plumage(string body, string belly, string head, string wings, string face, float tail, float beak, float size)
            : this(Geo.Hex(body), Geo.Hex(belly), Geo.Hex(head), Geo.Hex(wings), Geo.Hex(face), tail, beak, size) { }
    }

    // body, belly, head, wings, face, tail, beak, size; in the order of the kinds
    static readonly Plumage[] looks =
    [
        new("#8a6a48", "#d9cbb4", "#7a4a30", "#6e5238", "#e8e0d0", 0.48f, 0.035f, 0.06f),
        new("#1f2a3e", "#efe9df", "#1f2a3e", "#1a2232", "#b8402c", 0,     0.04f,  0.075f),
        new("#9a8a7c", "#c9b4a8", "#a89a90", "#857668", "#a89a90", 0.6f,  0.05f,  0.1f),
        new("#141820", "#f2f0ea", "#141820", "#1e2a48", "#141820", 0.75f, 0.07f,  0.12f),
        new("#6f7a52", "#d8d4c4", "#1c1c1c", "#7a8a4a", "#f2f0ea", 0.5f,  0.04f,  0.06f),
        new("#1c1c20", "#2a2a2e", "#1c1c20", "#18181c", "#1c1c20", 0.45f, 0.05f,  0.08f),
        new("#2a8fb0", "#d8743a", "#2a7a9a", "#1f9ac0", "#f2f0ea", 0.25f, 0.2f,   0.06f),
    ];

    // The meshes come out alike every time, so that all worlds share them.
    static readonly Mesh?[] sitting = new Mesh?[looks.Length], flying = new Mesh?[looks.Length];

    /// <summary>
    /// The mesh is shared by all birds of the kind, so a change to it would show on each of them.
    /// </summary>
    static Mesh MeshOf(Kind k, bool fly) => (fly ? flying : sitting)[(int)k] ??= Make(k, fly);

    public static Mesh Make(Kind k, bool fly)
    {
        var c = looks[(int)k];
        var swallow = k == Kind.Swallow;
        // In flight the head sinks towards the body: it is 0.11 above the body's middle when
        // sitting, but only 0.04 when flying.
        float y = fly ? 0.25f : 0.22f, head = fly ? 0.29f : 0.33f, nose = swallow ? 0.3f : 0.24f;
        Color white = Geo.Hex("#f2f0ea"), dark = Geo.Hex("#3a3330");
        var m = new CreatureMesh();
        m.Ellipsoid(new(0, y, 0), new(0.17f, 0.15f, swallow ? 0.32f : 0.27f), c.Body);
        m.Ellipsoid(new(0, y - 0.05f, 0.03f), new(0.14f, 0.1f, 0.22f), c.Belly, default, 10, 6);
        m.Ellipsoid(new(0, head, nose), new(0.12f), c.Head);
        m.Ellipsoid(new(0, head - 0.04f, nose + 0.06f), new(0.09f, 0.06f, 0.07f), c.Face, default, 8, 5);
        var beak = k switch { Kind.Myna => Geo.Hex("#e8c23a"), Kind.Kingfisher => Geo.Hex("#1c1c1c"), _ => dark };
        // Half the beak's length moves the centre and half goes into the extent, so a longer beak
        // grows forwards only and its root stays within the head.
        m.Ellipsoid(new(0, head - 0.01f, nose + 0.1f + c.Beak / 2), new(0.035f, 0.03f, 0.03f + c.Beak / 2), beak, default, 6, 4);
        // Collar, crest and patch tell the kinds apart
        if (k == Kind.Dove) m.Ellipsoid(new(0, head - 0.1f, nose - 0.04f), new(0.11f, 0.05f, 0.06f), dark, default, 8, 4);
        if (k == Kind.Myna) m.Ellipsoid(new(0, head + 0.1f, nose + 0.08f), new(0.03f, 0.05f, 0.04f), c.Head, default, 6, 4);
        if (k == Kind.Bulbul) m.Ellipsoid(new(0, head + 0.07f, nose - 0.03f), new(0.08f, 0.05f, 0.07f), white, default, 8, 4);
        foreach (var x in (ReadOnlySpan<float>)[-1, 1]) m.Ellipsoid(new(x * 0.08f, head + 0.02f, nose + 0.06f), new(0.022f), Geo.Hex("#151515"), default, 5, 3);

        var tip = fly ? 0.25f : 0.3f;
        // The outline runs from the root to one tip at -0.75, back to the notch at -0.45 and out
        // to the other tip. The other kinds get a plain sheet that ends c.Tail behind -0.2, for
        // the magpie at -0.95.
        if (swallow) m.Flat([new(0, y, -0.25f), new(0.12f, y + 0.02f, -0.75f), new(0.02f, y, -0.45f), new(-0.02f, y, -0.45f), new(-0.12f, y + 0.02f, -0.75f)], c.Wings);
        else m.Flat([new(-0.07f, y + 0.02f, -0.2f), new(0.07f, y + 0.02f, -0.2f), new(0.06f, tip, -0.2f - c.Tail), new(-0.06f, tip, -0.2f - c.Tail)], c.Wings);
        if (k == Kind.Magpie)
            foreach (var x in (ReadOnlySpan<float>)[-1, 1]) m.Ellipsoid(new(x * 0.13f, y + 0.04f, -0.02f), new(0.045f, 0.06f, 0.12f), white, default, 6, 4);

        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
        {
            if (fly)
            {
                var span = swallow ? 0.85f : 0.6f;
                // Only the spread wings pass this last pair, which holds the side, -1 or 1; the
                // flat tail leaves it out.
                m.Flat([new(s * 0.08f, 0.31f, 0.14f), new(s * span, 0.33f, swallow ? -0.05f : 0.02f), new(s * span * 0.85f, 0.32f, -0.16f), new(s * 0.1f, 0.3f, -0.1f)], c.Wings, new(0, s));
                // A flying bird has neither the folded wings nor the legs below.
                continue;
            }
            m.Ellipsoid(new(s * 0.12f, 0.26f, -0.06f), new(0.06f, 0.09f, 0.24f), c.Wings, default, 8, 5);
            // The legs end at height 0, so the position of a sitting bird is where its feet are.
            m.Tube(new(s * 0.05f, 0.1f, 0.02f), new(s * 0.05f, 0, 0.04f), 0.012f, 0.012f, Geo.Hex("#6a5040"), default, 4);
        }
        return m.ToMesh(k + (fly ? "Fly" : "Sit"));
    }
}
