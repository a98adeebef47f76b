namespace Dunefall.Game.Villagers.Needs;

public sealed class ThirstData : Need
{
    public bool IsThirst() => IsDue;
}
