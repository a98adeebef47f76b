using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Crafting;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Purchases;
using Dunefall.Game.Upgrades;
using Dunefall.Game.Upgrades.Missing;
using Dunefall.Game.Upgrades.Skips;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests which of several open windows the player sees and uses. On a journey, all windows of the game can be
/// opened.</summary>
public sealed class WindowTests() : InGame(SceneNames.Farm)
{
    const double SecondsToOpen = 0.6;

    /// <summary>Too short for a window to fade away.</summary>
    const double Moment = 0.1;

    readonly List<string> faults = [];

    /// <summary>The second window opens over the first one. Then the first one closes, and opens again over the second
    /// one before it has faded away.</summary>
    [Fact]
    public void A_window_that_opens_lies_over_all_others_and_has_the_touches_and_keys()
    {
        stage.Clock.framesPerSecond = 20;
        User.GetData().AddMoneys(5, MoneyType.SoftCurrency);
        // The question for a rating isn't a window: the hero goes on while it can be seen.
        UIManager.GetModule<UIRateUs>()!.Show();
        var windows = FindAll();
        Assert.InRange(windows.Count, 14, 30);
        foreach (var (first, openFirst) in windows)
            foreach (var (second, openSecond) in windows.TakeWhile(one => one.Keys != first))
            {
                Open(openFirst);
                Open(openSecond);
                Check(second, first);
                Close(first, Moment);
                Check(second, first);
                Open(openFirst);
                Check(first, second);
                Close(first);
                Check(second, first);
                Close(second);
                if (KeyFocus.Owner is { } left)
                    faults.Add($"{left} still has the keys after {first} and {second}");
            }
        Assert.True(faults is [], string.Join("\n", faults));
    }

    /// <summary>The pause menu opens by itself when the player puts the game in the background.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_film_and_a_purchase_lie_over_the_shop_and_the_pause_menu_over_them(bool isFilm)
    {
        var store = stage.Add(new PurchaseService());
        var shop = Open(UIManager.GetModule<UI_IAP_Shop>()!.Show);
        var question = Open(() =>
        {
            if (isFilm)
                Plovex.showRewarded("any", static _ => { });
            else
                store.InitiatePurchase(new Product());
        });
        Check(question, shop);
        var pause = Open(UIManager.GetModule<UIHome>()!.Show);
        Check(pause, question);
        Close(pause);
        Check(question, pause);
        Assert.Equal([], faults);
    }

    [Fact]
    public void Coins_and_notices_lie_over_a_window_and_the_curtain_over_all_but_a_menu_that_opens_in_the_dark()
    {
        var shop = UIManager.GetModule<UI_IAP_Shop>()!;
        Open(shop.Show);
        shop.uimoneys.FlyMoneys(shop.panel, 3, MoneyType.HardCurrency);
        stage.Run(0.3);
        Assert.StartsWith("Interface/Flying Things", Foremost);
        UIManager.GetModule<UITransition>()!.FadeIn(delay: 0);
        stage.Run(0.3);
        Assert.StartsWith("Interface/Curtain", Foremost);
        Open(UIManager.GetModule<UIHome>()!.Show);
        Assert.StartsWith("Interface/Pause", Foremost);
        Open(UIManager.GetModule<UIPanel>("Notice")!.Show);
        Assert.StartsWith("Interface/Notices/No Film", Foremost);
    }

    /// <summary>The explanation of journeys is shown only once, and its parts appear one after another.</summary>
    [Theory]
    [InlineData(0.4, true), InlineData(0.55, true), InlineData(1, false)]
    public void Enter_closes_a_window_only_once_its_button_can_be_seen(double seconds, bool isOpen)
    {
        Press(MenuKey.Confirm);
        var window = UIManager.GetModule<UIExpeditionInfo>()!;
        window.Show();
        stage.Run(seconds);
        Press(MenuKey.Confirm);
        Assert.Equal(isOpen, window.sceneObject.ActiveSelf);
    }

    /// <summary>Path of the last thing that is drawn.</summary>
    static string Foremost
    {
        get
        {
            string last = "";
            foreach (ref readonly var one in CanvasRunner.Elements)
                last = one.IsSeen ? one.Graphic!.sceneObject.Path : last;
            return last;
        }
    }

    /// <summary>Returns the keys of each window and a call that opens it.</summary>
    static List<(KeyFocus Keys, Action Open)> FindAll()
    {
        var timer = UIManager.GetModule<UICraftTable>()!.recipeSlots[0].ProcessTimer;
        timer.StartTimer(10_000, 10_000, isLoad: false);
        UIManager.GetModule<UISkipTimePopup>()!.Init(timer, null, null, isForGems: true);
        return [.. UIManager.instance!.GetAllInChildren<KeyFocus>(includeInactive: true)
            .Where(static one => one is { waitsForCall: false, coversScreen: false })
            .Select(static one => (one, one.GetInParents<UIElement>(includeInactive: true) switch
            {
                UIExpeditionPopup => UIManager.GetModule<UIExpedition>()!.OnHomeClick,
                UIGetResourcePopup thing => () => thing.Show(Item.Wood, 5, null),
                var window => (Action)window!.Show,
            }))];
    }

    /// <summary>Opens a window and returns the keys of the foremost one.</summary>
    KeyFocus Open(Action open)
    {
        open();
        stage.Run(SecondsToOpen);
        return KeyFocus.Owner!;
    }

    void Close(KeyFocus window, double seconds = SecondsToOpen)
    {
        if (window.Get<ResultScreen>() is { } result)
            result.Hide();
        else
            window.GoBack();
        stage.Run(seconds);
    }

    /// <summary>Notes a fault if anything covers a part of the window or keeps touches or keys from it.</summary>
    void Check(KeyFocus window, KeyFocus behind)
    {
        string where = $"{window} over {behind}";
        if (KeyFocus.Owner != window)
            faults.Add($"{where}: {KeyFocus.Owner} has the keys");
        var screen = window.GetInParents<UIElement>();
        var whole = screen?.transform ?? window.GetInParents<Canvas>()!.transform;
        Component? cover = null;
        bool hasBegun = false;
        foreach (ref readonly var one in CanvasRunner.Elements)
        {
            if (!one.IsSeen)
                continue;
            if (one.Graphic!.transform.IsBelow(whole))
                hasBegun = true;
            // Some windows show the player's money above themselves.
            else if (hasBegun && !(screen is HelpPopup or UIExpeditionPopup
                && one.Graphic.GetInParents<UIMoneys>() is not null))
                cover = one.Graphic;
        }
        if (cover is not null)
            faults.Add($"{where}: {cover} covers it");
        var edge = new Vector2(5, 300);
        if (Ui.Find(edge)?.IsBelow(whole) != true)
            faults.Add($"{where}: {Ui.Find(edge)} takes the touches");
    }
}
