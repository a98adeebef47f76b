namespace Dunefall.Game.Villagers.Needs;

public sealed class StarveBehaviour() : NeedBehaviour(nameof(StarveData));
