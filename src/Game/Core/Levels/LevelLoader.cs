using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Geometry;

namespace Dunefall.Game.Core.Levels;

/// <summary>Knows the current level and the next one, and remembers them for the next start of the game.</summary>
[ExecutionOrder(Turn.Behaviours)]
public abstract class LevelLoader : Component, ILevelLoader, ILevelInfo
{
    const int FirstLevel = 1;

    readonly string idKey;
    readonly string queueKey;
    List<int>? mixQueue;
    LevelData[] availableLevels = [];

    private protected LevelLoader(string idKey, string queueKey)
    {
        this.idKey = idKey;
        this.queueKey = queueKey;
    }

    public event Action? onSceneLoad;

    public int currentSceneNumber => HasLevels ? Database!.CalculateLevelNumber(currentSceneID) : -1;
    public int currentSceneID { get; private set; }
    public int currentPackID { get; private set; }
    public int loopsCount => Count > 0 ? PositionOf(currentSceneID) / Count : -1;
    public abstract bool sceneValid { get; }

    private protected abstract LevelsDatabase? Database { get; }
    private protected abstract LevelsDatabase.LoopRepeatType LoopType { get; }

    /// <summary>ID of the level that is loaded next. Until the current level is completed, this is the current
    /// one.</summary>
    private protected int NextID { get; private set; }
    private protected LevelData? Current { get; private set; }
    private protected bool IsComplete { get; private set; }

    /// <summary>Number of all levels, or −1 if there are no packs.</summary>
    private protected int Count => Database?.allLevelsCount ?? -1;

    /// <summary>Index of the current level among all levels, or −1 if there are no packs.</summary>
    private protected int NumberInList
    {
        get
        {
            if (!HasLevels)
                return -1;
            var packs = Database!.levelsPacks!;
            int number = Current is null ? -1 : Array.IndexOf(packs[currentPackID].levelData, Current);
            for (int i = 0; i < currentPackID; i++)
                number += packs[i].levelData.Length;
            return number;
        }
    }

    bool HasLevels => Database?.levelsPacks is not null;

    public void CompleteLevel()
    {
        if (IsComplete)
            return;
        IsComplete = true;
        NextID = currentSceneID + 1;
    }

    public void SetPreviousLevel() => NextID = currentSceneID - 1;

    public abstract void LoadNextLevel();

    private protected void ReadInfo()
    {
        currentSceneID = NextID = Preferences.GetInt(idKey, FirstLevel);
        try
        {
            mixQueue = Utilities.ImportNumbersFromString(Preferences.GetText(queueKey)) is { } stored
                ? [.. stored]
                : null;
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Log.Error($"\"{queueKey}\" can't be read, so the levels come in a new order: {error.Message}", this);
        }
    }

    private protected void WriteInfo()
    {
        Preferences.Set(idKey, NextID);
        if (mixQueue is not null)
            Preferences.Set(queueKey, StringUtilities.ExportNumbersToString([.. mixQueue]));
    }

    private protected int PositionOf(int id) => id - 1 + Database!.GetExludedLevelsCount(id);

    /// <summary>Chooses the level for a position and makes it the current one. Once all levels have been played, they
    /// may come in a shuffled order.</summary>
    private protected LevelData Prepare(int position, int pack, int count, int[]? available = null)
    {
        currentPackID = pack;
        availableLevels = Database!.GetAvailableLevels(Database.levelsPacks![pack], available);
        if (position >= count && LoopType == LevelsDatabase.LoopRepeatType.Mix)
            position = Database.GetLoopedLevelID(position, ref mixQueue);
        return Current = availableLevels[LevelsDatabase.Remainder(position, availableLevels.Length)];
    }

    private protected LevelData Find(int id)
    {
        int position = PositionOf(id);
        var levels = Database!.levelsPacks![Database.CalculateLevelPack(position)].levelData;
        if (position >= Count)
            position = Database.GetLoopedLevelID(position, ref mixQueue);
        return levels[LevelsDatabase.Remainder(position, levels.Length)];
    }

    private protected void RaiseSceneLoad() => onSceneLoad?.Invoke();
}
