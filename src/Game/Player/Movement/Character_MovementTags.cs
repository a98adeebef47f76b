/*
 * Compares the engine's speed with a small threshold each frame, but touches the tag only when the
 * answer changes; Breath reads that tag to tell standing from walking.
 */
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Gives a character the tag <see cref="GameplayTag.CharacterIsMoving"/> while it moves.</summary>
public sealed class Character_MovementTags : Component
{
    const float StillMetresPerSecond = 0.01f;

    IDiNode Node => field ??= GetInParents<IDiNode>()!;
    MovementEngine MovementModule => field ??= Node.Get<MovementEngine>()!;
    GameplayAttributes GameplayAttributes => field ??= Node.Get<GameplayAttributes>()!;
    bool hasVelocity;

    protected override void Update()
    {
        // The vertical part of the velocity isn't left out, and exactly 0.01 still counts as
        // standing.
        bool moves = MovementModule.GetVelocity().Length() > StillMetresPerSecond;
        if (moves == hasVelocity)
            return;
        hasVelocity = moves;
        if (moves)
            GameplayAttributes.AddTag(GameplayTag.CharacterIsMoving);
        else
            GameplayAttributes.RemoveTag(GameplayTag.CharacterIsMoving);
    }
}
