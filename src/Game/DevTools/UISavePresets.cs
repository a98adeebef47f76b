using System.Text.Json;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Data;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;

namespace Dunefall.Game.DevTools;

/// <summary>Lets a developer load prepared saves, and keep the current save under a name.</summary>
public sealed class UISavePresets : UIElement
{
    const string Key = "save_presets_runtime";

    /// <summary>The names of the saves, and the content of each save as a text.</summary>
    sealed class SaveData
    {
        public List<string> ConfigsNames = [];
        public List<string> GlobalConfigsDataJson = [];
    }

    sealed class Preset
    {
        public GlobalSave? Save;
    }

    readonly List<UISavePresetSlot> slots = [];

    public required SavePresetsConfig slotsConfig;

    /// <summary>A line with a <see cref="UISavePresetSlot"/> and a button.</summary>
    public required Template slotTemplate;
    public required RectTransform presetsPanel;
    public required TextField saveFileName;

    /// <summary>Suggests names for the next saves.</summary>
    public NamesDatabase? names;

    protected override void OnCreate()
    {
        foreach (var preset in slotsConfig.GameSaves)
            CreateSlot(preset, runtime: false);
        User.GetData().onDataSaved += Save;
        Load();
    }

    protected override void OnDestroy() => User.GetData().onDataSaved -= Save;

    public void Save()
    {
        var data = new SaveData();
        foreach (var slot in slots)
            if (slot.Runtime)
            {
                data.ConfigsNames.Add(slot.Config.name);
                data.GlobalConfigsDataJson.Add(Write(slot.Config));
            }
        Preferences.Set(Key, RecordJson.Write(data));
    }

    public void Load()
    {
        if (Preferences.GetText(Key) is not { Length: > 0 } stored)
            return;
        try
        {
            var data = RecordJson.Read<SaveData>(stored);
            for (int i = 0; i < Math.Min(data.ConfigsNames.Count, data.GlobalConfigsDataJson.Count); i++)
                CreateSlot(Read(data.GlobalConfigsDataJson[i], data.ConfigsNames[i]), runtime: true);
        }
        catch (JsonException error)
        {
            Log.Error($"\"{Key}\" can't be read: {error.Message}", this);
        }
    }

    /// <summary>Keeps the current save under the name that was typed. Does nothing if another save has this
    /// name.</summary>
    public void SaveCurrent()
    {
        if (slots.Exists(slot => slot.Config.name == saveFileName.text))
            return;
        User.GetData().SaveData();
        CreateSlot(Copy(SaveService.GlobalSave!, saveFileName.text), runtime: true);
        SuggestName();
    }

    public void CreateSlot(GlobalSaveConfig saveConfig, bool runtime)
    {
        var slot = slotTemplate.Spawn(presetsPanel).Get<UISavePresetSlot>()!;
        slot.Config = Copy(saveConfig, saveConfig.name.Replace("(Clone)", ""));
        slot.Init(runtime);
        slot.GetInChildren<Button>()!.onClick += () => Load(slot);
        slots.Add(slot);
    }

    public static void Load(UISavePresetSlot slot) => SavePresetsConfig.LoadSave(slot.Config);

    /// <summary>Suggests a name that no other save has. If there are no names left, the former one stays.</summary>
    void SuggestName()
    {
        while (names?.GetAllNames().Count > 0 && slots.Exists(slot => slot.Config.name == saveFileName.text))
            saveFileName.text = names.femaleNames.Count > 0 ? names.GetFemaleName() : names.GetMaleName();
    }

    static GlobalSaveConfig Copy(GlobalSaveConfig config, string name) => Read(Write(config), name);
    static string Write(GlobalSaveConfig config) => RecordJson.Write(new Preset { Save = config.Save });
    static GlobalSaveConfig Read(string text, string name) =>
        new() { name = name, Save = RecordJson.Read<Preset>(text).Save };
}
