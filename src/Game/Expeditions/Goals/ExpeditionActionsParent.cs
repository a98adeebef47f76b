namespace Dunefall.Game.Expeditions.Goals;

/// <summary>Marks the object below which a journey collects its <see cref="ActionsGroup"/>s.</summary>
public sealed class ExpeditionActionsParent : Component;
