using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Marks a character as moving for as long as it does.</summary>
public sealed class Character_MovementTags : Component
{
    const float Still = 0.01f;

    MovementEngine movementModule = null!;
    GameplayAttributes gameplayAttributes = null!;
    bool hasVelocity;

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        movementModule = node.Get<MovementEngine>()!;
        gameplayAttributes = node.Get<GameplayAttributes>()!;
    }

    protected override void Update()
    {
        bool moves = movementModule.GetVelocity().Length() > Still;
        if (moves == hasVelocity)
            return;
        hasVelocity = moves;
        if (moves)
            gameplayAttributes.AddTag(GameplayTag.CharacterIsMoving);
        else
            gameplayAttributes.RemoveTag(GameplayTag.CharacterIsMoving);
    }
}
