/*
 * Tests the share codes that carry an island as text: a prefix, then a deflated payload in Base64.
 * Encode and Decode are checked together on real worlds, and Decode alone on payloads packed by
 * the helper Code, which allows malformed and oversized ones. Decode also checks the document
 * against the active kind of world, which is shared state, so a test that activates another must
 * set the town back. Further tests cover the embedding of a code in a PNG.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.IO.Compression;

namespace Reedhaven.Game.Tests;

public class IslandShareTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACodeCarriesAWorld(bool wasteland)
    {
        var w = WorldJsonTests.Painted();
        var code = IslandShare.Encode(w.ToJson(), " 水乡 ", wasteland)!;
        // The prefix tells the wasteland apart, and Decode reports it back as a flag. The blanks
        // around the name are trimmed.
        Assert.StartsWith(wasteland ? "QTZW1:" : "QTZ1:", code);
        Assert.True(IslandShare.Decode(code, out var json, out var name, out var isWasteland, out var error));
        Assert.Equal(("水乡", wasteland, null), (name, isWasteland, error));

        var copy = new World { desert = wasteland };
        Assert.True(copy.FromJson(json!));
        Assert.Equal(w.area, copy.area);
        Assert.Equal(w.customJson, copy.customJson);
        Assert.Equal(Json.Write(w.House("row1.2.3")), Json.Write(copy.House("row1.2.3")));
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
            {
                Assert.Equal(w.PackedCell(i + 96 * j), copy.PackedCell(i + 96 * j));
                Assert.Equal(w.BiomeAt(i, j), copy.BiomeAt(i, j));
                // Cells and biomes must match exactly, but heights are rounded in the code, hence
                // the small tolerance.
                Assert.Equal(w.CentreHeight(i, j), copy.CentreHeight(i, j), 0.0011f);
            }
    }

    [Fact]
    public void CodesAreFoundInPastedText()
    {
        var code = IslandShare.Encode(new World().ToJson(), "a", false)!;
        // Mail and chat programs wrap long lines, so breaks and blanks inside a code have to be
        // skipped.
        var broken = code.Insert(40, "\r\n  ").Insert(90, "\n");
        foreach (var text in new[]
        {
            "看我的小岛：" + code + " isn't it nice",
            code + "，好看吗",
            broken,
            code.Replace('-', '+').Replace('_', '/') + new string('=', (4 - (code.Length - 5) % 4) % 4),
        })
            Assert.True(IslandShare.Decode(text, out _, out _, out _, out _), text[..12]);
    }

    [Fact]
    public void OlderDocumentsTravelUnchanged()
    {
        var save = Json.Read<World.Save>(new World().ToJson());
        (save.version, save.n) = (1, 64);
        save.ground = save.feature = new byte[4096];
        save.height = new byte[4 * 257 * 257];
        var old = Json.Write(save);
        Assert.True(IslandShare.Decode(IslandShare.Encode(old, null, false), out var json, out _, out _, out _));
        Assert.Equal(old, json);
    }

    [Fact]
    public void HighlandCodesOpenInTheHighland()
    {
        var w = new World { snowland = true };
        w.ApplyBiome([48 + 96 * 48], CellBiome.Thermal);
        var code = IslandShare.Encode(w.ToJson(), "", false);
        var town = new World();
        town.Activate();
        // Thermal is a highland biome, so the same code is refused while the town is active and
        // accepted once the highland is.
        Assert.False(IslandShare.Decode(code, out _, out _, out _, out _));
        w.Activate();
        Assert.True(IslandShare.Decode(code, out _, out _, out _, out _));
        town.Activate();
    }

    const string Malformed = "分享码格式不对，请检查是否复制完整";

    [Theory]
    [InlineData(null, Malformed)]
    [InlineData("hello", Malformed)]
    [InlineData("QTZ1:abcdefghijklmno", Malformed)]
    [InlineData("QTZ1:abcdefghijklmnopqrstuvwx", Malformed)]
    public void OtherTextsAreNoCodes(string? text, string message)
    {
        Assert.False(IslandShare.Decode(text, out var json, out _, out _, out var error));
        Assert.Equal((null, message), (json, error));
    }

    [Fact]
    public void BadPayloadsAreNamed()
    {
        // The first byte is the payload's version; 3 is above those known and gets its own
        // message, whatever follows.
        AssertError("分享码版本过新，请更新应用后再导入", [3, .. new byte[20]]);
        // Version 1 holds a document as length-prefixed text: here 2, then "{}", which can be read
        // but is no world.
        AssertError("分享码内容损坏，无法还原小岛", [1, 0, 0, 2, .. "{}"u8, .. new byte[20]]);
        AssertError("分享码数据异常", new byte[IslandShare.MaxUncompressedBytes + 1]);
        // An area that leaves its grid, and one that ends early
        AssertError(Malformed, [2, 0, 0, 96, 0, 90, 0, 0, 0, 64, 0, 64, 0, .. new byte[99]]);
        AssertError(Malformed, [2, 0, 0, 96, 0, 16, 0, 16, 0, 64, 0, 64, 0, .. new byte[99]]);

        static void AssertError(string message, byte[] payload)
        {
            Assert.False(IslandShare.Decode(Code(payload), out _, out _, out _, out var error));
            Assert.Equal(message, error);
        }
    }

    static string Code(byte[] payload, CompressionLevel level = CompressionLevel.NoCompression)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, level, true)) deflate.Write(payload);
        return "QTZ1:" + Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>A few kilobytes that want to become a gigabyte.</summary>
    [Theory]
    [InlineData("houses", "{},")]
    [InlineData("whole", "{},")]
    [InlineData("custom", "\u0001")]
    public void HostileCodesAreRefusedAtLittleCost(string where, string repeated)
    {
        var payload = new MemoryStream();
        using var writer = new BinaryWriter(payload);
        // About 8 million characters of repetition pack into under 40,000. Read back they would
        // swell again: three characters of "{}," become an object each, and JSON must write the
        // control character as an escape six characters long.
        var many = string.Concat(Enumerable.Repeat(repeated, 8_000_000 / repeated.Length));
        if (where == "whole")
        {
            writer.Write([1, 0, 0]);
            writer.Write($"{{\"version\":2,\"houses\":[{many}{{}}]}}");
        }
        else
        {
            // One cell of land, 25 heights, no rows
            writer.Write([2, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 1, 0, .. new byte[25], 1, 0]);
            writer.Write(where == "houses" ? $"{{\"houses\":[{many}{{}}]}}" : "");
            writer.Write(where == "custom" ? many : "");
        }
        var code = Code(payload.ToArray(), CompressionLevel.SmallestSize);
        Assert.InRange(code.Length, 0, 40_000);

        // Measuring starts after the payload is built, so its own megabytes don't count. The
        // limits of 3 seconds and 100 MiB force Decode to refuse before it unfolds the contents.
        var (started, before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        Assert.False(IslandShare.Decode(code, out _, out _, out _, out var error));
        Assert.Equal("分享码数据异常", error);
        Assert.InRange(Stopwatch.GetElapsedTime(started).TotalSeconds, 0, 3);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 << 20);
    }

    [Fact]
    public void HeightDifferencesWrapAlike()
    {
        var save = Json.Read<World.Save>(new World().ToJson());
        var heights = new byte[4 * Grid.V * Grid.V];
        var side = 100 * Grid.V + 100;
        BinaryPrimitives.WriteSingleLittleEndian(heights.AsSpan(4 * side), -40);
        BinaryPrimitives.WriteSingleLittleEndian(heights.AsSpan(4 * side + 4), 40);
        save.height = heights;
        Assert.True(IslandShare.Decode(IslandShare.Encode(Json.Write(save), "", false), out var json, out _, out _, out _));
        var w = new World();
        w.FromJson(json!);
        // The neighbours differ by 80, then by -40. If writing and reading did not wrap such
        // differences alike, the error would run on, so the third height, 0 again, is checked too.
        Assert.Equal((-40f, 40f, 0f), (w.height[side], w.height[side + 1], w.height[side + 2]));
    }

    [Fact]
    public void PhotosCarryTheCode()
    {
        // Checksums of the empty end chunk and of "123456789" are well known
        Assert.Equal(0xAE426082, IslandShare.Crc32("IEND"u8));
        Assert.Equal(0xCBF43926, IslandShare.Crc32("123456789"u8));

        byte[] png = [0x89, .. "PNG"u8, .. new byte[25], .. "IEND"u8, 0xAE, 0x42, 0x60, 0x82];
        var marked = IslandShare.EmbedPngText(png, "QTZ-Island", "QTZ1:x");
        // The new chunk takes 13 bytes (length, type and checksum at 4 each, 1 zero byte) plus 10
        // for the keyword and 6 for the text.
        Assert.Equal(png.Length + 13 + 10 + 6, marked.Length);
        // The end chunk, 12 bytes long, has to stay last, so the text goes in right before it.
        Assert.Equal(png[^12..], marked[^12..]);
        var chunk = marked.AsSpan(png.Length - 12);
        // The length counts keyword, zero byte and text, 10 + 1 + 6 = 17, but not the type; the
        // checksum covers the type as well, hence 21 bytes from offset 4.
        Assert.Equal(17, BinaryPrimitives.ReadInt32BigEndian(chunk));
        Assert.True(chunk[4..25].SequenceEqual("tEXtQTZ-Island\0QTZ1:x"u8));
        Assert.Equal(IslandShare.Crc32(chunk[4..25]), BinaryPrimitives.ReadUInt32BigEndian(chunk[25..]));

        // This spoils the last letter of "IEND". Without an end chunk in its place the same array
        // comes back, unmarked.
        png[^5] = 0;
        Assert.Same(png, IslandShare.EmbedPngText(png, "QTZ-Island", "QTZ1:x"));
    }
}
