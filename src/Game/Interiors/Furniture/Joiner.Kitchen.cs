/*
 * Builds the cooking range, the tea stove and the stack of firewood. Stove lays out the range from
 * its measures: body, rear wall and coping, painted front, woks and pot, then a chimney at one end
 * and the fire's mouth at the other, and a steamer only where it fits. Range and firewood stand on
 * the shared height y0, and the chimney rises to ceilingTop, so both must be set first; the tea
 * stove stands on the point it is given. The shared field self holds the piece's Occ box while its
 * parts are added and returns to 0 afterwards. Chimney also sets soot, and lights go into the
 * shared list lamps.
 */
namespace Reedhaven;

using static Interiors;

// The kitchen range and what burns or boils
public sealed partial class Joiner
{
    /// <summary>
    /// Sets both the size of a wok and the space that Stove keeps free around it for the steamer.
    /// </summary>
    const float WokRadius = 0.048f;

    /// <summary>A plastered range with its back at z0: woks, a chimney with the kitchen god, the mouth of the fire at the other end.</summary>
    public void Stove(float x0, float x1, float z0, float z1, float h, bool chimneyLeft, Houses.Rand r, int room)
    {
        Color plaster = Geo.Hex("#e9e4d8"), dark = Geo.Hex("#3a3836");
        float width = x1 - x0, middle = (x0 + x1) / 2, top = y0 + h;
        Label("灶头");
        MarkMain();
        self = Occ(new Vector3(x0, y0, z0), new Vector3(x1, top, z1), 3);
        Soft(new Vector3(x0, y0 + 0.012f, z0), new Vector3(x1, top - 0.006f, z1), plaster, Kind.Plaster, 0.004f);
        // Plinth and worktop overlap the plaster body, so no seam opens between them. They jut out
        // at the front and both ends but not at z0, where the wall is.
        Soft(new Vector3(x0 - 0.002f, y0, z0), new Vector3(x1 + 0.002f, y0 + 0.016f, z1 + 0.002f), Geo.Hex("#4a4642"), Kind.Paint, 0.0018f);
        Soft(new Vector3(x0 - 0.003f, top - 0.0075f, z0), new Vector3(x1 + 0.003f, top, z1 + 0.0035f), dark, Kind.Paint, 0.0022f);

        // The wall behind the woks; its coping ends at the chimney and sweeps up at the other end.
        Soft(new Vector3(x0, top - 0.002f, z0), new Vector3(x1, top + 0.05f, z0 + 0.03f), plaster, Kind.Plaster, 0.003f);
        // The coping leaves out the chimney's 0.07 and juts 0.004 over the free end, hence 0.066.
        var coping = width - 0.066f;
        float[] us = new float[13], tops = new float[13], bots = new float[13];
        for (var i = 0; i < us.Length; i++)
        {
            us[i] = coping * i / 12;
            var fromEnd = chimneyLeft ? coping - us[i] : us[i];
            // Falls from 1 at the free end to 0 near the middle; for a width of 0.4, a point 0.041
            // from the end gets 0.8 to the sixth, or 0.26. The clamp is needed because an even
            // power of a negative number would sweep the coping up again at the chimney.
            var swept = MathF.Pow(MathF.Max(1 - 2 * fromEnd / (width + 0.008f), 0), 6);
            bots[i] = 0.0085f * swept;
            tops[i] = 0.0065f + 0.011f * swept;
        }
        Strip(new Vector3(chimneyLeft ? x0 + 0.07f : x0 - 0.004f, top + 0.049f, z0 + 0.017f), Right, Up, us, tops, bots, 0.038f, dark, Kind.Paint);

        // The painted front in its frame
        float half = MathF.Min(0.45f * width, 0.12f), high = half * 112 / 432, at = y0 + 0.6f * h;
        // The height follows from half by the picture's 432 to 112, so it is not stretched. Above
        // a width of about 0.267 the cap of 0.12 holds, and a longer range shows more plain
        // plaster.
        Picture(new Vector3(middle, at, z1 + 0.0012f), -Right * half, Up * high, Forward, AtlasStove, Color.One);
        // Each turn adds one horizontal and one upright bar. Both reach the frame's outer edge, so
        // the corners close, and they stand slightly before the picture.
        foreach (var s in Sides)
        {
            var y = at + s * (high + 0.0015f);
            Box(new Vector3(middle - half - 0.003f, y - 0.0012f, z1), new Vector3(middle + half + 0.003f, y + 0.0012f, z1 + 0.0016f), dark);
            var x = middle + s * (half + 0.0018f);
            Box(new Vector3(x - 0.0012f, at - high - 0.0027f, z1), new Vector3(x + 0.0012f, at + high + 0.0027f, z1 + 0.0016f), dark);
        }

        // A small range has one wok, away from the chimney.
        var woks = new List<Vector3>();
        // The values are shares of the width. Two woks are 0.42 of it apart, which at 0.25 is
        // 0.105, just more than the 0.103 across a rim; any narrower and they would touch.
        foreach (var t in width < 0.25f ? (ReadOnlySpan<float>)[chimneyLeft ? 0.62f : 0.38f] : [0.3f, 0.72f])
        {
            var centre = new Vector3(x0 + t * width, top, (z0 + 0.03f + z1) / 2 + 0.006f);
            woks.Add(centre);
            Wok(centre);
        }
        // With two woks the pot stands between them towards the back; with one it takes the side
        // by the chimney.
        var pot = woks.Count == 2 ? new Vector3(middle, top, z0 + 0.055f) : new Vector3(x0 + width * (chimneyLeft ? 0.2f : 0.8f), top, z0 + 0.06f);
        Lathe(pot, Smooth([(0.0115f, 0), (0.0132f, 0.006f), (0.013f, 0.012f), (0.0105f, 0.0155f), (0.0105f, 0.0165f)], 2), Iron, 16, Kind.Paint, Soot);
        Lathe(pot + Up * 0.0165f, Smooth([(0.0108f, 0), (0.008f, 0.0025f), (0.002f, 0.0035f), (0.0022f, 0.0055f), (0.0001f, 0.006f)], 2), Pale, 14, Kind.WoodX);

        Chimney(chimneyLeft ? x0 : x1 - 0.07f, top, z0, plaster, dark, room);
        // way is the direction out of the range along x: 1 at the right end, −1 at the left.
        Mouth(chimneyLeft ? x1 : x0, chimneyLeft ? 1 : -1, (z0 + z1) / 2);

        // A long range has room for a steamer.
        var steamer = new Vector3(chimneyLeft ? x1 - 0.03f : x0 + 0.03f, top, z1 - 0.025f);
        // Tested against what is already placed, so it must come after woks and pot. The steamer's
        // radius is 0.0222, hence the 0.025 beside a wok; the pot needs 0.0132 + 0.0222 = 0.0354,
        // hence 0.037.
        if (!woks.Exists(w => Level(w, steamer) < WokRadius + 0.025f) && Level(pot, steamer) > 0.037f) Steamer(steamer, r);
        self = 0;

        // Distance on the worktop alone; height is left out.
        static float Level(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();
    }

    /// <summary>Only the rim shows: the wok is under its lid of boards.</summary>
    void Wok(Vector3 c)
    {
        const float r = WokRadius;
        Lathe(c - Up * 0.003f, [(r + 0.0035f, 0), (r + 0.0035f, 0.0035f), (r, 0.004f)], Iron, 24, Kind.Paint);
        Lathe(c + Up * 0.001f, [(r - 0.002f, 0), (r - 0.002f, 0.0065f), (r - 0.0035f, 0.0075f)], Pale, 24, Kind.WoodX, Pale * 1.15f);
        foreach (var z in (ReadOnlySpan<float>)[-0.023f, 0, 0.023f])
        {
            // Half the chord of the lid's flat top at z, so the seams between boards end at its
            // edge: 0.0445 through the middle, 0.038 at z = 0.023. The 0.0445 is WokRadius less
            // 0.0035 and must follow it; a z beyond it would give NaN.
            var half = MathF.Sqrt(0.0445f * 0.0445f - z * z);
            BR(c, -half, 0.0084f, z - 0.0004f, half, 0.0087f, z + 0.0004f, DarkWood);
        }
        // The battens start on the lid's top, 0.001 + 0.0075 = 0.0085, and the handle starts where
        // they end.
        foreach (var x in (ReadOnlySpan<float>)[-0.018f, 0.018f]) SW(c, x - 0.0028f, 0.0085f, -0.03f, x + 0.0028f, 0.0125f, 0.03f, Board, 0.0006f);
        SW(c, -0.027f, 0.0125f, -0.0035f, 0.027f, 0.0172f, 0.0035f, Board, 0.0009f);
    }

    /// <summary>It goes up through the ceiling, and has blackened the wall around it.</summary>
    void Chimney(float x0, float top, float z0, Color plaster, Color dark, int room)
    {
        float x1 = x0 + 0.07f, x = (x0 + x1) / 2;
        // The middle of the stain and, last, its reach. There is one such field, so a later
        // chimney replaces the earlier one's.
        soot = new Vector4(x, top + 0.02f, z0 + 0.03f, 0.085f);
        // Starts at the height where Hood ends and has the same front, z0 + 0.06, so the slope
        // runs into the shaft without a step.
        BoxRaw(new Vector3(x0, top + 0.056f, z0), new Vector3(x1, ceilingTop, z0 + 0.06f), plaster, Kind.Plaster);
        Hood(x0, x1, top + 0.034f, top + 0.056f, z0, plaster);
        Soft(new Vector3(x0 - 0.003f, top + 0.066f, z0), new Vector3(x1 + 0.003f, top + 0.072f, z0 + 0.063f), dark, Kind.Paint, 0.0015f);

        // The kitchen god above his shelf, with a small light
        Picture(new Vector3(x, top + 0.115f, z0 + 0.0612f), -Right * 0.012f, Up * 0.017f, Forward, AtlasGod, Color.One);
        SoftWood(new Vector3(x0 + 0.008f, top + 0.088f, z0 + 0.06f), new Vector3(x1 - 0.008f, top + 0.0915f, z0 + 0.076f), Frame, 0.0006f);
        foreach (var bracket in (ReadOnlySpan<float>)[x0 + 0.014f, x1 - 0.014f])
            SoftWood(new Vector3(bracket - 0.0015f, top + 0.08f, z0 + 0.06f), new Vector3(bracket + 0.0015f, top + 0.088f, z0 + 0.07f), Frame, 0.0004f);
        Lathe(new Vector3(x + 0.014f, top + 0.0915f, z0 + 0.068f), Smooth([(0.002f, 0), (0.0045f, 0.0012f), (0.0058f, 0.0026f), (0.006f, 0.003f)], 2), Glaze, 10, Kind.Paint);
        // Starts at the cup's rim, 0.0915 + 0.003, and a little off its middle, as a wick leans on
        // the edge.
        Lathe(new Vector3(x + 0.016f, top + 0.0945f, z0 + 0.068f), [(0.0001f, 0), (0.001f, 0.001f), (0.0008f, 0.0028f), (0.0001f, 0.0045f)], Flame, 8, Kind.Flame);
        // The light lies 0.05 before the flame and somewhat above it, well clear of the chimney's
        // face.
        lamps.Add((new Vector3(x + 0.014f, top + 0.1215f, z0 + 0.118f), room, 0.55f));
    }

    /// <summary>The chimney stands out over the range; its foot slopes back to the wall.</summary>
    void Hood(float x0, float x1, float low, float high, float z0, Color plaster)
    {
        // Remembers where the new faces begin, because QuadN and Tri take no material; Tag then
        // marks everything from here on. Nothing of another material may be added in between.
        var first = g.Count;
        // The slope runs 0.03 forward while it rises by high − low, so (0, −0.03, high − low) is
        // square to it and points down into the room.
        QuadN(Back(x0), Back(x1), Front(x1), Front(x0), Maths.Normalise(new Vector3(0, -0.03f, high - low)), plaster);
        Tri(Back(x0), Front(x0), Back(x0) with { Y = high }, -Right, plaster);
        Tri(Back(x1), Front(x1), Back(x1) with { Y = high }, Right, plaster);
        Tag(first, Kind.Plaster);
        BoxRaw(new Vector3(x0, low, z0), new Vector3(x1, high, z0 + 0.03f), plaster, Kind.Plaster);

        Vector3 Back(float x) => new(x, low, z0 + 0.03f);
        Vector3 Front(float x) => new(x, high, z0 + 0.06f);
    }

    /// <summary>The arch through which the fire is fed, with its sill and some ash before it.</summary>
    void Mouth(float end, int way, float z)
    {
        const float r = 0.022f;
        // Just off the end wall, so the soot does not share a plane with the plaster and flicker.
        var face = end + 0.0004f * way;
        Vector3 m = new(face, y0 + 0.04f, z), outwards = Right * way;
        var first = g.Count;
        // A fan around m makes the half circle; the quad below continues it straight down to y0 +
        // 0.018, where the sill covers its lower edge.
        for (var k = 0; k < 14; k++) Tri(m, Arch(k), Arch(k + 1), outwards, Soot);
        QuadN(m - Forward * r, m + Forward * r, m + Forward * r - Up * r, m - Forward * r - Up * r, outwards, Soot);
        Tag(first, Kind.Paint);
        Soft(new Vector3(face - 0.003f + 0.002f * way, y0 + 0.014f, z - 0.026f), new Vector3(face + 0.003f + 0.002f * way, y0 + 0.019f, z + 0.026f), Geo.Hex("#6a6660"), Kind.Paint, 0.001f);
        Lathe(new Vector3(face + 0.02f * way, y0, z), Smooth([(0.02f, 0), (0.012f, 0.002f), (0.0001f, 0.0028f)], 2), Geo.Hex("#8a8680"), 14, Kind.Paint);

        Vector3 Arch(int k)
        {
            // Runs from the front edge at k = 0 over the crown at 7 to the back edge at 14, so the
            // fan must use the same 14.
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 14);
            return m + r * (cos * Forward + sin * Up);
        }
    }

