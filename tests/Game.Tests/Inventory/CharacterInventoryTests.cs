using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Xunit;

namespace Dunefall.Game.Tests.Inventory;

public sealed class CharacterInventoryTests : OnStage
{
    static readonly CommonItem wood = new() { name = "Wood" };
    static readonly CommonItem stone = new() { name = "Stone" };
    static readonly CommonItem sand = new() { name = "Sand" };
    static readonly CommonItem coin = new() { name = "Cap" };

    readonly CharacterInventoryCollection bag = new(capacity: 2);
    readonly List<string> told = [];

    public CharacterInventoryTests()
    {
        bag.OnChanged += () => told.Add("changed");
        bag.OnSlotChanged += change =>
        {
            string amounts = $"{change.oldAmount}>{change.newAmount}";
            string isThere = bag.HasSlot(change.element) ? "there" : "gone";
            told.Add($"{change.type} {change.element.name} {amounts} {change.place} {isThere}");
        };
    }

    [Fact]
    public void Every_change_of_a_bag_is_reported_with_the_old_and_the_new_amount()
    {
        bag.Add(wood, 4, "tree");
        bag.Add(wood, 0);
        bag.Remove(wood, 10, "bench");
        Assert.False(bag.Remove(wood, 1));
        bag.SetAmount(stone, 5);
        bag.Add(stone, 5);
        bag.RemoveSlot(stone);
        bag.Clear();
        Assert.Equal(
        [
            "changed", "Add Wood 0>4 tree there", "changed",
            "Remove Wood 4>4  there", "changed", "Remove Wood 4>-6 bench gone",
            "changed", "Add Stone 0>5  there", "changed", "Remove Stone 5>0  there", "changed",
        ], told);
    }

    [Fact]
    public void A_bag_without_free_slots_accepts_more_of_its_items_but_no_new_ones()
    {
        bag.Add(wood, 1);
        bag.Add(stone, 98);
        Assert.False(bag.Add(sand, 1));
        Assert.Contains("dont add element Sand. Inventory is full.", stage.Problems.Single());
        Assert.False(bag.Add(new InventorySlot(sand, 1)));
        bag.SetMaxItems(100);
        Assert.True(bag.Add(wood, 50));
        Assert.False(bag.Add(wood, 1));
        Assert.Equal(149, bag.GetSlotsItemsCount());
    }

    [Theory]
    [InlineData(true, 50, 1, 10, 3, true)]
    [InlineData(true, 50, 1, 10, 2, false)]
    [InlineData(true, 100, 1, 5, 5, true)]
    [InlineData(true, 10, 2, 5, 1, false)]
    [InlineData(false, 100, 50, 60, 1, true)]
    public void A_bag_can_be_asked_for_a_share_of_a_price(bool useCount, float percent, int min, int max, int held,
        bool isEnough)
    {
        bag.Add(wood, held);
        Assert.Equal(isEnough,
            bag.HasAnyResource(new InventoryCollection { { stone, 1 }, { wood, 7 } }, useCount, percent, min, max));
    }

    [Fact]
    public void A_bag_tells_what_is_missing_for_a_price_and_pays_it_as_a_whole()
    {
        bag.Add(wood, 5);
        bag.Add(stone, 1);
        var price = new InventoryCollection { { wood, 5 }, { stone, 2 } };
        Assert.False(bag.Has(price));
        Assert.True(bag.TryGetFirstDeficitResource(price, out var missing));
        Assert.Equal((stone, 1), (missing.element, bag.HasCount(price)));
        bag.Add(stone, 2);
        Assert.True(bag.Has(price));
        bag.Remove(price);
        Assert.Equal((0, 1), (bag.GetAmount(wood), bag.GetAmount(stone)));
    }

    [Fact]
    public void The_coins_in_the_bag_match_the_wallet_until_the_bag_is_destroyed()
    {
        var wallet = Wallet();
        var hero = Hero();
        stage.Add(hero);
        var inventory = hero.Get<CharacterInventory>()!;
        var places = new List<string>();
        wallet.OnMoneysChanged += (_, _, _, place) => places.Add(place);

        inventory.AddResource(coin, 80, "sieve");
        Assert.Equal(80, wallet.GetMoneys());
        wallet.RemoveMoneys(30, MoneyType.SoftCurrency, place: "bench");
        Assert.Equal(50, inventory.Collection.GetAmount(coin));
        wallet.RemoveMoneys(50, MoneyType.SoftCurrency);
        Assert.False(inventory.Collection.HasSlot(coin));
        Assert.Equal(["sieve", "bench", ""], places);

        hero.Destroy();
        stage.Frames();
        wallet.AddMoneys(5, MoneyType.SoftCurrency);
        Assert.Equal(0, inventory.Collection.GetAmount(coin));
    }

    [Fact]
    public void An_empty_bag_takes_no_money_from_the_wallet()
    {
        var wallet = Wallet();
        wallet.AddMoneys(100, MoneyType.SoftCurrency);
        var hero = Hero();
        stage.Add(hero);
        hero.Get<CharacterInventory>()!.AddResource(coin, 1, "sand");
        Assert.Equal(101, wallet.GetMoneys());
    }

    /// <summary>Money that the player has won or bought in a scene without a bag is only in the wallet. The bag of an
    /// earlier version may hold more coins than the wallet.</summary>
    [Theory]
    [InlineData(70, 570, 570), InlineData(250, 100, 250)]
    public void After_loading_the_bag_and_the_wallet_have_the_larger_of_their_two_numbers_of_coins(int inBag,
        int inWallet, int expected)
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        var old = new CharacterInventoryCollection(10);
        old.Add(coin, inBag);
        old.Add(wood, 3);
        SaveService.SetExternalSaveData("bag",
            new CharacterInventory.SaveStruct { inventoryItems = old.GetSaveArray() });
        var wallet = Wallet();
        wallet.AddMoneys(inWallet, MoneyType.SoftCurrency);

        var hero = Hero();
        stage.Add(hero);
        stage.Frames();
        var bag = hero.Get<CharacterInventory>()!;
        Assert.Equal((expected, 3, expected),
            (bag.Collection.GetAmount(coin), bag.Collection.GetAmount(wood), wallet.GetMoneys()));
        old.SetAmount(coin, expected);
        Assert.Equal(
            old.GetSaveArray().Select(item => item.slotDataJson),
            ((CharacterInventory.SaveStruct)bag.Save()).inventoryItems.Select(item => item.slotDataJson));
        Assert.Same(bag.Collection, DiNodeExternal.Get<IInventory>(CharacterInventory.PlayerCollection));
        Assert.Empty(stage.Problems);
    }

    static UserData Wallet()
    {
        Resources.Register("Currencies Collection",
            () => new CurrenciesCollection { currencies = [new CurrencyData { name = "Coin" }] });
        return User.GetData();
    }

    static SceneObject Hero() => new("Hero")
    {
        new DiNode(),
        new CharacterInventory
        {
            root = new InventoryRoot { elements = [wood, stone, sand, coin] },
            softMoneyItem = coin, externalSave = true, externalKey = "bag",
        },
    };
}
