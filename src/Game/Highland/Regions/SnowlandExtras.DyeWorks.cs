using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What a dyer needs before the house: a vat under a roof, and rails for wet cloth
public static partial class SnowlandExtras
{
    static readonly Color indigo = Geo.Hex("#456687"), madder = Geo.Hex("#a35944"), undyed = Geo.Hex("#cab892");

    /// <summary>An open lean-to with a vat, a cloth that hangs into it from a pole, and a rack to drain on.</summary>
    /// <param name="at">The bay's middle along x.</param>
    /// <param name="side">−1 mirrors the bay.</param>
    /// <param name="span">Its width.</param>
    /// <param name="front">The z of the house's front.</param>
    static void DyeWetBay(HouseParts p, in Matrix4x4 parcel, float at, int side, float span, float front, int v, float age)
    {
        var F = parcel * Geo.Mat(at, 0, front, side, 1, 1);
        var (deep, high, fall, reach, boards) = v switch
        {
            0 => (0.499f, 0.782f, 0.064f, 0.254f, 6),
            1 => (0.528f, 0.782f, 0.064f, 0.162f, 6),
            _ => (0.642f, 0.707f, 0.109f, 0.349f, 8),
        };
        var half = span / 2 - 0.032f;

        // Ledge below the counter, beams, posts and rafters
        p.stone.Box(F, 0, 0.383f, 0.022f, span - 0.028f, 0.048f, 0.194f, StoneWarm);
        p.timber.Box(F, 0, high + 0.045f, -0.002f, span + 0.039f, 0.056f, 0.107f, Aged(TimberDark, age));
        foreach (var i in BothSides)
        {
            var x = i * half;
            AddBatteredBox(p.stone, F, new(x, 0.044f, deep), new(0.102f, 0.096f, 0.111f), 0.07f, TibetanHouses.PlinthStone);
            p.timber.Box(F, x, (high + 0.087f) / 2, deep, 0.059f, high - 0.087f, 0.063f, Aged(TimberDark, age));
            Straight(p.timber, F, new(x, high + 0.058f, -0.024f), new(x, high + 0.058f - fall, deep + 0.039f), 0.051f, 0.067f, TimberCedar);
            Straight(p.timber, F, new(x, high - 0.148f, deep), new(x, high - 0.002f, deep - 0.131f), 0.035f, 0.037f, TimberWarm);
        }
        p.timber.Box(F, 0, high - 0.011f, deep, span + 0.007f, 0.069f, 0.073f, TimberDark);

        // Roof boards of uneven length
        var run = deep + 0.063f;
        for (var i = 0; i < boards; i++)
        {
            float x = (span + 0.096f) * ((i + 0.5f) / boards - 0.5f), end = reach + 0.01f * ((v + 3 * i) % 4);
            Straight(p.timber, F, new(x, high + 0.104f, -0.031f), new(x, high + 0.104f - fall * (end + 0.031f) / run, end),
                (span + 0.096f) / boards - 0.002f, 0.028f, Aged(i % 3 == 2 ? TimberWarm : TimberCedar, age));
        }

        var (dye, vat, rack) = v == 1 ? (madder, 0.051f, 0.228f) : (indigo, -0.01f, 0.181f);
        var V = F * Matrix4x4.Translate(new Vector3(vat, 0, deep - 0.139f));
        var bath = DyeVat(p, V, v == 1 ? 0.125f : 0.139f, v == 2 ? 0.213f : 0.246f, dye);

        // Pole between the rafters, with the cloth
        float pole = high - 0.114f, poleZ = deep - 0.181f, rafter = high + 0.032f - fall * (poleZ + 0.024f) / run;
        foreach (var i in BothSides) p.timber.Box(F, i * half, (pole - 0.044f + rafter) / 2, poleZ, 0.068f, rafter - pole + 0.044f, 0.093f, TimberWarm);
        Straight(p.timber, F, new(-half - 0.052f, pole, poleZ), new(half + 0.052f, pole, poleZ), 0.031f, 0.031f, TimberWarm, round: true);
        DyeWeb(p, V * Geo.Frame(0, 0, 0, -MathF.PI / 2), -0.042f, pole, 0, bath, dye, v);

        // Draining rack
        foreach (var z in (ReadOnlySpan<float>)[0.108f, deep - 0.203f]) p.stone.Box(F, rack, 0.11638f, z, 0.094f, 0.23276f, 0.086f, StoneWarm);
        for (var j = -1; j <= 1; j++) p.timber.Box(F, rack + 0.038f * j, 0.253f - 0.014f * (j + 1), (deep - 0.068f) / 2, 0.034f, 0.034f, deep - 0.21f, TimberCedar);
        ClothOver(p.paint, F * Geo.Frame(rack, 0, 0.17f, -MathF.PI / 2), deep - 0.31f,
            [new(0.08f, 0.13f), new(0.06f, 0.272f), new(0.038f, 0.274f), new(0, 0.26f), new(-0.038f, 0.246f), new(-0.06f, 0.24f), new(-0.075f, 0.09f)], Geo.Mix(dye, undyed, 0.12f));
    }

