/*
 * Makes the meshes of hens, dogs, cats, buffalo and goose, and puts single animals into the scene.
 * StartArt runs MakeBodies on a worker thread, which dyes copies of the loaded pose meshes and
 * builds the buffalo and the goose out of simple shapes. Art hands out the result, so StartArt has
 * to be called before the first read of it. The Add methods then draw coat, size and heading at
 * random, create the object under Holder and enter the animal in hens, cats, dogs or extras, the
 * lists that a tap searches.
 */
namespace Reedhaven;

// How they look
public sealed partial class Animals
{
    /// <summary>The size of a cat; hens and dogs are measured by it.</summary>
    const float CatSize = 0.2f;

    /// <summary>
    /// The order counts: Coats keeps it, and AddDog reads the meshes by index, 0 for standing up to
    /// 4 for lying. The standing pose must stay first, because Coat takes the patches from it.
    /// </summary>
    static readonly string[] DogPoses = ["dog_stand", "dog_walk_a", "dog_walk_b", "dog_sit", "dog_lie"];
    static readonly string[] HenPoses = ["hen_stand", "hen_peck"];
    static readonly string[] CatCoats = ["orange", "grey", "black", "white", "calico"];

    /// <summary>
    /// Each inner array is one coat; a second colour makes it patched. AddDog draws its index from
    /// this length, which is also the length of Art.Dogs when every pose mesh was found.
    /// </summary>
    static readonly Color[][] DogCoats = Palette(["#c8924e"], ["#ece4d2"], ["#2e2b29"], ["#2e2b29", "#ece4d2"], ["#7a5232"], ["#d9a865"]);
    static readonly Color[][] HenCoats = Palette(["#efe9dc"], ["#7a4a2c"], ["#2b2a2c"], ["#c88a3a"], ["#8a6a4a", "#e8dfcc"]);

    static Color[][] Palette(params string[][] coats) => Array.ConvertAll(coats, Geo.Hexes);

    /// <summary>All bodies in all coats. A kind whose meshes are missing has none.</summary>
    /// <param name="Hens">For each coat, standing and pecking.</param>
    /// <param name="Dogs">For each coat, the poses.</param>
    sealed record Bodies(Mesh[][] Hens, Mesh[][] Dogs, Mesh[] Cats, MotionClip[] Clips, Mesh Buffalo, Mesh Goose);

    // Carving takes longer than a frame has. It is done once for all worlds, while the first town is built.
    static Task<Bodies>? making;
    /// <summary>
    /// Blocks until the task is done. An exception thrown in MakeBodies comes out here, wrapped in
    /// an AggregateException.
    /// </summary>
    static Bodies Art => making!.Result;

    static void StartArt() => making ??= Task.Run(MakeBodies);

    /// <summary>Only a running game need not wait for the bodies.</summary>
    static bool ArtReady => !Island.Slices || making is { IsCompleted: true };

    /// <summary>
    /// Runs off the main thread, so whatever it calls has to bear that. A missing cat coat is
    /// merely left out, while one missing pose empties the whole set of hens or dogs.
    /// </summary>
    static Bodies MakeBodies() => new(
        Coats(HenPoses, HenCoats, 0, fur: false), Coats(DogPoses, DogCoats, 100, fur: true),
        [.. CatCoats.Select(c => Res.Load<Mesh>("Animals/Coats/" + c)).OfType<Mesh>()], Res.Load<MotionClip[]>("Animals/cat_clips") ?? [],
        MakeBuffalo(), MakeGoose());

    /// <summary>
    /// The result is indexed by coat first, then by pose. Dogs count their keys from 100 and hens
    /// from 0, so no two coats share a key, which goes into both the mesh name and the noise of the
    /// patches.
    /// </summary>
    static Mesh[][] Coats(string[] poses, Color[][] coats, int firstKey, bool fur)
    {
        var bare = Array.ConvertAll(poses, static p => Res.Load<Mesh>("Animals/" + p)).OfType<Mesh>().ToArray();
        // OfType has dropped the poses that did not load, which would shift the later ones to
        // wrong indices; hence no coats at all rather than some with mixed-up poses.
        if (bare.Length < poses.Length) return [];
        return [.. coats.Select((coat, i) => Array.ConvertAll(bare, pose => Coat(pose, bare[0], coat, firstKey + i, fur)))];
    }

