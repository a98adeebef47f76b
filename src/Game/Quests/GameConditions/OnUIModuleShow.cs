using Dunefall.Engine.Scenes;
using Dunefall.Game.Player.View;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Locks;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>The player has come so near to a lock in the world that its card has opened.</summary>
public sealed class OnUIModuleShow : Condition, ConditionTutorial.IConditionTutorial
{
    public required UIConditionModule module;

    /// <summary>One that isn't there any more counts as seen.</summary>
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
