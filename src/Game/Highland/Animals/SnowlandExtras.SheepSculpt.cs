/*
 * Assembles a whole sheep from fleece, head, ears, horns, tail and legs, and can give its mesh
 * blend shapes for stepping aside. SculptSheep draws part by part into one sculpt and, if a rig is
 * given, binds each run of new vertices to a bone: 1 for the head, 2 to 5 for the legs, 6 for the
 * tail. FitSheepStep needs a mesh that already has normals and bone indices, and picks the legs by
 * those same numbers. A change of numbering therefore has to be made in both.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>A ram or a ewe, standing still, or with its parts bound to the bones of a rig.</summary>
    static Mesh SculptSheep(bool ram, WildlifeSculpt? rig)
    {
        // With a rig its own sculpt must be used, since Bind takes the end of a part from that
        // sculpt's vertex count.
        var m = rig?.m ?? new AnimalSculpt();
        Color wool = Dye(ram ? "#cbbb9e" : "#d8cdb6"), root = Dye("#8f8172"), tips = Dye("#e9dfc6"), hide = Dye(ram ? "#544334" : "#574b43");
        Color horn = Dye("#a99574"), dark = Dye("#403730"), inner = Dye("#8e7771");
        // The fleece is left unbound, so it stays on bone 0, the body.
        m.SheepCoat(ram, wool, root, tips);
        var coatEnd = m.Count;

        m.SheepHead(hide, wool, dark);
        for (var side = -1; side <= 1; side += 2)
        {
            m.SheepEar(side, hide, inner);
            SheepHorn(m, side, ram, horn);
        }
        // Head, ears and horns go to bone 1 together. Bind reaches up to the newest vertex, so it
        // has to come before the tail is drawn.
        rig?.Bind(1, coatEnd);

        var tail = m.Count;
        m.Limb(wool, 9,
            new(0,      0.123f, -0.09f,  0.016f, 0.018f),
            new(0,      0.11f,  -0.104f, 0.016f, 0.018f),
            new(0.002f, 0.092f, -0.114f, 0.012f, 0.013f),
            new(0.003f, 0.077f, -0.113f, 0.005f, 0.006f));
        rig?.Bind(6, tail);

        for (var side = -1; side <= 1; side += 2)
        {
            Leg(side, false);
            Leg(side, true);
        }

        return m.FinishFurred(ram ? "ram" : "ewe");

        void Leg(int side, bool hind)
        {
            var start = m.Count;
            var x = side * (hind ? 0.036f : 0.034f);
            // Staggers left and right along the body: the forelegs stand at 0.047 and 0.061, the
            // hind legs at -0.055 and -0.071.
            var z = hind ? -0.063f - 0.008f * side : 0.054f + 0.007f * side;
            m.Limb(root, 9,
                new(x, 0.092f, z,                             0.0165f, hind ? 0.023f : 0.018f),
                new(x, 0.071f, z + (hind ? 0.009f : -0.001f), 0.015f,  0.019f),
                new(x, 0.051f, z + (hind ? 0.012f : 0.003f),  0.01f,   0.012f),
                new(x, 0.043f, z + (hind ? 0.004f : 0.005f),  0.0081f, 0.0093f));
            m.Limb(hide, 8,
                new(x, 0.049f, z + (hind ? 0.01f : 0.003f),   0.0095f, 0.011f),
                new(x, 0.032f, z + (hind ? -0.01f : 0.005f),  0.008f,  0.009f),
                new(x, 0.026f, z + (hind ? -0.012f : 0.003f), 0.0065f, 0.007f),
                new(x, 0.013f, z - 0.005f,                    0.0054f, 0.0061f),
                new(x, 0.008f, z + 0.001f,                    0.0062f, 0.007f));
            for (var i = -1; i <= 1; i += 2)
            {
                var half = x + 0.0037f * i;
                m.Sweep(dark, 8, Vector3.UnitX, false,
                    new(half, 0,       z + 0.004f, 0.00345f, 0.0101f),
                    new(half, 0.0055f, z + 0.004f, 0.0038f,  0.0103f),
                    new(half, 0.01f,   z + 0.004f, 0.0029f,  0.0063f));
            }
            // Gives 2 and 3 for the left and right foreleg, 4 and 5 for the hind legs.
            rig?.Bind((hind ? 4 : 2) + (side < 0 ? 0 : 1), start);
        }
    }

    /// <summary>A ram's horn winds almost once around beside the head, a ewe's is a short curved spike.</summary>
    static void SheepHorn(AnimalSculpt m, int side, bool ram, Color horn)
    {
        var (turns, reach, coil, ratio, rings, thickness, sides) = ram
            ? (1.72f, 0.052f, 0.031f, 0.83f, 31, 0.0128f, 9)
            : (0.54f, 0.035f, 0.015f, 0.64f, 13, 0.0068f, 7);
        Span<Section> nodes = stackalloc Section[rings];
        for (var i = 0; i < rings; i++)
        {
            var u = i / (rings - 1f);
            // A ram's horn sweeps 1.72 half turns, about 310 degrees, and a ewe's about 97. The
            // radius in curl shrinks to 66 percent on the way, which tightens the coil.
            var (sin, cos) = MathF.SinCos(turns * u * MathF.PI - 0.38f);
            var curl = coil * (1 - 0.34f * u);
            // Every other ring is thinner, which gives the horn its ridges.
            var thick = (0.92f + 0.08f * MathF.Cos(i * MathF.PI)) * Maths.Lerp(thickness, 0.0013f, u);
            nodes[i] = new((reach * MathF.Pow(u, 0.87f) + 0.019f) * side, (ram ? 0 : 0.005f * u) + curl * cos + 0.152f, 0.087f - curl * sin, thick, ratio * thick);
        }
        m.Sweep(horn, sides, Vector3.UnitX, false, nodes);
    }

    /// <summary>Lets a sheep shy to either side: it leans over its legs, and puts a forefoot there.</summary>
    static void FitSheepStep(Mesh mesh)
    {
        Vector3[] at = mesh.Get<Vector3>(VertexAttribute.Position), normals = mesh.Get<Vector3>(VertexAttribute.Normal);
        var bones = mesh.Get<Vector4>(VertexAttribute.BoneIndices);
        // A scratch mesh with the same triangles, on which normals are recalculated for each pose.
        // It may be destroyed only after the last frame is made.
        var bent = new Mesh("Temporary wool step normals");
        bent.Set<Vector3>(VertexAttribute.Position, at);
        bent.SetIndices(mesh.Triangles());
        for (var side = -1; side <= 1; side += 2)
        {
            var suffix = side < 0 ? "left" : "right";
            mesh.BlendShapes.Add(new BlendShape("brace " + suffix, Frame(100, Brace, side)));
            mesh.BlendShapes.Add(new BlendShape("step " + suffix, Frame(50, Lift, side), Frame(100, Set, side)));
        }
        bent.Destroy();

        // Feet stay where they are.
        static Vector3 Brace(Vector3 p, int bone, int side)
        {
            // Legs move fully from height 0.09 up and not at all below 0.025; vertices on other
            // bones move whole.
            var w = bone is >= 2 and <= 5 ? Maths.SmoothStep(0.025f, 0.09f, p.Y) : 1;
            var o = Maths.Clamp01((p.Z + 0.09f) / 0.16f);
            // Leans away from the side of the step and tilts, so that the stepping side rises
            // against the other. The forequarters shift by the full 0.012, the rump by 0.47 of it.
            return new(-0.012f * side * (0.53f * o + 0.47f) * w, (0.043f * side * p.X - 0.004f) * w, -0.0042f * w);
        }

        // The halfway pose has the hoof 0.025 up and drawn back with the knee forwards; Set then
        // puts the hoof down 0.028 ahead of its rest.
        static Vector3 Lift(Vector3 p, int bone, int side) =>
            Steps(bone, side) ? new(0.003f * side * Hoof(p), 0.025f * Hoof(p), 0.015f * Knee(p) - 0.01f * Hoof(p)) : default;

        static Vector3 Set(Vector3 p, int bone, int side) =>
            Steps(bone, side) ? new(0.0048f * side * Hoof(p), 0, 0.005f * Knee(p) + 0.028f * Hoof(p)) : default;

        static bool Steps(int bone, int side) => bone == (side < 0 ? 2 : 3);
        static float Hoof(Vector3 p) => 1 - Maths.SmoothStep(0.012f, 0.077f, p.Y);
        static float Knee(Vector3 p) => MathF.Max(0, 1 - MathF.Abs(p.Y - 0.044f) / 0.035f);

        BlendFrame Frame(float weight, Func<Vector3, int, int, Vector3> move, int side)
        {
            var moved = new Vector3[at.Length];
            for (var i = 0; i < at.Length; i++) moved[i] = move(at[i], (int)bones[i].X, side);
            return new BlendFrame(weight, moved, TurnedBy(moved));
        }

        Vector3[] TurnedBy(Vector3[] moved)
        {
            var channel = bent.Channel<Vector3>(VertexAttribute.Position);
            for (var i = 0; i < at.Length; i++) channel[i] = at[i] + moved[i];
            bent.RecalculateNormals();
            var turned = bent.Get<Vector3>(VertexAttribute.Normal);
            // The frame takes the change of each normal, so the rest normal is subtracted.
            for (var i = 0; i < at.Length; i++) turned[i] -= normals[i];
            return turned;
        }
    }
}
