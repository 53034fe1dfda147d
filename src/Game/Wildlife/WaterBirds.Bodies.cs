/*
 * Chooses the colours of a bird and builds its meshes as a pair, body and head, so that the head
 * can turn by itself. Make asks PlumageOf for colours, looks the kind and colours up in the static
 * cache, and builds a pair when there is none yet. PlumageOf may draw random numbers, so even a
 * call that ends in the cache can move the bird sequence on.
 */
namespace Reedhaven;

// How they look
public sealed partial class WaterBirds
{
    /// <summary>
    /// Its value equality matters: the cache finds a pair by comparing the five colours.
    /// </summary>
    readonly record struct Plumage(Color Body, Color Back, Color Head, Color Neck, Color Bill)
    {
        public Plumage(string body, string back, string head, string neck, string bill) : this(C(body), C(back), C(head), C(neck), C(bill)) { }
    }

    static Color C(string hex) => Geo.Hex(hex);

    /// <summary>
    /// In body units, before the bird's size scales them. Each place sits just above the end of the
    /// neck built below, 0.98 over 0.95 for the swan, so a changed neck needs a changed place here.
    /// </summary>
    public static Vector3 HeadAt(Kind k) => k switch
    {
        Kind.Swan => new(0, 0.98f, 0.52f),
        Kind.Goose => new(0, 0.69f, 0.5f),
        Kind.Egret => new(0, 1.04f, 0.19f),
        _ => new(0, 0.43f, 0.42f),
    };

    static readonly Plumage
        Drake = new("#9a958c", "#6a5a4a", "#2f6a4a", "#2f6a4a", "#d8c04a"),
        Duckling = new("#d9c27a", "#d9c27a", "#e3cf88", "#e3cf88", "#7a6a40"),
        MandarinM = new("#b0683a", "#4a4f5a", "#3f6a5a", "#d98a3a", "#d8402c"),
        MandarinF = new("#8d8478", "#6e675e", "#8a8278", "#8a8278", "#c98a7a"),
        Swan = new("#f6f4ee", "#f6f4ee", "#f6f4ee", "#f6f4ee", "#e8732c"),
        Goose = new("#f4f1ea", "#f4f1ea", "#f4f1ea", "#f4f1ea", "#e8822c"),
        SpotBill = new("#6e5a44", "#4e4032", "#c9b896", "#b8a888", "#2a2622"),
        Grebe = new("#5a4a3a", "#3e342a", "#3a2e26", "#9a4a2e", "#2a2420");

    /// <summary>
    /// Ducks and white ducks draw their looks; the other kinds get the same colours each time and
    /// so share one pair of meshes per kind. Egrets don't come here.
    /// </summary>
    Plumage PlumageOf(Kind k) => k switch
    {
        Kind.Duck => R() < 0.5f ? Drake : BrownDuck(),
        Kind.Duckling => Duckling,
        Kind.WhiteDuck => White(),
        Kind.MandarinM => MandarinM,
        Kind.MandarinF => MandarinF,
        Kind.Swan => Swan,
        Kind.Goose => Goose,
        Kind.SpotBill => SpotBill,
        _ => Grebe,
    };

    Plumage BrownDuck()
    {
        // Body and back have a draw each, so a new brown duck will usually need meshes of its own.
        var body = Geo.Vary(C("#8a6e50"), R(), 0.15f);
        var back = Geo.Vary(C("#6e5640"), R(), 0.15f);
        return new(body, back, C("#8a6e50"), C("#8a6e50"), C("#c08a40"));
    }

    Plumage White()
    {
        // The second draw splits the remaining 40%, giving shares of 60, 20 and 20%. With two
        // choices each for back and bill there are at most twelve looks.
        var tone = C(R() < 0.6f ? "#f1eee6" : R() < 0.5f ? "#ece2c8" : "#f4f2ec");
        var back = R() < 0.25f ? C("#a89a86") : tone;
        return new(tone, back, tone, tone, C(R() < 0.7f ? "#e8a03c" : "#d8b860"));
    }

    static readonly Dictionary<(Kind, Plumage), (Mesh, Mesh)> made = [];

    /// <summary>Body and head in the colours of the next bird of a kind. Those that look alike share their meshes.</summary>
    public (Mesh body, Mesh head) Make(Kind k)
    {
        // The egret's colours are fixed in MakeEgret, so the default plumage serves as its key.
        var c = k == Kind.Egret ? default : PlumageOf(k);
        if (made.TryGetValue((k, c), out var known)) return known;
        return made[(k, c)] = k == Kind.Egret ? MakeEgret() : Make(k, c);
    }

