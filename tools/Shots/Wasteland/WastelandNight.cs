namespace Reedhaven.Shots;

/// <summary>The signs that still burn over the ruined town, from the street before them, and what one sees of them from above.</summary>
public sealed class WastelandNight : Wasteland
{
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(1, 0.5f, -1), 13, 0.95f, 0.5f, 23),
        new(new Vector3(-9.5f, 0.64f, -3.5f), new Vector3(-4, 0.7f, -3.45f)) { Hour = 23, FieldOfView = 50 },
        .. WastelandTown.Lots.Where(static l => WastelandLife.SignKind(l.id) >= 0).DistinctBy(static l => l.id).Take(7).Select(static lot =>
        {
            var front = Vector3.Transform(-Vector3.UnitZ, Rotation.Euler(0, lot.yaw, 0));
            var top = lot.at + new Vector3(0, lot.size.Y, 0);
            return new Look(top + 3.6f * front + new Vector3(0.8f, 0.7f, 0.8f), top) { Hour = 22 };
        }),
    ];
}
