using Dunefall.Engine.Scenes;
using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// Out of the picture.
public sealed class DestroyNode(SceneObject target) : AiNode
{
    protected override void OnEnable() => target.Destroy();
}
