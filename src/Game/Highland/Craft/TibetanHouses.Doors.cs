namespace Reedhaven;

// Doors with their steps, porch and curtain
static partial class TibetanHouses
{
    /// <summary>How high the leaves of a door hang above the floor, on the threshold.</summary>
    const float Threshold = 0.042f;

    /// <summary>A whole doorway, standing on the wall's face at the floor of the house.</summary>
    /// <param name="reveal">How deep it lies in the wall; at 0 its case stands before a thin one.</param>
    /// <param name="batter">How far the wall leans back for each unit of height.</param>
    /// <param name="riseToStreet">How far the street lies below the floor; below 0 there are no steps.</param>
    public static void AddTibetanDoor(
        HouseParts P, Matrix4x4 F, Vector3 pos, float w, float h, bool openShop, bool stoneArch, bool yakCurtain, float age, Noise.Rng r,
        float reveal, float batter, float riseToStreet)
    {
        F *= Matrix4x4.Translate(pos);
        float depth = reveal > 0 ? reveal : MathF.Min(0.24f * w, 0.055f), proud = reveal > 0 ? 0 : depth + 0.005f;
        var D = BatteredFace(F, new Vector3(0, 0, proud), batter);
        if (proud > 0)
        {
            foreach (var side in BothSides) Fix(P.timber, D, side * 0.52f * w, h / 2, 0.16f * w, h, Rooted - proud, 0.004f, Aged(TimberDark, age));
            Fix(P.timber, D, 0, h, 1.18f * w, 0.09f * h, Rooted - proud, 0.005f, Aged(TimberDark, age));
        }
        DoorJoinery(P, D, w, h, depth, openShop, stoneArch, age);
        DoorSteps(P, F, w, riseToStreet);
        if (stoneArch) DoorArch(P.stone, D, w, h, depth);
        Porch(P, F, w, h, age);
        if (yakCurtain) DoorTextile(P, F, w, h, gathered: true);
        else if (r.Next() < 0.78f) DoorTextile(P, F, w, h, gathered: false);
    }

    /// <summary>Jambs, head and threshold, and between them two leaves: closed, or open on the counter of a shop.</summary>
    static void DoorJoinery(HouseParts P, in Matrix4x4 F, float w, float h, float depth, bool shop, bool arch, float age)
    {
        Color red = Aged(TimberRed, age), warm = Aged(TimberWarm, age), dark = Aged(TimberDark, age);
        float half = DoorHalf * w, head = DoorHead * h, jamb = MathF.Min(0.07f * w, 0.018f);
        foreach (var side in BothSides) Bar(P.timber, F, side * (half - jamb / 2), head / 2, jamb, head, -depth, 0.004f, red);
        Fix(P.timber, F, 0, head - jamb / 2, 2 * half, jamb, -depth, 0.0045f, warm);
        Fix(P.stone, F, 0, 0.036f, 2 * half, 0.018f, -depth, 0.0225f, StoneLight);

        // The black around it, wider below
        if (!arch)
        {
            const float Out = 0.003f;
            foreach (var side in BothSides)
                OpeningQuad(P.stone, F, TrimBlack, new(side * half, 0, Out), new(side * 0.72f * w, 0, Out),
                    new(side * 0.58f * w, 1.05f * h, Out), new(side * half, 1.05f * h, Out), Vector3.UnitZ);
            OpeningQuad(P.stone, F, TrimBlack, new(-half, head, Out), new(half, head, Out), new(half, 1.05f * h, Out), new(-half, 1.05f * h, Out), Vector3.UnitZ);
        }

        // Everything behind it is measured from the back of the doorway
        var B = F * Matrix4x4.Translate(new Vector3(0, Threshold, -depth));
        var leaf = new Vector2(half - jamb, head - jamb - Threshold);
        Fix(P.timber, B, 0, leaf.Y / 2, 2 * half, leaf.Y + 0.014f, -0.001f, 0.011f, dark);
        if (shop && P.kit is { } kit)
        {
            kit.glow.Add(Fixture, B * Geo.Mat(0, leaf.Y / 2, 0.014f, 2 * leaf.X, leaf.Y, 0.007f), GlowWarm, -1, boxUV: true);
            ShopCounter(P, B, leaf, warm, dark);
            foreach (var side in BothSides) FoldedLeaf(P.timber, B * Geo.Frame(side * leaf.X, 0, 0.019f, side * 55 * Maths.Radians), leaf, side, warm, dark);
        }
        else ClosedLeaves(P, B, leaf, 0.055f * w, warm, dark);
    }

