using System.Linq;

namespace Dunefall.Game.Core.Search;

public static class SearchFunctions
{
    /// <summary>Returns all active components of this class, the nearest first. Each time the result is enumerated, it
    /// takes account of components that have moved or been switched off.</summary>
    public static IEnumerable<T> SearchAllClosestObjects<T>(SceneObject host) where T : Component
    {
        var all = SceneManager.FindAll<T>();
        return all.Where(static one => !one.IsDestroyed && one.sceneObject.IsActive)
            .OrderBy(one => Vector3.Distance(one.transform.Position, host.transform.Position));
    }
}
