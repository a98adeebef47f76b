using System.Globalization;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Quests.Panel;

namespace Dunefall.Game.Quests.Steps;

/// <summary>A goal of a quest step. It listens to the game or checks it every frame, and completes once.</summary>
public abstract class Condition
{
    float progress;
    bool hasProgress;

    public event Action? OnComplete;
    public event Action? OnProgress;

    /// <summary>Raised when the goal wants its step's actions to run although it stays open.</summary>
    public event Action? OnTrigger;

    public bool IsDone { get; private set; }

    /// <summary>The goal must be reached like the others, but the step's progress bar leaves it out.</summary>
    public bool IgnoreProgressInArray { get; private set; }

    /// <summary>The goal's own count, which its step saves and restores before <see cref="InitCondition"/>.</summary>
    public string SaveData { get; private set; } = "";

    /// <summary>The number of pieces in <see cref="SaveData"/>, for goals that save nothing else.</summary>
    protected int SavedCount
    {
        get => int.TryParse(SaveData, NumberStyles.None, CultureInfo.InvariantCulture, out int count) ? count : 0;
        set => SetSaveData(value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Finds the services of the scene.</summary>
    public DiContainer Node { get; } = new();

    /// <summary>Progress from 0 to 1. The card of the step has a bar as soon as a goal has set this. It stays full once
    /// the goal is reached.</summary>
    public float Progress
    {
        get => progress;
        set
        {
            hasProgress = true;
            if (IsDone)
                return;
            progress = Math.Clamp(value, 0, 1);
            OnProgress?.Invoke();
        }
    }

    /// <summary>Whether the goal tells how far it is, or counts pieces. Others are either reached or not.</summary>
    public bool IsMeasured => hasProgress || this is IConditionProgressCount;

    /// <summary>Whether the goal is reached only as long as the hero keeps what it asks for. After a restart, its step
    /// would otherwise ask for the same again.</summary>
    public virtual bool CanBeLost => false;

    /// <summary>Whether the game itself celebrates the goal when it is reached. A step that asks for it only later then
    /// needn't say it again.</summary>
    public virtual bool IsAnnounced => false;

    /// <summary>Puts the game into the state in which the goal is reached. Used when a developer skips the
    /// step.</summary>
    public virtual void ForceCompleteCondition() => CompleteCondition();

    /// <summary>Called once, when the step begins. The goal may already be reached by then.</summary>
    public virtual void InitCondition(SceneObject owner) { }

    /// <summary>Marks in the world what the goal asks for, because the card of its step names it. Called before
    /// <see cref="InitCondition"/>.</summary>
    public virtual void PointOut() { }

    /// <summary>Closes what the goal asks for until its step begins, because a player who did it early would miss the
    /// step.</summary>
    public virtual void Close() { }

    /// <summary>Opens again what <see cref="Close"/> has closed.</summary>
    public virtual void Open() { }

    /// <summary>Returns how many pieces of an item the hero has to gather for this goal. Also called before the step
    /// begins.</summary>
    public virtual int Gathers(InventoryElement item) => 0;

    /// <summary>Called every frame while the step runs.</summary>
    public virtual void Update() { }

    /// <summary>Called when the step is done or its object is switched off.</summary>
    public virtual void OnDisable() { }

    /// <summary>Saves the objects of this goal as finished. Used when a newer version of the game skips the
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

    /// <summary>Marks the goal as reached in an earlier session, without raising <see cref="OnComplete"/>.</summary>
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
