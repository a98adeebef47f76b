using Dunefall.Engine.Assets;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Saving;

/// <summary>Decides how this game stores its save.</summary>
public sealed class SaveMethodConfig : ConfigurationAsset
{
    public SaveMethod? saveMethod;

    public void InitSaveConfig(GlobalSaveConfig save, string globalSave)
    {
        if (HasMethod())
            saveMethod!.Init(ref save.Save, globalSave);
    }

    public void LoadToSaveConfig(GlobalSaveConfig save, string sceneSave)
    {
        if (HasMethod())
            saveMethod!.Load(ref save.Save, sceneSave);
    }

    /// <summary>Loads the stored save into a new object. The save that is being played stays as it is.</summary>
    public GlobalSaveConfig? LoadToDummySaveConfig(string sceneSave, string globalSave)
    {
        if (!HasMethod())
            return null;
        var copy = new GlobalSaveConfig();
        InitSaveConfig(copy, globalSave);
        LoadToSaveConfig(copy, sceneSave);
        return copy;
    }

    bool HasMethod()
    {
        if (saveMethod is null)
            Log.Error("Save method is null. Nothing can be saved or loaded.");
        return saveMethod is not null;
    }
}
