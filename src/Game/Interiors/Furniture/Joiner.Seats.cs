/*
 * Builds chairs, stools, a bench and a tea stand by appending corners and triangles to the mesh g.
 * A method sets a label, keeps what Occ returns in self while the frame goes up, and puts self
 * back to 0 before it ends. Parts are placed by offsets from the centre of the piece, as boxes,
 * bars, swept paths and turned shapes. Small round details are made at the origin and then put in
 * place by Aim, from a corner count noted just before them. The armchair is built unturned, and
 * Turn comes last.
 */
namespace Reedhaven;

using static Interiors;

// Chairs, stools and benches, and the little stand between two chairs
public sealed partial class Joiner
{
    /// <summary>An official's armchair: its crest rail reaches past the posts like the wings of his hat.</summary>
    /// <param name="dressed">With a cushion, and a cloth over its back.</param>
    public void Armchair(float xc, float zc, int quarters, bool dressed)
    {
        // W and D are half measures from the centre, while Seat and H are heights above y0. The
        // frame's outer faces end at W, and the legs stand just inside, at 0.045.
        const float W = 0.048f, D = 0.0384f, Seat = 0.08f, H = 0.1728f;
        var c = new Vector3(xc, y0, zc);
        Label("官帽椅");
        // Both counts must be taken before the first Occ and the first part, because Turn gets
        // them at the end to tell where this chair begins.
        var (vertices, boxes) = (g.Count, boxC.Count);
        // The margin takes the box to 0.0535 at the sides, since the path of the crest rail ends
        // at 0.053. The result of this call stays in self; those of the seat and back boxes below
        // are not kept.
        self = Occ(At(-W - 0.0055f, 0, -D - 0.0055f), At(W + 0.0055f, H + 0.006f, D + 0.0055f), 2);
        Occ(At(-W, Seat - 0.006f, -D), At(W, Seat, D), 1);
        Occ(At(-W + 0.008f, Seat, -D - 0.004f), At(W - 0.008f, H - 0.01f, -D + 0.004f), 1);

        // A frame around a woven seat
        SW(c, -W, Seat - 0.0045f, D - 0.0055f, W, Seat, D, Rosewood, 0.0009f);
        SW(c, -W, Seat - 0.0045f, -D, W, Seat, -D + 0.0055f, Rosewood, 0.0009f);
        // The side rails span 0.0425 to 0.048 and stop where the front and back rails begin, so
        // the four meet without overlapping.
        foreach (var s in Sides) SW(c, s * 0.04525f - 0.00275f, Seat - 0.0045f, -D + 0.0055f, s * 0.04525f + 0.00275f, Seat, D - 0.0055f, Rosewood, 0.0009f);
        // The weave ends 0.0009 below the top of the frame, so the two surfaces never share a
        // plane.
        BR(c, -W + 0.0055f, Seat - 0.0024f, -D + 0.0055f, W - 0.0055f, Seat - 0.0009f, D - 0.0055f, Geo.Hex("#8f7a52"));

        foreach (var s in Sides)
        {
            var x = 0.045f * s;
            // Back leg and post are one bar: a floor point, then six curve points from the seat
            // up. The curve's second control point is right above its first, so the post leaves
            // the seat upright and leans back higher up, with no kink.
            Bar([At(x, 0, -D + 0.003f), .. Curve(At(x, Seat, -D + 0.003f), At(x, Seat + 0.03f, -D + 0.003f),
                At(x - 0.001f * s, H - 0.03f, -D - 0.002f), At(x - 0.0015f * s, H - 0.003f, -D - 0.0025f), 5)], 0.0048f, Rosewood, Kind.WoodY);
            Bar(At(x, 0, D - 0.003f), At(x, 0.112f, D - 0.003f), 0.0046f, Rosewood, Kind.WoodY);
            // The arm and what holds it in its middle
            Bar(Curve(At(x - 0.0008f * s, 0.111f, -D + 0.002f), At(x + 0.004f * s, 0.114f, -0.012f),
                At(x + 0.002f * s, 0.113f, D - 0.014f), At(x + 0.0045f * s, 0.1135f, D + 0.0055f), 7), 0.004f, Rosewood, Kind.WoodZ);
            Bar(Curve(At(x - 0.002f * s, Seat, 0.008f), At(x + 0.002f * s, Seat + 0.01f, 0.008f),
                At(x - 0.001f * s, 0.1f, 0.004f), At(x + 0.0025f * s, 0.112f, 0.004f), 4), 0.0019f, Rosewood, Kind.WoodY);
            Bar(At(x, 0.019f, -D + 0.003f), At(x, 0.019f, D - 0.003f), 0.0026f, Rosewood, Kind.WoodZ);
            Apron(At(0.0464f * s, Seat - 0.0045f, -D + 0.0055f), Forward, 0.0658f, 0.006f, 0, 0.0016f, Rosewood, arch: false);
        }

        // The crest rail, the bent splat below it and its medallion
        Sweep(Curve(At(-0.053f, H - 0.001f, -D - 0.001f), At(-0.02025f, H + 0.0025f, -D - 0.0065f),
            At(0.02025f, H + 0.0025f, -D - 0.0065f), At(0.053f, H - 0.001f, -D - 0.001f), 9), 0.0042f, 0.0052f, Rosewood, Kind.WoodX, up: Up);
        // The path climbs, so with Forward as up the section's width of 0.017 lies across the
        // chair and its 0.0018 runs from front to back.
        Sweep(Curve(At(0, Seat - 0.001f, -D + 0.0032f), At(0, Seat + 0.03f, -D + 0.0055f), At(0, H - 0.04f, -D - 0.0075f), At(0, H - 0.002f, -D - 0.004f), 8),
            0.017f, 0.0018f, Rosewood, Kind.WoodY, up: Forward);
        var medallion = g.Count;
        // Lathe picks the sides by size when asked for more than 8: 0.0052 * 620 rounds to 3,
        // which is raised to the least number, 10.
        Lathe(default, [(0.0052f, 0), (0.0052f, 0.0005f), (0.0036f, 0.0009f), (0.0001f, 0.0009f)], Rosewood * 0.85f, 18);
        // The direction is (0, 0.15, 1) brought to length one. It tips the medallion up by about
        // 8.5 degrees, to follow the splat that leans back.
        Aim(medallion, new Vector3(0, 0.14834046f, 0.98893636f), At(0, H - 0.03f, -D - 0.0053f));

        // The length of 0.085 is the clear width between the side rails, from -0.0425 to 0.0425;
        // it has to change along with W.
        Apron(At(-W + 0.0055f, Seat - 0.0045f, D - 0.0018f), Right, 0.085f, 0.009f, 0.004f, 0.0018f, Rosewood, arch: true);
        SW(c, -0.045f, 0.0085f, D - 0.0065f, 0.045f, 0.0125f, D - 0.0012f, Rosewood, 0.0007f);
        Apron(At(-0.042f, 0.0085f, D - 0.0035f), Right, 0.084f, 0.004f, 0.0015f, 0.0015f, Rosewood, arch: true);
        Bar(At(-0.045f, 0.027f, -D + 0.003f), At(0.045f, 0.027f, -D + 0.003f), 0.0026f, Rosewood, Kind.WoodX);
        self = 0;

        if (dressed)
        {
            Soft(At(-W + 0.006f, Seat, -D + 0.0065f), At(W - 0.006f, Seat + 0.006f, D - 0.002f), Geo.Hex("#3d1a12"), Kind.Paint, 0.0018f);
            // The picture lies 0.0002 above the cushion's top, as surfaces at the same height
            // would flicker.
            Spread(xc - W + 0.008f, xc + W - 0.008f, y0 + Seat + 0.0062f, zc - D + 0.0085f, zc + D - 0.004f, AtlasCushion);

            // The cloth hangs down in front, lies over the crest rail and ends behind it.
            ClothPanel(At(0.034f, 0, -D + 0.0068f), -Right, 0.068f, y0 + H + 0.0028f, y0 + Seat + 0.03f, Forward, AtlasChairback, Color.One, 2, 0.0012f, 0);
            // This strip bridges the two hanging panels, from the depth of the front one to that
            // of the back one. ClothPanel puts the picture's Bottom at the top of the cloth, so
            // the strip takes the last 0.01 before that edge and the pattern carries on.
            Spread(xc - 0.034f, xc + 0.034f, y0 + H + 0.0048f, zc - D + 0.0068f, zc - D - 0.0095f,
                AtlasChairback with { Y = AtlasChairback.Bottom - 0.01f, Height = 0.01f });
            // ClothPanel lays the right edge of the picture at its start. The back panel therefore
            // starts from the opposite side to the front one, and the picture reads the same way
            // round from behind.
            ClothPanel(At(-0.034f, 0, -D - 0.0095f), Right, 0.068f, y0 + H + 0.0038f, y0 + H - 0.0352f, -Forward, AtlasChairback, Color.One, 2, 0.001f, 0);
        }
        // Turning has to wait until the cushion and cloth are in, for they too were placed as if
        // the chair were unturned.
        Turn(vertices, boxes, c, quarters);

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
    }

