namespace Dunefall.Game.Remote;

/// How the services on the net are started. The file assets/services.json sets the fields.
public sealed class PlovexConfig
{
    /// By which they know the game.
    public string appKey = "";
}
