using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.StateMachines;

namespace Dunefall.Game.Inventory.Attributes;

/// <summary>For machines that depend on what a character is doing: holds while he has all of the tags.</summary>
public sealed class HasTags(params GameplayTag[] tags) : Condition
{
    GameplayAttributes attrs = null!;

    protected override void Awake(IDiNode node) => attrs = node.Get<GameplayAttributes>()!;
    protected override bool Decide() => attrs.HasTags(tags);
}
