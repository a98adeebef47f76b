using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Buttons;
using Dunefall.Game.Monetisation.Shop;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Remote.Texts;
using Dunefall.Game.Reports;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Buttons;

/// <summary>A button that takes gems to spare the player a wait, a film or a walk.</summary>
public sealed class GemsButtonController : Component
{
    public enum Type
    {
        Get = 0,
        Skip = 1,
        Energy = 2,
    }

    string adPlacement = "";
    string says = "";
    int neededGems;
    bool isToReport;

    public required Type type;
    public required Label gemsCount;

    /// <summary>English text behind the price.</summary>
    public string additionalText = "";

    /// <summary>Key of the translations of <see cref="additionalText"/>.</summary>
    public string localizationKey = "";

    /// <summary>Draws attention to the button as long as the player has enough gems.</summary>
    public PerfectButtonAnimation? animation;

    /// <summary>Raised with the price after the player has paid. After that, the game saves what he has bought together
    /// with the gems that are left.</summary>
    public event Action<int>? OnConsume;

    /// <summary>Raised with true if the player has enough gems, and with false if he hasn't.</summary>
    public event Action<bool>? OnUpdateData;

    static int Gems => User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency);

    bool CanPay => Gems >= neededGems;

    string Kind => type == Type.Skip ? "skip_time" : "get_resource";

    /// <summary>Reports an offer at the next update if the player has enough gems.</summary>
    public void SetNeedTrackRewardOffer() => isToReport = true;

    /// <summary>Follows the player's gems, because he can earn or buy some while he sees the button.</summary>
    protected override void Update()
    {
        if (CanPay)
            animation?.PlayAnimation();
        else
            animation?.StopAnimation();
    }

    protected override void OnDisable() => animation?.StopAnimation();

    public void UpdateData(int neededGems, string adPlacement)
    {
        if (this.neededGems != neededGems || says == "")
            says = neededGems.ToString(CultureInfo.InvariantCulture)
                + (additionalText == ""
                    ? ""
                    : " " + LocalizationConfig.GetLocalizationFromKey(localizationKey, additionalText));
        this.neededGems = neededGems;
        this.adPlacement = adPlacement;
        gemsCount.text = says;
        if (CanPay && isToReport)
            CustomEventsService.ScreenCustomTrackRewardOffer(Kind, adPlacement, "Gems");
        isToReport = false;
        OnUpdateData?.Invoke(CanPay);
    }

    public void Consume()
    {
        if (AdvertisingAdapter.isADPlaying)
            return;
        var price = neededGems;
        var owned = Gems;
        if (owned < price)
        {
            UIManager.GetModule<UI_IAP_Shop>()?.ShowGems("gems_button");
            return;
        }
        CustomEventsService.UseCustomTrackRewardOffer(Kind,
            new() { source = adPlacement, currency = "hard", count = price, total = owned }, "Gems");
        User.GetData().RemoveMoneys(price, MoneyType.HardCurrency, animateTime: 0, place: adPlacement);
        OnConsume?.Invoke(price);
        User.GetData().SaveData();
        UISounds.Instance?.PlayBuySound();
    }
}
