namespace Reedhaven;

// Turned shapes that many pieces share: radius 1 and height 1 on the ground, unless told otherwise
public static partial class SnowlandExtras
{
    // Stupas and temples
    /// <summary>A dome on its lip, for a small stupa.</summary>
    public static Mesh StupaDomeSmooth => field.Alive() ? field : field = Houses.Lathe("SnowStupaDome32",
    [
        new(0, 0), new(0.86f, 0), new(0.94f, 0.04f), new(0.82f, 0.08f), new(0.76f, 0.12f), new(0.86f, 0.24f), new(0.96f, 0.4f), new(1, 0.56f),
        new(0.97f, 0.7f), new(0.87f, 0.83f), new(0.7f, 0.93f), new(0.48f, 0.98f), new(0.32f, 1), new(0, 1),
    ], 32, round: true);

    /// <summary>A fine spire of stepped rings.</summary>
    public static Mesh SpireSmooth => field.Alive() ? field : field = Houses.Lathe("SnowSpire24",
    [
        new(0, 0), new(1, 0), new(0.92f, 0.06f), new(0.96f, 0.08f), new(0.84f, 0.14f), new(0.88f, 0.16f), new(0.76f, 0.23f), new(0.8f, 0.25f),
        new(0.68f, 0.33f), new(0.72f, 0.35f), new(0.6f, 0.44f), new(0.64f, 0.46f), new(0.52f, 0.56f), new(0.56f, 0.58f), new(0.44f, 0.68f),
        new(0.48f, 0.7f), new(0.36f, 0.8f), new(0.4f, 0.82f), new(0.28f, 0.92f), new(0.22f, 1), new(0, 1),
    ], 24);

    /// <summary>A parasol of metal.</summary>
    public static Mesh ParasolMesh => field.Alive() ? field : field = Houses.Lathe("SnowParasol24",
    [
        new(0, 0), new(0.32f, 0), new(0.96f, 0.28f), new(1, 0.45f), new(0.86f, 0.65f), new(0.55f, 0.86f), new(0.22f, 1), new(0, 1),
    ], 24, round: true);

    /// <summary>A temple bell.</summary>
    public static Mesh BellMesh => field.Alive() ? field : field = Houses.Lathe("SnowTempleBell16",
    [
        new(0, 0), new(1, 0), new(0.84f, 0.22f), new(0.68f, 0.56f), new(0.58f, 0.82f), new(0.32f, 0.96f), new(0, 1),
    ], 16, round: true);

    /// <summary>A medallion.</summary>
    public static Mesh DiscMesh => field.Alive() ? field : field = Houses.Lathe("SnowMedallion16",
    [
        new(0, 0), new(1, 0), new(1, 0.72f), new(0.86f, 1), new(0, 1),
    ], 16);

    /// <summary>The cap of a lantern; turned over it is its foot.</summary>
    public static Mesh LanternCapMesh => field.Alive() ? field : field = Houses.Lathe("SnowLanternCap16",
    [
        new(0, 0), new(1, 0), new(0.9f, 0.32f), new(0.56f, 0.72f), new(0.24f, 1), new(0, 1),
    ], 16, round: true);

    /// <summary>A bowl for incense.</summary>
    public static Mesh BrazierMesh => field.Alive() ? field : field = Houses.Lathe("SnowBrazier20",
    [
        new(0, 0), new(0.62f, 0), new(0.55f, 0.18f), new(0.92f, 0.46f), new(1, 0.72f), new(0.86f, 0.92f), new(0.95f, 1), new(0, 1),
    ], 20, round: true);

    /// <summary>The stone foot of a column.</summary>
    public static Mesh ColumnBaseMesh => field.Alive() ? field : field = Houses.Lathe("SnowColBase20",
    [
        new(0, 0), new(1, 0), new(1, 0.32f), new(0.86f, 0.48f), new(0.9f, 0.66f), new(0.72f, 0.86f), new(0.66f, 1), new(0, 1),
    ], 20);

    /// <summary>A prayer wheel as tall as a hand.</summary>
    public static Mesh SmallWheelMesh => field.Alive() ? field : field = Houses.Lathe("SnowSmallWheel20",
    [
        new(0, 0), new(0.68f, 0), new(1, 0.08f), new(1.06f, 0.14f), new(0.96f, 0.18f), new(0.96f, 0.46f), new(1.05f, 0.5f), new(0.96f, 0.54f),
        new(0.96f, 0.82f), new(1.06f, 0.86f), new(1, 0.92f), new(0.68f, 1), new(0, 1),
    ], 20);

    /// <summary>A prayer wheel that fills a hall.</summary>
    public static Mesh GiantWheelMesh => field.Alive() ? field : field = Houses.Lathe("SnowGiantWheel32",
    [
        new(0, 0), new(1.08f, 0), new(1.04f, 0.04f), new(0.88f, 0.08f), new(1.06f, 0.12f), new(1.06f, 0.16f), new(0.96f, 0.18f),
        new(0.96f, 0.36f), new(1.05f, 0.38f), new(1.05f, 0.41f), new(0.96f, 0.43f), new(0.96f, 0.61f), new(1.05f, 0.63f), new(1.05f, 0.66f),
        new(0.96f, 0.68f), new(0.96f, 0.84f), new(1.07f, 0.87f), new(1.07f, 0.91f), new(0.9f, 0.95f), new(0.66f, 0.99f), new(0.32f, 1),
        new(0, 1),
    ], 32);

