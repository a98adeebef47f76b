using System;
using Dunefall.Engine.Interface;
using Dunefall.Game.Player.ShowMeHow;

namespace Dunefall.Game.Upgrades.Locks;

/// <summary>What must be reached before a level can be paid for. It also tells how a panel shows it.</summary>
public interface IUP_Condition
{
    string nameCondition { get; }
    string localizationKey { get; }

    /// <summary>The number behind the text; −1 for none.</summary>
    float floatValue { get; }
    string stringValue { get; }
    Sprite? icon { get; }
    Func<bool> condition { get; }

    /// <summary>Looks for what it asks about in the running scene.</summary>
    void Init();

    /// <summary>What the camera can show the player: an item or a panel.</summary>
    object? linkObject { get; set; }
    SMHType customSMH { get; set; }

    string GetJson();
}
