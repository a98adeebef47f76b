using Dunefall.Engine.Interface;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>A lock: a condition that must be met before a level can be paid for, and how a panel shows it.</summary>
public interface IUP_Condition
{
    string nameCondition { get; }
    string localizationKey { get; }

    /// <summary>The number that the lock asks for, or −1 for none.</summary>
    float floatValue { get; }
    string stringValue { get; }
    Sprite? icon { get; }
    Func<bool> condition { get; }

    /// <summary>Finds what the lock asks about in the current scene.</summary>
    void Init();

    /// <summary>What the search button shows the player: an item or a panel. Null for neither.</summary>
    object? linkObject { get; set; }

    /// <summary>What the search button shows the player if <see cref="linkObject"/> is null.</summary>
    SMHType customSMH { get; set; }

    string GetJson();
}
