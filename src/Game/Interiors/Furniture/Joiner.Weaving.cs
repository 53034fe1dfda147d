/*
 * Adds the pieces of a cloth maker's workshop to the shared mesh g: a loom, a spinning wheel, dye
 * vats and a rack of drying cloths. Each public method takes a point c at the middle of the
 * piece's base, registers a box with Occ and keeps its number in self, then adds parts as offsets
 * from c. Tag writes the current self into the vertices, so self must be set before the parts are
 * made and go back to 0 afterwards. LeaningBox and Spill note g.Count first and tag from there on.
 * DryingCloth also needs y0 and y1, which Enter sets.
 */
namespace Reedhaven;

using static Interiors;

// From yarn to dyed cloth
public sealed partial class Joiner
{
    /// <summary>A box that leans: angles in degrees about x, y and z.</summary>
    void LeaningBox(Vector3 middle, Vector3 lean, Vector3 size, Color c, Kind kind)
    {
        // Size is the full extent, since the matrix scales first, then turns, then moves. The
        // count must be read before the box is added, or Tag would miss its vertices.
        var first = g.Count;
        g.Box(Matrix4x4.TRS(middle, Rotation.Euler(lean.X, lean.Y, lean.Z), size), c);
        Tag(first, kind);
    }

    /// <summary>Two heddle shafts on treadles, a beater, and the weaver's bench in front.</summary>
    public void Loom(Vector3 c, Houses.Rand r)
    {
        Label("织机");
        MarkMain();
        // Taken before c moves back, so the bench stands 0.134 in front of the given point but
        // 0.158 in front of the loom's own middle. Everything below, At and Beam included, uses
        // the moved c.
        var bench = c + Forward * 0.134f;
        c.Z -= 0.024f;
        self = Occ(c - new Vector3(0.096f, 0, 0.128f), c + new Vector3(0.096f, 0.256f, 0.128f), 3);
        var wood = Geo.Vary(Pale, r.N(), 0.06f);
        Color warp = Geo.Hex("#cfc5ad"), cloth = Geo.Hex("#e9e2d0");
        // Side is the middle of a side frame and planks reach 0.00375 either way. The outer face
        // is thus at 0.096, the edge of the box above, and the inner at 0.0885, where the cross
        // bars end.
        const float side = 0.09225f, between = 0.0885f;

        foreach (var s in Sides)
        {
            Plank(0, 0.152f, 0.11825f, 0.12575f, wood, 0.0009f);
            Plank(0, 0.256f, -0.12575f, -0.11825f, wood, 0.0009f);
            Plank(0.008f, 0.016f, -0.11825f, 0.11825f, wood * 0.95f, 0.0008f);
            Plank(0.14f, 0.149f, -0.11825f, 0.11825f, wood, 0.0009f);
            Plank(0.24f, 0.249f, -0.11825f, 0.062f, wood, 0.0009f);
            Sweep([At(side * s, 0.18f, -0.11825f), At(side * s, 0.24f, -0.034f)], 0.00525f, 0.006f, wood * 0.95f, Kind.WoodY, up: Right);

            void Plank(float low, float high, float back, float front, Color colour, float round) => SW(c, side * s - 0.00375f, low, back, side * s + 0.00375f, high, front, colour, round);
        }
        SW(c, -between, 0.008f, -0.004f, between, 0.015f, 0.004f, wood * 0.95f, 0.0008f);
        SW(c, -between, 0.244f, -0.12575f, between, 0.252f, -0.11825f, wood, 0.0009f);

        // The beams with warp and cloth
        Beam(0.144f, 0.11f, between, 0.0075f, wood * 1.05f, Kind.WoodX, 12, wood * 0.8f);
        Beam(0.162f, -0.112f, between, 0.008f, wood * 1.05f, Kind.WoodX, 12, wood * 0.8f);
        // The cloth roll is thicker than its beam (0.0098 against 0.0075) and shorter, so wood
        // shows at both ends. Its top, 0.144 + 0.0098 = 0.1538, lies within the flat cloth that
        // follows.
        Beam(0.144f, 0.11f, 0.0765f, 0.0098f, cloth, Kind.Paint, 12);
        BR(c, -0.0765f, 0.1532f, 0.062f, 0.0765f, 0.1542f, 0.11f, cloth);
        var first = g.Count;
        // The warp starts at the cloth's edge and upper face and ends on top of the rear beam,
        // 0.162 + 0.008 = 0.17. It is a single sheet seen from above and below, hence TwoSided;
        // QuadN does not tag, so that is done here.
        QuadN(At(-0.0765f, 0.1542f, 0.062f), At(0.0765f, 0.1542f, 0.062f), At(0.0765f, 0.17f, -0.112f), At(-0.0765f, 0.17f, -0.112f), Up, Geo.Hex("#d8d0bc"));
        Tag(first, Kind.TwoSided);

        // The beater swings from the front bar.
        Beam(0.237f, 0.054f, side, 0.003f, wood, Kind.WoodX, 8);
        // The arms reach out to 0.0865 and clear the side frames at 0.0885. Their inner faces at
        // 0.0825 are where the panel between the two bars ends.
        foreach (var u in (ReadOnlySpan<float>)[-0.0845f, 0.0845f]) SW(c, u - 0.002f, 0.141f, 0.0515f, u + 0.002f, 0.237f, 0.0565f, wood, 0.0005f);
        SW(c, -0.0845f, 0.141f, 0.05f, 0.0845f, 0.149f, 0.058f, wood, 0.0008f);
        BoxRaw(At(-0.0825f, 0.149f, 0.0535f), At(0.0825f, 0.17f, 0.0545f), wood * 0.55f, Kind.Paint);
        SW(c, -0.0845f, 0.17f, 0.051f, 0.0845f, 0.176f, 0.057f, wood, 0.0006f);

        // Heddles, their cords and the treadles
        Beam(0.237f, 0.018f, side, 0.0025f, wood, Kind.WoodX, 8);
        for (var i = 0; i < 2; i++)
        {
            // The shafts hang at z 0.024 and 0.012, either side of the bar at 0.018 to which both
            // pairs of cords rise.
            var z = 0.024f - 0.012f * i;
            SW(c, -0.0785f, 0.182f, z - 0.0015f, 0.0785f, 0.186f, z + 0.0015f, wood, 0.0004f);
            SW(c, -0.0785f, 0.128f, z - 0.0015f, 0.0785f, 0.132f, z + 0.0015f, wood, 0.0004f);
            BoxRaw(At(-0.0765f, 0.132f, z - 0.0003f), At(0.0765f, 0.182f, z + 0.0003f), warp * 0.92f, Kind.Paint);
            foreach (var u in (ReadOnlySpan<float>)[-0.0545f, 0.0545f])
            {
                Rod(At(u, 0.186f, z), At(u, 0.235f, 0.018f), 0.0005f, warp, Kind.Paint, 3);
                // The lower cords draw in to 0.4 of their spacing and shift left for the first
                // shaft, right for the second.
                Rod(At(0.4f * u, 0.128f, z), At(0.4f * u + (i == 0 ? -0.0072f : 0.0072f), 0.012f, z + 0.01f), 0.0005f, warp, Kind.Paint, 3);
            }
        }
        foreach (var s in Sides) LeaningBox(At(0.0072f * s, 0.0085f, -0.012f), new Vector3(-4, 0, 0), new Vector3(0.011f, 0.003f, 0.11f), wood * 0.9f, Kind.WoodZ);
        // Cleared before Bench, so that its vertices do not take the loom's box number.
        self = 0;
        Bench(bench, r, 1.2f);

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
        void Beam(float y, float z, float half, float radius, Color colour, Kind kind, int seg, Color? ends = null) => Rod(At(-half, y, z), At(half, y, z), radius, colour, kind, seg, ends);
    }

