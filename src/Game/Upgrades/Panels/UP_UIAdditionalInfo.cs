using System;
using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>"Speed 7 → 6": a value of this level and of the next.</summary>
public sealed class UP_UIAdditionalInfo : Component
{
    public required Image icon, arrow;
    public required Label label, currentValue, nextValue;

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
