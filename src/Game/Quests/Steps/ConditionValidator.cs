using Dunefall.Engine.Running;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Quests.Steps;

/// <summary>A quest step. It begins when the quest line switches its object on, and ends when all its goals are
/// reached. What the goals have counted is saved.</summary>
[ExecutionOrder(Turn.Steps)]
public sealed class ConditionValidator : Component, IValidator, IGoal, ISaveable
{
    public sealed class SaveData
    {
        public bool isDone;
        public bool isRunnedOnce;
        public float progress;
        public string[] conditionsSaveData = [];
    }

    const float SecondsBetweenSteps = 0.1f;

    SaveData saveData = new();

    public ConditionArray conditionArray = new();

    /// <summary>Goals that this step only prepares for. A player who reaches them first doesn't have to do the step any
    /// more.</summary>
    public ConditionArray? preparesFor;

    /// <summary>Runs the actions of a finished step again at every start of the game.</summary>
    public bool validateOnLoadIfDone;

    /// <summary>When off, the step ignores its save and begins anew at every start of the game.</summary>
    public bool needLoadSaves = true;

    /// <summary>Seconds between the end of this step and the next one. A negative value uses the quest line's own
    /// delay.</summary>
    public float overrideSequenceDelay = -1;

    /// <summary>Leaves out the pause after the step if its goals were reached before it began: the player has already
    /// seen the result.</summary>
    public bool skipsPauseWhenEarly;

    /// <summary>Seconds for which the step stays on screen if its goals were reached before it began, so that the
    /// player can read it.</summary>
    public float secondsToRead;

    /// <summary>Ends at once, without being shown, if its goals were reached before it began.</summary>
    public bool isSilentWhenEarly;

    /// <summary>A small step beside the main story. If an update adds it, players who have begun a later step skip
    /// it.</summary>
    public bool isSideStep;

    public event Action? onValidated;
    public event Action? onTrigger;

    /// <summary>Raised when the progress rises above its last saved value.</summary>
    public event Action<float>? onValidationProgressChanged;

    public bool IsLoaded { get; private set; }
    public bool IsInit { get; private set; }
    public long InitFrameId { get; private set; }

    /// <summary>True if the step begins for the first time, false if an earlier session had already begun it.</summary>
    public bool isFirstRun { get; private set; } = true;
    public bool IsDone => conditionArray.IsDone || saveData.isDone;

    /// <summary>Whether the step is over although its own goals aren't reached, because the player has already reached
    /// what it prepares for.</summary>
    public bool IsSkipped => saveData.isDone && !conditionArray.IsDone;
    public float Progress => conditionArray.Progress;
    public SceneObject validatorObject => sceneObject;

    /// <summary>Finds the step to which a component belongs: above it, on its own object or below it.</summary>
    public static ConditionValidator? For(Component part)
    {
        var step = part.GetInParents<ConditionValidator>() ?? part.GetInChildren<ConditionValidator>();
        if (step is null)
            Log.Warning("No validator founded. The component belongs to no step, so it does nothing.", part);
        return step;
    }

    protected override void OnCreate()
    {
        LoadData();
        if (!IsDone)
        {
            conditionArray.onTrigger += () => onTrigger?.Invoke();
            conditionArray.Init(this);
            preparesFor?.Init(this);
            IsInit = true;
            InitFrameId = GameTime.frameCount;
        }
        else if (validateOnLoadIfDone)
            ValidationComplete();
    }

    protected override void Update()
    {
        if (!IsDone)
            preparesFor?.UpdateConditions();
        if (IsDone)
            return;
        if (conditionArray.IsReachedEarly && !ValidatorsSequence.DisableDelay && !(isSilentWhenEarly && isFirstRun)
            && (secondsToRead -= GameTime.deltaTime) > 0)
            return;
        conditionArray.UpdateConditions();
    }

    protected override void OnDisable() => DisableConditions();

    public void LoadData()
    {
        if (IsLoaded || !this.LoadData(out SaveData? saved) || !needLoadSaves)
            return;
        IsLoaded = true;
        isFirstRun = !saved.isRunnedOnce;
        saveData = saved;
        for (int i = 0; i < saved.conditionsSaveData.Length; i++)
            if (i < conditionArray.Conditions.Length)
                conditionArray.Conditions[i].SetSaveData(saved.conditionsSaveData[i] ?? "");
            // A finished step may have had more goals in an older version of the game; their counts are no longer
            // needed.
            else if (!saved.isDone && !string.IsNullOrEmpty(saved.conditionsSaveData[i]))
                Log.Error(
                    $"Validator save data not loaded: {sceneObject.name}. "
                    + "The save knows more goals than the step has.", this);
    }

    public object Save()
    {
        saveData.progress = Progress;
        saveData.isRunnedOnce = IsInit;
        saveData.isDone |= conditionArray.IsDone;
        saveData.conditionsSaveData =
            Array.ConvertAll(conditionArray.Conditions, static condition => condition.SaveData);
        return saveData;
    }

    public void PassValidation()
    {
        if (saveData.isDone)
            return;
        // Goals that are reached have already ended by themselves.
        var unreached = conditionArray.IsDone ? preparesFor : conditionArray;
        unreached?.DisableConditions();
        ValidationComplete();
    }

    public void ValidationComplete()
    {
        saveData.isDone = true;
        onValidated?.Invoke();
    }

    public void OnValidationProgressChanged(float progress)
    {
        if (!saveData.isDone && progress > saveData.progress)
            onValidationProgressChanged?.Invoke(progress);
    }

    public ConditionArray GetConditionInfo() => conditionArray;

    public bool ExportConditions(out string? json) => conditionArray.ExportConditions(out json);

    public void ImportConditions(string? json) => conditionArray.ImportConditions(json);

    /// <summary>Marks the step and the objects of its goals as finished. Used when a newer version of the game skips
    /// the step.</summary>
    public void OverrideConditionsSavesAsDone()
    {
        LoadData();
        conditionArray.SetDone();
        saveData.isDone = true;
        this.ForceSave();
        foreach (var condition in conditionArray.Conditions)
            condition.OverrideTargetsSavesAsComplete();
    }

    void DisableConditions()
    {
        conditionArray.DisableConditions();
        preparesFor?.DisableConditions();
    }

    // The methods below are for developers.

    public void Debug_ForceComplete()
    {
        foreach (var condition in conditionArray.Conditions)
            condition.ForceCompleteCondition();
    }

    public void CompleteQuestsUpToTheCurrentExcludeIt() => CompleteQuests(QuestStepDebug.BreakQuestInclusion.Exclude);
    public void CompleteQuestsUpToTheCurrentIncludeIt() => CompleteQuests(QuestStepDebug.BreakQuestInclusion.Include);

    void CompleteQuests(QuestStepDebug.BreakQuestInclusion inclusion)
    {
        if (GetInParents<QuestStepDebug>(includeInactive: true) is { } debug)
            debug.CompleteAllQuests(SecondsBetweenSteps, this, inclusion);
        else
            Log.Error("No steps can be skipped: the quest line lacks the component QuestStepDebug", this);
    }
}
