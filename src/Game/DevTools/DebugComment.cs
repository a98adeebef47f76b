namespace Dunefall.Game.DevTools;

/// <summary>A note about a place in the scene. <see cref="UIDebugComments"/> shows it when the hero is nearby. Not used
/// by the village yet.</summary>
public sealed class DebugComment : Component
{
    public required string text;
}
