namespace Reedhaven.Workshop;

/// <summary>How people sit in a camp, on something 0.27 high.</summary>
static class CampClips
{
    const float Seat = 0.27f;

    static float Wave(float t, float shift = 0) => MathF.Sin(MathF.Tau * (t + shift));

    /// <summary>Bent forward, feet apart; the head turns slowly from side to side.</summary>
    static Puppet Seated(float t, float lean, float look)
    {
        var breath = Wave(3 * t);
        var p = new Puppet(new(0, Seat + 0.115f, -0.08f), Rotation.Euler(0.3f * lean, 0, 0));
        p.Turn("Spine", 0.6f * lean + 0.7f * breath, 2 * Wave(t));
        p.Turn("Chest", 0.5f * lean - 0.8f * breath, 2 * Wave(t));
        p.Turn("Neck", -0.4f * lean, 0.35f * look);
        p.Turn("Head", -0.3f * lean, 0.65f * look);
        p.Step('R', new(0.135f, 0.09f, 0.33f), 0, 14);
        p.Step('L', new(-0.145f, 0.09f, 0.27f), 0, 16);
        return p;
    }

    /// <summary>Both hands held out to the fire, palms ahead, one after the other a little nearer.</summary>
    [Piece("Camp/Warm")]
    static MotionClip Warm() => PeopleClips.Clip("Warm", 11, t =>
    {
        var p = Seated(t, 20, 16 * Wave(t, 0.1f) + 5 * Wave(2 * t));
        p.Reach('R', new(0.10f, 0.63f + 0.02f * Wave(4 * t), 0.50f + 0.02f * Wave(3 * t)), new(0.8f, -0.6f, -0.2f));
        p.Reach('L', new(-0.11f, 0.61f - 0.02f * Wave(4 * t), 0.49f - 0.02f * Wave(3 * t)), new(-0.8f, -0.6f, -0.2f));
        foreach (var side in "RL") p.Palm(side, 70, -35);
        return p;
    });

    /// <summary>Forearms on the thighs, and an eye on the land.</summary>
    [Piece("Camp/Rest")]
    static MotionClip Rest() => PeopleClips.Clip("Rest", 13, t =>
    {
        var p = Seated(t, 26, 30 * Wave(t) + 6 * Wave(3 * t));
        p.Reach('R', new(0.05f, 0.42f, 0.36f), new(0.9f, -0.1f, -0.3f));
        p.Reach('L', new(-0.05f, 0.44f, 0.34f), new(-0.9f, -0.1f, -0.3f));
        return p;
    });
}
