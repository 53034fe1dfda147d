/*
 * Builds storage pieces whose fronts are made of doors, drawers and lattice, and an open bin of
 * rice. The kitchen cupboard passes through three methods: CupboardZ builds it facing +z, Cupboard
 * turns it towards a side wall's room, and FacingCupboard turns that result back to the front.
 * Turn, Aim and MoveFrom act on what was added since a count, so the count has to be taken before
 * the part is built. MedicineCabinet draws from r for each drawer, so the order of its loops
 * decides which drawer gets which shade and herb.
 */
namespace Reedhaven;

using static Interiors;

// Cupboards with drawers and doors, and the bin for rice
public sealed partial class Joiner
{
    /// <summary>The apothecary's cabinet: forty-two drawers with their herbs, three wide ones, two doors and three jars on top.</summary>
    public void MedicineCabinet(Vector3 c, Houses.Rand r)
    {
        // The face, half the width inside the posts, and the lower and upper edge of the small drawers
        const float F = 0.0335f, X = 0.122f, Low = 0.116f, High = 0.314f, Divider = 0.0018f;
        var wood = Geo.Hex("#6a4028");
        Label("百子柜");
        self = Occ(c, 0.128f, 0, 0.32f, 0.036f, 3);
        foreach (var s in Sides)
            foreach (var t in Sides)
                SW(c, 0.125f * s - 0.003f, 0, 0.033f * t - 0.003f, 0.125f * s + 0.003f, High, 0.033f * t + 0.003f, wood, 0.0008f);
        BoxRaw(c + new Vector3(-X, 0.012f, -0.035f), c + new Vector3(X, High, -0.033f), wood * 0.6f, Kind.WoodY);
        foreach (var s in Sides)
        {
            SW(c, 0.1255f * s - 0.0013f, 0.012f, -0.03f, 0.1255f * s + 0.0013f, High, 0.03f, wood * 0.4f, 0.0003f);
            foreach (var (low, high) in (ReadOnlySpan<(float, float)>)[(0.016f, 0.163f), (0.163f, 0.312f)])
                FramedPanelOn(0, s, c.Z - 0.03f, c.Z + 0.03f, c.Y + low, c.Y + high, c.X + 0.1255f * s, 0.006f, 0.0018f, wood, wood * 1.06f);
        }
        SW(c, -0.13f, High, -0.038f, 0.13f, 0.3175f, 0.038f, wood, 0.0008f);
        SW(c, -0.1315f, 0.3175f, -0.0395f, 0.1315f, 0.32f, 0.0395f, wood * 1.04f, 0.0009f);
        SW(c, -X, 0.012f, F - 0.004f, X, 0.016f, F + 0.0018f, wood, 0.0006f);
        Apron(c + new Vector3(-X, 0.012f, F - 0.0012f), Right, 0.244f, 0.0085f, 0.0045f, 0.0018f, wood, arch: true);

        // Small drawers between rails and stiles, before the dark
        BoxRaw(c + new Vector3(-X, 0.088f, F - 0.0042f), c + new Vector3(X, High, F - 0.0026f), wood * 0.25f, Kind.Paint);
        for (var i = 0; i <= 6; i++) Rail(Low + (High - Low) * i / 6);
        // Only the six inner stiles are needed, as the corner posts end at X and close the row on
        // both sides.
        for (var j = 1; j <= 6; j++) Stile(-X + 0.244f * j / 7, Low, High);
        // Seven columns of six drawers, each 0.244 / 7 wide and 0.033 high. A labelled drawer
        // draws twice from r, first the shade and then the herb, and a wide one once; another
        // order of loops would change the look of the cabinet for the same r.
        for (var j = 0; j < 7; j++)
            for (var k = 0; k < 6; k++)
                Drawer(-X + 0.244f * j / 7, -X + 0.244f * (j + 1) / 7, Low + (High - Low) * k / 6, Low + (High - Low) * (k + 1) / 6, labelled: true);

        // Wide ones
        Rail(0.088f);
        for (var l = 1; l <= 2; l++) Stile(-X + 0.244f * l / 3, 0.088f, Low);
        for (var l = 0; l < 3; l++) Drawer(-X + 0.244f * l / 3, -X + 0.244f * (l + 1) / 3, 0.088f, Low, labelled: false);

        PairOfDoors(c, X, 0.016f, 0.0871f, F, 0.006f, 0.0018f, wood, wood * 1.06f);
        LockPlate(c + new Vector3(0, 0.05155f, F + 0.0018f), 0.0062f, 0.018f, 0.0032f, 0.0015f);
        self = 0;

        for (var m = -1; m <= 1; m++)
            Lathe(c + new Vector3(0.0853333f * m, 0.32f, 0),
                Smooth([(0.0095f, 0), (0.0102f, 0.002f), (0.0128f, 0.009f), (0.0126f, 0.015f), (0.009f, 0.021f),
                    (0.0082f, 0.0228f), (0.0094f, 0.0234f), (0.0094f, 0.025f), (0.006f, 0.0262f)], 2),
                Porcelain, 20, top: Cobalt);

        void Rail(float y) => SW(c, -X, y - Divider / 2, F - 0.003f, X, y + Divider / 2, F + 0.0014f, wood, 0.0004f);
        void Stile(float x, float low, float high) => SW(c, x - Divider / 2, low, F - 0.003f, x + Divider / 2, high, F + 0.0014f, wood, 0.0004f);

        void Drawer(float ax, float bx, float ay, float by, bool labelled)
        {
            // Half a divider plus 0.0002 of air, so a drawer touches neither rail nor stile. Its
            // front lies 0.0008 behind theirs.
            const float gap = Divider / 2 + 0.0002f, front = F + 0.0006f;
            var shade = r.N();
            SW(c, ax + gap, ay + gap, F - 0.0025f, bx - gap, by - gap, front, Geo.Vary(wood * 1.1f, shade, 0.05f), 0.0005f);
            var knob = c + new Vector3((ax + bx) / 2, (ay + by) / 2, front);
            if (labelled)
            {
                // One of sixteen herbs, without the rim of its cell
                var herb = (int)(16 * r.N()) % 16;
                // The atlas holds four by four cells, with rows counted from Bottom. Margins of
                // 0.02 and 0.03 on both sides leave 0.21 of the width and 0.19 of the height. Herb
                // 6 is in column 2 and row 1, so its cell starts at 0.52 of the width and lies
                // between 0.47 and 0.28 of the height before Bottom.
                var cell = new Rect(AtlasHerbs.X + AtlasHerbs.Width * (herb % 4 / 4f + 0.02f),
                    AtlasHerbs.Bottom - AtlasHerbs.Height * ((herb / 4 + 1) / 4f - 0.03f), 0.21f * AtlasHerbs.Width, 0.19f * AtlasHerbs.Height);
                Picture(knob + new Vector3(0, 0.1425f * (by - ay), 0.0002f), -Right * 0.34f * (bx - ax), Up * 0.15f * (by - ay), Forward, cell, Color.One);
                // Lowered only after the picture is placed, since that is measured from the
                // drawer's middle.
                knob.Y -= 0.22f * (by - ay);
            }
            var first = g.Count;
            Lathe(default, [(0.0019f, 0), (0.0019f, 0.0003f), (0.00137f, 0.0005f)], Brass, 8);
            // The knob is turned about the upright axis at the origin; this points the axis
            // forward and carries it to its place.
            Aim(first, Forward, knob);
            BoxRaw(knob + new Vector3(-0.0006f, -0.0036f, 0.0004f), knob + new Vector3(0.0006f, -0.0006f, 0.0011f), Brass, Kind.Paint);
        }
    }

