namespace Reedhaven;

/// <summary>A small bowl of bronze and gold, with oil and a burning wick.</summary>
static class ButterLamp
{
    static readonly Color Bronze = Geo.Hex("#936029"), Gold = Geo.Hex("#e5bd70"), Oil = Geo.Hex("#f3c668"), Wick = Geo.Hex("#fff0ae");

    /// <summary>Foot, stem, cup, and a rim that turns in, as radius and height.</summary>
    static readonly Vector2[] profile =
    [
        new(0.012f, 0), new(0.013f, 0.002f), new(0.008f, 0.005f), new(0.004f, 0.007f), new(0.004f, 0.013f),
        new(0.008f, 0.016f), new(0.015f, 0.024f), new(0.016f, 0.028f), new(0.0145f, 0.029f), new(0.012f, 0.026f),
    ];

    public static void Add(GeoBuilder metal, GeoBuilder flame, in Matrix4x4 at)
    {
        const int Sides = 16;
        for (var i = 0; i + 1 < profile.Length; i++)
        {
            var (p, q) = (profile[i], profile[i + 1]);
            var colour = i is 0 or 3 or 6 or 7 or 8 ? Gold : Bronze;
            for (var k = 0; k < Sides; k++)
            {
                Vector3 from = Geo.Around(MathF.Tau * k / Sides), to = Geo.Around(MathF.Tau * (k + 1) / Sides);
                // What climbs inwards is the rim, seen from above.
                var outward = (from + to) * (q.Y - p.Y) + new Vector3(0, 2 * (p.X - q.X), 0);
                metal.Face(Ring(from, p, at), Ring(from, q, at), Ring(to, q, at), Ring(to, p, at), outward, colour);
            }
        }
        metal.Add(Geo.Cyl16Closed, at * Geo.Mat(0, 0.0265f, 0, 0.012f, 0.001f, 0.012f), Oil);
        flame.Add(Geo.Cone, at * Geo.Mat(0, 0.0265f, 0, 0.006f, 0.03f, 0.006f), 2 * Wick, TibetanHouses.Burning);

        static Vector3 Ring(Vector3 way, Vector2 p, in Matrix4x4 at) => at.Point(way * p.X + new Vector3(0, p.Y, 0));
    }
}
