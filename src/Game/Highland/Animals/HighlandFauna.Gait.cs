namespace Reedhaven;

// Necks, legs and tails of all that walk
public sealed partial class HighlandFauna
{
    static void Gait(Animal a, float dt)
    {
        // Nobody falls into step or lifts the head within one frame.
        a.stride = Maths.MoveTowards(a.stride, a.walking && a.alert <= 0 ? 1 : 0, 5 * dt);
        a.heed = Maths.MoveTowards(a.heed, Heeds(a), 9 * dt);

        var beat = MathF.Sin(a.phase) * a.stride;
        var guided = a.heed <= 0 ? a.guideLook : 0;
        var (idle, raised) = a.kind switch
        {
            HighlandSpecies.Crane =>   (8 * MathF.Cos(0.7f * a.phase) + 21, -17),
            HighlandSpecies.Bharal =>  (7 * MathF.Cos(a.phase) + 8,         -19),
            HighlandSpecies.Marmot =>  (7 * MathF.Cos(a.phase) + 8,         -2),
            HighlandSpecies.Yak =>     (5 * MathF.Cos(a.phase) + 17,        -14),
            HighlandSpecies.Sheep =>   (7 * MathF.Cos(a.phase) + 26,        -16),
            _ =>                       (7 * MathF.Cos(a.phase) + 8,         -18),
        };
        var pitch = Maths.LerpClamped(Maths.Lerp(idle, 3 * beat, a.stride), raised, MathF.Max(a.heed, guided));
        var yaw = a.heed * a.listenYaw * (a.kind == HighlandSpecies.Marmot ? 0.6f : 1) + guided * a.cueYaw;
        var neck = Rotation.Euler(pitch, yaw, 0);

        // Legs that stand across from each other swing together.
        var swing = beat * (a.kind == HighlandSpecies.Crane ? 17 : 22);
        for (var leg = 0; leg < Math.Min(a.joints.Length, 6) - 2; leg++)
            a.joints[leg + 2].LocalRotation = Rotation.Euler(leg is 0 or 3 ? swing : -swing, 0, 0);

        if (a.kind == HighlandSpecies.Sheep)
        {
            SheepResponse(a);
            // It pulls at the grass to both sides.
            var q = a.phase + 2.3f * a.At.X;
            var grazes = 1 - a.heed;
            neck *= Rotation.Euler(grazes * (6 * MathF.Sin(q) + 4), grazes * 13 * MathF.Sin(0.8f * q), 0);
        }
        a.joints[1].LocalRotation = neck;
        if (a.joints.Length > 6) a.joints[6].LocalRotation = Rotation.Euler(0, MathF.Sin(a.phase) * (a.kind == HighlandSpecies.Mastiff && a.alert > 0 ? 33 : 12), 0);
    }

    /// <summary>How much of its attention the viewer has. A sheep shies first and looks up then.</summary>
    static float Heeds(Animal a) =>
        Maths.Clamp01(3.2f * a.alert) * (a.kind == HighlandSpecies.Sheep ? Maths.SmoothStep(0, 0.17f, Startled - a.alert) : 1);

    /// <summary>A startled sheep leans away and puts a foot there, then steps back.</summary>
    static void SheepResponse(Animal a)
    {
        if (a.alert <= 0 && !a.sheepPosed) return;
        var t = Startled - a.alert;
        var shape = a.sheepSide < 0 ? 0 : 2;
        a.poseRenderer.SetShape(shape, Maths.SmoothStep(0, 0.14f, t) * (1 - Maths.SmoothStep(1.08f, 1.25f, t)) * 100);
        a.poseRenderer.SetShape(shape + 1, Maths.SmoothStep(0.105f, 0.44f, t) * (1 - Maths.SmoothStep(0.8f, 1.15f, t)) * 100);
        a.sheepPosed = a.alert > 0;
    }
}
