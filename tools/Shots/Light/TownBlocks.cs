namespace Reedhaven.Shots;

/// <summary>Three hundred houses of boxes: what light, materials and air make of them, from far and near and through the day.</summary>
public sealed class TownBlocks : Shot
{
    public override void Build()
    {
        var houses = StandInTown.Build();
        Log.Info($"{houses} houses");
    }

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(-14, 22, -24), new Vector3(0, 0, 0)),
        new(new Vector3(-9, 8, -10), new Vector3(-2, 0, 1)),
        new(new Vector3(-6.2f, 2.2f, -2.6f), new Vector3(-2.4f, 0.5f, 1.4f)),
        new(new Vector3(-5.5f, 0.62f, -1.1f), new Vector3(0, 0.75f, -0.6f)),
        new(new Vector3(-9, 8, -10), new Vector3(-2, 0, 1)) { Hour = 18.5f },
        new(new Vector3(-9, 8, -10), new Vector3(-2, 0, 1)) { Hour = 21 },
        new(new Vector3(-9, 8, -10), new Vector3(-2, 0, 1)) { Hour = 15, Weather = Weather.Kind.Rain },
    ];
}
