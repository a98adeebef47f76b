using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Villagers.Feelings;

/// <summary>A sign that lets people talk when it is tapped. It is away until they have finished.</summary>
public sealed class ClickToStartDialogue : Component
{
    public required Conversation dialogueController;

    protected override void Update()
    {
        if (!UserInput.TouchBeganOn(LayerMask.Of(sceneObject.layer), out var hit) || hit.Collider.sceneObject != sceneObject)
            return;
        sceneObject.SetActive(false);
        dialogueController.StartDialogue(OnDialogueEnd);
    }

    /// <summary>Also when they were interrupted.</summary>
    public void OnDialogueEnd(bool success) => sceneObject.SetActive(true);
}
