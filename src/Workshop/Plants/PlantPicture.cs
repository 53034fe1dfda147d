/*
 * Paints the shared plant picture and tells mesh builders where each plant lies in it. Strokes
 * lists the leaves, stems and petals of a field from back to front, Draw tests each pixel of that
 * field against the list, and Touch decides whether one stroke covers a point and in which shade.
 * Strokes live in field coordinates from -1 to 1, with the foot of upright plants at y -1. Of and
 * Draw must place a field by the same rule, or meshes would show the wrong plant.
 */
namespace Reedhaven.Workshop;

/// <summary>
/// Leaves and flowers of all low plants in one picture of four by four fields. The game lays a warm tint over them, so they
/// are painted cooler than the meadow; feet are dark, as if they stood among others.
/// </summary>
static class PlantPicture
{
    /// <summary>
    /// The number of a field is its place, counted along the rows from the lower left: Canna is 10,
    /// so column 2, row 2 and corner (0.5, 0.5). It also seeds the strokes, so reordering changes
    /// both place and drawing.
    /// </summary>
    public enum Field { Bush, Blossoms, Frond, Broad, Wispy, Tuft, Clover, CloverHeads, Daisy, DaisyStem, Canna, CannaLeaf }

    /// <summary>
    /// Size must divide by Side without remainder; here a field is 256 pixels wide.
    /// </summary>
    const int Side = 4, Size = 1024;

    /// <summary>A leaf or petal: foot, way in degrees from upright, length and half width; without a length a round dot.</summary>
    readonly record struct Stroke(float X, float Y, float Way, float Length, float Half, Color From, Color To);

    static readonly Color moss = Geo.Hex("#2f4a3a"), leaf = Geo.Hex("#587c5e"), young = Geo.Hex("#87a67e"), straw = Geo.Hex("#b9b5a0");
    static readonly Color white = Geo.Hex("#fbfbff"), pink = Geo.Hex("#f0a9c8"), violet = Geo.Hex("#cdc4f0"), sun = Geo.Hex("#f2c83c"), orange = Geo.Hex("#f4903a"), red = Geo.Hex("#d84030");

    /// <summary>Where a field lies, as texture coordinates of its lower left corner and its side.</summary>
    public static (Vector2 Corner, float Side) Of(Field f) => (new Vector2((int)f % Side, (int)f / Side) / Side, 1f / Side);

    [Piece("Textures/Plants", Keep = true)]
    static Texture Picture()
    {
        var canvas = new Canvas(Size, Size);
        canvas.Clear(leaf.WithAlpha(0));
        // Each field has its own strokes and random numbers and writes only to its own square of
        // the canvas, so the order in which they run does not matter.
        Parallel.ForEach(Enum.GetValues<Field>(), f => Draw(canvas, f, Strokes(f)));
        return canvas.Develop("Plants");
    }

    static void Draw(Canvas canvas, Field f, List<Stroke> strokes)
    {
        const int n = Size / Side, rim = 4;
        int x0 = (int)f % Side * n, y0 = (int)f / Side * n;
        // What does not show takes the mean of the field, or edges would get a wrong fringe from afar.
        var mean = Color.Zero;
        foreach (var s in strokes) mean += (s.From + s.To) / (2 * strokes.Count);
        for (var py = 0; py < n; py++)
            for (var px = 0; px < n; px++)
            {
                // Pixel centres are mapped, so with 256 pixels x runs from -0.996 to 0.996.
                float x = 2 * (px + 0.5f) / n - 1, y = 2 * (py + 0.5f) / n - 1;
                var c = mean.WithAlpha(0);
                // The last stroke that covers the pixel wins, without blending. The order of the
                // list is therefore the order of depth.
                foreach (var s in strokes)
                    if (Touch(s, x, y) is { W: > 0 } painted) c = painted;
                // A clear rim of 4 pixels keeps neighbouring fields from bleeding in. The lower
                // edge has none, so that stems reach the ground; only alpha is cleared, and the
                // colour stays for filtering.
                if (Math.Min(px, n - 1 - px) < rim || py > n - 1 - rim) c.W = 0;
                canvas[x0 + px, y0 + py] = c;
            }
    }

