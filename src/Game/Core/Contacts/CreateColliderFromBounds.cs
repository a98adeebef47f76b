using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;

namespace Dunefall.Game.Core.Contacts;

/// <summary>Puts a box collider around everything visible of an object, before anything looks for a way past
/// it.</summary>
[ExecutionOrder(Turn.Ground)]
public sealed class CreateColliderFromBounds : Component
{
    const float MinSizeMetres = 0.1f;

    /// <summary>Metres by which the box is higher than the object.</summary>
    public float addSizeY;
    public float horizontalSizeMultiplier = 1;

    protected override void OnStart()
    {
        var seen = GetAllInChildren<Renderer>();
        if (seen.Count == 0)
            return;
        // The size is measured while the object faces forward, because a straight box around a turned object would be
        // too large.
        var turn = transform.EulerAngles;
        transform.EulerAngles = turn with { Y = 0 };
        var bounds = seen[0].Bounds;
        foreach (var renderer in seen)
            bounds = bounds.Encapsulate(renderer.Bounds);
        var size = bounds.Size * new Vector3(horizontalSizeMultiplier, 1, horizontalSizeMultiplier)
            + new Vector3(0, addSizeY, 0);
        var box = new SceneObject("colliderObj", layer: sceneObject.layer)
        {
            new BoxCollider { size = Vector3.Max(size, new Vector3(MinSizeMetres)) }
        };
        sceneObject.Add(box);
        box.transform.LocalScale = Vector3.One / transform.Scale;
        box.transform.Position = bounds.Center + new Vector3(0, addSizeY / 2, 0);
        box.transform.Rotation = Quaternion.Identity;
        transform.EulerAngles = turn;
    }
}
