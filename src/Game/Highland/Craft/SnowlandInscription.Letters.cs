/*
 * Holds the pen strokes from which Sample casts its raised syllables. A stroke is a row of points
 * whose x and y give the place and whose z gives the breadth there. Sample's constructor
 * multiplies the breadth by the pen, rounds strokes of more than two points, then fits the whole
 * syllable to its half sizes and mirrors x. Only proportions within a syllable therefore count
 * here, not absolute units. Stamp and OnDrum pick a sample by number, and its meshes are cast when
 * first asked for.
 */
namespace Reedhaven;

// How the letters are written with a broad pen. Their heads hang from the line y = 0, their feet reach down to −100.
static partial class SnowlandInscription
{
    /// <summary>
    /// The place in this array is the syllable's number, so the order must stay. A stroke needs at
    /// least two points, and neighbours must differ, or its edges have no direction. Strokes are
    /// cast one by one and may cross. Moving an outermost point changes the bounds and so rescales
    /// the whole syllable, in width and height separately.
    /// </summary>
    static readonly Sample[] Samples =
    [
        // Om
        new(0.416f, 0.488f, 1,
            Head(0, 23), [new(14, -8, 13), new(6, -30, 9), new(3, -52, 8), new(8, -74, 10), new(24, -88, 12), new(44, -88, 12), new(59, -74, 10), new(57, -56, 11), new(42, -49, 11), new(29, -54, 7)],
            Head(33, 86), [new(53, -10, 11), new(40, -30, 9), new(27, -54, 6)],
            [new(60, -10, 14), new(85, -50, 11), new(115, -98, 7)], Head(97, 121), Upright(119),
            [new(2, 42, 12), new(20, 46, 13), new(40, 37, 12), new(58, 22, 10), new(75, 6, 8)],
            [new(66, 17, 6), new(74, 32, 9), new(92, 39, 12), new(113, 42, 12), new(130, 49, 10), new(139, 61, 6)],
            Dot(64, 58, 20)),
        // Ma
        new(0.312f, 0.295f, 1, Ma(0, 0, 1)),
        // Ni
        new(0.292f, 0.765f, 1.3f,
            Head(0, 95),
            [new(34, -9, 11), new(25, -28, 9), new(23, -50, 9), new(32, -74, 10), new(56, -88, 12), new(81, -80, 10), new(90, -60, 9), new(79, -41, 10), new(57, -35, 11), new(34, -43, 9), new(17, -66, 8), new(7, -100, 7), new(2, -148, 7), new(1, -193, 8)],
            [new(92, 7, 6), new(76, 28, 9), new(56, 48, 11), new(34, 57, 11), new(13, 51, 9), new(7, 36, 9), new(15, 23, 10), new(30, 22, 10), new(37, 33, 8)]),
        // Padme
        new(0.594f, 0.65f, 1.15f,
            [
                Head(6, 40), [new(22, -9, 12), new(12, -32, 9), new(5, -60, 7)], [new(2, -61, 8), new(26, -55, 13), new(52, -59, 13), new(73, -74, 11), new(91, -98, 7)], Head(71, 96), Upright(94),
                Head(113, 193), [new(129, -9, 12), new(120, -28, 9), new(112, -48, 7)], [new(109, -49, 8), new(134, -43, 12), new(164, -43, 12), new(184, -51, 11), new(193, -80, 9)],
                [new(108, 49, 11), new(126, 54, 13), new(148, 45, 12), new(171, 28, 10), new(192, 7, 7)],
                .. Ma(112, -75, 0.83f),
            ]),
        // Hum
        new(0.307f, 0.808f, 1.15f,
            Head(15, 89), [new(33, -9, 12), new(21, -26, 9), new(12, -45, 7)], [new(9, -46, 8), new(28, -49, 11), new(46, -61, 8)],
            [new(30, -46, 6), new(46, -34, 10), new(68, -31, 12), new(86, -41, 11), new(90, -60, 10), new(79, -80, 9), new(57, -100, 8)],
            [new(50, -103, 13), new(89, -103, 13)],
            [new(54, -106, 9), new(41, -120, 10), new(36, -134, 9), new(40, -147, 6)], [new(83, -108, 11), new(88, -122, 10), new(81, -135, 9), new(65, -142, 6)],
            [new(57, -159, 7), new(73, -155, 11), new(91, -161, 11), new(101, -177, 11), new(94, -196, 12), new(74, -203, 14), new(50, -187, 11), new(27, -157, 9), new(4, -128, 7)],
            [new(21, 42, 7), new(32, 24, 10), new(52, 16, 13), new(73, 24, 10), new(84, 42, 7)],
            Dot(52, 45, 22), [new(52, 52, 12), new(54, 66, 7), new(50, 76, 2)]),
    ];

    /// <summary>
    /// Serves as a syllable of its own and, smaller and lower, as the foot of padme. The scale also
    /// thins the pen, as breadth is the z of a point, while the shift leaves it alone: with (112,
    /// -75, 0.83) the point (6, -7, 14) becomes about (117, -80.8, 11.6).
    /// </summary>
    static Vector3[][] Ma(float x, float y, float scale) => Array.ConvertAll<Vector3[], Vector3[]>(
    [
        Head(6, 63),
        [new(51, -9, 12), new(57, -30, 10), new(57, -54, 9), new(47, -76, 10), new(27, -84, 12), new(8, -76, 9), new(5, -58, 9), new(15, -41, 10), new(33, -36, 11), new(52, -46, 10), new(72, -68, 10), new(97, -97, 7)],
        Head(78, 106), Upright(103),
    ], stroke => Array.ConvertAll(stroke, p => new Vector3(x, y, 0) + p * scale));

    /// <summary>The bar from which a letter hangs.</summary>
    static Vector3[] Head(float from, float to) => [new(from, -7, 14), new(to, -7, 14)];

    /// <summary>The upright on the right of most letters, thin at its foot.</summary>
    static Vector3[] Upright(float right) => [new(right - 7, -12, 14), new(right - 2.5f, -100, 5)];

    /// <summary>
    /// A round spot written as a short level stroke that swells and shrinks. At 0.35 of the size
    /// from the middle a circle would be 0.714 of the size high, close to the 0.72 here. The ends
    /// keep a fifth of the breadth, so they are blunt: a size of 20 gives 4, 14.4, 20, 14.4 and 4.
    /// </summary>
    static Vector3[] Dot(float x, float y, float size) =>
        [new(x - 0.5f * size, y, 0.2f * size), new(x - 0.35f * size, y, 0.72f * size), new(x, y, size), new(x + 0.35f * size, y, 0.72f * size), new(x + 0.5f * size, y, 0.2f * size)];
}