    /// <summary>
    /// Gives the stroke's colour at a point with alpha 1, or default, whose alpha of 0 Draw reads
    /// as a miss.
    /// </summary>
    static Color Touch(in Stroke s, float x, float y)
    {
        float dx = x - s.X, dy = y - s.Y;
        if (s.Length == 0) return dx * dx + dy * dy < s.Half * s.Half ? Geo.Mix(s.From, s.To, 0.5f + dy / s.Half).WithAlpha(1) : default;
        // Drops points beyond about 1.05 lengths before the costlier trigonometry.
        if (dx * dx + dy * dy > s.Length * s.Length * 1.1f) return default;
        var (sin, cos) = MathF.SinCos(s.Way * Maths.Radians);
        // Turns the point into the leaf's own frame: along runs from 0 at the foot to 1 at the
        // tip, across is signed and positive to the right of an upright leaf. A positive way leans
        // right.
        float along = (dx * sin + dy * cos) / s.Length, across = dx * cos - dy * sin;
        // The tip hangs to the side to which the leaf leans.
        across += 0.16f * s.Length * along * along * MathF.Sign(s.Way) * MathF.Abs(sin);
        if (along is < 0 or > 1) return default;
        // The outline starts at about 0.26 of the half width, is full at about 0.39 of the length
        // and closes at the tip.
        var half = s.Half * MathF.Pow(MathF.Sin(MathF.PI * (0.06f + 0.94f * MathF.Pow(along, 0.8f))), 0.8f);
        if (MathF.Abs(across) > half) return default;
        // One half is lit and the other shaded, and both darken outwards: from 1.10 to 0.92 on the
        // right, from 0.94 to 0.76 on the left.
        var shade = 1 - 0.18f * MathF.Abs(across) / half + (across > 0 ? 0.10f : -0.06f);
        // Only broad strokes get a pale midrib; fern leaflets, at exactly 0.050, do not.
        if (s.Half > 0.05f && MathF.Abs(across) < 0.07f * s.Half) shade *= 1.18f;
        return (Geo.Mix(s.From, s.To, along) * shade).WithAlpha(1);
    }

