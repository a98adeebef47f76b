namespace Dunefall.Game.Villagers.Life;

public enum RoutineType { Idle = 0, Work = 3 }