    /// <summary>A copy whose main colour has become the coat. Patches lie where the vertices are on the standing animal.</summary>
    static Mesh Coat(Mesh src, Mesh standing, Color[] coat, int key, bool fur)
    {
        var made = src.Copy($"{src.Name}_{key}");
        var colours = made.Get<Color>(VertexAttribute.Colour);
        // Looked up by the same index as the colours, so every pose must have its vertices in the
        // order of the standing one. In return a patch stays on the same part of the body when the
        // pose changes.
        var at = standing.Get<Vector3>(VertexAttribute.Position);
        // Has to be found before the loop, which overwrites the colours it is counted from.
        var main = MainColour(colours);
        // The floor keeps the division below from blowing up when the main colour is nearly black.
        var light = MathF.Max(Geo.Lum(main), 0.05f);
        for (var i = 0; i < colours.Length; i++)
        {
            var c = colours[i];
            var own = Geo.Lum(c);
            // Of fur the light grey parts are dyed, of feathers those near the main colour.
            var dyed = fur
                ? own >= 0.22f && MathF.Max(c.X, MathF.Max(c.Y, c.Z)) - MathF.Min(c.X, MathF.Min(c.Y, c.Z)) <= 0.12f
                : MathF.Abs(c.X - main.X) + MathF.Abs(c.Y - main.Y) + MathF.Abs(c.Z - main.Z) <= 0.35f;
            if (!dyed) continue;
            // The factor 1.3 favours the last colour. With two colours, noise of 0.3 gives 0.78
            // and so patch 0, 0.5 gives 1.3 and so patch 1, and 0.9 gives 2.34, which the clamp
            // brings back to 1.
            var patch = coat.Length == 1 ? 0 : (int)(Noise.Value2(at[i].X * 3 + key, at[i].Y * 2 + at[i].Z * 3, 91) * coat.Length * 1.3f);
            // Keeps the shading of the source: a vertex of brightness 0.4 against a main one of
            // 0.5 gets 0.8 of the coat colour. One of 0.1 would get 0.2 and is held at 0.7, so
            // that dark spots do not swallow the coat.
            colours[i] = (coat[Math.Clamp(patch, 0, coat.Length - 1)] * Maths.Clamp(own / light, 0.7f, fur ? 1.2f : 1.35f)).WithAlpha(1);
        }
        made.Set<Color>(VertexAttribute.Colour, colours);
        return made;
    }

    /// <summary>The middle of the eighth of each channel in which most vertices lie; of equals the one that comes first.</summary>
    static Color MainColour(Color[] colours)
    {
        // Nine steps a channel and not eight, since a channel of exactly 1 falls into step 8.
        Span<int> counts = stackalloc int[9 * 9 * 9];
        foreach (var c in colours) counts[Bin(c)]++;
        // Needs at least one vertex. Starting with the first and replacing it only by a larger
        // count is what settles ties.
        var most = Bin(colours[0]);
        foreach (var c in colours)
            if (counts[Bin(c)] > counts[most]) most = Bin(c);
        // Undoes Bin: 342 gives 4, 2 and 0, and so the colour 0.56, 0.31, 0.06.
        return new Color(most / 81 / 8f + 0.06f, most / 9 % 9 / 8f + 0.06f, most % 9 / 8f + 0.06f, 1);

        static int Bin(Color c) => (int)(c.Z * 8) + 9 * (int)(c.Y * 8) + 81 * (int)(c.X * 8);
    }

    Hen AddHen(Vector2 at)
    {
        var coat = Art.Hens[rng.Next(HenCoats.Length)];
        // With R() at 0.5 the bracket is 1 and the hen has just the size of the constant. The size
        // later also shifts her pecking and weaving in time, so that hens do not move in step.
        var size = (R() * 0.3f + 0.85f) * 0.15384614f;
        var rend = Show("Hen", coat[0], size);
        var h = new Hen { tr = rend.Object, rend = rend, stand = coat[0], peck = coat[1], pos = at, home = at, size = size };
        h.heading = R() * MathF.Tau;
        // A different first wait for each hen spreads their first decisions over several frames.
        h.wait = R() * 4;
        hens.Add(h);
        return h;
    }

