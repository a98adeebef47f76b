using System;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Core.Pools;

/// <summary>Something lent by a pool, such as a pickup: told to go away, it returns instead of being
/// destroyed.</summary>
public class PoolObject : Component
{
    /// <summary>None when no pool made it; then it is destroyed in the end.</summary>
    public PoolInstance? PoolInstance { get; internal set; }

    /// <summary>Once, when it next goes back. It keeps all its fields, so whoever takes one sets what it
    /// needs.</summary>
    public event Action? OnRecycle;

    /// <summary>Each time a pool lends it, before it is switched on.</summary>
    public virtual void OnGetFromPool() { }

    /// <summary>After that much scaled time, unless it is switched off before.</summary>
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
