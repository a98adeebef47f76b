using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A sign that lets people talk when it or one of them is tapped. It is away until they have
/// finished.</summary>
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

    /// <summary>Also when they were interrupted.</summary>
    public void OnDialogueEnd(bool success) => sceneObject.SetActive(true);

    bool IsTapped() =>
        UserInput.TouchBeganOn(LayerMask.Of(sceneObject.layer), out var hit) && hit.Collider.sceneObject == sceneObject;
}
