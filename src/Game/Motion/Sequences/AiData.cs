using System.Collections.Generic;

namespace Dunefall.Game.Motion.Sequences;

/// <summary>What the steps of a character share: parts of him, found by their class, and values that one step leaves to
/// the next.</summary>
public sealed class AiData
{
    readonly List<object> list = [];

    /// <summary>A value that everybody who holds it reads and writes.</summary>
    public sealed class Var<T>(string? name, T value)
    {
        public string? name = name;
        public T value = value;
    }

    public void Add<T>(T value) where T : notnull => list.Add(value);
    public void AddVar<T>(T value, string name) => list.Add(new Var<T>(name, value));

    /// <summary>The first of that class.</summary>
    public T Get<T>()
    {
        foreach (object one in list)
            if (one is T found)
                return found;
        throw new KeyNotFoundException("Not found var " + typeof(T).Name);
    }

    /// <summary>The first, or the first of that name, of such values. One that doesn't exist begins with nothing in
    /// it.</summary>
    public Var<T> GetVar<T>(string? name = null)
    {
        foreach (object one in list)
            if (one is Var<T> found && (name is null || found.name == name))
                return found;
        var made = new Var<T>(name, default!);
        list.Add(made);
        return made;
    }
}