    /// <summary>A hoop around it, about its own middle.</summary>
    internal static Mesh GiantWheelHoop => field.Alive() ? field : field = Houses.Lathe("Hoop of a giant wheel",
    [
        new(0.96f, -0.5f), new(1, -0.5f), new(1, 0.5f), new(0.96f, 0.5f),
    ], 32);

    /// <summary>The drum of a wheel in a row.</summary>
    internal static Mesh PressedRoller => field.Alive() ? field : field = Houses.Lathe("Spun pocket roller",
    [
        new(0, 0), new(0.72f, 0), new(1.04f, 0.1f), new(0.965f, 0.18f), new(0.965f, 0.8f), new(1.04f, 0.88f), new(0.72f, 1), new(0, 1),
    ], 12);

    /// <summary>A rounded stone, and whatever else is round and full: loads, heaps and rolls.</summary>
    public static Mesh ManiCobbleMesh => field.Alive() ? field : field = Houses.Lathe("SnowManiCobble12",
    [
        new(0, 0), new(0.65f, 0.04f), new(0.96f, 0.25f), new(1, 0.52f), new(0.88f, 0.8f), new(0.54f, 0.96f), new(0, 1),
    ], 12, round: true);

    // The household
    /// <summary>The belly of a kettle.</summary>
    public static Mesh TeaBody => field.Alive() ? field : field = Houses.Lathe("Hammered tea kettle",
    [
        new(0, 0), new(0.6f, 0), new(0.87f, 0.11f), new(1.0f, 0.43f), new(0.98f, 0.57f), new(0.77f, 0.82f), new(0.41f, 0.86f), new(0.4f, 0.94f),
        new(0, 0.94f),
    ], 14, round: true);

    /// <summary>A bowl to drink from, open above.</summary>
    public static Mesh DrinkingBowl => field.Alive() ? field : field = Houses.Lathe("Open drinking bowl",
    [
        new(0, 0), new(0.42f, 0), new(0.48f, 0.14f), new(0.75f, 0.44f), new(1, 0.92f), new(1, 0.99f), new(0.89f, 0.99f), new(0.69f, 0.53f),
        new(0.39f, 0.29f), new(0, 0.26f),
    ], 12, round: true);

    /// <summary>A jar with shoulders, in its true size.</summary>
    public static Mesh JarBody => field.Alive() ? field : field = Houses.Lathe("Open shouldered jar",
    [
        new(0, 0), new(0.041f, 0), new(0.049f, 0.013f), new(0.073f, 0.061f), new(0.067f, 0.096f), new(0.049f, 0.117f), new(0.036f, 0.124f),
        new(0.037f, 0.137f), new(0.044f, 0.14f), new(0.044f, 0.147f), new(0.033f, 0.148f), new(0.03f, 0.14f), new(0.031f, 0.122f),
        new(0.052f, 0.098f), new(0.06f, 0.06f), new(0.033f, 0.016f), new(0, 0.016f),
    ], 14, round: true);

    /// <summary>The outside of such a jar, coarse enough for shelves at the back of a room.</summary>
    static Mesh ShelfJar => field.Alive() ? field : field = Houses.Lathe("Jar on a shelf",
    [
        new(0.045f, 0), new(0.066f, 0.034f), new(0.073f, 0.061f), new(0.067f, 0.096f), new(0.04f, 0.122f), new(0.044f, 0.147f), new(0, 0.135f),
    ], 10);

    /// <summary>A sack tied at its neck, in its true size.</summary>
    public static Mesh BagBody => field.Alive() ? field : field = Houses.Lathe("Gathered cloth sack",
    [
        new(0, 0), new(0.062f, 0), new(0.071f, 0.018f), new(0.073f, 0.068f), new(0.062f, 0.085f), new(0.028f, 0.116f), new(0.021f, 0.122f),
        new(0.032f, 0.138f), new(0.018f, 0.134f), new(0, 0.119f),
    ], 9, round: true);

    /// <summary>An ear of barley, 1 long.</summary>
    static Mesh EarMesh => field.Alive() ? field : field = Houses.Lathe("Ear of barley", [new(0.002f, 0), new(0.016f, 0.3f), new(0.012f, 0.72f), new(0.002f, 1)], 5);

    /// <summary>Dried dung, pressed flat.</summary>
    public static Mesh FuelCake => field.Alive() ? field : field = Houses.Lathe("Pressed fuel cake",
    [
        new(0.84f, 0), new(1, 0.28f), new(0.84f, 0.83f), new(0.28f, 1), new(0, 0.91f),
    ], 7, round: true);

    /// <summary>The hoop of a vat about its middle.</summary>
    internal static Mesh VatBand => field.Alive() ? field : field = Houses.Lathe("Open dye vat hoop",
    [
        new(1, -0.5f), new(1, 0.5f), new(0.965f, 0.5f),
    ], 12);

    /// <summary>What fills a vat, seen from above.</summary>
    internal static Mesh VatSurface => field.Alive() ? field : field = Houses.Lathe("Dye bath surface", [new(1, 0), new(0, 0)], 12);
}
