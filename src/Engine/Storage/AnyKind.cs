/*
 * Supplies the converters that let a bounded record take a value of the wrong kind without failing
 * the whole read. RecordResolver calls For with each member that has no converter yet, and sets
 * the result on that member alone. Reading goes through the nested converters; writing falls back
 * to those in the options.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Reedhaven.Engine;

/// <summary>Reads what needs no bounds in a record whose numbers have some. A value of another kind counts as missing.</summary>
static class AnyKind
{
    /// <param name="fresh">What the member holds in a new record.</param>
    public static JsonConverter For(Type type, object? fresh) =>
        fresh is bool truth ? new Truth(truth)
        : type == typeof(string) ? new Text()
        : type.IsGenericType ? (JsonConverter)Activator.CreateInstance(typeof(Records<>).MakeGenericType(type.GetGenericArguments()))!
        : throw new NotSupportedException($"{type} has no bounds");

    abstract class Member<T> : JsonConverter<T>
    {
        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value, options);
    }

    sealed class Truth(bool fresh) : Member<bool>
    {
        public override bool Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            // An object or array is passed over whole and leaves its end as the token, which is
            // neither true nor false. With fresh true, 5 gives true and only false gives false.
            reader.Skip();
            return reader.TokenType == JsonTokenType.True || fresh && reader.TokenType != JsonTokenType.False;
        }
    }

    sealed class Text : Member<string>
    {
        /// <summary>
        /// Null has to reach Write, too, where TextConverter from the options makes it "".
        /// </summary>
        public override bool HandleNull => true;

        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            reader.Skip();
            // RecordResolver's setter drops a null, so the member keeps its value.
            if (reader.TokenType != JsonTokenType.String) return null;
            try { return reader.GetString(); }
            // Half of a letter that needs two characters
            catch (InvalidOperationException) { return null; }
        }
    }

    sealed class Records<T> : Member<List<T>>
    {
        public override List<T> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
            {
                reader.Skip();
                return [];
            }
            var list = new List<T>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                // Of [1, {}, [2]] one record remains. Without Skip, the end of the inner array
                // would pass for that of the list.
                if (reader.TokenType == JsonTokenType.StartObject) list.Add(JsonSerializer.Deserialize<T>(ref reader, options)!);
                else reader.Skip();
            }
            return list;
        }
    }
}
