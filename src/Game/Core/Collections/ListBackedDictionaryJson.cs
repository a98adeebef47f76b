using System.Text.Json;
using System.Text.Json.Serialization;

namespace Dunefall.Game.Core.Collections;

/// <summary>Reads and writes a <see cref="ListBackedDictionary{TKey, TValue}"/> as a list of keys and a list of values.
/// If a key occurs twice, its last value is used. Keys without a value and values without a key are dropped.</summary>
sealed class ListBackedDictionaryJson : JsonConverterFactory
{
    public override bool CanConvert(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == typeof(ListBackedDictionary<,>);

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<,>).MakeGenericType(type.GetGenericArguments()))!;

    sealed class Lists<TKey, TValue>
    {
        public List<TKey> keyData = [];
        public List<TValue> valueData = [];
    }

    sealed class Converter<TKey, TValue> : JsonConverter<ListBackedDictionary<TKey, TValue>> where TKey : notnull
    {
        public override ListBackedDictionary<TKey, TValue> Read(ref Utf8JsonReader reader, Type type,
            JsonSerializerOptions options)
        {
            var stored = JsonSerializer.Deserialize<Lists<TKey, TValue>>(ref reader, options) ?? new();
            var map = new ListBackedDictionary<TKey, TValue>();
            for (int i = 0; i < stored.keyData.Count && i < stored.valueData.Count; i++)
                map[stored.keyData[i]] = stored.valueData[i];
            return map;
        }

        public override void Write(Utf8JsonWriter writer, ListBackedDictionary<TKey, TValue> map,
            JsonSerializerOptions options)
        {
            var lists = new Lists<TKey, TValue> { keyData = [.. map.Keys], valueData = [.. map.Values] };
            JsonSerializer.Serialize(writer, lists, options);
        }
    }
}
