namespace Dunefall.Game.Remote.Tables;

/// <summary>Whom a table tunes.</summary>
public enum ImportTarget
{
    /// <summary>Everything in the running scene that such a table can tune.</summary>
    ToScene = 0,
    ToTemplates = 1,
    ToConfigAssets = 2,
    ToListObjects = 3,
}
