using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Content.Journeys.Map;

/// <summary>Lets the camera come down to the table when the map opens.</summary>
sealed class MapOpening(TransformFollower camera, Vector3 offset) : Component
{
    const float SecondsToLand = 2;

    /// <summary>How much further away the camera begins, as a share of its usual distance.</summary>
    const float StartHeightShare = 0.5f;

    protected override void OnStart() => Tweening
        .Virtual(StartHeightShare, 0, SecondsToLand, share => camera.positionOffset = offset * (1 + share), this)
        .SetEase(Ease.InOutSine);
}
