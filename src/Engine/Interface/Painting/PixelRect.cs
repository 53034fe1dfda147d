namespace Reedhaven.Engine;

/// <summary>A rectangle of whole pixels from the top left; right and bottom edge are outside.</summary>
readonly record struct PixelRect(int Left, int Top, int Right, int Bottom)
{
    public static readonly PixelRect Everything = new(-1 << 24, -1 << 24, 1 << 24, 1 << 24);

    public int Width => Right - Left;
    public int Height => Bottom - Top;
    public bool IsEmpty => Right <= Left || Bottom <= Top;
    public long Area => IsEmpty ? 0 : (long)Width * Height;

    public bool Meets(PixelRect o) => Left < o.Right && o.Left < Right && Top < o.Bottom && o.Top < Bottom;
    public bool Holds(PixelRect o) => o.Left >= Left && o.Top >= Top && o.Right <= Right && o.Bottom <= Bottom;
    public PixelRect Shared(PixelRect o) => new(Math.Max(Left, o.Left), Math.Max(Top, o.Top), Math.Min(Right, o.Right), Math.Min(Bottom, o.Bottom));
    public PixelRect Moved(int x, int y) => new(Left + x, Top + y, Right + x, Bottom + y);

    public PixelRect Union(PixelRect o) =>
        IsEmpty ? o : o.IsEmpty ? this : new(Math.Min(Left, o.Left), Math.Min(Top, o.Top), Math.Max(Right, o.Right), Math.Max(Bottom, o.Bottom));

    /// <summary>The nearest whole pixels of a box in units; what has a size at all keeps at least one pixel.</summary>
    public static PixelRect Snap(Vector2 at, Vector2 size, float scale)
    {
        int left = Round(at.X * scale), top = Round(at.Y * scale), right = Round((at.X + size.X) * scale), bottom = Round((at.Y + size.Y) * scale);
        if (right == left && size.X > 0) right++;
        if (bottom == top && size.Y > 0) bottom++;
        return new PixelRect(left, top, right, bottom);

        // Halves always go the same way, so that equal gaps stay equal.
        static int Round(float v) => (int)MathF.Floor(v + 0.5f + 0.001f);
    }
}
