namespace Dunefall.Game.Villagers.Needs;

public sealed class ThirstBehaviour() : NeedBehaviour(nameof(ThirstData));
