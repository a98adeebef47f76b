using Dunefall.Engine.Running;

namespace Dunefall.Game.Spare.Core.Contacts;

/// <summary>Searches a shape again and again, and reports the colliders that are inside it or in its way.</summary>
public abstract class QueryHandler<T> : Component
{
    const int MaxResults = 256;

    static readonly T[] found = new T[MaxResults];

    T[] buffer = [];
    double lastCastTimestamp;

    public LayerMask layers = LayerMask.All;

    /// <summary>Reports the same array of <see cref="maxCapacity"/> elements each time, to save memory. Elements behind
    /// the new results are left over from earlier searches.</summary>
    public bool useNonAlloc;
    public int maxCapacity;

    /// <summary>Reports null if a search has found nothing. Otherwise such a search isn't reported.</summary>
    public bool returnNull;

    /// <summary>Seconds between two searches. With 0, the shape is searched in every physics step.</summary>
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

    /// <summary>Fills <paramref name="found"/> and returns the number of results.</summary>
    protected abstract int Look(Span<T> found);

    protected abstract void Tell(T[]? result);
}
