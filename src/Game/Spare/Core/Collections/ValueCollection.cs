using System.Collections;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Spare.Core.Collections;

/// <summary>Named values of mixed types, in the order in which they were added: <c>new ValueCollection { { "speed",
/// 2.5f }, { "loops", true } }</c>.</summary>
public sealed class ValueCollection : IData, IEnumerable
{
    readonly List<(string key, object? value)> values = [];

    public int Count => values.Count;

    public object? this[int index] => values[index].value;

    public void Add(string key, object? value) => values.Add((key, value));

    /// <summary>Returns the first value of exactly this type. If there is none, returns the type's default, such as
    /// null or 0.</summary>
    public T? Get<T>() => Find<T>(null);
    public T? Get<T>(string name) => Find<T>(name);

    IEnumerator IEnumerable.GetEnumerator() => values.GetEnumerator();

    T? Find<T>(string? name)
    {
        foreach (var (key, value) in values)
            if (value?.GetType() == typeof(T) && (name is null || key == name))
                return (T)value;
        return default;
    }
}

/// <summary>A value collection that several objects share.</summary>
public sealed class ValueCollectionAsset : ConfigurationAsset
{
    public ValueCollection Collection { get; init; } = [];
}
