/*
 * Builds wall hangings by adding surfaces to the mesh g, placed by a point and the wall's
 * directions so that most of them fit a wall facing any horizontal way. Flat pieces are laid out
 * straight from these directions; round ones are made upright at the origin, then turned and
 * carried to their place by Aim or MoveFrom, which act on what was added since first. Nail and
 * Tray are shared helpers, and Tray leaves its result at the origin for the caller to move.
 * CageBefore only works out the heights and hands over to BirdCage. Nothing here sets self.
 */
namespace Reedhaven;

using static Interiors;

// What hangs on the walls: c lies on the wall, n looks into the room, right is to the right of who faces the wall.
public sealed partial class Joiner
{
    /// <summary>
    /// w and h are full sizes, halved for Picture. The rods are set off the wall by slightly more
    /// than their thickness, 0.003 for 0.0028 and 0.002 for 0.0018, so they do not sink into it.
    /// The lower one is heavier and sticks out farther.
    /// </summary>
    public void ScrollAt(Vector3 c, Vector3 n, Vector3 right, float w, float h)
    {
        Label("字画");
        Picture(c, right * w / 2, Up * h / 2, n, AtlasScroll, Color.One);
        Rod(c - right * (w / 2 + 0.006f) - Up * h / 2 + 0.003f * n, c + right * (w / 2 + 0.006f) - Up * h / 2 + 0.003f * n, 0.0028f, DarkWood, Kind.WoodX, 6, Geo.Hex("#b9a98a"));
        Rod(c - right * (w / 2 + 0.002f) + Up * h / 2 + 0.002f * n, c + right * (w / 2 + 0.002f) + Up * h / 2 + 0.002f * n, 0.0018f, DarkWood, Kind.WoodX, 6);
    }

    /// <param name="w">Half its width.</param>
    public void HengfuAt(Vector3 c, Vector3 n, Vector3 right, float w)
    {
        Label("横幅");
        // The height follows from the width so that the picture keeps its proportions: a w of
        // 0.104 gives half a height of 0.03.
        Picture(c, right * w, Up * w * 120 / 416, n, AtlasHengfu, Color.One);
    }

    public void MenuBoards(Vector3 c, Vector3 n, Vector3 right)
    {
        Label("菜牌");
        Picture(c + 0.002f * n, right * 0.1f, Up * 0.032f, n, AtlasMenu, Color.One);
        // The batten begins at 0.034, just above the picture's upper edge at 0.032, and stands out
        // farther than the picture does.
        WoodMM(c - 0.102f * right + 0.034f * Up, c + 0.102f * right + 0.038f * Up + 0.004f * n, DarkWood);
    }

    /// <summary>Six hooks, and a key on every other.</summary>
    public void KeyBoard(Vector3 c, Vector3 n, Vector3 right)
    {
        Label("钥匙板");
        WoodMM(c - 0.045f * right - 0.03f * Up, c + 0.045f * right + 0.03f * Up + 0.004f * n, DarkWood);
        for (var i = 0; i < 6; i++)
        {
            // The hooks are 0.014 apart, from -0.035 to 0.035, and so centred on the board.
            var hook = c + (0.014f * i - 0.035f) * right + 0.012f * Up + 0.006f * n;
            BR(hook, -0.0015f, -0.0015f, -0.0015f, 0.0015f, 0.0015f, 0.0015f, Brass);
            if (i % 2 == 1) continue;
            // BR measures along the world axes, not along right and n. These boxes are as wide to
            // one side as to the other in x and z, so they look the same on any of the walls.
            BR(hook, -0.001f, -0.019f, -0.001f, 0.001f, -0.003f, 0.001f, JarRed);
            BR(hook, -0.002f, -0.028f, -0.002f, 0.002f, -0.016f, 0.002f, Brass);
        }
    }

