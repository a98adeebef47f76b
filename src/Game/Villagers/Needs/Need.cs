using System.Text.Json.Serialization;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Data;

namespace Dunefall.Game.Villagers.Needs;

/// <summary>Something that a villager needs again and again, such as a drink. It also becomes more urgent while the
/// game is closed. Needs that are served by a building have classes of their own. All others are told apart by their
/// names.</summary>
public class Need : IData, IDataSaveEvent
{
    [JsonIgnore] public string name;
    public bool Enabled = true;

    /// <summary>Number of meals, drinks or goods that the villager still has. At 0, he needs more. This number, the
    /// amount per second and the highest value have to be set for each villager, because all of them are 0 at
    /// first.</summary>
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

    /// <summary>Makes the need more urgent, by the time of one frame.</summary>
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
