namespace Dunefall.Game.Villagers.Homes;

/// <summary>The places to which an entrance of the village can lead.</summary>
public enum EnterType { Default = 0, Kitchen = 16, WaterPump = 32, Farm = 33 }
