using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Shows the corner marks (<see cref="AnimatedEdges"/>) near the hero and hides those further away. During a
/// scene, all of them are hidden.</summary>
public sealed class AnimatedEdges_Interact : Component
{
    /// <summary>The last colliders found. Old entries stay until new ones replace them, so marks that the hero has left
    /// far behind are still hidden.</summary>
    readonly Collider[] colliders = new Collider[32];
    float timer;

    /// <summary>Metres from the hero within which corner marks are shown.</summary>
    public float distanceInteract = 10;

    /// <summary>Seconds between two checks.</summary>
    public float delay = 0.2f;
    public required LayerMask layerMask;

    /// <summary>The hero, around whom the marks are shown.</summary>
    public required Transform target;

    protected override void Update()
    {
        timer += GameTime.deltaTime;
        if (timer < delay)
            return;
        timer = 0;
        PhysicsWorld.OverlapSphere(target.Position, 2 * distanceInteract, colliders, layerMask);
        foreach (var collider in colliders)
            if (collider != null && collider.Get<AnimatedEdges>() is { IsDisable: false } edges)
                if (!Spotlight.IsSceneOn && edges.isUseful?.Invoke() != false
                    && Vector3.Distance(edges.transform.Position, target.Position) < distanceInteract)
                    edges.Show();
                else
                    edges.Hide(setDisable: false);
    }
}
