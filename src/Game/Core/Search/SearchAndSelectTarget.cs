using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Search;

/// <summary>Chooses the first object that a search finds. Selectors that share their targets never choose the same
/// object.</summary>
public sealed class SearchAndSelectTarget<T>(Func<IEnumerable<T>?> searchFunction, bool useSharedTargets)
    : ISelectTargetGo where T : Component
{
    static readonly List<T> sharedTargets = [];

    static SearchAndSelectTarget() => ProcessState.OnReset(sharedTargets.Clear);

    /// <summary>The chosen object. It is forgotten when it returns to its pool, because the pool may lend the same
    /// object again for another place.</summary>
    public T? TargetResource
    {
        get;
        set
        {
            field?.Get<PoolObject>()?.OnRecycle -= Release;
            field = value;
            field?.Get<PoolObject>()?.OnRecycle += Release;
        }
    }

    public SceneObject? TargetGO => TargetResource is { IsDestroyed: false } target ? target.sceneObject : null;

    /// <summary>Releases the old target and chooses a new one.</summary>
    public void Select()
    {
        Release();
        TargetResource = searchFunction()?.FirstOrDefault(one => !useSharedTargets || IsFree(one));
        if (useSharedTargets && TargetResource is { } target)
            sharedTargets.Add(target);
    }

    /// <summary>Returns true if the search finds an object that no selector has chosen, including this one.</summary>
    public bool HasAvailableTarget() => searchFunction()?.Any(IsFree) == true;

    public T2? GetTarget<T2>() where T2 : class => TargetResource as T2;

    static bool IsFree(T candidate) => !sharedTargets.Contains(candidate);

    void Release()
    {
        if (useSharedTargets && TargetResource is { } target)
            sharedTargets.Remove(target);
        TargetResource = null;
    }
}
