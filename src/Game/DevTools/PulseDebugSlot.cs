using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Game.DevTools;

/// <summary>A line of the <see cref="PulseDebugPopup"/>. It shows the slowest and the fastest pace of one category, and
/// a developer can change them.</summary>
public sealed class PulseDebugSlot : Component
{
    public required Label nameText;
    public required TextField minValue;
    public required TextField maxValue;

    public string TypeName => nameText.text;
    public int MinInt { get; private set; }
    public int MaxInt { get; private set; }

    public void Init(string name, int min, int max)
    {
        MinInt = min;
        MaxInt = max;
        nameText.text = name;
        minValue.text = min.ToString(CultureInfo.InvariantCulture);
        maxValue.text = max.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Reads the paces that the developer has typed. If a text isn't a whole number, the former pace
    /// stays.</summary>
    public void OnValueChange()
    {
        MinInt = Read(minValue, "min", MinInt);
        MaxInt = Read(maxValue, "max", MaxInt);
    }

    int Read(TextField field, string which, int old)
    {
        try
        {
            return int.Parse(field.text, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Log.Error(
                $"Can't be read: {which} {TypeName} \"{field.text}\". The former number stays. {error.Message}", this);
            return old;
        }
    }
}
