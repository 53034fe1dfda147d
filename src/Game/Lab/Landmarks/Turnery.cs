/*
 * Shapes small round furnishings by turning a profile of points, radius first and height second,
 * about an upright axis. A property makes its mesh on the first read and keeps it in a static
 * field, so later reads share it and callers fit it through their own matrix. The profiles begin
 * and end at radius 0, which closes them at both ends.
 */
namespace Reedhaven;

// What landmarks have from the lathe
public static partial class Houses
{
    static Mesh? drumTable, drumStool, lotusNewel, wheelHub, teapot, dyeVat, bronzeBell;

    static Mesh DrumTable => drumTable ??= Lathe("ExtraDrumTable",
    [
        new(0, 0), new(0.24f, 0), new(0.25f, 0.04f), new(0.19f, 0.07f), new(0.22f, 0.16f), new(0.23f, 0.26f), new(0.18f, 0.35f), new(0.21f, 0.39f),
        new(0.39f, 0.41f), new(0.41f, 0.44f), new(0.4f, 0.48f), new(0, 0.48f),
    ], 20);

    /// <summary>
    /// With its seat at 0.33 it stands 0.15 lower than the table's top at 0.48.
    /// </summary>
    static Mesh DrumStool => drumStool ??= Lathe("ExtraDrumStool",
    [
        new(0, 0), new(0.115f, 0), new(0.125f, 0.03f), new(0.145f, 0.1f), new(0.155f, 0.17f), new(0.145f, 0.24f), new(0.125f, 0.29f), new(0.132f, 0.31f),
        new(0.12f, 0.33f), new(0, 0.33f),
    ], 16);

    /// <summary>A lotus bud on the post of a railing.</summary>
    static Mesh LotusNewel => lotusNewel ??= Lathe("ExtraLotusNewel",
        [new(0, 0), new(0.048f, 0), new(0.046f, 0.05f), new(0.036f, 0.08f), new(0.044f, 0.11f), new(0.03f, 0.15f), new(0, 0.19f)], 12);

    /// <summary>
    /// Centred on height 0, from -0.18 to 0.18, so that Wheel can lay it along the axle with a
    /// quarter turn and no shift.
    /// </summary>
    static Mesh WheelHub => wheelHub ??= Lathe("ExtraWheelHub",
        [new(0, -0.18f), new(0.1f, -0.18f), new(0.13f, -0.12f), new(0.15f, 0), new(0.13f, 0.12f), new(0.1f, 0.18f), new(0, 0.18f)], 16);

    static Mesh Teapot => teapot ??= Lathe("ExtraTeapot",
        [new(0, 0), new(0.038f, 0), new(0.058f, 0.03f), new(0.056f, 0.062f), new(0.032f, 0.085f), new(0.038f, 0.095f), new(0.014f, 0.108f), new(0, 0.114f)], 12);

    /// <summary>A stone vat, filled up to 0.28.</summary>
    static Mesh DyeVat => dyeVat ??= Lathe("ExtraDyeVat",
    [
        new(0, 0), new(0.15f, 0), new(0.2f, 0.08f), new(0.22f, 0.19f), new(0.2f, 0.28f), new(0.225f, 0.31f), new(0.21f, 0.34f), new(0.18f, 0.34f),
        new(0.175f, 0.28f), new(0, 0.28f),
    ], 18);

    static Mesh BronzeBell => bronzeBell ??= Lathe("ExtraBronzeBell",
    [
        new(0, 0), new(0.17f, 0), new(0.185f, 0.03f), new(0.155f, 0.09f), new(0.135f, 0.21f), new(0.115f, 0.31f), new(0.085f, 0.36f), new(0.042f, 0.39f),
        new(0.025f, 0.44f), new(0, 0.45f),
    ], 20);
}
