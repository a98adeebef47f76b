using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;

namespace Dunefall.Game.Player.Mining;

/// <summary>The hero mines by himself whenever he stands still beside a resource.</summary>
public sealed class PlayerExtractionComponent : Component
{
    const float Moving = 0.1f;

    GameplayAttributes attrs = null!;
    Player_ResourceTrigger resourceTrigger = null!;
    ExtractionBehaviour behaviour = null!;
    UserInput input = null!;

    protected override void OnCreate()
    {
        var node = GetInParents<IDiNode>()!;
        behaviour = node.Get<ExtractionBehaviour>()!;
        attrs = node.Get<GameplayAttributes>()!;
        resourceTrigger = node.Get<Player_ResourceTrigger>()!;
        input = User.GetInput();
    }

    protected override void Update()
    {
        if (attrs.HasTag(GameplayTag.StopExtraction))
        {
            behaviour.enabled = false;
            return;
        }
        bool canMine = input.JoystickDirection.Length() <= Moving && resourceTrigger.FindMelee() is not null;
        if (!canMine)
            behaviour.enabled = false;
        else if (!attrs.HasTag(GameplayTag.CharacterInAction))
            behaviour.enabled = true;
    }

    protected override void OnDisable() => behaviour.enabled = false;
}
