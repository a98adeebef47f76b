using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Gives a character the tag `CharacterIsMoving` while it moves.</summary>
public sealed class Character_MovementTags : Component
{
    const float StillMetresPerSecond = 0.01f;

    IDiNode node => field ??= GetInParents<IDiNode>()!;
    MovementEngine movementModule => field ??= node.Get<MovementEngine>()!;
    GameplayAttributes gameplayAttributes => field ??= node.Get<GameplayAttributes>()!;
    bool hasVelocity;

    protected override void Update()
    {
        bool moves = movementModule.GetVelocity().Length() > StillMetresPerSecond;
        if (moves == hasVelocity)
            return;
        hasVelocity = moves;
        if (moves)
            gameplayAttributes.AddTag(GameplayTag.CharacterIsMoving);
        else
            gameplayAttributes.RemoveTag(GameplayTag.CharacterIsMoving);
    }
}
