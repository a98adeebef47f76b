using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Remote;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Upgrades.Timers;

namespace Dunefall.Game.Upgrades.Skips;

/// <summary>Button beside a running timer. It shows the price for finishing at once, if that is for sale, and opens a
/// window with the ways to shorten the wait. The timer shows and hides it.</summary>
public sealed class SkipButtonTransition : Component
{
    /// <summary>What the timer is making: its picture, how many of it, and the level, which decides how it can be
    /// skipped.</summary>
    public readonly record struct Product(Sprite? Icon, int? Count, RecipeSlot.Info Level)
    {
        /// <summary>Whether the player can end the wait for gems, and not only for a film.</summary>
        public bool IsSoldForGems => Level.showIAPSkipTimers && !Plovex.gameConfig.IsShopClosed;
    }

    int shownSecond;

    public required ProcessTimer timer;
    public required Func<Product?> product;

    /// <summary>The button that opens the window.</summary>
    public required Button transitionButton;

    /// <summary>Shows the price in gems on the button.</summary>
    public required GemsButtonController gemsButtonController;

    /// <summary>The parts of the button that show a price.</summary>
    public required Graphic[] price;

    protected override void OnCreate()
    {
        transitionButton.onClick += ShowPopup;
        timer.onStartTimer += (_, _) => StartTimer();
        timer.OnUpdateTimer += (time, _) => UpdatePrice((int)time);
    }

    protected override void OnEnable() => StartTimer();

    public void StartTimer()
    {
        var made = product();
        bool isSold = made?.IsSoldForGems == true;
        transitionButton.sceneObject.SetActive(made?.Level.showSkipTimers == true);
        transitionButton.Get<ButtonPaint>()!.Kind = isSold ? ButtonKind.Confirm : ButtonKind.System;
        gemsButtonController.Enabled = isSold;
        foreach (var part in price)
            part.sceneObject.SetActive(isSold);
        shownSecond = -1;
        UpdatePrice(timer.RemainingTime);
    }

    public void ShowPopup()
    {
        if (product() is not { } made || UIManager.GetModule<UISkipTimePopup>() is not { } popup)
            return;
        popup.Init(timer, made.Icon, made.Count, made.IsSoldForGems);
        popup.Show();
    }

    void UpdatePrice(int seconds)
    {
        if (seconds == shownSecond)
            return;
        shownSecond = seconds;
        gemsButtonController.UpdateData(RootDatabase.Get<GemsCurrencyConfig>()!.GetRubyPricePerSkipSeconds(seconds),
            timer.AdPlacementKey);
    }
}
