namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Actions of a journey that belong to none of its steps.</summary>
public sealed class ActionsGroup : Component
{
    public required string levelName;
}
