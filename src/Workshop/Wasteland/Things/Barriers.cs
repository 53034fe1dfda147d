namespace Reedhaven.Workshop;

/// <summary>What keeps cars out: long in x.</summary>
static class Barriers
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.jersey-barrier",      s => Profile(s, 2.3f, [(0.3f, 0), (0.3f, 0.08f), (0.16f, 0.32f), (0.09f, 0.82f), (0.07f, 0.85f)], Ruined.Concrete())),
        ("apoc.barbed-wire-barrier", Barbed),
        ("apoc.sandbag-stack",       Sandbags),
    ];

    static void Profile(Sculpture s, float length, (float Z, float Y)[] half, Skin skin)
    {
        s.Skin = skin;
        for (var i = 1; i < half.Length; i++)
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                var (a, b) = (half[i - 1], half[i]);
                s.Panel(new(-length / 2, a.Y, side * a.Z), new(length / 2, a.Y, side * a.Z), new(length / 2, b.Y, side * b.Z), new(-length / 2, b.Y, side * b.Z), new(0, a.Z - b.Z + 0.01f, side * (b.Y - a.Y)));
                foreach (var end in (ReadOnlySpan<float>)[1, -1]) s.Panel(new(end * length / 2, a.Y, 0), new(end * length / 2, a.Y, side * a.Z), new(end * length / 2, b.Y, side * b.Z), new(end * length / 2, b.Y, 0), new(end, 0, 0));
            }
        var top = half[^1];
        s.Panel(new(-length / 2, top.Y, -top.Z), new(length / 2, top.Y, -top.Z), new(length / 2, top.Y, top.Z), new(-length / 2, top.Y, top.Z), Vector3.UnitY);
    }

    static void Barbed(Sculpture s)
    {
        s.Skin = Ruined.Wood();
        foreach (var x in (ReadOnlySpan<float>)[-1.4f, 0, 1.4f]) { s.Beam(new(x, 0, -0.45f), new(x, 1.05f, 0.35f), 0.08f, 0.08f); s.Beam(new(x, 0, 0.45f), new(x, 1.05f, -0.35f), 0.08f, 0.08f); }
        s.Beam(new(-1.55f, 0.58f, 0), new(1.55f, 0.58f, 0), 0.08f, 0.08f);
        s.Skin = Ruined.Iron("#6f5a4d");
        Span<Vector3> coil = stackalloc Vector3[90];
        for (var i = 0; i < 90; i++) { var (sn, cs) = MathF.SinCos(i * 0.9f); coil[i] = new(-1.55f + 3.1f * i / 89, 0.66f + 0.34f * sn, 0.34f * cs); }
        s.Tube(coil, 0.012f, 3);
    }

    static void Sandbags(Sculpture s)
    {
        foreach (var z in (ReadOnlySpan<float>)[-0.17f, 0.17f])
            using (s.At(0, 0, z)) SandbagWall(s, 2.1f, 5);
    }

    /// <summary>A filled bag lying in x.</summary>
    public static void Sandbag(Sculpture s, float length = 0.62f, float fat = 1)
    {
        var seed = s.Chance(0, 9);
        s.Surface(8, 6, (u, v) =>
        {
            var (sn, cs) = MathF.SinCos(u * MathF.Tau);
            var e = MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(2 * v - 1), 4)), 0.4f);
            return new(length * (v - 0.5f), fat * (0.09f + 0.09f * sn * e), fat * 0.165f * cs * e * (1 + 0.05f * MathF.Sin(v * 9 + seed)));
        });
    }

    static void SandbagWall(Sculpture s, float length, int rows, float from = 0)
    {
        s.Skin = Ruined.Soft("#a3926c");
        for (var row = 0; row < rows; row++)
        {
            var n = (int)(length / 0.6f) - row / 2;
            for (var i = 0; i < n; i++) using (s.At((i - (n - 1) / 2f) * 0.58f + (row & 1) * 0.2f, from + row * 0.155f, s.Chance(-0.03f, 0.03f), new(0, s.Chance(-6, 6), s.Chance(-3, 3)))) Sandbag(s);
        }
    }
}
