/*
 * Connects rows of upgrades to a wallet and sells levels for money or for a watched video.
 * InitializeUpgrades comes first: it gives the rows their upgrades, their clicks and the wallet.
 * PurchaseUpgrade pays and raises the level at once, while PurchaseUpgradeRv notes the row and
 * OnRvWatched finishes when the video has ended. Both paths end in Refresh, which redraws the
 * rows. Changes of the wallet arrive in Follow, which updates the badge and, while the screen is
 * active, the rows.
 */
using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote.Ads;

namespace Dunefall.Game.Spare.Interface.Upgrades;

/// <summary>A list of upgrades that the player pays for or gets for watching a video. A badge outside the list pulses
/// while the player can pay for one.</summary>
public sealed class UIUpgrades : UIElement
{
    public sealed record UpgradeData(Upgrade upgrade, UIUpgradeSlot slot);

    ICurrencyVallet currencyInterface = null!;
    bool isShowed;
    /// <summary>
    /// The row that waits for its video. The callback brings only success or failure, so the row
    /// has to be remembered here.
    /// </summary>
    int watchADUpgradeIndex;

    public required List<UpgradeData> upgrades;
    public required RectTransform mainPanel;
    public RectTransform? upgradeNotification;

    public bool notificationEnabled { get; private set; }

    /// <summary>Connects the list to a wallet. Must be called before the screen's first frame.</summary>
    public void InitializeUpgrades(ICurrencyVallet currency)
    {
        currencyInterface = currency;
        currency.OnMoneysChanged += Follow;
        for (int i = 0; i < upgrades.Count; i++)
        {
            // The handlers need a copy for each row. They would otherwise share the loop's
            // variable, which equals the number of upgrades by the time of a click.
            int row = i;
            var slot = upgrades[i].slot;
            slot.SetCurrentUpgrade(upgrades[i].upgrade);
            slot.normalButton.GetButton().onClick += () => PurchaseUpgrade(row);
            slot.adButton.GetButton().onClick += () => PurchaseUpgradeRv(row);
        }
    }

    protected override void OnStart() => Refresh();

    /// <summary>
    /// The wallet is null if InitializeUpgrades wasn't called. Unsubscribing keeps it from calling
    /// a screen that is gone.
    /// </summary>
    protected override void OnDestroy() => currencyInterface?.OnMoneysChanged -= Follow;

    public override void Show()
    {
        if (isShowed)
            return;
        base.Show();
        isShowed = true;
        if (upgradeNotification is { sceneObject.ActiveSelf: true } badge)
        {
            Tweening.KillOf(badge);
            // The flag is cleared together with the badge, or ShowBadge would take it for visible
            // and not bring it up again.
            notificationEnabled = false;
            badge.sceneObject.SetActive(false);
        }
        PopIn(mainPanel, 0.45f);
        var sequence = new Sequence(this);
        // The rows appear one after another: the first after 0.15 seconds, the third after 0.31.
        for (int i = 0; i < upgrades.Count; i++)
            sequence.Insert(0.15f + 0.08f * i, PopIn((RectTransform)upgrades[i].slot.transform, 0.35f));
        Refresh();
    }

    public override void Hide()
    {
        if (!isShowed)
            return;
        base.Hide();
        isShowed = false;
        // The flag is read when the tween ends, so a list that was shown again within these 0.4
        // seconds isn't switched off.
        mainPanel.TweenScale(0, 0.4f).SetEase(Ease.InOutSine).OnComplete(() => sceneObject.SetActive(isShowed));
    }

    /// <summary>Returns how many upgrades the player can pay for now.</summary>
    public int GetAvailableUpgradesCount()
    {
        int count = 0;
        foreach (var (_, slot) in upgrades)
            if (slot.IsUpgradeAvailable(currencyInterface))
                count++;
        return count;
    }

