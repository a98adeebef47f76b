using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// The game's services on the net. Without them the game plays with what was shipped.
public static partial class Plovex
{
    static Plovex() => ProcessState.OnReset(ForgetFiles);

    /// How they were started.
    public static PlovexConfig Settings { get; private set; } = new();

    /// Texts and tables are there afterwards.
    public static void init(PlovexConfig config)
    {
        Settings = config;
        _ = (gameConfig, texts);
    }
}
