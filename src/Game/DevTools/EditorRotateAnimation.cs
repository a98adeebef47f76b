using Dunefall.Engine.Running;

namespace Dunefall.Game.DevTools;

/// <summary>Turns an object steadily, so that it can be seen from all sides.</summary>
public sealed class EditorRotateAnimation : Component
{
    /// <summary>Degrees per second around each axis.</summary>
    public Vector3 speed;

    protected override void Update() => transform.LocalRotation *= Angles.FromEuler(speed * GameTime.deltaTime);
}
