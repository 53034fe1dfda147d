using System.Globalization;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Reedhaven.Engine;

/// <summary>
/// The least and the most that a stored number can be, or each number of a list, a vector or a colour. Texts may come from
/// anywhere: whatever one holds instead is brought there when it is read, and what is no number at all becomes the least.
/// The other members of such a record are read by <see cref="AnyKind"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class WithinAttribute(double least, double most) : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type type) =>
        type == typeof(float) ? new Number<float>(least, most)
        : type == typeof(int) ? new Number<int>(least, most)
        : type == typeof(float[]) ? new Numbers<float>(least, most)
        : type == typeof(int[]) ? new Numbers<int>(least, most)
        : type == typeof(long[]) ? new Numbers<long>(least, most)
        : type == typeof(Vector3) ? new VectorConverters.Three(new Number<float>(least, most))
        : type == typeof(Color) ? new VectorConverters.Colour(new Number<float>(least, most))
        : throw new NotSupportedException($"{type} has no bounds");

    sealed class Number<T>(double least, double most) : JsonConverter<T> where T : struct, INumber<T>
    {
        readonly T least = T.CreateSaturating(least), most = T.CreateSaturating(most);

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            reader.Skip();
            // A whole number may be written as 1e400, too.
            if (!T.TryParse(reader.ValueSpan, CultureInfo.InvariantCulture, out var v))
                v = double.TryParse(reader.ValueSpan, CultureInfo.InvariantCulture, out var any) ? T.CreateSaturating(any) : least;
            return v >= least ? T.Min(v, most) : least;
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            if (typeof(T) == typeof(float)) writer.WriteNumberValue(float.CreateTruncating(value));
            else writer.WriteNumberValue(long.CreateTruncating(value));
        }
    }

    sealed class Numbers<T>(double least, double most) : JsonConverter<T[]> where T : struct, INumber<T>
    {
        readonly Number<T> one = new(least, most);

        public override T[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
            {
                reader.Skip();
                return [];
            }
            var list = new List<T>();
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) list.Add(one.Read(ref reader, typeof(T), options));
            return [.. list];
        }

        public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (var v in value) one.Write(writer, v, options);
            writer.WriteEndArray();
        }
    }
}
