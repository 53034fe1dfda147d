/*
 * Builds three sizes of stone heap with flags, and a mast with four strings of flags, into the
 * meshes of the HouseParts passed in. Each heap is laid through one StoneHeap, which keeps the
 * random source and a running count of stones, so the order of its calls decides the shapes and
 * tones that come out. Loose stones and whole courses both end in Stone, while Tablet places its
 * slab directly. Flags follow a fixed order: masts first, then a hitch on each, then the span
 * between the points that the hitches return.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Heaps of carved stones with flags between two poles, and flags around a mast
public static partial class SnowlandExtras
{
    static readonly Color rust = Geo.Hex("#916e57"), grey = Geo.Hex("#776f66"), dark = Geo.Hex("#57595b");

    /// <summary>A small heap at a corner, with one carved stone.</summary>
    static void ManiPocket(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        var heap = new StoneHeap(p, f, r, 0);
        // Heights are stacked by hand. This course fills 0 to 0.044, the next starts there and
        // ends at 0.101, and the top stone lies on that. Change one height and everything above it
        // must move too.
        heap.Bed(-0.16f, 0.141f, -0.01f, 0.191f, 0, 0.044f, 3, 2);
        heap.Bed(-0.142f, 0.11f, -0.047f, 0.137f, 0.044f, 0.057f, 2, 1);
        heap.Stone(-0.056f, 0.101f, -0.052f, 0.169f, 0.039f, 0.111f, -11, grey);
        heap.Stone(0.006f, 0, 0.082f, 0.197f, 0.05f, 0.119f, -4, grey);
        heap.Tablet(new(0.001f, 0.102f, 0.062f), 0.235f, 0.157f, 0.036f, -39, -12, 0, dark);
        heap.Stone(-0.106f, 0.002f, 0.094f, 0.091f, 0.058f, 0.081f, 26, grey);
        heap.Stone(0.115f, 0.002f, 0.1f, 0.086f, 0.043f, 0.052f, -22, rust);
        FlagPair(p, f, (new(-0.112f, 0, -0.094f), new(-0.135f, 0.409f, -0.09f), 0.01f, 0.022f), (new(0.115f, 0, -0.106f), new(0.126f, 0.198f, -0.115f), 0.008f, 0.014f), 0.045f, 5, 0.065f);
    }

    /// <summary>Two shelves of stone with two carved tablets.</summary>
    static void ManiShelf(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        var heap = new StoneHeap(p, f, r, 11);
        heap.Bed(-0.347f, 0.338f, -0.038f, 0.257f, 0, 0.054f, 4, 1);
        heap.Bed(-0.32f, 0.316f, -0.056f, 0.225f, 0.054f, 0.06f, 3, 2);
        heap.Bed(-0.29f, 0.294f, -0.065f, 0.194f, 0.114f, 0.044f, 4, 3);
        heap.Stone(-0.154f, 0.158f, -0.074f, 0.231f, 0.033f, 0.168f, 4, dark);
        heap.Stone(0.102f, 0.158f, -0.059f, 0.253f, 0.042f, 0.161f, -7, rust);
        heap.Bed(-0.278f, 0.221f, 0.122f, 0.115f, 0, 0.057f, 3, 4);
        heap.Tablet(new(-0.151f, 0.118f, 0.069f), 0.264f, 0.197f, 0.041f, -31, 8, 1, dark);
        heap.Tablet(new(0.109f, 0.102f, 0.085f), 0.226f, 0.166f, 0.046f, -47, -13, 2, rust);
        heap.Stone(-0.274f, 0, 0.15f, 0.089f, 0.051f, 0.069f, 23, grey);
        heap.Stone(0.177f, 0, 0.149f, 0.133f, 0.042f, 0.079f, -16, grey);
        FlagPair(p, f, (new(-0.285f, 0, -0.163f), new(-0.303f, 0.467f, -0.164f), 0.014f, 0.037f), (new(0.26f, 0, -0.139f), new(0.294f, 0.295f, -0.151f), 0.011f, 0.019f), 0.067f, 5, 0.087f);
    }

    /// <summary>A large heap at a pass, with three tablets in a niche.</summary>
    static void ManiHigh(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        var heap = new StoneHeap(p, f, r, 22);
        heap.Bed(-0.51f, 0.5f, -0.055f, 0.315f, 0, 0.072f, 5, 3);
        heap.Bed(-0.5f, 0.476f, -0.068f, 0.284f, 0.072f, 0.072f, 4, 2);
        heap.Bed(-0.467f, 0.438f, -0.08f, 0.257f, 0.144f, 0.059f, 5, 1);
        heap.Bed(-0.383f, 0.328f, -0.101f, 0.208f, 0.203f, 0.055f, 3, 6);
        heap.Stone(-0.151f, 0.258f, -0.114f, 0.338f, 0.042f, 0.17f, -7, grey);
        heap.Stone(0.146f, 0.258f, -0.103f, 0.207f, 0.027f, 0.147f, 7, dark);
        foreach (var s in BothSides)
        {
            // The side s mirrors both place and turn. Shape and tone still come from the count and
            // the random draws, so the two sides need not match.
            heap.Stone(0.422f * s, 0, 0.151f, 0.146f, 0.081f, 0.218f, 11 * s, grey);
            heap.Stone(0.417f * s, 0.081f, 0.126f, 0.133f, 0.049f, 0.18f, -5 * s, dark);
        }
        heap.Bed(-0.355f, 0.353f, 0.147f, 0.156f, 0, 0.069f, 4, 2);
        // The foot of this slab is sunk in the front course: its lower edge is at about 0.155 −
        // 0.12 · cos 30° = 0.051, and the course reaches up to 0.069.
        heap.Tablet(new(-0.243f, 0.155f, 0.113f), 0.272f, 0.24f, 0.049f, -30, 13, 2, rust);
        heap.Tablet(new(0.025f, 0.164f, 0.101f), 0.253f, 0.259f, 0.055f, -37, -4, 3, dark);
        heap.Tablet(new(0.258f, 0.12f, 0.133f), 0.185f, 0.175f, 0.046f, -50, -16, 4, grey);
        heap.Stone(-0.152f, 0, 0.214f, 0.143f, 0.053f, 0.088f, 8, dark);
        heap.Stone(0.127f, 0, 0.216f, 0.179f, 0.044f, 0.071f, -11, rust);
        FlagPair(p, f, (new(-0.453f, 0, -0.229f), new(-0.482f, 0.758f, -0.249f), 0.023f, 0.052f), (new(0.414f, 0, -0.192f), new(0.458f, 0.614f, -0.211f), 0.019f, 0.037f), 0.156f, 10, 0.11f);
    }

    /// <summary>A tall mast with a string of flags to each of four others.</summary>
    static void WindArray(HouseParts p, Matrix4x4 f)
    {
        Vector3 foot = new(0.024f, 0, -0.038f), top = new(-0.008f, 1.007f, -0.063f);
        const float Thick = 0.033f, Thin = 0.0175f;
        WaysideMast(p, f, foot, top, Thick);
        ReadOnlySpan<Vector3> outer = [new(-0.479f, 0.558f, 0.264f), new(0.484f, 0.435f, 0.283f), new(-0.44f, 0.419f, -0.252f), new(0.458f, 0.611f, -0.249f)];
        for (var i = 0; i < outer.Length; i++)
        {
            var end = outer[i];
            // The heel is nearer the middle than the top, so each outer mast leans outwards, away
            // from the tall one.
            var heel = new Vector3(0.9f * end.X, 0, 0.91f * end.Z);
            WaysideMast(p, f, heel, end, Thin);
            // Each string is tied a little lower than the last.
            var a = WaysideHitch(p, f, Vector3.Lerp(foot, top, 0.946f - 0.0375f * i), Thick, end - top, tail: i == 0);
            var b = WaysideHitch(p, f, Vector3.Lerp(heel, end, 0.939f), Thin, top - end, tail: true);
            WaysideSpan(p, f, a, b, 0.091f + 0.004f * i, 5, 0.105f - 0.004f * i, 0);
        }
    }

    /// <summary>Two masts with a string of flags, each given by its heel, its top, its thickness, and how far below the top the string is tied.</summary>
    static void FlagPair(HouseParts p, in Matrix4x4 f, (Vector3 Heel, Vector3 Top, float Rad, float Low) a, (Vector3 Heel, Vector3 Top, float Rad, float Low) b, float sag, int flags, float depth)
    {
        WaysideMast(p, f, a.Heel, a.Top, a.Rad);
        WaysideMast(p, f, b.Heel, b.Top, b.Rad);
        // Each hitch is given the direction of the other mast, hence the opposite signs, and the
        // same thickness as its own mast.
        var from = WaysideHitch(p, f, a.Top - new Vector3(0, a.Low, 0), a.Rad, b.Top - a.Top, tail: true);
        var to = WaysideHitch(p, f, b.Top - new Vector3(0, b.Low, 0), b.Rad, a.Top - b.Top, tail: true);
        WaysideSpan(p, f, from, to, sag, flags, depth, 0);
    }

    /// <summary>A heap that is laid stone by stone.</summary>
    /// <param name="serial">Counts its stones, of which no two neighbours have the same shape.</param>
    sealed class StoneHeap(HouseParts p, Matrix4x4 f, Noise.Rng r, int serial)
    {
        Noise.Rng r = r;
        /// <summary>
        /// Only Stone moves the count on. Different starting values, such as 0, 11 and 22, give the
        /// heaps different runs of shapes.
        /// </summary>
        int serial = serial;

        public void Stone(float x, float y, float z, float width, float height, float depth, float yaw, Color c)
        {
            // With a count of 11 and a draw of 0.5 this is (11 + 3) % 7 = 0, and the count becomes
            // 12. A stone takes two draws, shape before tone, so one more stone changes all that
            // are laid after it.
            var shape = (serial++ + (int)(7 * r.Next())) % 7;
            var tone = 0.21f * r.Next();
            // The y passed in is the underside of the stone, not its middle.
            p.stone.Add(WaysideSlate(shape), f * Geo.Mat(x, y + height / 2, z, width, height, depth, yaw * Maths.Radians), Geo.Mix(c, StoneWarm, tone));
        }

        /// <summary>A course of stones of different lengths.</summary>
        public void Bed(float lo, float hi, float z, float width, float y, float h, int n, int phase)
        {
            // The shares are summed first, so that the stones fill lo to hi exactly, whatever
            // their number. With n = 2 and phase 1, a course of 0.252 is split into about 0.129
            // and 0.123.
            var whole = 0f;
            for (var j = 0; j < n; j++) whole += Share(j);
            var x = lo;
            for (var j = 0; j < n; j++)
            {
                var length = (hi - lo) * Share(j) / whole;
                var depth = width * (0.9f + 0.1f * r.Next());
                // Stones are made 5% longer than their place, so neighbours overlap and the joints
                // stay closed although each is turned by up to 2.6°. The phase fixes sway, turn
                // and colour without using a draw.
                Stone(x + length / 2, y, z + 0.064f * width * MathF.Sin(phase + 3 * j), 1.05f * length, h, depth, 2.6f * MathF.Sin(phase + j), (phase + j) % 4 == 1 ? rust : grey);
                x += length;
            }

            // A share cannot fall below 1 − 0.31 − 0.35 = 0.34, so no stone vanishes or gets a
            // negative length. An odd phase shortens the first stone, which shifts the joints
            // against those of other courses.
            float Share(int j) => 1 + 0.31f * MathF.Sin(2.57f * j + phase) - (j == 0 && phase % 2 == 1 ? 0.35f : 0);
        }

        /// <summary>A slab that leans back, with a syllable on its face.</summary>
        public void Tablet(Vector3 centre, float w, float h, float thick, float lean, float yaw, int letter, Color tint)
        {
            // Unlike Stone, this takes the middle of the slab. A negative lean tips the top
            // backwards. The frame has no scale, so the letter stamped in it is not stretched.
            var T = f * Geo.Mat(centre.X, centre.Y, centre.Z, 1, 1, 1, yaw * Maths.Radians, lean * Maths.Radians);
            // The slate is scaled lying flat, with its thickness along y, and then tipped up so
            // that its broad face looks along z.
            p.stone.Add(WaysideSlate((letter + 2) % 7), T * Geo.Mat(0, 0, 0, 1, 1, 1, 0, MathF.PI / 2) * Matrix4x4.Scale(new Vector3(w, thick, h)), tint);
            // The letter starts 0.0006 inside the face, so no gap shows behind it. Its relief
            // stops growing at 0.0055, which a slab reaches at a thickness of 0.05.
            SnowlandInscription.Stamp(p.stone, T * Matrix4x4.Translate(new Vector3(0, 0, thick / 2 - 0.0006f)), letter, 0.64f * w, 0.66f * h, MathF.Min(0.11f * thick, 0.0055f), StoneLight);
        }
    }
}
