namespace Dunefall.Game.Remote.Tables;

/// <summary>Where the numbers for a table are taken from.</summary>
public enum ExportSource
{
    FromScene = 0,
    FromList = 3,
}

/// <summary>Writes what the game says into a table, and back.</summary>
public abstract class EditorTableUpdater
{
    public abstract void Init(ITable config);

    /// <summary>Only rows that the table has.</summary>
    public abstract void Update();
    public abstract void AddOrUpdate();

    /// <summary>Only rows that the table lacks: what designers have tuned stays.</summary>
    public abstract void Add();
    public abstract void ImportToSource();
}
