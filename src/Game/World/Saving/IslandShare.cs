using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Reedhaven;

/// <summary>Whole worlds as one line of text that players paste into a chat.</summary>
public static partial class IslandShare
{
    public const string TownPrefix = "QTZ1:";
    public const string WastelandPrefix = "QTZW1:";

    /// <summary>The largest payload that a code may unpack to.</summary>
    public const int MaxUncompressedBytes = 8 << 20;

    sealed class TooLargeException : Exception;

    const string Malformed = "分享码格式不对，请检查是否复制完整";
    const string TooLarge = "分享码数据异常";
    const string TooNew = "分享码版本过新，请更新应用后再导入";
    const string Damaged = "分享码内容损坏，无法还原小岛";
    const string FromHighland = "这是雪域分享码，请先切到雪域再导入";

    const byte WholeJson = 1;
    const byte Compact = 2;

    /// <summary>The code of a world's document; null without one.</summary>
    public static string? Encode(string? worldJson, string? name, bool wasteland)
    {
        if (string.IsNullOrEmpty(worldJson)) return null;
        var packed = new MemoryStream();
        using (var writer = new BinaryWriter(new DeflateStream(packed, CompressionLevel.Optimal, true)))
        {
            var save = ReadCurrent(worldJson);
            writer.Write(save == null ? WholeJson : Compact);
            writer.Write(wasteland);
            writer.Write((name ?? "").Trim());
            if (save == null) writer.Write(worldJson);
            else WriteCompact(writer, save);
        }
        var code = Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
        return (wasteland ? WastelandPrefix : TownPrefix) + code.TrimEnd('=').Replace('+', '-').Replace('/', '_');
    }

    /// <summary>
    /// Finds a code in pasted text and unpacks it to a document that loads. On failure the error is the message for the player.
    /// </summary>
    public static bool Decode(string? input, out string? worldJson, out string name, out bool wasteland, out string? error)
    {
        worldJson = null;
        name = "";
        wasteland = false;
        error = Malformed;
        if (string.IsNullOrWhiteSpace(input)) return false;
        var start = After(input, WastelandPrefix);
        if (start < 0) start = After(input, TownPrefix);
        if (start < 0) return false;

        // Text may follow behind a blank, or else a chat program has broken the code over lines
        foreach (var skipWhitespace in (ReadOnlySpan<bool>)[false, true])
        {
            if (!TryExtractCompressed(input, start, skipWhitespace, out var compressed)) continue;
            try
            {
                using var payload = Inflate(compressed);
                using var reader = new BinaryReader(payload);
                var format = reader.ReadByte();
                if (format is not (WholeJson or Compact))
                {
                    error = TooNew;
                    return false;
                }
                wasteland = reader.ReadByte() != 0;
                name = reader.ReadString().Trim();
                worldJson = format == WholeJson ? ReadWhole(reader) : Json.Write(ReadCompact(reader, wasteland));
                break;
            }
            catch (TooLargeException)
            {
                (worldJson, error) = (null, TooLarge);
                return false;
            }
            catch (Exception e) when (e is not OutOfMemoryException)
            {
                // Cut short or garbled; the other reading may still succeed
            }
        }
        if (worldJson == null) return false;

        // Highland codes carry no mark of their own, so they are judged by the rules of the open world
        var highland = !wasteland && World.Active is { snowland: true };
        if (!Loads(worldJson, wasteland, highland))
        {
            error = !wasteland && !highland && Loads(worldJson, desert: false, snowland: true) ? FromHighland : Damaged;
            worldJson = null;
            return false;
        }
        error = null;
        return true;
    }

    static bool Loads(string worldJson, bool desert, bool snowland) => new World { desert = desert, snowland = snowland }.FromJson(worldJson);

    static string ReadWhole(BinaryReader reader)
    {
        var json = reader.ReadString();
        try { RefuseTooManySheets(json); }
        catch (JsonException) { /* The world says better what is wrong with its document. */ }
        return json;
    }

    static int After(string input, string prefix)
    {
        var at = input.IndexOf(prefix, StringComparison.Ordinal);
        return at < 0 ? -1 : at + prefix.Length;
    }

    public static bool IsCodeChar(char c) => char.IsAsciiLetterOrDigit(c) || c is '+' or '-' or '/' or '=' or '_';

    /// <summary>Collects the code's characters from a position on and reads them as Base64.</summary>
    public static bool TryExtractCompressed(string input, int start, bool skipWhitespace, out byte[] compressed)
    {
        compressed = [];
        var code = new StringBuilder(input.Length - start);
        foreach (var c in input.AsSpan(start))
        {
            if (IsCodeChar(c)) code.Append(c switch { '-' => '+', '_' => '/', _ => c });
            else if (!skipWhitespace || !char.IsWhiteSpace(c)) break;
        }
        if (code.Length < 16 || code.Length % 4 == 1) return false;
        code.Append('=', (4 - code.Length % 4) % 4);
        var bytes = new byte[code.Length / 4 * 3];
        if (!Convert.TryFromBase64String(code.ToString(), bytes, out var length)) return false;
        compressed = bytes[..length];
        return true;
    }

    static MemoryStream Inflate(byte[] compressed)
    {
        using var packed = new DeflateStream(new MemoryStream(compressed), CompressionMode.Decompress);
        var payload = new MemoryStream();
        var block = new byte[8192];
        for (int read; (read = packed.Read(block)) > 0;)
        {
            if (payload.Length + read > MaxUncompressedBytes) throw new TooLargeException();
            payload.Write(block, 0, read);
        }
        payload.Position = 0;
        return payload;
    }

    /// <summary>Seven bits to a byte, the lowest first; the eighth tells that more follow.</summary>
    public static void WriteVarUInt(BinaryWriter writer, uint v)
    {
        for (; v >= 0x80; v >>= 7) writer.Write((byte)(v | 0x80));
        writer.Write((byte)v);
    }

    public static uint ReadVarUInt(BinaryReader reader)
    {
        var v = 0u;
        for (var shift = 0; shift < 35; shift += 7)
        {
            var b = reader.ReadByte();
            v |= (uint)(b & 0x7F) << shift;
            if (b < 0x80) return v;
        }
        throw new InvalidDataException("A number of more than five bytes");
    }
}
