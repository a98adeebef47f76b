namespace Dunefall.Game.Places;

public enum SmartActionActorTag { Player, Villager_Boy, Villager_Girl }
