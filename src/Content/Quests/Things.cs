namespace Dunefall.Content.Quests;

/// <summary>Finds the scene objects of a place by name, for the story.</summary>
public sealed class Things
{
    readonly Dictionary<string, List<SceneObject>> byName = [];

    public Things(SceneObject place) => List(place);

    /// <summary>Returns the first object with a name. Throws a <see cref="KeyNotFoundException"/> if there is
    /// none.</summary>
    public SceneObject this[string name] => Named(name)[0];

    /// <summary>Returns the first component of a type on an object with a name. Throws a
    /// <see cref="KeyNotFoundException"/> if there is none.</summary>
    public T Get<T>(string name, Predicate<T>? fits = null) where T : class
    {
        var found = new List<T>();
        foreach (var thing in Named(name))
        {
            thing.Collect(found);
            if (found.Find(one => fits?.Invoke(one) != false) is { } first)
                return first;
        }
        throw new KeyNotFoundException($"There is no {typeof(T).Name} on an object \"{name}\"");
    }

    List<SceneObject> Named(string name) =>
        byName.TryGetValue(name, out var things)
            ? things
            : throw new KeyNotFoundException($"There is no object \"{name}\"");

    void List(SceneObject thing)
    {
        if (!byName.TryGetValue(thing.name, out var namesakes))
            byName[thing.name] = namesakes = [];
        namesakes.Add(thing);
        foreach (var child in thing.transform.Children)
            List(child.sceneObject);
    }
}
