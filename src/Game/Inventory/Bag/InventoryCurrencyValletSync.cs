using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Inventory.Bag;

/// <summary>Keeps the player's money in the wallet and the coins in his bag at the same number. A payment or a win in
/// one of them changes the other.</summary>
public sealed class InventoryCurrencyValletSync
{
    readonly CharacterInventoryCollection inventory;
    readonly ICurrencyVallet wallet;
    readonly InventoryElement moneyElement;
    readonly MoneyType moneyType;

    public InventoryCurrencyValletSync(CharacterInventoryCollection inventory, ICurrencyVallet wallet,
        InventoryElement moneyElement, MoneyType moneyType)
    {
        this.inventory = inventory;
        this.wallet = wallet;
        this.moneyElement = moneyElement;
        this.moneyType = moneyType;
        inventory.OnSlotChanged += UpdateWallet;
        wallet.OnMoneysChanged += UpdateInventory;
        // The save of an earlier version may hold coins in the bag that never reached the wallet.
        if (inventory.GetAmount(moneyElement) - wallet.GetMoneys(moneyType: moneyType) is > 0 and var missed)
            wallet.AddMoneys(missed, moneyType, animateTime: 0);
        FollowWallet();
    }

    /// <summary>Stops listening to the wallet, which outlives the bag.</summary>
    public void End()
    {
        inventory.OnSlotChanged -= UpdateWallet;
        wallet.OnMoneysChanged -= UpdateInventory;
    }

    /// <summary>Changes the coins in the bag to the amount of money in the wallet.</summary>
    void FollowWallet()
    {
        int missing = wallet.GetMoneys(moneyType: moneyType) - inventory.GetAmount(moneyElement);
        if (missing > 0)
            inventory.Add(moneyElement, missing);
        else if (missing < 0)
            inventory.Remove(moneyElement, -missing);
    }

    void UpdateWallet(ChangeArgs change)
    {
        if (!ReferenceEquals(change.element, moneyElement))
            return;
        int missing = change.newAmount - wallet.GetMoneys(moneyType: moneyType);
        if (missing > 0)
            wallet.AddMoneys(missing, moneyType, animateTime: 0, place: change.place);
        else if (missing < 0)
            wallet.RemoveMoneys(-missing, moneyType, animateTime: 0, place: change.place);
    }

    void UpdateInventory(int value, MoneyType changedType, Core.Session.ChangeType change, string place)
    {
        if (changedType == moneyType)
            FollowWallet();
    }
}