    /// <summary>A double wheel, and the spindle that it drives by a band.</summary>
    public void SpinningWheel(Vector3 c, Houses.Rand r)
    {
        Label("纺车");
        self = Occ(c - new Vector3(0.07f, 0, 0.035f), c + new Vector3(0.07f, 0.13f, 0.035f), 3);
        var wood = Geo.Vary(Pale, r.N(), 0.08f);
        // The wheel has a radius of 0.05, so its rim passes 0.025 above c, clear of the base
        // board, whose top is at 0.011.
        var hub = c + new Vector3(-0.025f, 0.075f, 0);
        SW(c, -0.07f, 0.0045f, -0.011f, 0.07f, 0.011f, 0.011f, wood, 0.0012f);
        foreach (var x in (ReadOnlySpan<float>)[-0.058f, 0.052f]) SW(c, x - 0.005f, 0, -0.03f, x + 0.005f, 0.0045f, 0.03f, wood * 0.92f, 0.001f);
        foreach (var s in Sides) SW(c, -0.0285f, 0.011f, 0.0105f * s - 0.0025f, -0.0215f, 0.081f, 0.0105f * s + 0.0025f, wood, 0.0008f);

        // Axle and crank
        Rod(hub - Forward * 0.014f, hub + Forward * 0.018f, 0.0018f, wood * 0.8f, Kind.Paint, 6);
        // The axle ends at z 0.018, inside this arm, which spans 0.016 to 0.019 and so turns clear
        // of the post's face at 0.013. The handle starts from the arm's outer face.
        SW(hub, -0.0015f, -0.016f, 0.016f, 0.0015f, 0.0015f, 0.019f, wood * 0.9f, 0.0005f);
        Rod(hub + new Vector3(0, -0.0145f, 0.019f), hub + new Vector3(0, -0.0145f, 0.028f), 0.0018f, wood, Kind.Paint, 6);

        foreach (var s in Sides)
        {
            var centre = hub + Forward * 0.0045f * s;
            // The front wheel's spokes are turned by half a step, so they show between those of
            // the rear one.
            for (var j = 0; j < 8; j++) Rod(centre, Rim(j * 45 + (s < 0 ? 0 : 22.5f)), 0.0011f, wood, Kind.Paint, 5);
            var rim = new List<Vector3>(33);
            // Runs to 32 inclusive: the last point repeats the first and closes the ring.
            for (var j = 0; j <= 32; j++) rim.Add(Rim(j * 360 / 32f));
            Sweep(rim, 0.0022f, 0.0022f, wood * 0.9f, Kind.Paint, round: true, up: Forward);

            Vector3 Rim(float degrees)
            {
                var (sin, cos) = MathF.SinCos(degrees * Maths.Radians);
                return centre + 0.05f * new Vector3(cos, sin, 0);
            }
        }
        // The hub is turned at the origin, then swung and moved by Aim. Its profile is 0.012 long,
        // so it starts 0.006 behind the hub's middle.
        var first = g.Count;
        Lathe(default, Smooth([(0.006f, 0), (0.0075f, 0.003f), (0.0075f, 0.009f), (0.006f, 0.012f)], 2), wood * 0.85f, 10, Kind.Paint);
        Aim(first, Forward, hub - Forward * 0.006f);

        // The spindle with its yarn
        SW(c, 0.042f, 0.011f, -0.006f, 0.058f, 0.016f, 0.006f, wood, 0.0008f);
        foreach (var x in (ReadOnlySpan<float>)[0.044f, 0.056f]) SW(c, x - 0.0015f, 0.016f, -0.0018f, x + 0.0015f, 0.0425f, 0.0018f, wood, 0.0004f);
        Rod(c + new Vector3(0.038f, 0.04f, 0), c + new Vector3(0.072f, 0.04f, 0), 0.0006f, Iron, Kind.Paint, 4);
        // Must be read again here, or Aim would carry off the spindle's posts as well as the yarn.
        first = g.Count;
        Lathe(default, Smooth([(0.001f, 0), (0.0045f, 0.003f), (0.0055f, 0.009f), (0.004f, 0.014f), (0.001f, 0.017f)], 2), Linen, 10, Kind.Paint);
        Aim(first, Right, c + new Vector3(0.0535f, 0.04f, 0));
        // The two cords of the band leave just outside the rim, at 0.0512, and close to 0.0016
        // above and below the spindle, left of its first post.
        Rod(hub + Up * 0.0512f, c + new Vector3(0.042f, 0.0416f, 0), 0.0004f, Geo.Hex("#d8cfbd"), Kind.Paint, 3);
        Rod(hub - Up * 0.0512f, c + new Vector3(0.042f, 0.0384f, 0), 0.0004f, Geo.Hex("#d8cfbd"), Kind.Paint, 3);
        self = 0;
    }

