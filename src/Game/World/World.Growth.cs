namespace Reedhaven;

// The editable area and how it grows
public sealed partial class World
{
    /// <summary>How near to an edge the player's hand makes it move, and how far it moves, in cells.</summary>
    public const int GrowMargin = 5;
    public const int GrowStep = 8;

    /// <summary>Raised after the area has changed.</summary>
    public event Action? Grew;

    /// <summary>
    /// Moves the edges that are close to a point of the world outward, and all that lie within some reach of it as far
    /// as it takes; false when none moved.
    /// </summary>
    public bool GrowToward(float x, float z, float reach = 0)
    {
        var (left, right) = Grown(x, reach, area.XMin, area.XMax);
        var (near, far) = Grown(z, reach, area.YMin, area.YMax);
        var old = area;
        var grown = IntRect.Between(left, near, right, far);
        if (grown == old) return false;

        area = grown;
        GrowCells(old);
        GrowHeights(old);
        MarkDirty(left * Grid.Sub, near * Grid.Sub, right * Grid.Sub, far * Grid.Sub);
        Changed();
        Grew?.Invoke();
        return true;
    }

    static (int Min, int Max) Grown(float at, float reach, int min, int max)
    {
        var cell = Grid.Cell(at);
        if (cell < min + GrowMargin) min = Math.Max(min - GrowStep, 0);
        if (cell >= max - GrowMargin) max = Math.Min(max + GrowStep, Grid.N);
        while (min > 0 && at + 48 - reach < min) min = Math.Max(min - GrowStep, 0);
        while (max < Grid.N && at + 48 + reach > max) max = Math.Min(max + GrowStep, Grid.N);
        return (min, max);
    }

    /// <summary>Coasts that reach the old edge run on outward; in the dry worlds new cells are land.</summary>
    void GrowCells(IntRect old)
    {
        for (var j = area.YMin; j < area.YMax; j++)
            for (var i = area.XMin; i < area.XMax; i++)
            {
                if (old.Contains(i, j)) continue;
                var k = i + Grid.N * j;
                var nearest = Maths.Clamp(i, old.XMin, old.XMax - 1) + Grid.N * Maths.Clamp(j, old.YMin, old.YMax - 1);
                ground[k] = LandOutside ? (byte)Ground.Land : ground[nearest];
                feature[k] = houseSpacing[k] = yard[k] = cottage[k] = 0;
            }
    }

    /// <summary>Whether a lake lies so near to a cell that its banks reach there.</summary>
    bool IsShore(int i, int j, IntRect within)
    {
        const int Bank = 4;
        for (var y = Math.Max(j - Bank, within.YMin); y < Math.Min(j + Bank + 1, within.YMax); y++)
            if (ground.AsSpan(within.XMin + Grid.N * y, within.Width)[Math.Max(i - Bank - within.XMin, 0)..Math.Min(i + Bank + 1 - within.XMin, within.Width)]
                .Contains((byte)Ground.Water)) return true;
        return false;
    }

    void GrowHeights(IntRect old)
    {
        const int Band = 2 * Grid.Sub;
        var (x0, x1) = (old.XMin * Grid.Sub, old.XMax * Grid.Sub);
        var (z0, z1) = (old.YMin * Grid.Sub, old.YMax * Grid.Sub);
        for (var z = area.YMin * Grid.Sub; z <= area.YMax * Grid.Sub; z++)
            for (var x = area.XMin * Grid.Sub; x <= area.XMax * Grid.Sub; x++)
            {
                ref var h = ref height[x + Grid.V * z];
                var inside = Math.Min(Math.Min(x - x0, x1 - x), Math.Min(z - z0, z1 - z));
                if (LandOutside)
                {
                    if (inside < 0) h = Grid.LandH;
                    else if (inside <= Band && h < Grid.LandH && !IsShore(x / Grid.Sub, z / Grid.Sub, old)) h = Grid.LandH;
                }
                else if (inside < 0)
                    h = height[Maths.Clamp(x, x0, x1) + Grid.V * Maths.Clamp(z, z0, z1)];
            }
    }
}