    static (Mesh, Mesh) Make(Kind k, Plumage c)
    {
        var long_ = k is Kind.Goose or Kind.Swan;
        var b = new CreatureMesh();
        b.Ellipsoid(new(0, 0.05f, 0), new(0.3f, 0.22f, 0.5f), c.Body, default, 12, 8, -0.3f);
        b.Ellipsoid(new(0, 0.16f, -0.05f), new(0.24f, 0.13f, 0.4f), c.Back, default, 10, 6, 0);
        b.Ellipsoid(new(0, 0.15f, -0.45f), new(0.1f, 0.08f, 0.14f), c.Back);
        // The drake's sails
        if (k == Kind.MandarinM)
            foreach (var s in (ReadOnlySpan<float>)[-1, 1])
                b.Flat([new(s * 0.15f, 0.22f, -0.05f), new(s * 0.17f, 0.42f, -0.12f), new(s * 0.16f, 0.24f, -0.25f)], C("#e8822c"));
        if (long_)
        {
            ReadOnlySpan<Vector3> neck = k == Kind.Goose
                ? [new(0, 0.2f, 0.35f), new(0, 0.45f, 0.45f), new(0, 0.66f, 0.48f)]
                : [new(0, 0.2f, 0.35f), new(0, 0.48f, 0.5f), new(0, 0.78f, 0.42f), new(0, 0.95f, 0.5f)];
            // The neck thins by segment: 0.07 to 0.06, then 0.058 to 0.048, and for the swan's
            // third 0.046 to 0.036.
            for (var i = 0; i < neck.Length - 1; i++) b.Tube(neck[i], neck[i + 1], 0.07f - 0.012f * i, 0.06f - 0.012f * i, c.Neck);
        }
        else b.Tube(new(0, 0.15f, 0.33f), new(0, 0.36f, 0.4f), 0.1f, 0.085f, c.Neck);

        var h = new CreatureMesh();
        // Modelled around its own origin, as Spawn moves the head to HeadAt and the motion turns
        // it there.
        h.Ellipsoid(default, long_ ? new(0.06f, 0.06f, 0.1f) : new(0.11f, 0.11f, 0.13f), c.Head);
        if (long_) h.Ellipsoid(new(0, -0.01f, 0.13f), new(0.035f, 0.025f, 0.08f), c.Bill);
        else h.Ellipsoid(new(0, -0.03f, 0.16f), new(0.05f, 0.025f, 0.09f), c.Bill);
        // Marks that tell the kinds apart
        if (k == Kind.SpotBill) h.Ellipsoid(new(0, 0.02f, 0.03f), new(0.113f, 0.02f, 0.09f), C("#3a2e24"));
        if (long_) h.Ellipsoid(new(0, 0.02f, 0.07f), new(0.03f), C(k == Kind.Goose ? "#e8822c" : "#222222"));
        // The band is a little wider than the head, 0.115 against 0.11, and would be hidden inside
        // it otherwise. It is lower than the head, so the crown stays free. The other marks at the
        // sides work alike.
        if (k == Kind.MandarinM) h.Ellipsoid(new(0, 0.01f, 0), new(0.115f, 0.06f, 0.08f), C("#f2efe6"));
        if (k == Kind.SpotBill) h.Ellipsoid(new(0, -0.02f, 0.24f), new(0.04f, 0.022f, 0.03f), C("#e8c23a"));
        if (k == Kind.MandarinF) h.Ellipsoid(new(0, 0.03f, 0.05f), new(0.112f, 0.025f, 0.05f), C("#f2efe6"));
        return (b.ToMesh(k + "Body"), h.ToMesh(k + "Head"));
    }

    static (Mesh, Mesh) MakeEgret()
    {
        Color white = C("#f6f4ee"), black = C("#2b2b2b");
        var b = new CreatureMesh();
        // The legs reach below the origin, 0.03 at the egret's size of 0.2, so the feet end under
        // the surface it is placed on.
        foreach (var s in (ReadOnlySpan<float>)[-1, 1]) b.Tube(new(s * 0.05f, -0.15f, 0), new(s * 0.05f, 0.55f, 0), 0.012f, 0.012f, black, default, 5);
        b.Ellipsoid(new(0, 0.72f, 0), new(0.13f, 0.14f, 0.3f), white);
        b.Tube(new(0, 0.78f, 0.22f), new(0, 1, 0.18f), 0.04f, 0.035f, white, default, 6);
        var h = new CreatureMesh();
        h.Ellipsoid(new(0, 0, 0.02f), new(0.05f, 0.05f, 0.08f), white);
        h.Tube(new(0, 0, 0.08f), new(0, -0.01f, 0.28f), 0.018f, 0.004f, C("#e0b84a"), default, 5);
        return (b.ToMesh("EgretBody"), h.ToMesh("EgretHead"));
    }
}