    /// <summary>What stands in an open shop door: a counter with a vase and a bowl.</summary>
    /// <param name="leaf">The width of a leaf, and its height.</param>
    static void ShopCounter(HouseParts P, in Matrix4x4 B, Vector2 leaf, Color warm, Color dark)
    {
        const float Out = 0.03f;
        var top = 0.32f * leaf.Y;
        P.timber.Box(B, 0, 0.8f * leaf.Y, 0.02f, 2 * leaf.X, 0.01f, 0.013f, warm);
        P.timber.Box(B, 0.33f * leaf.X, top, Out, 0.76f * leaf.X, 0.009f, 0.029f, warm);
        P.timber.Box(B, 0.55f * leaf.X, top / 2, Out + 0.005f, 0.008f, top, 0.01f, dark);
        P.roof.Add(TreasureVaseMesh, B * Geo.Mat(0.42f * leaf.X, top + 0.0045f, Out, 0.17f * leaf.X, 0.16f * leaf.Y, 0.17f * leaf.X), Brass);
        P.stone.Add(Geo.Cyl10Closed, B * Geo.Mat(0.09f * leaf.X, top + 0.01f, Out, 0.11f * leaf.X, 0.011f, 0.11f * leaf.X), StoneLight);
    }

    /// <summary>A narrow leaf, turned outwards on its hinge.</summary>
    static void FoldedLeaf(GeoBuilder timber, in Matrix4x4 hinge, Vector2 leaf, int side, Color warm, Color dark)
    {
        var x = -0.215f * leaf.X * side;
        timber.Box(hinge, x, leaf.Y / 2, 0, 0.43f * leaf.X, leaf.Y, 0.01f, warm);
        for (var k = 1; k < 3; k++) timber.Box(hinge, x, k * leaf.Y / 3, 0.006f, 0.43f * leaf.X, 0.012f, 0.006f, dark);
    }

    /// <summary>Two leaves of three planks each, with iron straps and a ring.</summary>
    static void ClosedLeaves(HouseParts P, in Matrix4x4 B, Vector2 leaf, float ring, Color warm, Color dark)
    {
        var plank = leaf.X / 3;
        for (var j = 0; j < 6; j++)
            Bar(P.timber, B, plank * (j - 2.5f), leaf.Y / 2, plank - (j is 2 or 3 ? 0.0024f : 0.0012f), leaf.Y, 0.009f, 0.021f, j is 1 or 4 ? warm : dark);
        foreach (var side in BothSides)
        {
            Fix(P.roof, B, 0.52f * leaf.X * side, 0.23f * leaf.Y, 0.83f * leaf.X, 0.012f, 0.019f, 0.025f, BronzeDark);
            Fix(P.roof, B, 0.52f * leaf.X * side, 0.78f * leaf.Y, 0.83f * leaf.X, 0.012f, 0.019f, 0.025f, BronzeDark);
            float x = 0.28f * leaf.X * side, y = 0.53f * leaf.Y;
            Fix(P.roof, B, x, y, ring, 1.65f * ring, 0.02f, 0.032f, Brass);
            P.roof.Add(DoorPull, B * Geo.Mat(x, y - ring, 0.034f, ring, ring, ring, 0, 82 * Maths.Radians), Brass);
        }
    }

