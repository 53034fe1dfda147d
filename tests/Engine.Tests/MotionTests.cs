/*
 * Runs animated bodies through a FrameLoop and checks the pose that each frame leaves behind. Body
 * builds a small skeleton with a Humanoid and a MotionPlayer, and Clip makes looping motions for
 * its chest and left arm. A test then plays a clip, sets goals or fades, runs frames and measures
 * the scene objects. Reacher and Turner step in during a frame, the first through the player's
 * reach callback and the second after the frame.
 */
namespace Reedhaven.Engine.Tests;

public class MotionTests : IDisposable
{
    readonly FrameLoop loop = new();

    /// <summary>
    /// The scene is shared by all tests, so objects left in it would go on taking part in the
    /// frames of the next one.
    /// </summary>
    public void Dispose() => Scene.Clear();

    /// <summary>A body without skin, one unit tall to the hips, with arms of 0.6 and legs of 1.</summary>
    static MotionPlayer Body(Vector3? scale = null)
    {
        // The model is moved and turned away from the origin, so mixing up local and world space
        // gives wrong positions.
        var model = new SceneObject("Body") { LocalPosition = new Vector3(3, 0, -2), LocalRotation = Rotation.Euler(0, 70, 0), LocalScale = scale ?? Vector3.One };
        var hips = new SceneObject("hips", model) { LocalPosition = new Vector3(0, 1, 0) };
        var chest = new SceneObject("chest", hips) { LocalPosition = new Vector3(0, 0.5f, 0) };
        var human = model.Add<Humanoid>();
        human.Names[HumanBone.Hips] = "hips";
        human.Names[HumanBone.Chest] = "chest";
        human.Names[HumanBone.Head] = "head";
        _ = new SceneObject("head", chest) { LocalPosition = new Vector3(0, 0.3f, 0) };
        foreach (var (side, x) in new[] { ("left", -1), ("right", 1) })
        {
            Limb(chest, side + "arm", new Vector3(0.2f * x, 0.1f, 0), 0.3f, x < 0 ? HumanBone.LeftUpperArm : HumanBone.RightUpperArm);
            Limb(hips, side + "leg", new Vector3(0.1f * x, 0, 0), 0.5f, x < 0 ? HumanBone.LeftUpperLeg : HumanBone.RightUpperLeg);
        }
        // The player is added last, when the bones and their names are complete.
        return model.Add<MotionPlayer>();

        void Limb(SceneObject parent, string name, Vector3 at, float length, HumanBone first)
        {
            for (var n = 0; n < 3; n++)
            {
                parent = new SceneObject(name + n, parent) { LocalPosition = n == 0 ? at : new Vector3(0, -length, 0), LocalRotation = Rotation.Euler(n == 1 ? -10 : 0, 0, 0) };
                // Relies on the three bones of a limb following one another in HumanBone, from the
                // upper one to the hand or foot.
                human.Names[first + n] = name + n;
            }
        }
    }

    /// <summary>
    /// Each angle is one key with two rotations, in the order of the named bones: 40 turns the
    /// chest by 10° about x, and the arm by 40° about x and 20° about z.
    /// </summary>
    static MotionClip Clip(string name, params float[] angles) =>
        new(name, 1, true, ["chest", "leftarm0"], [.. angles.SelectMany(static a => new[] { Rotation.Euler(a / 4, 0, 0), Rotation.Euler(a, 0, a / 2) })]);

