using System;
using System.Text.Json;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Expeditions.Energy;

/// <summary>What journeys cost. A point comes back at a time, also while the game is closed.</summary>
public sealed class ExpeditionEnergy : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    sealed class SaveData
    {
        public string Timestamp = "";
        public int Energy;
    }

    const int SecondsPerHour = 3600;
    const string SaveKey = "expedition_energy";
    const string MaxColumn = "Max energy";
    const string TimeColumn = "Seconds to restore";
    const string FilmColumn = "RV restore energy";

    /// <summary>Since when the next point is on its way; empty while none is.</summary>
    string timestamp = "";

    public int maxEnergy;

    /// <summary>For a film, and for gems.</summary>
    public int restoreEnergyRV;
    public int restoreEnergyGems = 15;
    public int restoreTimeSec;

    public event Action? OnChangeEnergy;

    public int Energy { get; private set; }
    public int MaxEnergy => maxEnergy;
    public int RestoreEnergyRV => restoreEnergyRV;
    public float NormalizedEnergy => (float)Energy / maxEnergy;

    /// <summary>Whose record can't be read begins with all of it.</summary>
    protected override void OnEnable()
    {
        ResetSaves();
        SaveServicePrefs.SubcribeStaticOnLoad(Load);
        SaveServicePrefs.onSaveCallback += Save;
    }

    public bool IsFull() => Energy == maxEnergy;

    /// <summary>Nothing, when there is less.</summary>
    public void SpendEnergy(int amount)
    {
        if (Energy >= amount)
        {
            Energy -= amount;
            OnChangeEnergy?.Invoke();
        }
        TryStartEnergyRestoreTimer();
    }

    public void RestoreEnergy(int amount)
    {
        Energy = Math.Clamp(Energy + amount, 0, maxEnergy);
        OnChangeEnergy?.Invoke();
        TryStartEnergyRestoreTimer();
    }

    public void RestoreFull() => RestoreEnergy(maxEnergy);
    public void RestoreRV() => RestoreEnergy(restoreEnergyRV);
    public void RestoreGems() => RestoreEnergy(restoreEnergyGems);

    /// <summary>The points earned since somebody last looked. Whose clock was set back doesn't wait until it is right
    /// again.</summary>
    public void RecalculateEnergy()
    {
        if (timestamp != "" && SecondsLeft > restoreTimeSec)
            timestamp = StringUtilities.GetTimestampString();
        while (timestamp != "" && SecondsLeft <= 0)
            RestoreEnergy(1);
    }

    /// <summary>Whole seconds until the next point.</summary>
    public int SecondsToNextPoint
    {
        get
        {
            RecalculateEnergy();
            return (int)Math.Max(0, SecondsLeft);
        }
    }

    /// <summary>Returns the time until the next point, as "09:59", without hours.</summary>
    public string CalculateTimeLeft() => TimeStaticService.FormatClock(SecondsToNextPoint % SecondsPerHour);

    public void Load()
    {
        if (SaveServicePrefs.GetString(SaveKey) is not { Length: > 0 } text)
        {
            ResetSaves();
            return;
        }
        try
        {
            var saved = RecordJson.Read<SaveData>(text);
            (timestamp, Energy) = (saved.Timestamp, Math.Max(0, saved.Energy));
        }
        catch (JsonException error)
        {
            Log.Error($"The energy can't be read: {error.Message}");
            return;
        }
        RecalculateEnergy();
        TryStartEnergyRestoreTimer();
    }

    public void Save() =>
        SaveServicePrefs.SetString(SaveKey, RecordJson.Write(new SaveData { Timestamp = timestamp, Energy = Energy }));

    public void ResetSaves() => (timestamp, Energy) = ("", maxEnergy);

    public void Import(TableData.Row row)
    {
        maxEnergy = row.TryGetValue(MaxColumn, maxEnergy, 1, int.MaxValue);
        restoreTimeSec = row.TryGetValue(TimeColumn, restoreTimeSec, 1, int.MaxValue);
        restoreEnergyRV = row.TryGetValue(FilmColumn, restoreEnergyRV, 0, int.MaxValue);
    }

    public TableData.Row Export() =>
        new(name, (MaxColumn, maxEnergy), (TimeColumn, restoreTimeSec), (FilmColumn, restoreEnergyRV));

    float SecondsLeft => restoreTimeSec - StringUtilities.SecondsPassedFromTimestamp(timestamp);

    /// <summary>What has passed of the next point's time already counts.</summary>
    void TryStartEnergyRestoreTimer()
    {
        if (Energy == maxEnergy)
            timestamp = "";
        else if (timestamp == "" && Energy < maxEnergy)
            timestamp = StringUtilities.GetTimestampString();
        else if (timestamp != "" && SecondsLeft is <= 0 and var left)
            timestamp = StringUtilities.GetTimestampString(left);
    }
}
