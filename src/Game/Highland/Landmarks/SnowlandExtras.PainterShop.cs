/*
 * Builds a painter's workshop: a tower with a smaller room on its roof, a shop with a porch and
 * awning, and the tools of the trade in front. BuildThangkaShop places the buildings in f, with
 * Ground as their common floor, and calls CanvasFrame for the easel. CanvasFrame sets up a tilted
 * frame t and paints in its x-y plane, where Oval, Stroke and Petals all break down into triangles
 * from Patch. Which paint shows on top is decided by the layer argument, a distance before the
 * cloth, and not by the order of the calls.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The workshop of a scroll painter
public static partial class SnowlandExtras
{
    static void BuildThangkaShop(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        const float Ground = 0.128f;
        Footing(p, f, 0, 0, 2.61f, 2.18f, -0.1f, r);
        DockStone(p, f, 0, -0.091f, 2.61f, 1.99f, -0.19f, Ground, 3);

        // Tower with a small room on its roof
        InhabitedRoom(p, f, -0.838f, -0.038f, 0.704f, 1.78f, Ground, 1.49f, Fabric.Wash, WhiteWall, r,
        [
            new(0, 0, 0, 0.341f, 0.78f, walk: true),
            new(1, -0.212f, 0, 0.368f, 0.72f, walk: true),
            new(3, 0.193f, 0.52f, 0.22f, 0.3f),
        ]);
        // The cap sits at the floor plus the height of the room below, 0.128 + 1.49 = 1.618; the
        // upper cap follows in the same way from 1.852 + 0.573. Neither is computed, so they must
        // be kept in step by hand.
        HabitatCap(p, f, -0.837f, -0.038f, 0.704f, 1.78f, 1.618f, true);
        InhabitedRoom(p, f, -0.837f, -0.267f, 0.654f, 1.13f, 1.852f, 0.573f, Fabric.Wash, EarthOchre, r,
        [
            new(0, 0, 0.126f, 0.25f, 0.239f),
            new(3, 0.046f, 0.123f, 0.198f, 0.23f),
        ]);
        HabitatCap(p, f, -0.837f, -0.267f, 0.654f, 1.13f, 2.425f, true);

        // Shop with a wide front
        InhabitedRoom(p, f, 0.368f, -0.604f, 1.62f, 0.767f, Ground, 1.228f, Fabric.Wash, CreamWall, r,
        [
            new(0, 0.136f, 0, 0.82f, 0.84f, walk: true),
            new(2, -0.363f, 0.66f, 0.272f, 0.31f),
            new(1, 0, 0.55f, 0.23f, 0.3f),
        ]);
        // Stands at the shop's front opening: x = 0.368 + 0.136, and z close to the front wall at
        // -0.604 + 0.767 / 2.
        OpenHome(p, f, new(0.504f, Ground, -0.22f), 0.6f, 1.228f, 0.767f);
        HabitatCap(p, f, 0.368f, -0.604f, 1.62f, 0.767f, 1.356f, true);

        // Porch
        foreach (var x in (ReadOnlySpan<float>)[-0.39f, 1.134f])
        {
            CourtColumn(p, f, x, 0.72f, Ground, 1.085f, 0.041f);
            p.timber.Beam(f, new(x, 1.425f, -0.229f), new(x, 1.115f, 0.747f), 0.051f, 0.066f, TimberDark);
        }
        // Its underside, 1.118 - 0.033 = 1.085, rests on the column tops.
        p.timber.Box(f, 0.369f, 1.118f, 0.72f, 1.68f, 0.066f, 0.114f, TimberRed);
        AddStripedAwning(p, f, 0.369f, 1.48f, -0.239f, 1.64f, 1.02f, 0.53f, r);

        // Easel, and a table with bowls of paint and brushes
        CanvasFrame(p, f, new(0.635f, Ground, 0.269f));
        Trestle(p, f, new(-0.175f, Ground, 0.427f), 0.395f, 0.268f, 0.311f);
        ReadOnlySpan<Color> paints = [LapisDeep, CrimsonDeep, EarthOchre];
        // The bowls stand at 0.439, which is Ground plus the table's 0.311. The count must not
        // exceed the length of paints, which i indexes.
        for (var i = 0; i < 3; i++)
        {
            var x = 0.123f * i - 0.3f;
            p.stone.Add(DrinkingBowl, f * Geo.Mat(x, 0.439f, 0.451f, 0.05f, 0.031f, 0.05f), StoneWarm);
            p.paint.Add(DiscMesh, f * Geo.Mat(x, 0.462f, 0.451f, 0.038f, 0.005f, 0.038f), paints[i]);
        }
        for (var i = 0; i < 3; i++) p.timber.Rod(f, new(0.039f * i - 0.276f, 0.45f, 0.331f), new(0.035f * i - 0.206f, 0.454f, 0.53f), 0.005f, TimberCedar, Geo.CylClosed);

        AddStoneStaircase(p, f, new(-0.314f, Ground, 0.905f), 0.623f, 0.128f, 0.145f, 3, -0.13f);
    }

    /// <summary>A scroll in work, laced into its frame: a lotus in a halo, between clouds and waves.</summary>
    /// <param name="at">The foot of the frame, which leans back.</param>
    static void CanvasFrame(HouseParts p, Matrix4x4 f, Vector3 at)
    {
        // In t, y runs up the cloth and z out of its face. The tilt of -8 degrees takes the top
        // towards -z.
        var t = f * Geo.Mat(at.X, at.Y, at.Z, 1, 1, 1, 0, -8 * Maths.Radians);
        Color parchment = Geo.Mix(CreamWall, EarthOchre, 0.38f), rose = Geo.Mix(CrimsonDeep, CreamWall, 0.45f), green = Geo.Hex("#627d74");

        // Frame
        foreach (var s in BothSides)
        {
            p.timber.Beam(t, new(0.348f * s, 0, 0), new(0.348f * s, 1.04f, 0), 0.039f, 0.036f, TimberCedar);
            // The strut's foot is raised by 0.345 * tan 8° = 0.0485, which the tilt takes away
            // again, so it ends level with the foot of the frame.
            p.timber.Beam(t, new(0.348f * s, 0.0485f, -0.345f), new(0.348f * s, 0.803f, 0), 0.032f, 0.035f, TimberDark);
        }
        foreach (var v in (ReadOnlySpan<float>)[0.082f, 1.012f]) p.timber.Box(t, 0, v, 0, 0.752f, 0.04f, 0.045f, TimberDark);

        // Cloth and its border
        p.paint.Box(t, 0, 0.545f, 0, 0.564f, 0.808f, 0.012f, Aged(CrimsonDeep, 0.46f));
        // The front of this blue field is at 0.008 + 0.0055 = 0.0135. Paint on it needs a larger
        // layer, and the least used is 0.0145; the diamonds on the border beside it only have to
        // clear the cloth's 0.006.
        p.paint.Box(t, 0, 0.559f, 0.008f, 0.478f, 0.651f, 0.011f, Aged(LapisDeep, 0.43f));
        foreach (var s in BothSides)
            for (var k = 0; k < 12; k++)
            {
                float u = 0.26f * s, v = 0.062f * k + 0.191f;
                Patch(new(u, v + 0.02f), new(u - 0.011f, v), new(u, v - 0.02f), EarthOchre, 0.008f);
                Patch(new(u, v - 0.02f), new(u + 0.011f, v), new(u, v + 0.02f), parchment, 0.008f);
            }

        // Clouds above, waves below
        foreach (var c in (ReadOnlySpan<Vector2>)[new(-0.14f, 0.779f), new(0.142f, 0.741f), new(0.105f, 0.811f)])
        {
            Oval(c, 0.051f, 0.01f, parchment, 0.0145f);
            Oval(c + new Vector2(0.016f, 0.014f), 0.022f, 0.02f, parchment, 0.0148f);
        }
        for (var j = 0; j < 3; j++)
            for (var k = 0; k < 6; k++)
            {
                Vector2 from = new(0.073f * k - 0.214f, 0.023f * j + 0.287f), crest = from + new Vector2(0.026f, 0.01f);
                Stroke(from, crest, 0.004f, green, 0.0148f);
                Stroke(crest, from + new Vector2(0.057f, 0.001f), 0.004f, green, 0.0148f);
            }

        // Halo and lotus
        Vector2 heart = new(0, 0.573f);
        Oval(heart, 0.167f, 0.165f, parchment, 0.015f);
        Oval(heart, 0.159f, 0.157f, CrimsonDeep, 0.0154f);
        Oval(heart, 0.145f, 0.143f, green, 0.016f);
        Petals(0.137f, 0.035f, 0, rose, CrimsonDeep, 0.017f);
        // This ring is turned by half of the 45 degrees between petals, so its petals lie over the
        // gaps of the longer ones behind.
        Petals(0.096f, 0.027f, MathF.PI / 8, parchment, EarthOchre, 0.019f);
        Oval(heart, 0.037f, 0.037f, GoldTrim, 0.022f);
        Oval(heart, 0.021f, 0.021f, CrimsonDeep, 0.0224f);

        // Stem, leaves, and a line on both sides
        Stroke(new(-0.009f, 0.349f), new(-0.017f, 0.411f), 0.009f, green, 0.017f);
        foreach (var s in BothSides)
        {
            Patch(new(-0.008f, 0.354f), new(0.129f * s, 0.401f), new(0.073f * s, 0.35f), green, 0.017f);
            Stroke(new(0.226f * s, 0.245f), new(0.226f * s, 0.862f), 0.004f, parchment, 0.016f);
        }

        // Strings
        for (var j = 0; j < 6; j++)
            foreach (var s in BothSides) Lace(new(0.282f * s, 0.152f * j + 0.165f, 0.003f), new(0.347f * s, 0.152f * j + 0.19f, 0.012f));
        // These strings start at the cloth's lower and upper edges, 0.545 - 0.404 and 0.545 +
        // 0.404, and end at the rails.
        for (var j = -2; j <= 2; j++)
        {
            Lace(new(0.119f * j, 0.141f, 0), new(0.119f * j + 0.024f, 0.08f, 0.01f));
            Lace(new(0.119f * j, 0.949f, 0), new(0.119f * j + 0.024f, 1.011f, 0.01f));
        }

        void Lace(Vector3 a, Vector3 b) => p.paint.Rod(t, a, b, 0.005f, StoneLight, Geo.CylClosed);

        // All paint lies in layers before the cloth.
        void Patch(Vector2 a, Vector2 b, Vector2 c, Color tone, float layer) =>
            p.paint.Face(t.Point(new(a, layer)), t.Point(new(b, layer)), t.Point(new(c, layer)), t.Vector(Vector3.UnitZ), tone);

        void Oval(Vector2 c, float rx, float ry, Color tint, float layer)
        {
            // Twenty steps of 18 degrees close the ring, as Rim(20) falls on Rim(0).
            for (var i = 0; i < 20; i++) Patch(c, Rim(i), Rim(i + 1), tint, layer);

            Vector2 Rim(int i)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 10);
                return c + new Vector2(rx * cos, ry * sin);
            }
        }

        void Stroke(Vector2 a, Vector2 b, float width, Color colour, float layer)
        {
            // The points a and b must differ, because normalising a zero vector gives NaN. Below,
            // n is half the width, at right angles to the line.
            var d = Vector2.Normalize(b - a);
            var n = new Vector2(-d.Y, d.X) * width / 2;
            Patch(a + n, b + n, b - n, colour, layer);
            Patch(a + n, b - n, a - n, colour, layer);
        }

        // Eight, each with a light and a dark half
        void Petals(float length, float half, float turn, Color light, Color dark, float layer)
        {
            for (var k = 0; k < 8; k++)
            {
                // With the sine in x, angle 0 points up and the angle grows towards +x. For k = 0
                // in the long ring, the tip is at y = 0.573 + 0.137 = 0.71 and the widest place at
                // 0.573 + 0.69 * 0.137 = 0.668, with the light half on the -x side.
                var (sin, cos) = MathF.SinCos(turn + k * MathF.PI / 4);
                Vector2 d = new(sin, cos), n = new(-cos, sin), foot = heart + 0.016f * d, shoulder = heart + 0.69f * length * d, tip = heart + length * d;
                Patch(foot, shoulder + half * n, tip, light, layer);
                Patch(foot, tip, shoulder - half * n, dark, layer);
            }
        }
    }
}
