using Dunefall.Engine.Running;

namespace Dunefall.Game.Remote;

/// The game's services on the net. Without them the game plays with what was shipped.
public static partial class Plovex
{
    static Plovex() => ProcessState.OnReset(ForgetFiles);
}
