using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Quests.Steps;

/// <summary>One goal of a quest step: it listens to the game or looks at it, and is reached once.</summary>
public abstract class Condition
{
    float progress;

    public event Action? OnComplete;
    public event Action? OnProgress;

    /// <summary>Something worth an answer has happened, but the goal stays.</summary>
    public event Action? OnTrigger;

    public bool IsDone { get; private set; }

    /// <summary>It must be reached like the others, but doesn't move the step's progress.</summary>
    public bool IgnoreProgressInArray { get; private set; }

    /// <summary>What it counts, kept by its step. It is there again before <see cref="InitCondition"/>.</summary>
    public string SaveData { get; private set; } = "";

    /// <summary>Through which it finds the services of the scene.</summary>
    public DiContainer Node { get; } = new();

    /// <summary>From 0 to 1.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            progress = Math.Clamp(value, 0, 1);
            OnProgress?.Invoke();
        }
    }

    /// <summary>For whoever skips a step: brings the game to where the goal is reached.</summary>
    public virtual void ForceCompleteCondition() => CompleteCondition();

    /// <summary>Once, when the step begins. It may be reached here already.</summary>
    public virtual void InitCondition(SceneObject owner) { }

    /// <summary>Every frame while the step runs.</summary>
    public virtual void Update() { }

    /// <summary>The step is done or gone.</summary>
    public virtual void OnDisable() { }

    /// <summary>Has the things it is about save themselves as done, when a newer version of the game skips the
    /// step.</summary>
    public virtual void OverrideTargetsSavesAsComplete() { }

    public void CompleteCondition()
    {
        if (IsDone)
            return;
        DoneFromSave();
        OnComplete?.Invoke();
    }

    public void ForceDone() => CompleteCondition();

    /// <summary>Reached in an earlier game: nobody is told that it was completed.</summary>
    public void DoneFromSave()
    {
        if (IsDone)
            return;
        IsDone = true;
        progress = 1;
        OnProgress?.Invoke();
    }

    public void CompleteConditionWithoutDone() => OnTrigger?.Invoke();

    public void SetIgnoreProgressInArray() => IgnoreProgressInArray = true;

    public void SetSaveData(string text) => SaveData = text;
    public void SetSaveData<T>(T record) => SaveData = RecordJson.Write(record);
}
