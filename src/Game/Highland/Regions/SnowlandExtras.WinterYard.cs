using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Yards for the winter: fuel, fodder and a trough
public static partial class SnowlandExtras
{
    static readonly Color darkCake = Geo.Hex("#564337"), paleCake = Geo.Hex("#90765a");

    /// <summary>A walled yard before a house, on the side away from its door.</summary>
    /// <param name="entryX">The door's x.</param>
    /// <param name="front">The z of the house's front.</param>
    static void WinterWorkyard(HouseParts p, in Matrix4x4 site, float entryX, float front, int variant, float age, Noise.Rng r)
    {
        const float Street = 0.745f;
        var away = entryX < 0 ? 1 : -1;
        var Y = site * Matrix4x4.Translate(new Vector3(0.54f * away, 0, 0));
        // The far wall; the fence towards the door stands as far on the other side
        var far = 0.27f * away;
        var start = front + 0.008f;
        YardWalls(p, Y, far, start, Street);
        r = FuelOnWall(p, Y, Street + 0.036f, variant == 1, r);
        YardFence(p, Y, -far, away, start);

        StoredSheaves(p, Y * Geo.Mat(0, 0, front + 0.127f, 0.48f, 0.48f, 0.48f), r);
        TimberTrough(p, Y * Geo.Mat(far - 0.094f * away, 0, 0.527f, 0.8f, 0.8f, 0.8f, MathF.PI / 2), 0, stone: false);
        if (variant != 0) YardShelter(p, Y, front, age);
    }

    /// <summary>Two dry walls that meet in a bonded corner.</summary>
    static void YardWalls(HouseParts p, in Matrix4x4 Y, float far, float start, float street)
    {
        const float Course = 0.052f, Thick = 0.076f;
        for (var i = 0; i < 4; i++)
        {
            // In turn one of them runs through the corner and the other stops at it
            var odd = i % 2;
            var n = 4 + odd;
            var up = (i + 0.5f) * Course;
            var through = Thick / 2 * (odd == 1 ? 1 : -1);
            var length = (street + through - start) / n;
            for (var j = 0; j < n; j++)
                AddBatteredBox(p.stone, Y, new(far, up, start + length * (j + 0.5f)), new(Thick, Course, length - 0.002f), 0.026f, (i + j) % 3 == 1 ? TibetanHouses.PlinthStone : StoneWarm);

            var run = 2 * far - MathF.Sign(far) * through;
            for (var j = 0; j < n; j++)
                AddBatteredBox(p.stone, Y, new(run * (j + 0.5f) / n - far, up, street), new(MathF.Abs(run) / n - 0.002f, Course, Thick), 0.022f, (i + j) % 3 == 2 ? StoneDark : StoneWarm);
        }
    }

    /// <summary>Fuel cakes pressed onto a wall to dry, in three rows. Gives the stream as they leave it.</summary>
    /// <param name="used">Two of them have been taken.</param>
    static Noise.Rng FuelOnWall(HouseParts p, in Matrix4x4 Y, float z, bool used, Noise.Rng r)
    {
        for (var row = 0; row < 3; row++)
            for (var k = 0; k < 7 - row % 2; k++)
            {
                if (used && row == 2 && k < 2) continue;
                var thick = 0.014f + 0.005f * r.Next();
                var tone = 0.83f * r.Next();
                var C = Y * Geo.Mat((row % 2 * 0.5f + k - 3) * 0.067f, 0.043f + 0.056f * row, z, 1, 1, 1, 0, MathF.PI / 2);
                p.paint.Add(FuelCake, C * Geo.Mat(0, 0, 0, 0.031f, thick, 0.026f, (13 * row + 29 * k) * Maths.Radians), Geo.Mix(darkCake, paleCake, tone));
            }
        return r;
    }

