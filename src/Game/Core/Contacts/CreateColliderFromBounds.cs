using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Core.Contacts;

/// Puts a box round everything that is seen of a thing.
public sealed class CreateColliderFromBounds : Component
{
    const float Thinnest = 0.1f;

    /// Metres on top.
    public float addSizeY;
    public float horizontalSizeMultiplier = 1;

    protected override void OnStart()
    {
        var seen = GetAllInChildren<Renderer>();
        if (seen.Count == 0)
            return;
        var bounds = seen[0].Bounds;
        foreach (var renderer in seen)
            bounds = bounds.Encapsulate(renderer.Bounds);
        var size = bounds.Size * new Vector3(horizontalSizeMultiplier, 1, horizontalSizeMultiplier) + new Vector3(0, addSizeY, 0);
        var box = new SceneObject("colliderObj") { new BoxCollider { size = Vector3.Max(size, new Vector3(Thinnest)) } };
        sceneObject.Add(box);
        box.transform.Position = bounds.Center + new Vector3(0, addSizeY / 2, 0);
        box.transform.EulerAngles = new Vector3(0, transform.EulerAngles.Y, 0);
    }
}
