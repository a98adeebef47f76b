/*
 * Plays through gains and losses of money and items and compares the report lines, whose fields
 * are name, amount, balance before the change and place. Money and materials are gathered into
 * sums that go out after a pause, whereas a tool is reported at once. The tests therefore depend
 * on the simulated time passed to stage.Run. Told filters the stage's messages and is checked
 * piece by piece as they accumulate.
 */
using System.Linq;
using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Reports;
using Xunit;

namespace Dunefall.Game.Tests.Reports;

/// <summary>Tests the reports on what the player gains and loses.</summary>
public sealed class PlayerReportTests : OnStage
{
    /// <summary>
    /// Filtered anew at each read and in order of arrival, so Told[1..] skips the line that an
    /// earlier assert has checked.
    /// </summary>
    string[] Told =>
        [.. stage.Told.Where(static text => text.Contains("tracked", StringComparison.Ordinal)
            || text.Contains("unique", StringComparison.Ordinal))];

    public PlayerReportTests()
    {
        Resources.Register(
            "Currencies Collection",
            static () => new CurrenciesCollection
            {
                currencies = [new() { name = "Cap" }, new() { name = "Gem", type = MoneyType.HardCurrency }]
            });
        RootDatabase.SetRootDatabase(
            new Database { data = [new SaveMethodConfig { saveMethod = new PreferencesSave() }] });
        // Comes last, when the save method is already in the root database; the call itself
        // receives none.
        SaveService.Initialize();
    }

    [Fact]
    public void Many_coins_gained_at_one_place_are_reported_as_one_sum()
    {
        var reports = stage.Add(new PlovexMoneyLogging { showLogs = true });
        stage.Frames(2);
        var wallet = User.GetData();
        wallet.AddMoneys(7, MoneyType.SoftCurrency, place: "start");
        stage.Run(4);
        // Ten gains of 5, 0.2 seconds apart, take 2 seconds in all, too short for a report, so the
        // next assert still sees just the first line.
        for (int i = 0; i < 10; i++)
        {
            wallet.AddMoneys(5, MoneyType.SoftCurrency, place: "Old Chest");
            stage.Run(0.2);
        }
        wallet.RemoveMoneys(20, MoneyType.SoftCurrency);
        Assert.Equal(["income tracked: SoftCurrency, 7, 0, main_world_start"], Told);
        stage.Run(3.5);
        // The balances follow from the order of changes: 7 before the 50 gained, 57 before the 20
        // spent. Spaces and capitals in a place become underscores and small letters, and without
        // a place the source stands alone.
        Assert.Equal(["income tracked: SoftCurrency, 50, 7, main_world_old_chest",
            "outcome tracked: SoftCurrency, 20, 57, main_world"], Told[1..]);

        // Each place has a sum of its own, and all sums are reported when the component is destroyed.
        reports.SetDefaultSource("Expedition Farm_1");
        wallet.AddMoneys(1, MoneyType.HardCurrency, place: "a");
        // Its report shows a balance of 1, left by the gain at place a.
        wallet.AddMoneys(2, MoneyType.HardCurrency, place: "b");
        // No waiting time is simulated before this, so the two sums can only come out because of
        // the destruction.
        reports.sceneObject.Destroy();
        stage.Frames(2);
        Assert.Equal(["income tracked: HardCurrency, 1, 0, expedition_farm_1_a",
            "income tracked: HardCurrency, 2, 1, expedition_farm_1_b"], Told[3..]);
    }

    [Fact]
    public void Materials_are_reported_as_sums_and_tools_at_once()
    {
        CommonItem wood = new() { name = "Fine Wood" };
        // Listed in ignoreElements below, so the 3 coins added later must appear in no report.
        CommonItem coin = new() { name = "Cap" };
        var saw = new EquipmentItem { name = "Saw", tiers = [new()] };
        var bag = new CharacterInventoryCollection(10);
        DiNodeExternal.Add(new InventoryRoot { elements = [wood, coin, saw] }, "");
        DiNodeExternal.Add(bag, CharacterInventory.PlayerCollection);
        stage.Add(new SceneObject("Reports")
        {
            new PlovexResourcesLogging { showLogs = true, ignoreElements = [coin] },
            new PlovexUniqueItemLogging { showLogs = true },
        });
        stage.Frames(2);
        bag.Add(wood, 2, "cart");
        bag.Add(wood, 3, "cart");
        bag.Add(coin, 3);
        bag.Add(saw, 1);
        // Read without advancing a frame: the saw is already there, while the 2 and 3 wood are
        // still waiting to be reported as 5.
        Assert.Equal(["income unique item: saw, 0, main_world"], Told);
        // Taken at another place and reported apart from the income, with 5 as the balance before
        // it.
        bag.Remove(wood, 1, "bench");
        stage.Run(3.5);
        Assert.Equal(["income tracked: fine_wood, 5, 0, main_world_cart",
            "outcome tracked: fine_wood, 1, 5, main_world_bench"], Told[1..]);
    }
}
