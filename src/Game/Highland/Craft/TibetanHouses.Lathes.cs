namespace Reedhaven;

// Turned shapes of the roofs
public static partial class TibetanHouses
{
    /// <summary>A bud of gold, pointed above.</summary>
    public static Mesh GiltPetal => field.Alive() ? field : field = Houses.Lathe("Chased gilt sepals",
    [
        new(0, 0), new(0.68f, 0.12f), new(1, 0.41f), new(0.64f, 0.73f), new(0, 1),
    ], 6, round: true);

    /// <summary>The vase that crowns roofs and masts.</summary>
    public static Mesh TreasureVaseMesh => field.Alive() ? field : field = Houses.Lathe("TibetanTreasureVase",
    [
        new(0, 0), new(0.7f, 0), new(0.5f, 0.14f), new(0.96f, 0.36f), new(1, 0.52f), new(0.55f, 0.68f), new(0.32f, 0.78f), new(0.58f, 0.84f),
        new(0.22f, 0.93f), new(0, 1),
    ], 14, round: true);

    /// <summary>The dome of a white stupa.</summary>
    public static Mesh StupaDome => field.Alive() ? field : field = Houses.Lathe("TibetanStupaDomeV2",
    [
        new(0, 0), new(0.74f, 0), new(0.84f, 0.12f), new(0.96f, 0.34f), new(1, 0.56f), new(0.92f, 0.76f), new(0.72f, 0.9f), new(0.46f, 0.98f),
        new(0.28f, 1), new(0, 1),
    ], 20, round: true);

    /// <summary>A banner of victory, three times full.</summary>
    public static Mesh GyaltsenMesh => field.Alive() ? field : field = Houses.Lathe("TibetanGyaltsen",
    [
        new(0, 0), new(0.82f, 0), new(0.92f, 0.18f), new(0.74f, 0.28f), new(0.86f, 0.56f), new(0.68f, 0.66f), new(0.98f, 0.74f),
        new(0.44f, 0.84f), new(0.26f, 0.94f), new(0, 1),
    ], 12, round: true);

    /// <summary>Rings that narrow upwards.</summary>
    public static Mesh SpireMesh => field.Alive() ? field : field = Houses.Lathe("TibetanStupaSpire",
    [
        new(0, 0), new(1, 0), new(0.94f, 0.07f), new(0.82f, 0.1f), new(0.9f, 0.14f), new(0.74f, 0.22f), new(0.82f, 0.26f), new(0.66f, 0.35f),
        new(0.74f, 0.39f), new(0.58f, 0.48f), new(0.65f, 0.52f), new(0.5f, 0.62f), new(0.56f, 0.66f), new(0.42f, 0.76f), new(0.47f, 0.8f),
        new(0.32f, 0.92f), new(0.22f, 1), new(0, 1),
    ], 16);

    /// <summary>A copper drum about its middle, with raised rims.</summary>
    public static Mesh WheelDrum => field.Alive() ? field : field = Houses.Lathe("Raised copper drum",
    [
        new(0, -0.5f), new(0.76f, -0.5f), new(1.04f, -0.41f), new(1, -0.34f), new(1, 0.35f), new(1.05f, 0.39f), new(0.74f, 0.49f), new(0, 0.5f),
    ], 12);

    /// <summary>The ring by which a door is drawn, about the y axis.</summary>
    internal static Mesh DoorPull => field.Alive() ? field : field = Houses.Lathe("Forged drop ring",
    [
        new(0.84f, -0.18f), new(1, 0), new(0.84f, 0.18f), new(0.66f, 0), new(0.84f, -0.18f),
    ], 10);
}
