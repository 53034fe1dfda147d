namespace Reedhaven.Shots;

/// <summary>The ruined town in dust, sandstorm, drizzle and thunderstorm, from afar and in the street; and the ash of a calm day.</summary>
public sealed class WastelandAir : Wasteland
{
    static readonly Weather.Kind[] kinds = [Weather.Kind.Clear, Weather.Kind.Dust, Weather.Kind.Sandstorm, Weather.Kind.Drizzle, Weather.Kind.Storm];

    /// <summary>Until the clouds of dust have come in.</summary>
    public override int Frames => 200;

    public override IReadOnlyList<Look> Looks =>
    [
        .. kinds.Select(static kind => new Look(new Vector3(-9.5f, 0.64f, -3.5f), new Vector3(-4, 0.6f, -3.45f)) { Hour = 11, FieldOfView = 50, Weather = kind }),
        .. kinds.Select(static kind => From(new Vector3(0, 0.5f, 0), 34, 0.85f, 0.7f, 11) with { Weather = kind }),
        new(new Vector3(-9.5f, 0.64f, -3.5f), new Vector3(-4, 0.6f, -3.45f)) { Hour = 23, FieldOfView = 50, Weather = Weather.Kind.Sandstorm },
    ];
}
