using Dunefall.Engine.Scenes;

namespace Dunefall.Game.DevTools;

/// <summary>A note that belongs to a place. <see cref="UIDebugComments"/> shows it.</summary>
public sealed class DebugComment : Component
{
    public required string text;
}
