using Dunefall.Engine.Interface;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Writes the number of a level and how it ended, in the player's language.</summary>
static class LevelText
{
    public static void Write(Label label, int level) => Write(label, "level", $"LEVEL {level}");
    public static void WriteCompleted(Label label, int level) =>
        Write(label, "level_completed", $"LEVEL {level} COMPLETED!");
    public static void WriteFailed(Label label, int level) => Write(label, "level_failed", $"LEVEL {level} FAILED!");

    static void Write(Label label, string key, string text) =>
        label.text = LocalizationConfig.GetLocalizationFromKey(key, text, label);
}
