using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Gives the hero back what he held before a <see cref="Player_SetEqupment"/>, a moment later.</summary>
public sealed class Player_ExecuteEqupment : Player_SetEqupment
{
    const float SecondsToKeep = 1;

    protected override void Wear() => equipment?.DelayCall(SecondsToKeep, () => equipment.PopEquipment(item));
}
