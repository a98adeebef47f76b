namespace Dunefall.Game.Remote.Tables;

/// <summary>Where to look for the objects whose numbers are written into a table.</summary>
public enum ExportSource
{
    FromScene = 0,
    FromList = 3,
}

/// <summary>Writes the game's numbers into a table, or the table's numbers into the game.</summary>
public abstract class EditorTableUpdater
{
    public abstract void Init(ITable config);

    /// <summary>Changes only rows that the table already has.</summary>
    public abstract void Update();
    public abstract void AddOrUpdate();

    /// <summary>Adds only rows that the table doesn't have, so that everything designers have tuned stays.</summary>
    public abstract void Add();
    public abstract void ImportToSource();
}
