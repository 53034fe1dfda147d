/*
 * Builds the sleeping furniture, a canopy bed, a plain bed and a cradle, out of boxes, lathed
 * shapes, lattice and cloth. Each public method names its piece with Label, keeps the result of
 * Occ in the shared field self while the body is built, and sets self back to 0 at the end of the
 * body. That reset must stay, or whatever is built next would still run under this piece's value.
 * Positions are offsets from the piece's centre at floor level, with x along the bed and the head
 * at the negative end of both beds.
 */
namespace Reedhaven;

using static Interiors;

// Beds and the cradle
public sealed partial class Joiner
{
    /// <summary>A bed like a little room: posts, railings and a roof, curtains at its door and a stool before it.</summary>
    public void CanopyBed(Vector3 c, Houses.Rand r)
    {
        // Half the width, back and front of the frame, the platform, the roof, and where the railings begin and end
        const float X = 0.16f, Back = -0.092f, Front = 0.088f, P = 0.08f, T = 0.344f, Rail0 = 0.083f, Rail1 = 0.152f;
        Label("架子床");
        MarkMain();
        // Only x and z are taken from c; the height comes from y0, so the bed stands on the floor
        // whatever c.Y holds.
        var o = c with { Y = y0 };
        var wood = r.N() < 0.5f ? Rosewood : Chestnut;
        // The whole bed is registered first and its value kept in self; the platform and the roof
        // are then registered as thin slabs of their own, whose results are dropped.
        self = Occ(At(-X, 0, Back), At(X, T, Front), 2);
        Occ(At(-X, P - 0.012f, Back), At(X, P, Front), 1);
        Occ(At(-X, T - 0.03f, Back), At(X, T, Front), 1);

        // The platform on its legs
        SW(o, -X, P - 0.008f, Back, X, P, Front, wood, 0.0016f);
        SW(o, -X + 0.004f, P - 0.0125f, Back + 0.004f, X - 0.004f, P - 0.008f, Front - 0.004f, DarkWood, 0.0005f);
        // The length 0.296 is twice X - 0.012, and the 0.156 of the end aprons is the depth less
        // 0.012 at either end. Like 0.1564 for the posts, which is X - 0.0036, these numbers are
        // written out and must be changed along with X, Back and Front.
        foreach (var z in (ReadOnlySpan<float>)[Front - 0.0016f, Back + 0.0016f])
            Apron(At(-X + 0.012f, P - 0.0125f, z), Right, 0.296f, 0.016f, 0.008f, 0.0024f, wood, arch: true);
        foreach (var s in Sides) Apron(At(0.1584f * s, P - 0.0125f, Back + 0.012f), Forward, 0.156f, 0.014f, 0.006f, 0.0024f, wood, arch: true);
        // The foot is given as a point but the top as an absolute height, hence the y0 in it. The
        // signs -s and -t point from each corner towards the middle of the bed.
        foreach (var s in Sides)
            foreach (var t in Sides) HoofLeg(At(0.154f * s, 0, t < 0 ? Back + 0.006f : Front - 0.006f), y0 + P - 0.0125f, 0.012f, -s, -t, wood);

        // Posts, of which the two in front make a door, and the roof
        foreach (var s in Sides)
            foreach (var z in (ReadOnlySpan<float>)[Back + 0.0036f, Front - 0.0036f])
                SW(o, 0.1564f * s - 0.0036f, P, z - 0.0036f, 0.1564f * s + 0.0036f, T - 0.006f, z + 0.0036f, wood, 0.0009f);
        foreach (var s in Sides) SW(o, 0.096f * s - 0.00288f, P, Front - 0.00648f, 0.096f * s + 0.00288f, T - 0.006f, Front - 0.00072f, wood, 0.0008f);
        SW(o, -X - 0.002f, T - 0.006f, Back - 0.002f, X + 0.002f, T, Front + 0.002f, wood, 0.0012f);

        // Friezes of lattice under the roof, in front and at the ends
        LatticeRect(At(-X + 0.0072f, T - 0.044f, Front - 0.0036f), At(X - 0.0072f, T - 0.006f, Front - 0.0036f), Forward, Kind.LatticeSquares);
        SW(o, -X + 0.0072f, T - 0.049f, Front - 0.0054f, X - 0.0072f, T - 0.044f, Front - 0.0018f, wood, 0.0007f);
        foreach (var s in Sides)
        {
            var x = 0.1564f * s;
            // Both corners share one x, so the pane runs along z; LatticeRect measures its length
            // over x and z together and serves either direction. The normal Right * s looks
            // outwards at both ends.
            LatticeRect(At(x, T - 0.044f, Back + 0.0072f), At(x, T - 0.006f, Front - 0.0072f), Right * s, Kind.LatticeSquares);
            SW(o, x - 0.0018f, T - 0.049f, Back + 0.0072f, x + 0.0018f, T - 0.044f, Front - 0.0072f, wood, 0.0007f);
        }

        Railing(-X + 0.0072f, Back + 0.0036f, X - 0.0072f, Back + 0.0036f, Forward);
        foreach (var s in Sides)
        {
            Railing(0.1564f * s, Back + 0.0072f, 0.1564f * s, Front - 0.0072f, Right * s);
            // From the corner post to the outer face of the door post, 0.096 + 0.00288 = 0.09888,
            // which leaves the doorway between the two inner posts open.
            Railing(0.1528f * s, Front - 0.0036f, 0.09888f * s, Front - 0.0036f, Forward);
        }

        // Bedding; the quilt leaves the head free
        Soft(At(-X + 0.0072f, P, Back + 0.0072f), At(X - 0.0072f, P + 0.01f, Front - 0.00432f), Linen, Kind.Paint, 0.003f);
        // Spread takes absolute coordinates, unlike the calls through At. The quilt lies at P +
        // 0.0102, the dark red layer under it ends at P + 0.0101 and the mattress at P + 0.01;
        // these small steps keep the surfaces from coinciding and flickering.
        Spread(o.X - X + 0.0572f, o.X + X - 0.0112f, y0 + P + 0.0102f, o.Z + Back + 0.012f, o.Z + Front - 0.012f, AtlasQuilt);
        Soft(At(-X + 0.0552f, P + 0.006f, Back + 0.011f), At(X - 0.0112f, P + 0.0101f, Front - 0.011f), Geo.Hex("#5a1a12"), Kind.Paint, 0.002f);
        // Two pillows side by side, from -0.06 to -0.012 and from 0.012 to 0.06 in z. They end at
        // x = -0.1108, short of the quilt's edge at -0.1028.
        foreach (var s in Sides) Soft(At(-X + 0.0132f, P + 0.01f, 0.036f * s - 0.024f), At(-X + 0.0492f, P + 0.022f, 0.036f * s + 0.024f), Gauze, Kind.Paint, 0.005f);

        // Curtains tied at the door, and a valance
        var cloth = Geo.Hex("#b9ab8c");
        foreach (var s in Sides)
        {
            // Each curtain is 0.018 wide around this x, so its outer edge at 0.093 just reaches
            // the inner face of the door post at 0.09312.
            var x = 0.084f * s;
            ClothPanel(At(x - 0.009f, 0, Front - 0.00864f), Right, 0.018f, y0 + T - 0.048f, y0 + P + 0.012f, Forward, default, cloth, 3, 0.003f, 0.004f);
            Lathe(At(x, P + 0.11f, Front - 0.00714f), [(0.0105f, 0), (0.0105f, 0.004f)], Geo.Hex("#8f2a1e"), 12);
        }
        // 0.3056 is twice X - 0.0072, the clear width between the corner posts; it too must follow
        // X.
        ClothPanel(At(-X + 0.0072f, 0, Front - 0.00792f), Right, 0.3056f, y0 + T - 0.045f, y0 + T - 0.068f, Forward, default, cloth, 10, 0.002f, 0);
        // Reset before the footstool, which reaches to z = 0.096 and so stands out beyond the
        // registered box that ends at Front, 0.088.
        self = 0;

        // A footstool, and the shoes on it
        SW(o, -0.1088f, 0.016f, 0.064f, 0.1088f, 0.022f, 0.096f, wood, 0.0012f);
        foreach (var s in Sides)
            foreach (var z in (ReadOnlySpan<float>)[0.068f, 0.092f])
                SW(o, 0.1048f * s - 0.0025f, 0, z - 0.0025f, 0.1048f * s + 0.0025f, 0.016f, z + 0.0025f, wood, 0.0005f);
        Apron(At(-0.1028f, 0.016f, 0.0945f), Right, 0.2056f, 0.008f, 0.004f, 0.0018f, wood, arch: true);
        foreach (var x in (ReadOnlySpan<float>)[-0.009f, 0.004f]) Soft(At(x, 0.022f, 0.076f), At(x + 0.006f, 0.0265f, 0.09f), Geo.Hex("#7a2a24"), Kind.Paint, 0.0012f);

        Vector3 At(float x, float y, float z) => o + new Vector3(x, y, z);

        void Railing(float xa, float za, float xb, float zb, Vector3 n)
        {
            LatticeRect(At(xa, Rail0, za), At(xb, Rail1 - 0.004f, zb), n, Kind.LatticeIce);
            // The ends may come in falling order, as at the right of the door, where x runs from
            // 0.1528 to 0.09888. Without Min and Max the margin of 0.002 would then shorten the
            // rail instead of lengthening it. The rail starts 0.0005 below the top of the lattice,
            // so no gap shows.
            SW(o, MathF.Min(xa, xb) - 0.002f, Rail1 - 0.0045f, MathF.Min(za, zb) - 0.002f, MathF.Max(xa, xb) + 0.002f,
                Rail1, MathF.Max(za, zb) + 0.002f, wood, 0.0008f);
        }
    }

