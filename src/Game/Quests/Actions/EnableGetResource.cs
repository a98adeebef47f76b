using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Missing;

namespace Dunefall.Game.Quests.Actions;

/// <summary>From this step on, the player is offered help with resources that he lacks.</summary>
public sealed class EnableGetResource : GameAction
{
    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction() => GetResourceTransitionButton.IsActivated = true;
}
