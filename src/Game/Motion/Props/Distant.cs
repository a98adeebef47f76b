using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Motion.Props;

/// Never looks larger than from a distance, however near it comes to the camera: a bird that crosses a close view doesn't
/// fill it.
public sealed class Distant : Component
{
    /// In metres.
    public float distance = 15;

    protected override void LateUpdate()
    {
        if (Camera.Main is { } eye)
            transform.LocalScale = new Vector3(Math.Min(1, Vector3.Distance(transform.Position, eye.transform.Position) / distance));
    }
}
