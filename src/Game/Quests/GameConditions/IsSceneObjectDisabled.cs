using Dunefall.Engine.Scenes;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// Something has gone.
public sealed class IsSceneObjectDisabled : Condition
{
    public required SceneObject watched;

    public override void Update()
    {
        if (!watched.ActiveSelf)
            CompleteCondition();
    }

    public override void ForceCompleteCondition() => watched.SetActive(false);
}
