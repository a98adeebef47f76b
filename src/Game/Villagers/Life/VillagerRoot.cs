using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Villagers.Life;

/// <summary>Marks the objects of all villagers.</summary>
public sealed class VillagerRoot : Component;
