using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;

namespace Dunefall.Drawing;

/// <summary>The camera, and what it sees in this frame.</summary>
sealed class View
{
    const float FarMetres = 39;

    DrawTarget target;

    public Matrix4x4 ToClip { get; private set; }
    public Vector3 Eye { get; private set; }
    public Vector3 Forward { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Frustum Frustum { get; private set; }

    /// <summary>Speed of the camera, in metres per second.</summary>
    public float Speed { get; private set; }

    /// <summary>The point on the ground in the middle of the picture.</summary>
    public Vector3 Centre { get; private set; }
    /// <summary>Metres between the camera and <see cref="Centre"/>.</summary>
    public float Distance { get; private set; }

    public Light Light { get; } = new();

    /// <summary>Metres from the camera at which the haze begins and at which it is thickest.</summary>
    public Vector2 HazeRange { get; private set; }

    /// <summary>Returns true if the point is so far away that simpler shapes are good enough. While the hero walks,
    /// nothing that the player sees is that far away.</summary>
    public bool IsFar(Vector3 point) => Vector3.DistanceSquared(Eye, point) > FarMetres * FarMetres;

    public void Read(Camera camera, DrawTarget target)
    {
        this.target = target;
        Speed = GameTime.unscaledDeltaTime > 0
            ? Vector3.Distance(camera.transform.Position, Eye) / GameTime.unscaledDeltaTime
            : 0;
        Eye = camera.transform.Position;
        Forward = camera.transform.Forward;
        Right = camera.transform.Right;
        Up = camera.transform.Up;
        Frustum = camera.Frustum;
        Distance = Forward.Y < -0.1f ? Math.Clamp(Eye.Y / -Forward.Y, 5, 60) : 30;
        Centre = Eye + Forward * Distance;
        HazeRange = new Vector2(Distance * 1.12f, Distance * 2.5f);
        ToClip = WorldToEye(Eye, Right, Up, Forward)
            * Perspective(camera.fieldOfView, (float)target.Width / target.Height, camera.near, camera.far);
    }

    /// <summary>Returns the pixel at which a point of the world appears, counted from the lower left corner.</summary>
    public Vector2 PixelOf(Vector3 point)
    {
        var at = Vector4.Transform(new Vector4(point, 1), ToClip);
        return (new Vector2(at.X, at.Y) / at.W + Vector2.One) / 2 * new Vector2(target.Width, target.Height);
    }

    public void Describe(GpuProgram program)
    {
        program.Set("toClip", ToClip);
        program.Set("camera", Eye);
        program.Set("hazeRange", HazeRange);
        program.Set("time", (float)(GameTime.time % 1000));
        Light.Describe(program);
    }

    /// <summary>Returns a matrix that turns points of the world into metres to the right of, above and ahead of the
    /// eye.</summary>
    public static Matrix4x4 WorldToEye(Vector3 eye, Vector3 right, Vector3 up, Vector3 forward) => new(
        right.X, up.X, forward.X, 0,
        right.Y, up.Y, forward.Y, 0,
        right.Z, up.Z, forward.Z, 0,
        -Vector3.Dot(eye, right), -Vector3.Dot(eye, up), -Vector3.Dot(eye, forward), 1);

    static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        float high = 1 / MathF.Tan(fieldOfView / 2 * Angles.ToRadians);
        return new Matrix4x4(
            high / aspect, 0, 0, 0,
            0, high, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
    }
}
