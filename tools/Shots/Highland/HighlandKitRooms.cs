/*
 * Builds the same furnished room once for each value of Fabric, then a flight of stairs in a row
 * of its own. Size, openings and seed stay the same, so the rooms differ by fabric, finish and
 * cap.
 */
using static Reedhaven.SnowlandExtras;

namespace Reedhaven.Shots;

/// <summary>Rooms in their four fabrics, and the stairs between them.</summary>
public sealed class HighlandKitRooms : KitSheet
{
    protected override void Fill()
    {
        foreach (var fabric in Enum.GetValues<SnowlandExtras.Fabric>())
            Stand(fabric.ToString(), (P, F) =>
            {
                // Any fabric other than Wash and Rubble gets cedar, including one added later.
                var finish = fabric == SnowlandExtras.Fabric.Wash ? TibetanHouses.WhiteWall : fabric == SnowlandExtras.Fabric.Rubble ? TibetanHouses.StoneWarm : TibetanHouses.TimberCedar;
                InhabitedRoom(P, F, 0, 0, 1.1f, 0.8f, 0, 0.7f, fabric, finish, new Noise.Rng(0.3f),
                    [new(0, -0.25f, 0, 0.24f, 0.48f, walk: true), new(0, 0.25f, 0.24f, 0.2f, 0.24f), new(1, 0, 0.2f, 0.36f, 0.3f, serving: true)]);
                // The cap repeats the room's footprint and lies at its height of 0.7; change them
                // together.
                HabitatCap(P, F, 0, 0, 1.1f, 0.8f, 0.7f, snow: fabric != SnowlandExtras.Fabric.Logs);
            });

        Row();
        Stand("HousedFlight", static (P, F) => HousedFlight(P, F, 0.5f, new(-0.3f, 0, 0.3f), new(0.5f, 0.8f, 0.3f), 0.3f, 8));
    }
}