    /// <summary>Bow saw, square, chisels, plane and ink box.</summary>
    public void ToolBoard(Vector3 c, Vector3 n, Vector3 right)
    {
        Label("工具板");
        WoodMM(P(-0.078f, -0.046f, 0), P(0.078f, 0.046f, 0.004f), Board);
        // The ledge's top at -0.046 is the height on which plane and ink box are set. It is 0.022
        // deep, and they reach out to 0.018, so moving it means moving them.
        WoodMM(P(-0.078f, -0.05f, 0), P(0.078f, -0.046f, 0.022f), Board);

        // The bow saw
        foreach (var x in (ReadOnlySpan<float>)[-0.07f, -0.002f]) WoodMM(P(x - 0.002f, -0.036f, 0.005f), P(x + 0.002f, 0.036f, 0.009f), Pale);
        WoodMM(P(-0.068f, -0.002f, 0.006f), P(-0.004f, 0.002f, 0.008f), Pale);
        BoxMM(P(-0.07f, -0.033f, 0.0068f), P(-0.002f, -0.026f, 0.0072f), Iron);
        Rod(P(-0.069f, 0.031f, 0.007f), P(-0.003f, 0.031f, 0.007f), 0.0008f, Linen, Kind.Paint, 4);
        BoxMM(P(-0.0375f, 0.0035f, 0.004f), P(-0.0345f, 0.0065f, 0.011f), Iron);

        // Square and chisels
        BoxMM(P(0.05f, -0.03f, 0.005f), P(0.054f, 0.034f, 0.0065f), Pale);
        BoxMM(P(0.054f, -0.03f, 0.005f), P(0.072f, -0.026f, 0.0065f), Pale);
        for (var i = 0; i < 3; i++)
        {
            // Spacing and width grow from i: the chisels hang at 0.012, 0.024 and 0.036, with half
            // widths of 0.0018, 0.0024 and 0.003.
            float x = 0.012f + 0.012f * i, half = 0.0018f + 0.0006f * i;
            Rod(P(x, 0.034f, 0.008f), P(x, 0.014f, 0.008f), 0.0024f, Pale, Kind.WoodY, 6);
            BoxMM(P(x - half, 0.014f, 0.0072f), P(x + half, -0.006f, 0.0088f), Iron);
        }

        // Plane and ink box stand on the ledge.
        BoxMM(P(0.014f, -0.046f, 0.006f), P(0.062f, -0.036f, 0.018f), Pale, Kind.WoodX);
        Rod(P(0.03f, -0.034f, 0.008f), P(0.03f, -0.034f, 0.016f), 0.002f, Pale, Kind.Paint, 5);
        BoxMM(P(0.032f, -0.036f, 0.009f), P(0.036f, -0.031f, 0.015f), Iron);
        BoxMM(P(-0.066f, -0.046f, 0.006f), P(-0.04f, -0.036f, 0.018f), DarkWood, Kind.WoodX);
        Rod(P(-0.05f, -0.041f, 0.0185f), P(-0.05f, -0.041f, 0.02f), 0.004f, Lacquer, Kind.Paint, 10);

        // Turns board coordinates into the room's: x to the right, y up and z out from the wall.
        // The tools go through it, so the whole board turns with the wall.
        Vector3 P(float x, float y, float z) => c + right * x + Up * y + n * z;
    }

    public void NetOnWall(Vector3 c, Vector3 n, Vector3 right)
    {
        Label("渔网");
        var first = g.Count;
        ClothPanel(c - 0.07f * right + 0.004f * n, right, 0.14f, c.Y + 0.1f, c.Y - 0.11f, n, default, Geo.Hex("#5a5a4a"), 5, 0.004f, 0.008f);
        for (var i = first; i < g.Count; i++)
        {
            // Replaces the kind that ClothPanel was not asked for; this and the new uv touch only
            // the vertices added since first.
            g.aux[i] = new Vector2((int)Kind.LatticeSquares, 0);
            // Meshes stand on their corners.
            float x = Vector3.Dot(right, g.pos[i] - c), y = g.pos[i].Y;
            // Sum and difference turn the pattern by 45 degrees: x 0.1 and y 0 give (0.26, 0.26).
            // x is taken along right, so it works on walls of any direction.
            g.uv[i] = 2.6f * new Vector2(x + y, x - y);
        }
        Rod(c - 0.075f * right + 0.1f * Up + 0.006f * n, c + 0.075f * right + 0.1f * Up + 0.006f * n, 0.0025f, Bamboo, Kind.Paint, 5);
    }

