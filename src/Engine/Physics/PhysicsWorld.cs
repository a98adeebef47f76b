namespace Dunefall.Engine.Physics;

public static class PhysicsWorld
{
    internal static void Step(float seconds) { }
}
