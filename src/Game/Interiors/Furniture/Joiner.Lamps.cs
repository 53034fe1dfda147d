/*
 * Builds the things that give light by adding their surfaces to the mesh g at a point the caller
 * gives. Beside the surfaces, a method puts position, room and strength into lamps, so the light
 * is an entry of its own, apart from the drawn flame. HangLantern works out the heights from y0
 * and y1 and leaves the building to Lantern, which also enters its body in lanterns. FloorLamp and
 * GauzeLamp share GauzeBox for their shades.
 */
namespace Reedhaven;

using static Interiors;

// What gives light. Where a lamp shines from is not always its flame: light that falls from a little before it is kinder to the wall.
public sealed partial class Joiner
{
    /// <summary>A palace lantern under the ceiling of the room.</summary>
    public void HangLantern(Vector3 p, int room)
    {
        var hook = p with { Y = y1 - 0.022f };
        // The bottom hangs 0.305 above y0, but at least 0.11 under the hook, so that a low room
        // still leaves space for the body. With y0 at 0 and y1 at 0.4 the hook is at 0.378 and the
        // bottom drops to 0.268.
        Lantern(hook, MathF.Min(y0 + 0.305f, hook.Y - 0.11f), room, 0.85f);
    }

    /// <summary>Six panes of silk in a dark frame, with carved hooks from which tassels hang.</summary>
    public void Lantern(Vector3 hook, float bottom, int room, float strength)
    {
        Color wood = Geo.Hex("#3a2117"), red = Geo.Hex("#9a2a1c"), cord = Geo.Hex("#2b2420"), silk = Geo.Hex("#eadfc4");
        // The parts below are measured from body, the middle height of the panes. The great tassel
        // starts 0.069 under it and so reaches 0.032 lower than bottom.
        var body = hook with { Y = bottom + 0.037f };
        Label("宫灯");
        lanterns.Add((body, room));
        Rod(hook, body + Up * 0.042f, 0.0007f, cord, Kind.Paint, 4);

        for (var d = 0; d < 6; d++)
        {
            // Side d runs from corner d to corner d + 1, and corner 6 falls on corner 0 again,
            // which closes the ring. The corners lie around zero, so their middle, normalised, is
            // the outward normal.
            Vector3 a = Corner(d, 0.022f), b = Corner(d + 1, 0.022f), middle = (a + b) / 2, n = Maths.Normalise(middle);
            var first = g.Count;
            Pane(1, 0, -0.025f, 0.025f, silk);
            Tag(first, Kind.Silk);
            foreach (var (from, to, line) in (ReadOnlySpan<(float, float, float)>)[(0.0165f, 0.025f, 0.0173f), (-0.025f, -0.0165f, -0.0181f)])
            {
                first = g.Count;
                // The wood stands 0.0006 before the silk and the brass 0.00096, because surfaces
                // in one plane would flicker through each other.
                Pane(1, 0.0006f, from, to, wood * 1.15f);
                Pane(0.97f, 0.00096f, line, line + 0.0008f, Brass);
                Tag(first, Kind.Paint);
            }
            // At 0.02244 the post stands just outside the panes' corners at 0.022 and covers the
            // seam between two sides.
            var post = body + Corner(d, 0.02244f);
            Sweep([post - Up * 0.027f, post + Up * 0.027f], 0.0024f, 0.0024f, wood, Kind.WoodY, up: Corner(d, 1));

            void Pane(float size, float proud, float from, float to, Color c)
            {
                var centre = body + middle + n * proud;
                Vector3 left = centre + (a - middle) * size, right = centre + (b - middle) * size;
                QuadN(left + Up * from, right + Up * from, right + Up * to, left + Up * to, n, c);
            }
        }
        foreach (var y in (ReadOnlySpan<float>)[0.026f, -0.026f])
        {
            // Seven points for six sides: the last repeats the first and closes the frame.
            var ring = new List<Vector3>(7);
            for (var k = 0; k <= 6; k++) ring.Add(body + Up * y + Corner(k, 0.02266f));
            Sweep(ring, 0.0026f, 0.0026f, wood, Kind.WoodX, up: Up);
        }
        Lathe(body + Up * 0.027f, [(0.0242f, 0), (0.0242f, 0.003f), (0.0187f, 0.0045f), (0.0187f, 0.008f), (0.011f, 0.0105f), (0.0077f, 0.013f)], wood, 6, Kind.WoodY);
        Lathe(body + Up * 0.04f, Smooth([(0.003f, 0), (0.0045f, 0.002f), (0.003f, 0.004f), (0.001f, 0.0055f)], 2), Brass, 8, Kind.Paint);

        for (var k = 0; k < 6; k++)
        {
            var way = Corner(k, 1);
            // The hook leaves the body outwards. The third point of its curve lies right under the
            // tip, so that the end rises.
            Vector3 root = body + 0.0231f * way + Up * 0.028f, tip = root + 0.013f * way + Up * 0.011f;
            Sweep(Curve(root, root + 0.008f * way, root + 0.013f * way + Up * 0.004f, tip, 6), 0.0016f, 0.0016f, wood, Kind.Paint, round: true);
            Lathe(tip - Up * 0.0012f, [(0.0001f, 0), (0.0016f, 0.001f), (0.0012f, 0.0024f), (0.0001f, 0.003f)], Brass, 6, Kind.Paint);
            Rod(tip - Up * 0.001f, tip - Up * 0.006f, 0.0004f, red, Kind.Paint, 3);
            // The tassel is 0.0104 tall and ends 0.0056 under the tip, just above the end of its
            // cord at 0.006, so the two join without a gap.
            Lathe(tip - Up * 0.016f, [(0.0001f, 0), (0.0016f, 0.002f), (0.001f, 0.009f), (0.0007f, 0.0102f), (0.0001f, 0.0104f)], red, 6, Kind.Paint);
        }

        // Below it: a dish, a brass knob, and the great tassel in its collar
        Lathe(body - Up * 0.033f, [(0.004f, 0), (0.0176f, 0.004f), (0.0242f, 0.0065f), (0.0242f, 0.0085f)], wood, 6, Kind.WoodY);
        Lathe(body - Up * 0.041f, Smooth([(0.0001f, 0), (0.0028f, 0.002f), (0.0036f, 0.005f), (0.002f, 0.008f)], 2), Brass, 8, Kind.Paint);
        Lathe(body - Up * 0.069f, Smooth([(0.0001f, 0), (0.0042f, 0.0015f), (0.0036f, 0.012f), (0.0021f, 0.024f), (0.0017f, 0.0275f), (0.0001f, 0.0285f)], 2), red * 0.85f, 8, Kind.TwoSided);
        Lathe(body - Up * 0.0455f, [(0.0024f, 0), (0.0024f, 0.0018f)], Brass, 8, Kind.Paint);
        lamps.Add((body, room, strength));

        // Turns 60 degrees a step in the horizontal plane: Corner(1, 0.022) is about (0.011, 0,
        // 0.019). With radius 1 it serves as a direction.
        static Vector3 Corner(int k, float radius)
        {
            var (sin, cos) = MathF.SinCos(k * 60 * Maths.Radians);
            return new Vector3(cos * radius, 0, sin * radius);
        }
    }

