using System.Buffers.Binary;
using System.Text;

namespace Reedhaven;

// Codes hidden in photos
public static partial class IslandShare
{
    public const string PngKeyword = "QTZ-Island";

    /// <summary>A copy of a PNG file with a text chunk before its end; the file itself when it is not a whole PNG.</summary>
    public static byte[] EmbedPngText(byte[] png, string keyword, string text)
    {
        const int EndChunk = 12;
        if (png.Length < 33 || string.IsNullOrEmpty(keyword) || string.IsNullOrEmpty(text)) return png;
        if (png[0] != 0x89 || !png.AsSpan(1, 3).SequenceEqual("PNG"u8) || !png.AsSpan(png.Length - 8, 4).SequenceEqual("IEND"u8))
            return png;

        // Length, type, keyword, zero, text, checksum
        var data = Encoding.ASCII.GetBytes($"tEXt{keyword}\0{text}");
        var result = new byte[png.Length + data.Length + 8];
        var chunk = result.AsSpan(png.Length - EndChunk);
        png.AsSpan(0, png.Length - EndChunk).CopyTo(result);
        BinaryPrimitives.WriteInt32BigEndian(chunk, data.Length - 4);
        data.CopyTo(chunk[4..]);
        BinaryPrimitives.WriteUInt32BigEndian(chunk[(4 + data.Length)..], Crc32(data));
        png.AsSpan(png.Length - EndChunk).CopyTo(chunk[(8 + data.Length)..]);
        return result;
    }

    /// <summary>The checksum of PNG chunks.</summary>
    public static uint Crc32(ReadOnlySpan<byte> data)
    {
        var crc = uint.MaxValue;
        foreach (var b in data) crc = crcTable[(byte)(crc ^ b)] ^ crc >> 8;
        return ~crc;
    }

    static readonly uint[] crcTable = MakeCrcTable();

    static uint[] MakeCrcTable()
    {
        var table = new uint[256];
        for (var n = 0u; n < 256; n++)
        {
            var c = n;
            for (var bit = 0; bit < 8; bit++) c = (c & 1) != 0 ? 0xEDB88320 ^ c >> 1 : c >> 1;
            table[n] = c;
        }
        return table;
    }
}
