using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.DevTools;

/// <summary>Lets a developer change how fast the device vibrates, and feel the result at once.</summary>
public sealed class PulseDebugPopup : UIElement
{
    readonly List<(PulsePreset preset, PulseDebugSlot slot)> slots = [];

    /// <summary>A line with a <see cref="PulseDebugSlot"/>.</summary>
    public required Template slotTemplate;
    public required RectTransform content;

    public override void Show()
    {
        base.Show();
        foreach (var (_, slot) in slots)
            slot.sceneObject.Destroy();
        slots.Clear();
        foreach (var preset in PulseConfig.GetInstance().presets)
        {
            var slot = slotTemplate.Spawn(content).Get<PulseDebugSlot>()!;
            slot.Init(preset.type.ToString(), preset.minBPM, preset.maxBPM);
            slots.Add((preset, slot));
        }
    }

    public override void Hide()
    {
        base.Hide();
        sceneObject.SetActive(false);
    }

    /// <summary>Uses the new paces at once. They are stored at the next save.</summary>
    public void Save()
    {
        foreach (var (preset, slot) in slots)
        {
            slot.OnValueChange();
            preset.minBPM = slot.MinInt;
            preset.maxBPM = slot.MaxInt;
        }
    }
}
