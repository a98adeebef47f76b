using Dunefall.Content.Scenery;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Spare.Motion.Routes;
using Dunefall.Game.Spare.Sounds;

namespace Dunefall.Content.Playground;

/// <summary>A cart that drives round and round on a track.</summary>
static class CartTrack
{
    static readonly Vector2[] ring =
    [
        new(0, 2.6f),
        new(-2.8f, 2),
        new(-4, 0),
        new(-2.6f, -2.2f),
        new(0, -1.5f),
        new(2.4f, -2.6f),
        new(4, -0.4f),
        new(2.8f, 1.9f),
        new(0.6f, 2.6f),
    ];

    public static SceneObject Compose(float x, float z)
    {
        var route = new SceneObject("Route") { new WaypointsManager { useCurvedPath = true } };
        foreach (var point in ring)
            route.Add(new SceneObject("Waypoint", at: new Vector3(point.X, 0, point.Y)) { new Waypoint() });
        var rattle = new AudioSource
        {
            clip = AudioClips.Find("wheel_loop"), loop = true, spatialBlend = 1, minDistance = 2, maxDistance = 9
        };
        return new SceneObject("Cart Track", at: new Vector3(x, 0, z))
        {
            route,
            new SceneObject("Cart", at: new Vector3(ring[0].X, 0, ring[0].Y), yaw: 270)
            {
                new RouteDriver { speed = 1.7f, sound = rattle },
                new MeshView { model = "cart", isStatic = false },
                new BlobShadow { radius = 0.9f },
                rattle, new CameraDistanceAttenuation { maxVolumeDistance = 28 },
            },
            Prop.Round("well", 0, 0.4f, 0.9f, yaw: 20),
            Prop.Plain("bush_white", -1.7f, 0.6f), Prop.Plain("agave", 1.6f, 0),
        };
    }

    /// <summary>Returns the paved strips on which the cart drives.</summary>
    public static IEnumerable<Strip> Paving(float x, float z)
    {
        for (int i = 0; i < ring.Length; i++)
        {
            var from = ring[i];
            var to = ring[(i + 1) % ring.Length];
            yield return new Strip(x + from.X, z + from.Y, x + to.X, z + to.Y, 0.8f);
        }
    }
}
