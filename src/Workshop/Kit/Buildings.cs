/*
 * Assembles five small buildings from blocks, beams, rods, turned profiles and roof shapes. Each
 * method tagged with Piece draws one building into the Sculpture it is given, working mostly from
 * the ground up and setting Skin before the shapes that wear it. Positions and turns opened with
 * At or Turned last until their using scope ends, so shapes inside are placed relative to them.
 * Parts overlap by a few millimetres on purpose, which hides their ends and lets unseen faces be
 * left out. Ring draws the many-sided walls that Pagoda and HexPavilion share.
 */
namespace Reedhaven.Workshop;

/// <summary>Whole small buildings of the kit. Each has units of its own; the game scales them.</summary>
static class Buildings
{
    static readonly Skin Lacquer = Skin.Wood("#8a3a26");
    static readonly Skin Timber = Skin.Wood("#5f3d28");
    static readonly Skin White = Skin.Plaster("#efe9da");

    /// <summary>A memorial gate that leaves the whole path free: two posts, carved beams, a high roof between two lower ones.</summary>
    [Piece("Kit/Paifang")]
    static void Paifang(Sculpture s)
    {
        // Distance of each post's centre from the middle. The inner faces lie at 0.347, and the
        // beams below, 0.7 long, reach 0.35 and so end 3 mm inside the stone. A wider gate needs
        // longer beams as well.
        const float post = 0.375f;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Skin = Skin.Stone("#b4aea0");
            s.Block(side * post, 0, 0, 0.056f, 0.82f, 0.056f, bevel: 0.008f);
            // Drum stones hold the post from both sides.
            foreach (var z in (ReadOnlySpan<float>)[-0.066f, 0.066f])
            {
                s.Block(side * post, 0, z, 0.05f, 0.06f, 0.085f, bevel: 0.008f);
                using (s.At(side * (post - 0.022f), 0.105f, z, new Vector3(0, 0, -90))) { s.Turn(9, (0.046f, 0), (0.046f, 0.044f)); s.Disc(0.046f, 0.044f, 9); s.Disc(0.046f, 0, 9, false); }
            }
            // The beams run on beyond the posts and carry a roof there.
            s.Box(side * 0.43f, 0.6f, 0, 0.07f, 0.04f, 0.036f, Faces.None, 0.008f);
        }
        s.Skin = Skin.Stone("#a8a08f");
        s.Box(0, 0.5f, 0, 0.7f, 0.05f, 0.044f, Faces.Ends, 0.008f);
        s.Box(0, 0.6f, 0, 0.7f, 0.04f, 0.046f, Faces.Ends, 0.006f);
        s.Box(0, 0.75f, 0, 0.7f, 0.04f, 0.046f, Faces.Ends, 0.006f);
        s.Skin = Skin.Stone("#8f8878");
        s.Box(0, 0.625f, 0, 0.7f, 0.21f, 0.016f, Faces.Ends | Faces.Top | Faces.Bottom, 0);
        s.Skin = Skin.Stone("#c9c2b0");
        for (var i = 0; i < 3; i++) s.Box((i - 1) * 0.225f, 0.55f, 0, 0.2f, 0.055f, 0.03f, Faces.Top | Faces.Bottom, 0.012f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Box(side * 0.245f, 0.675f, 0, 0.18f, 0.11f, 0.024f, Faces.Top | Faces.Bottom, 0.012f);
        // The name of the place
        s.Skin = Skin.Plain("#28332f");
        s.Box(0, 0.675f, 0, 0.26f, 0.1f, 0.04f, Faces.Top | Faces.Bottom, 0.006f);
        // The first character stands on the right from either side: at x 0.05 in front, and at
        // -0.05 behind, where left and right change places. The signs float 1.5 mm off the board,
        // whose faces are at 0.02, so the two surfaces do not flicker.
        foreach (var back in (ReadOnlySpan<bool>)[false, true])
            for (var i = 0; i < 2; i++) s.Written("泽国"[i], (0.5f - i) * (back ? -0.1f : 0.1f), 0.675f, back ? -0.0215f : 0.0215f, 0.09f, back);

        Roof(0, 0.5f, 0.83f);
        Roof(-0.39f, 0.25f, 0.67f);
        Roof(0.39f, 0.25f, 0.67f);

        void Roof(float x, float width, float y)
        {
            using var _ = s.At(x, y, 0);
            s.Skin = Timber;
            // Bracket spacing grows with the roof: 0.095 apart under the wide one, 0.0475 under
            // the narrow ones.
            for (var i = 0; i < 5; i++) s.Block((i - 2) * width * 0.19f, -0.055f, 0, 0.028f, 0.045f, 0.1f, Faces.Bottom | Faces.Top, 0.004f);
            s.Skin = Skin.RoofTile;
            s.GableRoof(width, 0.21f, -0.012f, 0.06f, 0.026f, 4, 2);
        }
    }