    /// <summary>Staves in two hoops. Gives the height of the bath in it.</summary>
    static float DyeVat(HouseParts p, in Matrix4x4 V, float radius, float high, Color dye)
    {
        const int Staves = 12;
        const float Thick = 0.014f;
        var foot = 0.8f * radius;
        for (var i = 0; i < Staves; i++)
            CourseSector(p.timber, V, i * MathF.Tau / Staves, (i + 1) * MathF.Tau / Staves - 0.005f, 0, high, foot, radius, foot - Thick, radius - Thick,
                Geo.Mix(TimberDark, TimberCedar, i % 4 * 0.18f + 0.24f));
        foreach (var up in (ReadOnlySpan<float>)[0.16f, 0.8f])
        {
            var r = Maths.Lerp(foot, radius, up) + 0.003f;
            p.roof.Add(VatBand, V * Geo.Mat(0, high * up, 0, r, 0.019f, r), IronEdge);
        }

        var bath = high - 0.043f;
        var wide = Maths.Lerp(foot, radius, bath / high) - Thick;
        p.paint.Add(VatSurface, V * Geo.Mat(0, bath, 0, wide, 1, wide), Geo.Mix(dye, TimberDark, 0.42f));
        return bath;
    }

    /// <summary>A cloth over a pole, drawn together where it hangs into the bath.</summary>
    /// <param name="ax">The pole's place along x; the cloth lies along z.</param>
    /// <param name="y">The pole's height.</param>
    static void DyeWeb(HouseParts p, in Matrix4x4 f, float ax, float y, float z, float liquid, Color pigment, int variant)
    {
        const int Across = 8, Along = 9;
        Span<Vector3> cloth = stackalloc Vector3[(Across + 1) * (Along + 1)];
        Span<Color> colours = stackalloc Color[cloth.Length];
        for (var k = 0; k <= Along; k++)
            for (var c = 0; c <= Across; c++)
            {
                var u = 2f * c / Across - 1;
                float x, high, half = 0.146f, wave = 0;
                if (k < 3)
                {
                    // Hanging free
                    var g = k / 3f;
                    (x, high, wave) = (0.071f * g - 0.103f, y - Maths.Lerp(0.235f + 0.029f * u, 0.013f, g), 0.02f * (1 - g));
                }
                else if (k < 7)
                {
                    // Over the pole
                    var (sin, cos) = MathF.SinCos((k - 3) * MathF.PI / 3);
                    (x, high) = (-0.037f * cos, y + 0.037f * sin);
                }
                else
                {
                    // Into the bath
                    var g = (k - 6) / 3f;
                    (x, high, half, wave) = (0.033f + 0.028f * g, Maths.Lerp(y, liquid - 0.014f, g), 0.146f - 0.09f * g * g, 0.023f * MathF.Sin(0.84f * MathF.PI * g));
                }
                var i = k * (Across + 1) + c;
                cloth[i] = new Vector3(x + ax + wave * MathF.Sin((u + 0.13f * variant) * 8), high, u * half + z);
                var wet = Geo.Mix(pigment, TimberDark, (k - 6) * 0.14f);
                colours[i] = Geo.Mix(wet, Hemp, c is 0 or Across ? 0.27f : k == 0 ? 0.18f : 0.02f);
            }
        Draped(p.paint, f, Across + 1, cloth, colours);
    }

