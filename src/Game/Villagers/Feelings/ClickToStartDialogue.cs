using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A sign above people that starts their conversation when the player taps it or them. It is hidden until they
/// have finished.</summary>
public sealed class ClickToStartDialogue : Component
{
    public required Conversation dialogueController;

    public required Button button;

    protected override void OnCreate() => button.onClick += Ask;

    protected override void Update()
    {
        if (IsTapped())
            button.Click();
    }

    void Ask()
    {
        sceneObject.SetActive(false);
        dialogueController.StartDialogue(OnDialogueEnd);
    }

    /// <summary>Shows the sign again, even if the conversation was interrupted.</summary>
    public void OnDialogueEnd(bool success) => sceneObject.SetActive(true);

    bool IsTapped() =>
        UserInput.TouchBeganOn(LayerMask.Of(sceneObject.layer), out var hit) && hit.Collider.sceneObject == sceneObject;
}
