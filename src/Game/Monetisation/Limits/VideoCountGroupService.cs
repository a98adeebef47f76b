using System.Text.Json;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Monetisation.Limits;

/// <summary>Counts the films that the player has watched, separately for each kind of reward. When all are used up, he
/// has to wait until they are available again. The time also passes while the game is closed.</summary>
public sealed class VideoCountGroupService : IServiceInit, IServiceDisable
{
    public enum GroupType
    {
        /// <summary>Films that shorten a wait.</summary>
        SkipTime = 0,
        GiveResources = 1,

        /// <summary>Films for which the player may borrow a tool or a vehicle.</summary>
        RVTools = 2,
        GetEnergy = 3,
        GoldChest = 4,
        ShopGems = 5,
    }

    public sealed class CountGroup(VideoGroupConfig config)
    {
        public sealed class SaveData
        {
            public double timestamp;
            public int count;
        }

        public VideoGroupConfig Config => config;

        /// <summary>Number of films watched since the last wait was over.</summary>
        public int WatchedCount { get; private set; }

        /// <summary>Time at which the current wait began, in seconds since 1970. 0 if there is none.</summary>
        public double LastWatchedTime { get; private set; }

        /// <summary>Raised when a wait begins, and when the films are available again.</summary>
        public event Action? OnChangeState;

        /// <summary>Number of films before the player has to wait. 0 or less if there is no limit.</summary>
        public int WatchedCountMax => config.WatchedCountMax + config.FreeCount;

        /// <summary>Number of films that the player can watch before he has to wait.</summary>
        public int Left => Math.Max(0, WatchedCountMax - WatchedCount);
        public bool IsFree => WatchedCount < config.FreeCount;
        public bool IsReady => WatchedCount == 0;
        public bool IsTimerRunning => LastWatchedTime != 0;
        public bool ShowCounter => config.ShowCounter;

        /// <summary>Seconds that are left of the wait, in spite of the name.</summary>
        public float SecondsPassed =>
            config.RestoreTimeSec - StringUtilities.SecondsPassedFromTimestamp(LastWatchedTime);

        /// <summary>Counts a film that was watched to its end.</summary>
        public void Count()
        {
            if (WatchedCountMax == 0)
                return;
            WatchedCount++;
            RecalculateCounters();
        }

        public void StartRestoreTimer()
        {
            if (IsTimerRunning)
                return;
            LastWatchedTime = StringUtilities.GetTimestamp();
            OnChangeState?.Invoke();
        }

        /// <summary>Begins the wait as soon as it is due, and ends it in time. Called in every frame, because the films
        /// can also be used up when none is watched: the limit falls when VIP ends, and a table can lower it.</summary>
        public void RecalculateCounters()
        {
            if (WatchedCountMax > 0 && WatchedCount >= (config.RunTimerAtStart ? 1 : WatchedCountMax))
                StartRestoreTimer();
            if (LastWatchedTime <= 0)
                return;
            // The player has set the clock back. That mustn't make his wait longer.
            if (StringUtilities.SecondsPassedFromTimestamp(LastWatchedTime) < 0)
                LastWatchedTime = StringUtilities.GetTimestamp();
            if (SecondsPassed <= 0)
                RestoreCounter();
        }

        public void RestoreCounter()
        {
            WatchedCount = 0;
            LastWatchedTime = 0;
            OnChangeState?.Invoke();
        }

        /// <summary>Ends the current wait after this many seconds.</summary>
        public void OverrideTimer(int seconds)
        {
            if (LastWatchedTime > 0)
                LastWatchedTime = StringUtilities.GetTimestamp(seconds - config.RestoreTimeSec);
        }

        public string CalculateTimeLeft() => TimeStaticService.FormatClock((int)MathF.Max(0, SecondsPassed));

        internal string Write() => RecordJson.Write(new SaveData { timestamp = LastWatchedTime, count = WatchedCount });

        internal void Read(string text)
        {
            if (text == "")
                return;
            var saved = RecordJson.Read<SaveData>(text);
            WatchedCount = saved.count;
            LastWatchedTime = saved.timestamp;
        }
    }

    public sealed class SaveData
    {
        public string[] GroupData = [];
    }

    const string SaveKey = "skip_groups_json";

    readonly Dictionary<GroupType, CountGroup> groups = [];

    /// <summary>The groups in the order in which they are saved. A new one has to be the last.</summary>
    public required VideoGroupConfig[] configs;

    public void Init()
    {
        foreach (var config in configs)
            groups.Add(config.Type, new CountGroup(config));
        SaveServicePrefs.onSaveCallback += Save;
        TickService.instance.onUpdate += Tick;
        Load();
    }

    public void OnDisable() { }

    public void OnDestroy() => SaveServicePrefs.onSaveCallback -= Save;

    public CountGroup? GetGroup(GroupType type) => groups.GetValueOrDefault(type);

    public void RestoreAllCounters()
    {
        foreach (var group in groups.Values)
            group.RestoreCounter();
    }

    public void OverrideTimers(int seconds)
    {
        foreach (var group in groups.Values)
            group.OverrideTimer(seconds);
    }

    void Tick()
    {
        foreach (var group in groups.Values)
            group.RecalculateCounters();
    }

    void Save() => SaveServicePrefs.SetString(SaveKey,
        RecordJson.Write(
            new SaveData { GroupData = Array.ConvertAll(configs, config => groups[config.Type].Write()) }));

    void Load()
    {
        string text = SaveServicePrefs.GetString(SaveKey);
        if (text == "")
            return;
        try
        {
            string[] saved = RecordJson.Read<SaveData>(text).GroupData;
            for (int i = 0; i < Math.Min(saved.Length, configs.Length); i++)
                groups[configs[i].Type].Read(saved[i]);
        }
        catch (JsonException error)
        {
            Log.Error($"The films that were watched can't be read: {error.Message}");
        }
    }
}
