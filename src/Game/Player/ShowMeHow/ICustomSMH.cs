using Dunefall.Engine.Running;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Player.ShowMeHow;

/// <summary>A hint that shows in its own way where to find an item or a villager, for example one that is only found on
/// journeys.</summary>
public interface ICustomSMH
{
    /// <summary>All hints in the running scenes.</summary>
    static List<ICustomSMH> AllSmh { get; } = [];

    bool isEnable { get; set; }
    SceneObject go { get; }

    /// <summary>Trades for which this hint can be shown.</summary>
    List<SMHType> type { get; }
    List<InventoryElement> items { get; }

    /// <summary>Object that the camera flies to after the hint; null if it stays where it is.</summary>
    SceneObject? focusTarget { get; }

    void OnAction(SMHType type, InventoryElement? item);

    static ICustomSMH() => ProcessState.OnReset(AllSmh.Clear);
}
