namespace Reedhaven.Shots;

/// <summary>The demo town through the day, in each weather and each season.</summary>
public sealed class Weathers : IslandShot
{
    static readonly Vector3 middle = new(1, 0, 0);

    // One look for each row; the seasons are weights of spring, summer, autumn and winter.
    static readonly (float Hour, Vector4 Weather, Vector4 Season)[] rows =
    [
        //  hour    wet, snow, rain, cloud                 season
        (6.4f,  default,                          Vector4.UnitX),
        (11,    new Vector4(0, 0, 0, 0.35f),      Vector4.UnitY),
        (16.5f, default,                          Vector4.UnitZ),
        (18.6f, default,                          Vector4.UnitZ),
        (21,    default,                          Vector4.UnitY),
        (14,    new Vector4(1, 0, 0.7f, 0.9f),    Vector4.UnitX),
        (10,    new Vector4(0, 1, 0, 0.3f),       Vector4.UnitW),
    ];

    public override IReadOnlyList<Look> Looks { get; } = [.. rows.Select(r => From(middle, 25, 0.95f, 0.7f, r.Hour) with { Weather = r.Weather })];

    public override void Before(Look look) => ShaderGlobals.Set("_Season", Array.Find(rows, r => r.Hour == look.Hour).Season);
}
