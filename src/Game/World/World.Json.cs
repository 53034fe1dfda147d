using System.Runtime.InteropServices;

namespace Reedhaven;

// The stored form
public sealed partial class World
{
    /// <summary>The stored document. Its fields and their order are the file format; bytes are written as Base64.</summary>
    public sealed class Save
    {
        /// <summary>1 is the form of the first maps, 64 cells wide.</summary>
        public int version = 2;
        public int n;
        public int ax, ay, aw, ah;

        /// <summary>Floats, lowest byte first.</summary>
        public byte[] height = [];
        public byte[] ground = [];
        public byte[] feature = [];

        /// <summary>These two are empty where every cell has 0.</summary>
        public byte[] spacing = [];
        public byte[] biome = [];
        public HouseSpec?[] houses = [];
        public string custom = "";

        public ReadOnlySpan<float> Heights() => MemoryMarshal.Cast<byte, float>(height);
    }

    /// <summary>Reused, for every autosave needs it.</summary>
    byte[]? heightBytes;

    public string ToJson()
    {
        StepEnds?.Invoke();
        heightBytes ??= new byte[sizeof(float) * height.Length];
        Buffer.BlockCopy(height, 0, heightBytes, 0, heightBytes.Length);
        return TextSum.Add(Json.Write(new Save
        {
            n = Grid.N,
            ax = area.XMin,
            ay = area.YMin,
            aw = area.Width,
            ah = area.Height,
            height = heightBytes,
            ground = ground,
            feature = feature,
            spacing = OrNone(houseSpacing),
            biome = OrNone(cellBiome),
            houses = [.. houses.Values.Where(static sheet => sheet.Edited)],
            custom = customJson,
        }));

        static byte[] OrNone(byte[] cells) => cells.AsSpan().ContainsAnyExcept((byte)0) ? cells : [];
    }

    /// <summary>Loads a document. When it is damaged or from elsewhere, nothing changes and the answer is false.</summary>
    public bool FromJson(string json)
    {
        if (TextSum.IsBroken(json)) return false;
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

        var stored = save.version == 1
            ? new IntRect((Grid.N - n) / 2, (Grid.N - n) / 2, n, n)
            : new IntRect(save.ax, save.ay, save.aw, save.ah);
        if (!IsOnMap(stored)) return false;

        var side = Grid.Sub * n + 1;
        if (save.height.Length != sizeof(float) * side * side) return false;
        foreach (var h in save.Heights())
            if (!(MathF.Abs(h) <= HighestStored)) return false;

        if (save.spacing.Length == 0) save.spacing = new byte[n * n];
        if (save.biome.Length == 0) save.biome = new byte[n * n];
        if (!Holds(save.ground, n, (byte)Ground.Land) || !Holds(save.feature, n, (byte)Feature.Field) ||
            !Holds(save.spacing, n, 3) || !Holds(save.biome, n, (byte)(snowland ? CellBiome.Fan : CellBiome.Lotus))) return false;
        if (save.houses.Length > MostSheets) return false;
        foreach (var sheet in save.houses)
            if (sheet?.slots == null || sheet.values == null || sheet.slots.Count != sheet.values.Count ||
                sheet.slots.Contains(null!) || sheet.values.Contains(null!)) return false;

        Embed(save, n);
        area = stored;
        SinkOutside();
        houses.Clear();
        foreach (var sheet in save.houses)
            if (!string.IsNullOrEmpty(sheet!.key)) houses[sheet.key] = sheet;
        customJson = save.custom;
        CloseStroke();
        ClearHistory();
        Changed();
        Grew?.Invoke();
        return true;
    }

    /// <summary>Just beyond what a world can reach; such heights come from damaged files.</summary>
    const float HighestStored = Highest + 1;

    static bool IsOnMap(IntRect r) =>
        r.XMin >= 0 && r.YMin >= 0 && r.Width is >= 1 and <= Grid.N && r.Height is >= 1 and <= Grid.N &&
        r.XMin <= Grid.N - r.Width && r.YMin <= Grid.N - r.Height;

    /// <summary>One byte for each stored cell, none above the highest.</summary>
    static bool Holds(byte[] cells, int n, byte highest) =>
        cells.Length == n * n && !cells.AsSpan().ContainsAnyExceptInRange((byte)0, highest);

    /// <summary>Copies a grid of n × n cells into the middle of the map; its coasts run on outward.</summary>
    void Embed(Save save, int n)
    {
        var shift = (Grid.N - n) / 2;
        for (var j = 0; j < Grid.N; j++)
            for (var i = 0; i < Grid.N; i++)
            {
                var k = i + Grid.N * j;
                var (si, sj) = (Maths.Clamp(i - shift, 0, n - 1), Maths.Clamp(j - shift, 0, n - 1));
                var from = si + n * sj;
                var inside = si == i - shift && sj == j - shift;
                ground[k] = save.ground[from];
                feature[k] = inside ? save.feature[from] : (byte)0;
                houseSpacing[k] = inside ? save.spacing[from] : (byte)0;
                cellBiome[k] = inside ? save.biome[from] : (byte)0;
            }

        var last = Grid.Sub * n;
        var hs = save.Heights();
        for (var z = 0; z < Grid.V; z++)
        {
            var row = (last + 1) * Maths.Clamp(z - Grid.Sub * shift, 0, last);
            for (var x = 0; x < Grid.V; x++)
                height[x + Grid.V * z] = hs[row + Maths.Clamp(x - Grid.Sub * shift, 0, last)];
        }
    }
}