    public void DyeVats(Vector3 c, Houses.Rand r)
    {
        Label("染缸");
        self = Occ(c - new Vector3(0.09984f, 0, 0.048f), c + new Vector3(0.09984f, 0.0992f, 0.048f), 3);
        // The jars are at most 0.048 in radius and stand 0.05088 from the middle, which leaves a
        // gap of about 0.006. Each profile climbs the outside, crosses the lip at 0.0992 and dips
        // inside it to 0.093. Each jar draws its own shade of glaze.
        foreach (var s in Sides)
            Jar(c + Right * 0.05088f * s, Smooth([(0.03264f, 0), (0.048f, 0.05456f), (0.0432f, 0.093248f), (0.04512f, 0.0992f), (0.0415f, 0.0992f), (0.041f, 0.093f)], 3), Geo.Vary(Glaze, r.N(), 0.2f).WithAlpha(0.4f), Geo.Hex("#1a2640"));
        // The stick starts inside the left jar at half its height and leaves through the mouth, so
        // its lower end is hidden.
        Rod(c + new Vector3(-0.06528f, 0.0496f, -0.0096f), c + new Vector3(-0.00768f, 0.1492f, 0.024f), 0.0024f, Pale, Kind.Paint, 6);
        // The spill is made after this, so it does not carry the vats' number and can take their
        // shade.
        self = 0;
        // What has been spilt
        Spill(c + new Vector3(-0.005f, 0.0008f, 0.004f), 0.094f, 0.05f, Geo.Hex("#4a5466"));
    }

