using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.DevTools;

/// <summary>Turns what is to be seen from all sides.</summary>
public sealed class EditorRotateAnimation : Component
{
    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 speed;

    protected override void Update() => transform.LocalRotation *= Angles.FromEuler(speed * GameTime.deltaTime);
}
