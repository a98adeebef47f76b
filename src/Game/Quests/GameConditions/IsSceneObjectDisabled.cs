using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.GameConditions;

/// <summary>Reached when a scene object has been switched off.</summary>
public sealed class IsSceneObjectDisabled : Condition, IConditionPlace
{
    public required SceneObject watched;

    /// <summary>The fire in which the object burns until the hero puts it out. Null if it doesn't burn.</summary>
    public PutOutObject? fire;

    public override void Update()
    {
        if (!watched.ActiveSelf)
            CompleteCondition();
    }

    public Place? Place => fire?.Spot ?? watched.transform;

    public override void ForceCompleteCondition() => watched.SetActive(false);
}
