using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a scene object has been switched off.</summary>
public sealed class IsSceneObjectDisabled : Condition, IConditionPlace
{
    public required SceneObject watched;

    public override void Update()
    {
        if (!watched.ActiveSelf)
            CompleteCondition();
    }

    public Place? Place => watched.transform;

    public override void ForceCompleteCondition() => watched.SetActive(false);
}
