using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Life;

/// Marks whoever belongs to the village.
public sealed class VillagerRoot : Component;
