namespace Dunefall.Game.Villagers.Life;

/// <summary>Marks the objects of all villagers.</summary>
public sealed class VillagerRoot : Component;
