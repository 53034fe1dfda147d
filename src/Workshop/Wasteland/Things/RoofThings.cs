namespace Reedhaven.Workshop;

/// <summary>What was put on roofs.</summary>
static class RoofThings
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("fab.SM_Satellite_01",          Dish),
        ("city.rooftop-air-conditioner", RoofAir),
        ("fab.SM_Solar_Panel",           Solar),
    ];

    static void Dish(Sculpture s)
    {
        s.Skin = Ruined.Iron();
        s.Rod(new(0, 0, 0), new(0, 0.8f, 0), 0.035f, 6);
        s.Skin = Ruined.Painted("#b9b7ac");
        using (s.In(Matrix4x4.TRS(new(0, 0.85f, -0.05f), Rotation.Euler(-55, 0, 0), Vector3.One))) { s.Turn(14, (0.001f, 0), (0.3f, 0.05f), (0.56f, 0.19f), (0.57f, 0.2f), (0.3f, 0.07f), (0.001f, 0.02f)); s.Rod(new(0, 0, 0), new(0.1f, 0.5f, 0), 0.015f, 4, true); }
    }

    static void RoofAir(Sculpture s)
    {
        Cabinets.Cabinet(s, 1.55f, 1.05f, 1.15f, "#a8a89c", 2);
        s.Skin = Ruined.Dark;
        using (s.At(0, 1.055f, 0)) { s.Disc(0.42f, 0, 14); s.Skin = Ruined.Iron(); s.Turn(14, (0.46f, 0), (0.46f, 0.07f), (0.42f, 0.07f), (0.42f, 0)); for (var i = 0; i < 4; i++) using (s.Turned(90 * i + 20)) s.Box(0.2f, 0.02f, 0, 0.38f, 0.01f, 0.13f, Faces.Bottom, 0); }
    }

    static void Solar(Sculpture s)
    {
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f]) { s.Rod(new(x, 0, 0.45f), new(x, 1, 0.45f), 0.025f, 4); s.Rod(new(x, 0, -0.45f), new(x, 0.35f, -0.45f), 0.025f, 4); }
        using (s.At(0, 0.7f, 0, new(-36, 0, 0)))
        {
            s.Box(0, 0, 0, 1.9f, 0.05f, 1.15f, Faces.None, 0.01f);
            s.Skin = Ruined.Plastic("#27364a");
            for (var i = 0; i < 6; i++) for (var k = 0; k < 3; k++) s.Box((i - 2.5f) * 0.305f, 0.028f, (k - 1) * 0.365f, 0.29f, 0.01f, 0.35f, Faces.Bottom, 0);
        }
    }
}
