using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public class GaitTests : IDisposable
{
    public GaitTests() => Workbench.Open();
    public void Dispose() => Scene.Clear();

    /// <summary>The game moves people over the ground at the speed of their clip, so the sole that carries them has to go back as fast.</summary>
    [Theory]
    [InlineData("People/Walk", 1.47f)]
    [InlineData("People/WalkFormal", 1.24f)]
    [InlineData("People/Jog", 3.41f)]
    [InlineData("Lost/Walk", 0.44f)]
    public void TheFootThatStandsDoesNotSlide(string path, float speed)
    {
        var gait = path[(path.IndexOf('/') + 1)..];
        const int Moments = 64;
        var body = Resources.Load<SceneObject>("People/Woman")!.Clone().Add<MotionPlayer>();
        body.Add(Resources.Load<MotionClip>(path)!);
        body.Speed = 0;
        var loop = new FrameLoop();
        var before = Soles(0);
        var stood = 0;
        for (var n = 1; n <= Moments; n++)
        {
            var now = Soles(n / (float)Moments);
            Assert.InRange(now.Min(p => p.Y), -0.008f, 0.08f);
            var slides = now.Zip(before).Where(p => MathF.Max(p.First.Y, p.Second.Y) < 0.018f)
                .Select(p => MathF.Abs((p.Second.Z - p.First.Z) * Moments / body.Length(gait) / speed - 1)).ToArray();
            if (slides.Length > 0)
            {
                stood++;
                Assert.InRange(slides.Min(), 0, 0.08f);
            }
            before = now;
        }
        // Who runs is off the ground for a moment.
        Assert.InRange(stood / (float)Moments, speed > 1.9f ? 0.5f : 0.9f, speed > 1.9f ? 0.86f : 1);

        // Heels and balls of both feet
        Vector3[] Soles(float share)
        {
            body.Play(gait, share);
            loop.Run(0.01f);
            return [.. new[] { HumanBone.LeftFoot, HumanBone.RightFoot }.SelectMany(f => new[] { -0.045f, 0.095f }.Select(z => body.Object.Get<Humanoid>()![f]!.LocalToWorld.Point(new Vector3(0, z < 0 ? -0.09f : -0.075f, z))))];
        }
    }
}