    /// <summary>A steelyard on its string: brass pan at the short end, iron weight on the long arm.</summary>
    public void ScaleOnWall(Vector3 c, Vector3 n)
    {
        Label("杆秤");
        var side = Maths.Normalise(Vector3.Cross(Up, n));
        var cord = Geo.Hex("#8a7a5a");
        // This is the nail's outer end, 0.007 from the wall. The string, arm and weight hang in
        // that plane.
        var nail = c + 0.05f * Up + 0.007f * n;
        Nail(nail - 0.006f * n, nail);
        var hold = nail - 0.012f * Up;
        Rod(nail, hold, 0.0004f, cord, Kind.Paint, 3);

        // The arm rises slightly towards its long end. A sixth of the way from a to b it passes
        // almost exactly through hold, so the string meets it there.
        Vector3 a = hold - 0.012f * side - 0.0008f * Up, b = hold + 0.06f * side + 0.0035f * Up;
        var length = Vector3.Distance(a, b);
        var first = g.Count;
        Lathe(default, [(0.0019f, 0), (0.0019f, 0.004f)], Brass, 8, Kind.Paint);
        // Three pieces make up the length: brass to 0.004, wood to length - 0.003, then the brass
        // tip. They are stacked upright so that a single Aim can lay them along the arm.
        Lathe(0.004f * Up, [(0.0017f, 0), (0.0011f, length - 0.007f)], Pale, 8, Kind.WoodY);
        Lathe((length - 0.003f) * Up, [(0.0012f, 0), (0.0012f, 0.003f)], Brass, 8, Kind.Paint);
        Aim(first, (b - a) / length, a);

        var knot = a + 0.002f * side - 0.0015f * Up;
        // The pan is moved 0.009 towards the room. Its centre is then 0.016 from the wall, and a
        // rim of 0.0145 clears it.
        var pan = knot - 0.045f * Up + 0.009f * n;
        Lathe(pan, Smooth([(0.0001f, 0), (0.008f, 0.0005f), (0.013f, 0.003f), (0.0145f, 0.0045f), (0.0135f, 0.0048f), (0.012f, 0.0035f), (0.006f, 0.0015f), (0.0001f, 0.0012f)], 2), Brass, 16, Kind.Paint);
        for (var i = 0; i < 3; i++)
        {
            // The cords are 120 degrees apart. The first, at 90, points into the room, and they
            // end on the pan's rim.
            var (sin, cos) = MathF.SinCos((90 + 120 * i) * Maths.Radians);
            Rod(knot, pan + 0.0135f * (side * cos + n * sin) + 0.0047f * Up, 0.0003f, cord, Kind.Paint, 3);
        }
        // The weight hangs 0.74 of the way along the arm, well past the string. Its top, 0.016
        // above its base at -0.03, meets the end of its cord at -0.014.
        var weight = a + 0.74f * (b - a);
        Rod(weight, weight - 0.014f * Up, 0.0004f, cord, Kind.Paint, 3);
        Lathe(weight - 0.03f * Up, Smooth([(0.0001f, 0), (0.004f, 0.001f), (0.0056f, 0.006f), (0.0045f, 0.012f), (0.002f, 0.0152f), (0.0001f, 0.016f)], 2), Iron, 10, Kind.Paint);
    }

    /// <summary>An iron nail between two points, as thick as nails are here.</summary>
    void Nail(Vector3 from, Vector3 to) => BoxMM(Vector3.Min(from, to) - new Vector3(0.0012f), Vector3.Max(from, to) + new Vector3(0.0012f), Iron);

