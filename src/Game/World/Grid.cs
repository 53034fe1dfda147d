using System.Globalization;
using System.Runtime.CompilerServices;

namespace Reedhaven;

/// <summary>
/// The geometry of the painted map: 96 × 96 cells of one metre around the world's origin, four height steps to a cell.
/// The first maps had 64 × 64 cells. Those lie in the middle, and seeds and slot keys still count from their corner.
/// </summary>
public static class Grid
{
    public const int N = 96;
    public const int Old = 64;
    public const int Shift = 16;
    public const int Sub = 4;
    public const int V = N * Sub + 1;

    public const float WaterY = 0;
    public const float LandH = 0.35f;
    public const float Bed = -0.75f;
    public const float CliffH = 0.9f;

    /// <summary>The cells that can be edited in a new world.</summary>
    public static readonly IntRect First = new(Shift, Shift, Old, Old);

    /// <summary>A column or row as the seeds of the generators count it.</summary>
    public static int Seed(int i) => i - Shift;

    public static int OldK(int i, int j) => i + Old * j - (Shift + Old * Shift);
    public static int OldK(int k) => OldK(k % N, k / N);

    public static float Hash(int i, int j, int k) => Noise.Hash(i - Shift, j - Shift, k);

    public static bool InOld(int i, int j) => (uint)(i - Shift) < Old && (uint)(j - Shift) < Old;

    /// <summary>The cell's name in the sheets: one number in the middle square, "column.row" around it.</summary>
    public static string CellSlot(int k)
    {
        var (i, j) = (k % N, k / N);
        return InOld(i, j)
            ? OldK(i, j).ToString(CultureInfo.InvariantCulture)
            : string.Create(CultureInfo.InvariantCulture, $"{i - Shift}.{j - Shift}");
    }

    public static bool CellFromSlot(ReadOnlySpan<char> slot, out int k)
    {
        k = -1;
        var point = slot.IndexOf('.');
        if (point < 0)
        {
            if (!Parse(slot, out var old) || (uint)old >= Old * Old) return false;
            k = old % Old + Shift + N * (old / Old + Shift);
            return true;
        }
        if (!Parse(slot[..point], out var x) || !Parse(slot[(point + 1)..], out var z)) return false;
        if (x is < -Shift or >= N - Shift || z is < -Shift or >= N - Shift) return false;
        k = (z + Shift) * N + x + Shift;
        return true;

        static bool Parse(ReadOnlySpan<char> text, out int value) =>
            int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
    }

    /// <summary>The height vertex at or before a world coordinate, and how far the coordinate lies towards the next one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Vertex(float x, out int i, out float f)
    {
        // Counted from the corner of the middle square, so that its fractions are those of the first maps.
        var a = (x + 32) * Sub;
        a = a > -64 ? a < 319.999f ? a : 319.999f : -64;
        var low = MathF.Floor(a);
        i = (int)low + 64;
        f = a - low;
    }

    /// <summary>The cells of a rectangle, row by row.</summary>
    public static int[] Rectangle(int i, int j, int width, int depth)
    {
        var cells = new int[width * depth];
        for (var n = 0; n < cells.Length; n++) cells[n] = i + n % width + N * (j + n / width);
        return cells;
    }

    public static float CellX(int i) => i - 48 + 0.5f;
    public static float CellZ(int j) => j - 48 + 0.5f;

    /// <summary>The column or row in which a world coordinate lies, on the map or beside it.</summary>
    public static int Cell(float x) => Maths.Floor(x + 48);

    /// <summary>The same, or the last one before the edge of the map.</summary>
    public static int CellOnMap(float x) => Maths.Clamp(Cell(x), 0, N - 1);
}
