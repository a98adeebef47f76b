using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// <summary>Switches a whole tree of objects on or off: components are created and enabled in execution order,
/// ties depth first.</summary>
internal static class Activation
{
    /// <summary>Lists to use again. Several are in use at a time, when one switch leads to the next.</summary>
    static readonly Stack<List<(Component component, int place)>> idle = [];

    public static void Activate(SceneObject root)
    {
        var waiting = TakeList();
        Mark(root, waiting);
        Enable(waiting);
    }

    /// <summary>Several trees at once, as when a scene begins: one order for all of them.</summary>
    public static void Activate(IReadOnlyList<SceneObject> roots)
    {
        var waiting = TakeList();
        foreach (var root in roots)
            Mark(root, waiting);
        Enable(waiting);
    }

    public static void Deactivate(SceneObject root)
    {
        var stopping = TakeList();
        Unmark(root, stopping);
        foreach (var (component, _) in stopping)
        {
            // One of those before it may have brought it back to life.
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

    static void Mark(SceneObject one, List<(Component, int)> waiting)
    {
        if (!one.ActiveSelf || one.IsActive)
            return;
        one.MarkActive(true);
        for (int i = 0; i < one.Components.Count; i++)
            waiting.Add((one.Components[i], waiting.Count));
        foreach (var child in one.transform.Children)
            Mark(child.sceneObject, waiting);
    }

    static void Unmark(SceneObject one, List<(Component, int)> stopping)
    {
        if (!one.IsActive)
            return;
        one.MarkActive(false);
        for (int i = 0; i < one.Components.Count; i++)
            stopping.Add((one.Components[i], stopping.Count));
        foreach (var child in one.transform.Children)
            Unmark(child.sceneObject, stopping);
    }
}
