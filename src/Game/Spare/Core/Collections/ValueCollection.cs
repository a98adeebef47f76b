using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Spare.Core.Collections;

/// <summary>Named values of mixed types, in the order in which they were added: <c>new ValueCollection { { "speed",
/// 2.5f }, { "loops", true } }</c>.</summary>
[JsonConverter(typeof(Json))]
public sealed class ValueCollection : IData, IEnumerable
{
    /// <summary>A value with its key. Only the types listed here can be saved.</summary>
    [JsonDerivedType(typeof(KeyValue<float>), "float")]
    [JsonDerivedType(typeof(KeyValue<int>), "int")]
    [JsonDerivedType(typeof(KeyValue<string>), "string")]
    [JsonDerivedType(typeof(KeyValue<bool>), "bool")]
    [JsonDerivedType(typeof(KeyValue<Vector2>), "Vector2")]
    [JsonDerivedType(typeof(KeyValue<Vector3>), "Vector3")]
    [JsonDerivedType(typeof(KeyValue<Quaternion>), "Quaternion")]
    [JsonDerivedType(typeof(KeyValue<CameraTransformFollowerPresetData>), "CameraPreset")]
    abstract class Entry
    {
        public string key = "";

        public abstract object? Value { get; }
    }

    sealed class KeyValue<T> : Entry
    {
        public T? value;

        public override object? Value => value;
    }

    sealed class Json : JsonConverter<ValueCollection>
    {
        public override ValueCollection Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            new() { values = JsonSerializer.Deserialize<List<Entry>>(ref reader, options)! };

        public override void Write(Utf8JsonWriter writer, ValueCollection data, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, data.values, options);
    }

    List<Entry> values = [];

    public int Count => values.Count;

    public object? this[int index] => values[index].Value;

    public void Add<T>(string key, T value) => values.Add(new KeyValue<T> { key = key, value = value });

    /// <summary>Returns the first value of exactly this type. If there is none, returns the type's default, such as
    /// null or 0.</summary>
    public T? Get<T>() => Find<T>(null);
    public T? Get<T>(string name) => Find<T>(name);

    IEnumerator IEnumerable.GetEnumerator() => values.GetEnumerator();

    T? Find<T>(string? name)
    {
        foreach (var one in values)
            if (one.Value?.GetType() == typeof(T) && (name is null || one.key == name))
                return (T)one.Value;
        return default;
    }
}

/// <summary>A value collection that several objects share.</summary>
public sealed class ValueCollectionAsset : ConfigurationAsset
{
    public ValueCollection Collection { get; init; } = [];
}
