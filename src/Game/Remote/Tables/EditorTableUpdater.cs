namespace Dunefall.Game.Remote.Tables;

/// Where the numbers for a table are taken from.
public enum ExportSource
{
    FromScene = 0,
    FromList = 3,
}

/// Writes what the game says into a table, and back.
public abstract class EditorTableUpdater
{
    public abstract void Init(ITable config);

    /// Only rows that the table has.
    public abstract void Update();
    public abstract void AddOrUpdate();

    /// Only rows that the table lacks: what designers have tuned stays.
    public abstract void Add();
    public abstract void ImportToSource();
}
