using System;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>Helps with one thing that was chosen among many, and leads back to them.</summary>
public sealed class UIGetResourcePopup : HelpPopup
{
    const float SecondsBetween = 0.3f;

    Action? onSMH;

    public required GetResourcePanel thing;

    protected override void OnCreate() => thing.onComplete += () =>
        Tweening.CallAnyway(SecondsToSee, GoBack, target: this);

    /// <summary>With what goes as well when the player wants to see where it is to be found.</summary>
    public void Show(InventoryElement item, int amount, Action? onSMH)
    {
        if (IsShowed)
            return;
        this.onSMH = onSMH;
        Show();
        thing.Init(item, amount);
    }

    /// <summary>The player has seen enough of it.</summary>
    public void GoBack()
    {
        Hide();
        Tweening.CallAnyway(SecondsBetween,
            static () => UIManager.GetModule<UIGetResourcesSlotsPopup>()?.ShowIfNeeded(), target: this);
    }

    public void HideOnSMH()
    {
        onSMH?.Invoke();
        Hide();
    }
}
