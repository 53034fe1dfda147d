/*
 * Paints one square landscape per world with Painting, in places from 0 to 1 across and up. Paint
 * covers what is already there, so each card is laid from the sky forward and the order of calls
 * decides what hides what. House, Bridge, Ruin and Lodge build their outlines from the place and
 * size they are given or from fixed curves. Shapes may reach beyond the edge, where Painting cuts
 * them off. Fixed seeds make a card come out the same each time.
 */
namespace Reedhaven.Workshop;

/// <summary>A small landscape for each world, by which the player knows it at a glance. The name stands in the lower left corner.</summary>
static class WorldCards
{
    const int Size = 384;

    [Piece("UI/world-island", Keep = true)]
    static Texture Town()
    {
        var p = new Painting(Size, Size, 11);
        p.Wash((0, "#e6dcc3"), (0.55f, "#f3ead3"), (1, "#c9d6cd"));
        p.Disc("#fdf3d8", new Vector2(0.3f, 0.84f), 0.075f, 0.8f);
        p.Hills("#b4c4b9", 0.5f, 0.78f, 3, 1);
        p.Hills("#8fa79b", 0.44f, 0.66f, 4, 2);
        // Canal, with the light of the sky in it
        p.Fill("#5b8f87", new(0.4f, 0.44f), new(0.6f, 0.44f), new(0.86f, 0), new(0.12f, 0));
        // A narrower strip at 0.7 strength, so the darker water still shows through and frames it
        // on both sides.
        p.Fill("#86b0a4", 0.7f, [new(0.46f, 0.44f), new(0.53f, 0.44f), new(0.56f, 0), new(0.36f, 0)]);
        House(p, 0.3f, 0.42f, 0.16f, 0.15f);
        House(p, 0.57f, 0.42f, 0.18f, 0.17f);
        // Comes after the two far houses and before the two near ones, which cover its ends at 0.2
        // and 0.8.
        Bridge(p);
        House(p, -0.06f, 0.22f, 0.3f, 0.3f);
        House(p, 0.74f, 0.18f, 0.34f, 0.34f);
        // Banks of cut stone
        p.Fill("#a79f8d", new(-0.1f, 0.22f), new(0.24f, 0.22f), new(0.12f, 0), new(-0.1f, 0));
        p.Fill("#a79f8d", new(0.74f, 0.18f), new(1.1f, 0.18f), new(1.1f, 0), new(0.86f, 0));
        // A boat under way
        p.Fill("#4a3a2e", new(0.43f, 0.12f), new(0.47f, 0.09f), new(0.63f, 0.09f), new(0.68f, 0.125f));
        p.Fill("#8a7a5a", new(0.49f, 0.11f), new(0.5f, 0.155f), new(0.6f, 0.155f), new(0.61f, 0.11f));
        return p.Develop("Town card");
    }

    /// <summary>White walls under a dark roof whose ends swing up.</summary>
    static void House(Painting p, float x, float y, float w, float h)
    {
        // The walls take 62 percent of the height and the roof the rest. For y 0.42 and h 0.15 the
        // wall ends at 0.513 and the ridge lies at 0.57.
        float wall = y + 0.62f * h, eave = 0.07f * w, ridge = y + h;
        p.Box("#f1ecdf", x, y, x + w, wall);
        p.Fill("#cfd3cd", 0.6f, [new(x + 0.72f * w, y), new(x + w, y), new(x + w, wall), new(x + 0.72f * w, wall)]);
        p.Box("#6b4632", x + 0.12f * w, y + 0.05f * h, x + 0.3f * w, y + 0.4f * h);
        p.Box("#7a5138", x + 0.42f * w, y + 0.2f * h, x + 0.64f * w, y + 0.44f * h);
        // One outline, from the left eave round to the ridge. The outer tips sit 0.07 h above the
        // wall top while the eaves between them dip 0.03 h below it, and the ridge is higher near
        // its ends than in the middle; these differences make the upward swing.
        p.Fill("#45484a",
            new(x - 1.9f * eave, wall + 0.07f * h), new(x - eave, wall - 0.03f * h), new(x + w + eave, wall - 0.03f * h), new(x + w + 1.9f * eave, wall + 0.07f * h),
            new(x + 0.9f * w, ridge - 0.05f * h), new(x + 0.94f * w, ridge + 0.04f * h), new(x + 0.5f * w, ridge - 0.02f * h), new(x + 0.06f * w, ridge + 0.04f * h), new(x + 0.1f * w, ridge - 0.05f * h));
        p.Disc("#c8402c", new Vector2(x + 0.36f * w, wall - 0.12f * h), 0.045f * h);
    }

