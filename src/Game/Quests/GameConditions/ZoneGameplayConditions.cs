using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

public static class ZoneGameplayConditions
{
    /// <summary>A quarter of the village is opened.</summary>
    public sealed class OnOpen : Condition
    {
        public required ZoneGameplay zoneGameplay;

        public override void InitCondition(SceneObject owner) => zoneGameplay.OnOpen += CompleteCondition;
    }
}
