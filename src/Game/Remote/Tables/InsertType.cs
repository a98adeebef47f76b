namespace Dunefall.Game.Remote.Tables;

/// <summary>How to insert a row into a table that may already have one with the same key.</summary>
public enum InsertType
{
    AddOnly = 0,
    UpdateOnly = 1,
    AddOrUpdate = 2,
}
