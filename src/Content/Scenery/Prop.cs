using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Content.Scenery;

/// Things that only stand there.
public static class Prop
{
    /// To look at and walk through.
    public static SceneObject Plain(string model, float x, float z, float yaw = 0, float scale = 1, float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale) { new MeshView { model = model } };

    /// Nobody walks through it.
    public static SceneObject Round(string model, float x, float z, float radius, float yaw = 0, float scale = 1, float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale, layer: Layers.Wall)
        {
            new MeshView { model = model },
            new CapsuleCollider { radius = radius, height = 3 + 2 * radius, center = new Vector3(0, 1.5f, 0) },
        };

    public static SceneObject Block(string model, float x, float z, Vector3 size, float yaw = 0, float scale = 1, float y = 0) =>
        new(model, new Vector3(x, y, z), yaw, scale, layer: Layers.Wall)
        {
            new MeshView { model = model },
            new BoxCollider { size = size, center = new Vector3(0, size.Y / 2, 0) },
        };
}
