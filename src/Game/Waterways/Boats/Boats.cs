namespace Reedhaven;

/// <summary>
/// Builds the boats: covered black ones, sculling boats, market boats, junks, pleasure boats, rafts and coracles.
/// <see cref="Build"/> makes one; <see cref="Moored"/> lays them along the quays.
/// </summary>
/// <remarks>
/// In the frame T of a boat x runs from the stern to the bow, y up from the water and z across. A station u of the hull lies
/// between −1 at the stern and 1 at the bow. P is the builder for painted parts. A stream r is handed on by value.
/// </remarks>
public static partial class Boats
{
    public enum Kind { Wupeng, Sculling, Market, Sail, Pleasure, Raft, Coracle }

    enum Cargo { Greens, Flowers, Fruit, Rice, Wine, Cormorants }

    /// <summary>Takes the painted parts while it is set; otherwise they go with the hull.</summary>
    public static GeoBuilder? Paint { get; set; }

    /// <summary>Takes the paper of lanterns, which a flame lights up at night; without it they are painted.</summary>
    public static GeoBuilder? Lanterns { get; set; }

    static GeoBuilder Pt(GeoBuilder g) => Paint ?? g;

    public static float Length(Kind k) => k switch
    {
        Kind.Wupeng => 1.05f,
        Kind.Sculling => 1.15f,
        Kind.Sail => 1.75f,
        Kind.Pleasure => 1.45f,
        Kind.Raft => 0.9f,
        Kind.Coracle => 0.62f,
        _ => 0.95f,
    };

    public static float Beam(Kind k) => k switch
    {
        Kind.Sculling => 0.26f,
        Kind.Sail => 0.44f,
        Kind.Pleasure => 0.36f,
        Kind.Raft => 0.2f,
        Kind.Coracle => 0.46f,
        _ => 0.22f,
    };

    /// <summary>Those with a planked deck and a higher hull.</summary>
    public static bool Special(Kind k) => k is Kind.Sail or Kind.Pleasure;

    /// <summary>Builds one boat.</summary>
    /// <param name="underway">Somebody stands at the oar.</param>
    /// <param name="livePaddle">The caller moves the coracle's paddle itself.</param>
    public static void Build(GeoBuilder g, Matrix4x4 T, Kind kind, Noise.Rng r, bool underway, bool livePaddle = false)
    {
        T *= Matrix4x4.Translate(new Vector3(0, 0.032f, 0));
        if (kind == Kind.Coracle)
        {
            Coracle(g, T, r, underway, livePaddle);
            return;
        }
        if (kind == Kind.Raft)
        {
            Raft(g, T, r, underway);
            return;
        }

        var P = Pt(g);
        var hull = new Hull(kind, (0.92f + 0.16f * r.Next()) * Length(kind));
        var (_, light, dark) = Of(Finishes, r.Next());
        var shade = r.Next();
        if (kind == Kind.Pleasure && r.Next() < 0.6f) (light, dark) = (Lacquer, LacquerDark);
        (Varnish, VarnishDark) = (Geo.Vary(light, shade, 0.08f), Geo.Vary(dark, shade, 0.08f));
        hull.Planking(g, T);
        if (kind == Kind.Sail) Transom(P, T, hull, ref r);
        hull.RubRails(g, P, T);
        if (Special(kind)) hull.PlankedDeck(g, T);
        else FloorBoards(g, T, hull, ref r);

        switch (kind)
        {
            case Kind.Wupeng: MatCanopies(P, T, hull, ref r); break;
            case Kind.Sculling: ScullingCanopy(g, P, T, hull, ref r); break;
            case Kind.Market: Load(g, P, T, hull, ref r); break;
            case Kind.Pleasure: PleasureCabin(g, T, hull, r); break;
            case Kind.Sail:
                Junk(g, T, hull, r, underway);
                return;
        }
        if (underway || r.Next() < 0.2f) Boatman(g, T, -0.4f * hull.L, hull.Sheer(-0.8f) - 0.012f, underway, r);
        if (underway || kind != Kind.Wupeng) Oar(g, T, hull, underway);
    }

