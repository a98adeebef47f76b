using Dunefall.Engine.Interface;
using Dunefall.Game.Quests.Steps;

namespace Dunefall.Game.Quests.Panel;

/// <summary>The content of the quest panel for one step.</summary>
public sealed class QuestInfo
{
    /// <summary>The English text, used if there is no translation. "[res]" stands for the name of the thing that the
    /// step is about.</summary>
    public string text = "";

    /// <summary>Key of the translated text.</summary>
    public string localizationKeyQuest = "";

    /// <summary>Key of the translated name that replaces "[res]".</summary>
    public string? localizationKeyResource;

    /// <summary>The English name that replaces "[res]".</summary>
    public string resource = ShowQuestPanel.Resource;

    public Sprite? sprite;
    public Sprite? spriteBackground;

    /// <summary>Size of the text if it fits.</summary>
    public float fontSize = 20;

    /// <summary>Smallest size to which the text may shrink to fit.</summary>
    public float fontSizeMin = 6;

    /// <summary>Progress from 0 to 1, or −1 for a step without a bar.</summary>
    public float progress = -1;
    public bool showProgressBar;

    /// <summary>Lets a hand point at the panel.</summary>
    public bool useTutorial;

    /// <summary>Takes the name that replaces "[res]" from the first condition that has one.</summary>
    public void TakeName(ConditionArray conditions)
    {
        if (conditions.GetConditions<IConditionHasName>() is [var named, ..])
            (resource, localizationKeyResource) = (named.name, named.localizationKeyResource);
    }
}
