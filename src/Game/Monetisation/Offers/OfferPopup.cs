using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Offers something with a lasting effect, either in a window or as a part of the shop. It is visible only to
/// players who don't have this yet.</summary>
public abstract class OfferPopup : UIElement
{
    public bool inShop;
    public required PurchasesConfig config;

    /// <summary>The part of the window that bounces when it opens and closes. Null in the shop.</summary>
    public RectTransform? panel;

    /// <summary>Moving decoration, active only while the offer is visible.</summary>
    public SceneObject? fx;

    /// <summary>Shows how many gems the player gets with the purchase.</summary>
    public Label? gemsCountText;

    /// <summary>Shows how many coins the player gets with the purchase.</summary>
    public Label? coinsCountText;

    public abstract bool ShowPopup { get; }

    protected abstract (int gems, int coins) Bonus { get; }

    public override void Show()
    {
        if (!ShowPopup || IsShowed)
            return;
        fx?.SetActive(true);
        base.Show();
        if (inShop)
            return;
        FollowPlayer(true);
        if (panel is not null)
            PlayBounceAnimation(isShow: true, panel);
        WindowSounds.Open();
    }

    public override void Hide()
    {
        if (!IsShowed)
            return;
        fx?.SetActive(false);
        base.Hide();
        if (inShop)
            return;
        FollowPlayer(false);
        if (panel is not null)
            PlayBounceAnimation(isShow: false, panel);
        WindowSounds.Close();
    }

    protected override void OnCreate()
    {
        Tell(gemsCountText, "shop_reward_gems", Bonus.gems, "GEMS");
        Tell(coinsCountText, "shop_reward_coins", Bonus.coins, "COINS");
        if (inShop)
            FollowPlayer(true);
        if (!ShowPopup)
            sceneObject.SetActive(false);
    }

    /// <summary>Hides the offer when the player gets what it contains, and shows it again when he loses it.</summary>
    void FollowPlayer(bool isFollowing)
    {
        IAPHandler.onVipEnabled -= Follow;
        IAPHandler.onVipDisabled -= Follow;
        IAPHandler.onNoAdsEnabled -= Follow;
        IAPHandler.onNoAdsDisabled -= Follow;
        if (!isFollowing)
            return;
        IAPHandler.onVipEnabled += Follow;
        IAPHandler.onVipDisabled += Follow;
        IAPHandler.onNoAdsEnabled += Follow;
        IAPHandler.onNoAdsDisabled += Follow;
    }

    void Follow()
    {
        if (ShowPopup)
            Show();
        else
            Hide();
    }

    /// <summary>Writes "+100 GEMS". The plus sign belongs to the number, which some languages put last.</summary>
    static void Tell(Label? label, string key, int count, string english)
    {
        string number = count.ToString(CultureInfo.InvariantCulture);
        if (label is not null)
            label.text = LocalizationConfig.GetLocalizationFromKey(key, $"{number} {english}")
                .Replace(number, "+" + number, StringComparison.Ordinal);
    }
}
