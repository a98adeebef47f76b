namespace Dunefall.Game.Remote;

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

    public static string GetLocalizationTime(string text, TimeType timeType, bool removeColon = false) => text;
}
