using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Saving;

namespace Dunefall.Game.Pulses;

/// <summary>Decides how fast the device vibrates for each category. A category without a preset doesn't vibrate. The
/// paces are saved with the player, so that they can be tuned on a device.</summary>
public sealed class PulseConfig : ConfigurationAsset
{
    const string Path = "Pulse Config";
    const string SaveKey = "pulse_config_settings";

    sealed class SaveData
    {
        public List<PulsePreset> presets = [];
    }

    static PulseConfig? instance;

    public bool isEnable = true;

    /// <summary>Logs every impulse.</summary>
    public bool isEnableLogs;
    public List<PulsePreset> presets = [];

    static PulseConfig() => ProcessState.OnReset(() => instance = null);

    public static PulseConfig GetInstance() => instance ??= Resources.Load<PulseConfig>(Path) ?? new PulseConfig();

    protected override void OnEnable()
    {
        SaveServicePrefs.SubcribeStaticOnLoad(Load);
        SaveServicePrefs.onSaveCallback += Save;
    }

    public int GetMinBPM(PulseType type) => Find(type)?.minBPM ?? 0;
    public int GetMaxBPM(PulseType type) => Find(type)?.maxBPM ?? 0;

    /// <summary>Changes the paces of all categories that this configuration contains, and ignores the others.</summary>
    public void SetPresets(List<PulsePreset> changed)
    {
        foreach (var preset in changed)
            if (Find(preset.type) is { } own)
                (own.minBPM, own.maxBPM) = (preset.minBPM, preset.maxBPM);
    }

    public void Load()
    {
        if (SaveService.GetExternalSaveData(SaveKey, out SaveData? stored))
            SetPresets(stored.presets);
    }

    public void Save()
    {
        if (presets.Count > 0)
            SaveService.SetExternalSaveData(SaveKey, new SaveData { presets = presets });
    }

    PulsePreset? Find(PulseType type)
    {
        foreach (var preset in presets)
            if (preset.type == type)
                return preset;
        return null;
    }
}