    /// <summary>The board across the stern of a junk, with its medallion.</summary>
    static void Transom(GeoBuilder P, in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        var stern = -hull.L / 2;
        var y = (hull.Sheer(-1) + 0.01f) / 2 + 0.03f;
        P.Box(T, stern - 0.004f, y, 0, 0.004f, 0.07f, 1.1f * hull.Half(-1), Geo.Vary(Lacquer, r.Next(), 0.06f));
        Round(P, T, Geo.Cyl16Closed, new(stern - 0.007f, y, 0), new(0.03f, 0.003f, 0.03f), Gilt, zTurn: 90);
        Round(P, T, Geo.Cyl16Closed, new(stern - 0.0085f, y, 0), new(0.022f, 0.003f, 0.022f), Geo.Vary(Lacquer, r.Next(), 0.06f), zTurn: 90);
    }

    static void FloorBoards(GeoBuilder g, in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        for (var i = 2; i < Hull.Segments - 2; i++)
        {
            var u = Hull.Station(i + 0.5f);
            g.Box(T, u * hull.L / 2, hull.Keel(u) + 0.03f, 0, hull.L / Hull.Segments - 0.006f, 0.008f, 1.3f * hull.Half(u), Geo.Vary(Floor, r.Next(), 0.08f));
        }
        for (var e = -1; e <= 1; e += 2)
        {
            var u = 0.815f * e;
            g.Box(T, u * hull.L / 2, hull.Sheer(u) - 0.012f, 0, 0.135f * hull.L, 0.01f, 1.8f * hull.Half(u),
                Geo.Vary(hull.Kind == Kind.Wupeng ? BlackBand : Floor, r.Next(), 0.06f));
        }
    }

    /// <summary>Two or three mats over the middle of the boat, each a little lower than the one behind it.</summary>
    static void MatCanopies(GeoBuilder P, in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        var count = r.Next() < 0.4f ? 3 : 2;
        var mat = r.Next() < 0.8f ? Mat : Geo.Hex("#5a4a34");
        var each = hull.L / 2 / count;
        for (var i = 0; i < count; i++)
        {
            float a = each * i - 0.32f * hull.L - 0.012f, b = a + each + 0.024f, u = (a + b) / hull.L;
            Canopy(P, T, a, b, (1.1f - 0.025f * i) * hull.Half(u), 0.15f - 0.012f * i, hull.Sheer(u) - 0.01f, Geo.Vary(mat, r.Next(), 0.1f));
        }
    }

    /// <summary>A light canopy on four posts, a lantern and three thwarts.</summary>
    static void ScullingCanopy(GeoBuilder g, GeoBuilder P, in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        float L = hull.L, a = -0.28f * L, b = 0.2f * L, floor = hull.Floor;
        foreach (var x in (ReadOnlySpan<float>)[a + 0.02f, b - 0.02f])
            for (var s = -1; s <= 1; s += 2)
                g.Box(T, x, (floor + 0.24f) / 2, s * (hull.Half(2 * x / L) - 0.02f), 0.014f, 0.24f - floor, 0.014f, Post);
        Canopy(P, T, a - 0.03f, b + 0.03f, hull.W / 2 + 0.02f, 0.06f, 0.24f, Geo.Vary(Mat, r.Next(), 0.1f));
        HangLantern(g, T, new Vector3(b + 0.02f, 0.235f, 0), 0.026f, Lantern);
        foreach (var x in (ReadOnlySpan<float>)[a + 0.12f, (a + b) / 2, b - 0.12f])
            g.Box(T, x, floor + 0.04f, 0, 0.05f, 0.008f, 1.7f * hull.Half(2 * x / L), VarnishDark);
    }