    /// <summary>A barrel of a stool with a cushion.</summary>
    /// <param name="lite">Plainer, for sets that have many.</param>
    public void DrumStool(Vector3 at, bool lite)
    {
        const float R = 0.0272f, H = 0.0736f;
        int seg = lite ? 16 : 28, per = lite ? 2 : 3;
        Label("绣墩");
        self = Occ(at, R, 0, H, R, 3);
        // Seven points make six pieces, so Smooth gives 13 rings at two steps and 19 at three. The
        // profile mirrors about 0.0368, half of H, and its heights must be altered together with
        // H.
        Lathe(at, Smooth([(0.02176f, 0), (0.022848f, 0.004f), (0.026656f, 0.023552f), (R, 0.0368f), (0.026656f, 0.050048f), (0.022848f, 0.0696f), (0.02176f, H)], per),
            Rosewood, seg, Kind.WoodY);

        // Hoops with their studs
        foreach (var h in (ReadOnlySpan<float>)[0.007f, 0.0646f])
        {
            Lathe(at + Up * (h - 0.0012f), [(0.023392f, 0), (0.023664f, 0.0005f), (0.023664f, 0.0029f), (0.023392f, 0.0034f)], Rosewood * 0.8f, seg, Kind.WoodY);
            for (var j = 0; j < 18 && !lite; j++)
            {
                var (sin, cos) = MathF.SinCos(j * MathF.Tau / 18);
                var stud = g.Count;
                Lathe(default, [(0.0011f, 0), (0.0009f, 0.0006f), (0.0001f, 0.0009f)], Brass, 8);
                // The stud points straight out from the axis. It sits on the hoop's outer radius,
                // at h + 0.0005, which is the middle of a hoop that runs from h - 0.0012 to h +
                // 0.0022.
                Aim(stud, new Vector3(cos, 0, sin), at + new Vector3(0.023664f * cos, h + 0.0005f, 0.023664f * sin));
            }
        }

        // Oval openings, bent with the barrel
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 + MathF.PI / 4);
            // Here d points outward and t runs level along the surface, at right angles to d. The
            // middle stands 0.00025 outside the widest radius, so the barrel does not hide the
            // opening.
            Vector3 d = new(cos, 0, sin), t = new(sin, 0, -cos), middle = at + d * 0.02745f + Up * 0.0368f;
            for (var k = 0; k < 18; k++) Tri(middle, Rim(k), Rim(k + 1), d, DarkWood * 0.7f);

