using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Upgrades.Missing;

namespace Dunefall.Game.Spare.Quests.Actions;

/// <summary>Offers the player help with missing resources from the end of this step on.</summary>
public sealed class EnableGetResource : GameAction
{
    public override void OnStartAction(SceneObject owner) { }

    public override void FireAction() => GetResourceTransitionButton.IsActivated = true;
}
