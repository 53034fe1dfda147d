/*
 * Sets up the chores as a grid, four moments along X and two sides along Z, and gives each place
 * its own narrow picture. Build and Looks work out the places separately, so their spacing of Away
 * and -20 must stay the same. The moments run from 0 through 1/3 and 2/3 to 1.
 */
namespace Reedhaven.Shots;

/// <summary>The highland's chores at four moments of their beat, from the front and from the side.</summary>
public sealed class Chores : Shot
{
    const float Away = 4;

    public override int Frames => 30;

    public override void Build()
    {
        Floor("#A9A594");
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        town.TakeModels();
        for (var side = 0; side < 2; side++)
            for (var moment = 0; moment < 4; moment++)
                foreach (var p in town.AtWork(new Vector3(Away * moment, 0, -20 * side), 5, moment / 3f).Children) p.LocalRotation = Rotation.Euler(0, side == 0 ? 180 : 90, 0);
    }

    public override IReadOnlyList<Look> Looks { get; } =
    [
        .. Enumerable.Range(0, 8).Select(static n =>
        {
            // Picture 5 is moment 1 of the second side, at (4, 0.13, -20).
            var middle = new Vector3(Away * (n % 4), 0.13f, -20 * (n / 4));
            return new Look(middle + new Vector3(0, 0.5f, -6), middle) { FieldOfView = 4.4f, Width = 2400, Height = 500 };
        }),
    ];
}
