using System.Text.Json.Serialization;

namespace Dunefall.Game.Core.Collections;

/// <summary>A dictionary that keeps its keys in the order in which they were added. Saves store it as two lists,
/// <c>{"keyData":[…],"valueData":[…]}</c>.</summary>
[JsonConverter(typeof(ListBackedDictionaryJson))]
public sealed class ListBackedDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue> where TKey : notnull;
