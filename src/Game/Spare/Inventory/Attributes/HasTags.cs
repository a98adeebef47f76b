using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.StateMachines;

namespace Dunefall.Game.Spare.Inventory.Attributes;

/// <summary>A condition for state machines. It is true while the character has all of these tags.</summary>
public sealed class HasTags(params GameplayTag[] tags) : Condition
{
    GameplayAttributes attrs = null!;

    protected override void Awake(IDiNode node) => attrs = node.Get<GameplayAttributes>()!;
    protected override bool Decide() => attrs.HasTags(tags);
}
