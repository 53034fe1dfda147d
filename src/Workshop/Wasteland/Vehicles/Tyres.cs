namespace Reedhaven.Workshop;

/// <summary>Tyres, on their wheels and off them.</summary>
static class Tyres
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.tyre-single", s => { using (s.At(0, 0.12f, 0)) Tyre(s, 0.33f, 0.22f, false); }),
        ("apoc.tyre-stack",  Stack),
        ("apoc.tyre-pile",   Pile),
    ];

    static void Stack(Sculpture s)
    {
        for (var i = 0; i < 4; i++) using (s.At(s.Chance(-0.05f, 0.05f), 0.12f + 0.23f * i, s.Chance(-0.05f, 0.05f), new(s.Chance(-2, 2), 0, 0))) Tyre(s, 0.33f, 0.22f, false);
    }

    static void Pile(Sculpture s)
    {
        for (var i = 0; i < 13; i++) using (s.At((i % 3 - 1) * 0.6f + s.Chance(-0.1f, 0.1f), 0.13f + 0.22f * (i / 5), (i / 3 % 3 - 1) * 0.42f, new(s.Chance(-14, 14), 0, s.Chance(-14, 14)))) Tyre(s, 0.33f, 0.22f, false);
    }

    /// <summary>A wheel on its axle. Without air the tyre spreads and the rim comes down into it.</summary>
    public static void Wheel(Sculpture s, float x, float z, float radius, bool flat = false, float wide = 0.2f)
    {
        var side = MathF.Sign(x);
        var since = s.VertexCount;
        using (s.At(x, radius * (flat ? 0.78f : 1), z, new(0, 0, -90 * side))) Tyre(s, radius, wide);
        if (!flat) return;
        var floor = s.Frame.Point(default).Y;
        s.Warp(since, p => p.Y < floor + 0.004f ? new(p.X + (p.X - s.Frame.Point(new(x, 0, z)).X) * 0.35f, floor + 0.004f, p.Z) : p);
    }

    /// <summary>A tyre with its rim, lying around the vertical axis, its good side up.</summary>
    public static void Tyre(Sculpture s, float radius, float wide, bool rim = true)
    {
        s.Skin = Ruined.Rubber;
        s.Turn(14, (radius * 0.62f, -wide / 2), (radius * 0.95f, -wide / 2), (radius, -wide * 0.32f), (radius, wide * 0.32f), (radius * 0.95f, wide / 2), (radius * 0.62f, wide / 2));
        if (rim) Rim(s, radius, wide);
        else s.Turn(10, (radius * 0.62f, wide / 2), (radius * 0.6f, -wide / 2));
    }

    /// <summary>The steel disc of a wheel for a tyre of that radius.</summary>
    public static void Rim(Sculpture s, float radius, float wide)
    {
        s.Skin = Ruined.Iron("#7d7a74");
        s.Turn(10, (radius * 0.64f, wide * 0.48f), (radius * 0.56f, wide * 0.42f), (radius * 0.50f, wide * 0.16f), (radius * 0.24f, wide * 0.24f), (radius * 0.16f, wide * 0.34f), (0.001f, wide * 0.36f));
    }
}