    void Steamer(Vector3 at, Houses.Rand r)
    {
        for (var tier = 0; tier < 3; tier++)
        {
            // One draw for each tier, so the three differ slightly in shade.
            var cane = Geo.Vary(Bamboo, r.N(), 0.08f);
            Lathe(at + Up * 0.0105f * tier, [(0.0215f, 0), (0.0222f, 0.0008f), (0.0222f, 0.0025f), (0.0216f, 0.003f), (0.0216f, 0.0078f), (0.0222f, 0.0083f), (0.0222f, 0.0098f), (0.0215f, 0.0102f)],
                cane, 18, Kind.Paint, tier < 2 ? cane * 0.8f : null);
        }
        // Rests at three tiers of 0.0105. It hides the uppermost tier's opening, which is why that
        // one gets no top colour.
        Lathe(at + Up * 0.0315f, Smooth([(0.0218f, 0), (0.02f, 0.003f), (0.012f, 0.0055f), (0.003f, 0.0062f), (0.0001f, 0.0065f)], 2), Geo.Hex("#9d8c58"), 18, Kind.Paint);
    }

    /// <summary>Two clay stoves with copper kettles on a low stand.</summary>
    /// <param name="room">−1 for one that gives no light.</param>
    public void TeaStove(Vector3 c, Houses.Rand r, int room)
    {
        Label("茶炉");
        // Half the stand's 0.144 by 0.088 each way; the height takes in stoves and kettles.
        self = Occ(c - new Vector3(0.072f, 0, 0.044f), c + new Vector3(0.072f, 0.1472f, 0.044f), 3);
        Frame4(c, 0.144f, 0.088f, 0.0672f, 0.006f, 0.008f, Chestnut, 0.009f);
        foreach (var x in (ReadOnlySpan<float>)[-0.036f, 0.036f])
        {
            var foot = c + new Vector3(x, 0.0672f, 0);
            Lathe(foot, Smooth([(0.0155f, 0), (0.0175f, 0.004f), (0.017f, 0.022f), (0.0145f, 0.031f), (0.015f, 0.034f), (0.0125f, 0.035f)], 3), Geo.Hex("#8a5a3e"), 24, Kind.Paint, Geo.Hex("#2a1a14"));
            // The fire hole lies just outside the belly, which is about 0.0173 wide at this
            // height; any deeper and the clay would hide it.
            Oval(foot + new Vector3(0, 0.012f, 0.0174f), Forward, Right, 0.0048f, 0.0038f, Geo.Hex("#1a0f0a"));
            Kettle(foot + Up * 0.035f);
        }
        // Charcoal, under the stand
        Patterned(c + Forward * 0.022f, Smooth([(0.012f, 0), (0.016f, 0.012f), (0.017f, 0.02f), (0.0175f, 0.022f)], 3), Woven(Bamboo), Geo.Hex("#1a1817"));
        self = 0;
        // One light serves both stoves. It hangs in front of the stand, whose edge is at 0.044.
        if (room >= 0) lamps.Add((c + new Vector3(0, 0.0972f, 0.064f), room, 0.25f));
    }

