using System;
using System.Collections.Generic;
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Search;

/// <summary>Takes the best of what a search finds. Those who share their targets never take the same one.</summary>
public sealed class SearchAndSelectTarget<T>(Func<IEnumerable<T>?> searchFunction, bool useSharedTargets)
    : ISelectTargetGo where T : Component
{
    static readonly List<T> _sharedTargets = [];

    static SearchAndSelectTarget() => ProcessState.OnReset(_sharedTargets.Clear);

    public T? TargetResource { get; set; }

    public SceneObject? TargetGO => TargetResource is { IsDestroyed: false } target ? target.sceneObject : null;

    /// <summary>Lets go of the old one first.</summary>
    public void Select()
    {
        if (!useSharedTargets)
        {
            TargetResource = searchFunction()?.FirstOrDefault();
            return;
        }
        if (TargetResource is { IsDestroyed: false } old)
        {
            _sharedTargets.Remove(old);
            TargetResource = null;
        }
        TargetResource = searchFunction()?.FirstOrDefault(IsFree);
        if (TargetResource is { } target)
            _sharedTargets.Add(target);
    }

    /// <summary>What anybody has taken doesn't count, nor does one's own target.</summary>
    public bool HasAvailableTarget() => searchFunction()?.Any(IsFree) == true;

    public T2? GetTarget<T2>() where T2 : class => TargetResource as T2;

    static bool IsFree(T candidate) => !_sharedTargets.Contains(candidate);
}
