using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.StateMachines;

namespace Dunefall.Content.Playground.GuardHen;

sealed class IsDeadExample : Condition
{
    AttackDetectorDummy detector = null!;

    protected override void Awake(IDiNode node) => detector = node.Get<AttackDetectorDummy>()!;
    protected override bool Decide() => detector.isDead;
}
