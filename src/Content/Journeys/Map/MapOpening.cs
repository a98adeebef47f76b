using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Content.Journeys.Map;

/// <summary>Lets the camera come down to the table when the map opens.</summary>
sealed class MapOpening(TransformFollower camera, Vector3 offset) : Component
{
    const float SecondsToLand = 2;

    /// <summary>How much further away the camera begins, as a share of its usual distance.</summary>
    const float StartHeightShare = 0.5f;

    protected override void OnStart() => StartRoutine(Land());

    /// <summary>Keeps the camera up while the curtain covers the screen, which it does from the end of the first frame
    /// on.</summary>
    IEnumerator<Wait> Land()
    {
        do
        {
            Rise(StartHeightShare);
            yield return Wait.Frame;
        }
        while (Screen.isCovered);
        Tweening.Virtual(StartHeightShare, 0, SecondsToLand, Rise, this).SetEase(Ease.InOutSine);
    }

    void Rise(float share) => camera.positionOffset = offset * (1 + share);
}
