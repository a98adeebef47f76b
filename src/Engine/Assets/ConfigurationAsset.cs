using Dunefall.Engine.Running;

namespace Dunefall.Engine.Assets;

/// <summary>Settings that all scenes share. There is one object of each in the process, and its name
/// is its key in saves and tables.</summary>
public abstract class ConfigurationAsset : EngineObject
{
    static readonly HashSet<ConfigurationAsset> enabled = [];

    public string name = "";

    static ConfigurationAsset() => ProcessState.OnReset(enabled.Clear);

    /// <summary>Called each time the asset is handed out. Only the first call has an effect.</summary>
    public void Enable()
    {
        if (enabled.Add(this))
            OnEnable();
    }

    /// <summary>Called once per process: before the first scene, or when the asset is first loaded.</summary>
    protected virtual void OnEnable() { }

    public override string ToString() => name;
}
