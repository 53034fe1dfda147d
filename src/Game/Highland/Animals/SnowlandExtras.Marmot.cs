/*
 * Sculpts the marmot on all fours and gives its finished skin a blend shape for crouching and
 * sitting up. `Burrower` adds the joints in the order neck, then paws 0 to 3, and the pose code
 * relies on the matching bone numbers: 1 for the head, 2 and 3 for the front paws, 4 and 5 for the
 * hind ones. `BuildSentinel` sends vertices and the neck pivot through the same `SentinelPoint`,
 * which keeps the rigid head seated on the bending body. A change to the order of joints or the
 * body's proportions therefore has to be carried over to the limits in `SentinelPoint`.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>The marmot, on all fours.</summary>
    static void Burrower(WildlifeSculpt s)
    {
        Color fur = Dye("#987758"), shade = Dye("#795d48"), belly = Dye("#b59c78"), black = Dye("#39302c");
        var m = s.m;
        m.Body(fur, 14,
            new(0, 0.0535f, -0.098f, 0.014f, 0.0125f),
            new(0, 0.0565f, -0.083f, 0.033f, 0.0305f),
            new(0, 0.0585f, -0.063f, 0.047f, 0.0405f),
            new(0, 0.061f,  -0.034f, 0.053f, 0.046f),
            new(0, 0.0615f, 0.002f,  0.049f, 0.0445f),
            new(0, 0.062f,  0.033f,  0.044f, 0.039f),
            new(0, 0.0675f, 0.058f,  0.033f, 0.0305f),
            new(0, 0.073f,  0.07f,   0.021f, 0.02f));
        // Only the trunk exists yet, so the tail keeps its own colours. The fur goes from the
        // belly colour at y 0.022 to its own at 0.066, then takes up to 0.31 of the darker shade
        // between 0.074 and 0.103.
        m.TintFrom(0, (p, c) => Geo.Mix(Geo.Mix(belly, c, (p.Y - 0.022f) / 0.044f), shade, 0.31f * Maths.Clamp01((p.Y - 0.074f) / 0.029f)));

        // Tail with a dark tip and long hairs
        m.Limb(fur, 9,
            new(0,      0.049f, -0.077f, 0.019f, 0.021f),
            new(0.009f, 0.034f, -0.112f, 0.023f, 0.017f),
            new(0.025f, 0.025f, -0.143f, 0.022f, 0.015f),
            new(0.041f, 0.024f, -0.162f, 0.014f, 0.011f));
        m.Limb(shade, 8,
            new(0.035f, 0.024f, -0.154f, 0.018f, 0.012f),
            new(0.049f, 0.026f, -0.169f, 0.013f, 0.011f),
            new(0.057f, 0.03f,  -0.176f, 0.005f, 0.004f));
        for (var i = 0; i < 12; i++)
        {
            // `t` is the middle of each twelfth, from about 0.04 to 0.96, and the hairs alternate
            // sides. `bend` follows the sideways curve of the tail: a hair at z -0.143 has `t`
            // near 0.58 and a bend of 0.031, close to the tail's own x of 0.025.
            float t = (i + 0.5f) / 12, side = i % 2 == 0 ? 1 : -1, bend = 0.04f * t + 0.008f;
            m.Lock(Geo.Mix(fur, shade, t),
                new((0.019f - 0.009f * t) * side * 0.65f + bend, 0.042f - 0.008f * t, -0.11f - 0.057f * t),
                new((0.021f - 0.009f * t) * side + bend, 0.029f - 0.008f * t, -0.121f - 0.057f * t), new(0, 0, 0.007f), new(0, 0.003f, 0));
        }

        s.Joint("neck", new(0, 0.068f, 0.047f), () =>
        {
            // Marks where the head begins, so that the tint below leaves trunk and tail alone.
            // Cheeks, ears and eyes are added after the tint and keep their flat colours.
            var head = m.Count;
            m.Body(fur, 14,
                Rib(0.041f, 0.054f, 0.095f, 0.021f),
                Rib(0.056f, 0.045f, 0.108f, 0.031f),
                Rib(0.071f, 0.043f, 0.112f, 0.036f),
                Rib(0.084f, 0.048f, 0.106f, 0.035f),
                Rib(0.097f, 0.052f, 0.093f, 0.029f),
                Rib(0.11f,  0.059f, 0.086f, 0.02f),
                Rib(0.117f, 0.065f, 0.08f,  0.013f));
            m.TintFrom(head, (p, c) => Geo.Mix(Geo.Mix(belly, c, (p.Y - 0.061f) / 0.024f), shade, 0.49f * Maths.Clamp01((p.Y - 0.094f) / 0.016f)));
            for (var side = -1; side <= 1; side += 2)
            {
                // Cheek, incisor and ear
                m.Oval(belly, new(0.009f * side, 0.071f, 0.114f), 0.011f, 0.009f, 0.009f, 8);
                m.Oval(Dye("#dfc69b"), new(0.0033f * side, 0.065f, 0.119f), 0.0029f, 0.0044f, 0.0022f, 6);
                m.Oval(shade, new(0.023f * side, 0.101f, 0.052f), 0.009f, 0.013f, 0.008f, 8);
            }
            m.Oval(black, new(0, 0.078f, 0.115f), 0.012f, 0.0065f, 0.0065f, 8);
            for (var side = -1; side <= 1; side += 2)
            {
                // The ear's rim and hollow, then the eye
                m.Oval(shade, new(0.026f * side, 0.1f, 0.059f), 0.01f, 0.011f, 0.009f, 8);
                m.Oval(Dye("#77614e"), new(0.03f * side, 0.101f, 0.063f), 0.006f, 0.006f, 0.006f, 7);
                // Rim, eyeball and glint reach x 0.0335, 0.0351 and 0.0353. Each has to stand out
                // a little beyond the last to be seen.
                m.Oval(Dye("#b8a284"), new(0.029f * side, 0.09f, 0.086f), 0.0045f, 0.0057f, 0.0069f, 7);
                m.Oval(black, new(0.031f * side, 0.09f, 0.087f), 0.0041f, 0.0047f, 0.0057f, 8);
                m.Oval(Dye("#e1d8c3"), new(0.034f * side, 0.0915f, 0.089f), 0.0013f, 0.0013f, 0.0013f, 5);
                // Whiskers
                for (var k = 0; k < 3; k++)
                    m.Lock(shade,
                        new(0.015f * side, 0.07f + 0.0025f * k, 0.109f), new((0.03f + 0.002f * k) * side, 0.071f + 0.003f * k, 0.113f - 0.004f * k), new(0, 0.00065f, 0), new(0, 0, 0.0005f));
            }
        });

        for (var n = 0; n < 4; n++)
        {
            float x = n % 2 == 0 ? -0.03f : 0.03f, z = n < 2 ? 0.042f : -0.055f;
            // Taken here rather than in the callback, which would otherwise capture the shared
            // loop variable `n`.
            var hind = n > 1;
            s.Joint($"paw {n}", new(x, 0.045f, z), () =>
            {
                if (hind)
                {
                    m.Limb(fur, 8,
                        new(x, 0.065f, z - 0.011f, 0.018f, 0.021f),
                        new(x, 0.045f, z + 0.007f, 0.019f, 0.019f),
                        new(x, 0.028f, z - 0.002f, 0.014f, 0.014f),
                        new(x, 0.017f, z - 0.016f, 0.01f,  0.009f));
                    // Starts with the very section that ended the leg above, so the two meet
                    // without a step at the heel, then runs forward along the ground.
                    m.Limb(shade, 7, new(x, 0.017f, z - 0.016f, 0.01f, 0.009f), new(x, 0.009f, z + 0.009f, 0.011f, 0.007f));
                }
                else
                    m.Limb(shade, 7,
                        new(x, 0.057f, z,          0.015f, 0.018f),
                        new(x, 0.037f, z - 0.006f, 0.012f, 0.013f),
                        new(x, 0.016f, z - 0.001f, 0.01f,  0.012f));
                // Pad and claws
                m.Oval(shade, new(x, 0.01f, z + 0.006f), 0.012f, 0.008f, 0.021f, 6);
                for (var i = -1; i <= 1; i++)
                    m.Lock(belly,
                        new(x + 0.005f * i, 0.01f, z + 0.016f), new(x + 0.006f * i, 0.004f, z + 0.029f), new(0.002f, 0, 0), new(0, 0.002f, 0));
            });
        }
    }

    /// <summary>Lets the marmot crouch a little (32) and then sit up (100).</summary>
    static void BuildSentinel(HighlandSkin skin)
    {
        var mesh = skin.mesh;
        Vector3[] at = mesh.Get<Vector3>(VertexAttribute.Position), normals = mesh.Get<Vector3>(VertexAttribute.Normal);
        var bones = mesh.Get<Vector4>(VertexAttribute.BoneIndices);
        // Both frames hold offsets from the standing pose, so the second is not added on top of
        // the first.
        mesh.BlendShapes.Add(new BlendShape("Sentinel", Frame(32, false), Frame(100, true)));
        // Vertices of bone 1 get no offsets, so the head must be carried by its pivot. These are
        // the pivot's places in the crouch and in the upright pose.
        skin.lowNeck = SentinelPoint(skin.pivots[1], false, 1, out _);
        skin.highNeck = SentinelPoint(skin.pivots[1], true, 1, out _);

        BlendFrame Frame(float weight, bool raised)
        {
            // New arrays are all zero, so the head vertices skipped below keep a zero offset.
            // Moving them here as well as with the neck would shift them twice.
            Vector3[] moved = new Vector3[at.Length], turned = new Vector3[at.Length];
            for (var i = 0; i < at.Length; i++)
            {
                // Only the first bone index is read, so a vertex counts as belonging wholly to
                // that bone.
                var bone = (int)bones[i].X;
                // The head goes along with its bone.
                if (bone == 1) continue;
                moved[i] = SentinelPoint(at[i], raised, bone, out var tilt) - at[i];
                turned[i] = Vector3.Transform(normals[i], tilt) - normals[i];
            }
            return new BlendFrame(weight, moved, turned);
        }
    }

    /// <summary>Where a point of the standing marmot is when it crouches or sits up, and how far the fur there has tilted.</summary>
    static Vector3 SentinelPoint(Vector3 q, bool raised, int bone, out Quaternion tilt)
    {
        // Rump and hind feet stay on the ground.
        var front = Maths.SmoothStep(-0.097f, -0.034f, q.Z);
        // Holds down low points at the rear and on the hind paws: 0 up to y 0.013, rising to 1 at
        // 0.045. Everything else gets 1, since the chest and front paws must be free to lift.
        var above = q.Z < -0.032f || bone is 4 or 5 ? Maths.SmoothStep(0.013f, 0.045f, q.Y) : 1;
        // Where this is 0 the point comes out exactly where it went in, with no tilt, because the
        // turn, the shift and the chest bend all vanish.
        var b = front * above;
        // A negative angle lifts the front and a positive one lowers it. The turn is about a hip
        // point near the ground, so the animal rears up over its hind feet.
        var body = Rotation.Euler((raised ? -38 : 7) * b, 0, 0);
        var hip = new Vector3(0, 0.012f, -0.064f);
        var p = hip + Vector3.Transform(q - hip, body) + new Vector3(0, raised ? 0.002f : -0.007f, raised ? -0.002f : -0.007f) * b;

        // The chest bends further than the back.
        var chest = Rotation.Euler((raised ? -23 : -3) * above * Maths.SmoothStep(-0.045f, 0.04f, q.Z), 0, 0);
        // Bends the chest about a point in the back. The extra movement is worked out in the
        // standing pose and then turned with the body, the same order as in `tilt`. From z 0.04
        // forwards the angles add up to -61 degrees sitting and 4 crouching.
        var w = q - new Vector3(0, 0.065f, -0.032f);
        p += Vector3.Transform(Vector3.Transform(w, chest) - w, body);
        tilt = body * chest;

        if (raised && bone is 2 or 3)
        {
            // Only the lower ends of the front paws are drawn up, outwards and forward, fading to
            // nothing at y 0.048 so the limb stays joined to the chest. Halfway, at y 0.028, a paw
            // gets half the shift.
            var paw = 1 - Maths.SmoothStep(0.008f, 0.048f, q.Y);
            p += new Vector3(q.X >= 0 ? 0.01f : -0.01f, 0.012f, 0.017f) * paw;
        }
        return p;
    }
}
