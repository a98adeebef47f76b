using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// Steps of a visit that come with a cell.
public sealed class QuestGroup : Component
{
    /// Its place in the order, and the level it belongs to.
    public int groupId;
    public required string levelName;

    /// Composed when everything is there that they are about.
    public Template? steps;

    public void Fill() => steps?.Spawn(transform);
}
