using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Search;

public static class SearchFunctions
{
    /// <summary>Everything of that class that is active now, the nearest first.
    /// Distances and activity are looked at anew each time the result is gone through.</summary>
    public static IEnumerable<T> SearchAllClosestObjects<T>(SceneObject host) where T : Component
    {
        var all = SceneManager.FindAll<T>();
        return all.Where(static one => !one.IsDestroyed && one.sceneObject.IsActive)
            .OrderBy(one => Vector3.Distance(one.transform.Position, host.transform.Position));
    }
}
