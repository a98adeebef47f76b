using Dunefall.Game.Motion.Sequences;

namespace Dunefall.Game.Production.Trade;

/// <summary>Removes a character from the world, such as a buyer who has left the village.</summary>
public sealed class DestroyNode(SceneObject target) : AiNode
{
    protected override void OnEnable() => target.Destroy();
}