    /// <summary>Rails and a gate between the yard and the door.</summary>
    /// <param name="away">The yard's side of the fence.</param>
    static void YardFence(HouseParts p, in Matrix4x4 Y, float x, int away, float start)
    {
        const float Hinge = 0.403f;
        foreach (var z in (ReadOnlySpan<float>)[start + 0.017f, Hinge, 0.681f]) p.timber.Box(Y, x, 0.151f, z, 0.046f, 0.302f, 0.043f, TimberDark);
        foreach (var up in (ReadOnlySpan<float>)[0.091f, 0.205f])
        {
            p.timber.Box(Y, x, up, (start + Hinge) / 2, 0.035f, 0.033f, Hinge - start, TimberCedar);
            p.timber.Box(Y, x, up, 0.542f, 0.036f, 0.039f, 0.251f, TimberWarm);
            p.roof.Add(Geo.CylClosed, Y * Geo.Mat(x - 0.022f * away, up, 0.661f, 0.009f, 0.052f, 0.009f), BronzeDark);
        }
        Straight(p.timber, Y, new(x + 0.024f * away, 0.085f, 0.658f), new(x + 0.024f * away, 0.213f, 0.422f), 0.026f, 0.021f, TimberCedar);
        p.timber.Box(Y, x - 0.025f * away, 0.228f, 0.411f, 0.017f, 0.018f, 0.085f, TimberDark);
    }

    /// <summary>A roof of boards against the house, over the sheaves and below its window.</summary>
    static void YardShelter(HouseParts p, in Matrix4x4 Y, float front, float age)
    {
        foreach (var side in BothSides) p.timber.Box(Y, 0.184f * side, 0.125f, front + 0.265f, 0.043f, 0.25f, 0.044f, TimberCedar);
        p.timber.Box(Y, 0, 0.248f, front + 0.265f, 0.444f, 0.036f, 0.05f, TimberDark);
        p.timber.Box(Y, 0, 0.303f, front + 0.018f, 0.444f, 0.042f, 0.056f, TimberDark);
        var L = Y * Geo.Mat(0, 0.301f, front + 0.1515f, 1, 1, 1, 0, MathF.Atan2(0.055f, 0.265f));
        for (var i = 0; i < 6; i++) p.timber.Box(L, (i - 2.5f) * 0.078f, 0, 0, 0.076f, 0.027f, 0.341f, Aged(i % 3 == 1 ? TimberWarm : TimberCedar, age));
    }

    /// <summary>A rack with eight sheaves of grain.</summary>
    public static void StoredSheaves(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        foreach (var side in BothSides)
        {
            var z = 0.18f * side;
            foreach (var end in BothSides) Straight(p.timber, f, new(0.28f * end, 0, z), new(0.2548f * end, 0.47f, 0.96f * z), 0.033f, 0.033f, TimberDark);
            Straight(p.timber, f, new(-0.31f, 0.14f, z), new(0.31f, 0.14f, z), 0.035f, 0.047f, TimberWarm);
        }

        for (var k = 0; k < 8; k++)
        {
            var size = k % 3;
            var lean = (6 * size - 6) * Maths.Radians;
            var S = f * Geo.Mat((k % 4 - 1.5f) * 0.126f, 0.008f, (k / 4 - 0.5f) * 0.172f, 1, 1, 1, 19 * k * Maths.Radians, lean, lean);
            var thick = S.AxisLengths.X;
            var high = 0.37f + 0.031f * size;
            var waist = 0.49f * high;
            for (var q = 0; q < 9; q++)
            {
                var spread = 0.053f + 0.012f * r.Next();
                var top = high + 0.025f * r.Next();
                var straw = Geo.Mix(Straw, EarthOchre, 0.6f * r.Next());
                var aside = Geo.Around(q * MathF.Tau / 9);
                Vector3 foot = 0.055f * aside, tied = 0.028f * aside + new Vector3(0, waist, 0), head = spread * aside + new Vector3(0, top, 0);
                Stalk(foot, tied);
                Stalk(tied, head);
                Ear(p, S * Matrix4x4.TRS(head, Rotation.FromTo(Vector3.UnitY, 0.044f * aside + new Vector3(0, 0.1f, 0)), Vector3.One), 0.088f, straw);

                void Stalk(Vector3 a, Vector3 b) => SnowlandRelief.Twig(p.paint, S.Point(a), S.Point(b), 0.005f * thick, 0.0045f * thick, straw, 3);
            }
            p.timber.Add(Geo.CylClosed, S * Geo.Mat(0, waist, 0, 0.035f, 0.018f, 0.035f), TimberRed);
        }
    }

    /// <summary>The ends of the beams below a deck.</summary>
    public static void AddCedarBeamTips(HouseParts p, in Matrix4x4 f, float x, float z, float y, float w)
    {
        var n = Math.Max(3, Maths.Round(w / 0.2f));
        for (var i = 0; i < n; i++) p.timber.Box(f, x + ((i + 0.5f) / n - 0.5f) * w, y, z, 0.061f, 0.067f, 0.115f, TibetanHouses.TimberDark);
    }
}
