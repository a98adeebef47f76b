/*
 * Plays through a shop list with two upgrades, one priced by a table of grades and one by a
 * formula. Start builds the rows, panel and badge, runs a saved game around them and then hands
 * out the coins. The tests buy through the buttons or the list and compare the texts of the slots,
 * the levels and the money left. The two Upgrade objects belong to the test and outlive a second
 * Start, so their levels must be reset by hand before loading can be proved.
 */
using System.Linq;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Spare.Interface.Upgrades;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Interface;

public sealed class UpgradeListTests : OnStage
{
    /// <summary>
    /// The first grade is the free starting value, so three grades mean two purchases. As a
    /// percentage, 1.2 reads +20.0% and 1.5 reads +50.0%.
    /// </summary>
    readonly Upgrade speed =
        new() { name = "Speed", grades = [new(1, 0), new(1.2f, 30), new(1.5f, 60)], showValueInPercent = true };
    /// <summary>
    /// Value and price follow from the level: 2, 3, 4 for the value, growing by 1, and 100, 150 for
    /// the price, growing by a factor of 1.5.
    /// </summary>
    readonly Upgrade luck = new()
    {
        name = "Luck", autoPrice = true, baseValue = 2, increaseValue = 1, basePrice = 100,
        increasePrice = 1.5f, priceIncreaseMode = Upgrade.PriceIncreaseMode.MultiplyValue, maxLevel = 5,
    };
    UIUpgrades list = null!;

    static UIUpgradeSlot Slot(SceneObject row)
    {
        // Gives the component an object of its own below the row and returns the component, so
        // that parts can be created right inside the slot's initializer.
        T Part<T>(T one) where T : Component
        {
            row.Add(Ui.Object("Part", Anchor.Centre, default, default, one));
            return one;
        }
        RectTransform Group(string name)
        {
            var group = Ui.Object(name, Anchor.Centre);
            row.Add(group);
            return (RectTransform)group.transform;
        }
        Button pay = Part(new Button());
        Button video = Part(new Button());
        var slot = new UIUpgradeSlot
        {
            canvasGroup = Part(new CanvasGroup()),
            normalButton = Part(new PerfectButtonAnimation { button = pay, playOnAwake = false }),
            adButton = Part(new PerfectButtonAnimation { button = video, playOnAwake = false }),
            adButtonAccessController = Part(new ButtonAccessController { button = pay }),
            normalGroup = Group("Normal"), adGroup = Group("Ad"), maxPanel = Group("Max"),
            levelPanel = Group("Level"), lockedPanel = Group("Locked"), unlockedPanel = Group("Unlocked"),
            upgradePrice = Part(new Label()), levelText = Part(new Label()), lockedText = Part(new Label()),
            description = Part(new Label()), moneyIcon = Part(new Image()),
        };
        row.Add(slot);
        return slot;
    }

    void Start(int coins)
    {
        // The array is made at once because the rows are used twice, for the slots and as children
        // of the panel. A lazy query would build different objects each time.
        var rows = new[] { speed, luck }.Select(static upgrade =>
            (upgrade, row: Ui.Object(upgrade.name, Anchor.Centre))).ToArray();
        SceneObject panel = Ui.Object("Panel", Anchor.Centre, new Vector2(400));
        SceneObject badge = Ui.Object("Badge", Anchor.Centre);
        badge.SetActive(false);
        list = new UIUpgrades
        {
            upgrades = [.. rows.Select(static one => new UIUpgrades.UpgradeData(one.upgrade, Slot(one.row)))],
            mainPanel = (RectTransform)panel.transform, upgradeNotification = (RectTransform)badge.transform,
        };
        foreach (var (_, row) in rows)
            panel.Add(row);
        new SavedGame(folder, () =>
        {
            // The list is initialized inside the scene factory, where the user data can already be
            // reached, and before the objects made here are put on the screen.
            list.InitializeUpgrades(User.GetData());
            return
            [
                new SceneObject("Levels") { new UpgradeCollection { upgrades = [speed, luck] } },
                Ui.OnScreen("Screen", Ui.Object("List", Anchor.Centre, default, default, list, panel), badge),
            ];
        }).Start();
        // Coins are added on top of what the user has, and the frames that follow let the list
        // react to the new amount.
        User.GetData().AddMoneys(coins, MoneyType.SoftCurrency);
        stage.Frames();
    }