    public void PlainBed(Vector3 c, Houses.Rand r, bool narrow)
    {
        const float H = 0.0768f;
        // Half sizes: the narrow bed measures 0.256 by 0.128, the other 0.304 by 0.16. What
        // follows is derived from x and z, so both share one construction.
        float x = narrow ? 0.128f : 0.152f, z = narrow ? 0.064f : 0.08f;
        Label("木床");
        MarkMain();
        self = Occ(c, x, 0, H, z, 3);

        SW(c, -x, 0.0698f, -z, x, H, z, Chestnut, 0.0016f);
        SW(c, -x + 0.003f, 0.0658f, -z + 0.003f, x - 0.003f, 0.0698f, z - 0.003f, DarkWood, 0.0005f);
        foreach (var s in Sides)
        {
            Apron(At(-x + 0.011f, 0.0658f, s * (z - 0.0016f)), Right, 2 * x - 0.022f, 0.013f, 0.006f, 0.0022f, Chestnut, arch: true);
            Apron(At(s * (x - 0.0016f), 0.0658f, -z + 0.011f), Forward, 2 * z - 0.022f, 0.011f, 0.005f, 0.0022f, Chestnut, arch: true);
        }
        foreach (var s in Sides)
            foreach (var t in Sides) HoofLeg(At(s * (x - 0.0055f), 0, t * (z - 0.0055f)), c.Y + 0.0658f, 0.011f, -s, -t, Chestnut);
        // Raised boards stand only along the back and at the head; the front and the foot stay
        // open.
        SW(c, -x + 0.004f, H, -z + 0.001f, x - 0.004f, 0.1028f, -z + 0.0045f, Chestnut, 0.0009f);
        SW(c, -x + 0.001f, H, -z + 0.004f, -x + 0.0045f, 0.0988f, z - 0.006f, Chestnut, 0.0009f);

        // A straw mat, a folded quilt with its band, a pillow
        BoxRaw(At(-x + 0.0045f, H, -z + 0.0045f), At(x - 0.003f, 0.078f, z - 0.003f), Geo.Hex("#8a7550"), Kind.Paint);
        Soft(At(x - 0.085f, 0.078f, -z + 0.01f), At(x - 0.014f, 0.0883f, z - 0.01f), Cloth, Kind.Paint, 0.0035f);
        // The band overlaps the quilt's inner edge and rises to 0.0886, just above the quilt's
        // 0.0883, so that it shows on top.
        Soft(At(x - 0.087f, 0.0828f, -z + 0.012f), At(x - 0.083f, 0.0886f, z - 0.012f), Linen, Kind.Paint, 0.001f);
        Soft(At(-x + 0.008f, 0.078f, -0.022f), At(-x + 0.04f, 0.0888f, 0.022f), Gauze, Kind.Paint, 0.004f);
        self = 0;

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
    }

