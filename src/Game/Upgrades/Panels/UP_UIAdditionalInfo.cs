using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>A row on a price board with a value before and after the next level, such as "Speed 7 → 6". If the level
/// doesn't change the value, only "Speed 7" is shown.</summary>
public sealed class UP_UIAdditionalInfo : Component
{
    public required Image icon;
    public required Label label;
    public required Label currentValue;

    /// <summary>Points from the current value to the next one.</summary>
    public required Image arrow;
    public required Label nextValue;

    public IUP_AdditionalInfo.AdditionalInfo Info { get; private set; } = new();

    public void Fill(IUP_AdditionalInfo.AdditionalInfo info)
    {
        Info = info;
        icon.sprite = info.icon;
        label.text = LocalizationConfig.GetLocalizationFromKey(info.labelLocalizationKey, info.label, label);
        currentValue.text = Text(info.onGetCurrentValue);
        nextValue.text = Text(info.onGetNextValue);
        bool changes = currentValue.text != nextValue.text;
        currentValue.sceneObject.SetActive(changes);
        arrow.sceneObject.SetActive(changes);
    }

    static string Text(Func<int>? value) => value?.Invoke().ToString(CultureInfo.InvariantCulture) ?? "";
}
