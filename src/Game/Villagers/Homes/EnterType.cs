namespace Dunefall.Game.Villagers.Homes;

/// <summary>Where an entrance of the village leads.</summary>
public enum EnterType { Default = 0, Kitchen = 16, WaterPump = 32, Farm = 33 }
