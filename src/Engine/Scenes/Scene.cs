namespace Dunefall.Engine.Scenes;

/// <summary>Root objects that begin and end together.</summary>
public sealed class Scene(string name, int index = -1)
{
    readonly List<SceneObject> roots = [];

    public string Name { get; } = name;

    /// <summary>Position in the list of scenes, or −1 if the scene isn't on it.</summary>
    public int Index { get; } = index;

    public IReadOnlyList<SceneObject> Roots => roots;

    internal bool IsEnding { get; private set; }

    public SceneObject Add(SceneObject root)
    {
        roots.Add(root);
        root.EnterScene(this);
        return root;
    }

    /// <summary>Returns the first active component of this class or interface, searching depth first.</summary>
    public T? Find<T>(bool includeInactive = false) where T : class
    {
        for (int i = 0; i < roots.Count; i++)
            if (roots[i].GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        for (int i = 0; i < roots.Count; i++)
            roots[i].CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Returns the first object with this name, active or not, or null if there is none.</summary>
    public SceneObject? FindObject(string name) => FindObject(one => one.name == name);
    public SceneObject? FindTagged(string tag) => FindObject(one => one.IsActive && one.tag == tag);

    /// <summary>Adds all objects at once, so that one creation order applies to the whole scene.</summary>
    internal void Begin(IReadOnlyList<SceneObject> composed)
    {
        foreach (var root in composed)
        {
            roots.Add(root);
            root.SpreadScene(this);
        }
        Activation.Activate(composed);
    }

    internal void End()
    {
        IsEnding = true;
        while (roots.Count > 0)
        {
            var root = roots[0];
            roots.RemoveAt(0);
            root.End();
        }
    }

    internal void Keep(SceneObject root) => SceneManager.Keep(root);
    internal void Remember(SceneObject root) => roots.Add(root);
    internal void Forget(SceneObject root) => roots.Remove(root);
    internal int IndexOf(SceneObject root) => roots.IndexOf(root);

    internal void Move(SceneObject root, int place)
    {
        if (roots.Remove(root))
            roots.Insert(Math.Clamp(place, 0, roots.Count), root);
    }

    SceneObject? FindObject(Predicate<SceneObject> matches)
    {
        foreach (var root in roots)
            if (FindObject(root, matches) is { } found)
                return found;
        return null;
    }

    static SceneObject? FindObject(SceneObject one, Predicate<SceneObject> matches)
    {
        if (matches(one))
            return one;
        foreach (var child in one.transform.Children)
            if (FindObject(child.sceneObject, matches) is { } found)
                return found;
        return null;
    }
}
