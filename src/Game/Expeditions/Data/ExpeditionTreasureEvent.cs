using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>What a scene owes to a treasure that was found before it began.</summary>
public sealed class ExpeditionTreasureEvent : Component
{
    public required ExpeditionTreasureType treasure;

    /// <summary>In real seconds.</summary>
    public float delay;

    public event Action? onComplete;

    protected override void OnCreate()
    {
        if (treasure.IsComplete)
            Tweening.CallAnyway(delay, () => onComplete?.Invoke(), target: this);
    }
}