    /// <summary>Seven white storeys under seven roofs, and a spire of rings.</summary>
    [Piece("Kit/Pagoda")]
    static void Pagoda(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Turn(8, (0.2f, 0), (0.2f, 0.02f), (0.1f, 0.021f));
        // Foot and corner radius of the current storey. Both are carried from pass to pass, and
        // the roof and spire after the loop build on their last values.
        float y = 0.02f, r = 0.15f;
        for (var storey = 0; storey < 7; storey++)
        {
            // Storeys shrink from 0.098 at the bottom to 0.062 at the top.
            var height = 0.098f - 0.006f * storey;
            // Ring puts a corner straight ahead; an eighth of a half turn brings a flat wall to
            // the front instead.
            using (s.At(0, y, 0, new Vector3(0, 22.5f, 0)))
            {
                s.Skin = White;
                Ring(s, 8, r, 0, height);
                // Red posts at the corners under a red beam, a balcony from the second storey on
                s.Skin = Lacquer;
                Ring(s, 8, r + 0.002f, height * 0.82f, height);
                for (var k = 0; k < 8; k++)
                    using (s.Turned(45 * k)) s.Rod(new(0, 0, r), new(0, height, r), 0.006f, 3);
                if (storey > 0) Ring(s, 8, r + 0.022f, 0.016f, 0.023f);
                // A door or a window in every other wall, turning from storey to storey
                for (var k = storey % 2; k < 8; k += 2)
                    using (s.At(0, 0, 0, new Vector3(0, 45 * k + 22.5f, 0)))
                    {
                        s.Skin = Skin.Wood("#4a2a1c");
                        // 0.9239 is the cosine of 22.5 degrees, which turns the corner radius into
                        // the distance to the middle of a wall; 2 mm more puts the opening in
                        // front of it. w is half the width.
                        float z = r * 0.9239f + 0.002f, w = r * 0.14f;
                        // The top edge rises from 0.46 of the storey's height at the sides to 0.66
                        // in the middle, staying under the red beam that begins at 0.82.
                        s.Surface(2, 1, (u, v) => new(w * (2 * u - 1), Maths.Lerp(0.004f, height * (0.46f + 0.2f * MathF.Sin(u * MathF.PI)), v), z));
                    }
            }
            y += height;
            s.Skin = Skin.RoofTile;
            // Uses the new y but still the old r, so the order of these steps matters. The roof's
            // top, 0.82 r wide at y + 0.03, ends inside the next storey, which is 0.905 r wide and
            // starts at y + 0.024. This is outside the turned scope, so the 22.5 degrees are
            // passed again as PI / 8.
            s.TentRoof(8, r + 0.062f, r * 0.82f, y - 0.012f, y + 0.03f, 0.018f, 2, 1, MathF.PI / 8);
            y += 0.024f;
            r *= 0.905f;
        }
        s.Skin = Skin.RoofTile;
        // Closes the hole the seventh roof leaves. By now y is 0.748 and r about 0.075, and the
        // cap rises to 0.803, where the spire starting at 0.793 hides its tip.
        s.TentRoof(8, r * 1.1f, 0.01f, y - 0.01f, y + 0.055f, 0, 2, 1, MathF.PI / 8);
        s.Skin = Skin.Gilt;
        using (s.At(0, y + 0.045f, 0))
            s.Turn(7, (0.024f, 0), (0.03f, 0.014f), (0.012f, 0.026f), (0.022f, 0.038f), (0.011f, 0.05f), (0.018f, 0.061f), (0.009f, 0.073f), (0.014f, 0.083f), (0.005f, 0.098f), (0.001f, 0.14f));
    }

