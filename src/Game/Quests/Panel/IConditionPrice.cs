using Dunefall.Game.Upgrades.Panels;

namespace Dunefall.Game.Quests.Panel;

/// <summary>A condition that waits until the player has paid a price in the world.</summary>
public interface IConditionPrice
{
    UpgradePanel Price { get; }
}
