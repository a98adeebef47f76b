using Dunefall.Engine.Running;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Remote;

public static partial class Plovex
{
    static PlovexGameConfig? config;
    static Translations? translations;
    static PlovexLanguage? language;

    /// <summary>What designers have tuned. Read from the shipped files when it is first asked for.</summary>
    public static PlovexGameConfig gameConfig => config ??= ShippedTables.Read();

    /// <summary>Every text of the game, read when the first one is asked for.</summary>
    public static Translations texts
    {
        get => translations ??= Translations.Read(); internal set => translations = value;
    }

    /// <summary>The player's own until another one is chosen.</summary>
    public static PlovexLanguage getCurrentLanguage() => language ??= Translations.LanguageOf(Application.Language);

    public static void changeLanguage(PlovexLanguage wanted) => language = wanted;

    /// <summary>Throws for a key that has no text.</summary>
    public static string getLocalizedString(string key) => texts.Find(key, getCurrentLanguage());

    /// <summary>Called by whoever forgets the rest.</summary>
    static void ForgetFiles() => (config, translations, language) = (null, null, null);
}
