using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Offers;

/// <summary>Offers something that lasts, in a window of its own or as a part of the shop. It is there only for players
/// who lack it.</summary>
public abstract class OfferPopup : UIElement
{
    public bool inShop;
    public required PurchasesConfig config;

    /// <summary>What pops in, if it is a window.</summary>
    public RectTransform? panel;

    /// <summary>Moves as long as it can be seen.</summary>
    public SceneObject? fx;

    /// <summary>What the player gets at once.</summary>
    public Label? gemsCountText;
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
        Tell(gemsCountText, "shop_reward_gems", $"{Bonus.gems} GEMS");
        Tell(coinsCountText, "shop_reward_coins", $"{Bonus.coins} COINS");
        if (inShop)
            FollowPlayer(true);
        if (!ShowPopup)
            sceneObject.SetActive(false);
    }

    /// <summary>It goes when he has what it offers, and comes back when he hasn't any more.</summary>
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

    static void Tell(Label? label, string key, string english)
    {
        if (label is not null)
            label.text = "+" + LocalizationConfig.GetLocalizationFromKey(key, english);
    }
}
