using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Remote;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>The shop. It sells gems for money or a film, coins for gems, and lasting purchases such as VIP. It has its
/// own counters of coins and gems, to which everything that was bought flies.</summary>
public sealed class UI_IAP_Shop : UIElement
{
    const float SecondsToCount = 0.5f;

    /// <summary>The part of the window that bounces when it opens and closes.</summary>
    public required RectTransform panel;
    public required UIMoneys uimoneys;
    public required ScrollView scroll;

    /// <summary>The object in the list of products at which the packs of gems begin.</summary>
    public required RectTransform gemsTransform;
    public string defaultAnalyticsSource = "shop";

    public override void Show() => Show(defaultAnalyticsSource, resetPosition: true);

    /// <summary>Opens the shop. <paramref name="source"/> tells the reports what has led the player here.</summary>
    public void Show(string source, bool resetPosition)
    {
        if (IsShowed)
            return;
        base.Show();
        PlayBounceAnimation(isShow: true, panel);
        if (resetPosition)
            SetScrollVerticalPosition(1);
        UpdateShopMoneys(0);
        WindowSounds.Open();
        ShowMainMoneys(false);
        SetSource(source);
        Plovex.trackEvent("shop", 1, source, "");
        Log.Message("track_shop_open: " + source);
    }

    /// <summary>Opens the shop at the packs of gems, for example because the player has too few of them.</summary>
    public void ShowGems(string source)
    {
        Show(source, resetPosition: false);
        SetScrollPositionToGems();
    }

    public override void Hide()
    {
        if (!IsShowed)
            return;
        UIManager.GetModule<UIEffects>()!.HideAllFlyingSprites();
        base.Hide();
        PlayBounceAnimation(isShow: false, panel);
        WindowSounds.Close();
        ShowMainMoneys(true);
    }

    /// <summary>Counts gems that arrive while the shop is open, such as the reward of a finished step.</summary>
    protected override void LateUpdate() => uimoneys.CatchUp(SecondsToCount);

    /// <summary>Scrolls the list of products. 1 is its top, and 0 its end.</summary>
    public void SetScrollVerticalPosition(float normalizedValue) =>
        scroll.Position = (1 - normalizedValue) * scroll.Length;

    public void SetScrollPositionToGems() => scroll.Position = scroll.PlaceOf(gemsTransform);

    public void SetSource(string source)
    {
        foreach (var slot in GetAllInChildren<PurchaseSlot>(includeInactive: true))
            slot.SetSource(source);
    }

    public void UpdateShopMoneys(float animateTime)
    {
        uimoneys.UpdateMoneyText(counter: animateTime > 0, MoneyType.SoftCurrency, animateTime);
        uimoneys.UpdateMoneyText(counter: animateTime > 0, MoneyType.HardCurrency, animateTime);
    }

    /// <summary>Shows or hides the game's own counters of coins and gems. The shop replaces them while it is
    /// open.</summary>
    static void ShowMainMoneys(bool isShown)
    {
        var canvas = UIManager.GetModule<UIMoneys>()!.canvas;
        canvas.alpha = isShown ? 1 : 0;
        canvas.blocksTouches = isShown;
    }
}
