namespace Reedhaven;

/// <summary>
/// Builds boats: covered black ones, sculling boats, market boats, junks, pleasure boats, rafts and coracles.
/// <see cref="Build"/> makes one; <see cref="Moored"/> lays them along the quays.
/// </summary>
/// <remarks>
/// In the frame T of a boat x runs from the stern to the bow, y up from the water and z across. A station u of the hull lies
/// between −1 at the stern and 1 at the bow. A stream r is handed on by value.
/// </remarks>
/// <param name="g">Takes the hulls.</param>
/// <param name="paint">Takes the painted parts.</param>
/// <param name="lanterns">Takes the paper of lanterns, which a flame lights up at night; without it they are painted.</param>
public sealed partial class Boats(GeoBuilder g, GeoBuilder paint, GeoBuilder? lanterns = null)
{
    enum Cargo { Greens, Flowers, Fruit, Rice, Wine, Cormorants }

    readonly GeoBuilder P = paint;

    /// <summary>Nobody is aboard.</summary>
    public bool Empty { get; init; }

    /// <summary>The finish of the boat that is being built.</summary>
    Color Varnish, VarnishDark;

    /// <summary>Builds one boat.</summary>
    /// <param name="underway">Somebody stands at the oar.</param>
    /// <param name="livePaddle">The caller moves the coracle's paddle itself.</param>
    public void Build(Matrix4x4 T, Kind kind, Noise.Rng r, bool underway, bool livePaddle = false)
    {
        T *= Matrix4x4.Translate(new Vector3(0, 0.032f, 0));
        if (kind.Whole is { } whole)
        {
            whole(this, T, r, underway, livePaddle);
            return;
        }

        var hull = new Hull(kind, (0.92f + 0.16f * r.Next()) * kind.Length);
        var (_, light, dark) = Noise.Pick(Finishes, r.Next());
        var shade = r.Next();
        if (kind.Grand && r.Next() < 0.6f) (light, dark) = (Lacquer, LacquerDark);
        (Varnish, VarnishDark) = (Geo.Vary(light, shade, 0.08f), Geo.Vary(dark, shade, 0.08f));
        hull.Planking(g, T, Varnish, VarnishDark);
        if (kind.Sails) Transom(T, hull, ref r);
        hull.RubRails(g, P, T, VarnishDark);
        if (kind.Decked) hull.PlankedDeck(g, T);
        else FloorBoards(T, hull, ref r);

        kind.Fit?.Invoke(this, T, hull, ref r, underway);
        if (kind.Sails) return;
        if (underway || r.Next() < 0.2f) Boatman(T, -0.4f * hull.L, hull.Sheer(-0.8f) - 0.012f, underway, r);
        if (underway || !kind.Black) Oar(T, hull, underway);
    }

    /// <summary>The board across the stern of a junk, with its medallion.</summary>
    void Transom(in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        var stern = -hull.L / 2;
        var y = (hull.Sheer(-1) + 0.01f) / 2 + 0.03f;
        P.Box(T, stern - 0.004f, y, 0, 0.004f, 0.07f, 1.1f * hull.Half(-1), Geo.Vary(Lacquer, r.Next(), 0.06f));
        Round(P, T, Geo.Cyl16Closed, new(stern - 0.007f, y, 0), new(0.03f, 0.003f, 0.03f), Gilt, zTurn: 90);
        Round(P, T, Geo.Cyl16Closed, new(stern - 0.0085f, y, 0), new(0.022f, 0.003f, 0.022f), Geo.Vary(Lacquer, r.Next(), 0.06f), zTurn: 90);
    }

    void FloorBoards(in Matrix4x4 T, Hull hull, ref Noise.Rng r)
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
                Geo.Vary(hull.Kind.Black ? BlackBand : Floor, r.Next(), 0.06f));
        }
    }

    /// <summary>Two or three mats over the middle of the boat, each a little lower than the one behind it.</summary>
    void MatCanopies(in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        var count = r.Next() < 0.4f ? 3 : 2;
        var mat = r.Next() < 0.8f ? Mat : Geo.Hex("#5a4a34");
        var each = hull.L / 2 / count;
        for (var i = 0; i < count; i++)
        {
            float a = each * i - 0.32f * hull.L - 0.012f, b = a + each + 0.024f, u = (a + b) / hull.L;
            Canopy(T, a, b, (1.1f - 0.025f * i) * hull.Half(u), 0.15f - 0.012f * i, hull.Sheer(u) - 0.01f, Geo.Vary(mat, r.Next(), 0.1f));
        }
    }

    /// <summary>A light canopy on four posts, a lantern and three thwarts.</summary>
    void ScullingCanopy(in Matrix4x4 T, Hull hull, ref Noise.Rng r)
    {
        float L = hull.L, a = -0.28f * L, b = 0.2f * L, floor = hull.Floor;
        foreach (var x in (ReadOnlySpan<float>)[a + 0.02f, b - 0.02f])
            for (var s = -1; s <= 1; s += 2)
                g.Box(T, x, (floor + 0.24f) / 2, s * (hull.Half(2 * x / L) - 0.02f), 0.014f, 0.24f - floor, 0.014f, Post);
        Canopy(T, a - 0.03f, b + 0.03f, hull.W / 2 + 0.02f, 0.06f, 0.24f, Geo.Vary(Mat, r.Next(), 0.1f));
        HangLantern(T, new Vector3(b + 0.02f, 0.235f, 0), 0.026f, Lantern);
        foreach (var x in (ReadOnlySpan<float>)[a + 0.12f, (a + b) / 2, b - 0.12f])
            g.Box(T, x, floor + 0.04f, 0, 0.05f, 0.008f, 1.7f * hull.Half(2 * x / L), VarnishDark);
    }

    /// <summary>What a market boat carries.</summary>
    void Load(in Matrix4x4 T, Hull hull, ref Noise.Rng r)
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
                        if (r.Next() >= 0.35f) Cormorant(T, new Vector3(x, hull.Sheer(2 * x / hull.L) + 0.005f, s * (hull.W / 2 - 0.01f)), s);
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
                    var colour = Noise.Pick(palette, r.Next());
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
    void Oar(in Matrix4x4 T, Hull hull, bool underway)
    {
        var L = hull.L;
        Vector3 a = underway ? new(-0.42f * L, hull.Sheer(-0.84f) + 0.03f, 0.02f) : new(-0.2f * L, hull.Sheer(0) + 0.01f, hull.W / 2 - 0.02f);
        Vector3 b = underway ? new(-0.5f * L - 0.34f, -0.04f, 0.08f) : new(0.25f * L, hull.Sheer(0.5f) + 0.012f, hull.W / 2 - 0.03f);
        g.Rod(T, a, b, 0.006f, Post);
        g.Box(T * Matrix4x4.TRS(b - 0.06f * Maths.Normalise(b - a), Rotation.FromTo(Vector3.UnitX, b - a), new Vector3(0.12f, 0.004f, 0.03f)), Post);
    }
}
