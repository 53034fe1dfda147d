namespace Reedhaven.Workshop;

/// <summary>
/// What gives shade to a trade. The game shows the stall at full size and the awning and the canopy at half,
/// so those two are modelled twice as large; under each a person stands and a table fits.
/// </summary>
static class Stands
{
    static readonly Skin Pole = Skin.Wood("#6f4c30");

    /// <summary>A market stall: four posts, a tiled-looking board roof with a fringe of cloth, a shelf at the back; the roof falls to the back.</summary>
    [Piece("Goods/Stall")]
    static void Stall(Sculpture s)
    {
        s.Skin = Pole;
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Block(x * 1.34f, 0, 0.55f, 0.09f, 2.36f, 0.09f, Faces.Bottom | Faces.Top);
            s.Block(x * 1.34f, 0, -0.6f, 0.09f, 2.04f, 0.09f, Faces.Bottom | Faces.Top);
            s.Beam(new(x * 1.34f, 2.42f, 0.76f), new(x * 1.34f, 2, -0.76f), 0.08f, 0.09f);
            s.Beam(new(x * 1.32f, 2.0f, 0.55f), new(x * 1.02f, 2.34f, 0.55f), 0.05f, 0.05f, Vector3.UnitZ, Faces.Ends);
        }
        s.Beam(new(-1.42f, 2.38f, 0.58f), new(1.42f, 2.38f, 0.58f), 0.07f, 0.09f);
        s.Box(0, 1.15f, -0.6f, 2.6f, 0.05f, 0.3f, Faces.Ends);
        // Roof of split bamboo, and the sheet that hangs at the front
        s.Skin = Skin.Mat("#b59a64");
        s.Surface(3, 2, (u, v) => new((u - 0.5f) * 3, Maths.Lerp(2.54f, 2.08f, v) + 0.03f * MathF.Sin(u * 9), Maths.Lerp(0.86f, -0.9f, v)));
        s.Skin = Skin.Mat("#8c744a");
        s.Surface(3, 2, (u, v) => new((0.5f - u) * 3, Maths.Lerp(2.51f, 2.05f, v), Maths.Lerp(0.86f, -0.9f, v)));
        s.Skin = Skin.Cloth("#a8463a");
        s.Hanging(new(-1.46f, 2.53f, 0.87f), new(1.46f, 2.53f, 0.87f), 0.3f, 5, 0.025f);
    }

    /// <summary>A lean-to of mats on bamboo, higher at the front.</summary>
    [Piece("Goods/Awning")]
    static void Awning(Sculpture s)
    {
        using var _ = s.At(0, 0, 0, scale: 2);
        s.Skin = Skin.Bamboo;
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Rod(new(x * 1.36f, 0, 0.74f), new(x * 1.36f, 2.5f, 0.74f), 0.045f, 5);
            s.Rod(new(x * 1.36f, 0, -0.74f), new(x * 1.36f, 2.1f, -0.74f), 0.045f, 5);
            s.Rod(new(x * 1.36f, 2.06f, -0.86f), new(x * 1.36f, 2.52f, 0.92f), 0.035f, 4);
        }
        s.Rod(new(-1.5f, 2.44f, 0.74f), new(1.5f, 2.44f, 0.74f), 0.035f, 4);
        s.Rod(new(-1.5f, 2.06f, -0.74f), new(1.5f, 2.06f, -0.74f), 0.035f, 4);
        s.Skin = Skin.Mat("#a98f5c");
        s.Surface(6, 3, (u, v) => Sheet(u, v), true);
        s.Skin = Skin.Cloth("#4c5b6d");
        s.Hanging(new(-1.46f, 2.5f, 0.95f), new(1.46f, 2.5f, 0.95f), 0.26f, 4, 0.02f);

        // The mats sag between the rafters.
        static Vector3 Sheet(float u, float v) =>
            new((u - 0.5f) * 3, Maths.Lerp(2.58f, 2.12f, v) - 0.07f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI), Maths.Lerp(0.95f, -0.9f, v));
    }

    /// <summary>A cloth canopy over four poles, its corners tied down.</summary>
    [Piece("Goods/Canopy")]
    static void Canopy(Sculpture s)
    {
        using var _ = s.At(0, 0, 0, scale: 2);
        s.Skin = Skin.Bamboo;
        foreach (var x in (ReadOnlySpan<float>)[-1, 1])
            foreach (var z in (ReadOnlySpan<float>)[-1, 1])
                s.Rod(new(x * 1.3f, 0, z * 0.86f), new(x * 1.3f, 2.12f, z * 0.86f), 0.04f, 5);
        s.Rod(new(-1.3f, 2.5f, 0), new(1.3f, 2.5f, 0), 0.035f, 4);
        s.Skin = Skin.Cloth("#d9d0bc");
        s.Surface(8, 6, (u, v) => Sheet(u, v), true);
        s.Skin = Skin.Cloth("#b3543e");
        s.Hanging(new(-1.42f, 2.1f, 0.96f), new(1.42f, 2.1f, 0.96f), 0.2f, 4, 0.02f);

        static Vector3 Sheet(float u, float v)
        {
            float a = 2 * u - 1, b = MathF.Abs(2 * v - 1);
            return new(a * 1.45f, 2.58f - 0.5f * b - 0.1f * MathF.Sin(b * MathF.PI) - 0.04f * (1 - a * a) * b, (1 - 2 * v) * 0.98f);
        }
    }

    /// <summary>An open oil-paper umbrella on its stand.</summary>
    [Piece("Goods/Umbrella")]
    static void Umbrella(Sculpture s)
    {
        s.Skin = Skin.Bamboo;
        s.Rod(new(0, 0, 0), new(0, 2.28f, 0), 0.03f, 5);
        s.Skin = Skin.Granite;
        s.Turn(8, (0.22f, 0), (0.2f, 0.1f), (0.05f, 0.12f));
        s.Skin = Skin.Mat("#c4883f");
        s.Turn(16, (1.15f, 1.78f), (0.6f, 2.06f), (0.08f, 2.26f), (0.001f, 2.28f));
        s.Skin = Skin.Mat("#8f5f2c");
        s.Turn(16, (0.001f, 2.24f), (0.6f, 2.03f), (1.15f, 1.77f));
        s.Skin = Skin.Cloth("#8a2f24");
        s.Turn(16, (1.156f, 1.774f), (1.04f, 1.84f));
        s.Skin = Skin.Bamboo;
        for (var i = 0; i < 8; i++)
            using (s.Turned(45 * i)) s.Rod(new(0, 1.75f, 0.02f), new(0, 2.0f, 0.62f), 0.009f, 3);
    }
}
