using System.Linq;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Quests.Actions;

/// <summary>Runs its actions once per save, when its object starts for the first time.</summary>
public sealed class GameActionOnStart : Component
{
    public sealed class SaveData
    {
        public bool IsDone;
    }

    SaveHandler<SaveData> saveHandler = null!;
    bool isDone;

    public required string saveKey;
    public List<GameAction> events = [];

    protected override void OnCreate()
    {
        saveHandler = new SaveHandler<SaveData>(saveKey);
        isDone = saveHandler.LoadData(out var saved) && saved.IsDone;
        if (isDone)
            return;
        saveHandler.onSave += () => saveHandler.SaveData = new SaveData { IsDone = isDone };
        foreach (var action in events)
            action.OnAwakeAction(sceneObject);
    }

    protected override void OnStart()
    {
        if (isDone)
            return;
        foreach (var action in events)
            action.OnStartAction(sceneObject);
        FireActions();
        isDone = true;
    }

    protected override void OnDestroy() => saveHandler.Dispose();

    public List<T> GetActions<T>() where T : class => [.. events.OfType<T>()];

    /// <summary>Runs the actions again, for developers.</summary>
    public void DebugRun()
    {
        isDone = false;
        OnStart();
    }

    public void FireActions()
    {
        foreach (var action in events)
            action.FireAction();
    }
}
