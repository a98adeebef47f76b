using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Playground.GuardHen;

/// <summary>What the conditions of the machine read.</summary>
sealed class AttackDetectorDummy : Component
{
    public bool Attack;
    public bool isDead;
}
