namespace Reedhaven.Workshop;

/// <summary>Stone for large courtyards. The game gives it its colour.</summary>
static class Garden
{
    /// <summary>A lion that sits on a plinth, one paw on a ball. It looks to −z.</summary>
    [Piece("Garden/Lion1", Name = "Lion1")]
    static void Lion(Sculpture s)
    {
        s.Unmapped = true;
        s.Skin = Skin.Granite;
        s.Block(0, 0, 0, 0.5f, 0.08f, 0.66f);
        s.Block(0, 0.08f, 0, 0.42f, 0.14f, 0.58f);
        s.Block(0, 0.22f, 0, 0.48f, 0.05f, 0.64f);
        s.Carve(new(-0.26f, 0.26f, -0.34f), new(0.26f, 1.08f, 0.32f), 0.026f, p =>
        {
            // Haunches, back and chest
            var d = Ball(p, new(0, 0.44f, 0.12f), new(0.19f, 0.18f, 0.17f));
            d = Sculpture.Melt(d, Ball(p, new(0, 0.6f, -0.02f), new(0.15f, 0.24f, 0.16f)), 0.07f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                d = Sculpture.Melt(d, Ball(p, new(side * 0.15f, 0.37f, 0.06f), new(0.07f, 0.11f, 0.15f)), 0.03f);
                d = Sculpture.Melt(d, Sculpture.Limb(p, new(side * 0.1f, 0.62f, -0.12f), new(side * 0.12f, 0.32f, -0.19f), 0.045f, 0.045f), 0.03f);
                d = Sculpture.Melt(d, Ball(p, new(side * 0.12f, 0.295f, -0.23f), new(0.055f, 0.04f, 0.07f)), 0.02f);
            }
            // The ball under its right paw
            d = MathF.Min(d, Ball(p, new(0.13f, 0.32f, -0.24f), new(0.068f, 0.068f, 0.068f)));

            // Head in its curled mane, brow, snout and ears
            var curls = 0.012f * MathF.Sin(42 * p.X) * MathF.Sin(42 * p.Y) * MathF.Sin(42 * p.Z);
            d = Sculpture.Melt(d, Ball(p, new(0, 0.84f, -0.04f), new(0.18f, 0.19f, 0.16f)) + curls, 0.03f);
            d = Sculpture.Melt(d, Ball(p, new(0, 0.84f, -0.15f), new(0.11f, 0.1f, 0.1f)), 0.02f);
            d = Sculpture.Melt(d, Ball(p, new(0, 0.79f, -0.235f), new(0.075f, 0.05f, 0.06f)), 0.015f);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                d = Sculpture.Melt(d, Ball(p, new(side * 0.05f, 0.875f, -0.225f), new(0.035f, 0.025f, 0.03f)), 0.01f);
                d = Sculpture.Melt(d, Ball(p, new(side * 0.13f, 0.99f, -0.05f), new(0.035f, 0.05f, 0.025f)), 0.015f);
            }
            // Its mouth, and the tail along its back
            d = Sculpture.Pierce(d, Ball(p, new(0, 0.755f, -0.29f), new(0.05f, 0.014f, 0.06f)), 0.01f);
            return Sculpture.Melt(d, Ball(p, new(0, 0.58f, 0.21f), new(0.06f, 0.16f, 0.05f)) + curls, 0.02f);
        });
    }

    /// <summary>A low round bed with a moulded rim, filled with earth.</summary>
    [Piece("Garden/Flowerbed1", Name = "Flowerbed1")]
    static void Flowerbed(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Turn(20, (0.5f, 0), (0.5f, 0.06f), (0.45f, 0.09f), (0.45f, 0.26f), (0.5f, 0.3f), (0.5f, 0.36f), (0.42f, 0.36f), (0.42f, 0.3f));
        s.Disc(0.43f, 0.3f, 20);
    }

    static float Ball(Vector3 p, Vector3 centre, Vector3 radii) => (((p - centre) / radii).Length() - 1) * MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
}