    /// <summary>
    /// Lets a test set goals from inside the frame, when the player asks for them.
    /// </summary>
    sealed class Reacher : Component, IReaches
    {
        public Action<MotionPlayer>? Wish;
        public void OnReach(MotionPlayer body) => Wish?.Invoke(body);
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(1.3f, 0.8f, 1.3f)]
    public void AHandLandsOnItsGoal(float x, float y, float z)
    {
        var body = Body(new Vector3(x, y, z));
        body.Add(Clip("wave", 0, 40, 0));
        body.Play("wave");
        var hand = body.Object.Get<Humanoid>()![HumanBone.LeftHand]!;
        var shoulder = body.Object.Get<Humanoid>()![HumanBone.LeftUpperArm]!;
        body.Goal(Limb.LeftHand).PositionWeight = 1;
        var random = new Random(1);
        for (var n = 0; n < 60; n++)
        {
            loop.Run(0.03f);
            var way = Vector3.Normalize(new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f));
            // The goal is 0.1 to 0.4 from the shoulder. Even at a scale of 0.8 the arm reaches
            // 0.48, so each goal can be met.
            var goal = shoulder.Position + way * (0.1f + 0.3f * random.NextSingle());
            body.Goal(Limb.LeftHand).Position = goal;
            loop.Run(0.03f);
            Assert.InRange(Vector3.Distance(goal, hand.Position), 0, 0.0006f);
        }

