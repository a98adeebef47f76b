using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Vip;

/// <summary>Writes on the label beside this component for how many days a player gets VIP.</summary>
public sealed class VipBonusesLocalization : Component
{
    const string Number = "{n}";

    public required PurchasesConfig config;
    public string key = "shop_vip_description";
    public string english = "GET EXCLUSIVE\nBONUSES FOR <color=yellow>{n} DAYS</color>!";

    public void Localize()
    {
        string days = TimeStaticService.FormatTimeSeparateDHMS(config.VipDurationSeconds).days.TrimEnd('d');
        var label = Get<Label>()!;
        label.text = LocalizationConfig.GetLocalizationFromKey(key,
            english.Replace(Number, days, StringComparison.Ordinal), label);
    }

    protected override void OnStart() => Localize();
}
