using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;

namespace Dunefall.Game.Core.Saving;

/// <summary>Stores the save as one text in the preferences of the device.</summary>
public sealed class PreferencesSave : SaveMethod
{
    public override void ForceSave(GlobalSave globalSave, string sceneKey)
    {
        base.ForceSave(globalSave, sceneKey);
        Preferences.Flush();
    }

    /// <summary>Deletes all preferences, not only the save.</summary>
    public override void ClearAllSaves() => Preferences.DeleteAll();

    protected override GlobalSave? Read()
    {
        if (!Preferences.Has(globalKey))
            return null;
        string text = Preferences.GetText(globalKey);
        try
        {
            return RecordJson.Read<GlobalSave>(text);
        }
        catch (Exception error)
        {
            string aside = globalKey + ".unreadable";
            Log.Error($"The save can't be read and is moved to the setting \"{aside}\": {error.Message}");
            Preferences.Set(aside, text);
            return null;
        }
    }

    protected override void Write(GlobalSave globalSave) => Preferences.Set(globalKey, RecordJson.Write(globalSave));
}
