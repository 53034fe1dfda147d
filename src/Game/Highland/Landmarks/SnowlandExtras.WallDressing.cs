/*
 * Adds detail to walls that are already standing. AddWallWindows sets rows of windows and strips
 * on the chosen sides of an upright block, while AddWallFinish covers the four faces of a WallSkin
 * with patches, streaks, spouts and corner strips. The finish draws from the random source in a
 * fixed order, so an added or removed draw shifts whatever follows. Its pieces stand out from the
 * wall by slightly different amounts to keep overlapping ones apart.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What weather and builders leave on plain walls
public static partial class SnowlandExtras
{
    /// <summary>Rows of windows around an upright block, with sills and strips between them.</summary>
    /// <param name="inset">How far the windows lie behind a plane 0.03 before the wall.</param>
    /// <param name="rowY">Heights of their middles.</param>
    public static void AddWallWindows(
        HouseParts P, Matrix4x4 F, float cx, float cz, float w, float d, float inset, float[] rowY, float winW, float winH, float pitch, float age, Noise.Rng r,
        bool front, bool back, bool sides)
    {
        var strip = Aged(StoneLight, age);
        for (var face = 0; face < 4; face++)
        {
            // Faces count by quarter turns from the front: 0 is front, 2 is back, 1 and 3 are the
            // sides.
            if (!(face % 2 == 1 ? sides : face == 0 ? front : back)) continue;
            // On the sides the block's depth is the width to fill, and its width tells how far out
            // the wall lies.
            var (span, deep) = face % 2 == 0 ? (w, d) : (d, w);
            var wall = F * Geo.Frame(cx, 0, cz, face * MathF.PI / 2) * Matrix4x4.Translate(new Vector3(0, 0, deep / 2 - inset + 0.03f));
            // Leaves 0.3 free and gives at least one window, even on a face narrower than the
            // pitch. A span of 2 at a pitch of 0.5 gets 3, at -0.5, 0 and 0.5.
            var n = Math.Max(1, Maths.Floor((span - 0.3f) / pitch));
            for (var j = 0; j < rowY.Length; j++)
            {
                P.plaster.Box(wall, 0, rowY[j] - winH / 2 - 0.035f, 0, span - 0.16f, 0.028f, 0.03f, strip);
                for (var k = 0; k < n; k++)
                {
                    var x = (k - (n - 1) / 2f) * pitch;
                    // The last entry of rowY is marked as such by its position, not by its height,
                    // so the order of the rows matters.
                    AddTibetanWindow(P, wall, new(x, rowY[j], 0), winW, winH, boldBaka: true, j == rowY.Length - 1, (face + j + k) % 2 == 0, flowers: false, age, r, 0, high: rowY[j] > 1.5f);
                    // Fills every second gap, shifted by one from row to row, and stops before the
                    // last window, which has no gap after it.
                    if (k < n - 1 && (j + k) % 2 == 0) P.plaster.Box(wall, x + pitch / 2, rowY[j], -0.004f, 0.034f, 1.5f * winH, 0.026f, strip);
                }
            }
        }
    }

    /// <summary>Old lime on a leaning wall: its plinth, patches, streaks below the top, and copper spouts.</summary>
    /// <param name="ribs">With upright ribs on long walls, but never on the front.</param>
    public static void AddWallFinish(HouseParts P, WallSkin s, Color baseCol, float age, Noise.Rng r, bool ribs)
    {
        var streak = Aged(Geo.Mix(baseCol, new Color(0.14f, 0.12f, 0.11f, 1), 0.34f), age);
        // Dark walls get darker strips and light walls lighter ones, so the trim stays close to
        // the wall's own colour.
        var strip = Aged(Geo.Lum(baseCol) < 0.4f ? Geo.Mix(baseCol, new Color(0.1f, 0.05f, 0.05f, 1), 0.2f) : Geo.Mix(baseCol, Colours.White, 0.1f), age);
        for (var face = 0; face < 4; face++)
        {
            var span = s.Span(face);
            Lay(0, s.y0 + 0.07f, span - 0.04f, 0.14f, 0.014f, Tone(0.18f, 0.28f));

            // Patches
            for (var n = Maths.Clamp(Maths.Round(span * s.h * 5.5f), 5, 34); n > 0; n--)
            {
                var wide = 0.14f + 0.46f * r.Next();
                var high = 0.1f + 0.34f * r.Next();
                // Takes off the patch's own width, so it keeps 0.06 from either end of the face.
                var x = (r.Next() - 0.5f) * (span - wide - 0.12f);
                // Middles lie from 0.18 above the foot to 0.18 below the top; the 0.05 keeps some
                // spread on walls lower than about 0.4.
                var y = s.y0 + 0.18f + r.Next() * MathF.Max(0.05f, s.h - 0.36f);
                var proud = 0.01f + 0.004f * r.Next();
                Lay(x, y, wide, high, proud, Tone(0.04f, 0.13f));
            }

            // Streaks
            for (var n = Maths.Clamp(Maths.Round(span * 2.2f), 2, 9); n > 0; n--)
            {
                var length = s.h * (0.28f + 0.42f * r.Next());
                var x = (r.Next() - 0.5f) * (span - 0.2f);
                var wide = 0.022f + 0.03f * r.Next();
                // The middle follows from the length, so a streak begins 0.03 below the top
                // however long it is.
                Lay(x, s.Top - length / 2 - 0.03f, wide, length, 0.013f, streak);
            }
            if (s.h > 1) Lay(0, s.y0 + 0.52f * s.h, span - 0.06f, 0.012f, 0.016f, Tone(0.1f, 0.16f));

            // Spouts, each with its stain
            var spouts = span > 2.4f ? 3 : span > 1.1f ? 2 : 0;
            for (var i = 0; i < spouts; i++)
            {
                // Three spouts sit at -0.34, 0 and 0.34 of the span, two at -0.3 and 0.3, and each
                // is moved by up to 0.05.
                var x = span * (spouts == 3 ? 0.34f * (i - 1) : 0.6f * i - 0.3f) + (r.Next() - 0.5f) * 0.1f;
                // The wall leans, so its surface has to be looked up at the spout's height.
                float y = s.Top - 0.1f, z = s.Surf(face, y);
                P.roof.Box(s.Face(face) * Geo.Mat(x, y, z + 0.045f, 0.04f, 0.032f, 0.1f, 0, 8 * Maths.Radians), Aged(CopperWarm, age));
                P.roof.Box(s.Face(face), x, y, z + 0.092f, 0.052f, 0.044f, 0.01f, Aged(CopperWarm, age));
                var stain = 0.3f + 0.3f * r.Next();
                Lay(x, y - stain / 2 - 0.03f, 0.05f, stain, 0.014f, streak);
            }

            // Corners and ribs
            foreach (var end in BothSides) Lay((span / 2 - 0.05f) * end, s.y0 + s.h / 2, 0.1f, s.h - 0.03f, 0.034f, strip);
            // Ribs stand between bays, one fewer than there are bays: a span of 3 has three bays
            // and two ribs, at about ±0.48. Just above 1.7 there is a single bay and so no rib.
            var bays = ribs && face > 0 && span > 1.7f ? Maths.Floor(span / 0.95f) : 0;
            for (var j = 1; j < bays; j++) Lay((span - 0.1f) * ((float)j / bays - 0.5f), s.y0 + s.h / 2, 0.07f, s.h - 0.04f, 0.026f, strip);

            void Lay(float x, float y, float wide, float high, float proud, Color c) => s.Piece(P.plaster, face, x, y, wide, high, proud, c);
        }

        Color Tone(float low, float high)
        {
            // About half the tones turn towards white and the rest towards a dark brown; the
            // second draw sets how far, between low and high.
            var target = r.Next() < 0.5f ? Colours.White : new Color(0.17f, 0.14f, 0.12f, 1);
            return Aged(Geo.Mix(baseCol, target, low + (high - low) * r.Next()), age);
        }
    }
}
