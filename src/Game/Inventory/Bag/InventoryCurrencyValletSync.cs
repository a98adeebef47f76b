using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>The wallet owns the coins, and the bag shows them: what is paid or won in one is so in the other.</summary>
public sealed class InventoryCurrencyValletSync
{
    readonly CharacterInventoryCollection inventory;
    readonly ICurrencyVallet vallet;
    readonly InventoryElement moneyElement;
    readonly MoneyType moneyType;

    public InventoryCurrencyValletSync(CharacterInventoryCollection inventory, ICurrencyVallet vallet,
        InventoryElement moneyElement, MoneyType moneyType)
    {
        this.inventory = inventory;
        this.vallet = vallet;
        this.moneyElement = moneyElement;
        this.moneyType = moneyType;
        inventory.OnSlotChanged += UpdateWallet;
        vallet.OnMoneysChanged += UpdateInventory;
        // The bag of an earlier version may know of some that the wallet has missed.
        if (inventory.GetAmount(moneyElement) - vallet.GetMoneys(moneyType: moneyType) is > 0 and var missed)
            vallet.AddMoneys(missed, moneyType, animateTime: 0);
        FollowWallet();
    }

    /// <summary>The wallet outlives the bag.</summary>
    public void End()
    {
        inventory.OnSlotChanged -= UpdateWallet;
        vallet.OnMoneysChanged -= UpdateInventory;
    }

    /// <summary>Puts into the bag what the wallet holds.</summary>
    void FollowWallet()
    {
        int missing = vallet.GetMoneys(moneyType: moneyType) - inventory.GetAmount(moneyElement);
        if (missing > 0)
            inventory.Add(moneyElement, missing);
        else if (missing < 0)
            inventory.Remove(moneyElement, -missing);
    }

    void UpdateWallet(ChangeArgs change)
    {
        if (!ReferenceEquals(change.element, moneyElement))
            return;
        int missing = change.newAmount - vallet.GetMoneys(moneyType: moneyType);
        if (missing > 0)
            vallet.AddMoneys(missing, moneyType, animateTime: 0, place: change.place);
        else if (missing < 0)
            vallet.RemoveMoneys(-missing, moneyType, animateTime: 0, place: change.place);
    }

    void UpdateInventory(int value, MoneyType changedType, Core.Session.ChangeType change, string place)
    {
        if (changedType == moneyType)
            FollowWallet();
    }
}
