namespace Reedhaven.Workshop;

/// <summary>Lamps, signs and poles along the roads.</summary>
static class Poles
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.street-lamp",            StreetLamp),
        ("fab.SM_Electric_Pole_01",     ElectricPole),
        ("apoc.stop-sign",              StopSign),
        ("apoc.traffic-light-standing", Traffic),
    ];

    static void Pole(Sculpture s, float height, float radius, Skin skin)
    {
        s.Skin = skin;
        s.Rod(new(0, 0, 0), new(0, height, 0), radius, 8, false, 0.65f);
        s.Turn(8, (radius * 1.7f, 0), (radius * 1.6f, 0.12f), (radius, 0.3f));
    }

    static void StreetLamp(Sculpture s)
    {
        Pole(s, 5.7f, 0.1f, Ruined.Painted("#5c6a62"));
        s.Tube([new(0, 5.6f, 0), new(0, 5.88f, -0.2f), new(0, 5.95f, -0.75f)], 0.05f, 5);
        s.Box(0, 5.9f, -0.62f, 0.28f, 0.12f, 0.78f, Faces.Bottom, 0.03f);
        s.Skin = Ruined.Lamp("#e4d9b8");
        s.Box(0, 5.83f, -0.66f, 0.2f, 0.05f, 0.46f, Faces.Top, 0);
    }

    static void ElectricPole(Sculpture s)
    {
        Pole(s, 7.6f, 0.12f, Ruined.Wood("#6f5d47"));
        s.Beam(new(-0.95f, 6.9f, 0), new(0.95f, 6.86f, 0), 0.12f, 0.12f);
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, -0.4f, 0.4f, 0.85f]) { s.Skin = Ruined.Plastic("#8f9a94"); s.Rod(new(x, 6.95f, 0), new(x, 7.13f, 0), 0.045f, 5, true); }
        s.Skin = Ruined.Rubber;
        s.Tube([new(0.85f, 7.1f, 0), new(1.0f, 5.4f, 0.1f), new(0.9f, 4.1f, 0.25f)], 0.015f, 3);
    }

    static void StopSign(Sculpture s)
    {
        Pole(s, 2.3f, 0.035f, Ruined.Iron("#8a8880"));
        s.Skin = Ruined.Painted("#a33a2c");
        using var plate = s.At(0, 2.02f, -0.05f, new(-90, 0, 0));
        using var corners = s.Turned(22.5f);
        s.Disc(0.38f, 0, 8);
        s.Disc(0.38f, -0.03f, 8, false);
        s.Skin = Ruined.Painted("#d9d4c4");
        s.Turn(8, (0.38f, 0.001f), (0.35f, 0.004f));
    }

    static void Traffic(Sculpture s)
    {
        Pole(s, 4.3f, 0.07f, Ruined.Painted("#595b50"));
        s.Skin = Ruined.Painted("#6d6a3c");
        s.Tube([new(0, 4.2f, 0), new(0, 4.32f, -0.4f), new(0, 4.3f, -0.95f)], 0.045f, 6);
        s.Box(0, 3.85f, -0.95f, 0.46f, 0.98f, 0.22f, Faces.None, 0.03f);
        foreach (var (y, c) in ((float, string)[])[(0.3f, "#8a2f24"), (0, "#a3752c"), (-0.3f, "#3d7a55")])
        {
            s.Skin = Ruined.Lamp(c);
            using var lamp = s.At(0, 3.85f + y, -1.065f, new(-90, 0, 0));
            s.Disc(0.11f, 0, 10);
            s.Skin = Ruined.Dark;
            s.Turn(10, (0.13f, 0), (0.13f, 0.1f));
        }
    }
}
