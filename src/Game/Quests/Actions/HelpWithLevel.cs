using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Lets the game help the player to pay for an upgrade from this step on. Before it, he has more important
/// things to do, even if he comes across the price.</summary>
public sealed class HelpWithLevel : GameAction
{
    readonly UpgradePanel panel;
    readonly int level;

    public HelpWithLevel(UpgradePanel panel, int level)
    {
        this.panel = panel;
        this.level = level;
        panel.foretold.Add(level);
    }

    public override void OnStartAction(SceneObject owner) => panel.foretold.Remove(level);

    public override void FireAction() => panel.foretold.Remove(level);
}
