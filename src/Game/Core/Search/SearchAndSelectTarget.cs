using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Search;

/// <summary>Chooses the first object that a search finds. Selectors that share their targets never choose the same
/// object.</summary>
public sealed class SearchAndSelectTarget<T>(Func<IEnumerable<T>?> searchFunction, bool useSharedTargets)
    : ISelectTargetGo where T : Component
{
    static readonly List<T> _sharedTargets = [];

    static SearchAndSelectTarget() => ProcessState.OnReset(_sharedTargets.Clear);

    public T? TargetResource { get; private set; }

    public SceneObject? TargetGO =>
        TargetResource is { IsDestroyed: false, sceneObject.IsActive: true } target ? target.sceneObject : null;

    /// <summary>Releases the old target and chooses a new one.</summary>
    public void Select()
    {
        Release();
        TargetResource = searchFunction()?.FirstOrDefault(one => !useSharedTargets || IsFree(one));
        if (TargetResource is not { } target)
            return;
        target.Get<PoolObject>()?.OnRecycle += Release;
        if (useSharedTargets)
            _sharedTargets.Add(target);
    }

    /// <summary>Returns true if the search finds an object that no selector has chosen, including this one.</summary>
    public bool HasAvailableTarget() => searchFunction()?.Any(IsFree) == true;

    public T2? GetTarget<T2>() where T2 : class => TargetResource as T2;

    static bool IsFree(T candidate) => !_sharedTargets.Contains(candidate);

    /// <summary>Forgets the target. This also happens when the target returns to its pool, because the pool may lend
    /// the same object again for another place.</summary>
    void Release()
    {
        if (TargetResource is not { } target)
            return;
        TargetResource = null;
        target.Get<PoolObject>()?.OnRecycle -= Release;
        if (useSharedTargets)
            _sharedTargets.Remove(target);
    }
}
