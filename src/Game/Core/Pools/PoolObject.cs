using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Core.Pools;

/// Something lent by a pool, such as a pickup: told to go away, it returns instead of being destroyed.
public class PoolObject : Component
{
    /// None when no pool made it; then it is destroyed in the end.
    public PoolInstance? PoolInstance { get; internal set; }

    /// Once, when it next goes back. It keeps all its fields, so whoever takes one sets what it needs.
    public event Action? OnRecycle;

    /// Each time a pool lends it, before it is switched on.
    public virtual void OnGetFromPool() { }

    /// After that much scaled time, unless it is switched off before.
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
