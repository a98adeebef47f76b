namespace Dunefall.Game.Quests.Actions;

/// <summary>Runs code of the scene at the beginning and at the end of a step.</summary>
public sealed class CustomAction : GameAction
{
    public Action? onActionStart;
    public Action? onActionFire;

    public override void OnStartAction(SceneObject owner) => onActionStart?.Invoke();

    public override void FireAction() => onActionFire?.Invoke();
}
