/*
 * Takes the scene inherited from Street and views it at eleven from two heights, 0.68 and 0.45.
 */
using Reedhaven.Shots.Town;

namespace Reedhaven.Shots.Pieces;

public sealed class PeopleStreet : Street
{
    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(6, 0.68f, -3.1f), new Vector3(0, 0.82f, -2.8f)) { Hour = 11 },
        new(new Vector3(3, 0.45f, -3.1f), new Vector3(0, 0.42f, -2.8f)) { Hour = 11 },
    ];
}
