using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// The game's services on the net. Without them the game plays with the defaults.
public static class Plovex
{
    static Plovex() => ProcessState.OnReset(() => gameConfig = new());

    public static PlovexGameConfig gameConfig { get; private set; } = new();
}