    void Kettle(Vector3 k)
    {
        Lathe(k, Smooth([(0.008f, 0), (0.0145f, 0.006f), (0.0155f, 0.015f), (0.012f, 0.024f), (0.0065f, 0.028f), (0.007f, 0.03f)], 3), Copper, 24, Kind.Paint);
        Lathe(k + Up * 0.03f, [(0.006f, 0), (0.004f, 0.0025f), (0.0014f, 0.003f), (0.0014f, 0.0045f), (0.0001f, 0.005f)], Copper * 0.9f, 14, Kind.Paint);
        // The spout is wide at the belly and thin at the mouth.
        var spout = Curve(k + new Vector3(0.0125f, 0.008f, 0), k + new Vector3(0.025f, 0.009f, 0), k + new Vector3(0.02f, 0.026f, 0), k + new Vector3(0.031f, 0.031f, 0), 8);
        Sweep(spout, 0.0028f, 0.0028f, Copper, Kind.Paint, round: true);
        // A thicker sweep over the first five points makes the wide root. GetRange throws if Curve
        // returns fewer, so keep enough steps.
        Sweep(spout.GetRange(0, 5), 0.0046f, 0.0046f, Copper, Kind.Paint, round: true);
        Sweep(Curve(k + new Vector3(-0.0115f, 0.023f, 0), k + new Vector3(-0.017f, 0.051f, 0), k + new Vector3(0.017f, 0.051f, 0), k + new Vector3(0.0115f, 0.023f, 0), 12), 0.002f, 0.002f, Iron, Kind.Paint, round: true);
    }

