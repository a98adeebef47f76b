using System;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Quests.Steps;

/// One goal of a quest step: it listens to the game or looks at it, and is reached once.
public abstract class Condition
{
    float progress;

    public event Action? OnComplete, OnProgress;

    /// Something worth an answer has happened, but the goal stays.
    public event Action? OnTrigger;

    public bool IsDone { get; private set; }

    /// It must be reached like the others, but doesn't move the step's progress.
    public bool IgnoreProgressInArray { get; private set; }

    /// What it counts, kept by its step. It is there again before <see cref="InitCondition"/>.
    public string SaveData { get; private set; } = "";

    /// Through which it finds the services of the scene.
    public DiContainer Node { get; } = new();

    /// From 0 to 1.
    public float Progress
    {
        get => progress;
        set
        {
            progress = Math.Clamp(value, 0, 1);
            OnProgress?.Invoke();
        }
    }

    /// For whoever skips a step: brings the game to where the goal is reached.
    public virtual void ForceCompleteCondition() => CompleteCondition();

    /// Once, when the step begins. It may be reached here already.
    public virtual void InitCondition(SceneObject owner) { }

    /// Every frame while the step runs.
    public virtual void Update() { }

    /// The step is done or gone.
    public virtual void OnDisable() { }

    /// Has the things it is about save themselves as done, when a newer version of the game skips the step.
    public virtual void OverrideTargetsSavesAsComplete() { }

    public void CompleteCondition()
    {
        if (IsDone)
            return;
        DoneFromSave();
        OnComplete?.Invoke();
    }

    public void ForceDone() => CompleteCondition();

    /// Reached in an earlier game: nobody is told that it was completed.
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
