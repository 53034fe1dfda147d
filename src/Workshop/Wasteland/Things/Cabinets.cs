namespace Reedhaven.Workshop;

/// <summary>Boxes with doors: machines and bins.</summary>
static class Cabinets
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.electrical-cabinet", s => Cabinet(s, 0.9f, 1.5f, 0.5f, "#76806f", 2)),
        ("apoc.fridge-tall",        s => Cabinet(s, 0.78f, 1.85f, 0.7f, "#cfc9b8", 1, false)),
        ("apoc.dumpster",           Dumpster),
        ("apoc.wheelie-bin-green",  Wheelie),
    ];

    public static void Cabinet(Sculpture s, float w, float h, float d, string paint, int doors = 1, bool vents = true)
    {
        s.Skin = Ruined.Painted(paint);
        s.Block(0, 0.05f, 0, w, h - 0.05f, d, Faces.Bottom, 0.03f);
        s.Skin = Ruined.Dark;
        s.Block(0, 0, 0, w * 0.92f, 0.06f, d * 0.9f, Faces.Top | Faces.Bottom, 0);
        for (var i = 0; i < doors; i++)
        {
            float each = w / doors, x = each * (i + 0.5f) - w / 2;
            s.Skin = Ruined.Painted(paint).Darker(0.1f);
            s.Box(x, h * 0.52f, -d / 2 - 0.01f, each - 0.07f, h * 0.8f, 0.03f, Faces.Front, 0.01f);
            s.Skin = Ruined.Dark;
            if (vents) for (var k = 0; k < 4; k++) s.Box(x, h * (0.72f + 0.045f * k), -d / 2 - 0.027f, each * 0.5f, 0.02f, 0.01f, Faces.Front, 0);
            s.Box(x + each * 0.33f, h * 0.5f, -d / 2 - 0.03f, 0.03f, 0.12f, 0.03f, Faces.Front, 0);
        }
    }

    static void Dumpster(Sculpture s)
    {
        s.Skin = Ruined.Painted("#4f6f5a");
        var since = s.VertexCount;
        s.Surface(8, 4, (u, v) => new(2.05f * (0.5f - u), 0.14f + v, -0.6f));
        s.Dent(since, new(0.45f, 0.5f, -0.6f), 0.55f, new(0, 0, 0.14f));
        s.Block(0, 0.14f, 0, 2.05f, 1.0f, 1.2f, Faces.Bottom | Faces.Back, 0.03f);
        for (var i = 0; i < 5; i++) s.Block((i - 2) * 0.46f, 0.2f, -0.62f, 0.07f, 0.9f, 0.06f, Faces.Front, 0.01f);
        s.Skin = Ruined.Plastic("#3d3b37");
        using (s.At(-0.52f, 1.16f, 0.6f, new(14, 0, 0))) s.Box(0, 0.02f, -0.62f, 1.0f, 0.05f, 1.25f, Faces.None, 0.015f);
        // The other lid hangs down behind.
        using (s.At(0.52f, 1.14f, 0.63f, new(3, 0, 4))) s.Box(0, -0.55f, 0, 1.0f, 1.1f, 0.05f, Faces.None, 0.015f);
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, 0.85f]) foreach (var z in (ReadOnlySpan<float>)[-0.42f, 0.42f]) s.Rod(new(x - 0.04f, 0.08f, z), new(x + 0.04f, 0.08f, z), 0.08f, 8, true);
        Heaps.Bags(s, new(0.5f, 1.05f, 0), 3, 0.3f);
    }

    static void Wheelie(Sculpture s)
    {
        s.Skin = Ruined.Plastic("#4a6b52");
        s.Surface(1, 1, (u, v) => new(Maths.Lerp(0.24f, 0.29f, v) * (1 - 2 * u), 0.08f + 0.9f * v, -Maths.Lerp(0.24f, 0.34f, v)));
        foreach (var k in (ReadOnlySpan<int>)[1, 2, 3]) using (s.Turned(90 * k)) { var (a, b, c, d) = k == 2 ? (0.24f, 0.29f, 0.24f, 0.34f) : (0.24f, 0.34f, 0.24f, 0.29f); s.Surface(1, 1, (u, v) => new(Maths.Lerp(a, b, v) * (1 - 2 * u), 0.08f + 0.9f * v, -Maths.Lerp(c, d, v))); }
        using (s.At(0, 0.99f, 0.33f, new(s.Chance(0, 8), 0, 0))) s.Box(0, 0.03f, -0.35f, 0.62f, 0.06f, 0.74f, Faces.None, 0.02f);
        using (s.At(0, 0, 0)) { foreach (var x in (ReadOnlySpan<float>)[-0.27f, 0.27f]) { s.Skin = Ruined.Rubber; s.Rod(new(x - 0.03f, 0.1f, 0.25f), new(x + 0.03f, 0.1f, 0.25f), 0.1f, 9, true); } }
    }
}
