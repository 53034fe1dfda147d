using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Roofs with eight hips over round halls
public static partial class SnowlandExtras
{
    /// <summary>A corner of an octagon whose flat sides face along the axes, counted from +z towards +x.</summary>
    public static Vector3 Oct(int i, float radius, float y, float z = 0)
    {
        var p = Radial((i + 0.5f) * MathF.PI / 4, radius);
        return new Vector3(p.X, y, p.Y + z);
    }

    /// <summary>A sweeping roof of copper and gold about the axis x = 0, whose corners curl up.</summary>
    /// <param name="radius">From the axis to the corners of its eave.</param>
    /// <param name="courses">Bands of sheet metal from eave to top.</param>
    public static void OctEave(HouseParts p, Matrix4x4 f, float z, float baseY, float radius, float rise, int courses)
    {
        const int Outline = 16; // eight corners, and the middles of the sides between them
        var below = new Vector3(0, -0.048f * radius, 0);
        var up = f.Vector(Vector3.UnitY);
        for (var i = 0; i < Outline; i++)
        {
            var next = (i + 1) % Outline;
            for (var j = 0; j < courses; j++)
            {
                float t0 = (float)j / courses, t1 = (j + 1f) / courses;
                var sheet = Geo.Mix(CopperWarm, BurnishedGold, 0.43f + 0.11f * ((i + j) % 4));
                Vector3 a = Point(i, t0), b = Point(next, t0), c = Point(next, t1), d = Point(i, t1);
                p.roof.Face(f.Point(a), f.Point(b), f.Point(c), f.Point(d), up, sheet);
                p.timber.Face(f.Point(a + below), f.Point(b + below), f.Point(c + below), f.Point(d + below), -up, TimberDark);
                if (j > 0) Straight(p.roof, f, a, b, 0.012f * radius, 0.012f * radius, BurnishedGold, round: true);
            }

            // The ceiling's middle, and the fascia
            p.timber.Face(f.Point(Point(i, 1) + below), f.Point(Point(next, 1) + below), f.Point(new Vector3(0, baseY + rise, z) + below), -up, TimberDark);
            LevelBeam(p.timber, f, Point(i, 0) + below / 2, Point(next, 0) + below / 2, 0.06f * radius, 0.06f * radius, TimberRed);

            // Hips
            for (var j = 0; j < courses && i % 2 == 0; j++)
                Straight(p.roof, f, Point(i, (float)j / courses), Point(i, (j + 1f) / courses), 0.02f * radius, 0.02f * radius, GoldTrim, round: true);
        }
        AddBatteredPolygon(p.roof, f, new(0, baseY + rise - 0.05f * radius, z), 0.225f * radius, 0.225f * radius, 0.055f * radius, 8, BurnishedGold, 22.5f);

        Vector3 Point(int i, float t)
        {
            var corner = i % 2 == 0;
            var eave = corner ? Oct(i / 2, radius, 0) : (Oct(i / 2, radius, 0) + Oct(i / 2 + 1, radius, 0)) / 2;
            var height = baseY + rise * t * (0.52f + 0.48f * t) + (corner ? 0.073f * radius * (1 - t) * (1 - t) : 0);
            return new Vector3(0, height, z) + eave * (1 - Maths.Clamp01(0.78f * t));
        }
    }
}
