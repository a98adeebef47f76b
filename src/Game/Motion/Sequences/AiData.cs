namespace Dunefall.Game.Motion.Sequences;

/// <summary>Data that all steps of a character share: parts of him, which are found by their class, and values that one
/// step leaves for another.</summary>
public sealed class AiData
{
    readonly List<object> list = [];

    /// <summary>A named value that several steps can read and change.</summary>
    public sealed class Var<T>(string? name, T value)
    {
        public string? name = name;
        public T value = value;
    }

    public void Add<T>(T value) where T : notnull => list.Add(value);
    public void AddVar<T>(T value, string name) => list.Add(new Var<T>(name, value));

    /// <summary>Returns the first object of this class. Throws if there is none.</summary>
    public T Get<T>()
    {
        foreach (object one in list)
            if (one is T found)
                return found;
        throw new KeyNotFoundException("Not found var " + typeof(T).Name);
    }

    /// <summary>Returns the first value of this type, or the first with this name. If there is none, it is
    /// created.</summary>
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
