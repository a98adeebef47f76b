using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Gives the hero back the tool that he held before a <see cref="Player_SetEqupment"/>, after a short
/// delay.</summary>
public sealed class Player_ExecuteEqupment : Player_SetEqupment
{
    const float SecondsBeforeReturn = 1;

    protected override void Wear() => equipment?.DelayCall(SecondsBeforeReturn, () => equipment.PopEquipment(item));
}