    Cat AddCat(Vector2 at)
    {
        // Counts the coats that were loaded, not CatCoats, because missing ones leave no gap in
        // the array.
        var coat = Art.Cats[rng.Next(Art.Cats.Length)];
        // The prefab must exist and have a child "Skin" with a renderer; only its mesh and
        // material are exchanged for the drawn coat.
        var tr = Res.Load<SceneObject>("Animals/cat")!.Clone(Holder);
        var size = (R() * 0.25f + 0.9f) * CatSize;
        tr.LocalScale = new Vector3(size);
        var rend = tr.Find("Skin")!.Get<MeshRenderer>()!;
        (rend.Mesh, rend.Material) = (coat, material);
        var anim = tr.Add<MotionPlayer>();
        foreach (var clip in Art.Clips) anim.Add(clip);
        var c = new Cat { tr = tr, anim = anim, rend = rend, pos = at, home = at, size = size };
        c.heading = R() * MathF.Tau;
        cats.Add(c);
        return c;
    }

    Dog AddDog(Vector2 at)
    {
        var coat = Art.Dogs[rng.Next(DogCoats.Length)];
        var size = (R() * 0.3f + 0.85f) * 0.13924049f;
        var rend = Show("Dog", coat[0], size);
        var d = new Dog { tr = rend.Object, rend = rend, stand = coat[0], walkA = coat[1], walkB = coat[2], sit = coat[3], lie = coat[4], pos = at, size = size };
        // Both are set alike so that a standing dog does not turn until Rest has picked a new
        // direction.
        d.heading = d.turnTo = R() * MathF.Tau;
        d.left = R() * 3;
        dogs.Add(d);
        return d;
    }

    void AddBuffalo(Vector2 at)
    {
        var e = AddWanderer("Water buffalo", Art.Buffalo, at, R() * 0.08f + 0.68f);
        e.wait = R() * 4;
        e.phase = R() * 6.28f;
        // The flag chooses speed, pauses, range and grazing in Step and Decide, and keeps the
        // buffalo from being counted by CallHens.
        e.buffalo = true;
    }

    void AddGoose(Vector2 at)
    {
        var e = AddWanderer("White goose", Art.Goose, at, R() * 0.13f + 0.53f);
        e.wait = R() * 3;
        e.phase = R() * 6.28f;
    }

    /// <summary>
    /// Home is where the animal is put down; Decide turns it back there when it has strayed too
    /// far.
    /// </summary>
    Wanderer AddWanderer(string name, Mesh mesh, Vector2 at, float size)
    {
        var rend = Show(name, mesh, size);
        var e = new Wanderer { tr = rend.Object, rend = rend, pos = at, home = at, size = size, heading = R() * MathF.Tau };
        extras.Add(e);
        return e;
    }

    MeshRenderer Show(string name, Mesh mesh, float size)
    {
        // All animals share one material, so Fade has to set the fading of a single one as an
        // override on its renderer.
        var rend = new SceneObject(name, Holder) { LocalScale = new Vector3(size) }.Add<MeshRenderer>();
        (rend.Mesh, rend.Material, rend.Shadows) = (mesh, material, ShadowCasting.Near);
        return rend;
    }

