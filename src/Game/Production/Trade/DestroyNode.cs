using Dunefall.Engine.Scenes;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// <summary>Out of the picture.</summary>
public sealed class DestroyNode(SceneObject target) : AiNode
{
    protected override void OnEnable() => target.Destroy();
}
