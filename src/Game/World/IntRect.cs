using System.Runtime.CompilerServices;

namespace Reedhaven;

/// <summary>A rectangle of whole cells or height vertices; the maximum edges lie just outside.</summary>
public readonly record struct IntRect(int XMin, int YMin, int Width, int Height)
{
    public int XMax => XMin + Width;
    public int YMax => YMin + Height;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Contains(int x, int y) => (uint)(x - XMin) < (uint)Width && (uint)(y - YMin) < (uint)Height;

    public static IntRect Between(int x0, int y0, int x1, int y1) => new(x0, y0, x1 - x0, y1 - y0);
}
