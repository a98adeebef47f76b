using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Life;

/// <summary>Marks whoever belongs to the village.</summary>
public sealed class VillagerRoot : Component;
