using System.Buffers;
using System.Runtime.InteropServices;
using System.Text.Encodings.Web;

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

    /// <summary>Reused, for autosaves write close to a million characters.</summary>
    readonly ArrayBufferWriter<char> text = new();

    /// <summary>The document of this world, the same text that <see cref="Json"/> makes of its <see cref="Save"/>.</summary>
    public string ToJson()
    {
        text.ResetWrittenCount();
        Write("{\"version\":2,\"n\":");
        Write(Grid.N);
        Write(",\"ax\":");
        Write(area.XMin);
        Write(",\"ay\":");
        Write(area.YMin);
        Write(",\"aw\":");
        Write(area.Width);
        Write(",\"ah\":");
        Write(area.Height);
        Write(",\"height\":");
        WriteBytes(MemoryMarshal.AsBytes(height.AsSpan()));
        Write(",\"ground\":");
        WriteBytes(ground);
        Write(",\"feature\":");
        WriteBytes(feature);
        Write(",\"spacing\":");
        WriteBytes(houseSpacing.AsSpan().ContainsAnyExcept((byte)0) ? houseSpacing : []);
        Write(",\"biome\":");
        WriteBytes(cellBiome.AsSpan().ContainsAnyExcept((byte)0) ? cellBiome : []);
        Write(",\"houses\":[");
        var first = true;
        foreach (var sheet in houses.Values)
        {
            if (!sheet.Edited) continue;
            if (!first) Write(",");
            first = false;
            Write(sheet);
        }
        Write("],\"custom\":");
        WriteQuoted(customJson);
        Write("}");
        return new string(text.WrittenSpan);
    }

    void Write(HouseSpec sheet)
    {
        Write("{\"key\":");
        WriteQuoted(sheet.key);
        Write(",\"reroll\":");
        Write(sheet.reroll);
        Write(",\"slots\":");
        Write(sheet.slots);
        Write(",\"values\":");
        Write(sheet.values);
        Write("}");
    }

    void Write(List<string> texts)
    {
        Write("[");
        for (var n = 0; n < texts.Count; n++)
        {
            if (n > 0) Write(",");
            WriteQuoted(texts[n]);
        }
        Write("]");
    }

    void Write(string plain) => text.Write(plain);

    void Write(int number)
    {
        number.TryFormat(text.GetSpan(11), out var length);
        text.Advance(length);
    }

    void WriteBytes(ReadOnlySpan<byte> bytes)
    {
        Write("\"");
        Convert.TryToBase64Chars(bytes, text.GetSpan((bytes.Length + 2) / 3 * 4), out var length);
        text.Advance(length);
        Write("\"");
    }

    void WriteQuoted(ReadOnlySpan<char> plain)
    {
        Write("\"");
        while (plain.Length > 0)
        {
            JavaScriptEncoder.UnsafeRelaxedJsonEscaping.Encode(plain, text.GetSpan(plain.Length + 16), out var read, out var length);
            text.Advance(length);
            plain = plain[read..];
        }
        Write("\"");
    }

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
