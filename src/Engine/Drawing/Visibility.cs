using System.Collections.Generic;

namespace Dunefall.Engine.Drawing;

/// Tells renderers when a camera begins or ceases to see them.
public static class Visibility
{
    static readonly List<Frustum> views = [];
    static readonly List<Renderer> asked = [];

    internal static void Refresh()
    {
        views.Clear();
        for (int i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i].showsWorld)
                views.Add(Camera.All[i].Frustum);
        asked.Clear();
        asked.AddRange(Renderer.All);
        foreach (var renderer in asked)
            if (renderer.IsActiveAndEnabled)
                renderer.See(IsSeen(renderer));
    }

    static bool IsSeen(Renderer renderer)
    {
        var bounds = renderer.Bounds;
        foreach (var view in views)
            if (view.Sees(bounds))
                return true;
        return false;
    }
}
