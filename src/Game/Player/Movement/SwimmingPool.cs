using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Movement;

/// <summary>Water deep enough to swim in. Characters that can swim do so as soon as they enter it.</summary>
public sealed class SwimmingPool : Component
{
    const float FadeSeconds = 0.25f;

    /// <summary>Animation state to which a swimmer returns when he gets out.</summary>
    public string walkingState = "Movement";

    public event Action<SceneObject>? onEnter;
    public event Action<SceneObject>? onExit;

    protected override void OnTriggerEnter(Collider other)
    {
        if (!Switch(other, true))
            return;
        onEnter?.Invoke(other.sceneObject);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (!Switch(other, false))
            return;
        other.Get<IDiNode>()!.Get<Animator>()!.CrossFade(walkingState, FadeSeconds);
        onExit?.Invoke(other.sceneObject);
    }

    static bool Switch(Collider other, bool isIn)
    {
        if (other.isTrigger
            || other.Get<IDiNode>()?.Get<SwimmingBehaviour>() is not { SwimmingInfo: not null } swimming
            || swimming.enabled == isIn)
            return false;
        swimming.enabled = isIn;
        return true;
    }
}
