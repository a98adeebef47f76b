namespace Dunefall.Game.Villagers.Needs;

public sealed class StarveData : Need
{
    public bool IsStarve() => IsDue;
}
