/*
 * Aims its cameras at birds where they are in the running scene, so the looks can only be read
 * once Build has made the town and let it live. Build then disables WastelandLife, which keeps the
 * birds at the positions that the cameras were worked out from.
 */
namespace Reedhaven.Shots;

/// <summary>Both flocks of crows on their roofs, and the vultures over the town.</summary>
public sealed class WastelandBirds : Wasteland
{
    /// <summary>
    /// Of the crows only numbers 2, 7, 12 and so on get a picture; the first vulture gets two, one
    /// near and one from afar.
    /// </summary>
    public override IReadOnlyList<Look> Looks =>
    [
        .. Birds("Crow").Where(static (_, n) => n % 5 == 2).Select(static p => new Look(p + new Vector3(0.35f, 0.6f, -0.45f), p + new Vector3(0, 0.03f, 0)) { FieldOfView = 40, Hour = 10 }),
        .. Birds("Vulture").Take(1).Select(static p => new Look(p + new Vector3(0.9f, -0.5f, -1), p) { FieldOfView = 45, Hour = 10 }),
        .. Birds("Vulture").Take(1).Select(static p => new Look(p + new Vector3(4, 2.5f, 6), p - new Vector3(2, 2, 2)) { FieldOfView = 60, Hour = 17 }),
    ];

    static IEnumerable<Vector3> Birds(string name) =>
        Scene.First<WastelandLife>(inactive: true)!.Object.Find("Wasteland Life")!.Children.Where(o => o.Name == name).Select(static o => o.Position);

    public override void Build()
    {
        base.Build();
        Live();
        // They wait for their picture.
        Scene.First<WastelandLife>()!.Enabled = false;
    }

    public override void Before(Look look) { }
}