    /// <summary>The kitchen's cupboard; c is the middle of its foot.</summary>
    public void FacingCupboard(Vector3 c)
    {
        Label("碗橱");
        var (vertices, boxes) = (g.Count, boxC.Count);
        Cupboard(c.X - 0.036f, c.Z - 0.072f, c.Z + 0.072f, 1);
        // Cupboard with face 1 ends in a turn by 1 about the same x and z, so -1 undoes it and the
        // doors look forward again.
        Turn(vertices, boxes, c, -1);
    }

    /// <summary>The same at a side wall, looking away from it.</summary>
    void Cupboard(float wallX, float z0, float z1, int face)
    {
        var (vertices, boxes) = (g.Count, boxC.Count);
        // 0.036 is half the depth of 0.072, so the back meets the wall on either side. The length
        // from z0 to z1 is built as width along x and comes to lie along the wall through the
        // turn.
        var c = new Vector3(wallX + 0.036f * face, y0, (z0 + z1) / 2);
        CupboardZ(c, z1 - z0, 0.072f, 0.272f);
        Turn(vertices, boxes, c, face > 0 ? 1 : 3);
    }

    /// <summary>Doors and drawers below, bowls behind a lattice above.</summary>
    void CupboardZ(Vector3 c, float w, float d, float h)
    {
        var wood = Geo.Hex("#5c3c26");
        // Only the upper part grows with h: doors and drawers below have fixed heights up to
        // 0.117. For w = 0.144, d = 0.072 and h = 0.272 this gives inner 0.067, front 0.0335 and
        // top 0.2655.
        float x = w / 2, z = d / 2, inner = x - 0.005f, front = z - 0.0025f, top = h - 0.0065f;
        Label("碗橱");
        self = Occ(c, x, 0, h, z, 3);
        foreach (var s in Sides)
            foreach (var t in Sides)
                SW(c, s * (x - 0.0025f) - 0.0025f, 0, t * (z - 0.0025f) - 0.0025f, s * (x - 0.0025f) + 0.0025f, h - 0.004f, t * (z - 0.0025f) + 0.0025f, wood, 0.0007f);
        foreach (var s in Sides) SW(c, s * (x - 0.0015f) - 0.0012f, 0.012f, -z + 0.005f, s * (x - 0.0015f) + 0.0012f, h - 0.004f, z - 0.005f, wood * 0.9f, 0.0003f);
        BoxRaw(At(-inner, 0.012f, -z + 0.001f), At(inner, h - 0.004f, -z + 0.003f), wood * 0.75f, Kind.WoodY);
        SW(c, -x - 0.0025f, h - 0.0045f, -z - 0.002f, x + 0.0025f, h, z + 0.0025f, wood, 0.0012f);
        Apron(At(-inner, 0.012f, front - 0.0012f), Right, w - 0.01f, 0.0075f, 0.0035f, 0.0018f, wood, arch: true);
        SW(c, -inner, 0.012f, front - 0.004f, inner, 0.017f, front + 0.0015f, wood, 0.0006f);

        // Doors, and drawers above them
        PairOfDoors(c, inner, 0.017f, 0.097f, front, 0.0055f, 0.0015f, wood, wood * 0.9f);
        foreach (var s in Sides)
        {
            float from = c.X + (s < 0 ? -inner : 0.0004f), to = c.X + (s < 0 ? -0.0004f : inner);
            FramedPanel(from, to, c.Y + 0.098f, c.Y + 0.117f, c.Z + front, 0.004f, 0.0015f, wood, wood * 1.05f);
            Pull(new Vector3((from + to) / 2, c.Y + 0.1085f, c.Z + front + 0.0016f), Forward, 0.0018f);
        }
        Soft(At(-0.0062f, 0.0455f, front + 0.0015f), At(0.0062f, 0.0635f, front + 0.0023f), Brass, Kind.Paint, 0.0012f);
        foreach (var s in Sides) Pull(At(0.0032f * s, 0.0545f, front + 0.0024f), Forward, 0.0015f);

        // The dark inside of the upper part, and its bowls
        Dark(-inner, 0.119f, front - 0.032f, inner, top, front - 0.031f);
        // The thickness is taken off and added after the mirroring by s, so the corners stay in
        // rising order on both sides.
        foreach (var s in Sides) Dark(s * (x - 0.0029f) - 0.0001f, 0.119f, front - 0.032f, s * (x - 0.0029f) + 0.0001f, top, front - 0.002f);
        Dark(-inner, h - 0.0067f, front - 0.032f, inner, top, front - 0.002f);
        for (var n = 0; n < 2; n++)
        {
            // For h = 0.272 the shelves lie at 0.122 and 0.19525.
            var shelf = 0.122f + n * (h - 0.1255f) / 2;
            SW(c, -inner, shelf - 0.0025f, front - 0.031f, inner, shelf, front - 0.006f, wood * 0.85f, 0.0003f);
            // The first and last stack stand 0.014 inside the ends whatever w is: at w = 0.144
            // they are at -0.053 and 0.053. The second bowl of a stack sits 0.0042 higher, within
            // the first.
            for (var i = 0; i < 4; i++)
                for (var b = 0; b < 2; b++)
                    Lathe(At(-inner + 0.014f + (w - 0.038f) * i / 3, shelf + 0.0042f * b, front - 0.018f),
                        [(0.0042f, 0), (0.009f, 0.0035f), (0.0098f, 0.0048f), (0.0094f, 0.005f)], Porcelain, 18, top: Cobalt);
        }

        // Doors of lattice
        foreach (var s in Sides)
        {
            float u0 = s < 0 ? -inner : 0.0004f, u1 = s < 0 ? -0.0004f : inner;
            Rail(u0, u0 + 0.0045f, 0.119f, top);
            Rail(u1 - 0.0045f, u1, 0.119f, top);
            Rail(u0 + 0.0045f, u1 - 0.0045f, 0.119f, 0.1235f);
            Rail(u0 + 0.0045f, u1 - 0.0045f, h - 0.011f, top);
            LatticeRect(At(u0 + 0.0045f, 0.1235f, front - 0.0003f), At(u1 - 0.0045f, h - 0.011f, front - 0.0003f), Forward, Kind.LatticeSquares);
            // In the middle of the stile 0.0045 wide that lies next to the other door.
            Pull(At(s < 0 ? u1 - 0.00225f : u0 + 0.00225f, (0.117f + h) / 2, front + 0.0016f), Forward, 0.0013f);
        }
        self = 0;

        Vector3 At(float x, float y, float z) => c + new Vector3(x, y, z);
        void Dark(float xa, float ya, float za, float xb, float yb, float zb) => BoxRaw(At(xa, ya, za), At(xb, yb, zb), Soot, Kind.Paint);
        void Rail(float xa, float xb, float ya, float yb) => SW(c, xa, ya, front - 0.002f, xb, yb, front + 0.0015f, wood, 0.0005f);
    }

