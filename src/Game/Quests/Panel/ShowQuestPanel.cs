using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;
using Dunefall.Game.Quests.Actions;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Quests.Panel;

/// <summary>Shows its step on the quest panel, keeps the progress bar up to date and celebrates the end of the
/// step.</summary>
public sealed class ShowQuestPanel : GameAction
{
    /// <summary>Placeholder in a text for the name of the thing that the step is about.</summary>
    public const string Resource = "[res]";

    const float SecondsBeforeText = 1;

    /// <summary>Brings the latest step to the panel. Static, so that a new step cancels an older one that hasn't
    /// appeared yet.</summary>
    static Routine? setting;

    readonly QuestInfo info = new();
    UIQuestInfo? panel;

    public string text = "";
    public string localizationKeyQuest = "";

    /// <summary>Returns the key of the text, which may change while the step runs. When null,
    /// <see cref="localizationKeyQuest"/> stays the key.</summary>
    public Func<string>? chooseKey;
    public Sprite? sprite;
    public Sprite? spriteBackground;
    public int fontSize = 20;
    public int fontSizeMin = 6;

    /// <summary>Takes the picture from the step's first condition that has one.</summary>
    public bool tryFindSprite;

    /// <summary>Shows how far the step is, if its goals tell that.</summary>
    public bool showProgressBar = true;
    public bool useTutorial;

    /// <summary>Hides which resources are missing.</summary>
    public bool ignoreCounter;

    /// <summary>Hides counters such as "3/10".</summary>
    public bool ignoreProgressCounters;
    public List<IRequirement> additionalRequirements = [];

    static ShowQuestPanel() => ProcessState.OnReset(() => setting = null);

    public string Text => text;
    public string label => text;
    public string LocalizationKeyQuest => chooseKey?.Invoke() ?? localizationKeyQuest;

    ConditionArray Conditions => conditionValidator!.conditionArray;

    public override void OnStartAction(SceneObject owner)
    {
        LocalizationConfig.CheckKey(LocalizationKeyQuest, owner);
        if (tryFindSprite)
            sprite = Conditions.GetConditions<IConditionHasSprite>()[0].sprite;
        panel = UIManager.GetModule<UIQuestInfo>();
        setting?.Stop();
        setting = conditionValidator!.StartRoutine(SetTextRoutine());
    }

    public override void FireAction()
    {
        // A step that was done before the panel showed it isn't celebrated.
        if (setting is { IsDone: true } && conditionValidator!.IsSkipped)
            panel?.Hide();
        else if (setting is { IsDone: true })
            panel?.Complete();
        setting?.Stop();
        Conditions.onProgress -= OnProgressChanged;
    }

    public void OnProgressChanged()
    {
        if (!Conditions.IsMeasured)
            return;
        bool hasBar = showProgressBar || !HasPrice;
        info.localizationKeyQuest = LocalizationKeyQuest;
        info.progress = hasBar ? Conditions.Progress : -1;
        info.showProgressBar = hasBar;
        info.useTutorial = false;
        panel?.ContentUpdate(info);
    }

    IEnumerator<Wait> SetTextRoutine()
    {
        yield return Wait.Seconds(SecondsBeforeText);
        panel?.EnableSMH(Array.Exists(Conditions.Conditions, ConditionTutorial.CanShow));
        panel?.Show(new ShowData
        {
            requirements = GetRequirements(), progressCounts = GetProgressCount(),
            waits = Conditions.GetConditions<IConditionWait>(), isReached = Conditions.IsReached,
        });
        if (showProgressBar || GetProgressCount().Count > 0)
            Conditions.onProgress += OnProgressChanged;
        info.text = text;
        info.localizationKeyQuest = LocalizationKeyQuest;
        info.TakeName(Conditions);
        info.sprite = sprite;
        info.spriteBackground = spriteBackground;
        info.fontSize = fontSize;
        info.fontSizeMin = fontSizeMin;
        info.showProgressBar = showProgressBar && Conditions.IsMeasured;
        info.progress = info.showProgressBar ? Conditions.Progress : -1;
        info.useTutorial = useTutorial && !Conditions.IsReached;
        panel?.ContentUpdate(info);
    }

    /// <summary>True while something must still be paid. The price then takes the place of the progress bar.</summary>
    bool HasPrice => Conditions.GetConditions<IConditionQuestPanelRequirement>()
        .Exists(static one => one is Condition { IsDone: false });

    List<IRequirement> GetRequirements()
    {
        var found = new List<IRequirement>();
        foreach (var condition in Conditions.GetConditions<IConditionQuestPanelRequirement>())
            if (condition.GetRequirements() is { } one && !(ignoreCounter && one is QuestResourcesRequirment))
                found.Add(one);
        foreach (var one in additionalRequirements)
        {
            one.OnEnable();
            found.Add(one);
        }
        return found;
    }

    List<IConditionProgressCount> GetProgressCount() =>
        ignoreProgressCounters ? [] : Conditions.GetConditions<IConditionProgressCount>();
}
