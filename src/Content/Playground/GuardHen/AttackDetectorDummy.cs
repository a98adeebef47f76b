using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Playground.GuardHen;

/// What the conditions of the machine read.
sealed class AttackDetectorDummy : Component
{
    public bool Attack, isDead;
}
