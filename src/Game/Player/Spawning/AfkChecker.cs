using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Spawning;

/// <summary>Counts for how long the hero has walked without a pause, to notice a player who has left the game
/// running.</summary>
public sealed class AfkChecker : Component
{
    const float LimitSeconds = 30;

    GameplayAttributes Attrs => field ??= GetInParents<GameplayAttributes>(includeInactive: true)!;

    /// <summary>Seconds for which the hero has walked without a pause.</summary>
    public float AFKTime { get; private set; }

    protected override void Update()
    {
        if (Attrs.HasTag(GameplayTag.CharacterIsMoving))
            UpdateAFKState();
        else
            ResetAfkState();
    }

    public bool IsAFK() => AFKTime > LimitSeconds;
    public void UpdateAFKState() => AFKTime += GameTime.deltaTime;
    public void ResetAfkState() => AFKTime = 0;
}