    /// <summary>Logs in up to four layers, lying along z.</summary>
    public void Firewood(float x0, float x1, float z0, float z1, Houses.Rand r)
    {
        // The logs' nominal radius, from which the spacing of the stack is derived.
        const float c = 0.0072f;
        Label("柴堆");
        self = Occ(new Vector3(x0, y0, z0), new Vector3(x1, y0 + 0.0504f, z1), 3);
        // Odd layers start one radius further along, so their logs lie in the hollows below; that
        // is why a layer rises by 1.75 radii and not by 2. A space no wider than two radii gets no
        // logs.
        for (var i = 0; i < 4; i++)
            for (var x = x0 + c + i % 2 * c; x < x1 - c; x += 0.01476f)
            {
                var y = y0 + c + 1.75f * c * i;
                // Moves both ends alike, so the length stays the same and only the faces of the
                // stack become uneven. For draws from 0 to 1 this is up to 0.005 either way.
                var shift = (r.N() - 0.5f) * 0.01f;
                var bark = Geo.Vary(Bark, r.N(), 0.15f);
                // Between 0.85 and 1.15 of the nominal radius for draws from 0 to 1. Each log
                // takes four draws in a fixed order; to reorder them changes the look of the whole
                // stack.
                var radius = (0.85f + 0.3f * r.N()) * c;
                var rings = Geo.Vary(LogEnd, r.N(), 0.12f);
                Rod(new Vector3(x, y, z0 + 0.002f + shift), new Vector3(x, y, z1 - 0.002f + shift), radius, bark, Kind.WoodZ, 7, rings);
            }
        self = 0;
    }
}