    public void Candlestick(Vector3 at, int room, bool light)
    {
        Label("烛台");
        Lathe(at, [(0.009f, 0), (0.009f, 0.002f), (0.004f, 0.006f), (0.0025f, 0.01f), (0.0022f, 0.03f), (0.007f, 0.032f), (0.007f, 0.034f), (0.002f, 0.035f)], Pewter, 12, Kind.Paint);
        Lathe(at + Up * 0.035f, [(0.0028f, 0), (0.0028f, 0.014f), (0.0001f, 0.0145f)], Candle, 10, Kind.Paint);
        Lathe(at + Up * 0.0505f, [(0.0001f, 0), (0.0014f, 0.0015f), (0.0011f, 0.004f), (0.0001f, 0.0065f)], Flame, 8, Kind.Flame);
        // The flame is drawn either way; light decides only about this entry. The offset follows
        // the world axes, so it does not turn with whatever the candle stands on.
        if (light) lamps.Add((at + new Vector3(0.06f, 0.0545f, 0.02f), room, 0.7f));
    }

    public void OilLamp(Vector3 at, int room, float strength)
    {
        Label("油灯");
        WR(at, -0.008f, 0, -0.008f, 0.008f, 0.004f, 0.008f, DarkWood);
        Rod(at + Up * 0.004f, at + Up * 0.05f, 0.0018f, DarkWood, Kind.WoodY);
        Lathe(at + Up * 0.05f, [(0.002f, 0), (0.008f, 0.003f), (0.0085f, 0.004f)], Glaze, 12, Kind.Paint);
        Lathe(at + new Vector3(0.004f, 0.054f, 0), [(0.0001f, 0), (0.0012f, 0.0012f), (0.0009f, 0.0035f), (0.0001f, 0.0055f)], Flame, 8, Kind.Flame);
        // The light shares the flame's offset of 0.004 and lies inside it: the flame runs from
        // 0.054 to 0.0595.
        lamps.Add((at + new Vector3(0.004f, 0.058f, 0), room, strength));
    }

