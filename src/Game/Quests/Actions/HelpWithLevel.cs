using Dunefall.Engine.Scenes;
using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.Actions;

/// <summary>From this step on the player may be helped to pay for a level. Who comes across its price earlier has
/// better things to do.</summary>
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
