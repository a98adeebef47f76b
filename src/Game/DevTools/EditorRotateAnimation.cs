using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.DevTools;

/// Turns what is to be seen from all sides.
public sealed class EditorRotateAnimation : Component
{
    /// Degrees a second about each axis.
    public Vector3 speed;

    protected override void Update() => transform.LocalRotation *= Angles.FromEuler(speed * GameTime.deltaTime);
}
