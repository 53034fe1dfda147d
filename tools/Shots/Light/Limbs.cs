/*
 * Tests how a MotionPlayer blends clips and reaches for goals, on figures built here from bones
 * and spheres. Place makes a figure, starts its clip and attaches a wish, which a Wisher runs
 * whenever OnReach is called. Build sets up three rows, then runs 51 short frames in which the
 * first row starts its fades at different moments, and at last stops all clips. Mannequin and Pose
 * depend on each other through the bone names, which must be equal in the skeleton and in the
 * clips.
 */
namespace Reedhaven.Shots;

/// <summary>
/// A plain mannequin: a fade from walking to sitting in five moments; hands on a rail, and after a ball in front, above,
/// behind and out of reach; feet that stay while the hips drop; a head that follows a ball as far as it can.
/// </summary>
public sealed class Limbs : Shot
{
    /// <summary>
    /// Kept in the order of placing. The fades in Build take entries 1 to 4, so the first row must
    /// be placed before the others.
    /// </summary>
    readonly List<(MotionPlayer Body, Action<MotionPlayer, float> Wish)> bodies = [];

    /// <summary>
    /// One view for each row. Rows lie 40 apart, the same step as in Place, which keeps the others
    /// out of the picture.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
        [.. Enumerable.Range(0, 3).Select(static row => new Look(new Vector3(40 * row, 1.5f, -9), new Vector3(40 * row, 0.95f, 0)) { FieldOfView = 17, Height = 420 })];

    public override void Build()
    {
        Floor("#A49C88");
        for (var n = 0; n < 5; n++) Place(n, 0, $"fade {25 * n} %", static (_, _) => { });

        // The hand goals are fixed to the object and not to the body, so the hands stay on the
        // rail while the hips sway by up to 0.12 to each side.
        Rail(Place(0, 1, "rail", static (b, t) =>
        {
            b.BodyPosition += b.Object.Right * 0.12f * MathF.Sin(3 * t);
            foreach (var (limb, x) in new[] { (Limb.LeftHand, -0.25f), (Limb.RightHand, 0.25f) }) Hold(b, limb, b.Object.LocalToWorld.Point(new Vector3(x, 1.05f, 0.34f)));
        }));
        // From shoulder to hand bone the arm measures 0.28 + 0.25 = 0.53. In the rest pose the
        // ball in front is about 0.47 from the shoulder and the last one about 1.13, so that arm
        // can only point to it.
        foreach (var (n, name, at) in new[] { (1, "in front", new Vector3(0.2f, 1.3f, 0.45f)), (2, "above", new(0.3f, 1.95f, 0.1f)), (3, "behind", new(0.35f, 1.2f, -0.4f)), (4, "out of reach", new(1.3f, 1.5f, 0.3f)) })
        {
            var body = Place(n, 1, name, (b, _) => Hold(b, Limb.RightHand, b.Object.LocalToWorld.Point(at)));
            Ball(body.Object.LocalToWorld.Point(at));
        }
        for (var n = 0; n < 3; n++)
        {
            // A variable of its own for each pass: the wish runs after the loop has ended, when a
            // captured n would be 3 for all of them.
            var sink = 0.17f * n;
            Place(n, 2, $"hips {-sink:0.00}", (b, _) =>
            {
                // Pins each foot to the position its goal has at that moment. This must happen
                // before the body is lowered, so that the knees have to take up the drop.
                foreach (var foot in new[] { Limb.LeftFoot, Limb.RightFoot }) Hold(b, foot, b.Goal(foot).Position);
                b.BodyPosition -= new Vector3(0, sink, 0);
            });
        }
        foreach (var (n, angle) in new[] { (3, 40f), (4, 130) })
        {
            var (sin, cos) = MathF.SinCos(angle * Maths.Radians);
            // Angles count from straight ahead towards the right: 40 degrees gives (0.51, 1.75,
            // 0.61), and 130 gives (0.61, 1.75, -0.51), behind the shoulder.
            var at = new Vector3(0.8f * sin, 1.75f, 0.8f * cos);
            var body = Place(n, 2, $"looks {angle:0}°", (b, _) =>
            {
                b.LookAt(b.Object.LocalToWorld.Point(at));
                b.SetLookWeight(1, 0.1f, 0.9f, 0.6f);
            });
            Ball(body.Object.LocalToWorld.Point(at));
        }

        var loop = new FrameLoop();
        // Fades start at frames 38, 26, 14 and 2 and last one second. Up to frame 50 they get 13,
        // 25, 37 and 49 steps of 0.02, or 0.26, 0.5, 0.74 and 0.98 of the way, close to the
        // captions. Body 0 keeps walking.
        for (var frame = 0; frame <= 50; frame++)
        {
            for (var n = 1; n < 5; n++)
                if (frame == 50 - 12 * n) bodies[n].Body.FadeTo("sit", 1);
            loop.Run(0.02f);
        }
        // Holds the clips where they are, so that later frames don't carry the fades on.
        foreach (var (body, _) in bodies) body.Speed = 0;
    }

