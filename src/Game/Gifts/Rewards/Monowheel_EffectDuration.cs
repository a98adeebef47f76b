/*
 * Chooses between two duration magnitudes of an equipment item by the monowheel gift's saved use
 * count, and leaves any other owner to the base calculation.
 */
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Equipment;
using static Dunefall.Game.Inventory.Attributes.VariableMagnitude;

namespace Dunefall.Game.Gifts.Rewards;

/// <summary>Gives the player's first ride on the monowheel a duration of its own.</summary>
public sealed class Monowheel_EffectDuration : MagnitudeModificator
{
    public override float Calculate(int level, object owner)
    {
        if (owner is not EquipmentItem item)
            return base.Calculate(level, owner);
        // GameplayRewardData.Use raises UseCount, so from 1 on the ordinary duration applies;
        // without the service, the ride counts as the first.
        bool isFirst = DiNodeExternal.Get<GameplayRewardsService>() is not { } rewards
            || rewards.GetSharedData(GameplayRewardType.Monowheel).UseCount == 0;
        return item.GetMagnitude(level, isFirst ? GameplayReward_EffectDurationFirst : GameplayReward_EffectDuration,
            useModificators: false);
    }
}
