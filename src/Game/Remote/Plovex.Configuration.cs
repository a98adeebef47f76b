using Dunefall.Engine.Running;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Remote;

public static partial class Plovex
{
    static PlovexGameConfig? config;
    static Translations? translations;
    static PlovexLanguage? language;

    /// What designers have tuned. Read from the shipped files when it is first asked for.
    public static PlovexGameConfig gameConfig => config ??= ShippedTables.Read();

    /// Every text of the game, read when the first one is asked for.
    public static Translations texts { get => translations ??= Translations.Read(); internal set => translations = value; }

    /// The player's own until another one is chosen.
    public static PlovexLanguage getCurrentLanguage() => language ??= Translations.LanguageOf(Application.Language);

    public static void changeLanguage(PlovexLanguage wanted) => language = wanted;

    /// Throws for a key that has no text.
    public static string getLocalizedString(string key) => texts.Find(key, getCurrentLanguage());

    /// Called by whoever forgets the rest.
    static void ForgetFiles() => (config, translations, language) = (null, null, null);
}
