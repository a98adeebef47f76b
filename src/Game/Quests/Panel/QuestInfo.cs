using Dunefall.Engine.Interface;

namespace Dunefall.Game.Quests.Panel;

/// <summary>What the quest panel says about a step.</summary>
public sealed class QuestInfo
{
    /// <summary>In English. The translations stand under the key; "[res]" in them becomes the translation of the other
    /// key.</summary>
    public string text = "";
    public string localizationKeyQuest = "";
    public string? localizationKeyResource;

    /// <summary>Its name in English.</summary>
    public string resource = ShowQuestPanel.Resource;

    public Sprite? sprite;
    public Sprite? spriteBackground;

    /// <summary>The text shrinks from the one to the other to fit.</summary>
    public float fontSize = 20;
    public float fontSizeMin = 6;

    /// <summary>From 0 to 1; −1 for a step without a bar.</summary>
    public float progress = -1;
    public bool showProgressBar;

    /// <summary>A hand points at the panel.</summary>
    public bool useTutorial;
}
