namespace Dunefall.Engine.Drawing;

/// <summary>A camera that looks along its object's +z axis. Screen points are in pixels from the bottom left, viewport
/// points go from 0 to 1. The z of both is the distance ahead of the camera in metres.</summary>
public sealed class Camera : Listed<Camera>
{
    /// <summary>Vertical angle of view in degrees.</summary>
    public float fieldOfView = 32;
    public float near = 1;
    public float far = 90;

    /// <summary>Half the height in metres that a camera without perspective shows; 0 for an ordinary camera.</summary>
    public float flatHalfHeight;

    /// <summary>Width of the picture divided by its height; null for that of the window.</summary>
    public float? aspect;

    /// <summary>False for cameras that only show the interface.</summary>
    public bool showsWorld = true;

    /// <summary>The first enabled camera that shows the world.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in All)
                if (camera.showsWorld)
                    return camera;
            return null;
        }
    }

    public Frustum Frustum
    {
        get
        {
            var position = transform.Position;
            Vector3 forward = transform.Forward;
            Vector3 right = transform.Right;
            Vector3 up = transform.Up;
            Plane Through(Vector3 point, Vector3 inwards) => new(inwards, -Vector3.Dot(inwards, point));
            var ahead = Through(position + forward * near, forward);
            var behind = Through(position + forward * far, -forward);
            if (flatHalfHeight > 0)
            {
                Vector3 aside = right * flatHalfHeight * Aspect;
                Vector3 above = up * flatHalfHeight;
                return new Frustum([Through(position - aside, right), Through(position + aside, -right),
                    Through(position - above, up), Through(position + above, -up), ahead, behind]);
            }
            float high = MathF.Tan(fieldOfView / 2 * Angles.ToRadians);
            float wide = high * Aspect;
            return new Frustum([
                Through(position, Vector3.Normalize(right + forward * wide)),
                Through(position, Vector3.Normalize(forward * wide - right)),
                Through(position, Vector3.Normalize(up + forward * high)),
                Through(position, Vector3.Normalize(forward * high - up)),
                ahead, behind]);
        }
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        var local = Vector3.Transform(world - transform.Position, Quaternion.Conjugate(transform.Rotation));
        var half = HalfSize(local.Z);
        return new Vector3(0.5f + local.X / half.X / 2, 0.5f + local.Y / half.Y / 2, local.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var half = HalfSize(point.Z);
        var local = new Vector3((point.X - 0.5f) * 2 * half.X, (point.Y - 0.5f) * 2 * half.Y, point.Z);
        return transform.Position + Vector3.Transform(local, transform.Rotation);
    }

    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(Screen.Width, Screen.Height, 1);

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(point / new Vector3(Screen.Width, Screen.Height, 1));

    /// <summary>Returns the ray that leads from the camera's near plane through this pixel into the world.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        var start = ScreenToWorld(new Vector3(pixel, near));
        return new Ray(start, Vector3.Normalize(ScreenToWorld(new Vector3(pixel, near + 1)) - start));
    }

    float Aspect => aspect ?? Screen.Aspect;

    /// <summary>Returns half the width and height in metres that the camera shows at this distance. Behind the camera
    /// both are negative, so that points there appear mirrored.</summary>
    Vector2 HalfSize(float distance)
    {
        float high = flatHalfHeight;
        if (high <= 0)
        {
            float depth = MathF.Abs(distance) < 1e-5f ? 1e-5f : distance;
            high = MathF.Tan(fieldOfView / 2 * Angles.ToRadians) * depth;
        }
        return new Vector2(high * Aspect, high);
    }
}
