namespace Reedhaven.Shots;

/// <summary>One street of the ruined town, and the whole of it from afar, through a day and a night.</summary>
public sealed class WastelandHours : Wasteland
{
    static readonly float[] hours = [6, 10, 16, 18.5f, 20, 23];

    public override IReadOnlyList<Look> Looks =>
    [
        .. hours.Select(static hour => new Look(new Vector3(-9.5f, 0.64f, -3.5f), new Vector3(-4, 0.6f, -3.45f)) { Hour = hour, FieldOfView = 50 }),
        .. hours.Select(static hour => From(new Vector3(0, 0.5f, 0), 34, 0.85f, 0.7f, hour)),
        From(new Vector3(1, 0.5f, -1), 13, 0.95f, 0.5f, 23),
    ];
}
