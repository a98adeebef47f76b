using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Saving;

/// <summary>How a save gets to the disk and back. It is read once per process; after that the one in memory counts.</summary>
public abstract class SaveMethod
{
    /// <summary>The name under which the save is stored.</summary>
    protected string globalKey { get; private set; } = "";

    /// <summary>Reads what is stored, unless there is a save already.</summary>
    public void Init(ref GlobalSave? globalSave, string globalKey)
    {
        this.globalKey = globalKey;
        globalSave ??= Read() ?? new GlobalSave();
    }

    /// <summary>Makes sure that there is a save, and in it a place for the scene.</summary>
    public void Load(ref GlobalSave? currentSave, string sceneKey)
    {
        currentSave ??= new GlobalSave();
        if (!currentSave.HasSceneSave(sceneKey))
            currentSave.SaveScene(Empty, sceneKey);
    }

    /// <summary>Writes everything, in the name of that scene. Throws when the disk refuses.</summary>
    public void Save(GlobalSave globalSave, string sceneKey)
    {
        if (globalSave.TryGetSceneSave(sceneKey, out var scene))
            scene.saveVersion = Application.Version;
        Write(globalSave);
    }

    /// <summary>As <see cref="Save"/>, and it is on the disk when this returns.</summary>
    public virtual void ForceSave(GlobalSave globalSave, string sceneKey) => Save(globalSave, sceneKey);

    /// <summary>Forgets the scene in memory; the next save makes it final.</summary>
    public void ResetSceneSaves(GlobalSave? globalSave, string sceneKey)
    {
        Log.Error("Instant reset save !");
        globalSave?.SaveScene(Empty, sceneKey);
    }

    /// <summary>Deletes what is stored; the save in memory stays.</summary>
    public abstract void ClearAllSaves();

    /// <summary>Null when nothing readable is stored. What can't be read is kept aside.</summary>
    protected abstract GlobalSave? Read();

    protected abstract void Write(GlobalSave globalSave);

    static SceneSave Empty => new() { saveVersion = Application.Version };
}
