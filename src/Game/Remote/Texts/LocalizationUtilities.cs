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
}
