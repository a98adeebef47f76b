using System.Collections;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>A thing in the world: a name, a pose, components and children. Scenes and templates compose it with
/// collection initialisers. Nothing on it runs until it is active and part of a scene.</summary>
public sealed class SceneObject : EngineObject, IEnumerable
{
    readonly List<Component> components = new(4);
    bool active;

    public string name;
    public string tag;
    public int layer;

    public Transform transform { get; }

    /// <summary>True while the object and all its ancestors are switched on and part of a scene.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The object's own switch, whatever its ancestors are. False once the object is destroyed.</summary>
    public bool ActiveSelf => active && !IsDestroyed;

    /// <summary>The scene that the object belongs to; null until it is added to one.</summary>
    public Scene? Scene { get; private set; }

    public SceneObject? Parent => transform.Parent?.sceneObject;
    public IReadOnlyList<Component> Components => components;

    public SceneObject(string name = "Object", Vector3 at = default, float yaw = 0, float scale = 1,
        string tag = "", int layer = 0, bool active = true, Transform? transform = null)
    {
        this.name = name;
        this.tag = tag;
        this.layer = layer;
        this.active = active;
        this.transform = transform ?? new Transform();
        Put(this.transform);
        if (transform is null)
        {
            this.transform.LocalPosition = at;
            this.transform.LocalEulerAngles = new Vector3(0, yaw, 0);
            this.transform.LocalScale = new Vector3(scale);
        }
    }

    /// <summary>Names of all objects from the root down to this one, joined by "/".</summary>
    public string Path => Parent is { } parent ? parent.Path + "/" + name : name;

    public void Add(Component component)
    {
        Put(component);
        if (!IsActive)
            return;
        component.Create();
        component.Enable();
    }

    public void Add(SceneObject child) => child.transform.SetParent(transform, keepWorldPose: false);

    /// <summary>Adds components and child objects in the given order.</summary>
    public void Add(params System.ReadOnlySpan<EngineObject> parts)
    {
        foreach (var part in parts)
            if (part is Component component)
                Add(component);
            else
                Add((SceneObject)part);
    }

    public T AddComponent<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public void SetActive(bool value)
    {
        if (active == value)
            return;
        active = value;
        RefreshActivity();
    }

    /// <summary>Destroys the object at the end of this frame, or after <c>delay</c> seconds of scaled time.</summary>
    public void Destroy(float delay = 0) => Destruction.Request(this, delay);

    /// <summary>Moves the object to the root and keeps it when the scene changes.</summary>
    public void KeepAcrossScenes()
    {
        transform.SetParent(null);
        Scene?.Keep(this);
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed)
                return found;
        return null;
    }

    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive)
            ExpectScene<T>();
        for (var one = this; one is not null; one = one.Parent)
            if ((includeInactive || one.IsActive) && one.Get<T>() is { } found)
                return found;
        return null;
    }

    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
        {
            ExpectScene<T>();
            return null;
        }
        if (Get<T>() is { } own)
            return own;
        foreach (var child in transform.Children)
            if (child.sceneObject.GetInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Adds all matching components of this object and everything below it to
    /// the caller's list, depth first.</summary>
    public void CollectInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
        {
            ExpectScene<T>();
            return;
        }
        Collect(found);
        foreach (var child in transform.Children)
            child.sceneObject.CollectInChildren(found, includeInactive);
    }

    public void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T one && !component.IsDestroyed)
                found.Add(one);
    }

    public override string ToString() => Path;

    IEnumerator IEnumerable.GetEnumerator() => components.GetEnumerator();

    /// <summary>Called when the object's parent, its scene or its own switch has changed.</summary>
    internal void RefreshActivity()
    {
        var scene = Parent is { } parent ? parent.Scene : Scene;
        bool now = active && scene is not null && !IsDestroyed && (Parent is null || Parent.IsActive);
        if (now == IsActive)
        {
            SpreadScene(scene);
            return;
        }
        if (now)
        {
            SpreadScene(scene);
            Activation.Activate(this);
        }
        else
        {
            Activation.Deactivate(this);
            SpreadScene(scene);
        }
    }

    internal void EnterScene(Scene scene)
    {
        SpreadScene(scene);
        RefreshActivity();
    }

    internal void SpreadScene(Scene? scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        foreach (var child in transform.Children)
            child.sceneObject.SpreadScene(scene);
    }

    internal void MarkActive(bool value) => IsActive = value;

    internal void Forget(Component component) => components.Remove(component);

    /// <summary>Ends the object and everything below it, as at the end of a scene.</summary>
    internal void End()
    {
        if (IsDestroyed)
            return;
        if (IsActive)
            Activation.Deactivate(this);
        EndTree();
        transform.Detach();
    }

    void EndTree()
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] != transform)
                components[i].End();
        foreach (var child in transform.Children.ToArray())
            if (ReferenceEquals(child.Parent, transform))
                child.sceneObject.EndTree();
        transform.End();
        IsDestroyed = true;
        Scene = null;
        // A reference to a single ended object must not keep its whole scene in memory.
        components.Clear();
        transform.ForgetChildren();
    }

    /// <summary>Warns of a search for active components while the object is still being composed. Nothing is active by
    /// then, so the search finds nothing.</summary>
    void ExpectScene<T>()
    {
        if (Scene is null && !IsDestroyed)
            Log.Warning($"No {typeof(T).Name} is active before the object is part of a scene; search for inactive ones",
                this);
    }

    void Put(Component component)
    {
        component.AttachTo(this);
        components.Add(component);
    }
}
