namespace Dunefall.Content.Playground.GuardHen;

/// <summary>Holds the two values that the conditions of the <see cref="Guard"/> read.</summary>
sealed class AttackDetectorDummy : Component
{
    public bool Attack;
    public bool isDead;
}
