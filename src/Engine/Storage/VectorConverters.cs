/*
 * Turns vectors and colours into JSON objects with one-letter members, and back. Two, Three and
 * Colour differ in their string of names; all go through ReadMembers and WriteMembers, where a
 * name's place in that string is its index in a Vector4. WithinAttribute gives Three and Colour a
 * number converter, which makes reading lenient.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Reedhaven.Engine;

/// <summary>Vectors as {x, y, z}; four numbers are a colour, {r, g, b, a}. Their numbers may be read by a converter of their own.</summary>
static class VectorConverters
{
    public sealed class Two : JsonConverter<Vector2>
    {
        public override Vector2 Read(ref Utf8JsonReader r, Type t, JsonSerializerOptions o) => ReadMembers(ref r, "xy", null, o) is var v ? new Vector2(v.X, v.Y) : default;
        public override void Write(Utf8JsonWriter w, Vector2 v, JsonSerializerOptions o) => WriteMembers(w, "xy", new Vector4(v, 0, 0));
    }

    public sealed class Three(JsonConverter<float>? number = null) : JsonConverter<Vector3>
    {
        public override Vector3 Read(ref Utf8JsonReader r, Type t, JsonSerializerOptions o) => ReadMembers(ref r, "xyz", number, o) is var v ? new Vector3(v.X, v.Y, v.Z) : default;
        public override void Write(Utf8JsonWriter w, Vector3 v, JsonSerializerOptions o) => WriteMembers(w, "xyz", new Vector4(v, 0));
    }

    public sealed class Colour(JsonConverter<float>? number = null) : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader r, Type t, JsonSerializerOptions o) => ReadMembers(ref r, "rgba", number, o);
        public override void Write(Utf8JsonWriter w, Color v, JsonSerializerOptions o) => WriteMembers(w, "rgba", v);
    }

    /// <summary>
    /// Members may come in any order; one that is missing stays 0, and of duplicates the last
    /// counts.
    /// </summary>
    static Vector4 ReadMembers(ref Utf8JsonReader reader, string names, JsonConverter<float>? number, JsonSerializerOptions options)
    {
        var v = Vector4.Zero;
        if (reader.TokenType != JsonTokenType.StartObject)
        {
            // Without a number converter a wrong kind of value is an error; with one it is skipped
            // whole and reads as zero.
            if (number is null) throw new JsonException("A vector is an object");
            reader.Skip();
            return v;
        }
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            reader.Read();
            // In "xyz" the name y has index 1 and sets v[1]. Each branch leaves the reader on the
            // last token of the value, or the loop would not find the next name.
            if (name.Length == 1 && names.IndexOf(name[0]) is var i and >= 0) v[i] = number?.Read(ref reader, typeof(float), options) ?? reader.GetSingle();
            else reader.Skip();
        }
        return v;
    }

    static void WriteMembers(Utf8JsonWriter writer, string names, Vector4 v)
    {
        writer.WriteStartObject();
        for (var i = 0; i < names.Length; i++) writer.WriteNumber(names.AsSpan(i, 1), v[i]);
        writer.WriteEndObject();
    }
}
