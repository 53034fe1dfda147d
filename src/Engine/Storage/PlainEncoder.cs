/*
 * Tells the JSON writer which characters need an escape: those below 32, the quote and the
 * backslash. Each search gives the first place that needs work, or -1 when the text can be copied
 * as it stands; the escapes come from the platform's relaxed encoder. Both sets and WillEncode
 * have to name the same characters.
 */
using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;

namespace Reedhaven.Engine;

/// <summary>Escapes only what JSON cannot hold, so that every Chinese character and emoji stays readable.</summary>
sealed unsafe class PlainEncoder : JavaScriptEncoder
{
    static readonly SearchValues<char> escaped = SearchValues.Create([.. Enumerable.Range(0, 32).Select(c => (char)c), '"', '\\']);
    static readonly SearchValues<byte> escapedBytes = SearchValues.Create([.. Enumerable.Range(0, 32).Select(c => (byte)c), (byte)'"', (byte)'\\']);

    public override int MaxOutputCharactersPerInputCharacter => 6;

    public override int FindFirstCharacterToEncode(char* text, int length)
    {
        var span = new ReadOnlySpan<char>(text, length);
        var i = span.IndexOfAny(escaped);
        // Half a surrogate pair is not text; it is left to the slow road.
        var half = span[..(i < 0 ? length : i)].IndexOfAnyInRange('\ud800', '\udfff');
        // With a whole emoji at 1 and a quote at 3 this gives 3; with half a pair at 1 it gives 1.
        return half >= 0 && !IsWhole(span) ? half : i;
    }

    /// <summary>
    /// In UTF-8 the bytes of longer characters are 128 or more, so none matches.
    /// </summary>
    public override int FindFirstCharacterToEncodeUtf8(ReadOnlySpan<byte> utf8Text) => utf8Text.IndexOfAny(escapedBytes);

    public override bool WillEncode(int unicodeScalar) => unicodeScalar < 32 || unicodeScalar is '"' or '\\';

    public override bool TryEncodeUnicodeScalar(int unicodeScalar, char* buffer, int bufferLength, out int numberOfCharactersWritten) =>
        UnsafeRelaxedJsonEscaping.TryEncodeUnicodeScalar(unicodeScalar, buffer, bufferLength, out numberOfCharactersWritten);

    static bool IsWhole(ReadOnlySpan<char> text)
    {
        // Half a pair is enumerated as the replacement character. A real one in the text counts as
        // broken, too.
        foreach (var rune in text.EnumerateRunes())
            if (rune == Rune.ReplacementChar) return false;
        return true;
    }
}
