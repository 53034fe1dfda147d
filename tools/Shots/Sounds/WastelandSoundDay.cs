using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>A day in a ruined town with all that happens there: lightning before dawn, a crash and an exploding drum by day, and a wall of sand at dusk.</summary>
public sealed class WastelandSoundDay : SoundDay
{
    protected override void OpenWorld()
    {
        var island = IslandScene.Build(WorldTheme.Wasteland);
        Wasteland.PaintTown(island.World);
        island.Rebuild();
        while (WastelandTown.Waiting > 0) WastelandTown.Drain();
        WastelandLife.Quiet = true;
        WastelandAction.Boot();
    }

    protected override void Strike(int hour)
    {
        switch (hour)
        {
            case 3: WastelandLife.Trigger("Lightning"); break;
            case 9: WastelandLife.Trigger("Crash"); break;
            case 13: WastelandAction.DetonateNearestBarrel(); break;
            case 16: WastelandLife.Trigger("SandWall"); break;
        }
    }
}
