using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>What else a visit does, apart from its steps.</summary>
public sealed class ActionsGroup : Component
{
    public required string levelName;
}
