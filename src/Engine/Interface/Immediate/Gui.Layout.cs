using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

// Areas, rows and columns. The first pass collects the cells, all later ones read their places in the same order.
public static partial class Gui
{
    const float Gap = 4, Inset = 7;

    struct Cell
    {
        public int Parent;
        public bool IsGroup, IsRow, IsSpace;
        /// <summary>Wanted size; NaN takes what is left.</summary>
        public float Width, Height;
        public Rect Place;
    }

    static readonly List<Cell> cells = [];
    static int open = -1, cell;

    /// <summary>Opens a region of the screen in which controls are lined up from the top, on a sheet.</summary>
    public static void BeginArea(Rect place)
    {
        Box(place);
        Begin(row: false, place.Width - 2 * Inset, place.Height - 2 * Inset);
        if (pass != GuiPass.Layout) return;
        var opened = cells[open];
        opened.Place = new Rect(place.X + Inset, place.Y + Inset, place.Width - 2 * Inset, place.Height - 2 * Inset);
        cells[open] = opened;
    }

    public static void EndArea()
    {
        var area = open;
        End();
        if (pass == GuiPass.Layout) PlaceInside(area);
    }

    public static void BeginRow() => Begin(row: true, float.NaN, float.NaN);
    public static void EndRow() => End();

    /// <summary>A column inside a row; without a width it takes what the row has left.</summary>
    public static void BeginColumn(float width = float.NaN) => Begin(row: false, width, float.NaN);
    public static void EndColumn() => End();

    public static void Space(float size)
    {
        var i = Next(size, size);
        if (pass == GuiPass.Layout) CollectionsMarshal.AsSpan(cells)[i].IsSpace = true;
    }

    /// <summary>Sets room aside and says where it is; NaN takes what is left.</summary>
    public static Rect Reserve(float width, float height) => cells[Next(width, height)].Place;

    static void Begin(bool row, float width, float height)
    {
        open = Next(width, height);
        if (pass != GuiPass.Layout) return;
        ref var c = ref CollectionsMarshal.AsSpan(cells)[open];
        (c.IsGroup, c.IsRow) = (true, row);
    }

    static void End() => open = cells[open].Parent;

    static int Next(float width, float height)
    {
        if (pass == GuiPass.Layout) cells.Add(new Cell { Parent = open, Width = width, Height = height });
        else if (cell >= cells.Count) throw new InvalidOperationException("The controls differ between two passes of one frame.");
        return pass == GuiPass.Layout ? cells.Count - 1 : cell++;
    }

    /// <summary>The height that a group needs, from its children.</summary>
    static float HeightOf(int group)
    {
        var all = CollectionsMarshal.AsSpan(cells);
        if (!all[group].IsGroup || !float.IsNaN(all[group].Height)) return float.IsNaN(all[group].Height) ? 0 : all[group].Height;
        float sum = 0, most = 0;
        for (var i = group + 1; i < all.Length; i++)
        {
            if (all[i].Parent != group) continue;
            var h = HeightOf(i);
            most = MathF.Max(most, all[group].IsRow && all[i].IsSpace ? 0 : h);
            sum += h + (all[i].IsSpace ? 0 : Gap);
        }
        return all[group].IsRow ? most : MathF.Max(0, sum - Gap);
    }

    static void PlaceInside(int group)
    {
        var all = CollectionsMarshal.AsSpan(cells);
        var place = all[group].Place;
        var row = all[group].IsRow;

        // Those without a width share what the others leave.
        float taken = -Gap;
        var flexible = 0;
        for (var i = group + 1; row && i < all.Length; i++)
        {
            if (all[i].Parent != group) continue;
            if (!all[i].IsSpace) taken += Gap;
            if (float.IsNaN(all[i].Width)) flexible++;
            else taken += all[i].Width;
        }
        var share = flexible == 0 ? 0 : MathF.Max(0, place.Width - taken) / flexible;

        var at = new Vector2(place.X, place.Y);
        for (var i = group + 1; i < all.Length; i++)
        {
            if (all[i].Parent != group) continue;
            var height = HeightOf(i);
            var width = !float.IsNaN(all[i].Width) ? all[i].Width : row ? share : place.Width;
            // Lower neighbours in a row stand in its middle.
            var shift = row && !all[i].IsGroup ? MathF.Max(0, (place.Height - height) / 2) : 0;
            all[i].Place = new Rect(at.X, at.Y + shift, width, height);
            if (all[i].IsGroup) PlaceInside(i);
            if (row) at.X += width + (all[i].IsSpace ? 0 : Gap);
            else at.Y += height + (all[i].IsSpace ? 0 : Gap);
        }
    }
}
