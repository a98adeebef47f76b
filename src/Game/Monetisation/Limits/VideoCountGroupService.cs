using System;
using System.Collections.Generic;
using System.Text.Json;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Monetisation.Limits;

/// <summary>Counts the films watched for each kind of gift. When all are used up, a wait brings them back, also while
/// the game is closed.</summary>
public sealed class VideoCountGroupService : IServiceInit, IServiceDisable
{
    public enum GroupType
    {
        /// <summary>A wait is shortened.</summary>
        SkipTime = 0,
        GiveResources = 1,
        /// <summary>Tools and rides are lent.</summary>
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

        /// <summary>Since they last came back.</summary>
        public int WatchedCount { get; private set; }

        /// <summary>When the wait began, in seconds since 1970; 0 while there is none.</summary>
        public double LastWatchedTime { get; private set; }

        /// <summary>The wait begins, or the films are back.</summary>
        public event Action? OnChangeState;

        /// <summary>0 or less for as many as the player likes.</summary>
        public int WatchedCountMax => config.WatchedCountMax + config.FreeCount;
        public bool IsFree => WatchedCount < config.FreeCount;
        public bool IsReady => WatchedCount == 0;
        public bool IsTimerRunning => LastWatchedTime != 0;
        public bool ShowCounter => config.ShowCounter;

        /// <summary>Seconds that are left.</summary>
        public float SecondsPassed =>
            config.RestoreTimeSec - StringUtilities.SecondsPassedFromTimestamp(LastWatchedTime);

        /// <summary>One film was watched to its end.</summary>
        public void Count()
        {
            if (WatchedCountMax == 0)
                return;
            WatchedCount++;
            if (config.RunTimerAtStart ? WatchedCount == 1 : WatchedCount == WatchedCountMax)
                StartRestoreTimer();
        }

        public void StartRestoreTimer()
        {
            if (IsTimerRunning)
                return;
            LastWatchedTime = StringUtilities.GetTimestamp();
            OnChangeState?.Invoke();
        }

        public void RecalculateCounters()
        {
            if (LastWatchedTime <= 0)
                return;
            // The clock was set back: nobody waits longer for it.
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

        /// <summary>What runs ends in that many seconds.</summary>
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
            (WatchedCount, LastWatchedTime) = (saved.count, saved.timestamp);
        }
    }

    public sealed class SaveData
    {
        public string[] GroupData = [];
    }

    const string SaveKey = "skip_groups_json";

    readonly Dictionary<GroupType, CountGroup> groups = [];

    /// <summary>In the order in which they are saved: a new one comes last.</summary>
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
