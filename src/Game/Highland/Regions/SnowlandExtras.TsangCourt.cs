using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A walled court before a house, with a roofed gate
public static partial class SnowlandExtras
{
    /// <summary>The line of the court's front wall, and half the distance of its side walls.</summary>
    const float CourtFront = 0.745f, CourtSide = 0.875f;

    /// <summary>The walls of a court and its gate. A range of rooms can take the place of a corner.</summary>
    /// <param name="gate">The gate's middle.</param>
    /// <param name="width">With height and depth, the size of the gate under its roof.</param>
    /// <param name="gap">The clear way through.</param>
    /// <param name="rangeSide">On which side the range stands.</param>
    /// <param name="rangeStart">Where it begins along the front wall.</param>
    /// <param name="rangeBack">Where it ends the wall of that side.</param>
    static void HouseCourtGate(
        HouseParts p, Matrix4x4 f, float gate, float width, float height, float depth, float gap, float age, int rangeSide, float rangeStart, float rangeBack)
    {
        // Front walls on both sides of the gate, where there is room for them
        var reach = gap / 2 + 0.078f;
        FrontWall(rangeSide < 0 ? rangeStart : -CourtSide, gate - reach);
        FrontWall(gate + reach, rangeSide > 0 ? rangeStart : CourtSide);

        foreach (var side in BothSides)
        {
            var end = side == rangeSide ? rangeBack : 0.7755f;
            Mason(CourtSide * side, (end - 0.0995f) / 2, 0.081f, end + 0.0995f, 0.7f * height);

            // Piers
            var x = gate + side * (gap / 2 + 0.04f);
            Mason(x, CourtFront, 0.08f, depth - 0.063f, height - 0.074f);
            p.timber.Box(f, x, height - 0.044f, CourtFront, 0.092f, 0.066f, depth - 0.042f, TimberRed);
        }

        // Roof
        var joists = Maths.Ceil((width - 0.09f) / 0.142f);
        for (var i = 0; i < joists; i++)
            p.timber.Box(f, gate + (width - 0.039f) * ((i + 0.5f) / joists - 0.5f), height + 0.046f, CourtFront, 0.047f, 0.048f, depth, TimberDark);
        p.timber.Box(f, gate, height + 0.005f, CourtFront, width - 0.059f, 0.044f, depth - 0.028f, TimberCedar);
        p.roof.Box(f, gate, height + 0.091f, CourtFront, width, 0.044f, depth + 0.021f, StoneDark);
        RoofSnow(p, f, new(gate, height + 0.113f, CourtFront), width - 0.05f, depth - 0.03f, 0.04f);

        void FrontWall(float left, float right)
        {
            if (right - left > 0.004f) Mason((left + right) / 2, CourtFront, right - left, 0.108f, 0.69f * height);
        }

        // A wall that reaches into the ground, with its coping
        void Mason(float x, float z, float w, float d, float h)
        {
            AddBatteredBox(p.plaster, f, new(x, (h - 0.35f) / 2, z), new(w, h + 0.35f, d), 0.034f, Aged(WhiteWall, age));
            p.stone.Box(f, x, h + 0.016f, z, w, 0.032f, d + 0.012f, StoneLight);
        }
    }

    /// <summary>The court of a house of Tsang: a gate with its leaves open, and a range of rooms beside it.</summary>
    /// <param name="hand">The side of the range.</param>
    static void TsangArrival(HouseParts p, Matrix4x4 f, float gate, int hand, int v, float age, Noise.Rng r)
    {
        var (wide, high, offset, back, front, roomHigh) = v switch
        {
            0 => (0.824f, 0.836f, 0.422f, 0.394f, 0.892f, 0.602f),
            1 => (0.897f, 0.811f, 0.422f, 0.348f, 0.725f, 0.817f),
            _ => (0.897f, 0.779f, 0.482f, 0.405f, 0.892f, 0.615f),
        };
        var start = gate + hand * offset;
        HouseCourtGate(p, f, gate, wide, high, 0.44f, 0.447f, age, hand, start, back);
        OpenGate(p, f, gate, high, age);

        // Range
        const float Floor = 0.042f;
        float end = 0.899f * hand, x = (end + start) / 2, w = MathF.Abs(end - start), z = (front + back) / 2, d = front - back;
        RoomCut[] cuts = v switch
        {
            0 => [new(2, 0, 0, 0.298f, 0.504f, walk: true), new(0, 0.1f * w * hand, 0.235f, 0.209f, 0.183f)],
            1 => [new(2, 0.08f * w * hand, 0, 0.289f, 0.526f, walk: true), new(0, 0, 0.333f, 0.308f, 0.31f)],
            _ => [new(2, 0.148f * hand, 0, 0.306f, 0.506f, walk: true), new(0, -0.09f * hand, 0.278f, 0.181f, 0.14f)],
        };
        InhabitedRoom(p, f, x, z, w, d, Floor, roomHigh, Fabric.Wash, Aged(WhiteWall, age), r, cuts);
        AddBatteredBox(p.stone, f, new(x, -0.219f, z), new(w + 0.008f, 0.522f, d + 0.012f), 0.021f, TibetanHouses.PlinthStone);
        HabitatCap(p, f, x, z, w, d, roomHigh + Floor, snow: true);

        if (v == 1) Veranda(p, f, x, w);
        if (v == 2) SaddleShed(p, f, 0.64f * hand);
    }

