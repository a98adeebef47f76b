using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>A bank of clouds at the edge of the map. The closer the player's view comes to it, the more clouds drift
/// over the screen.</summary>
public sealed class CloudTrigger : Component
{
    const float SecondsBeforeStart = 0.1f;

    float edge;
    bool isInit;

    /// <summary>Distances from the clouds in metres: at the first one the screen is full of clouds, at the second one
    /// they begin.</summary>
    public Vector2 lerpPosition = new(1, 15);
    public required Transform target;
    public required Renderer mesh;

    UICloudFade Fade => field ??= DiNodeExternal.Get<UICloudFade>()!;

    protected override void OnStart() => this.DelayCall(SecondsBeforeStart, () =>
    {
        edge = mesh.Bounds.Min.Z;
        isInit = true;
    });

    protected override void Update()
    {
        if (isInit)
            Fade.SetLerp(1 - Math.Clamp(edge - target.Position.Z, lerpPosition.X, lerpPosition.Y) / lerpPosition.Y);
    }
}