    /// <summary>Six red posts, a low railing and a six-sided roof over an open floor.</summary>
    [Piece("Kit/HexPavilion")]
    static void HexPavilion(Sculpture s)
    {
        const float r = 0.33f;
        // Applies to the whole method, so the numbers below are before scaling: a post top at 0.5
        // ends up at 0.41.
        using var small = s.At(0, 0, 0, scale: 0.82f);
        s.Skin = Skin.Granite;
        using (s.Turned(30)) { Ring(s, 6, 0.425f, 0, 0.04f); s.Disc(0.425f, 0.04f, 6); }
        for (var k = 0; k < 6; k++)
        {
            // Makes post k lie straight ahead, so one side can be described once with fixed
            // corners and repeated six times.
            using var _ = s.Turned(60 * k + 30);
            s.Skin = Lacquer;
            s.Rod(new(0, 0.04f, r), new(0, 0.5f, r), 0.017f, 7);
            s.Skin = Skin.Granite;
            s.Rod(new(0, 0.04f, r), new(0, 0.06f, r), 0.026f, 7);
            // Beam, hanging fretwork, and a bench rail on all sides but the front
            Vector3 a = Corner(0), b = Corner(60);
            s.Skin = Lacquer;
            s.Beam(a + new Vector3(0, 0.478f, 0), b + new Vector3(0, 0.478f, 0), 0.022f, 0.034f, without: Faces.Ends);
            s.Skin = Skin.Wood("#4f6b52");
            s.Beam(a + new Vector3(0, 0.425f, 0), b + new Vector3(0, 0.425f, 0), 0.008f, 0.01f, without: Faces.Ends);
            foreach (var t in (ReadOnlySpan<float>)[0.2f, 0.35f, 0.65f, 0.8f])
                s.Beam(Vector3.Lerp(a, b, t) + new Vector3(0, 0.42f, 0), Vector3.Lerp(a, b, t) + new Vector3(0, 0.465f, 0), 0.008f, 0.008f, without: Faces.Ends);
            // Side k is centred at 60k + 60 degrees. For k = 5 that is a full turn, the front,
            // which stays open as the entrance.
            if (k == 5) continue;
            s.Skin = Timber;
            s.Beam(a * 0.96f + new Vector3(0, 0.125f, 0), b * 0.96f + new Vector3(0, 0.125f, 0), 0.055f, 0.012f, without: Faces.Ends);
            s.Beam(a * 1.02f + new Vector3(0, 0.2f, 0), b * 1.02f + new Vector3(0, 0.2f, 0), 0.014f, 0.014f, without: Faces.Ends);
            for (var i = 1; i < 6; i++)
                s.Beam(Vector3.Lerp(a, b, i / 6f) + new Vector3(0, 0.13f, 0), Vector3.Lerp(a, b, i / 6f) * 1.02f + new Vector3(0, 0.2f, 0), 0.007f, 0.007f, without: Faces.Ends);
        }
        s.Skin = Skin.RoofTile;
        s.TentRoof(6, 0.455f, 0.025f, 0.5f, 0.83f, 0.07f, 6, 4, MathF.PI / 3);
        s.Skin = Skin.Gilt;
        // Starts at 0.815 with radius 0.028, under the roof's top at 0.83, and so covers the
        // opening of 0.025 there.
        s.Turn(7, (0.028f, 0.815f), (0.034f, 0.84f), (0.014f, 0.86f), (0.022f, 0.885f), (0.001f, 0.93f));

        // A point on the circle of posts at floor height. Zero degrees is straight ahead on z, and
        // the angle grows towards x.
        static Vector3 Corner(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * Maths.Radians);
            return new Vector3(sin * r, 0, cos * r);
        }
    }

    /// <summary>Half a pavilion that leans on a garden wall: the wall stands at the back, the roof falls to the front.</summary>
    [Piece("Kit/WallPavilion")]
    static void WallPavilion(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Block(0, 0, 0, 0.96f, 0.05f, 0.62f);
        s.Skin = White;
        s.Block(0, 0.05f, -0.27f, 0.94f, 0.72f, 0.06f);
        // A window in the shape of a fan
        s.Skin = Skin.Plain("#2f3a34");
        // The wall's face is at z -0.24. The dark opening lies 2 mm before it and the stone rims 6
        // mm, so each layer shows over the last.
        s.Surface(5, 1, (u, v) => Fan(u, v, 0.11f, 0.2f, -0.238f));
        s.Skin = Skin.Stone("#6d706c");
        s.Surface(5, 1, (u, v) => Fan(u, v, 0.2f, 0.218f, -0.234f));
        s.Surface(5, 1, (u, v) => Fan(u, v, 0.095f, 0.11f, -0.234f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Skin = Lacquer;
            s.Rod(new(side * 0.38f, 0.05f, 0.22f), new(side * 0.38f, 0.58f, 0.22f), 0.02f, 7);
            s.Beam(new(side * 0.38f, 0.55f, 0.22f), new(side * 0.38f, 0.55f, -0.25f), 0.025f, 0.035f);
            s.Skin = Skin.Granite;
            s.Rod(new(side * 0.38f, 0.05f, 0.22f), new(side * 0.38f, 0.075f, 0.22f), 0.032f, 7);
            s.Skin = Timber;
            s.Box(side * 0.38f, 0.17f, -0.02f, 0.07f, 0.018f, 0.44f, Faces.Front | Faces.Back, 0.004f);
            s.Box(side * 0.42f, 0.28f, -0.02f, 0.018f, 0.018f, 0.44f, Faces.Front | Faces.Back, 0.004f);
            for (var i = 0; i < 6; i++) s.Beam(new(side * 0.4f, 0.18f, -0.2f + 0.075f * i), new(side * 0.42f, 0.28f, -0.2f + 0.075f * i), 0.01f, 0.01f);
        }
        s.Skin = Lacquer;
        s.Beam(new(-0.42f, 0.57f, 0.22f), new(0.42f, 0.57f, 0.22f), 0.028f, 0.04f);
        s.Skin = Skin.Wood("#4f6b52");
        s.Beam(new(-0.37f, 0.51f, 0.22f), new(0.37f, 0.51f, 0.22f), 0.01f, 0.012f);
        for (var i = 0; i < 7; i++) s.Beam(new((i - 3) * 0.11f, 0.51f, 0.22f), new((i - 3) * 0.11f, 0.55f, 0.22f), 0.01f, 0.01f);
        // One broad slope with its corners turned up
        s.Skin = Skin.RoofTile;
        s.Surface(8, 4, Slope, map: (u, v) => new(u, v * 0.6f));
        s.Skin = Skin.Wood("#6a4a34");
        // The same slope, 2 cm lower. Running u backwards reverses the surface, so it is seen from
        // below.
        s.Surface(8, 2, (u, v) => Slope(1 - u, v) - new Vector3(0, 0.02f, 0));
        s.Skin = Skin.Stone("#55595a");
        s.Tube([Slope(0, 0) + new Vector3(-0.015f, 0.03f, 0.015f), Slope(0, 0.2f), Slope(0, 0.6f), Slope(0, 1)], 0.016f, 4);
        s.Tube([Slope(1, 0) + new Vector3(0.015f, 0.03f, 0.015f), Slope(1, 0.2f), Slope(1, 0.6f), Slope(1, 1)], 0.016f, 4);
        s.Box(0, 0.885f, -0.27f, 0.84f, 0.05f, 0.08f);

        // The roof as a function: u runs from left to right, v from the eaves to the wall. The
        // height sags, reaching only 0.689 at v = 0.5 instead of the straight 0.725. The fourth
        // power keeps the lift at the corners: 0.09 at the very end of the eaves, but under 0.006
        // halfway out.
        static Vector3 Slope(float u, float v)
        {
            var end = MathF.Abs(2 * u - 1);
            var width = Maths.Lerp(0.98f, 0.8f, v);
            return new((u - 0.5f) * width, Maths.Lerp(0.58f, 0.87f, 0.5f * v + 0.5f * v * v) + 0.09f * end * end * end * end * (1 - v), Maths.Lerp(0.33f, -0.25f, v));
        }

        // An arc of 2 radians, one to each side of upright, around a centre at height 0.19. v goes
        // from radius r0 to r1, so window and rims share edges when they share radii.
        static Vector3 Fan(float u, float v, float r0, float r1, float z)
        {
            var (sin, cos) = MathF.SinCos((u - 0.5f) * 2);
            var r = Maths.Lerp(r0, r1, v);
            return new(sin * r, 0.19f + cos * r, z);
        }
    }

    /// <summary>A country house of one storey with a thatched lean-to, a chimney and a fence of split bamboo.</summary>
    [Piece("Kit/Cottage")]
    static void Cottage(Sculpture s)
    {
        s.Skin = Skin.Granite;
        s.Block(0, 0, -0.06f, 1.56f, 0.05f, 1.02f);
        s.Skin = White;
        s.Block(0, 0.05f, -0.08f, 1.4f, 0.5f, 0.82f, Faces.Bottom | Faces.Top);
        s.Skin = Skin.Stone("#8d8c83");
        s.Block(0, 0.05f, -0.08f, 1.42f, 0.1f, 0.84f, Faces.Bottom, 0.006f);
        // Gables
        s.Skin = White;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Panel takes four corners, so the peak is given twice to make a triangle. The last
            // argument tells which way is out, as the corners come in the same order on both
            // sides.
            s.Panel(new(side * 0.7f, 0.55f, -0.49f), new(side * 0.7f, 0.55f, 0.33f), new(side * 0.7f, 0.9f, -0.08f), new(side * 0.7f, 0.9f, -0.08f), new(side, 0, 0));
            s.Skin = Skin.Plain("#3b2c20");
            s.Panel(new(side * 0.703f, 0.6f, -0.13f), new(side * 0.703f, 0.6f, -0.03f), new(side * 0.703f, 0.7f, -0.03f), new(side * 0.703f, 0.7f, -0.13f), new(side, 0, 0));
            // The skin is set once before the loop, so the dark vent must hand white back for the
            // second gable.
            s.Skin = White;
        }
        // Door between two windows, and posts that carry the eaves
        s.Skin = Timber;
        s.Block(0, 0.05f, 0.335f, 0.27f, 0.42f, 0.03f, Faces.Back | Faces.Bottom);
        s.Skin = Skin.Wood("#7a5236");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Block(side * 0.056f, 0.07f, 0.35f, 0.105f, 0.37f, 0.02f, Faces.Back | Faces.Bottom, 0.005f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Skin = Timber;
            s.Box(side * 0.42f, 0.33f, 0.335f, 0.28f, 0.24f, 0.03f, Faces.Back);
            s.Skin = Skin.Plaster("#d9c38f");
            s.Panel(new(side * 0.42f - 0.115f, 0.235f, 0.353f), new(side * 0.42f + 0.115f, 0.235f, 0.353f), new(side * 0.42f + 0.115f, 0.425f, 0.353f), new(side * 0.42f - 0.115f, 0.425f, 0.353f), Vector3.UnitZ);
            s.Skin = Skin.Wood("#7a5236");
            for (var i = -1; i <= 1; i++) s.Bar(side * 0.42f + i * 0.058f, 0.235f, side * 0.42f + i * 0.058f, 0.425f, 0.353f, 0.012f, 0.008f);
            s.Bar(side * 0.42f - 0.115f, 0.33f, side * 0.42f + 0.115f, 0.33f, 0.353f, 0.012f, 0.008f);
            s.Skin = Timber;
            s.Rod(new(side * 0.66f, 0.05f, 0.43f), new(side * 0.66f, 0.53f, 0.43f), 0.02f, 6);
        }
        s.Beam(new(-0.72f, 0.53f, 0.43f), new(0.72f, 0.53f, 0.43f), 0.03f, 0.035f);
        // Moves the roof 0.04 ahead of the walls' centre, so that it covers the posts at z 0.43.
        using (s.At(0, 0, -0.04f))
        {
            s.Skin = Skin.RoofTile;
            s.GableRoof(1.6f, 1.16f, 0.52f, 0.98f, 0.045f, 5, 3);
        }
        // Chimney, wood pile, water jar
        s.Skin = White;
        // The foot at 0.72 is below the roof's slope here, so the chimney comes out of the tiles
        // without a gap.
        s.Block(-0.46f, 0.72f, -0.3f, 0.12f, 0.34f, 0.12f);
        s.Skin = Skin.RoofTile;
        s.Block(-0.46f, 1.05f, -0.3f, 0.16f, 0.03f, 0.16f, Faces.None, 0.006f);
        s.Skin = Skin.Wood("#8a6a48");
        for (var i = 0; i < 7; i++)
        {
            var row = i < 4 ? 0 : 1;
            // Four logs below and three above. The upper row starts half a step further on: i = 4
            // gives z -0.2825, midway between the first two logs at -0.32 and -0.245.
            var z = -0.32f + 0.075f * (row == 0 ? i : i - 3.5f);
            s.Rod(new(0.72f, 0.09f + 0.06f * row, z), new(0.82f, 0.09f + 0.06f * row, z), 0.034f, 6, true);
        }
        using (s.At(-0.52f, 0.05f, 0.44f))
        {
            s.Skin = Skin.Glaze("#4a3628");
            s.Turn(8, (0.04f, 0), (0.068f, 0.06f), (0.05f, 0.11f), (0.055f, 0.12f), (0.04f, 0.11f));
        }
    }

    /// <summary>Upright walls around a regular plan; the corners stay sharp.</summary>
    static void Ring(Sculpture s, int sides, float radius, float foot, float top)
    {
        for (var k = 0; k < sides; k++)
        {
            var (s0, c0) = MathF.SinCos(MathF.Tau * k / sides);
            var (s1, c1) = MathF.SinCos(MathF.Tau * (k + 1) / sides);
            // Adding the directions of both corners gives one that points out through the middle
            // of the wall. Each panel has its own, which keeps the edges hard. Top and bottom stay
            // open, so the caller must cover them where they show.
            s.Panel(new(s0 * radius, foot, c0 * radius), new(s1 * radius, foot, c1 * radius), new(s1 * radius, top, c1 * radius), new(s0 * radius, top, c0 * radius), new(s0 + s1, 0, c0 + c1));
        }
    }
}
