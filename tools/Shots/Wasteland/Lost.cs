/*
 * Sets up figures frozen in mid-movement, first a grid that goes through the clips of the kit,
 * then a group with each of its bodies. Build works out the places and hands them to Stand, which
 * makes a figure and stops it at a given share of its clip. The looks rely on the same spacing,
 * Apart, to find the columns and the group, so places and cameras have to change together. Before
 * only switches the glow for the hour.
 */
namespace Reedhaven.Shots;

/// <summary>The lost: every clip in eight moments from the side, in trousers and in a skirt; then all ten bodies, near and far, by day and with lit eyes.</summary>
public sealed class Lost : Shot
{
    /// <summary>
    /// Seven clips to a column. The looks show columns 0 to 3, room for 28 clips, and the bodies
    /// stand where column 4 would be.
    /// </summary>
    const int Moments = 8, Rows = 7;
    const float Apart = 18;

    ZombieKit kit = null!;

    public override int Frames => 2;

    public override void Build()
    {
        Floor("#B09A78");
        kit = Res.Load<ZombieKit>("WastelandZombies")!;
        for (var c = 0; c < kit.controller!.Length; c++)
        {
            var clip = kit.controller[c];
            for (var k = 0; k < 2 * Moments; k++)
            {
                // Trousers first, then the same in a skirt
                var at = new Vector3(c / Rows * Apart + (k - 7.5f) * 0.29f, 0, (Rows - 1 - c % Rows) * 0.75f);
                // A looping clip is divided by 8, so its last figure stands at 0.875 and not at
                // the start again; any other is divided by 7 and ends on its last pose.
                Stand(k < Moments ? 3 : 1, at, 90, clip.Name, k % Moments / (clip.Loop ? Moments : Moments - 1f), c);
                if (k == 0) captions.Add((at - new Vector3(0.22f, -0.14f, 0), clip.Name));
            }
        }
        for (var i = 0; i < kit.bodies.Length; i++)
        {
            var at = new Vector3(4 * Apart + (i - 4.5f) * 0.23f, 0, 0.08f * (i % 3));
            Stand(i, at, 180 + 16 * (i % 3 - 1), i % 4 == 3 ? "Idle" : "Walk", 0.1f * i, i);
        }
    }

    void Stand(int body, Vector3 at, float yaw, string clip, float share, int number)
    {
        var person = WastelandZombies.Figure(kit, body, number, null);
        (person.LocalPosition, person.LocalRotation) = (at, Rotation.Euler(0, yaw, 0));
        var moves = person.Get<MotionPlayer>()!;
        moves.Play(clip, share);
        // Holds the pose, so that the chosen share is still the one seen after the frames have
        // run.
        moves.Speed = 0;
    }

    /// <summary>
    /// Set anew for each look, so the one at 15 after the night picture has the glow off again.
    /// </summary>
    public override void Before(Look look) => WastelandZombies.Glow(kit, look.Hour is > 19 or < 6);

    public override IReadOnlyList<Look> Looks =>
    [
        .. Enumerable.Range(0, 4).Select(static side => new Look(new Vector3(side * Apart, 6, -11.5f), new Vector3(side * Apart, 0, 2.25f)) { FieldOfView = 13.5f, Hour = 15, Width = 1900, Height = 1250 }),
        new(new Vector3(4 * Apart, 0.24f, -1.5f), new Vector3(4 * Apart, 0.13f, 0)) { FieldOfView = 38, Hour = 15, Width = 1800, Height = 700 },
        new(new Vector3(4 * Apart - 0.6f, 0.24f, -0.7f), new Vector3(4 * Apart - 0.65f, 0.17f, 0)) { FieldOfView = 36, Hour = 10, Width = 1500, Height = 900 },
        new(new Vector3(4 * Apart, 0.24f, -1.5f), new Vector3(4 * Apart, 0.13f, 0)) { FieldOfView = 38, Hour = 22, Width = 1800, Height = 700 },
        new(new Vector3(4 * Apart, 6, -12.5f), new Vector3(4 * Apart, 0.1f, 0)) { FieldOfView = 14, Hour = 15, Width = 1200, Height = 500 },
    ];
}
