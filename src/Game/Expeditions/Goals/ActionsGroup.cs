using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// What else a visit does, apart from its steps.
public sealed class ActionsGroup : Component
{
    public required string levelName;
}
