using System.Buffers;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Reedhaven.Engine;

/// <summary>
/// Reads and writes plain records: public fields in order of declaration, compact, null texts as "" and null lists
/// as []. Equal records give equal text.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = new PlainEncoder(),
        TypeInfoResolver = new RecordResolver(),
        Converters = { new TextConverter(), new VectorConverters.Two(), new VectorConverters.Three(), new VectorConverters.Colour() },
    };

    [ThreadStatic] static ArrayBufferWriter<byte>? buffer;
    [ThreadStatic] static Utf8JsonWriter? writer;

    /// <summary>Throws <see cref="FormatException"/> for a record with numbers that no text can hold.</summary>
    public static string Write(object record)
    {
        buffer ??= new ArrayBufferWriter<byte>(1 << 12);
        writer ??= new Utf8JsonWriter(buffer, new JsonWriterOptions { Encoder = options.Encoder, SkipValidation = true });
        buffer.ResetWrittenCount();
        writer.Reset(buffer);
        try
        {
            JsonSerializer.Serialize(writer, record, record.GetType(), options);
        }
        catch (ArgumentException e) { throw new FormatException($"Not to be written as JSON: {e.Message}", e); }
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    /// <summary>A new record; members that the text lacks keep the values of a fresh one. Throws <see cref="FormatException"/> for damaged text.</summary>
    public static T Read<T>(string text) where T : new()
    {
        object record = new T();
        ReadInto(text, record);
        return (T)record;
    }

    /// <summary>Reads into an object that exists; members that the text lacks keep their values.</summary>
    public static void ReadInto(string text, object record)
    {
        RecordResolver.Root = record;
        try
        {
            if (JsonSerializer.Deserialize(text, record.GetType(), options) is null) throw new FormatException("The JSON text holds no record");
        }
        catch (JsonException e) { throw new FormatException($"Damaged JSON text: {e.Message}", e); }
        finally { RecordResolver.Root = null; }
    }
}
