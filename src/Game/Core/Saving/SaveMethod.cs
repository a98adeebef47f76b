using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Saving;

/// <summary>Writes the save to the disk and reads it back. It is read only once after the program has started; from
/// then on, the save in memory is used.</summary>
public abstract class SaveMethod
{
    /// <summary>The name under which the save is stored.</summary>
    protected string globalKey { get; private set; } = "";

    /// <summary>Reads the stored save, unless there already is one in memory.</summary>
    public void Init(ref GlobalSave? globalSave, string globalKey)
    {
        this.globalKey = globalKey;
        globalSave ??= Read() ?? new GlobalSave();
    }

    /// <summary>Makes sure that there is a save, and that it has a part for the scene.</summary>
    public void Load(ref GlobalSave? currentSave, string sceneKey)
    {
        currentSave ??= new GlobalSave();
        if (!currentSave.HasSceneSave(sceneKey))
            currentSave.SaveScene(Empty, sceneKey);
    }

    /// <summary>Writes the whole save, and notes the game's version in the part of this scene. Throws if the disk
    /// refuses to write.</summary>
    public void Save(GlobalSave globalSave, string sceneKey)
    {
        if (globalSave.TryGetSceneSave(sceneKey, out var scene))
            scene.saveVersion = Application.Version;
        Write(globalSave);
    }

    /// <summary>Writes the whole save. It is on the disk when this method returns.</summary>
    public virtual void ForceSave(GlobalSave globalSave, string sceneKey) => Save(globalSave, sceneKey);

    /// <summary>Empties the scene's part of the save in memory. The next save writes that to the disk.</summary>
    public void ResetSceneSaves(GlobalSave? globalSave, string sceneKey)
    {
        Log.Message("Instant reset save ! The progress in this scene is forgotten.");
        globalSave?.SaveScene(Empty, sceneKey);
    }

    /// <summary>Deletes the stored save. The one in memory stays.</summary>
    public abstract void ClearAllSaves();

    /// <summary>Returns null if nothing readable is stored. A save that can't be read is set aside, not
    /// deleted.</summary>
    protected abstract GlobalSave? Read();

    protected abstract void Write(GlobalSave globalSave);

    static SceneSave Empty => new() { saveVersion = Application.Version };
}
