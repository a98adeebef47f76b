namespace Dunefall.Game.Spare.DevTools;

/// <summary>A note about a place in the scene. <see cref="UIDebugComments"/> shows it when the hero is
/// nearby.</summary>
public sealed class DebugComment : Component
{
    public required string text;
}
