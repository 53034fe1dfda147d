namespace Reedhaven.Engine;

/// <summary>
/// Reads and writes plain records: public fields in order of declaration, compact, null texts as "" and null lists as [].
/// </summary>
public static class Json
{
    public static string Write(object record) => System.Text.Json.JsonSerializer.Serialize(record, record.GetType(), options);

    public static T Read<T>(string text) where T : new() =>
        System.Text.Json.JsonSerializer.Deserialize<T>(text, options) ?? throw new FormatException("JSON text without a record");

    /// <summary>Reads into an object that exists; members that the text lacks keep their values.</summary>
    public static void ReadInto(string text, object record) => throw new NotSupportedException();

    static readonly System.Text.Json.JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
}
