using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Upgrades.Buildings;

/// <summary>Shows the corners on the ground near the hero and hides the others.</summary>
public sealed class AnimatedEdges_Interact : Component
{
    /// <summary>What it found once is looked at until others take its place, so whoever is left far behind is hidden
    /// too.</summary>
    readonly Collider[] colliders = new Collider[32];
    float timer;

    public float distanceInteract = 10;
    public float delay = 0.2f;
    public required LayerMask layerMask;

    /// <summary>The hero.</summary>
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
                if (edges.isUseful?.Invoke() != false
                    && Vector3.Distance(edges.transform.Position, target.Position) < distanceInteract)
                    edges.Show();
                else
                    edges.Hide(setDisable: false);
    }
}
