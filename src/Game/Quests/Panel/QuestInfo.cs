using Dunefall.Engine.Interface;

namespace Dunefall.Game.Quests.Panel;

/// What the quest panel says about a step.
public sealed class QuestInfo
{
    /// In English. The translations stand under the key; "[res]" in them becomes the translation of the other key.
    public string text = "";
    public string localizationKeyQuest = "";
    public string? localizationKeyResource;

    /// Its name in English.
    public string resource = ShowQuestPanel.Resource;

    public Sprite? sprite, spriteBackground;

    /// The text shrinks from the one to the other to fit.
    public float fontSize = 20, fontSizeMin = 6;

    /// From 0 to 1; −1 for a step without a bar.
    public float progress = -1;
    public bool showProgressBar;

    /// A hand points at the panel.
    public bool useTutorial;
}
