using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Takes a lent thing away from the hero when its time is over, and begins the wait for the next
/// one.</summary>
public sealed class RewardEquipmentItemLifetime : GameplayEffect, IMagnitudeApplicationWithCalculator
{
    Routine? countdown;
    GameplayRewardsService.GameplayRewardData? shared;

    /// <summary>Seconds for which the hero can use a thing that he was given without an offer.</summary>
    public float timer = 1;

    /// <summary>Which of the item's numbers multiplies <see cref="timer"/>.</summary>
    public VariableMagnitude timerMagnitude;
    public required EquipmentItem equipmentItem;
    public required GameplayRewardType rewardType;

    /// <summary>Seconds for which the hero can still use the thing.</summary>
    public float ReminedTime => shared?.AbilityTime ?? 0;

    public void ApplyMagnitudes(IMagnitudeCalculator calculator) => timer = calculator.Calc(timer, timerMagnitude);

    public override void Activate(GameplayAttributes attributes)
    {
        var node = attributes.Get<IDiNode>()!;
        shared = node.GetExternal<GameplayRewardsService>()!.GetSharedData(rewardType);
        if (!shared.IsUse)
            shared.AbilityTime = timer;
        countdown =
            attributes.StartRoutine(Run(node.Get<CharacterInventory>()!, node.Get<CharacterEquipment>()!, shared));
    }

    public override void Deactivate(GameplayAttributes attributes) => countdown?.Stop();

    IEnumerator<Wait> Run(CharacterInventory inventory, CharacterEquipment equipment,
        GameplayRewardsService.GameplayRewardData reward)
    {
        // The loop waits at least once, because the item's effects may still be starting and must not be removed then.
        do
        {
            reward.AbilityTime -= GameTime.deltaTime;
            yield return EquipmentItemLifetime.NextUse;
        }
        while (reward.IsUse);
        reward.AbilityTime = 0;
        equipment.RemoveEquipment(equipmentItem);
        inventory.Collection.Remove(equipmentItem, 1, "");
        reward.RunCooldown();
    }
}
