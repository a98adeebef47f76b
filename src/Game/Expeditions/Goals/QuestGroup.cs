namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Steps of a journey that belong to one of its cells.</summary>
public sealed class QuestGroup : Component
{
    /// <summary>Position of the group in the order of steps. The group belongs to the level
    /// <see cref="levelName"/>.</summary>
    public int groupId;
    public required string levelName;

    /// <summary>The steps, created once all the things exist that they refer to.</summary>
    public Template? steps;

    public void Fill() => steps?.Spawn(transform);
}
