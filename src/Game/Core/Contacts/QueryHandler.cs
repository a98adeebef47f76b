using System;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Contacts;

/// <summary>Looks again and again what is inside a shape, and tells it.</summary>
public abstract class QueryHandler<T> : Component
{
    const int Most = 256;

    static readonly T[] found = new T[Most];

    T[] buffer = [];
    double lastCastTimestamp;

    public LayerMask layers = LayerMask.All;

    /// <summary>Always tells the same array of <see cref="maxCapacity"/>; what is left over in it is older.</summary>
    public bool useNonAlloc;
    public int maxCapacity;

    /// <summary>Tells also that there is nothing.</summary>
    public bool returnNull;

    /// <summary>Seconds between two looks; 0 looks at every physics step.</summary>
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

    /// <summary>Answers how many there are.</summary>
    protected abstract int Look(Span<T> found);

    protected abstract void Tell(T[]? result);
}
