using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Scenes;

/// Switches a whole tree of objects on or off: components are created and enabled in execution order,
/// ties depth first.
internal static class Activation
{
    public static void Activate(SceneObject root) => Activate([root]);

    /// Several trees at once, as when a scene begins: one order for all of them.
    public static void Activate(IReadOnlyList<SceneObject> roots)
    {
        var waiting = new List<(Component component, int place)>();
        foreach (var root in roots)
            Mark(root, waiting);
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
    }

    public static void Deactivate(SceneObject root)
    {
        var stopping = new List<Component>();
        Unmark(root, stopping);
        foreach (var component in stopping)
        {
            component.Disable();
            Routines.StopAll(component);
        }
    }

    static void Mark(SceneObject one, List<(Component, int)> waiting)
    {
        if (!one.ActiveSelf || one.IsActive)
            return;
        one.MarkActive(true);
        foreach (var component in one.Components)
            waiting.Add((component, waiting.Count));
        foreach (var child in one.transform.Children)
            Mark(child.sceneObject, waiting);
    }

    static void Unmark(SceneObject one, List<Component> stopping)
    {
        if (!one.IsActive)
            return;
        one.MarkActive(false);
        stopping.AddRange(one.Components);
        foreach (var child in one.transform.Children)
            Unmark(child.sceneObject, stopping);
    }
}
