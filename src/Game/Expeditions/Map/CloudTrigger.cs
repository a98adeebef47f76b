using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>A bank of clouds at the edge of the map. The nearer one comes to it, the more of them drift over the
/// screen.</summary>
public sealed class CloudTrigger : Component
{
    const float SecondsBeforeLook = 0.1f;

    UICloudFade fade = null!;
    float edge;
    bool isInit;

    /// <summary>In metres: where the screen is full of clouds, and where the first one shows.</summary>
    public Vector2 lerpPosition = new(1, 15);
    public required Transform target;
    public required Renderer mesh;

    protected override void OnStart() => this.DelayCall(SecondsBeforeLook, () =>
    {
        fade = DiNodeExternal.Get<UICloudFade>()!;
        edge = mesh.Bounds.Min.Z;
        isInit = true;
    });

    protected override void Update()
    {
        if (isInit)
            fade.SetLerp(1 - Math.Clamp(edge - target.Position.Z, lerpPosition.X, lerpPosition.Y) / lerpPosition.Y);
    }
}
