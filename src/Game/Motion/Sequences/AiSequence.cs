using System.Collections.Generic;
using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Sequences;

/// <summary>One step after the other, each from the frame after the one before it ended.</summary>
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

    /// <summary>Who is called away from a step begins it anew, if he comes back.</summary>
    protected override void OnDisable()
    {
        if (!needEnableNode)
            currentNode?.DisableInternal();
        needEnableNode = true;
    }
}
