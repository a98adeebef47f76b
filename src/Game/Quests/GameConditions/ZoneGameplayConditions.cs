using Dunefall.Game.Player.Zones;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

public static class ZoneGameplayConditions
{
    /// <summary>Reached when a quarter of the village has been opened.</summary>
    public sealed class OnOpen : Condition
    {
        public required ZoneGameplay zoneGameplay;

        public override void InitCondition(SceneObject owner) => zoneGameplay.OnOpen += CompleteCondition;
    }
}
