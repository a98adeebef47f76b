using System.Collections.Generic;
using System.Runtime.InteropServices;
using Dunefall.Engine.Mathematics;

namespace Dunefall.Engine.Drawing;

/// <summary>Tells renderers when a camera begins or ceases to see them.</summary>
public static class Visibility
{
    static readonly List<Frustum> views = [];
    static readonly List<Renderer> changed = [];

    internal static void Refresh()
    {
        views.Clear();
        foreach (var camera in Camera.All)
            if (camera.showsWorld)
                views.Add(camera.Frustum);
        changed.Clear();
        var all = Renderer.All;
        var sights = Renderer.Sights;
        for (int i = 0; i < all.Length; i++)
        {
            ref var sight = ref sights[i];
            if (!sight.IsKnown)
                (sight.Box, sight.IsKnown) = (all[i].Bounds, all[i].IsFirm);
            if (IsSeen(sight.Box) != sight.IsSeen)
                changed.Add(all[i]);
        }
        foreach (var renderer in changed)
            if (renderer.IsActiveAndEnabled)
                renderer.See(!renderer.IsVisible);
    }

    static bool IsSeen(in Bounds box)
    {
        foreach (ref readonly var view in CollectionsMarshal.AsSpan(views))
            if (view.Sees(box))
                return true;
        return false;
    }
}
