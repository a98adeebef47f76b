using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// <summary>Never looks larger than from a distance, however near it comes to the camera: a bird that crosses a close
/// view doesn't fill it.</summary>
public sealed class Distant : Component
{
    /// <summary>In metres.</summary>
    public float distance = 15;

    protected override void LateUpdate()
    {
        if (Camera.Main is { } eye)
            transform.LocalScale =
                new Vector3(Math.Min(1, Vector3.Distance(transform.Position, eye.transform.Position) / distance));
    }
}
