namespace Dunefall.Game.Remote.Tables;

/// <summary>Applies settings from the online services to the game.</summary>
public abstract class RuntimeConfigImporter
{
    protected SceneObject? Origin { get; private set; }

    /// <summary>Name of the field of <see cref="PlovexGameConfig"/> that is imported.</summary>
    public abstract string Field { get; }

    public void Init(SceneObject origin) => Origin = origin;
    public abstract void Import();

    /// <summary>Runs a command on the table and returns the result. Only tools need this.</summary>
    public abstract string Export(string table, Action<EditorTableUpdater> command);
}
