using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when the hero comes close enough to a lock in the world for its card to open.</summary>
public sealed class OnUIModuleShow : Condition, ConditionTutorial.IConditionTutorial
{
    public required UIConditionModule module;

    /// <summary>Accepts a lock that is already gone.</summary>
    public bool completeCheck = true;

    public override void InitCondition(SceneObject owner)
    {
        if (completeCheck && !module.sceneObject.IsActive)
            CompleteCondition();
        module.OnShow += CompleteCondition;
    }

    public override void OnDisable() => module.OnShow -= CompleteCondition;

    public void ShowTutorial() => CameraStaticService.ShowTutorCamera(module.transform);
}
