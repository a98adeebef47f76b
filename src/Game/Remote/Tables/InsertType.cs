namespace Dunefall.Game.Remote.Tables;

/// <summary>How a row enters a table that may already have one of its key.</summary>
public enum InsertType
{
    AddOnly = 0,
    UpdateOnly = 1,
    AddOrUpdate = 2,
}
