using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Assets;

/// Settings shared by scenes, one object each in the whole process. Its name is its key in saves and tables.
public abstract class ConfigurationAsset : EngineObject
{
    public string name = "";

    /// Once per process, before the first scene, or when it is first loaded.
    protected internal virtual void OnEnable() { }

    public override string ToString() => name;
}
