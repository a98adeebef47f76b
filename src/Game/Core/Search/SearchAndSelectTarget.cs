using System.Linq;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Search;

/// <summary>Chooses the first object that a search finds. Selectors that share their targets never choose the same
/// object.</summary>
public sealed class SearchAndSelectTarget<T>(Func<IEnumerable<T>?> searchFunction, bool useSharedTargets)
    : ISelectTargetGo where T : Component
{
    static readonly List<T> _sharedTargets = [];

    static SearchAndSelectTarget() => ProcessState.OnReset(_sharedTargets.Clear);

    public T? TargetResource { get; set; }

    public SceneObject? TargetGO => TargetResource is { IsDestroyed: false } target ? target.sceneObject : null;

    /// <summary>Releases the old target and chooses a new one.</summary>
    public void Select()
    {
        if (!useSharedTargets)
        {
            TargetResource = searchFunction()?.FirstOrDefault();
            return;
        }
        if (TargetResource is { IsDestroyed: false } old)
        {
            _sharedTargets.Remove(old);
            TargetResource = null;
        }
        TargetResource = searchFunction()?.FirstOrDefault(IsFree);
        if (TargetResource is { } target)
            _sharedTargets.Add(target);
    }

    /// <summary>Returns true if the search finds an object that no selector has chosen, including this one.</summary>
    public bool HasAvailableTarget() => searchFunction()?.Any(IsFree) == true;

    public T2? GetTarget<T2>() where T2 : class => TargetResource as T2;

    static bool IsFree(T candidate) => !_sharedTargets.Contains(candidate);
}
