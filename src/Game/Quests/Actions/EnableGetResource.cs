using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Missing;

namespace Dunefall.Game.Quests.Actions;

/// <summary>From here on the player is helped with what is missing.</summary>
public sealed class EnableGetResource : GameAction
{
    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction() => GetResourceTransitionButton.IsActivated = true;
}
