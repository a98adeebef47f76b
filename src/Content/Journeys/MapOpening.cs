using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Content.Journeys;

/// <summary>The map is seen as a whole, before the camera comes down to where the player looks round.</summary>
sealed class MapOpening(TransformFollower camera) : Component
{
    const float SecondsBehindCurtain = 0.1f, SecondsToLook = 1.6f, SecondsToLand = 3, Slowness = 0.45f;

    /// <summary>An upright screen is narrow, so it takes more height to see both edges.</summary>
    const float Higher = 1.7f;

    static readonly Vector3 middle = new(0, 0, 17), above = new(0, 60, -42);

    protected override void OnStart() => this.DelayCall(SecondsBehindCurtain, () =>
    {
        var follows = camera.positionMode;
        camera.ChangePositionMode(TransformFollower.PositionMode.None);
        camera.transform.Position = middle + above * (Canvas.IsPortrait ? Higher : 1);
        this.DelayCall(SecondsToLook, () =>
        {
            camera.extraSmoothDamp = Slowness;
            camera.ChangePositionMode(follows);
            this.DelayCall(SecondsToLand, () => camera.extraSmoothDamp = 0);
        });
    });
}