    /// <summary>A cradle of spindles on rockers.</summary>
    public void Cradle(Vector3 c, Houses.Rand r)
    {
        const float X = 0.054f, Z = 0.0296f;
        Label("摇篮");
        self = Occ(c, 0.06f, 0, 0.0672f, 0.0336f, 3);

        float[] us = new float[13], tops = new float[13], bots = new float[13];
        for (var j = 0; j < us.Length; j++)
        {
            var t = j / 12f;
            // A parabola that touches the floor in the middle and rises to 0.007 at both ends: j =
            // 6 gives 0, j = 9 gives 0.00175, j = 12 gives 0.007. The top edge runs 0.006 above
            // it, so the rocker keeps its height throughout.
            bots[j] = 0.007f * MathF.Pow(2 * (t - 0.5f), 2);
            (us[j], tops[j]) = (0.0672f * t, bots[j] + 0.006f);
        }
        // Starts at z = -0.0336 and runs forward for 0.0672, which centres the curve under the
        // cradle. Its rising ends cut into the bottom board from below without coming through the
        // top of it.
        foreach (var s in Sides) Strip(c + new Vector3(0.0456f * s, 0, -0.0336f), Forward, Up, us, tops, bots, 0.004f, Chestnut, Kind.WoodZ);
        SW(c, -X, 0.008f, -Z, X, 0.012f, Z, Chestnut, 0.0008f);
        foreach (var x in Sides)
            foreach (var z in Sides)
            {
                SW(c, x * X - 0.002f, 0.012f, z * Z - 0.002f, x * X + 0.002f, 0.06f, z * Z + 0.002f, Chestnut, 0.0005f);
                Lathe(c + new Vector3(x * X, 0.06f, z * Z), Smooth([(0.0022f, 0), (0.003f, 0.002f), (0.0024f, 0.0042f), (0.0001f, 0.0052f)], 3), Chestnut, 12);
            }

        // Spindles between two rails
        foreach (var s in Sides)
        {
            foreach (var y in (ReadOnlySpan<float>)[0.014f, 0.057f])
            {
                SW(c, -X, y, s * Z - 0.0015f, X, y + 0.003f, s * Z + 0.0015f, Chestnut, 0.0004f);
                SW(c, s * X - 0.0015f, y, -Z, s * X + 0.0015f, y + 0.003f, Z, Chestnut, 0.0004f);
            }
            for (var k = 0; k < 11; k++) Spindle(-0.045f + 0.009f * k, s * Z);
            for (var k = 0; k < 6; k++) Spindle(s * X, -0.0206f + 0.009f * k);
        }

        Soft(c + new Vector3(-0.05f, 0.012f, -0.0266f), c + new Vector3(0.032f, 0.024f, 0.0266f), Geo.Hex("#a04a3a"), Kind.Paint, 0.003f);
        Soft(c + new Vector3(0.033f, 0.012f, -0.0216f), c + new Vector3(0.05f, 0.022f, 0.0216f), Gauze, Kind.Paint, 0.004f);
        self = 0;

        // Fills the space between the lower rail's top, 0.014 + 0.003, and the upper rail's
        // underside at 0.057; move the rails and these heights must move too.
        void Spindle(float x, float z) => Bar(c + new Vector3(x, 0.017f, z), c + new Vector3(x, 0.057f, z), 0.0016f, Chestnut, Kind.WoodY);
    }
}
