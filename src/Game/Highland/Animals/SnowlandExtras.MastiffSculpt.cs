/*
 * Sculpts the mastiff standing or lying and turns the lying pose into a blend shape of the
 * standing mesh. `SculptMastiff` runs the same sequence of shapes for both poses and changes
 * mainly their positions, because `FitMastiffRest` subtracts the meshes vertex by vertex. With a
 * rig, each group of vertices is bound to a bone right after it is added: 1 for the head, 2 to 5
 * for the legs, 6 for the tail. Without one the same code gives a plain figure. A shape, side or
 * section added to one pose must be added to the other.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>A Tibetan mastiff on its feet or at rest. For a blend between the two, both need equally many vertices.</summary>
    static Mesh SculptMastiff(bool rest, WildlifeSculpt? rig, bool morph)
    {
        // With a rig the shapes go into its builder, so the vertex numbers passed to `Bind` refer
        // to the same mesh. Without one, every `rig?.Bind` below does nothing.
        var m = rig?.m ?? new AnimalSculpt();
        Color coat = Dye("#3d3430"), ruff = Dye("#493b32"), dark = Dye("#2b2625"), tan = Dye("#a2754e");
        // A lying dog is lower by so much.
        var l = rest ? -0.052f : 0;
        m.Body(coat, 10,
            Rib(-0.119f, 0.086f, 0.135f, 0.024f),
            Rib(-0.09f,  0.057f, 0.159f, 0.048f),
            Rib(-0.04f,  0.061f, 0.163f, 0.053f),
            Rib(0.019f,  0.055f, 0.171f, 0.061f),
            Rib(0.064f,  0.064f, 0.185f, 0.065f),
            Rib(0.095f,  0.094f, 0.19f,  0.047f));
        m.Body(ruff, 10,
            Rib(0.035f, 0.102f, 0.167f, 0.043f),
            Rib(0.066f, 0.067f, 0.198f, 0.065f),
            Rib(0.092f, 0.084f, 0.205f, 0.059f),
            Rib(0.115f, 0.12f,  0.198f, 0.043f));
        var head = m.Count;
        m.Body(coat, 9,
            Rib(0.077f, 0.137f, 0.204f, 0.042f),
            Rib(0.103f, 0.13f,  0.218f, 0.053f),
            Rib(0.129f, 0.135f, 0.21f,  0.052f),
            Rib(0.147f, 0.14f,  0.179f, 0.036f));
        // Binds only from `head` on. The trunk and ruff were added earlier and are left out, so
        // they do not turn with the head.
        rig?.Bind(1, head);

        for (var side = -1; side <= 1; side += 2)
        {
            float zf = 0.062f + 0.008f * side, zh = -0.081f - 0.01f * side;
            // Where the paws go. Lying, the front paws stretch out to z 0.12 and 0.14 and both
            // hind paws are drawn forward to -0.052. Standing, each stays close under its own leg.
            float fore = rest ? 0.13f + 0.01f * side : zf + 0.011f, hind = rest ? -0.052f : zh + 0.005f;
            var foreleg = m.Count;
            // Three sections in either pose: lying only drops the elbow to y 0.02 and lays the
            // lower part along the ground. The tan colour does not reach the blend, which carries
            // positions and normals alone.
            m.Limb(rest ? tan : coat, 6,
                new(0.04f * side, l + 0.099f,            zf,                          0.018f, 0.022f),
                new(0.04f * side, rest ? 0.02f : 0.055f, rest ? 0.048f : zf - 0.006f, 0.012f, 0.015f),
                new(0.04f * side, 0.015f,                fore - 0.006f,               0.011f, 0.012f));
            rig?.Bind(side < 0 ? 2 : 3, foreleg);
            var hindLeg = m.Count;
            m.Limb(dark, 7,
                new(0.04f * side,  l + 0.106f,             zh,          0.024f, 0.028f),
                new(0.045f * side, rest ? 0.028f : 0.064f, zh + 0.016f, 0.021f, 0.022f),
                new(0.046f * side, 0.027f,                 zh - 0.012f, 0.012f, 0.013f),
                new(0.04f * side,  0.014f,                 hind,        0.01f,  0.012f));
            rig?.Bind(side < 0 ? 4 : 5, hindLeg);
            Paw(side, fore, side < 0 ? 2 : 3);
            Paw(side, hind, side < 0 ? 4 : 5);

            for (var i = 0; i < 5; i++)
                m.Lock(i % 2 == 0 ? ruff : coat,
                    new(0.048f * side, l + 0.177f, 0.025f + 0.018f * i),
                    new((0.06f - 0.0015f * i) * side, l + 0.085f + 0.005f * i, 0.004f + 0.018f * i), new(0, 0.008f, 0.015f), new(0.014f * side, 0, 0));

            // Ear, the tan spot above the eye, the eye and the cheek
            var face = m.Count;
            m.Lock(dark, new(0.042f * side, l + 0.203f, 0.11f), new(0.061f * side, l + 0.145f, 0.104f), new(0, 0, 0.021f), new(0.012f * side, 0, 0));
            m.Oval(tan, new(0.032f * side, l + 0.19f, 0.133f), 0.01f, 0.0045f, 0.008f, 6);
            m.Oval(Dye("#302219"), new(0.038f * side, l + 0.182f, 0.136f), 0.0065f, 0.005f, 0.006f, 6);
            m.Oval(Dye("#a58a6a"), new(0.041f * side, l + 0.183f, 0.139f), 0.0018f, 0.002f, 0.0018f, 5);
            m.Oval(Geo.Mix(tan, coat, 0.4f), new(0.015f * side, l + 0.154f, 0.15f), 0.018f, 0.014f, 0.025f, 7);
            // `face` was noted after the ruff locks, so those stay with the trunk while the ear,
            // eye and cheek follow the head.
            rig?.Bind(1, face);
        }

        var muzzle = m.Count;
        m.Oval(dark, new(0, l + 0.14f, 0.15f), 0.028f, 0.009f, 0.023f, 6);
        m.Oval(Dye("#272322"), new(0, l + 0.163f, 0.171f), 0.019f, 0.011f, 0.012f, 8);
        rig?.Bind(1, muzzle);

        var tail = m.Count;
        // Both tails need the same number of rings to blend. The standing one has six sections,
        // the lying one five, and `morph` inserts a sixth just before the tip.
        if (!rest)
            // Curled over the back
            m.Limb(ruff, 8,
                new(0,      0.121f, -0.099f, 0.021f, 0.02f),
                new(0.008f, 0.153f, -0.13f,  0.026f, 0.024f),
                new(0.018f, 0.182f, -0.111f, 0.026f, 0.024f),
                new(0.026f, 0.183f, -0.075f, 0.022f, 0.022f),
                new(0.038f, 0.162f, -0.059f, 0.012f, 0.014f),
                new(0.044f, 0.148f, -0.057f, 0.005f, 0.006f));
        else
            // Around the haunch
            m.Limb(ruff, 8,
            [
                new(0,      0.074f, -0.092f, 0.021f, 0.021f),
                new(0.031f, 0.051f, -0.126f, 0.026f, 0.025f),
                new(0.06f,  0.035f, -0.108f, 0.025f, 0.024f),
                new(0.066f, 0.032f, -0.07f,  0.019f, 0.02f),
                .. morph ? [new Section(0.064f, 0.03f, -0.055f, 0.012f, 0.013f)] : Array.Empty<Section>(),
                new(0.062f, 0.028f, -0.044f, 0.005f, 0.007f),
            ]);
        rig?.Bind(6, tail);
        return m.FinishFurred(rest ? "mastiff-rest" : "mastiff");

        // Hides the class's method of the same name and shifts both heights by `l`, so the ribs
        // above serve both poses. Lying, the rearmost rib spans 0.034 to 0.083 instead of 0.086 to
        // 0.135.
        Section Rib(float z, float low, float high, float width) => SnowlandExtras.Rib(z, low + l, high + l, width);

        void Paw(int side, float z, int bone)
        {
            // The paws are added after both legs are bound, so each needs a binding of its own to
            // its leg's bone.
            var start = m.Count;
            m.Body(tan, 8,
                new(0.04f * side, 0.01f,  z - 0.012f, 0.011f, 0.01f),
                new(0.04f * side, 0.011f, z + 0.002f, 0.015f, 0.011f),
                new(0.04f * side, 0.008f, z + 0.021f, 0.013f, 0.008f));
            rig?.Bind(bone, start);
        }
    }

    /// <summary>Lets the standing dog lie down.</summary>
    static void FitMastiffRest(Mesh walk)
    {
        var rest = SculptMastiff(rest: true, null, morph: true);
        // With unequal counts the dog simply gets no "rest" shape. Equal counts do not prove that
        // vertices correspond; that rests on both poses being built in the same order.
        if (rest.VertexCount == walk.VertexCount)
            walk.BlendShapes.Add(new BlendShape("rest", new BlendFrame(100, Way(VertexAttribute.Position), Way(VertexAttribute.Normal))));
        // Has to come after both calls of `Way`, which read this mesh. It is needed only for the
        // differences.
        rest.Destroy();

        Vector3[] Way(VertexAttribute a)
        {
            Vector3[] from = walk.Get<Vector3>(a), to = rest.Get<Vector3>(a);
            // Turns the lying values into offsets from the standing ones in place, so full weight
            // lands on the lying pose.
            for (var i = 0; i < to.Length; i++) to[i] -= from[i];
            return to;
        }
    }
}
