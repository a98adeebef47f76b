using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Closes a way or a spot for a step and opens it afterwards, or the other way round.</summary>
public sealed class Control_Collider : GameAction
{
    public required Collider collider;
    public bool stateOnStart;
    public bool stateOnFire;

    public override void OnStartAction(SceneObject owner) => collider.Enabled = stateOnStart;

    public override void FireAction() => collider.Enabled = stateOnFire;
}