    static List<Stroke> Strokes(Field f)
    {
        // A fixed seed per field repeats the same picture on every run. Range and Spot draw from
        // this one sequence, so an added or moved call changes all later strokes of the field.
        var r = new Noise.Rng(0.137f + 0.061f * (int)f);
        List<Stroke> all = [];
        switch (f)
        {
            case Field.Bush:
            case Field.Blossoms:
                Twigs(f == Field.Blossoms);
                break;

            case Field.Frond:
                all.Add(new(0, -1, 0, 1.96f, 0.035f, moss, young));
                for (var k = 0; k < 14; k++)
                {
                    var t = k / 14f;
                    // Leaflets grow from 0.39 at the base to 0.80 near the middle and shrink to
                    // 0.24 at the top, which gives the frond its outline.
                    var length = 0.80f * MathF.Sin(MathF.PI * (0.16f + 0.80f * t));
                    foreach (var side in (int[])[-1, 1]) all.Add(new(0, -0.82f + 1.72f * t, side * (66 - 22 * t), length, 0.050f, Geo.Mix(moss, leaf, 0.4f + t), young));
                }
                break;

            case Field.Broad:
                all.Add(new(0, -1, 0, 1.97f, 0.62f, moss, young));
                // Seven thin veins fan out over the leaf in steps of 13 degrees; the middle one is
                // 1.6 long, the outermost 0.88.
                for (var k = -3; k <= 3; k++) all.Add(new(0.03f * k, -0.95f, 13 * k, 1.6f - 0.08f * k * k, 0.013f, leaf, young * 1.15f));
                break;

            case Field.Wispy:
                for (var k = 0; k < 11; k++)
                {
                    float way = -32 + 6.4f * k + Range(-3, 3), length = Range(1.35f, 1.85f), x = 0.02f * way / 4;
                    all.Add(new(x, -1, way, length, 0.028f, moss, young));
                    var (sin, cos) = MathF.SinCos(way * Maths.Radians);
                    // Only even blades bear ears, nine spikelets each, between 0.74 and 0.96 of
                    // the blade's length.
                    for (var n = 0; k % 2 == 0 && n < 9; n++)
                    {
                        var t = length * (0.74f + 0.028f * n);
                        all.Add(new(x + sin * t * 0.95f, -1 + cos * t, way + (n % 2 == 0 ? 34 : -34), 0.13f, 0.016f, straw, straw * 1.15f));
                    }
                }
                break;

            case Field.Tuft:
                for (var k = 0; k < 21; k++) all.Add(new(Range(-0.3f, 0.3f), -1, Range(-40, 40), Range(1.0f, 1.85f), 0.052f, moss, k % 3 == 0 ? young : leaf * 1.15f));
                break;

            case Field.Clover:
            case Field.CloverHeads:
                for (var k = 0; k < 30; k++)
                {
                    var (x, y) = Spot(0.80f);
                    // Three leaflets look the same again after 120 degrees, so a wider range would
                    // add nothing.
                    var turn = Range(0, 120);
                    for (var n = 0; n < 3; n++) all.Add(new(x, y, turn + 120 * n, 0.20f, 0.100f, young, Geo.Mix(moss, leaf, Range(0.5f, 1))));
                }
                for (var k = 0; f == Field.CloverHeads && k < 7; k++)
                {
                    var (x, y) = Spot(0.7f);
                    for (var n = 0; n < 14; n++) all.Add(new(x, y, 360 * n / 14f, 0.13f, 0.028f, pink, white));
                    all.Add(new(x, y, 0, 0, 0.05f, white, white));
                }
                break;

            case Field.Daisy:
                // The first 17 petals form a longer violet row; the next 17 lie over it, shorter,
                // whiter and turned by 10 degrees, about half the step of 21, to fill the gaps.
                for (var k = 0; k < 34; k++) all.Add(new(0, 0, 360 * k / 17f + (k > 16 ? 10 : 0), k > 16 ? 0.80f : 0.93f, 0.085f, violet, k > 16 ? white : violet * 1.1f));
                all.Add(new(0, 0, 0, 0, 0.27f, orange, sun));
                break;

            case Field.DaisyStem:
                for (var k = 0; k < 9; k++) all.Add(new(Range(-0.1f, 0.1f), -1, Range(-70, 70), Range(0.5f, 0.95f), 0.085f, moss, leaf));
                all.Add(new(0, -1, 0, 1.98f, 0.030f, moss, young));
                all.Add(new(0, -0.3f, 38, 0.4f, 0.05f, leaf, young));
                all.Add(new(0, 0.05f, -36, 0.34f, 0.045f, leaf, young));
                break;

            case Field.Canna:
                all.Add(new(0, -1, 0, 1.3f, 0.045f, moss, young));
                foreach (var (way, length) in ((float, float)[])[(-34, 0.9f), (32, 1.0f), (-16, 1.15f), (15, 1.05f)]) all.Add(new(0, -0.95f, way, length, 0.14f, moss, leaf * 1.1f));
                // The three steepest petals come last and so lie in front in orange. The upright
                // one ends at 0.12 + 0.84 = 0.96, just below the clear rim.
                foreach (var (way, length) in ((float, float)[])[(-62, 0.62f), (60, 0.64f), (-30, 0.78f), (31, 0.76f), (0, 0.84f), (-14, 0.52f), (17, 0.5f)]) all.Add(new(0, 0.12f, way, length, 0.17f, sun, way is > -20 and < 20 ? orange : red));
                break;

            case Field.CannaLeaf:
                all.Add(new(0, -1, 0, 1.95f, 0.34f, moss, leaf * 1.15f));
                break;
        }
        return all;

        // Small leaves all over, the lower ones in the shade of the others
        void Twigs(bool flowers)
        {
            for (var k = 0; k < 120; k++)
            {
                var (x, y) = Spot(0.84f);
                // Higher and later leaves are lighter, and later ones also lie in front: y 0 and k
                // 60 give 0.60. The clamp is needed, as the sum can leave 0 to 1 at both ends.
                var light = Maths.Clamp01(0.35f + 0.45f * y + 0.5f * k / 120);
                // Leaves point away from a spot low in the field, (0, -0.7), as if they grew from
                // one stem, give or take 50 degrees.
                all.Add(new(x, y, MathF.Atan2(x, y + 0.7f) * Maths.Degrees + Range(-50, 50), Range(0.17f, 0.27f), Range(0.055f, 0.080f), Geo.Mix(moss, leaf, light), Geo.Mix(leaf, young, light)));
            }
            for (var k = 0; flowers && k < 17; k++)
            {
                var (x, y) = Spot(0.74f);
                var c = k % 3 == 0 ? pink : white;
                for (var n = 0; n < 5; n++) all.Add(new(x, y, 72 * n + 20 * k, 0.095f, 0.042f, c * 0.9f, c));
                all.Add(new(x, y, 0, 0, 0.024f, sun, sun));
            }
        }

        float Range(float from, float to) => from + (to - from) * r.Next();

        (float, float) Spot(float reach)
        {
            // The root spreads spots evenly over the disc; without it they would crowd in the
            // middle. A draw of 0.25 gives half the reach, within which a quarter of the area
            // lies.
            var away = reach * MathF.Sqrt(r.Next());
            var (sin, cos) = MathF.SinCos(MathF.Tau * r.Next());
            return (away * cos, away * sin);
        }
    }
}