    /// <summary>What a market boat carries.</summary>
    static void Load(GeoBuilder g, GeoBuilder P, in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        var cargo = (Cargo)((int)(r.Next() * 6) % 6);
        Color[] palette = cargo switch
        {
            Cargo.Greens => [Produce[0], Produce[1], Geo.Hex("#4f8a3a")],
            Cargo.Flowers => [Produce[5], Produce[6], Geo.Hex("#e8c84a"), Geo.Hex("#c84a6a")],
            Cargo.Fruit => Produce[2..5],
            _ => Produce,
        };
        var count = (int)(r.Next() * 4) + 4;
        var floor = hull.Floor;
        for (var i = 0; i < count; i++)
        {
            var x = hull.L * (0.62f * (i + 0.5f) / count - 0.3f);
            var z = (r.Next() - 0.5f) * 0.35f * hull.W;
            switch (cargo)
            {
                case Cargo.Cormorants:
                    for (var s = -1; s <= 1; s += 2)
                        if (r.Next() >= 0.35f) Cormorant(P, T, new Vector3(x, hull.Sheer(2 * x / hull.L) + 0.005f, s * (hull.W / 2 - 0.01f)), s);
                    if (i % 3 == 0) Round(g, T, Geo.Cyl16Closed, new(x, floor + 0.022f, 0), new(0.04f, 0.04f, 0.04f), Geo.Vary(Basket, r.Next(), 0.1f));
                    break;
                case Cargo.Wine:
                    Round(P, T, PotMesh, new(x, floor, z), new(0.05f, 0.08f, 0.05f), Geo.Vary(Geo.Hex("#5e3e2a"), r.Next(), 0.1f));
                    Round(P, T, Geo.Cyl16Closed, new(x, floor + 0.08f, z), new(0.026f, 0.012f, 0.026f), Geo.Hex("#b83a2c"));
                    break;
                case Cargo.Rice:
                    Round(P, T, Geo.Cyl16Closed, new(x, floor + 0.03f, z), new(0.06f, 0.05f, 0.045f), Geo.Vary(Geo.Hex("#d8c9a4"), r.Next(), 0.08f), xTurn: 90);
                    break;
                default:
                    Round(g, T, Geo.Cyl16Closed, new(x, floor + 0.022f, z), new(0.045f, 0.044f, 0.045f), Geo.Vary(Basket, r.Next(), 0.1f));
                    var colour = Of(palette, r.Next());
                    for (var k = 0; k < 4; k++)
                    {
                        var dx = (r.Next() - 0.5f) * 0.05f;
                        var dy = 0.012f * r.Next();
                        var dz = (r.Next() - 0.5f) * 0.05f;
                        var turn = 3 * r.Next();
                        P.Box(T * Geo.Mat(x + dx, floor + 0.05f + dy, z + dz, 0.03f, 0.022f, 0.03f, turn), Geo.Vary(colour, r.Next(), 0.15f));
                    }
                    break;
            }
        }
    }

    /// <summary>The oar over the stern, or laid along the side.</summary>
    static void Oar(GeoBuilder g, in Matrix4x4 T, Hull hull, bool underway)
    {
        var L = hull.L;
        Vector3 a = underway ? new(-0.42f * L, hull.Sheer(-0.84f) + 0.03f, 0.02f) : new(-0.2f * L, hull.Sheer(0) + 0.01f, hull.W / 2 - 0.02f);
        Vector3 b = underway ? new(-0.5f * L - 0.34f, -0.04f, 0.08f) : new(0.25f * L, hull.Sheer(0.5f) + 0.012f, hull.W / 2 - 0.03f);
        g.Rod(T, a, b, 0.006f, Post);
        g.Box(T * Matrix4x4.TRS(b - 0.06f * Maths.Normalise(b - a), Rotation.FromTo(Vector3.UnitX, b - a), new Vector3(0.12f, 0.004f, 0.03f)), Post);
    }
}