    /// <summary>A bamboo tray, its inside towards the room.</summary>
    /// <param name="t">Thickness.</param>
    /// <param name="c">Colour of the rim.</param>
    /// <param name="face">Colour of the inside.</param>
    public void HangFlat(Vector3 at, float r, float t, Color c, Color face, Vector3 n)
    {
        Label("竹匾");
        var first = g.Count;
        Tray(r, t, c, face);
        // The tray opens upwards when made; Aim turns that side to n, and so to the room.
        Aim(first, n, at);

        // The nail sits 0.012 above the rim. The two cords start 0.93 r up and 0.3 r aside, about
        // 0.98 r from the centre, which is on the rim.
        var nail = at + (r + 0.012f) * Up;
        Nail(nail, nail + 0.004f * n);
        var side = Maths.Normalise(Vector3.Cross(Up, n));
        foreach (var s in Sides)
            Rod(at + 1.25f * t * n + 0.93f * r * Up + 0.3f * r * s * side, nail + 0.0032f * n, 0.0005f, Geo.Hex("#8a7a5a"), Kind.Paint, 4);
    }

    /// <summary>Woven bamboo in a round rim, at the origin and open to the top.</summary>
    void Tray(float r, float t, Color c, Color face)
    {
        var first = g.Count;
        // The profile runs outwards along the underside, over the rim at 1.42 t and back along the
        // inside to the centre.
        Lathe(default, Smooth([(0.0001f, 0), (0.82f * r, 0.0004f), (0.95f * r, 0.45f * t), (r, 0.9f * t), (1.015f * r, 1.2f * t), (0.985f * r, 1.42f * t), (0.95f * r, 1.25f * t), (0.9f * r, 0.78f * t), (0.78f * r, 0.45f * t), (0.0001f, 0.34f * t)], 2),
            c * 1.12f, 28, Kind.Paint);
        for (var i = first; i < g.Count; i++)
        {
            var p = g.pos[i];
            // Lathe gave the whole tray the rim's colour, so the inside is found by shape: facing
            // up, above the underside, and within 0.93 r. The test measures from the origin and
            // must run before a caller moves the tray.
            if (g.nor[i].Y > 0.3f && p.Y > 0.2f * t && new Vector2(p.X, p.Z).Length() < 0.93f * r) g.col[i] = face * 1.12f;
        }

        // The weave
        var cane = face * 1.12f * 0.82f;
        foreach (var ring in (ReadOnlySpan<float>)[0.22f, 0.42f, 0.62f])
            for (var j = 0; j < 20; j++) Rod(Inside(ring * r, j * 18), Inside(ring * r, (j + 1) * 18), 0.0004f, cane, Kind.Paint, 3);
        for (var k = 0; k < 16; k++) Rod(Inside(0.1f * r, k * 22.5f), Inside(0.86f * r, k * 22.5f), 0.0003f, cane, Kind.Paint, 3);

        Vector3 Inside(float radius, float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * Maths.Radians);
            // Follows the inside of the profile: from 0.34 t at the centre to 0.45 t at 0.78 r,
            // then steeper to 0.78 t at 0.9 r, where the clamp stops it. At 0.86 r it gives 0.67
            // t. The small lift added afterwards keeps the canes above the surface.
            var y = radius < 0.78f * r ? 0.34f * t + 0.11f * t * radius / (0.78f * r) : 0.45f * t + 0.33f * t * Maths.Clamp01((radius - 0.78f * r) / (0.12f * r));
            return new Vector3(radius * cos, y + 0.00025f, radius * sin);
        }
    }

    /// <summary>Chillies or garlic on a cord.</summary>
    public void HangingString(Vector3 nail, bool chilli, Houses.Rand r, Vector3 n)
    {
        Label(chilli ? "辣椒串" : "蒜头串");
        var side = Maths.Normalise(Vector3.Cross(Up, n));
        Nail(nail, nail + 0.004f * n);
        Rod(nail + 0.004f * n, nail + 0.004f * n - 0.12f * Up, 0.0006f, Geo.Hex("#8a7a5a"), Kind.Paint, 4);
        var count = chilli ? 14 : 6;
        for (var i = 0; i < count; i++)
        {
            var aside = (r.N() - 0.5f) * 0.006f;
            var off = 0.004f + 0.004f * r.N();
            // The pieces are spread over 0.1 of the cord from 0.01 down, each in the middle of its
            // share: the first of 14 chillies hangs at about 0.0136. The cord is 0.12 long and
            // shows below the last.
            var at = nail - (0.01f + 0.1f * (i + 0.5f) / count) * Up + aside * side + off * n;
            if (chilli)
            {
                var a = r.N() - 0.5f;
                var b = r.N() - 0.5f;
                var red = Geo.Vary(Geo.Hex("#9e2416"), r.N(), 0.2f).WithAlpha(0.6f);
                // They are tied in pairs.
                Chilli(at, Maths.Normalise(-Up + a * side + b * 0.5f * n), red);
                // The second chilli leans to the other side, and by 0.25 more: an a of 0.2 becomes
                // -0.45.
                Chilli(at + 0.003f * Up, Maths.Normalise(-Up - (a + 0.25f * MathF.Sign(a)) * side + 0.2f * n), red);
            }
            else
            {
                var white = Geo.Vary(Geo.Hex("#e6dccb"), r.N(), 0.08f);
                Garlic(at, white);
                // Places the second bulb lower and across the cord: an aside of 0.002 puts it at
                // -0.0085. CopySign still picks a side when aside is 0, where Sign would give
                // none.
                Garlic(at - 0.008f * Up - 2 * aside * side - MathF.CopySign(0.0065f, aside) * side, white * 0.95f);
            }
        }
    }

    /// <summary>
    /// Starts 0.006 below at, which brings the widest part of the bulb close to that point.
    /// </summary>
    void Garlic(Vector3 at, Color white) =>
        Patterned(at - Up * 0.006f, [(0.0005f, 0), (0.0052f, 0.0012f), (0.0061f, 0.0042f), (0.0042f, 0.0078f), (0.0013f, 0.0105f), (0.0005f, 0.0145f)], Pleated(white));

    /// <summary>
    /// Built standing on its stalk end with the tip up; Aim turns up into way, so a way that points
    /// down lets the tip hang. way should be of length 1, as the callers see to.
    /// </summary>
    void Chilli(Vector3 at, Vector3 way, Color red)
    {
        var first = g.Count;
        Lathe(default, [(0.0005f, -0.003f), (0.0017f, 0.0004f)], Leaf, 5, Kind.Paint);
        Lathe(default, [(0.0005f, 0), (0.0021f, 0.0022f), (0.0018f, 0.008f), (0.0001f, 0.0155f)], red, 6, Kind.Paint);
        Aim(first, way, at);
    }

    /// <summary>A rain hat on its peg; it hangs only on the side walls.</summary>
    /// <param name="inward">1 on the left wall, −1 on the right.</param>
    public void HangHat(Vector3 at, int inward)
    {
        Label("斗笠");
        var first = g.Count;
        Patterned(default, Smooth([(0.034f, 0), (0.033f, 0.002f), (0.02f, 0.008f), (0.006f, 0.014f), (0.0001f, 0.016f)], 2), Pleated(Geo.Hex("#9a8a60")));
        // The turn is about z alone, so it suits walls that face along x. With inward 1 the crown
        // points into the room and slightly up, about (0.98, 0.17).
        g.MoveFrom(first, Matrix4x4.TRS(at, Rotation.Euler(0, 0, -80 * inward), Vector3.One));
        Rod(at + new Vector3(0.002f * inward, 0.036f, 0), at + Up * 0.03f, 0.0012f, Frame, Kind.Paint, 5);
    }

    /// <summary>A round cage with its bird, on a cord from the ceiling.</summary>
    /// <param name="bottom">Height of its floor.</param>
    public void BirdCage(Vector3 hook, float bottom)
    {
        Color bar = Geo.Hex("#a8925a"), wood = Geo.Hex("#5e3e27");
        Label("鸟笼");
        // c is the middle of the cage's floor, and the heights count from it. The cap ends at
        // 0.059, so the hook must be higher than that. CageBefore sets the floor 0.045 under its
        // point, which leaves the cage reaching from there to 0.014 above it.
        var c = hook with { Y = bottom };
        Rod(hook, c + Up * 0.056f, 0.0007f, Geo.Hex("#2b2420"), Kind.Paint, 4);
        Lathe(c, [(0.022f, 0), (0.022f, 0.005f), (0.02f, 0.006f)], wood, 18, Kind.WoodY);
        Sweep(Arc(16, MathF.Tau, (cos, sin) => c + new Vector3(0.0203f * cos, 0.0251f, 0.0203f * sin)), 0.0008f, 0.0018f, bar, Kind.Paint, up: Up);
        for (var k = 0; k < 16; k++)
        {
            var (sin, cos) = MathF.SinCos(k * 22.5f * Maths.Radians);
            // A bar goes straight up to the shoulder, then leans in to a radius of 0.005 at 0.055,
            // where the cap, added later, covers the ends.
            var shoulder = c + new Vector3(0.02f * cos, 0.044f, 0.02f * sin);
            Rod(c + new Vector3(0.02f * cos, 0.005f, 0.02f * sin), shoulder, 0.0005f, bar, Kind.Paint, 4);
            Rod(shoulder, c + new Vector3(0.005f * cos, 0.055f, 0.005f * sin), 0.0005f, bar, Kind.Paint, 4);
        }
        Lathe(c + Up * 0.053f, [(0.0045f, 0), (0.003f, 0.004f), (0.0012f, 0.006f)], wood, 10, Kind.WoodY);
        Rod(c + new Vector3(-0.016f, 0.016f, 0), c + new Vector3(0.016f, 0.016f, 0), 0.0008f, bar, Kind.Paint, 5);

        // The bird on its perch, and its water
        Lathe(c + new Vector3(0.002f, 0.0185f, 0), [(0.0001f, 0), (0.003f, 0.0015f), (0.0034f, 0.004f), (0.0024f, 0.0065f), (0.0001f, 0.0075f)], Geo.Hex("#c9a23a"), 10, Kind.Paint, squash: 0.8f);
        // The head sits forward of the body. Tail, head and beak follow the x axis, so the bird
        // looks towards positive x on whichever wall the cage hangs.
        Lathe(c + new Vector3(0.0038f, 0.0222f, 0), [(0.0001f, 0), (0.0019f, 0.0006f), (0.0022f, 0.002f), (0.0013f, 0.0036f), (0.0001f, 0.004f)], Geo.Hex("#d3ae45"), 10, Kind.Paint);
        BR(c, -0.007f, 0.0205f, -0.0012f, -0.001f, 0.0219f, 0.0012f, Geo.Hex("#3a2c20"));
        BR(c, 0.0048f, 0.023f, -0.0006f, 0.0066f, 0.024f, 0.0006f, Geo.Hex("#d88a2a"));
        // Stands on the floor's top at 0.006. Its outer edge is about 0.018 from the centre,
        // inside the bars at 0.02.
        Lathe(c + new Vector3(-0.012f, 0.006f, 0.008f), [(0.003f, 0), (0.0035f, 0.004f)], Porcelain, 8, Kind.Paint);
    }

    /// <summary>To which side a wall looks.</summary>
    public static int Inward(Vector3 n) => n.X < 0 ? -1 : 1;

    /// <summary>A bird cage hangs from the ceiling, a little before the wall.</summary>
    public void CageBefore(Vector3 p, Vector3 n, Vector3 right) => BirdCage((p + 0.06f * n) with { Y = y1 - 0.022f }, p.Y - 0.045f);
}
