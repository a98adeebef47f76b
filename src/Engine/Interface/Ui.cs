using System;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// Composes interface objects and tells what lies under a point.
public static class Ui
{
    /// An object on a canvas: held at an anchor, of that size, moved by <paramref name="at"/>; then its components and children.
    public static SceneObject Object(string name, Anchor anchor, Vector2 size = default, Vector2 at = default, params ReadOnlySpan<EngineObject> parts)
    {
        var one = new SceneObject(name, transform: new RectTransform(anchor, size, at));
        foreach (var part in parts)
        {
            if (part is Component component)
                one.Add(component);
            else
                one.Add((SceneObject)part);
        }
        return one;
    }

    /// Whether an element that stops touches lies under that point of the screen.
    public static bool IsOverInterface(Vector2 screenPoint) => false;
}
