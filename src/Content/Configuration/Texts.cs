using Dunefall.Engine.Assets;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Content.Configuration;

/// The texts of assets/texts. Code writes them in English and names their key: see docs/add-a-text.md.
public static class Texts
{
    const string Path = "Localization Config";

    public static void Register() => Resources.Register(Path, static () => new LocalizationConfig
    {
        name = Path, keys = Plovex.texts.KeyLines, keysData = Plovex.texts.KeyLines, enData = Plovex.texts.PatternLines,
    });

    /// From now on everything is said in the player's language.
    public static void Load() => Resources.Load<LocalizationConfig>(Path);

    /// The key of what is called so: "build_tool_bench".
    public static string Key(string kind, string name) => $"{kind}_{name.ToLowerInvariant().Replace(' ', '_')}";
}
