namespace Dunefall.Game.Villagers.Homes;

/// Where an entrance of the village leads.
public enum EnterType { Default = 0, Kitchen = 16, WaterPump = 32, Farm = 33 }
