using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player.Mining;

namespace Dunefall.Game.Spare.Player.Mining;

/// <summary>While enabled, keeps a hero who is already at work mining, so that he doesn't begin to dig sand.</summary>
public sealed class PlayerPriorityExtraction : Component
{
    const float DelaySeconds = 0.5f;

    public required BehaviourContainer container;

    GameplayAttributes Attributes => field ??= GetInParents<GameplayAttributes>(includeInactive: true)!;
    bool isPreferring;

    protected override void OnEnable() => UpdateState(true);
    protected override void OnDisable() => UpdateState(false);

    public void UpdateState(bool enable)
    {
        if (enable == isPreferring || (enable && !CanTakeOver))
            return;
        isPreferring = enable;
        container.GetBehaviour<ExtractionBehaviour>()?.SetDelayExtraction(enable ? DelaySeconds : 0);
        if (enable)
            Attributes.AddTag(GameplayTag.DiggingSand_LockDigging);
        else
            Attributes.RemoveTag(GameplayTag.DiggingSand_LockDigging);
    }

    bool CanTakeOver =>
        Attributes.HasTag(GameplayTag.CharacterInAction) && !Attributes.HasTag(GameplayTag.DiggingSand_LockDigging);
}
