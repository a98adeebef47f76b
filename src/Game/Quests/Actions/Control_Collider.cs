using Dunefall.Engine.Physics;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Switches a collider when the step begins and again when it ends, for example to close a path for the time
/// of the step.</summary>
public sealed class Control_Collider : GameAction
{
    public required Collider collider;
    public bool stateOnStart;
    public bool stateOnFire;

    public override void OnStartAction(SceneObject owner) => collider.Enabled = stateOnStart;

    public override void FireAction() => collider.Enabled = stateOnFire;
}
