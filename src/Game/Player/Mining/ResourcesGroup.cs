using System;
using System.Collections.Generic;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Player.Mining;

/// <summary>Tells when all the resources below it are felled. Wire both events to the same result: which of them
/// reports a group that was cleared earlier depends on the order of loading.</summary>
public sealed class ResourcesGroup : Component
{
    List<ExtractableResource> resources = [];

    /// <summary>At the start, with whether none stands.</summary>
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

    /// <summary>One that is gone for good counts as felled.</summary>
    bool AreAllFelled() => resources.TrueForAll(static one => one.IsFelled());
}
