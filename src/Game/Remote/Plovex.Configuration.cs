using Dunefall.Engine.Running;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Remote;

public static partial class Plovex
{
    static PlovexGameConfig? config;
    static Translations? translations;
    static PlovexLanguage? language;

    /// <summary>Settings that designers have tuned. They are read from the shipped files when they are first
    /// needed.</summary>
    public static PlovexGameConfig gameConfig => config ??= ShippedTables.Read();

    /// <summary>All texts of the game. They are read when the first one is needed.</summary>
    public static Translations texts
    {
        get => translations ??= Translations.Read(); internal set => translations = value;
    }

    /// <summary>Returns the language of the player's device until another one is chosen.</summary>
    public static PlovexLanguage getCurrentLanguage() => language ??= Translations.LanguageOf(Application.Language);

    public static void changeLanguage(PlovexLanguage wanted) => language = wanted;

    /// <summary>Throws if there is no text with this key.</summary>
    public static string getLocalizedString(string key) => texts.Find(key, getCurrentLanguage());

    static void ForgetFiles() => (config, translations, language) = (null, null, null);
}