            Vector3 Rim(int k)
            {
                var (up, along) = MathF.SinCos(k * MathF.Tau / 18);
                return middle + t * along * 0.0062f + Up * up * 0.0108f - d * (1 - along) * 0.0004f;
            }
        }

        self = 0;
        Lathe(at + Up * H, Smooth([(0.022304f, 0), (0.023392f, 0.0025f), (0.021216f, 0.0055f), (0.01088f, 0.0068f), (0.0001f, 0.007f)], per), Geo.Hex("#4a1f16"), seg);
        // The cushion tops out at 0.0736 + 0.007 = 0.0806, and the picture lies 0.0001 above it.
        // Its corners reach 0.0200 from the axis, within the cushion's ring of 0.0212.
        Spread(at.X - 0.014144f, at.X + 0.014144f, at.Y + 0.0807f, at.Z + 0.014144f, at.Z - 0.014144f, AtlasCushion);
    }

    /// <summary>A stand for tea between two chairs, with a landscape of stones and a tree in a tray.</summary>
    public void TeaStand(Vector3 at, Houses.Rand r)
    {
        const float H = 0.1152f;
        Label("茶几");
        self = Occ(at, 0.0272f, 0, H, 0.032f, 3);
        WR(at, -0.0272f, 0.1092f, -0.032f, 0.0272f, H, 0.032f, Rosewood);
        // The heights stack without gaps: legs up to 0.0992, this frieze up to 0.1092, then the
        // board up to H. Moving one means moving its neighbour.
        WR(at, -0.0242f, 0.0992f, -0.029f, 0.0242f, 0.1092f, 0.029f, DarkWood);
        foreach (var x in Sides)
            foreach (var z in Sides) WR(at, x * 0.0212f - 0.003f, 0, z * 0.026f - 0.003f, x * 0.0212f + 0.003f, 0.0992f, z * 0.026f + 0.003f, Rosewood);
        WR(at, -0.0212f, 0.03f, -0.026f, 0.0212f, 0.034f, 0.026f, Rosewood);
        self = 0;

        BR(at, -0.016f, H, -0.026f, 0.016f, H + 0.006f, 0.026f, Porcelain);
        BR(at, -0.014f, H + 0.006f, -0.024f, 0.014f, H + 0.007f, 0.024f, Geo.Hex("#4b5a34"));
        for (var i = 0; i < 4; i++)
        {
            // The draws come in a fixed order, six for a stone and later one for each of three
            // leaf pads, 27 in all. Another order or number changes this landscape and whatever is
            // drawn from r afterwards.
            var a = r.N();
            var b = r.N();
            var c = r.N();
            var d = r.N();
            var e = r.N();
            var shade = r.N();
            // Stones rise by 0.008 while their scale falls from 1.1 to 0.65, so the pile narrows
            // upwards.
            var place = at + new Vector3((a - 0.5f) * 0.008f, H + 0.012f + 0.008f * i, -0.012f + (b - 0.5f) * 0.006f);
            var stone = g.Count;
            g.Box(Matrix4x4.TRS(place, Rotation.Euler(c * 40 - 20, d * 90, e * 40 - 20), new Vector3(0.012f, 0.012f, 0.01f) * (1.1f - 0.15f * i)),
                Geo.Vary(Geo.Hex("#7d7f7a"), shade, 0.15f));
            // Lathe tags its own corners, but a box put straight into g has to be tagged here.
            Tag(stone, Kind.Paint);
        }

        // The tree bends to and fro as it rises, and holds out its pads of leaves where it turns.
        var from = at + new Vector3(0, H + 0.007f, 0.008f);
        for (var k = 1; k <= 4; k++)
        {
            // Odd steps go right and even ones left, so the trunk's x offset runs 0.005, 0, 0.005,
            // 0 while it climbs 0.009 a step.
            var zig = k % 2 == 1 ? 1 : -1;
            var to = from + new Vector3(0.005f * zig, 0.009f, 0.003f);
            Rod(from, to, 0.0026f - 0.0004f * k, Geo.Hex("#4a3a2c"), Kind.Paint, 6);
            if (k > 1)
            {
                var shade = r.N();
                Lathe(to + Right * 0.006f * zig, [(0.0001f, 0), (0.009f - 0.0008f * k, 0.002f), (0.008f - 0.0008f * k, 0.004f), (0.0001f, 0.0045f)],
                    Geo.Vary(Geo.Hex("#35552f"), shade, 0.12f), 10, squash: 0.7f);
            }
            // The next piece of trunk starts where this one ended, which keeps the tree in one
            // line.
            from = to;
        }
    }

    /// <summary>A square stool on hoofed legs.</summary>
    public void Stool(Vector3 at, Color c)
    {
        // Leg is A less half the leg's thickness: 0.0304 - 0.00256 = 0.02784. This brings the
        // outer faces of the legs flush with the seat.
        const float A = 0.0304f, H = 0.0768f, Leg = 0.02784f;
        Label("方凳");
        self = Occ(at, A, 0, H, A, 3);
        SW(at, -A, 0.0723f, -A, A, H, A, c, 0.0012f);
        SW(at, -0.0282f, 0.07f, -0.0282f, 0.0282f, 0.0723f, 0.0282f, c * 0.8f, 0.0004f);
        foreach (var s in Sides)
        {
            // Aprons fill the gap between the legs, from -0.02528 to 0.02528, which gives the
            // length of 0.05056.
            Apron(at + new Vector3(-A + 0.00512f, 0.07f, 0.029f * s), Right, 0.05056f, 0.0075f, 0.003f, 0.0019f, c, arch: true);
            Apron(at + new Vector3(0.029f * s, 0.07f, -A + 0.00512f), Forward, 0.05056f, 0.0075f, 0.003f, 0.0019f, c, arch: true);
        }
        // The leg's top is passed as a world height, unlike the offsets around it, and -x and -z
        // point towards the middle of the stool.
        foreach (var x in Sides)
            foreach (var z in Sides) HoofLeg(at + new Vector3(x * Leg, 0, z * Leg), at.Y + 0.07f, 0.00512f, -x, -z, c);
        foreach (var s in Sides)
        {
            Humpback(at + new Vector3(-Leg, 0.02f, s * Leg), at + new Vector3(Leg, 0.02f, s * Leg), 0.007f, 0.0026f, c);
            Humpback(at + new Vector3(s * Leg, 0.02f, -Leg), at + new Vector3(s * Leg, 0.02f, Leg), 0.007f, 0.0026f, c);
        }
        self = 0;
    }

    /// <summary>A low stool of bamboo canes.</summary>
    public void LowStool(Vector3 at)
    {
        const float A = 0.024f, Leg = 0.02f;
        var cane = Geo.Hex("#9c8456");
        Label("小竹凳");
        self = Occ(at, A, 0, 0.0384f, A, 3);
        for (var i = 0; i < 5; i++)
        {
            // Five canes share the depth of 0.048, so their centres lie 0.0096 apart, from -0.0192
            // to 0.0192. Half their thickness above 0.0358 gives the stool's height, 0.0384.
            var from = at + new Vector3(-A, 0.0358f, -A + (i + 0.5f) * 0.048f / 5);
            Bar(from, from + Right * 0.048f, 0.0052f, Geo.Vary(cane, 0.37f * i, 0.06f), Kind.Paint);
            Node(from + Right * 0.048f * Maths.Clamp01(0.33f + 0.03f * i), Right, 0.0026f);
        }
        foreach (var x in Sides)
            foreach (var z in Sides)
            {
                var foot = at + new Vector3(x * Leg, 0, z * Leg);
                Bar(foot, foot + Up * 0.0334f, 0.0056f, cane, Kind.Paint);
                Node(foot + Up * 0.014f, Up, 0.0028f);
            }
        foreach (var s in Sides)
        {
            // Rails along z run at 0.012 and those along x at 0.02, so they pass the legs at
            // different heights and do not cut into each other.
            Bar(at + new Vector3(s * Leg, 0.012f, -Leg), at + new Vector3(s * Leg, 0.012f, Leg), 0.0034f, cane * 0.95f, Kind.Paint);
            Bar(at + new Vector3(-Leg, 0.02f, s * Leg), at + new Vector3(Leg, 0.02f, s * Leg), 0.0034f, cane * 0.95f, Kind.Paint);
        }
        self = 0;

        // The ring is made around the origin, swelling to 1.18 times r in the middle, and Aim then
        // sets its axis along the cane. The callers pass half the cane's thickness as r.
        void Node(Vector3 p, Vector3 way, float r)
        {
            var first = g.Count;
            Lathe(default, [(r, -0.0006f), (1.18f * r, 0), (r, 0.0006f)], cane * 0.85f, 10);
            Aim(first, way, p);
        }
    }

    /// <summary>A long bench on splayed legs; r is there for its callers' sake.</summary>
    public void Bench(Vector3 c, Houses.Rand r, float length)
    {
        // The length is a factor: 1 gives a bench 0.16 long with its legs at 0.058. It must stay
        // above about 0.3, or the apron between the legs has no length left.
        float half = 0.08f * length, leg = half - 0.022f;
        Label("长凳");
        self = Occ(c, half, 0, 0.072f, 0.0176f, 3);
        SW(c, -half, 0.0665f, -0.0176f, half, 0.072f, 0.0176f, Chestnut, 0.0012f);
        foreach (var s in Sides)
        {
            foreach (var t in Sides)
                Sweep([c + new Vector3(s * (leg + 0.006f), 0, 0.0146f * t), c + new Vector3(s * leg, 0.0665f, 0.0111f * t)],
                    0.0042f, 0.0034f, Chestnut, Kind.WoodY, up: Forward);
            var x = s * (leg + 0.003f);
            // At this height the splayed leg stands about 0.0038 beyond its head, so a rung at
            // 0.003 still falls within the leg's width of 0.0042.
            Bar(c + new Vector3(x, 0.024f, -0.0129f), c + new Vector3(x, 0.024f, 0.0129f), 0.0028f, Chestnut, Kind.WoodZ);
            foreach (var t in Sides) Spandrel(c + new Vector3(s * (leg + 0.0021f), 0.0665f, 0.0111f * t), Right * s, 0.013f, 0.0075f, 0.0018f, Chestnut);
        }
        // The apron runs between the inner faces of the legs, which is why half a leg's width,
        // 0.0021, comes off at either end.
        foreach (var t in Sides)
            Apron(c + new Vector3(-leg + 0.0021f, 0.0665f, 0.0111f * t), Right, 2 * leg - 0.0042f, 0.0062f, 0.0024f, 0.0018f, Chestnut, arch: true);
        self = 0;
    }
}
