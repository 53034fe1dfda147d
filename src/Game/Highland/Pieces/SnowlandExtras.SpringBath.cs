/*
 * Builds an oval stone pool with steps, a spout, a falling ribbon of water and a rippling surface.
 * SpringBath sets the stones and fixes the point hit, which the ribbon falls to and PoolWater
 * spreads its rings from, so foam and ripples start where the water lands. The surface lies at
 * 0.111, between the low sill and the submerged step, and these heights belong together. Water in
 * the spout and the pool carries Ripples in the second component of its auxiliary pair.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A hot spring that runs from a spout into an oval pool
public static partial class SnowlandExtras
{
    static readonly Color spoutWater = Geo.Hex("#759895"), fallingWater = Geo.Hex("#87aca9"), poolDeep = Geo.Hex("#476c70"), poolShore = Geo.Hex("#91a49a"), poolFoam = Geo.Hex("#cad7c8");

    /// <summary>The code of water that moves by itself.</summary>
    const float Ripples = -96;

    static void SpringBath(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Two courses of stones; the upper one is open towards the steps, where a low sill holds the water
        var oval = f * Matrix4x4.Scale(new Vector3(1, 1, 0.8f));
        for (var course = 0; course < 2; course++)
            for (var j = 0; j < 18; j++)
            {
                // Each stone takes 20 degrees less a joint of 0.012 radians. The upper course is
                // turned by half a stone, so its joints fall over the middle of the stones below.
                float a = (0.5f * course + j) * MathF.PI / 9 + 0.006f, b = a + MathF.PI / 9 - 0.012f;
                // In the upper course stones 3 and 4 span 70 to 110 degrees, centred on +z where
                // the steps are. They get the joint back on both sides, and their top at 0.117
                // stands just above the water.
                if (course == 0) CourseSector(p.stone, oval, a, b, -0.013f, 0.092f, 0.542f, 0.533f, 0.42f, 0.423f, Stone());
                else if (j is 3 or 4) CourseSector(p.stone, oval, a - 0.006f, b + 0.006f, 0.09f, 0.117f, 0.49f, 0.48f, 0.42f, 0.423f, StoneWarm);
                else
                {
                    var top = 0.198f + 0.011f * (r.Next() - 0.5f);
                    CourseSector(p.stone, oval, a, b, 0.092f, top, 0.533f, 0.519f, 0.42f, 0.423f, Stone());
                }
            }

        // Steps
        p.stone.Box(f, 0, 0.035f, 0.438f, 0.34f, 0.075f, 0.114f, TibetanHouses.PlinthStone);
        p.stone.Box(f, 0, 0.077f, 0.358f, 0.313f, 0.042f, 0.106f, StoneLight);
        // This step lies inside the pool, its top at 0.097 and so 0.014 under water.
        p.stone.Box(f, 0, 0.064f, 0.267f, 0.291f, 0.066f, 0.092f, StoneWarm);

        // Spout on its pillar
        p.stone.Box(f, -0.43f, 0.128f, -0.112f, 0.149f, 0.277f, 0.141f, StoneWarm);
        var S = f * Geo.Mat(-0.344f, 0.256f, -0.112f, 1, 1, 1, 0, 0, -9 * Maths.Radians);
        p.stone.Box(S, 0, 0, 0, 0.2f, 0.022f, 0.085f, StoneDark);
        foreach (var s in BothSides) p.stone.Box(S, 0, 0.021f, 0.036f * s, 0.2f, 0.033f, 0.018f, StoneWarm);
        StillWater(p.paint, S, new(0, 0.016f, 0), new(0.199f, 0.004f, 0.055f), spoutWater);

        var hit = new Vector2(-0.209f, -0.112f);
        // The start is the lower end of the tilted spout, worked out by hand, so it must move
        // whenever S, its tilt or its length does.
        FallingWater(p.paint, f, new Vector3(-0.246f, 0.256f, -0.112f), hit);
        PoolWater(p.paint, f, hit);

        Color Stone() => Geo.Mix(TibetanHouses.PlinthStone, StoneLight, 0.18f + 0.62f * r.Next());
    }

    /// <summary>A block of water that no snow lies on.</summary>
    static void StillWater(GeoBuilder g, in Matrix4x4 f, Vector3 at, Vector3 size, Color colour)
    {
        // Only the corners added from here on are marked, so whatever the builder already held
        // keeps its values.
        var first = g.Count;
        g.Box(f, at.X, at.Y, at.Z, size.X, size.Y, size.Z, colour);
        g.aux.From(first).Fill(new Vector2(0, Ripples));
    }

    /// <summary>A ribbon of water that narrows as it falls.</summary>
    static void FallingWater(GeoBuilder g, in Matrix4x4 f, Vector3 from, Vector2 hit)
    {
        const int Pieces = 6;
        // The ribbon is laid twice, facing both ways along x, each time with corners of its own.
        foreach (var side in BothSides)
        {
            var first = g.Count;
            for (var j = 0; j <= Pieces; j++)
            {
                var t = (float)j / Pieces;
                // Sideways the water moves evenly and downwards with the square of t, the curve of
                // a thrown body. It ends at 0.11, a hair under the surface.
                var at = new Vector3(Maths.Lerp(from.X, hit.X, t), Maths.Lerp(from.Y, 0.11f, t * t), hit.Y);
                foreach (var edge in BothSides) g.Corner(f.Point(at + new Vector3(0, 0, edge * (0.026f - 0.013f * t))), default, fallingWater, default);
            }
            g.Net(first, 2, f.Vector(new Vector3(side, 0, 0)));
        }
    }

    /// <summary>Rings of water around the point where more of it falls in. Their ripples run outwards by themselves.</summary>
    static void PoolWater(GeoBuilder g, in Matrix4x4 f, Vector2 hit)
    {
        // The half axes are 0.447 and 0.358, while the stones begin at about 0.42 and 0.34, so the
        // rim of the water is hidden inside the wall.
        const int Rings = 18, Around = 40;
        // Squares of the half axes
        const float A = 0.199809f, B = 0.128164f;
        var (first, up, mirrored) = (g.Count, f.Vector(Vector3.UnitY), f.Determinant3() < 0);
        for (var k = 0; k < Rings; k++)
            for (var l = 0; l < Around; l++)
            {
                var (sin, cos) = MathF.SinCos(l * MathF.Tau / Around);
                // Solves g1 d² + 2 g0 d + c = 0 for the distance from hit to the ellipse. Hit must
                // lie inside, which makes c negative and leaves one positive root. Along +x, g0 is
                // -1.046, g1 5.005 and c -0.684, which gives about 0.634.
                float g0 = cos * hit.X / A + sin * hit.Y / B, g1 = cos * cos / A + sin * sin / B, c = hit.X * hit.X / A + hit.Y * hit.Y / B - 1;
                var shore = (MathF.Sqrt(g0 * g0 - c * g1) - g0) / g1;
                // The power crowds the rings around hit: ring 1 lies at 0.021 of the way instead
                // of 0.059. Ring 0 is a single point, ring 17 the shore.
                var d = MathF.Pow(k / (Rings - 1f), 1.36f) * shore;
                float x = hit.X + d * cos, z = hit.Y + d * sin;

                var colour = Geo.Mix(poolDeep, poolShore, 0.77f * MathF.Min(1, x * x / A + z * z / B));
                colour = Geo.Mix(colour, poolFoam, 0.7f * MathF.Exp(-d * d / 0.00038f));
                var way = Maths.Normalise(f.Vector(new Vector3(cos, 0, sin)));
                // The height starts at zero, because the 40 corners of ring 0 share one place but
                // each have another direction. It is full by 0.013 and fades outwards.
                var height = 0.0042f * MathF.Exp(-5.6f * d) * Maths.Clamp01(d / 0.013f) * up.Length();
                g.Corner(f.Point(new Vector3(x, 0.111f, z)), Maths.Normalise(up), colour, new Vector2(x, z), new Vector2(84 * d, Ripples), new Vector3(way.X, height, way.Z));

                if (k == 0) continue;
                int inner = first + (k - 1) * Around, next = (l + 1) % Around;
                Face(inner + l, inner + Around + next, inner + Around + l);
                // Between rings 0 and 1 this triangle would have no area, as two of its corners
                // coincide.
                if (k > 1) Face(inner + l, inner + next, inner + Around + next);
            }

        // A mirroring matrix turns the winding round, so two corners are swapped to keep the
        // surface facing up.
        void Face(int a, int b, int c) => g.Triangle(a, mirrored ? c : b, mirrored ? b : c);
    }
}
