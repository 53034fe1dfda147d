namespace Reedhaven.Workshop;

/// <summary>Crates, pallets, and what is packed on them.</summary>
static class Crates
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.wooden-crate",      s => Crate(s, 1, 0.9f, 1)),
        ("apoc.pallet",            s => Pallet(s)),
        ("apoc.crate-stack",       Stack),
        ("fab.SM_PaletteBoxes_01", Boxes),
    ];

    static void Crate(Sculpture s, float w, float h, float d, string wood = "#8f7a58")
    {
        s.Skin = Ruined.Wood(wood).Darker(0.25f);
        s.Box(0, h / 2, 0, w - 0.06f, h - 0.03f, d - 0.06f, Faces.Bottom, 0);
        s.Skin = Ruined.Wood(wood);
        foreach (var z in (ReadOnlySpan<float>)[-1, 1])
        {
            for (var i = 0; i < 4; i++) s.Box(0, h * (i + 0.5f) / 4, z * (d / 2 - 0.02f), w, h / 4 - 0.02f, 0.03f, z > 0 ? Faces.Back : Faces.Front, 0.006f);
            foreach (var x in (ReadOnlySpan<float>)[-1, 1]) s.Box(x * (w / 2 - 0.05f), h / 2, z * (d / 2 + 0.01f), 0.1f, h, 0.03f, Faces.Bottom, 0.006f);
        }
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            for (var i = 0; i < 4; i++) s.Box(x * (w / 2 - 0.02f), h * (i + 0.5f) / 4, 0, 0.03f, h / 4 - 0.02f, d - 0.02f, Faces.None, 0.006f);
        for (var i = 0; i < 4; i++) s.Box(w * ((i + 0.5f) / 4 - 0.5f), h, 0, w / 4 - 0.02f, 0.03f, d, Faces.Bottom, 0.006f);
    }

    static void Pallet(Sculpture s, float y = 0)
    {
        s.Skin = Ruined.Wood();
        for (var i = 0; i < 3; i++) s.Box(0, y + 0.05f, (i - 1) * 0.42f, 1.2f, 0.08f, 0.09f, Faces.None, 0.006f);
        for (var i = 0; i < 7; i++) if (s.Chance() < 0.9f) s.Box((i - 3) * 0.18f, y + 0.115f, 0, 0.13f, 0.03f, 1, Faces.None, 0.005f);
    }

    static void Stack(Sculpture s)
    {
        using (s.At(-0.45f, 0, 0.2f, new(0, 8, 0))) Crate(s, 0.85f, 0.95f, 0.85f);
        using (s.At(0.48f, 0, -0.2f, new(0, -13, 0))) Crate(s, 0.9f, 0.85f, 0.9f, "#7e6f57");
        using (s.At(-0.1f, 0.95f, 0, new(0, 25, 0))) Crate(s, 0.8f, 0.8f, 0.8f);
    }

    static void Boxes(Sculpture s)
    {
        Pallet(s);
        for (var i = 0; i < 10; i++)
        {
            s.Skin = Ruined.Soft(i % 2 == 0 ? "#a98a5f" : "#9a7d58");
            using (s.At((i % 2 - 0.5f) * 0.56f, 0.14f + i / 4 * 0.42f, (i / 2 % 2 - 0.5f) * 0.48f, new(0, s.Chance(-6, 6), 0))) s.Block(0, 0, 0, 0.5f, 0.4f, 0.44f);
        }
    }
}
