namespace Dunefall.Game.Remote.Tables;

/// <summary>The objects that a table tunes.</summary>
public enum ImportTarget
{
    /// <summary>All objects in the running scene that this kind of table can tune.</summary>
    ToScene = 0,
    ToTemplates = 1,
    ToConfigAssets = 2,
    ToListObjects = 3,
}
