using System;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Quests.Steps;

/// <summary>A quest step. It begins when the quest line switches its object on and is done when all its conditions are;
/// what they have counted by then survives the end of the game.</summary>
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

    /// <summary>Its effects come again at every start of the game.</summary>
    public bool validateOnLoadIfDone;

    /// <summary>Off: it begins anew at every start of the game.</summary>
    public bool needLoadSaves = true;

    /// <summary>In seconds, before the next step; otherwise it is the quest line's.</summary>
    public float overrideSequenceDelay = -1;

    /// <summary>In that time one looks at what happens at once with the deed: whoever was early has seen it.</summary>
    public bool isSeenAtOnce;

    /// <summary>So long it stays when all is reached already as it begins: whoever was early sees what he has
    /// done.</summary>
    public float secondsToRead;

    /// <summary>Nobody is told of it who has done it before it was asked for.</summary>
    public bool isSilentWhenEarly;

    /// <summary>After an update nobody who has begun what follows is called back for it.</summary>
    public bool isAside;

    public event Action? onValidated;
    public event Action? onTrigger;

    /// <summary>Only when it rises above what it was at the last save.</summary>
    public event Action<float>? onValidationProgressChanged;

    public bool IsLoaded { get; private set; }
    public bool IsInit { get; private set; }
    public long InitFrameId { get; private set; }

    /// <summary>It hasn't begun in an earlier game.</summary>
    public bool isFirstRun { get; private set; } = true;
    public bool IsDone => conditionArray.IsDone || saveData.isDone;
    public float Progress => conditionArray.Progress;
    public SceneObject validatorObject => sceneObject;

    /// <summary>The step that others on its object, above it or below it belong to.</summary>
    public static ConditionValidator? For(Component part)
    {
        var step = part.GetInParents<ConditionValidator>() ?? part.GetInChildren<ConditionValidator>();
        if (step is null)
            Log.Warning("No validator founded", part);
        return step;
    }

    protected override void OnCreate()
    {
        LoadData();
        if (!IsDone)
        {
            conditionArray.onTrigger += () => onTrigger?.Invoke();
            conditionArray.Init(this);
            IsInit = true;
            InitFrameId = GameTime.frameCount;
        }
        else if (validateOnLoadIfDone)
            ValidationComplete();
    }

    protected override void Update()
    {
        if (IsDone)
            return;
        if (conditionArray.IsReached && !ValidatorsSequence.DisableDelay && !(isSilentWhenEarly && isFirstRun)
            && (secondsToRead -= GameTime.deltaTime) > 0)
            return;
        conditionArray.UpdateConditions();
    }

    protected override void OnDisable() => conditionArray.DisableConditions();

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
            // A step that was split up once it was done has nothing to count.
            else if (!saved.isDone && !string.IsNullOrEmpty(saved.conditionsSaveData[i]))
                Log.Error("Validator save data not loaded: " + sceneObject.name, this);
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
        if (!saveData.isDone)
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

    /// <summary>Skipped for good, together with what it is about, by a newer version of the game.</summary>
    public void OverrideConditionsSavesAsDone()
    {
        LoadData();
        conditionArray.SetDone();
        saveData.isDone = true;
        this.ForceSave();
        foreach (var condition in conditionArray.Conditions)
            condition.OverrideTargetsSavesAsComplete();
    }

    // For developers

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
            Log.Error("The component QuestStepDebug is missing", this);
    }
}
