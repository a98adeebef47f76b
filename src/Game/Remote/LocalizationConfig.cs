using Dunefall.Engine.Interface;

namespace Dunefall.Game.Remote;

/// Gives every text in the player's language. The texts in the code are English, the only language so far.
public static class LocalizationConfig
{
    public static string GetLocalizationFromKey(string key, string baseText, Label? label = null) => baseText;

    /// Whether a text with that key is to be replaced by its translation.
    public static bool CheckKey(string key, object? context = null) => false;
}
