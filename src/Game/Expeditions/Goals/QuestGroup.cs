using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Steps of a visit that come with a cell.</summary>
public sealed class QuestGroup : Component
{
    /// <summary>Its place in the order, and the level it belongs to.</summary>
    public int groupId;
    public required string levelName;

    /// <summary>Composed when everything is there that they are about.</summary>
    public Template? steps;

    public void Fill() => steps?.Spawn(transform);
}
