using Dunefall.Game.Quests.Actions;

namespace Dunefall.Content.Quests;

/// <summary>Runs an effect as a whole, at the moment that its list names. By themselves, some actions do a part of
/// their work as soon as the step begins.</summary>
sealed class AtOnce(GameAction effect) : GameAction
{
    SceneObject step = null!;

    public override void OnAwakeAction(SceneObject owner)
    {
        effect.conditionValidator = conditionValidator;
        effect.OnAwakeAction(owner);
    }

    public override void OnStartAction(SceneObject owner) => step = owner;

    public override void FireAction()
    {
        effect.OnStartAction(step);
        effect.FireAction();
    }
}
