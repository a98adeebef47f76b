using System.Runtime.InteropServices;

namespace Dunefall.Engine.Drawing;

/// <summary>Tells renderers when a camera begins or ceases to see them.</summary>
public static class Visibility
{
    static readonly List<Renderer> changed = [];
    static List<Frustum> views = [];
    static List<Frustum> former = [];

    /// <summary>Updates which renderers are seen. A renderer that hasn't moved is only tested again after the cameras
    /// have moved far enough to change the result.</summary>
    internal static void Refresh()
    {
        float shift = FindViews();
        changed.Clear();
        var all = Renderer.All;
        var sights = Renderer.Sights;
        for (int i = 0; i < all.Length; i++)
        {
            ref var sight = ref sights[i];
            if (sight.IsKnown && (sight.Margin -= shift) > 0)
                continue;
            if (!sight.IsKnown)
                (sight.Box, sight.IsKnown) = (all[i].Bounds, all[i].IsFirm);
            float depth = Depth(sight.Box);
            sight.Margin = Math.Abs(depth);
            if (depth >= 0 != sight.IsSeen)
                changed.Add(all[i]);
        }
        foreach (var renderer in changed)
            if (renderer.IsActiveAndEnabled)
                renderer.See(!renderer.IsVisible);
    }

    /// <summary>Returns how far the cameras' views have moved at most since the last frame, in metres. Returns infinity
    /// if a camera has turned, appeared or disappeared.</summary>
    static float FindViews()
    {
        (views, former) = (former, views);
        views.Clear();
        foreach (var camera in Camera.All)
            if (camera.showsWorld)
                views.Add(camera.Frustum);
        if (views.Count != former.Count)
            return float.PositiveInfinity;
        float most = 0;
        for (int i = 0; i < views.Count; i++)
            most = MathF.Max(most, views[i].Shift(former[i]));
        return most;
    }

    /// <summary>Returns how far the box reaches into the view that sees most of it, in metres.</summary>
    static float Depth(in Bounds box)
    {
        float most = float.NegativeInfinity;
        foreach (ref readonly var view in CollectionsMarshal.AsSpan(views))
            most = MathF.Max(most, view.Depth(box));
        return most;
    }
}
