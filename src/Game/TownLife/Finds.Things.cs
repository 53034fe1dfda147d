/*
 * Holds the table of things that can get lost and models each of them in code from cones,
 * cylinders and boxes. Lay draws rows of the table into kinds, and Show calls Build with such a
 * row to get the mesh. Build hands a fresh GeoBuilder to the one shape method for that row, which
 * adds its coloured parts about the origin, with the ground near y = 0. Sizes are before the
 * enlargement by Large that Show applies.
 */
using static Reedhaven.Geo;

namespace Reedhaven;

// What gets lost, and its shape.
public sealed partial class Finds
{
    public readonly record struct Thing(string name, string owner);

    /// <summary>
    /// The row number ties a thing to its case in Build. Lay draws rows with dice seeded by the
    /// date, so adding or moving a row changes what lies there on a given day, even one already
    /// begun. It needs at least Daily rows, since a drawn row is not drawn again.
    /// </summary>
    public static readonly Thing[] Things =
    [
        new("斗笠",   "阿婆的斗笠"),
        new("油纸伞", "书生的油纸伞"),
        new("灯笼",   "更夫的灯笼"),
        new("竹篮",   "卖花姑娘的竹篮"),
        new("布鞋",   "孩子的一只鞋"),
        new("木桶",   "挑水人的木桶"),
    ];

    static readonly Color
        straw = Hex("#d2b872"), darkStraw = Hex("#a88c4c"), red = Hex("#c2402e"), gold = Hex("#d9a441"), wood = Hex("#8a6442"), darkWood = Hex("#5e4530"),
        blue = Hex("#34506f"), white = Hex("#e8e2d4"), black = Hex("#2c2a2a"), teal = Hex("#7fb3b8"), pink = Hex("#e3a6ae"), green = Hex("#7f9f5a");

    /// <summary>A new mesh of a thing, standing on the ground.</summary>
    /// <param name="kind">Its row among the <see cref="Things"/>.</param>
    public static Mesh Build(int kind)
    {
        var b = new GeoBuilder();
        switch (kind)
        {
            case 0: Hat(b); break;
            case 1: Umbrella(b); break;
            case 2: Lantern(b); break;
            case 3: Basket(b); break;
            case 4: Shoe(b); break;
            default: Bucket(b); break;
        }
        // Remove destroys the mesh along with its thing, so one mesh must not be shared between
        // calls.
        return b.ToMesh("Find");
    }

    /// <summary>Closes an open cylinder.</summary>
    static Matrix4x4 Disc(float y, float r) => Mat(0, y, 0, r, 0.003f, r);

    static void Hat(GeoBuilder b)
    {
        // It leans on its brim.
        var lean = Mat(0, 0.052f, 0, 1, 1, 1, 0, 0.6632251f);
        // Parts are set upright first, then lean tips them together by 38 degrees. The brim's edge
        // sinks by 0.088 * sin 38°, about 0.054, which the lift of 0.052 nearly makes up.
        b.Add(Cone, lean * Mat(0, 0, 0, 0.085f, 0.06f, 0.085f), straw);
        b.Add(Cyl16, lean * Mat(0, 0, 0, 0.088f, 0.006f, 0.088f), darkStraw);
        b.Add(Cone, lean * Mat(0, 0.045f, 0, 0.022f, 0.02f, 0.022f), darkStraw);
    }

    static void Umbrella(GeoBuilder b)
    {
        // Furled, and nearly flat on the ground
        var lying = Mat(0, 0.012f, 0, 1, 1, 1, 0, 0, 1.2566371f);
        // Tilted 72 degrees from upright; the stick's low end, 0.03 below the pivot, comes to
        // about 0.003 above the ground.
        b.Add(Cone, lying * Mat(0, 0.03f, 0, 0.017f, 0.13f, 0.017f), red);
        b.Add(Cyl, lying * Mat(0, 0.065f, 0, 0.004f, 0.19f, 0.004f), wood);
        b.Add(Cyl, lying * Mat(0, 0.164f, 0, 0.005f, 0.012f, 0.005f), gold);
    }

