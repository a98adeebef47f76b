using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Core.Pools;

/// <summary>An object on loan from a pool, such as a pickup. It goes back to the pool instead of being destroyed, and
/// keeps the values of its fields, so set all that matter each time you take one.</summary>
public class PoolObject : Component
{
    /// <summary>The pool to which the object returns. Without one, it is destroyed instead.</summary>
    public PoolInstance? PoolInstance { get; internal set; }

    /// <summary>Raised when the object next returns to its pool. All listeners are removed after that.</summary>
    public event Action? OnRecycle;

    /// <summary>Called each time the object is taken from its pool, before it is switched on.</summary>
    public virtual void OnGetFromPool() { }

    /// <summary>Returns the object to its pool after this many seconds of game time, unless it is switched off
    /// before.</summary>
    public void Recycle(float delay)
    {
        if (delay <= 0)
            Recycle();
        else
            this.DelayCall(delay, Recycle);
    }

    public void Recycle()
    {
        OnRecycle?.Invoke();
        OnRecycle = null;
        if (PoolInstance == null)
            sceneObject.Destroy();
        else
            PoolInstance!.Recycle(sceneObject);
    }

    public void Destroy() => Recycle();
}
