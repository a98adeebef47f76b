using System;
using System.Numerics;
using Dunefall.Drawing.Gpu;
using Dunefall.Drawing.Lighting;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;

namespace Dunefall.Drawing;

/// <summary>What the main camera sees in this frame.</summary>
sealed class View
{
    const float Far = 39;

    Frame frame;

    public Matrix4x4 ToClip { get; private set; }
    public Vector3 Eye { get; private set; }
    public Vector3 Forward { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Frustum Frustum { get; private set; }

    /// <summary>Of the camera, in metres a second.</summary>
    public float Speed { get; private set; }

    /// <summary>The point of the ground in the middle of the picture, and how far away it is.</summary>
    public Vector3 Centre { get; private set; }
    public float Distance { get; private set; }

    public Light Light { get; } = new();

    /// <summary>Where the haze begins and where it is thickest.</summary>
    public Vector2 Haze { get; private set; }

    /// <summary>Where simpler shapes do. Nothing that is seen while the hero walks lies so far away.</summary>
    public bool IsFar(Vector3 point) => Vector3.DistanceSquared(Eye, point) > Far * Far;

    public void Read(Camera camera, Frame frame)
    {
        this.frame = frame;
        Speed = GameTime.unscaledDeltaTime > 0
            ? Vector3.Distance(camera.transform.Position, Eye) / GameTime.unscaledDeltaTime
            : 0;
        (Eye, Forward, Right, Up) =
            (camera.transform.Position, camera.transform.Forward, camera.transform.Right, camera.transform.Up);
        Frustum = camera.Frustum;
        Distance = Forward.Y < -0.1f ? Math.Clamp(Eye.Y / -Forward.Y, 5, 60) : 30;
        Centre = Eye + Forward * Distance;
        Haze = new Vector2(Distance * 1.12f, Distance * 2.5f);
        ToClip = Turned(Eye, Right, Up, Forward)
            * Perspective(camera.fieldOfView, (float)frame.Width / frame.Height, camera.near, camera.far);
    }

    /// <summary>Counted from the lower left.</summary>
    public Vector2 PixelOf(Vector3 point)
    {
        var at = Vector4.Transform(new Vector4(point, 1), ToClip);
        return (new Vector2(at.X, at.Y) / at.W + Vector2.One) / 2 * new Vector2(frame.Width, frame.Height);
    }

    public void Describe(GpuProgram program)
    {
        program.Set("toClip", ToClip);
        program.Set("camera", Eye);
        program.Set("hazeRange", Haze);
        program.Set("time", (float)(GameTime.time % 1000));
        Light.Describe(program);
    }

    /// <summary>From the world to what lies right, above and ahead of a point.</summary>
    public static Matrix4x4 Turned(Vector3 eye, Vector3 right, Vector3 up, Vector3 forward) => new(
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
