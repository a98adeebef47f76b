namespace Dunefall.Game.Remote.Tables;

/// Whom a table tunes.
public enum ImportTarget
{
    /// Everything in the running scene that such a table can tune.
    ToScene = 0,
    ToTemplates = 1,
    ToConfigAssets = 2,
    ToListObjects = 3,
}
