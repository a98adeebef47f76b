using System;
using System.Collections.Generic;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Dunefall.Game.Core.Collections;

/// <summary>Of a key that occurs twice the last value counts, and what has no partner in the other list is
/// dropped.</summary>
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
        public override ListBackedDictionary<TKey,
            TValue> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var stored = JsonSerializer.Deserialize<Lists<TKey, TValue>>(ref reader, options) ?? new();
            var map = new ListBackedDictionary<TKey, TValue>();
            for (int i = 0; i < stored.keyData.Count && i < stored.valueData.Count; i++)
                map[stored.keyData[i]] = stored.valueData[i];
            return map;
        }

        public override void Write(Utf8JsonWriter writer, ListBackedDictionary<TKey, TValue> map,
            JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Lists<TKey,
                TValue>
            { keyData = [.. map.Keys], valueData = [.. map.Values] }, options);
    }
}
