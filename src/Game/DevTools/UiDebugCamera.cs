using System.Globalization;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.DevTools;

/// <summary>Two sliders that move the main camera round the hero, to try out views.</summary>
[ExecutionOrder(Turn.DebugDisplays)]
public sealed class UiDebugCamera : Component
{
    const float Nearest = 0.3f;
    const float Farthest = 2;

    TransformFollower cameraFollower = null!;
    Vector3 startPositionOffset;
    Vector3 startRotationOffset;

    public required Slider zoomSlider;
    public required Slider rotateSlider;
    public required Label zoomValueText;
    public required Label rotateValueText;

    protected override void OnCreate()
    {
        cameraFollower = CameraHandler.GetInstance().mainCameraFollower;
        (startPositionOffset, startRotationOffset) = (cameraFollower.positionOffset, cameraFollower.eulerOffset);
        float distance = startPositionOffset.Length();
        (zoomSlider.min, zoomSlider.max) = (distance * Nearest, distance * Farthest);
        zoomSlider.SetSilently(distance);
        rotateSlider.min = 0;
        rotateSlider.max = 360;
    }

    protected override void OnEnable()
    {
        zoomSlider.onValueChanged += OnValueChanged;
        rotateSlider.onValueChanged += OnValueChanged;
        OnValueChanged(0);
    }

    protected override void OnDisable()
    {
        zoomSlider.onValueChanged -= OnValueChanged;
        rotateSlider.onValueChanged -= OnValueChanged;
    }

    public void OnValueChanged(float value)
    {
        var turn = Angles.FromEuler(0, rotateSlider.Value, 0);
        var direction = startPositionOffset.Length() > 1e-5f ? Vector3.Normalize(startPositionOffset) : Vector3.Zero;
        cameraFollower.positionOffset = Vector3.Transform(direction, turn) * zoomSlider.Value;
        cameraFollower.eulerOffset = Angles.ToEuler(turn * Angles.FromEuler(startRotationOffset));
        cameraFollower.ForceUpdate();
        zoomValueText.text = zoomSlider.Value.ToString("F1", CultureInfo.InvariantCulture);
        rotateValueText.text = rotateSlider.Value.ToString("F1", CultureInfo.InvariantCulture);
    }
}
