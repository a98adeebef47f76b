/*
 * Turns a delay for ExtractionBehaviour and a tag that locks digging on and off together. Enabling
 * and disabling the component both lead to UpdateState, and isPreferring remembers whether the
 * change is in force.
 */
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Mining;

/// <summary>While it is on, a hero who is at work mines on and doesn't begin to dig.</summary>
public sealed class PlayerPriorityExtraction : Component
{
    const float Delay = 0.5f;

    public required BehaviourContainer container;

    GameplayAttributes attributes = null!;
    bool isPreferring;

    protected override void OnCreate() => attributes = GetInParents<GameplayAttributes>(includeInactive: true)!;
    protected override void OnEnable() => UpdateState(true);
    protected override void OnDisable() => UpdateState(false);

    public void UpdateState(bool enable)
    {
        // Takes over only if the hero is in action and the lock isn't set yet. After a refusal
        // isPreferring stays false, so switching off doesn't remove a tag that was added
        // elsewhere.
        if (enable == isPreferring || (enable && !CanTakeOver))
            return;
        isPreferring = enable;
        container.GetBehaviour<ExtractionBehaviour>()?.SetDelayExtraction(enable ? Delay : 0);
        if (enable)
            attributes.AddTag(GameplayTag.DiggingSand_LockDigging);
        else
            attributes.RemoveTag(GameplayTag.DiggingSand_LockDigging);
    }

    bool CanTakeOver =>
        attributes.HasTag(GameplayTag.CharacterInAction) && !attributes.HasTag(GameplayTag.DiggingSand_LockDigging);
}
