namespace Reedhaven;

// Beams, columns, and what is made of them
public static partial class SnowlandExtras
{
    /// <summary>A straight member from the middle of one end to the middle of the other.</summary>
    /// <param name="width">Across x while the member stands upright. It turns the shortest way, so slanted ones are best square.</param>
    /// <param name="depth">Across z.</param>
    /// <param name="round">Six-sided; width and depth are its radii then.</param>
    public static void Straight(GeoBuilder g, in Matrix4x4 f, Vector3 a, Vector3 b, float width, float depth, Color color, bool round = false)
    {
        if (!round) g.Beam(f, a, b, width, depth, color);
        else if ((b - a).LengthSquared() >= 1e-8f) g.Add(Geo.CylClosed, f * Geo.Along(a, b, width, depth), color);
    }

    /// <summary>A squared timber in any direction, its upper face turned up.</summary>
    static void LevelBeam(GeoBuilder g, in Matrix4x4 f, Vector3 a, Vector3 b, float width, float height, Color color) =>
        g.Box(f * Matrix4x4.TRS((a + b) / 2, Rotation.Look(b - a), new Vector3(width, height, Vector3.Distance(a, b))), color);

    /// <summary>The end of a split billet: across, and up.</summary>
    static readonly Vector2[] billet = [new(-0.023f, 0.002f), new(0.021f, 0.001f), new(0.021f, 0.021f), new(0.006f, 0.035f), new(-0.013f, 0.032f), new(-0.022f, 0.019f)];

    /// <summary>A stack of split firewood along z, in three rows.</summary>
    public static void SplitBillets(HouseParts p, in Matrix4x4 t, Noise.Rng rng, float length)
    {
        var stack = t * Geo.Frame(0, 0, 0, MathF.PI / 2);
        TriList bark = new(), ends = new();
        for (var row = 0; row < 3; row++)
            for (var i = 0; i < 5 - row; i++)
            {
                var longer = rng.Next();
                var shift = rng.Next();
                var roll = rng.Next();
                var B = stack * Geo.Mat((shift - 0.5f) * length * 0.115f, row * 0.032f, (i - (4 - row) / 2f) * 0.046f, 1, 1, 1, 0, (roll - 0.5f) * 5 * Maths.Radians);
                var half = (longer * 0.12f + 0.88f) * length / 2;

                bark.Clear();
                ends.Clear();
                for (var j = 0; j < billet.Length; j++)
                {
                    Vector2 a = billet[j], b = billet[(j + 1) % billet.Length], away = (a + b) / 2;
                    bark.Quad(At(-half, a), At(half, a), At(half, b), At(-half, b), new Vector3(0, away.Y - 0.016f, away.X));
                }
                foreach (var end in TibetanHouses.BothSides)
                    for (var j = 1; j < billet.Length - 1; j++)
                        ends.Tri(At(end * half, billet[0]), At(end * half, billet[j]), At(end * half, billet[j + 1]), new Vector3(end, 0, 0));
                p.timber.AddTris(bark, B, Geo.Mix(TibetanHouses.TimberCedar, TibetanHouses.TimberDark, rng.Next() * 0.76f));
                p.paint.AddTris(ends, B, SplitEnd);

                // A bent crack in each end
                var aside = (i % 3 - 1) * 0.003f;
                foreach (var end in TibetanHouses.BothSides)
                {
                    var E = B * Matrix4x4.Translate(new Vector3(end * (half + 0.0006f), 0, 0));
                    Straight(p.paint, E, new(0, 0.004f, aside - 0.011f), new(0, 0.016f, aside - 0.004f), 0.0013f, 0.0017f, TibetanHouses.TimberCedar);
                    Straight(p.paint, E, new(0, 0.016f, aside - 0.004f), new(0, 0.019f, aside + 0.007f), 0.0013f, 0.0017f, TibetanHouses.TimberCedar);
                }
            }

        static Vector3 At(float x, Vector2 q) => new(x, q.Y, q.X);
    }

    /// <summary>A round column on its stone foot, with a bracket below the beam.</summary>
    public static void CourtColumn(HouseParts p, in Matrix4x4 f, float x, float z, float floor, float beam, float radius)
    {
        p.stone.Add(ColumnBaseMesh, f * Geo.Mat(x, floor, z, 1.75f * radius, 2 * radius, 1.75f * radius), TibetanHouses.StoneLight);
        float foot = floor + 1.86f * radius, head = beam - 0.042f;
        p.timber.Add(Geo.Cyl16, f * Geo.Mat(x, (foot + head) / 2, z, radius, head - foot, radius), TibetanHouses.Aged(TibetanHouses.TimberRed, 0.48f));
        AddTibetanBracket(p, f, new Vector3(x, beam, z), z < 0 ? 180 : 0, radius / 0.049f);
    }

    /// <summary>A copper kettle, a quarter of a unit high at scale 1, its spout along +x.</summary>
    public static void Kettle(HouseParts p, in Matrix4x4 f, Vector3 pt, float s)
    {
        var K = f * Geo.Mat(pt.X, pt.Y, pt.Z, s, s, s);
        p.roof.Add(TeaBody, K * Geo.Mat(0, 0, 0, 0.097f, 0.164f, 0.097f), CopperWarm);
        p.roof.Add(DiscMesh, K * Geo.Mat(0, 0.153f, 0, 0.052f, 0.016f, 0.052f), BurnishedGold);
        p.timber.Add(Geo.CylClosed, K * Geo.Mat(0, 0.178f, 0, 0.013f, 0.028f, 0.013f), TibetanHouses.TimberDark);

        Vector3 bend = new(0.112f, 0.086f, 0);
        Straight(p.roof, K, new(0.063f, 0.059f, 0), bend, 0.03f, 0.03f, CopperWarm, round: true);
        Straight(p.roof, K, bend, new(0.157f, 0.146f, 0), 0.018f, 0.018f, BurnishedGold, round: true);
        for (var k = 0; k < 8; k++) Straight(p.paint, K, Grip(k), Grip(k + 1), 0.009f, 0.009f, TibetanHouses.TimberDark, round: true);

        static Vector3 Grip(int k)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 8);
            return new Vector3(-0.064f * cos, 0.134f + 0.1f * sin, 0);
        }
    }
}