    /// <summary>What lies on the floor with an uneven edge.</summary>
    void Spill(Vector3 middle, float hw, float hd, Color c)
    {
        const int corners = 28;
        var first = g.Count;
        // Tri turns each triangle towards Up, so the direction in which the edge runs does not
        // matter.
        for (var i = 0; i < corners; i++) Tri(middle, Edge(i), Edge(i + 1), Up, c);
        Tag(first, Kind.Paint);

        Vector3 Edge(int i)
        {
            // The remainder makes corner 28 the same point as corner 0, so the fan closes exactly.
            var a = i % corners * MathF.Tau / corners;
            // Stays between 0.72 and 1, so hw and hd are limits that the edge never passes. Whole
            // multiples of the angle let the wave meet itself after one round. At corner 0 it is
            // about 0.925, so an hw of 0.094 reaches 0.087.
            var far = 0.86f + 0.09f * MathF.Sin(3 * a + 0.8f) + 0.05f * MathF.Sin(7 * a);
            return middle + new Vector3(hw * far * MathF.Cos(a), 0, hd * far * MathF.Sin(a));
        }
    }

    /// <summary>Plain and printed cloths over a bamboo pole.</summary>
    public void DryingCloth(Vector3 c, Houses.Rand r)
    {
        // Leaves 0.03 under the ceiling, which the knobs on the posts need, and stops at 0.3. A
        // room 0.329 high gives 0.299.
        var high = MathF.Min(y1 - y0 - 0.03f, 0.3f);
        Label("晾布架");
        self = Occ(c - new Vector3(0.1f, 0, 0.02f), c + new Vector3(0.1f, high, 0.02f), 3);
        foreach (var s in Sides)
        {
            var post = c + Right * 0.094f * s;
            SW(post, -0.005f, 0, -0.018f, 0.005f, 0.008f, 0.018f, Pale, 0.0018f);
            SW(post, -0.003f, 0.008f, -0.003f, 0.003f, high, 0.003f, Pale, 0.0007f);
            Lathe(post + Up * high, Smooth([(0.0032f, 0), (0.0038f, 0.002f), (0.0026f, 0.004f), (0.0001f, 0.0055f)], 2), Pale, 8, Kind.WoodY);
        }
        Rod(c + new Vector3(-0.1f, high - 0.006f, 0), c + new Vector3(0.1f, high - 0.006f, 0), 0.003f, Bamboo, Kind.Paint, 6);
        self = 0;

        var n = r.N() < 0.5f ? 2 : 3;
        var each = 0.17f / n;
        var plainFirst = (int)(2 * r.N());
        for (var i = 0; i < n; i++)
        {
            // Plain and printed cloths take turns. With plainFirst 0, three cloths are printed,
            // plain, printed; with 1, the reverse. Only a plain one draws a number for its tint,
            // which shifts the draws after it.
            var plain = (i + plainFirst) % 2 == 1;
            var tint = plain ? Geo.Vary(Cloth, r.N(), 0.15f) : Color.One;
            var print = plain ? default : AtlasIndigo;
            // Heights for ClothPanel count from y0, not from c. This one is the underside of the
            // pole: 0.006 down to its middle and 0.003 for its radius.
            var top = y0 + high - 0.009f;
            var front = y0 + 0.05f + 0.05f * r.N();
            ClothPanel(c + new Vector3(each * i - 0.082f, 0, 0.0035f), Right, each - 0.006f, top, front, Forward, print, tint, 4, 0.003f, 0);
            var back = y0 + 0.08f + 0.05f * r.N();
            // The back starts at the other edge and runs left, so it covers the same width as the
            // front. With two cloths the first spans -0.082 to -0.003 on both sides, and 0.006
            // stays free before the next.
            ClothPanel(c + new Vector3(each * (i + 1) - 0.088f, 0, -0.0035f), -Right, each - 0.006f, top, back, -Forward, print, tint * 0.9f, 4, 0.003f, 0);
        }
    }
}
