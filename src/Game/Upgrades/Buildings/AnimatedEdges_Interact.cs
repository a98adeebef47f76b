using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Interface;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Shows the corner marks (<see cref="AnimatedEdges"/>) near the hero and hides those further away. While the
/// player watches a scene or a camera flight, all of them are hidden.</summary>
public sealed class AnimatedEdges_Interact : Component
{
    readonly Collider[] colliders = new Collider[32];

    /// <summary>Marks near which the hero has been. They are hidden even if he was put elsewhere at once.</summary>
    readonly HashSet<AnimatedEdges> known = [];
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
        int count = PhysicsWorld.OverlapSphere(target.Position, 2 * distanceInteract, colliders, layerMask);
        foreach (var collider in colliders.AsSpan(0, count))
            if (collider.Get<AnimatedEdges>() is { } found)
                known.Add(found);
        known.RemoveWhere(static edges => edges == null || edges.IsDisable);
        foreach (var edges in known)
            if (!Spotlight.IsWatching && edges.isUseful?.Invoke() != false
                && Vector3.Distance(edges.transform.Position, target.Position) < distanceInteract)
                edges.Show();
            else
                edges.Hide(setDisable: false);
    }
}