    /// <summary>A railing around the terrace of the upper storey, and cloth that dries on it.</summary>
    /// <param name="x">The terrace's middle.</param>
    /// <param name="front">The z of its front.</param>
    static void DyeTerrace(HouseParts p, in Matrix4x4 f, float x, float front, float width, float floor, float age)
    {
        const float High = 0.29f;
        float z = front - 0.032f, left = x - 0.459f * width, right = x + 0.459f * width;
        AddBalustrade(p.timber, f, new(left, floor, z), new(right, floor, z), High, TimberDark, TimberCedar);
        foreach (var end in (ReadOnlySpan<float>)[left, right]) AddBalustrade(p.timber, f, new(end, floor, front - 0.343f), new(end, floor, z), High, TimberDark, TimberCedar);

        // Rail
        float rail = floor + 0.488f, railZ = z - 0.035f;
        foreach (var post in (ReadOnlySpan<float>)[left + 0.031f, x - 0.077f])
            Straight(p.timber, f, new(post, floor, railZ), new(post, floor + 0.498f, railZ), 0.029f, 0.033f, Aged(TimberCedar, age));
        Straight(p.timber, f, new(left + 0.009f, rail, railZ), new(x - 0.055f, rail, railZ), 0.019f, 0.019f, TimberWarm, round: true);

        ClothOver(p.paint, f * Matrix4x4.Translate(new Vector3(left + 0.064f, rail, railZ)), x - left - 0.174f,
            [new(-0.034f, -0.104f), new(-0.022f, 0), new(0, 0.02f), new(0.022f, 0), new(0.034f, -0.134f)], undyed);
    }

    /// <summary>A length of cloth over something that lies along x, with folds at its hems.</summary>
    /// <param name="section">How it lies across: z and height.</param>
    static void ClothOver(GeoBuilder g, in Matrix4x4 f, float length, ReadOnlySpan<Vector2> section, Color colour)
    {
        const int Along = 8;
        var n = section.Length;
        Span<Vector3> cloth = stackalloc Vector3[n * (Along + 1)];
        Span<Color> colours = stackalloc Color[cloth.Length];
        for (var i = 0; i <= Along; i++)
        {
            var a = (float)i / Along;
            for (var j = 0; j < n; j++)
            {
                // Outwards and askew at the hems
                var hem = j == 0 ? -1 : j == n - 1 ? 1 : 0;
                cloth[n * i + j] = new Vector3(a * length, section[j].Y + hem * 0.011f * a, section[j].X + hem * 0.008f * MathF.Sin(11 * a));
                colours[n * i + j] = Geo.Mix(colour, TimberWarm, i is 0 or Along ? 0.3f : 0.04f);
            }
        }
        Draped(g, f, n, cloth, colours);
    }

    /// <summary>A soft cloth that hangs over something, seen from both sides. Its points are given row by row.</summary>
    static void Draped(GeoBuilder g, in Matrix4x4 f, int perRow, ReadOnlySpan<Vector3> points, ReadOnlySpan<Color> colours)
    {
        foreach (var up in BothSides)
        {
            var first = g.Count;
            for (var i = 0; i < points.Length; i++) g.Corner(f.Point(points[i]), default, colours[i], default);
            g.Net(first, perRow, up * f.Vector(Vector3.UnitY));
        }
    }
}
