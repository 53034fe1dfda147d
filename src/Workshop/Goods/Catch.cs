/*
 * Models fish, shells, squid, dried wares and a noodle bowl on a Sculpture, one method for each
 * Piece key. Tray lays the boards and bed that FishTray, CaseShell and Fields then fill, so
 * contents are placed above its bed at 0.045. Fish draws in its own scaled frame, and its callers
 * set only place, yaw, length and colour. Skin carries over from one shape to the next, so code
 * that follows Fish or Tray chooses its own again.
 */
namespace Reedhaven.Workshop;

/// <summary>What river, sea and kitchen give: fish, dried wares, noodles. Metres.</summary>
static class Catch
{
    /// <summary>A tray of carp on wet leaves.</summary>
    [Piece("Goods/FishTray")]
    static void FishTray(Sculpture s)
    {
        Tray(s, 0.62f, 0.44f, "#7e8f5a");
        // Odd fish are turned by 172 degrees instead of 8, so heads and tails alternate across the
        // tray.
        for (var i = 0; i < 4; i++)
            Fish(s, s.Chance(-0.02f, 0.02f), 0.085f, (i - 1.5f) * 0.098f, i % 2 == 0 ? 8 : 172, 0.46f, i % 2 == 0 ? "#8fa0a3" : "#a98f78");
    }

