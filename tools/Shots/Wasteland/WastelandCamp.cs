/*
 * Photographs the same camp from five places at two hours, with the dead drawn towards its
 * searchlight. Before sets the hour, puts the camp up if there is none yet, and raises the alarm.
 * Moment then aims the light at whoever has come near. The three shared points, fire, light and
 * turret, place both the pieces and the cameras, so moving one moves its picture too.
 */
namespace Reedhaven.Shots;

/// <summary>A camp that the player has put up: a drum with its two survivors, a tent, a searchlight that has found someone, a turret and a mast, by day and at night.</summary>
public sealed class WastelandCamp : IslandShot
{
    /// <summary>
    /// Their height serves the cameras and the alarm; the pieces are put up by X and Z only.
    /// </summary>
    static readonly Vector3 fire = new(-3.5f, 0.35f, 3.5f), light = new(2, 0.35f, 1.5f), turret = new(6.5f, 0.35f, 2.5f);

    protected override WorldTheme Theme => WorldTheme.Wasteland;

    protected override void Paint(World w)
    {
        w.BeginStroke();
        Fill(w, Tool.Path, 30, 46, 36, 1);
        Fill(w, Tool.House, 32, 40, 30, 6);
        w.EndStroke();
    }

    void PutUp()
    {
        var lab = Scene.First<BuildLab>()!;
        // Each piece is set off from one of the three points: the tent comes to (-5.5, 4.5) and
        // the mast to (9, 4.5).
        foreach (var (id, x, z, yaw) in ((string, float, float, float)[])
        [
            ("wl.extra.brazier", fire.X, fire.Z, 0), ("td.TD_Tent_01", fire.X - 2, fire.Z + 1, 150), ("wl.extra.sandbagwall", fire.X + 1, fire.Z - 1.5f, 0),
            ("wl.extra.searchlight", light.X, light.Z, 180), ("wl.extra.autoturret", turret.X, turret.Z, 180), ("wl.extra.radiotower", turret.X + 2.5f, turret.Z + 2, 0),
        ]) lab.Adopt(id, new Vector2(x, z), yaw, 1, null);
        lab.pieces.sel = null;
    }

    public override IReadOnlyList<Look> Looks => [.. ((float[])[13, 22]).SelectMany(static hour => (Look[])
    [
        From(fire + new Vector3(0, 0.1f, 0), 3, 1.15f, 0.5f, hour) with { FieldOfView = 30 },
        From(fire + new Vector3(0, 0.12f, 0), 1.3f, 1.3f, 2.4f, hour) with { FieldOfView = 40 },
        From(light + new Vector3(0, 0.2f, -1), 5, 1.1f, 0.9f, hour),
        From(turret + new Vector3(0.8f, 0.4f, 0), 6, 1.1f, -0.5f, hour),
        From(new Vector3(1, 0.4f, 3), 15, 0.95f, 0.4f, hour),
    ])];

    public override void Before(Look look)
    {
        Scene.First<DayNight>(inactive: true)!.hour = look.Hour;
        // No fire means that the camp is not up yet. Without this check each look would put
        // another one on top of it.
        if (WastelandLife.HandCounts().Fires == 0)
        {
            Live();
            PutUp();
        }
        // The alarm sounds in front of the searchlight, and Live gives them time to move before
        // Moment looks for one there.
        WastelandZombies.Alert(light + new Vector3(0.5f, 0, -1.2f), 20, 20);
        Live();
    }

    public override void Moment(Look look)
    {
        // With nobody within 4 of that point the light is not aimed anew. The three frames after
        // it, a tenth of a second, let the scene take up the new aim.
        if (WastelandZombies.Nearest(light - new Vector3(0, 0, 2), 4, out var who)) WastelandOutpost.AimSearchlights(who, 3);
        var loop = new FrameLoop();
        for (var n = 0; n < 3; n++) loop.Run(1 / 30f);
        Console.WriteLine($"{WastelandLife.HandCounts()}, {WastelandZombies.Stats()}");
    }
}
