using System.IO.Hashing;
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

/// <summary>A sum at the end of a JSON record over all that stands before it. One flipped bit can leave a record that reads well and is wrong.</summary>
public static class TextSum
{
    const string Field = ",\"sum\":\"";
    const int Digits = 16;

    public static string Add(string json) => string.Concat(json.AsSpan(0, json.Length - 1), Field, Of(json.AsSpan(0, json.Length - 1)), "\"}");

    /// <summary>The text has changed since it was written. Those without a sum, as older versions wrote them, are taken as they are.</summary>
    public static bool IsBroken(ReadOnlySpan<char> json)
    {
        var end = json.Length - Field.Length - Digits - 2;
        if (end < 0 || !json[end..].StartsWith(Field) || !json.EndsWith("\"}")) return false;
        return !json.Slice(end + Field.Length, Digits).SequenceEqual(Of(json[..end]));
    }

    public static string Of(ReadOnlySpan<char> text) => XxHash3.HashToUInt64(MemoryMarshal.AsBytes(text)).ToString("x16");
}
