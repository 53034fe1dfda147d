/*
 * Times one turn of the frame loop over 150 animated bodies, and the writing of each skin's pose.
 * Prepare builds the bodies around one shared clip and one shared mesh. It also counts the bytes
 * of a single pass, so the note does not speak of the timed ones.
 */
namespace Reedhaven.Bench;

/// <summary>A frame of 150 bodies with 25 moving bones, half of them with two reaching arms.</summary>
public sealed class Motion : Measurement
{
    readonly FrameLoop loop = new();
    readonly List<SkinnedMeshRenderer> skins = [];
    /// <summary>
    /// Three rows for each of 25 bones; all skins write into this one array, each over the last.
    /// </summary>
    readonly Vector4[] rows = new Vector4[3 * 25];
    Mesh mesh = null!;
    long bytes;

    public override string Note => $"bytes: {bytes}";

    public override void Prepare()
    {
        Scene.Clear();
        var bones = Enumerable.Range(0, 25).Select(static n => $"bone{n}").ToArray();
        var turns = new Quaternion[24 * bones.Length];
        // 24 poses of 25 bones, 600 turns in all.
        for (var i = 0; i < turns.Length; i++) turns[i] = Rotation.Euler(20 * MathF.Sin(i), 5, 0);
        mesh = new Mesh("Skin") { BindPoses = new Matrix4x4[bones.Length] };
        var clip = new MotionClip("walk", 1, true, bones, turns, new Vector3[24]);
        for (var n = 0; n < 150; n++)
        {
            var model = new SceneObject("Body") { LocalPosition = new Vector3(n % 15, 0, n / 15) };
            var human = model.Add<Humanoid>();
            var bone = model;
            // Every fifth bone hangs from the body itself, which gives five chains of five.
            for (var b = 0; b < bones.Length; b++)
                bone = new SceneObject(bones[b], b % 5 == 0 ? model : bone) { LocalPosition = new Vector3(0.02f, 0.2f, 0.01f) };
            // Parts 0 to 4 take bones 0 to 4, parts 5 to 7 take 6 to 8, and parts 8 to 10 take 12
            // to 14.
            for (var part = 0; part < 11; part++) human.Names[(HumanBone)part] = bones[part + (part < 5 ? 0 : part < 8 ? 1 : 4)];
            var player = model.Add<MotionPlayer>(p => p.Add(clip));
            player.Play("walk", n / 150f);
            var skin = model.Add<SkinnedMeshRenderer>(s => s.Mesh = mesh);
            skin.Bind(model, bones, model);
            skins.Add(skin);
            if (n % 2 == 0) continue;
            player.Goal(Limb.LeftHand).PositionWeight = player.Goal(Limb.RightHand).PositionWeight = 1;
            model.Add<Reacher>();
        }
        // Two passes go first, so that what they allocate once is not counted.
        Run();
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run()
    {
        loop.Run(1 / 60f);
        foreach (var skin in skins) skin.WritePose(mesh, rows);
    }

    public override void Finish() => Scene.Clear();

    sealed class Reacher : Component, IReaches
    {
        public void OnReach(MotionPlayer body)
        {
            // Follows the body's own place, so both hands reach for one point just in front of it.
            var at = Object.LocalPosition + new Vector3(0, 0.5f, 0.3f);
            body.Goal(Limb.LeftHand).Position = at;
            body.Goal(Limb.RightHand).Position = at;
        }
    }
}
