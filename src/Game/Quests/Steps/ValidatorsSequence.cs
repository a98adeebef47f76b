using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Screens;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;

namespace Dunefall.Game.Quests.Steps;

/// <summary>The quest line. It runs the steps below it in order and resumes where the last session ended. The steps'
/// objects are switched off in the scene; this component switches each one on when its turn comes.</summary>
[ExecutionOrder(Turn.Story)]
public sealed class ValidatorsSequence : Component, IShoppingList
{
    int lastActivatedQuestId;
    float nextDelay;

    /// <summary>Seconds between the end of a step and the next one.</summary>
    public float delay = 0.1f;

    /// <summary>Resumes at the first open step, even if a later one is already done.</summary>
    public bool stopLoadSequenceAtNotDoneQuest = true;

    /// <summary>Keeps the next step from beginning, for example while a cutscene plays.</summary>
    public bool isHeld;

    /// <summary>Raised when the first open step begins.</summary>
    public event Action? OnSequenceReady;

    /// <summary>Raised when the player finishes a step. <see cref="CurrentID"/> is already the next step's
    /// index.</summary>
    public event Action? OnQuestComplete;

    static ValidatorsSequence() => ProcessState.OnReset(() => DisableDelay = false);

    /// <summary>Removes all pauses between steps while a developer skips through them.</summary>
    public static bool DisableDelay { get; set; }

    public IReadOnlyList<ConditionValidator> validators { get; private set; } = [];
    public int CurrentID { get; private set; }
    public bool IsSequenceReady { get; private set; }
    public bool isAllQuestCompleted => CurrentID >= validators.Count;
    public ConditionValidator lastActivatedQuest => validators[lastActivatedQuestId];

    /// <summary>The step before the current one. Only valid from the second step on.</summary>
    public ConditionValidator LastCompletedQuest => validators[CurrentID - 1];

    /// <summary>Returns how many of an item the hero has to keep for the current step until it is over. Between two
    /// steps, <see cref="CurrentID"/> is the coming one. The coming step also counts while the current one only shows
    /// its tick.</summary>
    public int Needs(InventoryElement item)
    {
        int most = 0;
        for (int i = CurrentID; i < validators.Count; i++)
        {
            most = Math.Max(most, Needs(item, validators[i].conditionArray));
            if (!validators[i].conditionArray.IsReached)
                break;
        }
        return most;
    }

    static int Needs(InventoryElement item, Condition[] goals)
    {
        int count = 0;
        foreach (var goal in goals)
            if (goal is IShoppingList list && StillAsks(goal))
                count += list.Needs(item);
        return count;
    }

    public int NeedsSoon(InventoryElement item)
    {
        int most = 0;
        foreach (var step in validators.Skip(CurrentID).Take(2))
            most = Math.Max(most, step.conditionArray.Conditions.Sum(goal => StillAsks(goal) ? goal.Gathers(item) : 0));
        return most;
    }

    /// <summary>Returns whether the hero has to keep what a goal asks for, until its step is over.</summary>
    static bool StillAsks(Condition goal) => !goal.IsDone || goal.CanBeLost;

    protected override void OnCreate()
    {
        validators = GetAllInChildren<ConditionValidator>(includeInactive: true);
        LoadData(() =>
        {
            if (!isAllQuestCompleted)
                RunValidator();
        });
    }

    /// <summary>Resumes at the last finished step, which passes at once and starts the next one.</summary>
    public void LoadData(Action? onComplete)
    {
        int last = 0;
        for (int i = 0; i < validators.Count; i++)
        {
            validators[i].LoadData();
            if (validators[i].IsDone)
                last = i;
            else if (stopLoadSequenceAtNotDoneQuest)
                break;
        }
        Log.Message($"Quest №{last} loaded", this);
        CurrentID = lastActivatedQuestId = last;
        for (int i = 0; i < last; i++)
            validators[i].sceneObject.SetActive(true);
        onComplete?.Invoke();
    }

    public void RunValidator()
    {
        var step = validators[CurrentID];
        lastActivatedQuestId = CurrentID;
        step.sceneObject.SetActive(true);
        if (step.IsDone)
        {
            NextValidator(isLoad: true);
            return;
        }
        if (!IsSequenceReady)
        {
            IsSequenceReady = true;
            OnSequenceReady?.Invoke();
        }
        nextDelay = step.skipsPauseWhenEarly && step.conditionArray.IsReached ? 0 : step.overrideSequenceDelay;
        step.onValidated += PassStep;
    }

    public void NextValidator(bool isLoad)
    {
        CurrentID++;
        if (!isLoad)
        {
            OnQuestComplete?.Invoke();
            UIManager.GetModule<UIRateUs>()?.NoteStep();
        }
        if (isAllQuestCompleted)
            return;
        float pause = nextDelay > 0 ? nextDelay : delay;
        if (DisableDelay)
            pause = 0;
        Spotlight.Expect(pause);
        StartRoutine(GoOn(pause));
        if (!isLoad)
            User.GetData().SaveAfterFrame();
    }

    IEnumerator<Wait> GoOn(float pause)
    {
        yield return Wait.Seconds(pause);
        while (isHeld)
            yield return Wait.Frame;
        RunValidator();
    }

    void PassStep()
    {
        var step = validators[CurrentID];
        step.onValidated -= PassStep;
        // The pause after a step shows its result, and a skipped step has none.
        if (step.IsSkipped)
            nextDelay = 0;
        NextValidator(isLoad: false);
    }
}
