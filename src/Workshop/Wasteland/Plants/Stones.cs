/*
 * Builds the rocks and mountains of the ruined world, each from a maker that Ruins looks up by id
 * and hands a Sculpture. Chunk and Layers describe a convex body by planes, and Cleave cuts out
 * and draws its faces. Scree lays rubble around the foot of the larger formations, while Land
 * draws the two mountains as height fields. The Sculpture carries the current skin and placement
 * from call to call, so a skin must be set before the faces that wear it. Irregularity comes from
 * hashes of fixed seeds.
 */
namespace Reedhaven.Workshop;

/// <summary>Rocks with broken faces and layers, from a block one can sit on to the mountains of the horizon.</summary>
static class Stones
{
    /// <summary>
    /// Ruins merges this list with those of the other families into one dictionary, so an id used
    /// twice throws there.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Stone_01",     Split),
        ("td.TD_Stone_03",     Loaf),
        ("td.TD_Stone_04",     Wedge),
        ("td.TD_Stone_05",     Pages),
        ("td.TD_Stone_06",     Block),
        ("td.TD_Stone_07",     Group),
        ("fab.SM_Rock_02",     Ledge),
        ("fab.SM_Rock_04",     Tooth),
        ("fab.SM_Rock_06",     Blocks),
        // On the horizon
        ("fab.SM_Rock_01",     Table),
        ("fab.SM_Rock_03",     Humps),
        ("fab.SM_Rock_05",     Window),
        ("fab.SM_Mountain_01", Range),
        ("fab.SM_Mountain_02", Plateau),
    ];

    /// <summary>
    /// Chunk and Layers pick from these with a mask of 3 and Pages by its loop index, so there must
    /// be exactly four.
    /// </summary>
    static readonly string[] sand = ["#a08a6c", "#ab9475", "#967f62", "#b39d7d"];

    /// <summary>The body that remains between planes, each given by its outward normal and its distance: every face flat, as rock breaks.</summary>
    static void Cleave(Sculpture s, ReadOnlySpan<Vector4> planes)
    {
        List<Vector3> face = [], rest = [];
        for (var i = 0; i < planes.Length; i++)
        {
            var n = new Vector3(planes[i].X, planes[i].Y, planes[i].Z);
            // The foot is not drawn, but it still cuts the other faces in the loop below, so the
            // body ends there and stays open underneath.
            if (n.Y < -0.9f) continue;
            // A wide square on this plane, cut by all others
            var a = Maths.Normalise(Vector3.Cross(n, MathF.Abs(n.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX)) * 200;
            // With a and b both 200 long, the square reaches 200 each way from the plane's nearest
            // point to the origin; a larger body would lose the outer parts of its faces.
            Vector3 b = Vector3.Cross(n, a), at = n * planes[i].W;
            face.Clear();
            face.AddRange([at - a - b, at + a - b, at + a + b, at - a + b]);
            // A face with fewer than three points left was cut away whole, and the loop that draws
            // panels then does nothing.
            for (var k = 0; k < planes.Length && face.Count > 2; k++)
            {
                if (k == i) continue;
                var m = new Vector3(planes[k].X, planes[k].Y, planes[k].Z);
                rest.Clear();
                for (var e = 0; e < face.Count; e++)
                {
                    Vector3 p = face[e], q = face[(e + 1) % face.Count];
                    float dp = Vector3.Dot(m, p) - planes[k].W, dq = Vector3.Dot(m, q) - planes[k].W;
                    if (dp <= 0) rest.Add(p);
                    // Where an edge crosses the plane, the crossing point joins the polygon: with
                    // dp = -1 and dq = 3 it lies 1 / 4 of the way from p to q.
                    if (dp < 0 != dq < 0 && dp != dq) rest.Add(Vector3.Lerp(p, q, dp / (dp - dq)));
                }
                (face, rest) = (rest, face);
            }
            // A fan of quads around the first point. Five points give 0-1-2-3 and 0-3-4-4, the
            // last corner doubled to make a triangle.
            for (var e = 1; e + 1 < face.Count; e += 2) s.Panel(face[0], face[e], face[e + 1], face[Math.Min(e + 2, face.Count - 1)], n);
        }
    }

    /// <summary>A broken block around the origin, its foot below the ground; sides are how many breaks go around it.</summary>
    static void Chunk(Sculpture s, int seed, Vector3 half, int sides = 7, float steep = 0.25f)
    {
        s.Skin = Ruined.Concrete(sand[seed & 3]);
        // Order: the sides, as many upper edges, two tops and the foot. Another plane needs a
        // larger span, as an unfilled one would be all zeros.
        Span<Vector4> planes = stackalloc Vector4[2 * sides + 3];
        for (var i = 0; i < sides; i++)
        {
            // For a hash from 0 to 1 each break keeps to its own sector, and neighbours are at
            // most 1.7 sectors apart: 122 degrees with 5 sides. With 3 it could be 204, and a gap
            // over 180 leaves the body open.
            var a = (i + 0.7f * Noise.Hash(i, seed, 1)) * MathF.Tau / sides;
            planes[i] = Plane(new(MathF.Cos(a), steep * (2 * Noise.Hash(i, seed, 2) - 0.6f), MathF.Sin(a)), 0.82f + 0.22f * Noise.Hash(i, seed, 3));
            // Upper edges have worn, or broken off at a slant.
            planes[sides + i] = Plane(new(MathF.Cos(a + 0.3f), 0.8f + 0.9f * Noise.Hash(i, seed, 4), MathF.Sin(a + 0.3f)), 0.98f + 0.2f * Noise.Hash(i, seed, 5));
        }
        planes[2 * sides] = Plane(new(0.18f * (Noise.Hash(0, seed, 6) - 0.5f), 1, 0.3f * (Noise.Hash(0, seed, 7) - 0.5f)), 0.95f);
        // The second top only takes off the corner towards +x and +z: on a body of size 1 it
        // passes the axis at a height of 1.23 and meets a level top of 0.95 at about x = 0.55.
        planes[2 * sides + 1] = Plane(new(0.5f, 1, 0.3f), 1.06f);
        // Already in real size, so it skips Plane. The body runs from -0.05 to about 0.95 of
        // half.Y, which makes half.Y nearly the full height here, unlike in Layers.
        planes[2 * sides + 2] = new(0, -1, 0, 0.05f * half.Y);
        Cleave(s, planes);

        // Given on a body of size 1, used on one of this size
        Vector4 Plane(Vector3 n, float far)
        {
            // Dividing the normal by half carries the plane over to the stretched body, and the
            // new length then rescales the distance: normal x, far 0.9 and half.X 2 give 0.45 /
            // 0.25... that is, 0.9 / 0.5 = 1.8.
            n = Maths.Normalise(n) / half;
            var length = n.Length();
            return new(n / length, far / length);
        }
    }

    /// <summary>Layers of sandstone one upon the other, the hard ones standing out; the sides stay the same breaks through all.</summary>
    static void Layers(Sculpture s, int seed, Vector3 half, int layers, float taper, int sides = 8)
    {
        var foot = -0.08f * half.Y;
        Span<Vector4> planes = stackalloc Vector4[sides + 2];
        for (var layer = 0; layer < layers; layer++)
        {
            // Borders shift by up to a quarter layer either way, so a head stays above its foot
            // for a hash from 0 to 1. The last is set to 2 * half.Y, the full height.
            var head = 2 * half.Y * (layer + 0.75f + 0.5f * Noise.Hash(layer, seed, 8)) / layers;
            if (layer == layers - 1) head = 2 * half.Y;
            // Even layers stand out and odd ones draw back. With taper 0.08 and 5 layers the
            // widths begin 1.02, 0.959, 0.988, so the third overhangs the second.
            var wide = 1 - taper * layer / layers + (layer % 2 == 0 ? 0.02f : -0.025f);
            s.Skin = Ruined.Concrete(sand[(seed + layer) & 3]);
            for (var i = 0; i < sides; i++)
            {
                // The layer is left out of this hash, so a break keeps its direction all the way
                // up; only the small last term of far differs between layers.
                var a = (i + 0.6f * Noise.Hash(i, seed, 1)) * MathF.Tau / sides;
                var n = Maths.Normalise(new Vector3(MathF.Cos(a) / half.X, 0, MathF.Sin(a) / half.Z));
                var far = (0.84f + 0.26f * Noise.Hash(i, seed, 3) + 0.05f * Noise.Hash(i, seed + layer, 9)) * wide;
                // A point of the ellipse with that normal
                var reach = MathF.Sqrt(n.X * n.X * half.X * half.X + n.Z * n.Z * half.Z * half.Z);
                // Sides lean inwards going up. The added term puts the plane at its given reach
                // halfway up the layer; without it higher layers would shrink, as the lean would
                // count from the ground.
                planes[i] = new(Maths.Normalise(n + new Vector3(0, 0.12f, 0)), reach * far + 0.12f * (foot + head) / 2);
            }
            planes[sides] = new(0, 1, 0, head);
            planes[sides + 1] = new(0, -1, 0, -foot);
            Cleave(s, planes);
            foot = head;
        }
    }

    static void Split(Sculpture s)
    {
        using (s.At(-0.95f, 0.03f, 0, new(0, 8, 7))) Chunk(s, 3, new(1.05f, 2.6f, 1.7f));
        using (s.At(1.05f, 0, 0.1f, new(0, -10, -4))) Chunk(s, 8, new(1.0f, 2.5f, 1.6f));
        using (s.At(0.2f, 0, -1.7f, new(0, 30, 0))) Chunk(s, 12, new(0.4f, 0.35f, 0.3f), 6);
    }

    static void Loaf(Sculpture s)
    {
        using (s.At(0.4f, 0, 0.2f)) Layers(s, 5, new(1.15f, 0.85f, 1.1f), 3, 0.25f, 9);
        // The seat, and sand in the lee
        using (s.At(-0.95f, 0, -0.2f)) Layers(s, 9, new(0.75f, 0.26f, 0.8f), 2, 0.05f, 7);
        using (s.At(1.1f, 0, -0.5f)) Heaps.Mound(s, 0.5f, 0.8f, 0.35f, "#a98f66");
        using (s.At(1.2f, 0.15f, -0.7f)) Scrub.Tuft(s, 10, 0.45f, 0.3f, "#b8a26a");
    }

    static void Wedge(Sculpture s)
    {
        using (s.At(0, 0.18f, 0, new(0, 0, 19))) Chunk(s, 17, new(0.85f, 0.8f, 0.7f), 5, 0.1f);
        using (s.At(-0.7f, 0, -0.5f, new(0, 40, 0))) Chunk(s, 21, new(0.2f, 0.2f, 0.16f), 5);
    }

    static void Pages(Sculpture s)
    {
        for (var i = 0; i < 4; i++)
        {
            s.Skin = Ruined.Concrete(sand[i]);
            // Slabs 0.13 thick, set 0.14 apart and leaning 21 degrees, lie 0.14 * cos 21 = 0.131
            // apart across their faces, so they nearly touch. The last leans 35 and falls away
            // from the rest.
            using (s.At(-0.24f + 0.14f * i, -0.05f, 0.03f * i, new(0, 4 * i, -21 - (i == 3 ? 14 : 0))))
                s.Block(0, 0, 0, 0.13f, 0.74f - 0.09f * i, 1 - 0.14f * i, Faces.Bottom, 0.03f);
        }
    }

    static void Block(Sculpture s)
    {
        using (s.At(0, 0.02f, 0, new(18, 30, 14))) Chunk(s, 26, new(0.34f, 0.45f, 0.3f), 5, 0.1f);
        foreach (var (x, z) in ((float, float)[])[(0.34f, -0.22f), (-0.3f, -0.28f)]) using (s.At(x, 0, z)) Chunk(s, 31, new(0.07f, 0.07f, 0.06f), 5);
    }

    static void Group(Sculpture s)
    {
        // The size is half the width, and the height follows from it: 0.42 gives a stone about 0.5
        // high.
        foreach (var (x, z, size, seed) in ((float, float, float, int)[])[(-0.12f, 0.08f, 0.42f, 33), (0.42f, -0.1f, 0.26f, 34), (-0.5f, -0.3f, 0.2f, 39), (0.2f, -0.45f, 0.14f, 44), (0.6f, 0.36f, 0.1f, 41)])
            using (s.At(x, 0, z, new(0, 50 * seed, 0))) Chunk(s, seed, new(size, size * 1.25f, size * 0.85f), 6);
        using (s.At(-0.2f, 0, 0.35f)) Heaps.Mound(s, 0.5f, 0.25f, 0.12f, "#a98f66");
    }

    static void Ledge(Sculpture s)
    {
        Layers(s, 51, new(8.4f, 5.9f, 6.4f), 3, 0.16f, 9);
        using (s.At(5, 0, -6.2f, new(0, 20, 9))) Chunk(s, 55, new(2, 2.4f, 1.5f), 6);
        using (s.At(-6, 0, -5.5f, new(0, 50, 0))) Chunk(s, 58, new(1.2f, 1.3f, 1), 6);
    }

    static void Tooth(Sculpture s)
    {
        using (s.At(0.5f, 0.4f, 0.4f, new(-6, 10, 9))) Chunk(s, 62, new(3, 6.2f, 2.8f), 5, 0.1f);
        // A piece that split off leans on it.
        using (s.At(-2.9f, 0.2f, -0.8f, new(0, 24, -22))) Chunk(s, 66, new(0.9f, 3.6f, 1.7f), 5, 0.08f);
        using (s.At(1.8f, 0, -3, new(0, 60, 0))) Chunk(s, 69, new(0.9f, 0.9f, 0.8f), 6);
    }

    static void Blocks(Sculpture s)
    {
        using (s.At(-1.9f, 0, 0.2f, new(0, 12, 0))) Chunk(s, 72, new(1.7f, 2.3f, 2.3f), 6, 0.15f);
        using (s.At(1.9f, 0, -0.2f, new(0, -18, 0))) Chunk(s, 75, new(1.7f, 2.1f, 2.4f), 6, 0.15f);
        // Its foot lies at 2.1 - 0.05 * 2.2 = 1.99, just at or below the tops of the lower two
        // (about 2.19 and 2.0), and the turn of 80 degrees lays its long side across the gap. Move
        // it if their heights change.
        using (s.At(0.1f, 2.1f, 0, new(4, 80, 8))) Chunk(s, 78, new(1.5f, 2.2f, 2.6f), 6, 0.15f);
        using (s.At(0, 0, -1.5f)) Heaps.Mound(s, 1.2f, 1.5f, 0.9f, "#a98f66");
    }

    /// <summary>Scree that leans on a wall: a ring from the ground up to it.</summary>
    static void Scree(Sculpture s, float x, float z, float wide, float deep, float high, int seed)
    {
        s.Skin = Ruined.Concrete("#a8916f");
        using (s.At(x, 0, z))
            s.Surface(28, 3, (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(-u * MathF.Tau);
                // 44 and 19 are close to 7 and 3 full turns, so the ring meets itself at u = 0 and
                // 1 almost without a step; other factors would show a seam.
                var gully = 1 + 0.08f * MathF.Sin(u * 44 + seed) + 0.1f * MathF.Sin(u * 19 - seed);
                // The ring starts 0.3 below ground and narrows to 0.45 of its width at the top.
                // Nothing closes it there, so that edge has to end inside the rock.
                return new(wide * gully * (1 - 0.55f * v) * cos, high * MathF.Pow(v, 1.5f) - 0.3f, deep * gully * (1 - 0.55f * v) * sin);
            });
    }

    static void Table(Sculpture s)
    {
        Scree(s, -1.5f, 0, 19, 14.5f, 9, 1);
        using (s.At(-3, 0, 0)) Layers(s, 81, new(13.5f, 10, 10), 5, 0.08f, 11);
        // A tower that stands apart at one end
        Scree(s, 14.5f, 2, 6, 5.5f, 5, 3);
        using (s.At(14.8f, 0, 2)) Layers(s, 86, new(2.6f, 7.6f, 2.4f), 5, 0.25f, 7);
    }

    static void Humps(Sculpture s)
    {
        // One seed gives all three the same breaks; height and turn set them apart, and x shifts
        // the gullies of their scree.
        foreach (var (x, high, seed) in ((float, float, int)[])[(-13, 8, 91), (2, 6.6f, 91), (15, 4.6f, 91)])
        {
            Scree(s, x, 0, 12, 15.5f, high * 0.8f, seed + (int)x);
            using (s.At(x, 0, 0.6f, new(0, x * 2, 0))) Layers(s, seed, new(7.6f, high, 8.6f), 5, 0.3f, 9);
        }
    }

    static void Window(Sculpture s)
    {
        Scree(s, 0, 0, 18, 14, 7.5f, 5);
        // A thin neck below a broad head
        foreach (var (x, high, seed) in ((float, float, int)[])[(-7.5f, 13, 95), (7.2f, 10.6f, 98)])
        {
            using (s.At(x, 0, 0)) Layers(s, seed, new(4.2f, high * 0.68f, 4.6f), 4, 0.22f, 8);
            // The neck ends at 1.36 * high and the head starts at 1.34, so they overlap; the whole
            // stands 2 * high, 26 for the first.
            using (s.At(x * 0.94f, high * 1.34f, 0, new(0, 30, 0))) Layers(s, seed + 1, new(5.4f, high * 0.33f, 5), 2, 0.1f, 9);
        }
    }

    static void Range(Sculpture s)
    {
        (float X, float High, float Wide)[] peaks = [(-0.62f, 0.62f, 0.3f), (-0.18f, 1, 0.34f), (0.3f, 0.74f, 0.26f), (0.68f, 0.45f, 0.24f)];
        Land(s, (x, z) =>
        {
            float ridge = 0.12f * MathF.Sin(x * 5), top = 0;
            // The highest peak wins at each x. One Wide away a peak is down to 0.45 of its height,
            // not to 0: at x = 0.16 the second gives 0.45 and the third 0.52, which is taken.
            foreach (var p in peaks) top = MathF.Max(top, p.High * MathF.Max(0, 1 - MathF.Abs(x - p.X) / p.Wide * 0.55f));
            // Gullies in two sizes run down from the crest.
            var down = MathF.Abs(z - ridge);
            var gully = 0.16f * MathF.Abs(MathF.Sin(x * 17 + z * 3)) + 0.07f * MathF.Abs(MathF.Sin(x * 39 - z * 5));
            // Gullies fade out at the crest and reach full depth a third of the field away from
            // it; scaling by top keeps them shallow on low ground.
            return MathF.Max(0, top * (1 - down * 1.05f) - gully * MathF.Min(1, down * 3) * top);
        });
    }

    static void Plateau(Sculpture s)
    {
        Land(s, static (x, z) =>
        {
            // Three steps with upright edges, and one cut-off cone
            var r = MathF.Sqrt(x * x * 1.1f + z * z) + 0.06f * MathF.Sin(x * 9) + 0.05f * MathF.Sin(z * 11 + 2) + 0.05f * MathF.Sin(x * 23 + z * 17);
            var steps = 0.3f * Maths.SmoothStep(0.92f, 0.86f, r) + 0.3f * Maths.SmoothStep(0.68f, 0.62f, r) + 0.2f * Maths.SmoothStep(0.4f, 0.35f, r + 0.25f * x);
            var cone = 1 - 2.2f * MathF.Sqrt((x - 0.42f) * (x - 0.42f) + z * z * 0.7f);
            // The cone is cut flat where 1.25 * cone passes 1, about 0.09 from its middle along x.
            // It tops the steps, which reach at most 0.92.
            return MathF.Max(steps + 0.12f * MathF.Max(0, 1 - r), MathF.Min(1, 1.25f * cone));
        });
    }

    /// <summary>Ground that rises over a field of 2 by 2 around the middle; the piece is stretched to its size.</summary>
    static void Land(Sculpture s, Func<float, float, float> height)
    {
        s.Skin = Ruined.Concrete("#a08a6c");
        s.Surface(50, 34, (u, v) =>
        {
            float x = 1 - 2 * u, z = 2 * v - 1;
            // Its edge lies in the ground.
            var edge = Maths.SmoothStep(1, 0.75f, MathF.Max(MathF.Abs(x), MathF.Abs(z)));
            // A height of 1 becomes 200, on ground 900 wide and 420 deep. The edge factor brings
            // the rim down to 0 whatever the height function returns.
            return new(450 * x, 200 * height(x, z) * edge, 210 * z);
        });
    }
}
