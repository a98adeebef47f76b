using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface.Text;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Configuration;

/// <summary>The texts of assets/texts. Code writes them in English and names their key: see
/// docs/add-a-text.md.</summary>
public static class Texts
{
    const string Path = "Localization Config";

    public static void Register() => Resources.Register(Path, static () => new LocalizationConfig
    {
        name = Path, keys = Plovex.texts.KeyLines, keysData = Plovex.texts.KeyLines, enData = Plovex.texts.PatternLines,
    });

    /// <summary>From now on everything is said in the player's language, and written in a font that suits it.</summary>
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

    /// <summary>The key of what is called so: "build_tool_bench".</summary>
    public static string Key(string kind, string name) => $"{kind}_{name.ToLowerInvariant().Replace(' ', '_')}";
}
