using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Mining;

/// <summary>Makes the hero mine by himself whenever he stands still beside a resource.</summary>
public sealed class PlayerExtractionComponent : Component
{
    /// <summary>Joystick deflection (0 to 1) above which the hero counts as walking.</summary>
    const float WalkingJoystick = 0.1f;

    IDiNode Node => field ??= GetInParents<IDiNode>(includeInactive: true)!;
    GameplayAttributes Attrs => field ??= Node.Get<GameplayAttributes>()!;
    Player_ResourceTrigger ResourceTrigger => field ??= Node.Get<Player_ResourceTrigger>()!;
    ExtractionBehaviour Behaviour => field ??= Node.Get<ExtractionBehaviour>()!;
    UserInput Input => field ??= User.GetInput();

    protected override void Update()
    {
        // Otherwise, a hero who shows his joy about a new tool would turn back to what he strikes.
        if (Attrs.HasTag(GameplayTag.StopExtraction) || Attrs.HasTag(GameplayTag.Character_PickUpAction))
        {
            Behaviour.enabled = false;
            return;
        }
        bool canMine = Input.JoystickDirection.Length() <= WalkingJoystick && ResourceTrigger.FindMelee() is not null;
        if (!canMine)
            Behaviour.enabled = false;
        else if (!Attrs.HasTag(GameplayTag.CharacterInAction))
            Behaviour.enabled = true;
    }

    protected override void OnDisable() => Behaviour.enabled = false;
}
