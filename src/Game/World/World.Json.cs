using System.Runtime.InteropServices;

namespace Reedhaven;

// The stored form
public sealed partial class World
{
    /// <summary>The stored document. Its fields and their order are the file format; texts of cells and heights are Base64.</summary>
    public sealed class Save
    {
        /// <summary>1 is the form of the first maps, 64 cells wide.</summary>
        public int version = 2;
        public int n;
        public int ax, ay, aw, ah;
        public string? height = "";
        public string? ground = "";
        public string? feature = "";
        public string? spacing = "";
        public string? biome = "";
        public HouseSpec?[]? houses = [];
        public string? custom = "";
    }

    public string ToJson() => Json.Write(new Save
    {
        n = Grid.N,
        ax = area.XMin,
        ay = area.YMin,
        aw = area.Width,
        ah = area.Height,
        height = Convert.ToBase64String(MemoryMarshal.AsBytes(height.AsSpan())),
        ground = Convert.ToBase64String(ground),
        feature = Convert.ToBase64String(feature),
        spacing = houseSpacing.AsSpan().ContainsAnyExcept((byte)0) ? Convert.ToBase64String(houseSpacing) : "",
        biome = cellBiome.AsSpan().ContainsAnyExcept((byte)0) ? Convert.ToBase64String(cellBiome) : "",
        houses = [.. houses.Values.Where(static sheet => sheet.Edited)],
        custom = customJson,
    });

    /// <summary>Loads a document. When it is damaged or from elsewhere, nothing changes and the answer is false.</summary>
    public bool FromJson(string json)
    {
        Save save;
        try
        {
            save = Json.Read<Save>(json);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return false;
        }
        if (save.version is not (1 or 2)) return false;
        var n = save.version == 1 ? Grid.Old : save.n;
        if (n is < 1 or > Grid.N) return false;
        var side = Grid.Sub * n + 1;

        var stored = save.version == 1
            ? new IntRect((Grid.N - n) / 2, (Grid.N - n) / 2, n, n)
            : new IntRect(save.ax, save.ay, save.aw, save.ah);
        if (!IsOnMap(stored)) return false;

        var heights = new float[side * side];
        if (!DecodeBase64(save.height, MemoryMarshal.AsBytes(heights.AsSpan()))) return false;
        foreach (var h in heights)
            if (!(MathF.Abs(h) <= HighestStored)) return false;

        var highestBiome = snowland ? CellBiome.Fan : CellBiome.Lotus;
        if (DecodeCells(save.ground, n, (byte)Ground.Land) is not { } grounds) return false;
        if (DecodeCells(save.feature, n, (byte)Feature.Field) is not { } features) return false;
        if (DecodeCells(save.spacing, n, 3, true) is not { } spacings) return false;
        if (DecodeCells(save.biome, n, (byte)highestBiome, true) is not { } biomes) return false;
        foreach (var sheet in save.houses ?? [])
            if (sheet?.slots == null || sheet.values == null || sheet.slots.Count != sheet.values.Count ||
                sheet.slots.Contains(null!) || sheet.values.Contains(null!)) return false;

        Embed(n, heights, grounds, features, spacings, biomes);
        SetArea(stored);
        SinkOutside();
        houses.Clear();
        foreach (var sheet in save.houses ?? [])
            if (!string.IsNullOrEmpty(sheet!.key)) houses[sheet.key] = sheet;
        customJson = save.custom ?? "";
        CloseStroke();
        ClearHistory();
        Changed();
        Grew?.Invoke();
        return true;
    }

    /// <summary>No brush reaches this high or deep; other heights come from damaged files.</summary>
    const float HighestStored = 66;

    static bool IsOnMap(IntRect r) =>
        r.XMin >= 0 && r.YMin >= 0 && r.Width is >= 1 and <= Grid.N && r.Height is >= 1 and <= Grid.N &&
        r.XMin <= Grid.N - r.Width && r.YMin <= Grid.N - r.Height;

    internal static bool DecodeBase64(string? base64, Span<byte> bytes) =>
        Convert.TryFromBase64Chars(base64, bytes, out var length) && length == bytes.Length;

    /// <summary>One byte for each stored cell, none above the limit; null when the text holds anything else.</summary>
    static byte[]? DecodeCells(string? base64, int n, byte highest, bool optional = false)
    {
        var cells = new byte[n * n];
        if (optional && string.IsNullOrEmpty(base64)) return cells;
        return DecodeBase64(base64, cells) && !cells.AsSpan().ContainsAnyExceptInRange((byte)0, highest) ? cells : null;
    }

    /// <summary>Copies a grid of n × n cells into the middle of the map; its coasts run on outward.</summary>
    void Embed(int n, float[] hs, byte[] g, byte[] f, byte[] spacing, byte[] biome)
    {
        var shift = (Grid.N - n) / 2;
        for (var j = 0; j < Grid.N; j++)
            for (var i = 0; i < Grid.N; i++)
            {
                var k = i + Grid.N * j;
                var (si, sj) = (Maths.Clamp(i - shift, 0, n - 1), Maths.Clamp(j - shift, 0, n - 1));
                var from = si + n * sj;
                var inside = si == i - shift && sj == j - shift;
                ground[k] = g[from];
                feature[k] = inside ? f[from] : (byte)0;
                houseSpacing[k] = inside ? spacing[from] : (byte)0;
                cellBiome[k] = inside ? biome[from] : (byte)0;
            }

        var last = Grid.Sub * n;
        for (var z = 0; z < Grid.V; z++)
        {
            var row = (last + 1) * Maths.Clamp(z - Grid.Sub * shift, 0, last);
            for (var x = 0; x < Grid.V; x++)
                height[x + Grid.V * z] = hs[row + Maths.Clamp(x - Grid.Sub * shift, 0, last)];
        }
    }
}
