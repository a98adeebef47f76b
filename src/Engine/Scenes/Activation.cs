using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>Switches an object on or off together with everything below it. Components are created and enabled in
/// execution order; those with the same order, parents before children.</summary>
internal static class Activation
{
    /// <summary>Empty lists that can be used again. Several can be in use at once, because switching one
    /// object on may switch on others.</summary>
    static readonly Stack<List<(Component component, int place)>> idle = [];

    public static void Activate(SceneObject root)
    {
        var waiting = TakeList();
        MarkActive(root, waiting);
        Enable(waiting);
    }

    /// <summary>Activates several trees of objects at once, as when a scene begins, with one
    /// execution order for all of them.</summary>
    public static void Activate(IReadOnlyList<SceneObject> roots)
    {
        var waiting = TakeList();
        foreach (var root in roots)
            MarkActive(root, waiting);
        Enable(waiting);
    }

    public static void Deactivate(SceneObject root)
    {
        var stopping = TakeList();
        MarkInactive(root, stopping);
        foreach (var (component, _) in stopping)
        {
            // A component that was switched off before may have switched this one on again.
            if (component.Enabled && component.sceneObject.IsActive)
                continue;
            component.Disable();
            Routines.StopAll(component);
        }
        GiveBack(stopping);
    }

    static void Enable(List<(Component component, int place)> waiting)
    {
        waiting.Sort(static (a, b) =>
        {
            int byOrder = a.component.Kind.Order.CompareTo(b.component.Kind.Order);
            return byOrder != 0 ? byOrder : a.place.CompareTo(b.place);
        });
        foreach (var (component, _) in waiting)
        {
            if (component.IsDestroyed || !component.sceneObject.IsActive)
                continue;
            component.Create();
            component.Enable();
        }
        GiveBack(waiting);
    }

    static List<(Component component, int place)> TakeList() => idle.TryPop(out var list) ? list : [];

    static void GiveBack(List<(Component component, int place)> list)
    {
        list.Clear();
        idle.Push(list);
    }

    static void MarkActive(SceneObject one, List<(Component, int)> waiting)
    {
        if (!one.ActiveSelf || one.IsActive)
            return;
        one.MarkActive(true);
        for (int i = 0; i < one.Components.Count; i++)
            waiting.Add((one.Components[i], waiting.Count));
        foreach (var child in one.transform.Children)
            MarkActive(child.sceneObject, waiting);
    }

    static void MarkInactive(SceneObject one, List<(Component, int)> stopping)
    {
        if (!one.IsActive)
            return;
        one.MarkActive(false);
        for (int i = 0; i < one.Components.Count; i++)
            stopping.Add((one.Components[i], stopping.Count));
        foreach (var child in one.transform.Children)
            MarkInactive(child.sceneObject, stopping);
    }
}
