using System.Text.Json;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Remote.Tables;

namespace Dunefall.Game.Expeditions.Energy;

/// <summary>The energy that journeys cost. It is restored point by point, also while the game is closed.</summary>
public sealed class ExpeditionEnergy : ConfigurationAsset, ITableRowSource<TableData.Row>
{
    sealed class SaveData
    {
        public string Timestamp = "";
        public int Energy;
    }

    const string SaveKey = "expedition_energy";
    const string MaxColumn = "Max energy";
    const string TimeColumn = "Seconds to restore";
    const string FilmColumn = "RV restore energy";

    /// <summary>When the restoring of the next point began. Empty while the energy is full.</summary>
    string timestamp = "";

    public int maxEnergy;

    /// <summary>Points of energy for a rewarded film.</summary>
    public int restoreEnergyRV;

    /// <summary>Points of energy for gems.</summary>
    public int restoreEnergyGems = 15;
    public int restoreTimeSec;

    public event Action? OnChangeEnergy;

    public int Energy { get; private set; }
    public int MaxEnergy => maxEnergy;
    public int RestoreEnergyRV => restoreEnergyRV;
    public float NormalizedEnergy => (float)Energy / maxEnergy;

    /// <summary>Starts with full energy, which also applies if the save can't be read.</summary>
    protected override void OnEnable()
    {
        ResetSaves();
        SaveServicePrefs.SubcribeStaticOnLoad(Load);
        SaveServicePrefs.onSaveCallback += Save;
    }

    /// <summary>Returns true even if a table has lowered the maximum below what the player has.</summary>
    public bool IsFull() => Energy >= maxEnergy;

    /// <summary>Spends energy, or does nothing if there isn't enough.</summary>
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
        Energy = Math.Max(Energy, Math.Min(Energy + amount, maxEnergy));
        OnChangeEnergy?.Invoke();
        TryStartEnergyRestoreTimer();
    }

    public void RestoreFull() => RestoreEnergy(maxEnergy);
    public void RestoreRV() => RestoreEnergy(restoreEnergyRV);
    public void RestoreGems() => RestoreEnergy(restoreEnergyGems);

    /// <summary>Adds the points restored since the last call. If the device's clock was set back, the current point
    /// starts again instead of taking until the clock has caught up.</summary>
    public void RecalculateEnergy()
    {
        if (timestamp != "" && SecondsLeft > restoreTimeSec)
            timestamp = StringUtilities.GetTimestampString();
        while (timestamp != "" && SecondsLeft <= 0)
            RestoreEnergy(1);
    }

    /// <summary>Adds the points that are due, and returns the whole seconds until the next one.</summary>
    public int CalculateSecondsLeft()
    {
        RecalculateEnergy();
        return (int)Math.Max(0, SecondsLeft);
    }

    /// <summary>Returns the time until the next point, as "09:59".</summary>
    public string CalculateTimeLeft() => TimeStaticService.FormatClock(CalculateSecondsLeft());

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
            timestamp = saved.Timestamp;
            Energy = Math.Max(0, saved.Energy);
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

    public void ResetSaves()
    {
        timestamp = "";
        Energy = maxEnergy;
    }

    public void Import(TableData.Row row)
    {
        maxEnergy = row.TryGetValue(MaxColumn, maxEnergy, 1, int.MaxValue);
        restoreTimeSec = row.TryGetValue(TimeColumn, restoreTimeSec, 1, int.MaxValue);
        restoreEnergyRV = row.TryGetValue(FilmColumn, restoreEnergyRV, 0, int.MaxValue);
    }

    public TableData.Row Export() =>
        new(name, (MaxColumn, maxEnergy), (TimeColumn, restoreTimeSec), (FilmColumn, restoreEnergyRV));

    float SecondsLeft => restoreTimeSec - StringUtilities.SecondsPassedFromTimestamp(timestamp);

    /// <summary>Starts, continues or stops the restoring of the next point. Time left over from the last point counts
    /// towards it.</summary>
    void TryStartEnergyRestoreTimer()
    {
        if (IsFull())
            timestamp = "";
        else if (timestamp == "")
            timestamp = StringUtilities.GetTimestampString();
        else if (SecondsLeft is <= 0 and var left)
            timestamp = StringUtilities.GetTimestampString(left);
    }
}