    string Read(int row)
    {
        var slot = list.upgrades[row].slot;
        return $"{slot.levelText.text} {slot.upgradePrice.text} {slot.description!.text}";
    }

    [Fact]
    public void Upgrades_are_bought_while_the_money_lasts_and_are_saved()
    {
        Start(coins: 135);
        // 135 coins cover either first price, 30 or 100, so both upgrades count as available and
        // the badge is on.
        Assert.Equal((2, true), (list.GetAvailableUpgradesCount(), list.notificationEnabled));
        Assert.Equal(("0/2 30 Increase to +20.0%", "0/5 100 Increase to 3"), (Read(0), Read(1)));
        list.upgrades[0].slot.normalButton.GetButton().Click();
        Assert.Equal(("1/2 60 Increase from +20.0% to +50.0%", 105), (Read(0), User.GetData().GetMoneys()));
        // 135 less 30 leaves 105, and luck takes 100 of that. The remaining 5 cover neither 60 nor
        // 150, so the badge and the button must go off.
        list.PurchaseUpgrade(1);
        Assert.Equal(("1/5 150 Increase from 3 to 4", 5), (Read(1), User.GetData().GetMoneys()));
        Assert.False(list.notificationEnabled || list.upgrades[0].slot.normalButton.GetButton().interactable);
        // Calling the list directly passes by the disabled button, so the purchase itself has to
        // check the money. Level and coins stay as they were.
        list.PurchaseUpgrade(0);
        Assert.Equal((1, 5), (speed.currentLevel, User.GetData().GetMoneys()));

        // The step costs 60 and only 5 coins are left, so this button raises the level without the
        // price being covered. It is the last step, which brings up the panel for the maximum.
        list.upgrades[0].slot.adButton.GetButton().Click();
        Assert.Equal((2, "2/2", true),
            (speed.currentLevel, list.upgrades[0].slot.levelText.text,
            list.upgrades[0].slot.maxPanel.sceneObject.IsActive));
        // A further reward at the top level must not push the level past the last grade.
        list.OnRvWatched(true);
        Assert.Equal(2, speed.currentLevel);
        User.GetData().SaveData();
        // Without this reset the levels would still be in the shared objects, and the check after
        // Start would pass even if nothing was loaded.
        speed.currentLevel = 0;
        luck.currentLevel = 0;
        Start(coins: 0);
        Assert.Equal((2, 1), (speed.currentLevel, luck.currentLevel));
    }

    [Theory]
    [InlineData(0, 30, MoneyType.SoftCurrency, false)]
    [InlineData(1, 5, MoneyType.HardCurrency, false)]
    [InlineData(2, 0, MoneyType.HardCurrency, true)]
    public void An_upgrade_may_cost_soft_or_hard_currency(int level, int price, MoneyType money, bool isMax)
    {
        var upgrade = new Upgrade { currentLevel = level, grades = [new(1, 0)] };
        // The price is that of the next grade. From level 0 that is 30 in soft currency, and from
        // level 1 the third argument wins, giving 5 in hard currency instead of 30. At level 2
        // nothing is left to buy, so the price is 0.
        upgrade.OverrideGrades([new(1, 0), new(2, 30), new(3, 30, 5)]);
        Assert.Equal((price, money, isMax),
            (upgrade.GetCurrentUpgradePrice(), upgrade.GetCurrentGradeCurrency(), upgrade.IsMaxLevelReached()));
        // With no grades at all the upgrade counts as complete.
        upgrade.OverrideGrades([]);
        Assert.True(upgrade.IsMaxLevelReached());
    }
}
