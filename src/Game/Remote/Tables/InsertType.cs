namespace Dunefall.Game.Remote.Tables;

/// How a row enters a table that may already have one of its key.
public enum InsertType
{
    AddOnly = 0,
    UpdateOnly = 1,
    AddOrUpdate = 2,
}
