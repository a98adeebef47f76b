using System.Collections;
using System.Linq;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Dunefall.Engine.Storage;

/// <summary>Reads and writes save records as compact JSON. A record stores its public fields, and private ones marked
/// with <see cref="JsonIncludeAttribute"/>, in the order of their declaration. Fields that are missing in the text keep
/// the value from the constructor, and unknown ones are ignored. Null is never stored: a text becomes "" and a list
/// becomes empty. A record may implement <see cref="IJsonOnSerializing"/> and
/// <see cref="IJsonOnDeserialized"/>.</summary>
public static class RecordJson
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
        Converters = { new Vector2Json(), new Vector3Json(), new QuaternionJson(), new ColourJson() },
    };

    public static string Write<T>(T record) =>
        JsonSerializer.Serialize(record, record?.GetType() ?? typeof(T), options);

    /// <summary>Throws a <see cref="JsonException"/> if the text isn't such a record.</summary>
    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    public static object Read(string text, Type type) =>
        JsonSerializer.Deserialize(text, type, options) ?? throw new JsonException("The record is empty");

    static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        var fields = type.Properties.Where(static p => p.AttributeProvider is FieldInfo).ToList();
        type.Properties.Clear();
        foreach (var field in fields.OrderBy(static p => Depth(((FieldInfo)p.AttributeProvider!).DeclaringType))
                     .ThenBy(static p => ((FieldInfo)p.AttributeProvider!).MetadataToken))
        {
            field.Order = type.Properties.Count;
            ReplaceNull(field);
            type.Properties.Add(field);
        }
    }

    static void ReplaceNull(JsonPropertyInfo field)
    {
        var type = field.PropertyType;
        if (type.IsValueType || field.Get is not { } get || field.Set is not { } set)
            return;
        field.Get = owner => get(owner) ?? Empty(type);
        field.Set = (owner, value) =>
        {
            if ((value ?? Empty(type)) is { } kept)
                set(owner, kept);
        };
    }

    static object? Empty(Type type)
    {
        if (type == typeof(string))
            return "";
        if (type.IsArray)
            return Array.CreateInstance(type.GetElementType()!, 0);
        return typeof(IList).IsAssignableFrom(type) && !type.IsAbstract ? Activator.CreateInstance(type) : null;
    }

    static int Depth(Type? type)
    {
        int depth = 0;
        for (; type is not null; type = type.BaseType)
            depth++;
        return depth;
    }
}
