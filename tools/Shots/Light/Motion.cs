/*
 * Builds a strip of moving things along the x axis and takes twelve looks at it, most groups being
 * looked at twice so that two moments can be compared. Build sets up the particles, the line, the
 * skinned reed and the lights near the origin, and Wheels puts the highland pieces further and
 * further along -x. Moment then steps in for single looks: it pushes a drum before the fourth and
 * sets the flags' clock by hand for the last two. It counts its calls, so the order of Looks and
 * the code in Moment must change together.
 */
namespace Reedhaven.Shots;

/// <summary>What moves or is made anew in each frame: smoke, rain, petals, lines, a bending mesh, near lights, and the highland's flags and wheels at two moments; before the second, one wheel is pushed.</summary>
public sealed class Motion : Shot
{
    public override int Frames => 120;
    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(0, 2.2f, -7), new Vector3(0, 1.1f, 0)) { Width = 960, Height = 540 },
        new(new Vector3(0, 2.2f, -7), new Vector3(0, 1.1f, 0)) { Width = 960, Height = 540, Hour = 22 },
        wheels, wheels, pieces, pieces, drums, drums, halls, halls,
        bridge, bridge with { Hour = AfterIt },
    ];

    /// <summary>The flags of a bridge, right before and after their clock begins anew: both pictures are the same.</summary>
    static readonly Look bridge = new(new Vector3(-30, 1.2f, -4.2f), new Vector3(-30, 0.75f, 0)) { Width = 960, Height = 540, FieldOfView = 36, Hour = 10 };
    /// <summary>
    /// Doubles as a mark: Moment compares the hour with this constant to tell the second bridge
    /// look from the first, while 0.01 of an hour hardly alters the light.
    /// </summary>
    const float AfterIt = 10.01f;

    /// <summary>
    /// Set by Wheels during Build, so Moment can't run before it.
    /// </summary>
    SnowlandMotion motion = null!;
    int turn;

    public override void Moment(Look look)
    {
        // The fourth call belongs to the second wheels look, provided Moment is called once per
        // look and in order. A look put in before it would move the push to another picture.
        if (++turn == 4)
        {
            // Counts back from the end of the drums. The wheel row is built last before AddDrums,
            // so drums added after it may change which wheel is pushed.
            motion.PushDrum(motion.DrumCount - 2);
            // Lets 0.3 seconds pass, so that the push has turned the wheel by the time of the
            // picture.
            new FrameLoop().Run(0.3f);
        }
        if (look.Target != bridge.Target) return;
        // Stops the component from writing its own time over the value set below. Nothing here
        // turns it on again, so looks that need running wheels must come before the bridge.
        motion.Enabled = false;
        // The two times lie 0.01 on either side of 256, where the clock begins anew; a jump in the
        // flags between the two pictures would show a seam.
        ShaderGlobals.Set("_SnowCraftSeconds", SnowlandMotion.ClockAt(look.Hour == AfterIt ? 256.01 : 255.99));
    }

    static readonly Look wheels = new(new Vector3(-7, 0.5f, -1.7f), new Vector3(-7, 0.24f, 0)) { Width = 960, Height = 540, FieldOfView = 30, Hour = 10 };

    /// <summary>Wheels, flags and a pool that players set down.</summary>
    static readonly Look pieces = new(new Vector3(-13, 1.5f, -3.9f), new Vector3(-13, 0.32f, 0)) { Width = 960, Height = 540, FieldOfView = 36, Hour = 10 };

    /// <summary>Large drums in a corridor.</summary>
    static readonly Look drums = new(new Vector3(-21.6f, 0.75f, -2), new Vector3(-21.2f, 0.63f, 0)) { Width = 960, Height = 540, FieldOfView = 40, Hour = 10 };

    /// <summary>The largest wheels, each in a hall of its own.</summary>
    static readonly Look halls = new(new Vector3(-51, 1.7f, -9), new Vector3(-51, 1.6f, 0)) { Width = 960, Height = 540, FieldOfView = 34, Hour = 10 };

    public override void Build()
    {
        Floor("#8E8A7C");
        Smoke(new Vector3(-2.6f, 0, 0));
        Rain(new Vector3(-1, 0, 0));
        Petals(new Vector3(0.6f, 0, 0));

        var line = new SceneObject("Line").Add<LineRenderer>();
        line.Material = Effect(6, 5, 10);
        (line.Width, line.CapVertices, line.CornerVertices) = (0.08f, 4, 4);
        (line.StartColour, line.EndColour) = (Geo.Hex("#F8C738"), Geo.Hex("#B4402F"));
        line.SetPoints([new(1.4f, 0.1f, 0), new(1.4f, 1.4f, 0), new(2, 0.7f, 0), new(2.2f, 1.6f, 0)]);

        Reed(new Vector3(3, 0, 0));
        Wheels(new Vector3(-7, 0, 0));

        // The ranges of 3 and 6 keep both lights off the wheels at x = -7, which are about 6.7
        // away from the spot.
        var lamp = new SceneObject("Lamp").Add<Light>();
        (lamp.Kind, lamp.Range, lamp.Intensity, lamp.Colour) = (LightKind.Point, 3, 4, Colours.Parse("#FFB060"));
        lamp.Object.LocalPosition = new Vector3(2.6f, 0.6f, -0.8f);
        var spot = new SceneObject("Spot").Add<Light>();
        (spot.Kind, spot.Range, spot.Intensity, spot.SpotAngle) = (LightKind.Spot, 6, 8, 36);
        (spot.Object.LocalPosition, spot.Object.LocalRotation) = (new Vector3(-1, 3, -1), Rotation.Euler(80, 0, 0));
    }

    static void Smoke(Vector3 at)
    {
        var s = new SceneObject("Smoke") { LocalPosition = at }.Add<ParticleSystem>();
        s.Material = Effect(0, 5, 10);
        (s.Rate, s.Lifetime, s.Size, s.Growth) = (12, new Between(2, 3), new Between(0.15f, 0.25f), (0.6f, 4));
        (s.Drift, s.NoiseStrength, s.Colour) = (new Vector3(0.1f, 0.6f, 0), new Vector3(0.1f), new Color(0.9f, 0.9f, 0.88f, 0.5f));
        // The opacity starts and ends at 0, so puffs neither pop up nor vanish at once.
        s.Fading = new Gradient([(0, Colours.White)], [(0, 0), (0.1f, 0.85f), (0.55f, 0.45f), (1, 0)]);
    }

    static void Rain(Vector3 at)
    {
        var s = new SceneObject("Rain") { LocalPosition = at + new Vector3(0, 2.5f, 0) }.Add<ParticleSystem>();
        s.Material = Of("Precip");
        (s.Rate, s.Lifetime, s.Size, s.Box, s.MaxParticles) = (400, 0.6f, new Between(0.012f, 0.02f), new Vector3(1, 0.1f, 1), 2000);
        (s.Drift, s.Colour, s.StretchByVelocity, s.StretchByLength) = (new Vector3(0.4f, -4, 0), new Color(0.85f, 0.9f, 0.95f, 0.6f), 0.035f, 1);
    }

    static void Petals(Vector3 at)
    {
        var s = new SceneObject("Petals") { LocalPosition = at + new Vector3(0, 2, 0) }.Add<ParticleSystem>();
        s.Material = Of("Precip");
        s.Material.Set("_Flake", 2);
        (s.Rate, s.Lifetime, s.Size, s.Box, s.Turn, s.Spin) = (20, 4, new Between(0.05f, 0.08f), new Vector3(1, 0.1f, 1), new Between(0, 6.28f), new Between(-0.8f, 0.8f));
        (s.Drift, s.NoiseStrength) = (new Vector3(0.05f, -0.5f, 0), new Vector3(0.3f, 0.05f, 0.3f));
        s.RandomColour = Gradient.Even([Colours.Parse("#F3C4CF"), Colours.Parse("#E98BA3")], 0.95f);
    }

    /// <summary>A pole of three bones, each bent further than the one below.</summary>
    static void Reed(Vector3 at)
    {
        const int Rings = 13, Sides = 8;
        List<Vector3> positions = [], normals = [];
        List<Vector4> weights = [], bones = [];
        List<int> indices = [];
        for (var i = 0; i < Rings; i++)
            for (var k = 0; k < Sides; k++)
            {
                var height = i / (Rings - 1f) * 1.5f;
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / Sides);
                positions.Add(new Vector3(cos * 0.08f, height, sin * 0.08f));
                normals.Add(new Vector3(cos, 0, sin));
                // Bones sit 0.5 apart, so the whole part names the lower bone and the rest is the
                // share of the next. Ring 6 at height 0.75 gives 1.5: half bone 1, half bone 2.
                // Above height 1 the value stays at 2, and the last bone holds the ring alone.
                var bone = MathF.Min(height / 0.5f, 2);
                var next = bone - MathF.Floor(bone);
                weights.Add(new Vector4(1 - next, next, 0, 0));
                // The second index is held at 2 because there is no bone 3; its weight is 0 there.
                bones.Add(new Vector4(MathF.Floor(bone), MathF.Min(MathF.Floor(bone) + 1, 2), 0, 0));
                // The lowest ring has no ring below it to join.
                if (i == 0) continue;
                // The remainder closes the tube: for ring 1 and side 7, v is 15 and w is 8, the
                // first vertex of that ring.
                int v = i * Sides + k, w = i * Sides + (k + 1) % Sides;
                indices.AddRange([v - Sides, v, w - Sides, w - Sides, v, w]);
            }
        var mesh = new Mesh("Reed");
        mesh.Set<Vector3>(VertexAttribute.Position, positions.ToArray());
        mesh.Set<Vector3>(VertexAttribute.Normal, normals.ToArray());
        mesh.Set<Vector4>(VertexAttribute.BoneWeights, weights.ToArray());
        mesh.Set<Vector4>(VertexAttribute.BoneIndices, bones.ToArray());
        mesh.SetIndices(indices.ToArray());
        // Leaves room for the bend, as the upper part leans well outside the upright tube.
        mesh.Bounds = new Bounds(new Vector3(0, 0.75f, 0), new Vector3(1));

        var r = new SceneObject("Reed") { LocalPosition = at }.Add<SkinnedMeshRenderer>();
        (r.Mesh, r.Material) = (mesh, Of("Timber"));
        r.Material!.Set("_Color", Geo.Hex("#7A8B4E"));
        r.Bones = new SceneObject[3];
        mesh.BindPoses = new Matrix4x4[3];
        var parent = r.Object;
        for (var i = 0; i < 3; i++)
        {
            // Each bone hangs from the one before, so the turns add up: 0, -25 and -75 degrees in
            // all.
            parent = r.Bones[i] = new SceneObject("Bone", parent) { LocalPosition = new Vector3(0, i == 0 ? 0 : 0.5f, 0), LocalRotation = Rotation.Euler(0, 0, i * -25) };
            // Undoes the place of the bone in the straight pole and leaves out its turn, which is
            // why the turn shows as a bend.
            mesh.BindPoses[i] = Matrix4x4.Translate(new Vector3(0, -0.5f * i, 0));
        }
    }

    /// <summary>Prayer wheels that turn below flags that fly.</summary>
    void Wheels(Vector3 at)
    {
        // All pieces go into the one HouseParts, which becomes meshes only in the last loop;
        // whatever is built into it after that loop would not be seen.
        motion = new SceneObject("Clock").Add<SnowlandMotion>();
        var P = new HouseParts { stone = new(), kit = new Reedhaven.Kit(null) };
        foreach (var (id, x) in new[] { ("wheel-bay", -14.3f), ("wind-array", -13), ("spring-bath", -11.7f) }) SnowlandExtras.Build(P, Geo.Frame(x, 0, 0, MathF.PI), "snow.item." + id);
        foreach (var (id, x) in new[] { ("prayercorridor", -20), ("waterpavilion", -49), ("giantwheel", -53) }) SnowlandExtras.Build(P, Geo.Frame(x, 0, 0, MathF.PI), "snow.extra." + id);
        var F = Geo.Frame(at.X, at.Y, at.Z, MathF.PI);
        TibetanHouses.AddPrayerWheelRow(P, F, 0, 0, 0, 0.7f);
        // The poles are 0.5 high, and the flag line is tied 0.01 below their tops.
        foreach (var x in (float[])[-0.4f, 0.4f]) P.timber.Box(F, x, 0.25f, 0, 0.014f, 0.5f, 0.014f, TibetanHouses.TimberDark);
        TibetanHouses.AddPrayerFlagLine(P.paint, F, new Vector3(-0.4f, 0.49f, 0), new Vector3(0.4f, 0.49f, 0), 0.07f, 1);
        // Comes after the builders that put wheels into P and before its fabrics are shown.
        motion.AddDrums(null, P);
        TibetanBridges.BuildOne(P, new Bridges.Plan { F = Geo.Frame(-28.75f, -0.35f, 0, MathF.PI), S = 3, rows = 1, free = true, hw = 0.28f, covered = true }, new Noise.Rng(3));
        // A fabric is drawn only if it is listed here. Paint is shown with the Wood material.
        foreach (var (fabric, shader) in new[] { (P.stone, "Stone"), (P.plaster, "Plaster"), (P.timber, "Timber"), (P.roof, "Roof"), (P.paint, "Wood") })
            Show(shader, fabric.ToMesh(shader), Of(shader));
    }

    static Material Effect(float mode, float source, float target)
    {
        // A new material for each call, so smoke and line can differ in mode.
        var m = new Material(Shader.Find("Wasteland/Glow")!);
        m.Set("_Mode", mode);
        m.Set("_Vertex", 1);
        m.Set("_SrcBlend", source);
        m.Set("_DstBlend", target);
        return m;
    }
}