    static void Hold(MotionPlayer b, Limb limb, Vector3 at) => (b.Goal(limb).Position, b.Goal(limb).PositionWeight) = (at, 1);

    MotionPlayer Place(int column, int row, string name, Action<MotionPlayer, float> wish)
    {
        var body = Mannequin();
        (body.Object.LocalPosition, body.Object.LocalRotation) = (new Vector3(1.5f * column - 3 + 40 * row, 0, 0), Rotation.Euler(0, 140, 0));
        body.Play(row == 0 ? "walk" : "stand", 0.1f);
        body.Object.Add<Wisher>().Wish = wish;
        bodies.Add((body, wish));
        captions.Add((body.Object.LocalPosition, name));
        return body;
    }

    sealed class Wisher : Component, IReaches
    {
        public Action<MotionPlayer, float> Wish = null!;
        public void OnReach(MotionPlayer body) => Wish(body, (float)Clock.Time);
    }

    static void Ball(Vector3 at)
    {
        var ball = Show("Ball", Primitives.Sphere, Of("VertexColorLit"));
        ball.Material!.Set("_Color", Geo.Hex("#C2543A"));
        (ball.Object.LocalPosition, ball.Object.LocalScale) = (at, new Vector3(0.12f));
    }

    /// <summary>
    /// Needs a body that is already placed and turned, as the rail copies both. Its top is at 1.04,
    /// just under the hand goals at 1.05.
    /// </summary>
    static void Rail(MotionPlayer body)
    {
        var rail = Show("Rail", Primitives.Cube, Of("VertexColorLit"));
        (rail.Object.LocalPosition, rail.Object.LocalRotation, rail.Object.LocalScale) =
            (body.Object.LocalToWorld.Point(new Vector3(0, 1.02f, 0.36f)), body.Object.LocalRotation, new Vector3(1, 0.04f, 0.04f));
    }

