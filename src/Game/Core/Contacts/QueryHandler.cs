using System;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Contacts;

/// Looks again and again what is inside a shape, and tells it.
public abstract class QueryHandler<T> : Component
{
    const int Most = 256;

    static readonly T[] found = new T[Most];

    T[] buffer = [];
    double lastCastTimestamp;

    public LayerMask layers = LayerMask.All;

    /// Always tells the same array of <see cref="maxCapacity"/>; what is left over in it is older.
    public bool useNonAlloc;
    public int maxCapacity;

    /// Tells also that there is nothing.
    public bool returnNull;

    /// Seconds between two looks; 0 looks at every physics step.
    protected abstract float RefreshRate { get; }

    protected override void OnCreate()
    {
        if (useNonAlloc)
            buffer = new T[maxCapacity];
    }

    protected override void OnStep()
    {
        if (RefreshRate > 0)
        {
            if (lastCastTimestamp >= GameTime.time)
                return;
            lastCastTimestamp = GameTime.time + RefreshRate;
        }
        int count = Look(useNonAlloc ? buffer : found);
        if (count > 0)
            Tell(useNonAlloc ? buffer : found[..count]);
        else if (returnNull)
            Tell(null);
    }

    /// Answers how many there are.
    protected abstract int Look(Span<T> found);

    protected abstract void Tell(T[]? result);
}
