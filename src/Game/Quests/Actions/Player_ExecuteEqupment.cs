using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Gives the hero back the tool that he held before a <see cref="Player_SetEqupment"/>, after a short delay.
/// Not used by the village yet.</summary>
public sealed class Player_ExecuteEqupment : Player_SetEqupment
{
    const float SecondsBeforeReturn = 1;

    protected override void Wear() => equipment?.DelayCall(SecondsBeforeReturn, () => equipment.PopEquipment(item));
}