        // At the shoulder itself and far away there is still an arm.
        foreach (var goal in new[] { shoulder.Position, new Vector3(500, 20, 3) })
        {
            // A goal at the shoulder gives no direction to point the arm in, and one 500 away
            // cannot be reached; neither may lead to NaN.
            body.Goal(Limb.LeftHand).Position = goal;
            loop.Run(0.03f);
            Assert.True(float.IsFinite(hand.Position.Length()));
        }
        // The last goal was the distant one, so the arm is now stretched to nearly its full 0.6,
        // times a scale between the smallest and the largest.
        Assert.InRange(Vector3.Distance(shoulder.Position, hand.Position), 0.57f * MathF.Min(x, y), 0.61f * MathF.Max(x, y));
    }

    [Fact]
    public void APinnedFootStaysWhileTheHipsMove()
    {
        var body = Body();
        body.Add(Clip("stand", 0, 5, 0));
        body.Play("stand");
        var foot = body.Object.Get<Humanoid>()![HumanBone.RightFoot]!;
        Vector3? pinned = null;
        var sink = 0f;
        body.Object.Add<Reacher>().Wish = b =>
        {
            var goal = b.Goal(Limb.RightFoot);
            goal.PositionWeight = 1;
            // The first call keeps the goal's position as the pin; later calls put the same point
            // back, whatever the clip does.
            goal.Position = pinned ??= goal.Position;
            // The hips sink further with each round while the pin stays, so the knee has to take
            // up the difference.
            b.BodyPosition -= new Vector3(0, sink, 0);
        };
        loop.Run(0.1f);
        for (; sink < 0.4f; sink += 0.05f)
        {
            loop.Run(0.1f);
            Assert.InRange(Vector3.Distance(pinned!.Value, foot.Position), 0, 0.001f);
        }
    }

    [Fact]
    public void NoFadeJumpsAndAnotherMayBeginBeforeItHasEnded()
    {
        var body = Body();
        foreach (var clip in new[] { Clip("low", 0, 10, 0), Clip("high", 150, 160, 150), Clip("back", -60, -50, -60) }) body.Add(clip);
        body.Play("low");
        var arm = body.Object.Get<Humanoid>()![HumanBone.LeftUpperArm]!;
        loop.Run(0.01f);
        var last = arm.LocalRotation;
        for (var n = 0; n < 100; n++)
        {
            // At 0.01 s a frame this fade takes 30 frames. The next one begins after 12 of them,
            // from a pose that belongs to neither clip alone.
            if (n == 10) body.FadeTo("high", 0.3f);
            if (n == 22) body.FadeTo("back", 0.3f);
            if (n == 60) body.FadeTo("back", 0.3f, restart: true);
            // No clip has this name; the call must leave "back" playing, even in the middle of its
            // restart fade.
            if (n == 75) body.FadeTo("nowhere", 0.3f);
            loop.Run(0.01f);
            // A cut from "low" to "high" would turn the arm by about 140° or more in a single
            // frame.
            Assert.InRange(Rotation.Angle(last, arm.LocalRotation), 0, 14);
            last = arm.LocalRotation;
        }
        Assert.True(body.IsPlaying("back"));
        // ToEuler gives angles from 0 to 360, so the -60 to -50 of "back" reads as 300 to 310.
        Assert.InRange(Rotation.ToEuler(last).X, 290, 320);
    }

    /// <summary>Hands and backs are turned after the animation, on top of what they find.</summary>
    [Fact]
    public void WhatIsTurnedAfterwardsDoesNotAddUp()
    {
        var body = Body();
        body.Add(Clip("stand", 20, 20));
        body.Play("stand");
        body.Speed = 0;
        // Only the chest has a track in the clip. The head and the hand have none, so the player
        // must put them back itself before each frame's turn.
        var turned = new List<SceneObject> { body.Object.Find("head")!, body.Object.Find("chest")!, body.Object.Find("leftarm2")! };
        body.Object.Add<Turner>().Turned = turned;
        loop.Run(0.02f);
        var once = turned.ConvertAll(static t => t.LocalRotation);
        for (var n = 0; n < 500; n++) loop.Run(0.02f);
        // With the speed at 0 the pose under the turn is the same each frame, so the match can be
        // exact.
        for (var i = 0; i < once.Count; i++) Assert.Equal(0, Rotation.Angle(once[i], turned[i].LocalRotation));
    }

    sealed class Turner : Component
    {
        public List<SceneObject> Turned = [];
        public override void OnAfterFrame() => Turned.ForEach(static t => t.LocalRotation *= Rotation.Euler(3, 2, 1));
    }

    [Fact]
    public void ARebindAndAnotherMeshKeepTheState()
    {
        var body = Body();
        body.Add(Clip("wave", 0, 90, 0));
        body.Play("wave", 0.25f);
        loop.Run(0.1f);
        var arm = body.Object.Find("leftarm0")!;
        var before = arm.LocalRotation;
        // The hierarchy changes under a running clip: the hand goes and a new child arrives, so
        // bones found earlier no longer fit.
        body.Object.Find("leftarm2")!.Destroy();
        _ = new SceneObject("basket", arm);
        body.Rebind();
        body.Speed = 0;
        loop.Run(0.1f);
        // Started at 0.25 of a one-second clip, 0.1 s brings it to 0.35. The second run adds
        // nothing because the speed is 0.
        Assert.Equal(0.35f, body.Share, 0.001f);
        Assert.Equal(0, Rotation.Angle(before, arm.LocalRotation));

        var skin = body.Object.Add<SkinnedMeshRenderer>();
        skin.Bind(body.Object, ["leftarm0", "", "nobody"], body.Object.Find("hips")!);
        // An empty name and an unknown one both fall back to the root passed in, so the bone list
        // keeps its length and order.
        Assert.Equal(["leftarm0", "hips", "hips"], skin.Bones.Select(static b => b.Name));
    }

    [Fact]
    public void ShapesAddUpAndFollowTheirFrames()
    {
        var mesh = Mesh.Make("Flat", [default, Vector3.UnitX, Vector3.UnitY], new Vector3[3], new Vector2[3], [0, 1, 2]);
        var up = new Vector3[] { new(0, 0, 1), default, default };
        mesh.BlendShapes.Add(new BlendShape("a", new BlendFrame(50, up), new BlendFrame(100, [new(0, 0, 3), default, default])));
        mesh.BlendShapes.Add(new BlendShape("b", new BlendFrame(100, [default, new(0, 0, 1), default])));
        var skin = new SceneObject("Skin").Add<SkinnedMeshRenderer>();
        skin.Mesh = mesh;
        // Without weights the mesh itself is drawn, not a copy.
        Assert.Same(mesh, skin.Drawn);
        // Frame 50 moves the vertex by 1 and frame 100 by 3: 25 gives half of the first, 75 lies
        // midway at 2, and 140 stops at 3. The final 0 shows that nothing is left over from
        // earlier weights.
        foreach (var (weight, expected) in new[] { (25f, 0.5f), (75, 2), (140, 3), (0, 0) })
        {
            skin.SetShape(0, weight);
            skin.SetShape(1, 50);
            var shown = skin.Drawn!.Get<Vector3>(VertexAttribute.Position);
            Assert.Equal((expected, 0.5f, 0), (shown[0].Z, shown[1].Z, shown[2].Z));
        }
    }
}
