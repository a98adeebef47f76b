using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Expeditions.Data;

/// What a scene owes to a treasure that was found before it began.
public sealed class ExpeditionTreasureEvent : Component
{
    public required ExpeditionTreasureType treasure;

    /// In real seconds.
    public float delay;

    public event Action? onComplete;

    protected override void OnCreate()
    {
        if (treasure.IsComplete)
            Tweening.CallAnyway(delay, () => onComplete?.Invoke(), target: this);
    }
}
