using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Player;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A sign that lets people talk when it is tapped, or when the hero stands near and Enter is pressed. It is away until they have
/// finished.</summary>
public sealed class ClickToStartDialogue : Component
{
    /// <summary>Metres, from the hero's feet to the sign over a head.</summary>
    const float Near = 4;

    PlayerRoot? hero;

    public required Conversation dialogueController;

    public required Button button;

    protected override void OnCreate() => button.onClick += Ask;
    protected override void OnStart() => hero = DiNodeExternal.Get<PlayerRoot>();

    protected override void Update()
    {
        bool isNear = hero != null && Vector3.Distance(hero!.transform.Position, transform.Position) < Near;
        if (IsTapped() || isNear && KeyFocus.IsPressedInWorld(sceneObject))
            button.Click();
    }

    void Ask()
    {
        sceneObject.SetActive(false);
        dialogueController.StartDialogue(OnDialogueEnd);
    }

    /// <summary>Also when they were interrupted.</summary>
    public void OnDialogueEnd(bool success) => sceneObject.SetActive(true);

    bool IsTapped() => UserInput.TouchBeganOn(LayerMask.Of(sceneObject.layer), out var hit) && hit.Collider.sceneObject == sceneObject;
}
