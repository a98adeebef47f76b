using Dunefall.Engine.Tweens;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Upgrades.Missing;

/// <summary>A window with ways to get one missing item, chosen from a list of many. It leads back to that
/// list.</summary>
public sealed class UIGetResourcePopup : HelpPopup
{
    const float SecondsBetween = 0.3f;

    Action? onSMH;

    public required GetResourcePanel thing;

    protected override void OnCreate() => thing.onComplete += () =>
        Tweening.CallAfter(SecondsToSee, GoBack, target: this);

    /// <summary>Opens the window. <paramref name="onSMH"/> is called when the player chooses to be shown where the item
    /// is found.</summary>
    public void Show(InventoryElement item, int amount, Action? onSMH)
    {
        if (IsShowed)
            return;
        this.onSMH = onSMH;
        Show();
        thing.Init(item, amount);
    }

    /// <summary>Closes the window and returns to the list of missing items.</summary>
    public void GoBack()
    {
        Hide();
        Tweening.CallAfter(SecondsBetween,
            static () => UIManager.GetModule<UIGetResourcesSlotsPopup>()?.ShowIfNeeded(), target: this);
    }

    public void HideOnSMH()
    {
        onSMH?.Invoke();
        Hide();
    }
}
