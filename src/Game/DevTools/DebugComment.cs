using Dunefall.Engine.Scenes;

namespace Dunefall.Game.DevTools;

/// A note that belongs to a place. <see cref="UIDebugComments"/> shows it.
public sealed class DebugComment : Component
{
    public required string text;
}
