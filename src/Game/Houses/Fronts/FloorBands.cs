namespace Reedhaven;

// What runs along a front between the floors. Its posts stand before the plinth, on the ground.
public static partial class Houses
{
    /// <summary>Draws the band of a front with so many bays.</summary>
    public static void BuildBand(HouseParts P, Matrix4x4 T, Facade f, float Lf, float fz, float upper, float H, int bays, Rand r)
    {
        switch (f.band)
        {
            case Band.PentEave:
                PentEave(P, T, f, Lf, fz, upper, bays, r);
                break;
            case Band.Balcony:
                if (HasComplete && r.N() < 0.6f) KitBalconies(P, T, Lf, fz, upper, bays, r);
                else Balcony(P, T, Lf, fz, upper, bays, r, HasOutsideStair(f, Lf) ? StairSide(f) : 0);
                break;
            case Band.Veranda:
                Veranda(P, T, Lf, fz, upper, H, bays, f.below, r);
                break;
            case Band.Terrace:
                Terrace(P, T, Lf, fz, upper, H, bays, r, DoorSide(f), f.below);
                break;
        }
    }

    /// <summary>A small tiled roof on struts.</summary>
    static void PentEave(HouseParts P, in Matrix4x4 T, Facade f, float Lf, float fz, float upper, int bays, Rand r)
    {
        const float fall = 0.11f, deep = 0.25f;
        var run = MathF.Sqrt(deep * deep + fall * fall);
        var slab = Geo.Vary(Roof, r.N(), 0.04f);
        Slope(P, T, new Vector3(0, upper + 0.087f, fz + 0.115f), MathF.Atan2(fall, deep), Lf + 0.04f, run, 0.02f, slab, r, f.roof);
        P.timber.Box(T * Geo.Mat(0, upper + 0.01f, fz + 0.21f, Lf, 0.026f, 0.022f), Lintel);
        for (var i = 0; i <= bays; i++)
        {
            var x = -Lf / 2 + 0.03f + (Lf - 0.06f) * i / bays;
            Strut(P, T, new Vector3(x, upper - 0.1f, fz + 0.012f), new Vector3(x, upper, fz + 0.2f), 0.008f, Lintel);
        }
    }

    /// <param name="stair">The end from which a stair comes up, 0 without one.</param>
    static void Balcony(HouseParts P, in Matrix4x4 T, float Lf, float fz, float upper, int bays, Rand r, int stair)
    {
        P.timber.Box(T * Geo.Mat(0, upper + 0.02f, fz + 0.09f, Lf - 0.04f, 0.03f, 0.18f), Geo.Vary(Plank, r.N(), 0.06f));
        for (var i = 0; i <= bays; i++)
        {
            var x = -Lf / 2 + 0.04f + (Lf - 0.08f) * i / bays;
            Strut(P, T, new Vector3(x, upper - 0.13f, fz + 0.012f), new Vector3(x, upper + 0.002f, fz + 0.15f), 0.009f, Lintel);
        }
        FrontRail(P, T, Lf, upper + 0.035f, fz + 0.17f, 0.12f, stair);
    }

    /// <summary>A rail along the front, open where the stair from the end on one side arrives; 0: there is none.</summary>
    static void FrontRail(HouseParts P, in Matrix4x4 T, float Lf, float y, float z, float size, int stair)
    {
        float end = Lf / 2 - 0.03f, head = stair * StairHead(Lf);
        if (stair == 0) Rail(P, T, -end, end, y, z, 0, size);
        else
        {
            Rail(P, T, -end, head - 0.07f, y, z, 0, size);
            Rail(P, T, head + 0.07f, end, y, z, 0, size);
        }
    }

    /// <summary>A gallery whose posts carry the eaves.</summary>
    static void Veranda(HouseParts P, in Matrix4x4 T, float Lf, float fz, float upper, float H, int bays, float below, Rand r)
    {
        for (var i = 0; i <= bays; i++) Post(P, T, new Vector3(PostX(i), -below, fz + 0.17f), H + below, 0.018f, Lintel, true, r);
        P.timber.Box(T * Geo.Mat(0, upper + 0.015f, fz + 0.095f, Lf - 0.04f, 0.03f, 0.21f), Geo.Vary(Plank, r.N(), 0.06f));
        P.timber.Box(T * Geo.Mat(0, H - 0.04f, fz + 0.17f, Lf - 0.02f, 0.035f, 0.035f), Lintel);
        for (var i = 0; i < bays; i++) Rail(P, T, PostX(i) + 0.02f, PostX(i + 1) - 0.02f, upper + 0.03f, fz + 0.17f, 0, 0.11f);

        float PostX(int i) => -Lf / 2 + 0.03f + (Lf - 0.06f) * i / bays;
    }