    static void OpenGate(HouseParts p, in Matrix4x4 f, float gate, float high, float age)
    {
        Color cedar = Aged(TimberCedar, age), dark = Aged(TimberDark, age);
        foreach (var i in BothSides)
        {
            // Leaves, swung back
            var x = gate + 0.2105f * i;
            for (var j = 0; j < 4; j++)
                p.timber.Box(f, x, 0.416f * high, 0.819f - 0.049f * (j + 0.5f), 0.027f, 0.764f * high, 0.047f, j == 1 ? Aged(TimberWarm, age) : cedar);
            foreach (var up in (ReadOnlySpan<float>)[0.22f, 0.58f])
            {
                p.roof.Box(f, x - 0.017f * i, up * high, 0.726f, 0.01f, 0.023f, 0.173f, BronzeDark);
                p.timber.Box(f, x, up * high, 0.85f, 0.042f, 0.064f, 0.04f, TimberDark);
            }
            p.timber.Box(f, x, high - 0.081f, 0.836f, 0.071f, 0.069f, 0.089f, TimberCedar);

            // Posts on their stones, with bracket and capital
            var post = gate + 0.2635f * i;
            p.stone.Box(f, post, 0.082f, 0.928f, 0.119f, 0.164f, 0.099f, Aged(TibetanHouses.PlinthStone, age));
            p.stone.Box(f, post, 0.173f, 0.922f, 0.109f, 0.02f, 0.083f, StoneLight);
            p.timber.Box(f, post, (high + 0.081f) / 2, 0.921f, 0.088f, high - 0.285f, 0.085f, dark);
            p.timber.Box(f, post, high - 0.075f, 0.913f, 0.14f, 0.057f, 0.113f, TimberCedar);
            p.timber.Box(f, post, high - 0.039f, 0.912f, 0.189f, 0.036f, 0.118f, TimberRed);
        }

        p.timber.Box(f, gate, high - 0.004f, 0.91f, 0.687f, 0.06f, 0.112f, TimberDark);
        for (var j = -2; j <= 2; j++) p.timber.Box(f, gate + 0.106f * j, high + 0.039f, 0.963f, 0.057f, 0.034f, 0.025f, TimberWarm);
        p.paving.Box(f, gate - 0.096f, 0.016f, 0.91f, 0.189f, 0.036f, 0.158f, StoneWarm);
        p.paving.Box(f, gate + 0.096f, 0.016f, 0.911f, 0.19f, 0.033f, 0.159f, StoneLight);
    }

    /// <summary>A bench under a roof, before the range.</summary>
    static void Veranda(HouseParts p, in Matrix4x4 f, float x, float w)
    {
        foreach (var side in BothSides)
        {
            CourtColumn(p, f, x + side * 0.36f * w, 0.923f, 0.026f, 0.677f, 0.029f);
            p.timber.Box(f, x + side * 0.36f * w, 0.092f, 0.83f, 0.062f, 0.138f, 0.062f, TimberDark);
        }
        p.timber.Box(f, x, 0.17f, 0.83f, 0.89f * w, 0.042f, 0.13f, TimberCedar);
        p.timber.Box(f, x, 0.701f, 0.923f, w + 0.018f, 0.054f, 0.066f, TimberRed);
        for (var j = 0; j < 5; j++) p.timber.Box(f, x + w * ((j + 0.5f) / 5 - 0.5f), 0.747f, 0.84f, 0.048f, 0.042f, 0.287f, TimberDark);
        p.roof.Box(f, x, 0.786f, 0.835f, w + 0.05f, 0.036f, 0.284f, StoneDark);
    }

    /// <summary>A saddle on its trestle, at the side wall.</summary>
    static void SaddleShed(HouseParts p, in Matrix4x4 f, float x)
    {
        foreach (var side in BothSides) CourtColumn(p, f, x + side * 0.127f, 0.18f, 0.025f, 0.435f, 0.022f);
        p.timber.Box(f, x, 0.462f, 0.182f, 0.337f, 0.058f, 0.059f, TimberRed);
        for (var k = 0; k < 4; k++) p.timber.Box(f, x + 0.086f * (k - 1.5f), 0.516f, 0.301f, 0.08f, 0.036f, 0.322f, TimberCedar);
        Trestle(p, f, new(x, 0.025f, 0.286f), 0.308f, 0.166f, 0.156f);
        FoldedSaddle(p, f * Geo.Mat(x, 0.182f, 0.286f, 0.89f, 0.89f, 0.89f));
    }
}
