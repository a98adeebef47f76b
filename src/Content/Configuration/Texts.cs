using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface.Text;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Configuration;

/// <summary>The texts in assets/texts. Code contains the English text and the key of its translations. See
/// docs/add-a-text.md.</summary>
public static class Texts
{
    const string Path = "Localization Config";

    public static void Register() => Resources.Register(Path, static () => new LocalizationConfig
    {
        name = Path, keys = Plovex.texts.KeyLines, keysData = Plovex.texts.KeyLines, enData = Plovex.texts.PatternLines,
    });

    /// <summary>Loads all texts in the player's language, and chooses a font that has its letters.</summary>
    public static void Load()
    {
        Resources.Load<LocalizationConfig>(Path);
        ChooseFont(Plovex.getCurrentLanguage());
        LocalizationConfig.onLanguageChange += ChooseFont;
    }

    static void ChooseFont(PlovexLanguage language) => Font.Choose(FontOf(language), Plovex.texts.LettersOf(language));

    static string FontOf(PlovexLanguage language) => language switch
    {
        PlovexLanguage.Japanese => Font.Japanese,
        PlovexLanguage.Chinese => Font.Chinese,
        PlovexLanguage.Korean => Font.Korean,
        _ => Font.Western,
    };

    /// <summary>Returns the translation key for a name, such as "build_tool_bench" for "Tool Bench".</summary>
    public static string Key(string kind, string name) => $"{kind}_{name.ToLowerInvariant().Replace(' ', '_')}";
}
