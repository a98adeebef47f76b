using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Spare.Player.Mining;

/// <summary>Reports when all resources below this object are felled. Connect both events to the same handler: the order
/// of loading decides which of them reports a group that was cleared in an earlier game.</summary>
public sealed class ResourcesGroup : Component
{
    List<ExtractableResource> resources = [];

    /// <summary>Raised at the start; true if all resources are already felled.</summary>
    public event Action<bool>? OnGroupInit;
    public event Action? OnGroupCompleted;

    protected override void OnStart()
    {
        resources = GetAllInChildren<ExtractableResource>();
        OnGroupInit?.Invoke(AreAllFelled());
        foreach (var resource in resources)
            resource.onFelled += OnResourceExtracted;
    }

    public void OnResourceExtracted(ExtractableResource res)
    {
        if (AreAllFelled())
            OnGroupCompleted?.Invoke();
    }

    /// <summary>Resources that are gone for good still count as felled.</summary>
    bool AreAllFelled() => resources.TrueForAll(static one => one.IsFelled());
}
