using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Movement;

/// <summary>Lets the feet of the hero's figure, on which this component is, sink into shallow water. A swimmer's
/// animation does that itself.</summary>
public sealed class Wading : Component
{
    /// <summary>Metres by which the figure can sink or rise in a second.</summary>
    const float Speed = 2;

    SwimmingBehaviour Swimming => field ??= GetInParents<IDiNode>()!.Get<SwimmingBehaviour>()!;

    protected override void LateUpdate()
    {
        float depth = Swimming.enabled ? 0 : SwimmingPool.DepthAt(transform.Position);
        float rise = -depth - transform.LocalPosition.Y;
        if (rise == 0)
            return;
        float most = Speed * GameTime.deltaTime;
        transform.LocalPosition += new Vector3(0, Math.Clamp(rise, -most, most), 0);
    }
}
