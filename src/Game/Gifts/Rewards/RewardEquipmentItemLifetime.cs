using System.Collections.Generic;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Effects;
using Dunefall.Game.Inventory.Equipment;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>The hero has a lent thing until the time of its kind is over; then the next one is on its way.</summary>
public sealed class RewardEquipmentItemLifetime : GameplayEffect, IMagnitudeApplicationWithCalculator
{
    Routine? countdown;
    GameplayRewardsService.GameplayRewardData? shared;

    /// <summary>Seconds, times a number of the item, when it was given outright and not as an offer.</summary>
    public float timer = 1;
    public VariableMagnitude timerMagnitude;
    public required EquipmentItem equipmentItem;
    public required GameplayRewardType rewardType;

    /// <summary>Seconds that are left.</summary>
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
        // Never while the item's effects are still coming on.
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