    /// <summary>A round arch of nine stones on two long ones.</summary>
    static void DoorArch(GeoBuilder stone, in Matrix4x4 D, float w, float h, float depth)
    {
        float spring = 0.64f * h, across = DoorHalf * w;
        for (var i = 0; i < 9; i++)
        {
            var (broad, front) = i == 4 ? (0.19f * w, 0.037f) : (0.15f * w, 0.029f);
            float a = i * MathF.PI / 9 + 0.007f, b = (i + 1) * MathF.PI / 9 - 0.007f;
            var (sin, cos) = MathF.SinCos((a + b) / 2);
            var away = new Vector3(cos, sin, 0);
            var c = i % 2 == 0 ? StoneLight : PlinthStone;
            OpeningQuad(stone, D, c, Arch(a, 0, front), Arch(a, broad, front), Arch(b, broad, front), Arch(b, 0, front), Vector3.UnitZ);
            OpeningQuad(stone, D, c, Arch(a, 0, front), Arch(b, 0, front), Arch(b, 0, -depth), Arch(a, 0, -depth), -away);
            OpeningQuad(stone, D, c, Arch(a, broad, front), Arch(a, broad, -depth), Arch(b, broad, -depth), Arch(b, broad, front), away);
        }
        foreach (var side in BothSides)
        {
            Fix(stone, D, side * (across + 0.075f * w), spring / 2, 0.15f * w, spring, Rooted, 0.029f, StoneLight);

            // The corner of the square doorway that looks out beside the arch
            const float Over = 0.004f;
            float x = side * (across + Over), y = DoorHead * h + Over;
            stone.Face(D.Point(new(side * 0.2f * w, y, Over)), D.Point(new(x, y, Over)), D.Point(new(x, 0.78f * h, Over)), D.Vector(Vector3.UnitZ), PlinthStone);
        }

        Vector3 Arch(float angle, float outside, float z)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return new Vector3(cos * (across + outside), spring + sin * (0.32f * h + outside), z);
        }
    }

    /// <summary>Two posts before a door, which carry a painted lintel.</summary>
    static void Porch(HouseParts P, in Matrix4x4 F, float w, float h, float age)
    {
        Color red = Aged(TimberRed, age), dark = Aged(TimberDark, age), warm = Aged(TimberWarm, age);
        const float Out = 0.068f;
        foreach (var side in BothSides)
        {
            var x = side * 0.64f * w;
            P.stone.Box(F, x, 0.034f, Out, 0.05f, 0.026f, 0.05f, StoneLight);
            P.timber.Box(F, x, 0.5f * h, Out, 0.028f, 0.92f * h, 0.028f, red);
            P.timber.Box(F, x, h - 0.012f, Out, 0.064f, 0.02f, 0.052f, dark);
            P.timber.Box(F, x, h + 0.008f, Out, 0.106f, 0.02f, 0.06f, warm);
        }
        Fix(P.timber, F, 0, h + 0.028f, 1.62f * w, 0.026f, Rooted, 0.099f, red);
        for (var i = -3; i <= 3; i++) Fix(P.plaster, F, i * 0.21f * w, h + 0.044f, 0.012f, 0.011f, 0.088f, 0.106f, WhiteWall);
        Fix(P.plaster, F, 0, h + 0.058f, 1.76f * w, 0.024f, Rooted, 0.111f, Bianma);
        Fix(P.stone, F, 0, h + 0.074f, 1.84f * w, 0.013f, Rooted, 0.12f, StoneDark);
    }

    /// <summary>A curtain on a rod before the porch: a short white one, or one of dark wool that is drawn aside.</summary>
    static void DoorTextile(HouseParts P, in Matrix4x4 F, float w, float h, bool gathered)
    {
        const int Columns = 8;
        // Just clear of the brackets below the lintel
        const float Out = 0.1f;
        // White is no paint here: on wood it counts as frost.
        var white = gathered ? P.paint : P.plaster;
        Stripe(F, white, 0, 0.62f, gathered ? TrimBlack : WhiteWall);
        Stripe(F, P.paint, 0.62f, 0.72f, gathered ? Brass : Cobalt);
        Stripe(F, white, 0.72f, 0.87f, gathered ? TimberDark : WhiteWall);
        Stripe(F, P.paint, 0.87f, 1, gathered ? Bianma : FlagCols[2]);
        P.timber.Box(F, 0, h + 0.014f, Out + 0.007f, 1.41f * w, 0.012f, 0.016f, TimberDark);

        void Stripe(in Matrix4x4 F, GeoBuilder g, float top, float bottom, Color c)
        {
            for (var i = 0; i < Columns; i++) OpeningQuad(g, F, c, At(i, top), At(i + 1, top), At(i + 1, bottom), At(i, bottom), Vector3.UnitZ);
        }

        Vector3 At(int column, float t)
        {
            float u = (float)column / Columns, x = 1.3f * u - 0.65f, drop = 0.23f, smooth = 0;
            if (gathered)
            {
                // Tied up at 0.72 of its length
                var tied = 1 - MathF.Abs(t - 0.72f) / (t < 0.72f ? 0.72f : 0.28f);
                (x, drop, smooth) = ((0.63f - 0.48f * tied) * u - 0.49f, 0.68f, 0.7f * tied);
            }
            var sag = 0.007f * t * (1 - MathF.Abs(2 * u - 1));
            var fold = column % 2 == 1 ? 0.012f * (1 - smooth) : 0;
            return new Vector3(x * w, h + 0.012f - drop * h * t - sag, Out + 0.006f * t + fold);
        }
    }

    /// <summary>A landing, and treads from it down to the street.</summary>
    static void DoorSteps(HouseParts P, in Matrix4x4 F, float w, float riseToStreet)
    {
        const float Landing = 0.044f, Tread = 0.045f;
        var (bottom, count) = (-0.008f, 1);
        if (riseToStreet >= 0)
        {
            bottom -= riseToStreet;
            count = Maths.Clamp(Maths.Ceil((Landing - bottom) / 0.049f), 2, 5);
        }
        for (var s = 0; s < count; s++)
        {
            var (middle, run) = s == 0 ? (0.0525f, 0.115f) : (0.11f + (s - 0.5f) * Tread, Tread);
            PaveTread(P, F * Matrix4x4.Translate(new Vector3(0, 0, middle)), (1.52f - 0.035f * s) * w, run, Maths.Lerp(Landing, bottom, (float)s / count), bottom, s);
        }
        if (riseToStreet < 0)
            foreach (var side in BothSides) P.stone.Box(F, side * 0.46f * w, -0.034f, 0.016f, 0.038f, 0.06f, 0.12f, PlinthStone);
    }

    /// <summary>One tread before a door: a core of stone below two slabs.</summary>
    /// <param name="step">Its number from the door, by which its joint lies left or right.</param>
    public static void PaveTread(HouseParts P, Matrix4x4 at, float width, float run, float top, float bottom, int step)
    {
        float slab = MathF.Min((top - bottom) / 2, 0.014f), under = top - slab;
        P.stone.Box(at, 0, (under + bottom) / 2, -0.001f, width, under - bottom, run - 0.002f, PlinthStone);

        var joint = width * (step % 2 == 1 ? 0.12f : -0.13f);
        float edge = MathF.Min(slab / 2, 0.004f), back = -run / 2, front = run / 2 + 0.003f;
        Slab(-width / 2, joint - 0.001f, Geo.Mix(StoneLight, PlinthStone, step % 2 == 0 ? 0.19f : 0.37f));
        Slab(joint + 0.001f, width / 2, Geo.Mix(StoneLight, PlinthStone, step % 2 == 1 ? 0.19f : 0.37f));

        void Slab(float x0, float x1, Color c)
        {
            Quad(c, new(x0, top, back), new(x1, top, back), new(x1, top, front - edge), new(x0, top, front - edge), Vector3.UnitY);
            Quad(c, new(x0, top, front - edge), new(x1, top, front - edge), new(x1, top - edge, front), new(x0, top - edge, front), Vector3.UnitZ);
            Quad(c, new(x0, top - edge, front), new(x1, top - edge, front), new(x1, under, front), new(x0, under, front), Vector3.UnitZ);
            Side(c, x0, -Vector3.UnitX);
            Side(c, x1, Vector3.UnitX);
        }

        void Side(Color c, float x, Vector3 outward)
        {
            Quad(c, new(x, under, back), new(x, top, back), new(x, top, front - edge), new(x, under, front - edge), outward);
            Quad(c, new(x, under, front - edge), new(x, top, front - edge), new(x, top - edge, front), new(x, under, front), outward);
        }

        void Quad(Color c, Vector3 p, Vector3 q, Vector3 r, Vector3 s, Vector3 outward) => OpeningQuad(P.stone, at, c, p, q, r, s, outward);
    }
}
