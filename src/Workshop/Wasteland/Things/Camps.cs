namespace Reedhaven.Workshop;

/// <summary>Where people held out for a while.</summary>
static class Camps
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Tent_01",      Tent),
        ("td.TD_Container_01", Container),
        ("td.TD_Tower_01",     Tower),
    ];

    static void Tent(Sculpture s)
    {
        s.Skin = Ruined.Soft("#78795a");
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            s.Surface(5, 5, (u, v) => new(side * (1.45f * (1 - v) + 0.05f * MathF.Sin(u * 3.1f) * MathF.Sin(v * 3.1f)), 1.85f * v - 0.16f * MathF.Sin(v * 3.1f) * MathF.Sin(u * 3.1f), (u - 0.5f) * 3.3f), true);
        s.Surface(3, 3, (u, v) => new((u - 0.5f) * 2.9f * (1 - v), 1.85f * v, 1.6f), true);
        s.Skin = Ruined.Soft("#5c5c46");
        s.Surface(2, 3, (u, v) => new(-1.4f * (1 - v) * (1 - 0.6f * u), 1.8f * v, -1.62f - 0.25f * u * (1 - v)), true);
        s.Skin = Ruined.Wood();
        foreach (var z in (ReadOnlySpan<float>)[-1.62f, 1.62f]) s.Rod(new(0, 0, z), new(0, 1.95f, z), 0.03f, 5);
    }

    static void Container(Sculpture s)
    {
        s.Skin = Ruined.Painted("#8a4b35");
        s.Box(0, 1.3f, 0, 2.3f, 2.5f, 5.9f, Faces.Bottom, 0.01f);
        for (var i = 0; i < 19; i++) foreach (var x in (ReadOnlySpan<float>)[1, -1]) s.Box(x * 1.17f, 1.3f, (i - 9) * 0.31f, 0.06f, 2.3f, 0.15f, (x > 0 ? Faces.Left : Faces.Right) | Faces.Top | Faces.Bottom, 0.02f);
        foreach (var x in (ReadOnlySpan<float>)[1, -1]) foreach (var z in (ReadOnlySpan<float>)[1, -1]) s.Box(x * 1.15f, 1.3f, z * 2.95f, 0.15f, 2.6f, 0.15f);
        foreach (var x in (ReadOnlySpan<float>)[1, -1]) foreach (var y in (ReadOnlySpan<float>)[0.07f, 2.54f]) s.Box(x * 1.16f, y, 0, 0.13f, 0.13f, 5.9f);
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, -0.3f, 0.3f, 0.85f]) s.Rod(new(x, 0.1f, -3.0f), new(x, 2.5f, -3.0f), 0.03f, 5);
    }

    static void Tower(Sculpture s)
    {
        s.Skin = Ruined.Wood("#7d6a50");
        foreach (var x in (ReadOnlySpan<float>)[1, -1]) foreach (var z in (ReadOnlySpan<float>)[1, -1]) s.Beam(new(x * 1.35f, 0, z * 1.35f), new(x * 0.95f, 6.2f, z * 0.95f), 0.17f, 0.17f);
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
                for (var i = 0; i < 3; i++) { float a = 1.35f - 0.4f * i / 3, b = 1.35f - 0.4f * (i + 1) / 3, y = 0.2f + 1.45f * i; s.Beam(new(-a, y, -a), new(b, y + 1.4f, -b), 0.09f, 0.06f); s.Beam(new(-b, y + 1.4f, -b), new(b, y + 1.4f, -b), 0.09f, 0.09f); }
        s.Boards(0, 4.7f, 0, 2.5f, 0.07f, 2.5f, 9);
        for (var k = 0; k < 4; k++) using (s.Turned(90 * k)) if (k != 2) for (var i = 0; i < 4; i++) s.Box(0, 4.95f + 0.24f * i, -1.2f, 2.4f, 0.2f, 0.05f, Faces.None, 0.006f);
        s.Skin = Ruined.Sheet("#8a6a55");
        using (s.At(0, 6.55f, 0, new(9, 0, 0))) for (var i = 0; i < 3; i++) s.Box((i - 1) * 0.95f, 0.03f * (i & 1), 0, 1, 0.04f, 3, Faces.None, 0);
    }
}
