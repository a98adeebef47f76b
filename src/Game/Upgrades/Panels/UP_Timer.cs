using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Panels;

/// Makes every level of its panel wait for the level's time.
public sealed class UP_Timer : Component
{
    public required ProcessTimer ProcessTimer;
}
