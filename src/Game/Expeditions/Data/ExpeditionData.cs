using System.Linq;
using System.Text.Json;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Collections;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Expeditions.Data;

/// <summary>A destination of journeys: what a journey there costs, which levels it has and how far the player has come.
/// The data is kept across scenes and saved.</summary>
public sealed class ExpeditionData : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    sealed class SaveData
    {
        public int Level;
        public string Event = "";
        public bool NeedEraseProgress;
        public string LevelData = "";
    }

    sealed class StartReport
    {
        public string ExpeditionName = "";
        public int ExpeditionLevel;
    }

    sealed class CompleteReport
    {
        public string ExpeditionName = "";
        public int ExpeditionLevel;
        public float SecondsPassedToComplete;
        public Dictionary<string, int> ResourcesData = [];
    }

    const string EnergyColumn = "Energy needed";
    const int ShuffleSeed = 1551255;
    const int ShuffledRounds = 10;

    /// <summary>English name of the destination, shown to the player.</summary>
    public string expeditionName = "";
    public string expeditionLocalizationKey = "";
    public required SceneReference scene;
    public int energyRequired;

    /// <summary>Shows on the destination's card how many steps of the journey are done.</summary>
    public bool showsSteps = true;

    /// <summary>Number of ordinary levels. They are played in order at first and shuffled later.</summary>
    public int maxLevels = 1;

    /// <summary>Items that can be found on ordinary levels, from the most common to the rarest.</summary>
    public List<CommonItem> DefaultAvailableResources = [];

    /// <summary>The goal of each ordinary level.</summary>
    public ExpeditionGoalData[] LevelGoals = [];

    /// <summary>The theme of each ordinary level. Two levels with the same theme never follow each other. If the list
    /// is empty, any order is allowed.</summary>
    public string[] LevelThemes = [];

    /// <summary>Journeys that belong to the story, identified by their labels.</summary>
    public List<ExpeditionLevelData> EventsLevelsData = [];

    /// <summary>The current level, counted from 0.</summary>
    public int Level
    {
        get;
        private set => (field, BegunDesign) = (value, null);
    }
    public int DisplayLevel => Level + 1;

    /// <summary>Label of the story's journey that runs or comes next. Empty for an ordinary level.</summary>
    public string EventName { get; private set; } = "";

    /// <summary>Discards the saved state of the place before the next journey.</summary>
    public bool EraseSceneProgress { get; private set; }
    public ExpeditionLevelData CurrentExpeditionLevelData { get; private set; } = new();

    /// <summary>The goal of the current journey. If it has several parts, the first one that is still
    /// missing.</summary>
    public ExpeditionGoalData CurrentGoal => Array.Find(WholeGoal.Parts, static part => part.IsMissing) ?? WholeGoal;

    /// <summary>Things that the hero has found on this journey and not yet brought home, apart from those in his
    /// bag.</summary>
    public ExpeditionGoalData[] Finds => Array.FindAll(
        WholeGoal.Parts,
        part => part.Treasures is [{ item: null, IsHome: false } find]
            && CurrentExpeditionLevelData.Finds.Contains(find.name));

    /// <summary>Index of the level design on which the current journey has begun; null for a new journey. An update
    /// that changes the order of the designs doesn't change a journey that has begun.</summary>
    public int? BegunDesign { get; set; }

    ExpeditionGoalData WholeGoal => EventName == "" && LevelGoals.Length > 0
        ? LevelGoals[GetLoopedLevel(Level)]
        : CurrentExpeditionLevelData.GoalData;

    /// <summary>True while the village needs something from there. If the hero leaves without it, the place stays as he
    /// left it.</summary>
    public bool IsSearch => CurrentGoal.IsMissing;

    /// <summary>True if the story sends the hero there now.</summary>
    public bool IsAwaited => EventName != "" || Array.Exists(WholeGoal.Treasures, static one => one.IsAwaited);

    string SaveKey => $"expedition_{name}.data";

    /// <summary>The order in which the level designs are played. It never changes, and working it out takes long, so
    /// that happens only once.</summary>
    List<int> Order => field ??= KeepThemesApart(GetShuffledLevels());

    protected override void OnEnable()
    {
        SaveServicePrefs.SubcribeStaticOnLoad(Load);
        SaveServicePrefs.onSaveCallback += Save;
    }

    /// <summary>Loads the saved state. If it can't be read, logs an error and keeps the current one.</summary>
    public void Load()
    {
        CurrentExpeditionLevelData = new() { ResourcesData = { AvailableResources = DefaultAvailableResources } };
        if (SaveServicePrefs.GetString(SaveKey) is not { Length: > 0 } text)
        {
            EventName = "";
            ResetSaves();
            return;
        }
        try
        {
            var saved = RecordJson.Read<SaveData>(text);
            Level = Math.Max(0, saved.Level);
            EventName = saved.Event;
            EraseSceneProgress = saved.NeedEraseProgress;
            SetEventExpeditionData();
            CurrentExpeditionLevelData.Load(saved.LevelData);
        }
        catch (JsonException error)
        {
            Log.Error($"How far the player is at {name} can't be read: {error.Message}");
        }
    }

    public void Save() => SaveServicePrefs.SetString(SaveKey, RecordJson.Write(new SaveData
    {
        Level = Level, Event = EventName, NeedEraseProgress = EraseSceneProgress,
        LevelData = CurrentExpeditionLevelData.Save(),
    }));

    public void ResetSaves()
    {
        Level = 0;
        EraseSceneProgress = false;
        foreach (var one in EventsLevelsData)
            one.Reset();
        CurrentExpeditionLevelData.Reset();
    }

    // Journeys

    /// <summary>Begins the current level. Only its first journey is reported to analytics.</summary>
    public void StartLevel() => CurrentExpeditionLevelData.StartLevel(ExportExpeditionStartAnalyticsJson());

    public void SetLevel(int level)
    {
        Level = level;
        EraseSceneProgress = true;
        Save();
    }

    /// <summary>Ends the current journey, so that the next one leads to the next level.</summary>
    public void LevelUp()
    {
        ResetEvent();
        SetLevel(Level + 1);
    }

    /// <summary>Ends a journey whose goal has been reached although the hero is already at home. Older versions left it
    /// open and would send him there again.</summary>
    public void EndReached()
    {
        if (CurrentExpeditionLevelData.GoalData.IsComplete && !EraseSceneProgress && !IsSearch)
            LevelUp();
    }

    /// <summary>Marks a treasure as found without a journey, for developers. Ends the journey if nothing else is
    /// missing there.</summary>
    public void Skip(ExpeditionTreasureType treasure)
    {
        treasure.SetComplete();
        var goals = EventsLevelsData.Select(static visit => visit.GoalData).Concat(LevelGoals);
        if (goals.First(goal => goal.Treasures.Contains(treasure)) is { IsMissing: false })
            LevelUp();
    }

    public void ResetEraseFlag()
    {
        EraseSceneProgress = false;
        CurrentExpeditionLevelData.Reset();
        Save();
    }

    public void SetGoalCompelte() => CurrentExpeditionLevelData.GoalData.SetComplete();

    /// <summary>Marks a treasure as found on this journey. The last missing one completes the journey's goal.</summary>
    public void Reach(ExpeditionTreasureType find)
    {
        if (!find.IsComplete)
        {
            find.SetComplete();
            CurrentExpeditionLevelData.Finds.Add(find.name);
        }
        CheckByTreasure();
    }

    /// <summary>Completes the goal if all its treasures are found. Returns false if one is missing.</summary>
    public bool CheckByTreasure()
    {
        if (CurrentExpeditionLevelData.GoalData.IsMissing)
            return false;
        SetGoalCompelte();
        return true;
    }

    // Journeys of the story

    public void EnableEvent(string eventKey)
    {
        EventName = eventKey;
        SetEventExpeditionData();
    }

    public void ResetEvent() => EventName = "";

    public ExpeditionLevelData? GetExpeditionLevel(string key) => EventsLevelsData.Find(one => one.Label == key);

    public void SetEventExpeditionData()
    {
        if (EventName != "" && GetExpeditionLevel(EventName) is { } visit)
            CurrentExpeditionLevelData = visit;
    }

    /// <summary>The story's journey for the current level, or its last one if there are fewer. Null if the story has
    /// none here.</summary>
    public ExpeditionLevelData? EventOfLevel =>
        EventsLevelsData.Count == 0 ? null : EventsLevelsData[Math.Min(Level, EventsLevelsData.Count - 1)];

    // The order of the levels

    /// <summary>Returns the index of the level design that is played as the given level.</summary>
    public int GetLoopedLevel(int level)
    {
        if (level == Level && BegunDesign is { } begun)
            return begun;
        return Order.Count == 0 ? 0 : Order[level % Order.Count];
    }

    /// <summary>Keeps levels with the same theme apart, and lets a level return only after several others. The first
    /// round isn't changed. Later, a level that comes too early trades places with the next one that fits.</summary>
    List<int> KeepThemesApart(List<int> order)
    {
        if (LevelThemes.Length == 0)
            return order;
        int others = maxLevels / 2;
        for (int i = maxLevels; i < order.Count; i++)
        {
            int last = i - 1;
            int next = order.FindIndex(i, level =>
                LevelThemes[level] != LevelThemes[order[last]] && order.LastIndexOf(level, last, others) < 0);
            if (next > i)
                (order[i], order[next]) = (order[next], order[i]);
        }
        return order;
    }

    /// <summary>Returns the order of the levels, which is the same on every device: first all of them in order, then
    /// again and again everything so far, shuffled.</summary>
    public List<int> GetShuffledLevels()
    {
        var order = new List<int>();
        for (int i = 0; i < maxLevels; i++)
            order.Add(i);
        for (int i = 0; i < ShuffledRounds; i++)
            order.AddRange(new List<int>(order).Shuffle(ShuffleSeed + i));
        return order;
    }

    // Reports and tables

    public string ExportExpeditionStartAnalyticsJson() =>
        RecordJson.Write(new StartReport { ExpeditionName = name, ExpeditionLevel = DisplayLevel });

    public string ExportExpeditionCompleteAnalyticsJson()
    {
        var report = new CompleteReport
        {
            ExpeditionName = name, ExpeditionLevel = DisplayLevel,
            SecondsPassedToComplete = CurrentExpeditionLevelData.SecondsPassedFromStart,
        };
        foreach (var slot in CurrentExpeditionLevelData.ResourcesData.CollectedResourcesData)
            report.ResourcesData[slot.element.name] = slot.amount;
        return RecordJson.Write(report);
    }

    public void Import(TableData.Row row) =>
        energyRequired = row.TryGetValue(EnergyColumn, energyRequired, 0, int.MaxValue);
    public TableData.Row Export() => new(name, (EnergyColumn, energyRequired));
}