    static void Lantern(GeoBuilder b)
    {
        // Body
        b.Add(Cyl16, Mat(0, 0.041f, 0, 0.034f, 0.058f, 0.034f), red);
        b.Add(Cyl16, Mat(0, 0.041f, 0, 0.04f, 0.038f, 0.04f), red);
        // The wide band ends at 0.041 + 0.019 = 0.06 and the narrow body at 0.041 + 0.029 = 0.07,
        // so each gets its lid there.
        b.Add(Cone, Disc(0.06f, 0.04f), red);
        b.Add(Cone, Disc(0.07f, 0.034f), red);

        // Caps
        b.Add(Cyl10, Mat(0, 0.006f, 0, 0.022f, 0.012f, 0.022f), gold);
        b.Add(Cyl10, Mat(0, 0.076f, 0, 0.022f, 0.012f, 0.022f), gold);
        b.Add(Cone, Disc(0.082f, 0.022f), gold);

        // The pole that carried it
        b.Add(Cyl, Mat(0.05f, 0.006f, 0, 0.004f, 0.16f, 0.004f, 0.34906584f, 1.5707964f), darkWood);
    }

    static void Basket(GeoBuilder b)
    {
        b.Add(Cyl16, Mat(0, 0.025f, 0, 0.044f, 0.05f, 0.044f), straw);
        b.Add(Cyl16, Mat(0, 0.02f, 0, 0.046f, 0.008f, 0.046f), darkStraw);
        b.Add(Cyl16, Mat(0, 0.048f, 0, 0.047f, 0.008f, 0.047f), darkStraw);

        // Leaves, and blossoms on them
        b.Add(Cone, Disc(0.036f, 0.043f), green);
        for (var j = 0; j < 5; j++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, keep the four outer blossoms apart; the
            // first sits in the middle.
            var (sin, cos) = MathF.SinCos(2.4f * j);
            var r = j == 0 ? 0 : 0.024f;
            b.Add(Cone, Mat(r * cos, 0.036f, r * sin, 0.014f, 0.016f, 0.014f), j % 2 == 0 ? pink : gold);
        }

        // The handle, an arch of seven slats that overlap
        for (var i = 0; i < 7; i++)
        {
            // Each slat spans a seventh of the half turn. It is centred between its two ends,
            // tilted along them and made a tenth longer, so that no gaps show at the bends.
            Vector3 from = Arch(i * MathF.PI / 7), to = Arch((i + 1) * MathF.PI / 7), middle = (from + to) / 2, way = to - from;
            b.Add(Geo.Box, Mat(middle.X, middle.Y, middle.Z, 1.1f * way.Length(), 0.006f, 0.012f, 0, 0, MathF.Atan2(way.Y, way.X)), darkStraw);
        }

        static Vector3 Arch(float t) => new(0.044f * MathF.Cos(t), 0.05f + 0.05f * MathF.Sin(t), 0);
    }

    static void Shoe(GeoBuilder b)
    {
        b.Add(Geo.Box, Mat(0, 0.006f, 0, 0.034f, 0.012f, 0.085f), white);
        b.Add(Geo.Box, Mat(0, 0.024f, -0.012f, 0.032f, 0.026f, 0.058f), blue);
        b.Add(Geo.Box, Mat(0, 0.02f, 0.03f, 0.03f, 0.018f, 0.03f), blue);
        b.Add(Geo.Box, Mat(0, 0.037f, -0.02f, 0.02f, 0.004f, 0.03f), black);
    }

    static void Bucket(GeoBuilder b)
    {
        b.Add(Cyl16, Mat(0, 0.035f, 0, 0.042f, 0.07f, 0.042f), wood);
        b.Add(Cyl16, Mat(0, 0.0155f, 0, 0.044f, 0.007f, 0.044f), darkWood);
        b.Add(Cyl16, Mat(0, 0.0555f, 0, 0.044f, 0.007f, 0.044f), darkWood);
        // The water lies below the rim at 0.07, and its radius stays just inside the wall's 0.042.
        b.Add(Cone, Disc(0.056f, 0.041f), teal);

        // Handle
        b.Add(Geo.Box, Mat(0.036f, 0.085f, 0, 0.006f, 0.034f, 0.01f), darkWood);
        b.Add(Geo.Box, Mat(-0.036f, 0.085f, 0, 0.006f, 0.034f, 0.01f), darkWood);
        b.Add(Geo.Box, Mat(0, 0.1f, 0, 0.084f, 0.007f, 0.01f), darkWood);
    }
}
