namespace Reedhaven;

/// <summary>
/// The light of the town's lamps on a map of the world, so that a shader reads one point instead of walking through all lamps:
/// strength, strength × height of the lamp, and the way to it in x and z. Read as <c>_LampLight</c>.
/// </summary>
public sealed class LampMap
{
    const int Size = 384;
    const float Half = 48, Step = 2 * Half / Size;

    // A lamp's own radius is that of its bright heart; its light reaches some times as far.
    const float Reach = 3.4f;

    readonly Texture map = new("LampLight", Size, Size, TextureFormat.Rgba16F);
    readonly Vector4[] light = new Vector4[Size * Size];
    Vector4[] shown = [];

    /// <summary>The world whose houses stand in the light.</summary>
    public World? World { get; set; }

    /// <summary>The squares of the map that lie well inside houses. No light falls through them.</summary>
    readonly bool[] walls = new bool[Size * Size];

    /// <summary>Shows these lamps: place and radius. Does nothing while they stay as they are.</summary>
    public void Show(ReadOnlySpan<Vector4> lamps)
    {
        var ours = ShaderGlobals.Texture("_LampLight") == map;
        if (ours && lamps.SequenceEqual(shown)) return;

        if (ours && Drifted(lamps))
        {
            // A lantern that drifts changes only the squares around it.
            for (var n = 0; n < lamps.Length; n++)
                if (shown[n] != lamps[n]) Redo(lamps, Around(Square(shown[n]), Square(lamps[n])));
            lamps.CopyTo(shown);
            return;
        }
        FindWalls();
        if (ours)
            foreach (var part in Joined(Changed(lamps))) Redo(lamps, part);
        else Redo(lamps, new Area(0, Size - 1, 0, Size - 1));
        shown = lamps.ToArray();
        ShaderGlobals.Set("_LampLight", map);
    }

    /// <summary>So many lamps may drift at once; then the map is better redone in larger parts.</summary>
    const int Few = 32;

    /// <summary>Whether the lamps are as many as before, and nearly all in their old places.</summary>
    bool Drifted(ReadOnlySpan<Vector4> lamps)
    {
        if (lamps.Length != shown.Length) return false;
        var moved = 0;
        for (var n = 0; n < lamps.Length; n++)
            if (shown[n] != lamps[n]) moved++;
        return moved <= Few;
    }

    /// <summary>The lamps that came or went, in whatever order they are given now: an edit of the town moves most in the list.</summary>
    List<Vector4> Changed(ReadOnlySpan<Vector4> lamps)
    {
        var more = new Dictionary<Vector4, int>();
        foreach (var lamp in lamps) more[lamp] = more.GetValueOrDefault(lamp) + 1;
        foreach (var lamp in shown) more[lamp] = more.GetValueOrDefault(lamp) - 1;
        return [.. more.Where(static m => m.Value != 0).Select(static m => m.Key)];
    }

    readonly record struct Area(int X0, int X1, int Z0, int Z1);

    static Area Around(Area a, Area b) => new(Math.Min(a.X0, b.X0), Math.Max(a.X1, b.X1), Math.Min(a.Z0, b.Z0), Math.Max(a.Z1, b.Z1));

    /// <summary>The squares around some lamps. A house has many side by side, whose squares become one.</summary>
    static List<Area> Joined(List<Vector4> lamps)
    {
        var parts = new List<Area>();
        foreach (var lamp in lamps)
        {
            var part = Square(lamp);
            for (var n = parts.Count - 1; n >= 0; n--)
            {
                var other = parts[n];
                if (other.X0 > part.X1 || other.X1 < part.X0 || other.Z0 > part.Z1 || other.Z1 < part.Z0) continue;
                part = Around(part, other);
                parts.RemoveAt(n);
            }
            parts.Add(part);
        }
        return parts;
    }

    /// <summary>Adds up the light of all lamps in a part of the map.</summary>
    void Redo(ReadOnlySpan<Vector4> lamps, Area part)
    {
        var width = part.X1 - part.X0 + 1;
        for (var z = part.Z0; z <= part.Z1; z++) Array.Clear(light, z * Size + part.X0, width);
        foreach (var lamp in lamps) Add(lamp, part);
        var pixels = map.Pixels<Half4>();
        for (var z = part.Z0; z <= part.Z1; z++)
            for (var x = part.X0; x <= part.X1; x++)
            {
                // The eye gets used to a place where many hang: paving below them is no brighter than a window.
                var l = light[z * Size + x];
                l /= 1 + 0.32f * l.X;
                pixels[z * Size + x] = l.X == 0 ? default : new Half4((System.Half)l.X, (System.Half)l.Y, (System.Half)l.Z, (System.Half)l.W);
            }
        map.Apply(part.X0, part.Z0, width, part.Z1 - part.Z0 + 1);
    }

    static Area Square(Vector4 lamp)
    {
        var r = lamp.W * Reach;
        return new(Pixel(lamp.X - r), Pixel(lamp.X + r), Pixel(lamp.Z - r), Pixel(lamp.Z + r));

        static int Pixel(float at) => Math.Clamp((int)((at + Half) / Step), 0, Size - 1);
    }

    void Add(Vector4 lamp, Area part)
    {
        var all = Square(lamp);
        int x0 = Math.Max(all.X0, part.X0), x1 = Math.Min(all.X1, part.X1), z0 = Math.Max(all.Z0, part.Z0), z1 = Math.Min(all.Z1, part.Z1);
        var reach = lamp.W * Reach;
        var inside = Wall(lamp.X, lamp.Z);
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
            {
                float dx = lamp.X - ((x + 0.5f) * Step - Half), dz = lamp.Z - ((z + 0.5f) * Step - Half);
                var d2 = (dx * dx + dz * dz) / (reach * reach);
                if (d2 >= 1) continue;
                var d = 1 - MathF.Sqrt(d2);
                if (inside || !Hidden(lamp, dx, dz)) light[z * Size + x] += d * d / (1 + 5 * d2) * new Vector4(1, lamp.Y, dx, dz);
            }
    }

    /// <summary>Marks what lies more than a quarter inside houses: fronts are set back, and lamps hang close before them.</summary>
    void FindWalls()
    {
        if (World is not { } w) return;
        const int Side = Size / Grid.N;
        Array.Clear(walls);
        for (var j = 0; j < Grid.N; j++)
            for (var i = 0; i < Grid.N; i++)
            {
                if (!House(i, j)) continue;
                bool west = House(i - 1, j), east = House(i + 1, j), south = House(i, j - 1), north = House(i, j + 1);
                for (var b = 0; b < Side; b++)
                    for (var a = 0; a < Side; a++)
                        walls[(j * Side + b) * Size + i * Side + a] = (west || a > 0) && (east || a < Side - 1) && (south || b > 0) && (north || b < Side - 1);
            }

        bool House(int i, int j) => w.F(i, j) == Feature.House;
    }

    /// <summary>Whether a house stands between a lamp and a point that lies this far from it.</summary>
    bool Hidden(Vector4 lamp, float dx, float dz)
    {
        for (var n = 0.125f; n < 1; n += 0.25f)
            if (Wall(lamp.X - n * dx, lamp.Z - n * dz)) return true;
        return false;
    }

    bool Wall(float x, float z)
    {
        int i = (int)((x + Half) / Step), j = (int)((z + Half) / Step);
        return (uint)i < Size && (uint)j < Size && walls[j * Size + i];
    }

    readonly record struct Half4(System.Half X, System.Half Y, System.Half Z, System.Half W);
}
