using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Reedhaven.Engine;

/// <summary>Teaches the platform's serialiser what a plain record is.</summary>
sealed class RecordResolver : DefaultJsonTypeInfoResolver
{
    /// <summary>The object to read into, for the first record that is made.</summary>
    [ThreadStatic] public static object? Root;

    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
    {
        var info = base.GetTypeInfo(type, options);
        if (info.Kind != JsonTypeInfoKind.Object) return info;

        for (var i = info.Properties.Count - 1; i >= 0; i--)
        {
            if (info.Properties[i].AttributeProvider is FieldInfo) Adapt(info.Properties[i]);
            else info.Properties.RemoveAt(i);
        }
        // Numbers have bounds where a text may come from anywhere, and then the rest of it may be of any kind, too.
        if (info.CreateObject is { } make && info.Properties.Any(static m => m.AttributeProvider!.IsDefined(typeof(WithinAttribute), false)))
        {
            var fresh = make();
            foreach (var member in info.Properties) member.CustomConverter ??= AnyKind.For(member.PropertyType, member.Get!(fresh));
        }
        if (info.CreateObject is { } create)
        {
            info.CreateObject = () =>
            {
                var root = Root;
                Root = null;
                return root ?? create();
            };
        }
        return info;
    }

    static void Adapt(JsonPropertyInfo member)
    {
        var type = member.PropertyType;
        if (type.IsValueType) return;

        // A null in the text leaves the member as it is, and a null list is written as an empty one.
        if (member.Set is { } set) member.Set = (record, value) => { if (value is not null) set(record, value); };
        if (typeof(IEnumerable).IsAssignableFrom(type))
        {
            if (type == typeof(string)) return;
            var empty = type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type);
            if (member.Get is { } get) member.Get = record => get(record) ?? empty;
        }
        else member.ObjectCreationHandling = JsonObjectCreationHandling.Populate;
    }
}

/// <summary>Texts are never null.</summary>
sealed class TextConverter : JsonConverter<string>
{
    public override bool HandleNull => true;
    public override string Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetString() ?? "";
    public override void Write(Utf8JsonWriter writer, string? value, JsonSerializerOptions options) => writer.WriteStringValue(value ?? "");
}
