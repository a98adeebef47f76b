using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Content.Journeys.Map;

/// <summary>The camera comes down to the table when the curtain lifts.</summary>
sealed class MapOpening(TransformFollower camera, Vector3 offset) : Component
{
    const float SecondsToLand = 2;
    const float Higher = 0.5f;

    protected override void OnStart() => Tweening
        .Virtual(Higher, 0, SecondsToLand, share => camera.positionOffset = offset * (1 + share), this)
        .SetEase(Ease.InOutSine);
}
