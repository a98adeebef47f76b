using System.Collections.Generic;
using System.Text.Json.Serialization;

namespace Dunefall.Game.Core.Collections;

/// <summary>A map that keeps the order in which its keys came, and that a record stores as two lists,
/// <c>{"keyData":[…],"valueData":[…]}</c>.</summary>
[JsonConverter(typeof(ListBackedDictionaryJson))]
public sealed class ListBackedDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue> where TKey : notnull;
