using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>Raises an event in a new scene if a treasure was found before the scene began.</summary>
public sealed class ExpeditionTreasureEvent : Component
{
    public required ExpeditionTreasureType treasure;

    /// <summary>Real seconds between the beginning of the scene and the event.</summary>
    public float delay;

    public event Action? onComplete;

    protected override void OnCreate()
    {
        if (treasure.IsComplete)
            Tweening.CallAfter(delay, () => onComplete?.Invoke(), target: this);
    }
}
