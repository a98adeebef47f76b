using Dunefall.Game.Upgrades.Missing;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Offers the player help with missing resources from the end of this step on. Not used by the village
/// yet.</summary>
public sealed class EnableGetResource : GameAction
{
    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction() => GetResourceTransitionButton.IsActivated = true;
}