    /// <summary>A roof terrace on posts: rails, perhaps a stair, a table with seats, a plant and a lantern.</summary>
    /// <param name="door">The side of the front on which the door lies; a stair keeps to the other.</param>
    /// <param name="below">How far the ground lies below the floor; there is no stair down from a house on stilts.</param>
    public static void Terrace(HouseParts P, Matrix4x4 T, float Lf, float fz, float upper, float H, int bays, Rand r, int door = 0, float below = 0)
    {
        // Deck on its posts
        for (var i = 0; i <= bays; i++)
        {
            var x = -(Lf / 2 - 0.03f) + (Lf - 0.06f) * i / bays;
            Post(P, T, new Vector3(x, -below, fz + 0.28f), upper + below + 0.02f, 0.02f, Lintel, true, r);
        }
        P.timber.Box(T * Geo.Mat(0, upper + 0.012f, fz + 0.148f, Lf - 0.02f, 0.03f, 0.33f), Geo.Vary(Plank, r.N(), 0.06f));
        P.timber.Box(T * Geo.Mat(0, upper - 0.015f, fz + 0.28f, Lf - 0.02f, 0.03f, 0.03f), Lintel);

        // Rails, with a gap where the stair arrives
        var stair = 0;
        if (Lf > 0.85f && r.N() < 0.4f && below == 0)
        {
            stair = r.N() < 0.5f ? 1 : -1;
            if (door != 0) stair = -door;
        }
        FrontRail(P, T, Lf, upper + 0.028f, fz + 0.28f, 0.11f, stair);
        var outwards = T * Geo.Frame(0, 0, 0, MathF.PI / 2);
        for (var side = -1; side <= 1; side += 2) Rail(P, outwards, -fz - 0.28f, -fz, upper + 0.028f, side * (Lf / 2 - 0.05f), 0, 0.11f);
        if (stair != 0) StairAt(P, T, Lf, fz + 0.36f, upper, stair, r);

        var table = TerraceTable(P, T, Lf, fz, upper, new Rand(r.N()));
        var corner = AtEitherEnd(Lf / 2 - 0.1f, r);
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(corner, upper + 0.05f, fz + 0.14f, 0.04f, 0.04f, 0.04f), Jar);
        Potted(P, T, new Vector3(corner, upper + 0.13f, fz + 0.14f), 0.06f, 0.07f, 26, 0.05f, r);
        Lantern(P, T, new Vector3(table, H - 0.05f, fz + 0.26f), 0.06f, high: true);
    }

    /// <summary>A low table on a mat with up to two seats. Returns its x.</summary>
    static float TerraceTable(HouseParts P, in Matrix4x4 T, float Lf, float fz, float upper, Rand r)
    {
        var x = (r.N() - 0.5f) * Lf * 0.3f;
        var z = fz + 0.14f;
        var mat = Of(r, Cloth);
        P.paint.Box(T * Geo.Mat(x, upper + 0.03f, z, MathF.Min(0.42f * Lf, 0.42f), 0.004f, 0.2f), Geo.Vary(mat, r.N(), 0.08f));
        P.timber.Box(T * Geo.Mat(x, upper + 0.07f, z, 0.17f, 0.012f, 0.1f), PlankLight);
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T * Geo.Mat(x + side * 0.06f, upper + 0.05f, z, 0.012f, 0.04f, 0.07f), Lintel);
        for (var side = -1; side <= 1; side += 2)
        {
            if (r.N() >= 0.7f) continue;
            var pulled = (r.N() - 0.5f) * 0.05f;
            P.paint.Add(Geo.Cyl16, T * Geo.Mat(x + side * 0.15f, upper + 0.05f, z + pulled, 0.03f, 0.025f, 0.03f), Geo.Vary(JarRim, r.N(), 0.1f));
        }
        return x;
    }
}