    /// <summary>Split fish drying on a bamboo rack.</summary>
    [Piece("Goods/HangFish")]
    static void HangFish(Sculpture s)
    {
        s.Skin = Skin.Bamboo;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The two legs on a side cross at a height of about 1.01, leaving a small fork above
            // in which the bar at 1.1 lies.
            s.Rod(new(side * 0.5f, 0, 0.2f), new(side * 0.47f, 1.16f, -0.03f), 0.018f, 4);
            s.Rod(new(side * 0.5f, 0, -0.2f), new(side * 0.47f, 1.16f, 0.03f), 0.018f, 4);
        }
        s.Rod(new(-0.58f, 1.1f, 0), new(0.58f, 1.1f, 0), 0.016f, 4);
        for (var i = 0; i < 5; i++)
        {
            var x = (i - 2) * 0.19f;
            // The outer frame turns the fish about its cord; the inner one stands it upright, head
            // up. Kept apart, the random yaw stays a turn about the vertical.
            using (s.At(x, 0.78f, 0, new Vector3(0, 90 + s.Chance(-25, 25), 0)))
            using (s.At(0, 0, 0, new Vector3(0, 0, 90)))
                Fish(s, 0, 0, 0, 0, 0.44f, i % 2 == 0 ? "#b08a5e" : "#a07a58");
            // Fish has left its dark fin skin set, and its frames are closed, so the cord picks a
            // new skin and uses the rack's coordinates.
            s.Skin = Skin.Rope("#8a7450");
            s.Rod(new(x, 0.99f, 0), new(x, 1.1f, 0), 0.005f, 3);
        }
    }

    /// <summary>A case of dried prawns, mushrooms and dates in four fields.</summary>
    [Piece("Goods/CaseDried")]
    static void CaseDried(Sculpture s) => Fields(s, "#c7693a", "#6f5138", "#8f2f24", "#c9a25a");

    /// <summary>A case of shells and clams.</summary>
    [Piece("Goods/CaseShell")]
    static void CaseShell(Sculpture s)
    {
        Tray(s, 0.52f, 0.4f, "#b8b09a");
        // Fills a grid five wide, row by row: i = 13 falls in column 3 of row 2, leaving the last
        // of 15 places empty.
        for (var i = 0; i < 14; i++)
        {
            s.Skin = Skin.Glaze((i % 3) switch { 0 => "#d9cfb8", 1 => "#b99a86", _ => "#8f8f92" });
            using (s.At((i % 5 - 2) * 0.092f + s.Chance(-0.015f, 0.015f), 0.075f, (i / 5 - 1) * 0.105f + s.Chance(-0.015f, 0.015f), new Vector3(s.Chance(-25, 25), s.Chance(0, 360), 0)))
                s.Turn(6, (0.05f, 0), (0.036f, 0.022f), (0.001f, 0.034f));
        }
    }

    /// <summary>Squid hung by their heads from a standing cross of bamboo.</summary>
    [Piece("Goods/DriedSquid")]
    static void DriedSquid(Sculpture s)
    {
        s.Skin = Skin.Bamboo;
        s.Rod(new(0, 0, 0), new(0, 1.25f, 0), 0.02f, 5, true);
        s.Rod(new(-0.42f, 1.16f, 0), new(0.42f, 1.16f, 0), 0.014f, 4);
        // Three feet at 30, 150 and 270 degrees slope from the pole down to the ground.
        for (var k = 0; k < 3; k++)
            using (s.Turned(120 * k + 30)) s.Rod(new(0, 0.03f, 0), new(0, 0, 0.24f), 0.016f, 4);
        foreach (var x in (ReadOnlySpan<float>)[-0.34f, -0.14f, 0.14f, 0.34f])
            using (s.At(x, 1.14f, 0, new Vector3(0, s.Chance(-20, 20), 0)))
            {
                // The width jumps at v = 0.3 from the fin to the narrower body. The five rows of
                // points come out 0.02, 0.22, 0.13, 0.12 and 0.11 wide.
                s.Skin = Skin.Plaster("#c98f66");
                // Body like a spear head, then the arms
                s.Surface(2, 4, (u, v) => new((u - 0.5f) * (v < 0.3f ? 0.24f * v / 0.3f + 0.02f : 0.15f - 0.04f * v), -0.42f * v, 0.015f * MathF.Sin(u * MathF.PI)), true);
                // The arms start at -0.42, where the body ends, and spread from 0.03 to 0.06
                // apart. The function captures i itself, so it has to run before the loop moves
                // on.
                for (var i = -1; i <= 1; i++)
                    s.Surface(1, 2, (u, v) => new(i * 0.03f * (1 + v) + (u - 0.5f) * 0.02f * (1.2f - v), -0.42f - 0.2f * v, 0.012f * i * v), true);
            }
    }

    /// <summary>A bowl of noodles with greens and an egg, chopsticks across.</summary>
    [Piece("Goods/Noodles")]
    static void Noodles(Sculpture s)
    {
        s.Skin = Skin.Glaze("#dfe0d6");
        s.Turn(12, (0.07f, 0), (0.075f, 0.03f), (0.17f, 0.13f), (0.18f, 0.15f), (0.165f, 0.148f), (0.15f, 0.115f));
        s.Skin = Skin.Glaze("#3a5f94");
        s.Turn(12, (0.152f, 0.114f), (0.172f, 0.134f));
        s.Skin = Skin.Rope("#e6cf92");
        using (s.At(0, 0.115f, 0)) s.Turn(10, true, (0.155f, 0), (0.1f, 0.03f), (0.001f, 0.04f));
        s.Skin = Skin.Plain("#5f8f3c");
        // One angle gives both place and yaw; times 57 it is roughly in degrees, so each strip
        // points away from the middle.
        foreach (var a in (ReadOnlySpan<float>)[0.6f, 1.1f, 1.7f])
            using (s.At(MathF.Sin(a) * 0.08f, 0.145f, MathF.Cos(a) * 0.08f, new Vector3(0, a * 57, 0))) s.Box(0, 0, 0, 0.03f, 0.014f, 0.08f, Faces.Bottom, 0.006f);
        s.Skin = Skin.Glaze("#f2e6c2");
        using (s.At(-0.06f, 0.14f, -0.03f)) s.Turn(7, (0.04f, 0), (0.03f, 0.02f), (0.001f, 0.026f));
        s.Skin = Skin.Wood("#7a4a2c");
        // The sticks lie just above the lip at 0.15 and draw apart from 2 cm to 3 cm.
        s.Rod(new(-0.2f, 0.162f, 0.05f), new(0.24f, 0.168f, 0.09f), 0.006f, 3);
        s.Rod(new(-0.2f, 0.162f, 0.07f), new(0.24f, 0.168f, 0.12f), 0.006f, 3);
    }

    /// <summary>One fish lying along x, head to the right.</summary>
    static void Fish(Sculpture s, float x, float y, float z, float yaw, float length, string hex)
    {
        // Scaling by length makes the numbers below fractions of it. Tail to snout spans -0.48 to
        // 0.42, so a length of 0.46 draws a fish of about 0.41.
        using var _ = s.At(x, y, z, new Vector3(0, yaw, 0), length);
        s.Skin = Skin.Scales(hex);
        // The radius factor reaches 1 mid-body and drops sharply at both ends, to 0.2 where the
        // tail joins and 0.12 at the snout.
        s.Tube([new(-0.34f, 0, 0), new(-0.16f, 0, 0), new(0.1f, 0.01f, 0), new(0.3f, 0.005f, 0), new(0.42f, -0.01f, 0)], 0.105f, 6,
            t => t < 0.05f ? 0.2f : t > 0.95f ? 0.12f : MathF.Pow(MathF.Sin(MathF.PI * (0.1f + 0.8f * t)), 0.8f));
        s.Skin = Skin.Scales(hex).Darker(0.25f);
        s.Surface(1, 1, (u, v) => new(-0.32f - 0.16f * v, 0.005f, (0.5f - u) * (0.04f + 0.2f * v)), true);
    }

    static void Tray(Sculpture s, float width, float depth, string bed)
    {
        s.Skin = Skin.GreyWood;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Box(0, 0.05f, side * (depth / 2 - 0.012f), width, 0.1f, 0.024f, Faces.Bottom, 0.006f);
            // The short boards fit between the long ones, hence depth less two thicknesses of
            // 0.024; the faces that butt against them are left out.
            s.Box(side * (width / 2 - 0.012f), 0.05f, 0, 0.024f, 0.1f, depth - 0.048f, Faces.Bottom | Faces.Front | Faces.Back, 0.006f);
        }
        s.Skin = Skin.Straw(bed);
        s.Panel(new(-width / 2, 0.045f, -depth / 2), new(width / 2, 0.045f, -depth / 2), new(width / 2, 0.045f, depth / 2), new(-width / 2, 0.045f, depth / 2), Vector3.UnitY);
    }

    /// <summary>
    /// Needs four colours at least, since the loop reads indexes 0 to 3; a shorter list throws.
    /// </summary>
    static void Fields(Sculpture s, params string[] colours)
    {
        Tray(s, 0.52f, 0.4f, "#5c4630");
        s.Skin = Skin.GreyWood;
        // The dividers run 4 mm into the tray walls, so their end faces are left out. They rise
        // from the bed to 5 mm below the rim.
        s.Box(0, 0.07f, 0, 0.016f, 0.05f, 0.36f, Faces.Bottom | Faces.Front | Faces.Back, 0);
        s.Box(0, 0.07f, 0, 0.48f, 0.05f, 0.016f, Faces.Bottom | Faces.Ends, 0);
        for (var i = 0; i < 4; i++)
        {
            s.Skin = Skin.Scales(colours[i]);
            // i % 2 picks the column and i / 2 the row: i = 3 lands at (0.125, 0.095). The sines
            // make a mound with ripples of 8 mm, whose lowest edge stays above the bed.
            using (s.At((i % 2 - 0.5f) * 0.25f, 0.05f, (i / 2 - 0.5f) * 0.19f))
                s.Surface(4, 3, (u, v) => new((0.5f - u) * 0.23f, 0.02f + 0.05f * MathF.Sin(u * MathF.PI) * MathF.Sin(v * MathF.PI) + 0.008f * MathF.Sin(u * 13 + v * 9), (v - 0.5f) * 0.17f));
        }
    }
}
