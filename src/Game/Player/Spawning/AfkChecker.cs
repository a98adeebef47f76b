using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Spawning;

/// <summary>Counts for how long the hero has been walking without a pause.</summary>
public sealed class AfkChecker : Component
{
    const float Limit = 30;

    GameplayAttributes atrrs = null!;

    /// <summary>In seconds.</summary>
    public float AFKTime { get; private set; }

    protected override void OnCreate() => atrrs = GetInParents<GameplayAttributes>(includeInactive: true)!;

    protected override void Update()
    {
        if (atrrs.HasTag(GameplayTag.CharacterIsMoving))
            UpdateAFKState();
        else
            ResetAfkState();
    }

    public bool IsAFK() => AFKTime > Limit;
    public void UpdateAFKState() => AFKTime += GameTime.deltaTime;
    public void ResetAfkState() => AFKTime = 0;
}