    public Upgrade GetUpgrade(string name) => Find(name).upgrade;
    public UIUpgradeSlot GetUpgradeSlot(string upgradeName) => Find(upgradeName).slot;

    public void PurchaseUpgrade(int i)
    {
        var (upgrade, slot) = upgrades[i];
        if (upgrade.IsMaxLevelReached())
            return;
        // Price and currency belong to the current level, so both are read before LevelUp moves on
        // to the next.
        int price = upgrade.GetCurrentUpgradePrice();
        var currency = upgrade.GetCurrentGradeCurrency();
        if (price > currencyInterface.GetMoneys(moneyType: currency))
            return;
        currencyInterface.RemoveMoneys(price, currency, animateTime: 0.5f, place: "buy_upgrade");
        upgrade.LevelUp();
        slot.PlayLevelUpEffect();
        Refresh();
    }

    public void PurchaseUpgradeRv(int upgradeIndex)
    {
        watchADUpgradeIndex = upgradeIndex;
        // The pay button is closed while the video runs, so a click can't buy the same row
        // meanwhile. OnRvWatched opens it again if the money suffices.
        upgrades[upgradeIndex].slot.normalButton.GetButton().interactable = false;
        AdvertisingAdapter.ShowRewardedAd(OnRvWatched, "ad_rewarded_upgrades");
    }

    public void OnRvWatched(bool success)
    {
        var (upgrade, slot) = upgrades[watchADUpgradeIndex];
        // The level is checked again because it may have changed since the click. A video that
        // failed gives no level, but the button and the rows are still updated.
        if (success && !upgrade.IsMaxLevelReached())
            upgrade.LevelUp();
        slot.UnlockPayButton();
        Refresh();
    }

    void Follow(int amount, MoneyType type, ChangeType change, string place)
    {
        // The upgrades are counted anew, whatever currency changed, and also while the list is
        // closed, because the badge is outside it.
        ShowBadge(GetAvailableUpgradesCount() > 0);
        if (sceneObject.IsActive)
            Refresh();
    }

    void ShowBadge(bool isUp)
    {
        // Without a change there is nothing to do, so the pulse doesn't start over with every
        // coin.
        if (upgradeNotification is not { } badge || isUp == notificationEnabled)
            return;
        notificationEnabled = isUp;
        // The pulse has no end of its own and would work against the next tween of the scale.
        Tweening.KillOf(badge);
        if (!isUp)
        {
            badge.TweenScale(0, 0.3f).OnComplete(() => badge.sceneObject.SetActive(false));
            return;
        }
        badge.sceneObject.SetActive(true);
        // The pulse between 1 and 1.2 starts only after the entrance, since both change the scale.
        PopIn(badge, 0.5f)
            .OnComplete(() => badge.TweenScale(1.2f, 0.5f).SetEase(Ease.InOutSine).SetLoops(-1, LoopMode.Yoyo));
    }

    void Refresh()
    {
        // Upgrades may cost different currencies, so every row gets the balance of the one that
        // its next level costs. A finished upgrade has no next price and takes the other branch.
        foreach (var (upgrade, slot) in upgrades)
            if (upgrade.IsMaxLevelReached())
                slot.SetSlotMax();
            else
                slot.UpdateAvailability(currencyInterface.GetMoneys(moneyType: upgrade.GetCurrentGradeCurrency()));
    }

    /// <summary>
    /// The first upgrade with the name is returned. An unknown name throws, so callers needn't
    /// check for null.
    /// </summary>
    UpgradeData Find(string name) =>
        upgrades.Find(one => one.upgrade.name == name)
            ?? throw new ArgumentException($"There is no upgrade \"{name}\"");

    static Tween PopIn(RectTransform one, float seconds)
    {
        // The scale drops to zero at once, even if a sequence plays the tween later, so a waiting
        // row stays invisible until its turn.
        one.LocalScale = default;
        return one.TweenScale(1, seconds).SetEase(Ease.OutBack);
    }
}