    /// <summary>
    /// Collects one closed outline: 25 points over the top from left to right, then 25 round the
    /// opening from right to left. The second run must go backwards, or the outline would cross
    /// itself.
    /// </summary>
    static void Bridge(Painting p)
    {
        var stone = new List<Vector2>();
        for (var i = 0; i <= 24; i++)
        {
            var t = i / 24f;
            stone.Add(new Vector2(0.2f + 0.6f * t, 0.33f + 0.2f * MathF.Sin(t * MathF.PI)));
        }
        for (var i = 24; i >= 0; i--)
        {
            var a = i / 24f * MathF.PI;
            // The opening is an arch from 0.63 back to 0.37, its crown at 0.45. The top edge
            // reaches 0.53 there, which leaves 0.08 of stone.
            stone.Add(new Vector2(0.5f - 0.13f * MathF.Cos(a), 0.3f + 0.15f * MathF.Sin(a)));
        }
        // Its double in the water, then the bridge itself
        p.Fill("#3f6f69", 0.6f, [.. stone.Select(s => new Vector2(s.X, 0.6f - s.Y))]);
        p.Fill("#b9b2a0", [.. stone]);
        // The first 25 points are the top edge alone. Joined to themselves in reverse and 0.022
        // lower, they form a thin darker band along it.
        p.Fill("#948d7d", 0.7f, [.. stone.Take(25), .. stone.Take(25).Reverse().Select(s => s - new Vector2(0, 0.022f))]);
    }

    [Piece("UI/world-wasteland", Keep = true)]
    static Texture Wasteland()
    {
        var p = new Painting(Size, Size, 23);
        p.Wash((0, "#7a4c3a"), (0.38f, "#eaa763"), (0.55f, "#cf7448"), (1, "#4d3a48"));
        p.Disc("#f8d59a", new Vector2(0.6f, 0.46f), 0.1f, 0.85f);
        // What is left of the towers
        Ruin(p, "#7d5048", 0.3f, 0.14f, 0.64f, 1);
        Ruin(p, "#7d5048", 0.74f, 0.12f, 0.6f, 2);
        // The nearer towers are darker and come later, so they stand in front of the paler pair.
        Ruin(p, "#44302f", 0.02f, 0.24f, 0.86f, 3);
        Ruin(p, "#44302f", 0.84f, 0.22f, 0.74f, 4);
        // Rises above 0.2, where the outlines of the ruins end, and so hides their straight feet.
        p.Hills("#5d4334", 0.3f, 0.42f, 6, 1);
        // The road to the horizon, and where it has fallen in
        p.Fill("#4b4543", new(0.55f, 0.37f), new(0.6f, 0.37f), new(1.02f, 0), new(0.16f, 0));
        for (var i = 0; i < 4; i++)
        {
            float near = 0.02f + 0.09f * i, far = near + 0.045f;
            // Width shrinks with height, as distance would have it: from about 0.025 at the bottom
            // of the first dash to 0.003 at the top of the last. The 0.38 lies just beyond the
            // road's end at 0.37, so no dash comes down to nothing.
            p.Line("#c99a4e", Middle(near), Middle(far), 0.026f * (1 - near / 0.38f), 0.026f * (1 - far / 0.38f));
        }
        // Laid after the dashes, so that the break cuts through the paint on the road as well.
        p.Fill("#2b211f", new(0.36f, 0.17f), new(0.47f, 0.2f), new(0.56f, 0.175f), new(0.68f, 0.215f), new(0.79f, 0.19f), new(0.7f, 0.155f), new(0.6f, 0.135f), new(0.48f, 0.155f));
        p.Line("#2b211f", new(0.47f, 0.15f), new(0.38f, 0.04f), 0.014f, 0.003f);
        p.Line("#2b211f", new(0.66f, 0.2f), new(0.6f, 0.3f), 0.01f, 0.002f);
        // A dead street lamp
        p.Line("#2a2022", new(0.24f, 0.24f), new(0.27f, 0.66f), 0.016f, 0.011f);
        p.Line("#2a2022", new(0.27f, 0.66f), new(0.39f, 0.62f), 0.011f, 0.01f);
        return p.Develop("Wasteland card");

        // Halfway between the road's edges: 0.59 at the bottom, from 0.16 and 1.02, and 0.575 at
        // the horizon, from 0.55 and 0.6. If the road is moved, these must follow.
        static Vector2 Middle(float y) => new(Maths.Lerp(0.59f, 0.575f, y / 0.37f), y);
    }

    static void Ruin(Painting p, string colour, float x, float w, float top, int which)
    {
        var outline = new List<Vector2> { new(x + w, 0.2f), new(x, 0.2f) };
        // Nine points from left to right, each lowered from top by its own hash, make the broken
        // edge. They follow on from the lower left corner, so the outline closes without crossing.
        for (var i = 0; i <= 8; i++) outline.Add(new Vector2(x + w * i / 8, top - 0.16f * Noise.Hash(i, which, 5)));
        p.Fill(colour, [.. outline]);
        for (var row = 0; row < 7; row++)
            for (var column = 0; column < 3; column++)
            {
                float u = x + w * (0.16f + 0.27f * column), v = 0.4f + 0.055f * row;
                // Keeps windows below the jagged edge, with 0.17 just over the 0.16 that scales
                // the jags. A top of 0.64 leaves one row, a top of 0.86 five.
                if (v + 0.03f > top - 0.17f) continue;
                // The hash of row, column and ruin picks the few lit windows, so the same ones are
                // lit each time.
                p.Box(Noise.Hash(row, column, which) > 0.9f ? "#f0b25e" : "#2b2023", u, v, u + 0.15f * w, v + 0.028f);
            }
    }