    /// <summary>An open bin heaped with rice, the square measure in it.</summary>
    public void RiceBin(Vector3 c, Houses.Rand r)
    {
        const float X = 0.064f, Z = 0.048f;
        Label("米柜");
        self = Occ(c, X, 0, 0.128f, Z, 3);
        foreach (var s in Sides)
            foreach (var t in Sides)
                SW(c, 0.06125f * s - 0.00275f, 0, 0.04525f * t - 0.00275f, 0.06125f * s + 0.00275f, 0.128f, 0.04525f * t + 0.00275f, Chestnut, 0.0008f);
        SW(c, -0.0585f, 0.006f, -0.0475f, 0.0585f, 0.125f, -0.0445f, Chestnut * 0.9f, 0.0004f);
        foreach (var s in Sides) SW(c, 0.062f * s - 0.0015f, 0.006f, -0.0425f, 0.062f * s + 0.0015f, 0.125f, 0.0425f, Chestnut * 0.9f, 0.0004f);
        FramedPanel(c.X - 0.0585f, c.X + 0.0585f, c.Y + 0.006f, c.Y + 0.125f, c.Z + 0.046f, 0.007f, 0.0015f, Chestnut, Chestnut * 0.88f);
        foreach (var s in Sides) SW(c, -X, 0.125f, s * Z, X, 0.1295f, s * 0.043f, Chestnut, 0.0006f);
        foreach (var s in Sides) SW(c, s * X, 0.125f, -0.043f, s * 0.059f, 0.1295f, 0.043f, Chestnut, 0.0006f);

        // Only a layer 0.003 thick just below the rim, as no more of the rice can be seen; the
        // heap and the measure stand on its top at 0.122.
        BoxRaw(c + new Vector3(-0.059f, 0.119f, -0.043f), c + new Vector3(0.059f, 0.122f, 0.043f), Rice, Kind.Paint);
        Lathe(c + new Vector3(-0.0213333f, 0.122f, -0.012f), Smooth([(0.03f, 0), (0.022f, 0.004f), (0.01f, 0.007f), (0.0001f, 0.008f)], 3), Rice, 22);
        SquareMeasure(c + new Vector3(0.0256f, 0.122f, 0.004f));
        self = 0;
    }

    /// <summary>Full of rice.</summary>
    void SquareMeasure(Vector3 at)
    {
        var first = g.Count;
        // Four segments make the round a square, and the radii reach to its corners: 0.024 gives a
        // side of about 0.034. The profile climbs outside, crosses the rim at 0.022 and goes down
        // inside to a floor at 0.0025. It is built at the origin so that the turn by 45 degrees
        // leaves its middle in place.
        Lathe(default, [(0.0175f, 0), (0.024f, 0.022f), (0.0215f, 0.022f), (0.0155f, 0.0025f), (0.0001f, 0.0025f)], Chestnut * 1.15f, 4, Kind.WoodY);
        g.MoveFrom(first, Matrix4x4.TRS(at, Rotation.Euler(0, 45, 0), Vector3.One));
        // Added after MoveFrom, which would otherwise move the rice a second time.
        Lathe(at + Up * 0.017f, Smooth([(0.016f, 0), (0.012f, 0.004f), (0.005f, 0.007f), (0.0001f, 0.0075f)], 3), Rice, 18);
    }
}
