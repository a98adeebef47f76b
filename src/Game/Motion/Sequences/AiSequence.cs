using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Sequences;

/// <summary>Runs steps one after the other. Each of them begins in the frame after the end of the one before.</summary>
public sealed class AiSequence : AiNode
{
    readonly List<AiNode> nodes = [];
    int current;
    bool needEnableNode = true;

    public bool printLogs { get; set; }
    public AiNode? currentNode => current < nodes.Count ? nodes[current] : null;
    public string currentNodeName => currentNode?.GetType().Name ?? "null";

    public AiSequence Add(AiNode node)
    {
        nodes.Add(node);
        return this;
    }

    protected override void Init()
    {
        foreach (var node in nodes)
            node.InitInternal(aiData);
    }

    protected override void Update(float deltaTime)
    {
        if (currentNode is not { } node)
            return;
        if (needEnableNode)
        {
            needEnableNode = false;
            node.EnableInternal();
            if (printLogs)
                Log.Message($"enable node n:{currentNodeName} runTime:{node.runTime}");
        }
        node.UpdateInternal(deltaTime);
        if (!node.isComplete)
            return;
        node.DisableInternal();
        needEnableNode = true;
        current++;
    }

    /// <summary>Interrupts the current step. If the sequence goes on later, this step starts again from its
    /// beginning.</summary>
    protected override void OnDisable()
    {
        if (!needEnableNode)
            currentNode?.DisableInternal();
        needEnableNode = true;
    }
}
