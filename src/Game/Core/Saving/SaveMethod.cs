using Dunefall.Engine.Running;

namespace Dunefall.Game.Core.Saving;

/// How a save gets to the disk and back. It is read once per process; after that the one in memory counts.
public abstract class SaveMethod
{
    /// The name under which the save is stored.
    protected string globalKey { get; private set; } = "";

    /// Reads what is stored, unless there is a save already.
    public void Init(ref GlobalSave? globalSave, string globalKey)
    {
        this.globalKey = globalKey;
        globalSave ??= Read() ?? new GlobalSave();
    }

    /// Makes sure that there is a save, and in it a place for the scene.
    public void Load(ref GlobalSave? currentSave, string sceneKey)
    {
        currentSave ??= new GlobalSave();
        if (!currentSave.HasSceneSave(sceneKey))
            currentSave.SaveScene(Empty, sceneKey);
    }

    /// Writes everything, in the name of that scene. Throws when the disk refuses.
    public void Save(GlobalSave globalSave, string sceneKey)
    {
        if (globalSave.TryGetSceneSave(sceneKey, out var scene))
            scene.saveVersion = Application.Version;
        Write(globalSave);
    }

    /// As <see cref="Save"/>, and it is on the disk when this returns.
    public virtual void ForceSave(GlobalSave globalSave, string sceneKey) => Save(globalSave, sceneKey);

    /// Forgets the scene in memory; the next save makes it final.
    public void ResetSceneSaves(GlobalSave? globalSave, string sceneKey)
    {
        Log.Error("Instant reset save !");
        globalSave?.SaveScene(Empty, sceneKey);
    }

    /// Deletes what is stored; the save in memory stays.
    public abstract void ClearAllSaves();

    /// Null when nothing readable is stored. What can't be read is kept aside.
    protected abstract GlobalSave? Read();

    protected abstract void Write(GlobalSave globalSave);

    static SceneSave Empty => new() { saveVersion = Application.Version };
}
