using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Under which a visit gathers its <see cref="ActionsGroup"/>s.</summary>
public sealed class ExpeditionActionsParent : Component;
