using System.Linq;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Remote.Texts;

/// <summary>Writes the units of a duration in the player's language.</summary>
public static class LocalizationUtilities
{
    public enum TimeType
    {
        /// <summary>"hour", "min", "sec".</summary>
        Full = 0,
        /// <summary>"h", "m", "s".</summary>
        Reduced = 1,
    }

    /// <summary>Replaces the units of time one after another in the whole text. The translation of a unit must
    /// therefore not contain the English letters of the next one.</summary>
    public static string GetLocalizationTime(string text, TimeType timeType, bool removeColon = false)
    {
        if (LocalizationConfig.Instance is not { } units)
            return text;
        text = timeType == TimeType.Reduced
            ? text.Replace("h", units.hourReducedLocalization).Replace("m", units.minReducedLocalization)
                .Replace("s", units.secReducedLocalization)
            : text.Replace("hour", units.hourFullLocalization).Replace("min", units.minFullLocalization)
                .Replace("sec", units.secFullLocalization);
        return removeColon && (text.Contains('.') || Plovex.getCurrentLanguage() == PlovexLanguage.Ukrainian)
            ? text.Replace(':', ' ')
            : text;
    }

    /// <summary>Returns a duration such as "1d 5h", "1 min 30 sec" or "20 min". Only its largest units are written, and
    /// none that is zero.</summary>
    public static string GetLocalizationDuration(int seconds, int mostUnits = 2)
    {
        var (days, hours, minutes, rest) = TimeStaticService.FormatTimeSeparateDHMS(seconds);
        string[] units =
        [
            days == "" ? "" : LocalizationConfig.GetLocalizationFromKey("vip_days_left", days),
            GetLocalizationTime(hours, TimeType.Reduced),
            GetLocalizationTime(minutes.Replace("m", " min"), TimeType.Full),
            GetLocalizationTime(rest.Replace("s", " sec"), TimeType.Full),
        ];
        return string.Join(' ', units.Where(static unit => unit != "").Take(mostUnits));
    }

    /// <summary>Translates a text with a duration. The English text and its translations have {n} in its
    /// place.</summary>
    public static string GetLocalizationWithDuration(string key, string english, int seconds)
    {
        const string place = "0";
        return LocalizationConfig.GetLocalizationFromKey(key, english.Replace("{n}", place))
            .Replace(place, GetLocalizationDuration(seconds));
    }
}