    [Piece("UI/world-snowland", Keep = true)]
    static Texture Highland()
    {
        var p = new Painting(Size, Size, 37);
        // The lowest band starts at 0.3; below that Wash clamps to its plain colour, and the hills
        // cover it later.
        p.Wash((0.3f, "#d5e4e6"), (0.65f, "#8db6cf"), (1, "#4c80ad"));
        p.Hills("#9fb3c4", 0.38f, 0.68f, 4, 1);
        // The peak: lit from the left, blue on the other side
        p.Fill("#f6f4ee", new(0.08f, 0.3f), new(0.22f, 0.5f), new(0.31f, 0.58f), new(0.4f, 0.78f), new(0.48f, 0.92f), new(0.56f, 0.8f), new(0.66f, 0.68f), new(0.74f, 0.56f), new(0.95f, 0.3f));
        // Takes its outer corners from the right slope of the peak. The unsteadiness of an edge
        // depends only on its place and the seed, so both shapes waver alike there and no seam
        // shows.
        p.Fill("#8ba6c6", new(0.48f, 0.92f), new(0.56f, 0.8f), new(0.66f, 0.68f), new(0.74f, 0.56f), new(0.95f, 0.3f), new(0.55f, 0.3f), new(0.6f, 0.46f), new(0.51f, 0.58f), new(0.54f, 0.7f), new(0.47f, 0.78f));
        p.Fill("#b9cadd", new(0.4f, 0.78f), new(0.37f, 0.6f), new(0.42f, 0.5f), new(0.33f, 0.36f), new(0.28f, 0.46f), new(0.34f, 0.57f));
        p.Fill("#6b7686", new(0.2f, 0.47f), new(0.27f, 0.53f), new(0.25f, 0.4f), new(0.17f, 0.34f));
        p.Fill("#5d6f88", new(0.68f, 0.62f), new(0.75f, 0.52f), new(0.85f, 0.38f), new(0.74f, 0.4f));
        p.Hills("#8f9563", 0.28f, 0.44f, 3, 2);
        p.Hills("#a98f58", 0.12f, 0.32f, 3, 3);
        // From the farthest to the nearest: each later lodge stands lower and may cover those
        // behind it.
        Lodge(p, 0.55f, 0.33f, 0.15f, 0.13f);
        Lodge(p, 0.73f, 0.29f, 0.19f, 0.17f);
        Lodge(p, 0.36f, 0.25f, 0.19f, 0.16f);
        Lodge(p, 0.57f, 0.13f, 0.25f, 0.2f);
        // Flags for the wind to read
        string[] cloth = ["#2f6fb0", "#f3efe4", "#c23b2c", "#3f8f56", "#e3b33c"];
        Vector2 from = new(0.03f, 0.62f), to = new(0.62f, 0.5f);
        for (var i = 0; i < 14; i++)
        {
            // Each flag takes 72 percent of its share of the rope and the rest is the gap. Both
            // upper corners lie on the curve, so the flags tilt with it.
            Vector2 a = Rope(i / 14f), b = Rope((i + 0.72f) / 14f);
            p.Fill(cloth[i % 5], a, b, b - new Vector2(0.004f, 0.05f), a - new Vector2(-0.004f, 0.052f));
        }
        return p.Develop("Highland card");

        // The sag is nothing at both ends and greatest in the middle, 0.32 times a quarter, or
        // 0.08.
        Vector2 Rope(float t) => Vector2.Lerp(from, to, t) - new Vector2(0, 0.32f * t * (1 - t));
    }

    /// <summary>Whitewashed walls that lean inwards, a dark red band under a flat roof, black-framed windows.</summary>
    static void Lodge(Painting p, float x, float y, float w, float h)
    {
        var lean = 0.06f * w;
        p.Fill("#f0eadc", new(x, y), new(x + w, y), new(x + w - lean, y + h), new(x + lean, y + h));
        p.Fill("#c7c6c4", 0.7f, [new(x + 0.74f * w, y), new(x + w, y), new(x + w - lean, y + h), new(x + 0.73f * w, y + h)]);
        // Set in by only 0.7 of the lean, while the wall behind is already in by 0.82 of it at the
        // band's foot, so the band juts out a little.
        p.Box("#7c2d25", x + 0.7f * lean, y + 0.82f * h, x + w - 0.7f * lean, y + h);
        p.Box("#d9a63e", x + 0.6f * lean, y + 0.98f * h, x + w - 0.6f * lean, y + 1.03f * h);
        for (var row = 0; row < 2; row++)
            for (var column = 0; column < 3; column++)
            {
                float u = x + w * (0.17f + 0.26f * column), v = y + h * (0.14f + 0.34f * row), d = 0.1f * w;
                // The foot is wider than the top by 0.012 w on either side. The upper row ends at
                // 0.68 h, clear of the band that begins at 0.82 h.
                p.Fill("#33292a", new(u - 0.012f * w, v), new(u + d + 0.012f * w, v), new(u + d, v + 0.2f * h), new(u, v + 0.2f * h));
            }
    }
}
