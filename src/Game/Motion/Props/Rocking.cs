using Dunefall.Engine.Running;

namespace Dunefall.Game.Motion.Props;

/// <summary>Rocks an object in the wind, such as washing, a sign on its ropes or the arm of a signal.</summary>
public sealed class Rocking : Component
{
    Quaternion home;
    float time;

    /// <summary>Degrees by which the object swings to both sides.</summary>
    public Vector3 angles;
    public float seconds = 3;

    /// <summary>Lets each object begin at a different point of the movement, so that neighbours don't swing in
    /// step.</summary>
    protected override void OnCreate()
    {
        home = transform.LocalRotation;
        time = transform.Position.X + 0.6f * transform.Position.Z;
    }

    protected override void Update()
    {
        time += GameTime.deltaTime;
        float phase = MathF.Tau * time / seconds;
        transform.LocalRotation =
            home * Angles.FromEuler(angles * (0.7f * MathF.Sin(phase) + 0.3f * MathF.Sin(1.7f * phase)));
    }
}
