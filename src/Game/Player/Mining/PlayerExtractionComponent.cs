using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Mining;

/// <summary>Makes the hero mine by himself whenever he stands still beside a resource.</summary>
public sealed class PlayerExtractionComponent : Component
{
    /// <summary>Joystick deflection (0 to 1) above which the hero counts as walking.</summary>
    const float WalkingJoystick = 0.1f;

    IDiNode node => field ??= GetInParents<IDiNode>(includeInactive: true)!;
    GameplayAttributes attrs => field ??= node.Get<GameplayAttributes>()!;
    Player_ResourceTrigger resourceTrigger => field ??= node.Get<Player_ResourceTrigger>()!;
    ExtractionBehaviour behaviour => field ??= node.Get<ExtractionBehaviour>()!;
    UserInput input => field ??= User.GetInput();

    protected override void Update()
    {
        if (attrs.HasTag(GameplayTag.StopExtraction))
        {
            behaviour.enabled = false;
            return;
        }
        bool canMine = input.JoystickDirection.Length() <= WalkingJoystick && resourceTrigger.FindMelee() is not null;
        if (!canMine)
            behaviour.enabled = false;
        else if (!attrs.HasTag(GameplayTag.CharacterInAction))
            behaviour.enabled = true;
    }

    protected override void OnDisable() => behaviour.enabled = false;
}
