using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// Under which a visit gathers its <see cref="ActionsGroup"/>s.
public sealed class ExpeditionActionsParent : Component;
