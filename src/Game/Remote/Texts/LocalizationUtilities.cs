namespace Dunefall.Game.Remote.Texts;

/// Writes the units of a duration in the player's language.
public static class LocalizationUtilities
{
    public enum TimeType
    {
        /// "hour", "min", "sec".
        Full = 0,
        /// "h", "m", "s".
        Reduced = 1,
    }

    /// One unit after the other, over the whole text: a language's hour mustn't hold the English letter of a minute.
    public static string GetLocalizationTime(string text, TimeType timeType, bool removeColon = false)
    {
        if (LocalizationConfig.Instance is not { } units)
            return text;
        text = timeType == TimeType.Reduced
            ? text.Replace("h", units.hourReducedLocalization).Replace("m", units.minReducedLocalization).Replace("s", units.secReducedLocalization)
            : text.Replace("hour", units.hourFullLocalization).Replace("min", units.minFullLocalization).Replace("sec", units.secFullLocalization);
        return removeColon && (text.Contains('.') || Plovex.getCurrentLanguage() == PlovexLanguage.Ukrainian) ? text.Replace(':', ' ') : text;
    }
}
