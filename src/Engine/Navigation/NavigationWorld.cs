namespace Dunefall.Engine.Navigation;

public static class NavigationWorld
{
    internal static void MoveAgents() { }
}