    /// <summary>A bowl of oil on an arm, before a small board with a rounded head.</summary>
    public void WallLamp(Vector3 c, Vector3 n, int room)
    {
        Label("壁灯");
        // Needs an n that is not vertical, or the cross product is zero and gives no direction.
        var along = Maths.Normalise(Vector3.Cross(Up, n));
        float[] us = new float[11], tops = new float[11], bots = new float[11];
        for (var i = 0; i < us.Length; i++)
        {
            var b = i / 10f;
            us[i] = b * 0.014f;
            // One cosine wave makes the head: 0.036 at both edges, where b is 0 or 1, and 0.044 in
            // the middle. The foot arches from 0 to 0.002.
            tops[i] = 0.04f + 0.004f * MathF.Cos((b - 0.5f) * MathF.Tau);
            bots[i] = 0.002f * MathF.Sin(b * MathF.PI);
        }
        Strip(c + 0.0012f * n - 0.007f * along - Up * 0.03f, along, Up, us, tops, bots, 0.0024f, DarkWood, Kind.WoodY);
        Sweep(Curve(c + 0.002f * n - Up * 0.014f, c + 0.014f * n - Up * 0.014f, c + 0.02f * n - Up * 0.006f, c + 0.022f * n - Up * 0.0005f, 8), 0.0024f, 0.0024f, DarkWood, Kind.WoodY, round: true);
        var cup = c + 0.022f * n;
        Lathe(cup, Smooth([(0.0022f, 0), (0.006f, 0.0018f), (0.0083f, 0.0033f), (0.0088f, 0.004f)], 3), Glaze, 18, Kind.Paint, Geo.Hex("#3a2a1a"));
        Lathe(cup + Up * 0.004f, [(0.0001f, 0), (0.0011f, 0.0011f), (0.0008f, 0.0032f), (0.0001f, 0.005f)], Flame, 6, Kind.Flame);
        // The light stands 0.02 farther from the wall than the cup, and higher than the flame,
        // which ends at 0.009.
        lamps.Add((c + 0.042f * n + Up * 0.014f, room, 0.5f));
    }

    /// <summary>A gauze lantern on a turned pole with a cross foot.</summary>
    public void FloorLamp(Vector3 at, int room)
    {
        var f = Rosewood * 1.2f;
        Label("灯架");
        // What Occ returns for this box stays in self while the parts are built. A return before
        // self is cleared would carry it over to the next piece.
        self = Occ(at - new Vector3(0.02f, 0, 0.02f), at + new Vector3(0.02f, 0.216f, 0.02f), 2);
        SW(at, -0.02f, 0.0015f, -0.0026f, 0.02f, 0.0062f, 0.0026f, f, 0.0009f);
        SW(at, -0.0026f, 0.0015f, -0.02f, 0.0026f, 0.0062f, 0.02f, f, 0.0009f);
        foreach (var s in Sides)
        {
            SW(at + Right * 0.018f * s, -0.0032f, 0, -0.0032f, 0.0032f, 0.0016f, 0.0032f, f * 0.9f, 0.0005f);
            SW(at + Forward * 0.018f * s, -0.0032f, 0, -0.0032f, 0.0032f, 0.0016f, 0.0032f, f * 0.9f, 0.0005f);
        }
        Lathe(at + Up * 0.0062f, Smooth([(0.0066f, 0), (0.006f, 0.002f), (0.0036f, 0.007f), (0.0026f, 0.011f)], 2), f, 10, Kind.WoodY);
        // The parts are stacked by height: the pole runs from 0.017 to 0.16, the dish from there
        // to 0.166, and the shade stands on that. Changing one length means moving what is above
        // it.
        Lathe(at + Up * 0.017f, [(0.0024f, 0), (0.0019f, 0.143f)], f, 8, Kind.WoodY);
        Lathe(at + Up * 0.16f, Smooth([(0.002f, 0), (0.0036f, 0.002f), (0.0125f, 0.0045f), (0.0125f, 0.006f)], 2), f, 8, Kind.WoodY);
        GauzeBox(at + Up * 0.166f, 0.0115f, 0.04f, f);
        lamps.Add((at + Up * 0.186f, room, 0.62f));
        self = 0;
    }

    /// <summary>
    /// The shade stands on the foot, which is 0.009 high; the light is at 0.021, half of the
    /// shade's 0.024 above that.
    /// </summary>
    public void GauzeLamp(Vector3 at, int room)
    {
        var f = Rosewood * 1.2f;
        Label("纱灯");
        Lathe(at, Smooth([(0.0075f, 0), (0.0075f, 0.0015f), (0.004f, 0.004f), (0.0028f, 0.007f), (0.0045f, 0.009f)], 2), f, 10, Kind.WoodY);
        GauzeBox(at + Up * 0.009f, 0.0075f, 0.024f, f);
        lamps.Add((at + Up * 0.021f, room, 0.36f));
    }
}
