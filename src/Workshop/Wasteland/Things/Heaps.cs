namespace Reedhaven.Workshop;

/// <summary>Things in heaps: bags, rubble, junk.</summary>
static class Heaps
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.trash-bags",         s => Bags(s, default, 5, 0.43f)),
        ("apoc.rubble-pile-medium", RubblePile),
        ("apoc.junk-pile",          Junk),
    ];

    public static void Bags(Sculpture s, Vector3 at, int count, float spread, string colour = "#34342f")
    {
        for (var i = 0; i < count; i++)
        {
            s.Skin = Ruined.Plastic(i % 3 == 2 ? "#6b6a60" : colour);
            var a = i * 2.4f;
            float r = s.Chance(0.2f, 0.3f), seed = s.Chance(0, 9);
            using (s.At(at.X + spread * MathF.Cos(a) * MathF.Sqrt(i / (float)count), at.Y, at.Z + spread * MathF.Sin(a) * MathF.Sqrt(i / (float)count), new(s.Chance(-12, 12), s.Chance(0, 360), s.Chance(-12, 12))))
                s.Surface(9, 6, (u, v) =>
                {
                    var (sn, cs) = MathF.SinCos(-u * MathF.Tau);
                    var w = v < 0.85f ? MathF.Pow(MathF.Sin(MathF.PI * MathF.Min(1, 0.12f + v)), 0.6f) : 0.2f + (v - 0.85f);
                    w *= r * (1 + 0.1f * MathF.Sin(u * MathF.Tau * 5 + seed + v * 6));
                    return new(cs * w, r * 1.75f * v, sn * w);
                });
        }
    }

    static void RubblePile(Sculpture s)
    {
        Rubble(s, default, 1.2f, 46);
        s.Skin = Ruined.Iron("#6a4a3a");
        for (var i = 0; i < 5; i++) s.Tube([new(s.Chance(-0.5f, 0.5f), 0.2f, s.Chance(-0.5f, 0.5f)), new(s.Chance(-0.6f, 0.6f), 0.8f, s.Chance(-0.6f, 0.6f)), new(s.Chance(-0.9f, 0.9f), 1.1f, s.Chance(-0.9f, 0.9f))], 0.015f, 3);
    }

    static void Junk(Sculpture s)
    {
        Rubble(s, default, 1.1f, 14, "#7e776c");
        using (s.At(0.4f, 0.25f, 0.3f, new(20, 40, 70))) Tyres.Tyre(s, 0.33f, 0.22f);
        using (s.At(-0.5f, 0.1f, -0.2f, new(0, 30, 62))) Drums.Drum(s, "#8e4a3c");
        s.Skin = Ruined.Sheet();
        using (s.At(0.1f, 0.6f, -0.5f, new(35, 20, 12))) s.Box(0, 0, 0, 1.2f, 0.03f, 0.8f, Faces.None, 0);
        using (s.At(-0.2f, 0.75f, 0.3f, new(-25, -50, 18))) s.Box(0, 0, 0, 0.9f, 0.03f, 0.6f, Faces.None, 0);
        Bags(s, new(0.7f, 0, -0.6f), 3, 0.3f);
    }

    /// <summary>Earth or sand that lies against something.</summary>
    public static void Mound(Sculpture s, float wide, float deep, float high, string colour)
    {
        var seed = s.Chance(0, 9);
        s.Skin = Ruined.Felt(colour);
        s.Surface(10, 5, (u, v) =>
        {
            var (sn, cs) = MathF.SinCos(-u * MathF.Tau);
            var r = (1 - v) * (1 + 0.12f * MathF.Sin(u * MathF.Tau * 3 + seed));
            return new(wide * r * cs, high * Maths.SmoothStep(0, 1, v) * (1 + 0.1f * MathF.Sin(u * MathF.Tau * 2 + seed) * (1 - v)), deep * r * sn);
        });
    }

    /// <summary>Broken stones in a heap.</summary>
    public static void Rubble(Sculpture s, Vector3 at, float spread, int count, string colour = "#8d8375")
    {
        for (var i = 0; i < count; i++)
        {
            s.Skin = i % 3 == 0 ? Ruined.Brick("#80503c") : Ruined.Concrete(colour);
            var r = spread * MathF.Sqrt(s.Chance());
            var a = s.Chance(0, 6.28f);
            var size = s.Chance(0.12f, 0.42f) * MathF.Min(1, spread + 0.4f);
            using (s.At(at.X + r * MathF.Cos(a), at.Y + size * 0.3f + 0.35f * (spread - r), at.Z + r * MathF.Sin(a), new(s.Chance(-40, 40), s.Chance(0, 360), s.Chance(-40, 40))))
                s.Box(0, 0, 0, size * 1.4f, size * 0.7f, size, Faces.None, 0.02f);
        }
    }
}