    static Mesh MakeBuffalo()
    {
        Color body = Geo.Hex("#56565a"), belly = Geo.Hex("#646367"), shin = Geo.Hex("#464549"), dark = Geo.Hex("#363539"), hoof = Geo.Hex("#1f1e21"), muzzle = Geo.Hex("#2e2d30");
        Color root = Geo.Hex("#918676"), horn = Geo.Hex("#72695c"), tip = Geo.Hex("#423c36");
        // The trunk is lofted along an axis of its own, which this matrix tips over by 90 degrees
        // and lifts to the height of the back.
        var m = new CreatureMesh { M = Matrix4x4.TRS(new Vector3(0, 0.174f, 0), Rotation.Euler(90, 0, 0), Vector3.One) };
        m.Loft([new(-0.162f, 0.024f, 0.026f, -0.02f), new(-0.134f, 0.064f, 0.055f, -0.006f), new(-0.075f, 0.074f, 0.061f, -0.001f), new(0, 0.082f, 0.069f, 0.007f),
            new(0.082f, 0.076f, 0.071f, 0.004f), new(0.132f, 0.058f, 0.059f, 0.012f), new(0.162f, 0.028f, 0.03f, 0.02f)], [body, body, belly, belly, body, body, body], 14, 0.1f);
        // From here on the points are in the animal's own space: feet at height 0, head towards
        // positive z. Without the reset they would be tipped over like the trunk.
        m.M = Matrix4x4.Identity;

        // Neck and head
        m.Sweep([new(0, 0.18f, 0.095f), new(0, 0.178f, 0.148f), new(0, 0.17f, 0.194f), new(0, 0.154f, 0.228f), new(0, 0.134f, 0.258f), new(0, 0.126f, 0.272f)],
            [0.05f, 0.044f, 0.039f, 0.033f, 0.026f, 0.018f], [body, body, body, body, muzzle, muzzle], 10, 1.08f);
        m.Ellipsoid(new(0, 0.179f, 0.198f), new(0.036f, 0.028f, 0.032f), body, default, 10, 6);
        m.Ellipsoid(new(0, 0.128f, 0.268f), new(0.024f, 0.017f, 0.018f), muzzle, default, 10, 6);
        // Horn, ear, eye and two legs are made once for each side, with s mirroring x.
        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Sweep([new(0.022f * s, 0.192f, 0.196f), new(0.056f * s, 0.19f, 0.18f), new(0.088f * s, 0.186f, 0.152f), new(0.108f * s, 0.186f, 0.118f),
                new(0.112f * s, 0.194f, 0.086f), new(0.098f * s, 0.206f, 0.066f), new(0.08f * s, 0.214f, 0.058f)],
                [0.014f, 0.0125f, 0.0108f, 0.009f, 0.0068f, 0.0044f, 0.002f], [root, root, root, horn, horn, tip, tip], 8, 0.85f);
            m.Tube(new(0.03f * s, 0.172f, 0.192f), new(0.064f * s, 0.156f, 0.18f), 0.01f, 0.0055f, dark, default, 6, 0.45f);
            m.Ellipsoid(new(0.027f * s, 0.165f, 0.218f), new(0.005f), Geo.Hex("#181616"), default, 6, 4);
            Leg([new(0.052f * s, 0.152f, 0.094f), new(0.05f * s, 0.104f, 0.096f), new(0.048f * s, 0.072f, 0.098f), new(0.047f * s, 0.026f, 0.094f), new(0.047f * s, 0.016f, 0.097f), new(0.047f * s, 0, 0.101f)],
                [0.025f, 0.0165f, 0.0125f, 0.0095f, 0.0105f, 0.0132f]);
            Leg([new(0.054f * s, 0.16f, -0.098f), new(0.052f * s, 0.112f, -0.112f), new(0.049f * s, 0.078f, -0.122f), new(0.048f * s, 0.026f, -0.106f), new(0.048f * s, 0.016f, -0.103f), new(0.048f * s, 0, -0.099f)],
                [0.028f, 0.0185f, 0.0132f, 0.0095f, 0.0105f, 0.0132f]);
        }

        // Tail and its tuft
        m.Sweep([new(0, 0.206f, -0.152f), new(0, 0.165f, -0.168f), new(0, 0.112f, -0.172f), new(0, 0.068f, -0.17f)], [0.0082f, 0.0062f, 0.0048f, 0.0038f], [body, dark, dark, hoof], 6, 1);
        m.Ellipsoid(new(0, 0.055f, -0.17f), new(0.0085f, 0.018f, 0.0085f), hoof, default, 6, 5);
        return m.ToMesh("Water buffalo");

        // Joints, radii and the six colours go together one by one, so a leg needs six of each.
        // The last joint lies at height 0, where Step puts the origin of the object on the ground.
        void Leg(ReadOnlySpan<Vector3> joints, ReadOnlySpan<float> radii) => m.Sweep(joints, radii, [body, body, shin, dark, hoof, hoof], 8, 1);
    }

    static Mesh MakeGoose()
    {
        Color white = Geo.Hex("#f4f1ea"), orange = Geo.Hex("#d97832");
        var m = new CreatureMesh();
        m.Ellipsoid(new(0, 0.072f, 0), new(0.044f, 0.04f, 0.072f), white);
        m.Ellipsoid(new(0, 0.08f, -0.008f), new(0.047f, 0.026f, 0.056f), Geo.Hex("#e5e0d4"));
        m.Tube(new(0, 0.095f, 0.048f), new(0, 0.175f, 0.068f), 0.017f, 0.014f, white, default, 7);
        m.Ellipsoid(new(0, 0.182f, 0.074f), new(0.02f, 0.02f, 0.026f), white);
        m.Ellipsoid(new(0, 0.178f, 0.104f), new(0.012f, 0.008f, 0.022f), orange);
        foreach (var s in (ReadOnlySpan<float>)[-1, 1])
        {
            m.Ellipsoid(new(0.014f * s, 0.188f, 0.084f), new(0.004f), Geo.Hex("#1f1d1b"));
            m.Tube(new(0.02f * s, 0.042f, 0), new(0.02f * s, 0.004f, 0.008f), 0.005f, 0.005f, orange, default, 4);
        }
        return m.ToMesh("White goose");
    }
}
