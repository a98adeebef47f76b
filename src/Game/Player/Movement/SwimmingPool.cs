using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;

namespace Dunefall.Game.Player.Movement;

/// <summary>A round pool. The hero wades in from its edge, and swims where the water is deep enough. Nothing that is
/// thrown lands in it.</summary>
public sealed class SwimmingPool : Listed<SwimmingPool>
{
    const float FadeSeconds = 0.25f;

    /// <summary>Metres by which the ground falls for each metre from the edge.</summary>
    const float Slope = 0.6f;

    /// <summary>Metres beside the water within which things would stand or lie on the pool's edge.</summary>
    const float EdgeMetres = 0.85f;

    /// <summary>Radius of the water in metres.</summary>
    public required float radius;

    /// <summary>Animation state to which a swimmer returns when he gets out.</summary>
    public string walkingState = "Movement";

    public event Action<SceneObject>? onEnter;
    public event Action<SceneObject>? onExit;

    /// <summary>Returns how many metres of water are above the ground at a point.</summary>
    public static float DepthAt(Vector3 point)
    {
        float depth = 0;
        foreach (var pool in All)
            depth = MathF.Max(depth, Slope * (pool.radius - pool.OffsetTo(point).Length()));
        return depth;
    }

    /// <summary>Returns the point itself, or the nearest one on land if it is in a pool.</summary>
    public static Vector3 Ashore(Vector3 point)
    {
        foreach (var pool in All)
            if (pool.OffsetTo(point) is var offset && pool.radius + EdgeMetres - offset.Length() is > 0 and var missing)
                point += missing * (offset == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(offset));
        return point;
    }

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

    /// <summary>Returns the offset of a point from the pool's middle, on the ground.</summary>
    Vector3 OffsetTo(Vector3 point) => (point - transform.Position) with { Y = 0 };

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
