namespace Dunefall.Game.Quests.Actions;

/// <summary>Switches a component on or off at the end of a step.</summary>
public sealed class SetActiveComponent : GameAction
{
    public required Component component;
    public bool state = true;

    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction() => component.Enabled = state;
}
