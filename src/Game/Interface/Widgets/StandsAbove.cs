using Dunefall.Engine.Interface;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Interface.Widgets;

/// <summary>Keeps a part of the screen right above a display in the world, however that and the camera move.</summary>
[ExecutionOrder(Turn.Displays)]
public sealed class StandsAbove(RectTransform display) : Component
{
    protected override void LateUpdate()
    {
        var camera = CameraHandler.GetInstance().mainCamera;
        // The display faces the camera, so both have the same upward direction.
        var top = display.Position + display.Size.Y / 2 * display.Scale.Y * camera.transform.Up;
        UIUtilities.AllignRectToWorldPoint((RectTransform)transform, top, camera);
    }
}
