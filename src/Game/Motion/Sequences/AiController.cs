namespace Dunefall.Game.Motion.Sequences;

/// <summary>Runs the steps of what a character does. The component that owns it calls it every frame, and tells it when
/// the character is switched off.</summary>
public sealed class AiController(AiData aiData)
{
    AiNode? rootNode;
    bool rootNode_NeedEnable;

    public void SetRootNode(AiNode node)
    {
        rootNode?.DisableInternal();
        rootNode = node;
        rootNode.InitInternal(aiData);
        rootNode_NeedEnable = true;
    }

    public void Update(float deltaTime)
    {
        if (rootNode is null)
            return;
        if (rootNode_NeedEnable)
        {
            rootNode_NeedEnable = false;
            rootNode.EnableInternal();
        }
        rootNode.UpdateInternal(deltaTime);
    }

    /// <summary>Does nothing, because the next update enables the current step again.</summary>
    public void Enable() { }

    public void Disable()
    {
        rootNode?.DisableInternal();
        rootNode_NeedEnable = rootNode is not null;
    }
}
