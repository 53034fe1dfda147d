/*
 * Finds places in the built town where people do something together and aims a look at each. The
 * list is worked out from Island whenever Looks is read, so the shot must be built first. At
 * places the camera for scenes and stalls, while the bridge is seen from a point in its own
 * coordinates.
 */
namespace Reedhaven.Shots.Town;

/// <summary>What people do together: a game, a story, a rest, a kite, a market stall, a bridge.</summary>
public sealed class Pastimes : IslandShot
{
    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var looks = new List<Look>();
            foreach (var kind in Enum.GetValues<Reedhaven.Houses.Scene>())
                foreach (var s in Reedhaven.Houses.SceneSpots(Island.World))
                    if (s.kind == kind)
                    {
                        // The first spot of a kind is enough. A kind without a spot adds no look,
                        // and the pictures after it move up in number.
                        looks.Add(At(s.at, s.dx, s.dz, kind == Reedhaven.Houses.Scene.Kite ? 2.4f : 1));
                        break;
                    }
            if (Reedhaven.Houses.StallSpots(Island.World) is [var stall, ..]) looks.Add(At(stall.at, -stall.dx, -stall.dz, 1));
            if (Bridges.PlanAll(Island.World).Find(b => b.Stepped) is { } bridge)
            {
                var place = bridge.inv.Inverse();
                looks.Add(new Look(place.Point(new Vector3(-1.2f, 1.2f, 0.3f)), place.Point(new Vector3(0.6f * bridge.S, 0.5f, 0))) { Hour = 11 });
            }
            return looks;
        }
    }

    /// <summary>From the street, a little aside.</summary>
    Look At(Vector2 at, int dx, int dz, float away)
    {
        var middle = new Vector3(at.X, Island.Terrain.HeightAt(at.X, at.Y) + 0.15f, at.Y);
        // For dx = 0, dz = 1 and away = 1 the eye stands at (0.5, 0.5, 1) from the middle. With
        // 2.4 for the kite it is that much farther off, and the target rises by 0.56.
        return new Look(middle + away * new Vector3(dx + 0.5f * dz, 0.5f, dz - 0.5f * dx), middle + new Vector3(0, (away - 1) * 0.4f, 0)) { Hour = 11 };
    }
}
