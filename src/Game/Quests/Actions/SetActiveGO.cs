namespace Dunefall.Game.Quests.Actions;

/// <summary>Shows or removes a scene object at the end of a step.</summary>
public sealed class SetActiveGO : GameAction
{
    public required SceneObject go;
    public bool state = true;

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction() => go.SetActive(state);
}