    /// <summary>A wooden figure of 1.75, whose joints are plain nodes.</summary>
    static MotionPlayer Mannequin()
    {
        var wood = Of("VertexColorLit");
        wood.Set("_Color", Geo.Hex("#C9A877"));
        var model = new SceneObject("Mannequin");
        var human = model.Add<Humanoid>();
        var hips = Bone(HumanBone.Hips, model, new Vector3(0, 0.92f, 0), new Vector3(0, 0.02f, 0), new Vector3(0.32f, 0.18f, 0.2f));
        var spine = Bone(HumanBone.Spine, hips, new Vector3(0, 0.12f, 0), new Vector3(0, 0.07f, 0), new Vector3(0.26f, 0.2f, 0.17f));
        var chest = Bone(HumanBone.Chest, spine, new Vector3(0, 0.17f, 0), new Vector3(0, 0.13f, 0), new Vector3(0.36f, 0.32f, 0.22f));
        var neck = Bone(HumanBone.Neck, chest, new Vector3(0, 0.28f, 0), new Vector3(0, 0.04f, 0), new Vector3(0.1f, 0.14f, 0.1f));
        var head = Bone(HumanBone.Head, neck, new Vector3(0, 0.08f, 0), new Vector3(0, 0.12f, 0), new Vector3(0.2f, 0.26f, 0.22f));
        // A small bump on the front of the head, which shows where the face points.
        Part(head, new Vector3(0, 0.1f, 0.12f), new Vector3(0.04f, 0.05f, 0.06f));
        foreach (var x in new[] { -1, 1 })
        {
            var arm = x < 0 ? HumanBone.LeftUpperArm : HumanBone.RightUpperArm;
            var upper = Bone(arm, chest, new Vector3(0.21f * x, 0.22f, 0), new Vector3(0, -0.14f, 0), new Vector3(0.1f, 0.32f, 0.1f));
            // Counts on HumanBone listing the lower limb and then the hand or foot straight after
            // the upper limb. With another order the nodes would get wrong names and the clips
            // would turn wrong joints.
            var lower = Bone(arm + 1, upper, new Vector3(0, -0.28f, 0), new Vector3(0, -0.12f, 0), new Vector3(0.08f, 0.28f, 0.08f));
            Bone(arm + 2, lower, new Vector3(0, -0.25f, 0), new Vector3(0, -0.07f, 0), new Vector3(0.05f, 0.15f, 0.09f));
            var leg = x < 0 ? HumanBone.LeftUpperLeg : HumanBone.RightUpperLeg;
            upper = Bone(leg, hips, new Vector3(0.1f * x, -0.04f, 0), new Vector3(0, -0.21f, 0), new Vector3(0.15f, 0.46f, 0.15f));
            lower = Bone(leg + 1, upper, new Vector3(0, -0.42f, 0), new Vector3(0, -0.19f, 0), new Vector3(0.11f, 0.42f, 0.12f));
            Bone(leg + 2, lower, new Vector3(0, -0.4f, 0), new Vector3(0, -0.02f, 0.05f), new Vector3(0.1f, 0.07f, 0.24f));
        }
        var player = model.Add<MotionPlayer>();
        // The empty leg list makes Pose fill in its own slightly bent legs.
        player.Add(Pose("stand", 2, static _ => (1, [], 4, -8)));
        // The hips bob twice in a cycle, from 0.98 at t 0 to 1.02 at 0.25, once for each step. The
        // second leg is half a cycle behind the first.
        player.Add(Pose("walk", 1, static t => (1 - 0.02f * MathF.Cos(4 * MathF.PI * t), [Stride(t), Stride(t + 0.5f)], 25 * MathF.Sin(MathF.Tau * t), -25)));
        player.Add(Pose("sit", 3, static _ => (0.54f, [(-88, 92), (-88, 92)], 0, -30)));
        return player;

        // A negative hip angle swings the thigh forward, as in the sitting pose. The knee bends to
        // 40 degrees at t 0, while the leg moves forward, and stays at 8 through the half in which
        // it moves back.
        static (float Hip, float Knee) Stride(float t) => (-25 * MathF.Sin(MathF.Tau * t), 8 + 32 * MathF.Max(0, MathF.Cos(MathF.Tau * t)));

        SceneObject Bone(HumanBone part, SceneObject parent, Vector3 at, Vector3 middle, Vector3 size)
        {
            human.Names[part] = part.ToString();
            var bone = new SceneObject(part.ToString(), parent) { LocalPosition = at };
            Part(bone, middle, size);
            return bone;
        }

        void Part(SceneObject bone, Vector3 middle, Vector3 size)
        {
            // The shape is a child of the bone, so its scale doesn't pass on to the bones further
            // down.
            var shape = new SceneObject("Shape", bone) { LocalPosition = middle, LocalScale = size }.Add<MeshRenderer>();
            (shape.Mesh, shape.Material) = (Primitives.Sphere, wood);
        }
    }

    static MotionClip Pose(string name, float length, Func<float, (float Height, (float Hip, float Knee)[] Legs, float Swing, float Elbow)> at)
    {
        const int Frames = 25;
        string[] bones = ["LeftUpperLeg", "LeftLowerLeg", "RightUpperLeg", "RightLowerLeg", "LeftUpperArm", "LeftLowerArm", "RightUpperArm", "RightLowerArm"];
        List<Quaternion> turns = [];
        List<Vector3> hips = [];
        for (var f = 0; f < Frames; f++)
        {
            // Dividing by 24 lets the 25 frames reach both t 0 and t 1. For the walk these are the
            // same pose, so the cycle closes without a jump.
            var (height, legs, swing, elbow) = at(f / (Frames - 1f));
            hips.Add(new Vector3(0, height, 0));
            // Turns are stored frame by frame, eight in the order of bones, 200 in all. Legs must
            // therefore hold exactly two entries or none; another count would shift all the turns
            // after it.
            foreach (var (hip, knee) in legs.Length > 0 ? legs : [(-2, 4), (-2, 4)]) turns.AddRange([Rotation.Euler(hip, 0, 0), Rotation.Euler(knee, 0, 0)]);
            // The right arm takes the opposite swing, so each arm goes back as the leg on its side
            // comes forward. The 7 degrees hold the arms away from the body.
            turns.AddRange([Rotation.Euler(swing, 0, -7), Rotation.Euler(elbow, 0, 0), Rotation.Euler(-swing, 0, 7), Rotation.Euler(elbow, 0, 0)]);
        }
        return new MotionClip(name, length, true, bones, [.. turns], [.. hips]);
    }
}
