namespace Reedhaven;

// Snow and rain need to know what lies under a roof.
public sealed partial class Weather
{
    (int Version, int Area) shelterFor = (-1, 0);

    /// <summary>Looks at the town from above when it stands anew, but only in weather that asks for it.</summary>
    void Shelter()
    {
        if (wet + cover <= 0 || Scene.First<Island>() is not { UpToDate: true, GrowingCells: 0 } island) return;
        var now = (island.PlacedRevision + island.World.Version, island.World.area.GetHashCode());
        if (now == shelterFor) return;
        shelterFor = now;
        var a = island.World.area;
        Graphics.DrawHeights(new Vector4(a.XMin - 48, a.YMin - 48, a.XMax - 48, a.YMax - 48));
    }
}
