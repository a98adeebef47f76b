using System;
using System.Text.Json.Serialization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Villagers.Needs;

/// <summary>Something that a villager wants again and again. It counts in meals, drinks or goods, and runs down while
/// the game is closed too. Those that buildings serve have classes of their own; any other is a need with a
/// name.</summary>
public class Need : IData, IDataSaveEvent
{
    [JsonIgnore] public string name;
    public bool Enabled = true;

    /// <summary>Due at 0. Set it, its drain and its highest value for each villager: all are 0 otherwise.</summary>
    public float Value;
    public float SubstractPerSecond;
    public float MaxValue;
    public string timstamp = "";

    public Need() => name = GetType().Name;

    string IData.Name => name;
    public bool IsDue => Value <= 0;

    public void Set(bool enabled, bool setValue, float value)
    {
        Enabled = enabled;
        if (setValue)
            Value = value;
    }

    public void Replenish(float value) => Value = Math.Clamp(Value + value, 0, MaxValue);

    /// <summary>One frame of it.</summary>
    public virtual void Drain()
    {
        if (Enabled && Value > 0)
            Value -= SubstractPerSecond * GameTime.deltaTime;
    }

    public void OnSave() => timstamp = StringUtilities.GetTimestampString();

    public virtual void OnLoad(IData? configured)
    {
        name = configured?.Name ?? name;
        if (timstamp != "" && StringUtilities.SecondsPassedFromTimestamp(timstamp) is > 0 and var seconds)
            Value = MathF.Max(0, Value - seconds * SubstractPerSecond);
    }
}
