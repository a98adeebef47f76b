using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Xunit;

namespace Dunefall.Game.Tests.Interface;

public sealed class MoneyCounterTests : OnStage
{
    readonly Label text = new();
    readonly UIEffects effects = new();
    readonly UIMoneyType coins;
    readonly UIMoneys moneys;

    public MoneyCounterTests()
    {
        var icon = new Image();
        var group = new CanvasGroup();
        coins = new UIMoneyType { currency = new CurrencyData(), text = text, icon = icon, canvas = group };
        moneys = new UIMoneys { moneyTypes = [coins] };
        stage.Add(Ui.OnScreen("Interface", new UIManager(),
            Ui.Object("Effects", Anchor.Fill, default, default, effects),
            Ui.Object("Money", Anchor.Fill, default, default, moneys,
                Ui.Object("Coins", Anchor.TopRight, new(100), default, group, text,
                    Ui.Object("Icon", Anchor.Left, new(40), default, icon)))));
    }

    [Theory]
    [InlineData(0, "0")]
    [InlineData(10_000, "10000")]
    [InlineData(10_001, "10.0K")]
    [InlineData(12_345, "12.3K")]
    [InlineData(1_000_000, "1000.0K")]
    [InlineData(1_500_000, "1.5M")]
    public void Large_amounts_are_shortened(int amount, string shown)
    {
        UIMoneys.UpdateAllMoneys(value: amount);
        Assert.Equal(shown, text.text);
    }

    [Fact]
    public void A_money_counter_runs_up_but_jumps_from_thousands_to_K()
    {
        moneys.UpdateMoneyText(value: 9000);
        moneys.UpdateMoneyText(counter: true, value: 9990, counterTime: 1);
        stage.Run(0.5);
        Assert.InRange(int.Parse(text.text), 9450, 9550);
        moneys.UpdateMoneyText(counter: true, value: 12_000, counterTime: 1);
        Assert.Equal("12.0K", text.text);
        stage.Run(1);
        Assert.Equal("12.0K", text.text);
        effects.TextCounter(text, 3, 7, time: 0, " left");
        Assert.Equal("7 left", text.text);
    }

    [Fact]
    public void An_empty_money_counter_is_hidden_until_the_player_has_money()
    {
        coins.hideIfNone = true;
        moneys.UpdateMoneyText(value: 0);
        Assert.False(text.sceneObject.IsActive);
        moneys.UpdateMoneyText(value: 5);
        stage.Run(0.5);
        Assert.Equal((true, 1), (text.sceneObject.IsActive, text.transform.LocalScale.X));
        moneys.LockGlobalUpdate = true;
        UIMoneys.UpdateAllMoneys(value: 6);
        Assert.Equal("5", text.text);
        UIMoneys.UpdateAllMoneys(value: 6, forceUpdate: true);
        Assert.Equal("6", text.text);
    }

    [Fact]
    public void Pictures_of_flying_coins_are_reused_after_their_flight()
    {
        var chest = Ui.Object("Chest", Anchor.BottomLeft, new(10));
        UIManager.instance!.sceneObject.Add(chest);
        stage.Frames();
        int hits = 0;
        int done = 0;
        void Fly() => effects.FlyObject((RectTransform)chest.transform, coins.icon.Rect, 0.4f, null, 10,
            onHit: () => hits++, onComplete: () => done++);
        Fly();
        stage.Run(0.5);
        Assert.Equal((1, true), (done, hits is > 0 and < 10));
        stage.Run(0.3);
        int made = effects.transform.Children.Length;
        Fly();
        stage.Run(0.8);
        Assert.Equal((20, 2, made), (hits, done, effects.transform.Children.Length));
        Fly();
        stage.Run(0.1);
        effects.HideAllFlyingSprites();
        stage.Run(2);
        Assert.Equal((20, 1), (hits, coins.icon.transform.LocalScale.X));
    }
}
