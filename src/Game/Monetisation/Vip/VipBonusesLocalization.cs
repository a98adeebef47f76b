using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Monetisation.Vip;

/// <summary>Writes on the label beside this component for how long a player gets VIP.</summary>
public sealed class VipBonusesLocalization : Component
{
    const int SecondsPerDay = 86_400;

    public required PurchasesConfig config;
    public string key = "shop_vip_description";
    public string english = "GET EXCLUSIVE\nBONUSES FOR <color=yellow>{n} DAYS</color>!";

    public void Localize() => Get<Label>()!.text = Write(config.VipDurationSeconds, key, english);

    /// <summary>Returns a text such as "VIP for {n} days" with a duration in it. For other times than some whole days,
    /// there is another text, such as "VIP for {n}", whose key has "_time" added.</summary>
    public static string Write(int seconds, string key, string english)
    {
        int days = seconds / SecondsPerDay;
        return days > 1 && seconds % SecondsPerDay == 0
            ? LocalizationConfig.GetLocalizationFromKey(key,
                english.Replace("{n}", days.ToString(CultureInfo.InvariantCulture)))
            : LocalizationUtilities.GetLocalizationWithDuration(key + "_time",
                english.Replace(" days", "", StringComparison.OrdinalIgnoreCase), seconds);
    }

    protected override void OnStart() => Localize();
}
