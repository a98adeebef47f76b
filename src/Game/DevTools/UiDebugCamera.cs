using System.Globalization;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.DevTools;

/// <summary>Two sliders with which a developer moves the main camera around the hero.</summary>
[ExecutionOrder(Turn.DebugDisplays)]
public sealed class UiDebugCamera : Component
{
    const float NearestShare = 0.3f;
    const float FarthestShare = 2;

    TransformFollower CameraFollower => field ??= CameraHandler.GetInstance().mainCameraFollower;
    Vector3 startPositionOffset;
    Vector3 startRotationOffset;

    public required Slider zoomSlider;
    public required Slider rotateSlider;
    public required Label zoomValueText;
    public required Label rotateValueText;

    protected override void OnCreate()
    {
        startPositionOffset = CameraFollower.positionOffset;
        startRotationOffset = CameraFollower.eulerOffset;
        float distance = startPositionOffset.Length();
        zoomSlider.min = distance * NearestShare;
        zoomSlider.max = distance * FarthestShare;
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
        CameraFollower.positionOffset = Vector3.Transform(direction, turn) * zoomSlider.Value;
        CameraFollower.eulerOffset = Angles.ToEuler(turn * Angles.FromEuler(startRotationOffset));
        CameraFollower.ForceUpdate();
        zoomValueText.text = zoomSlider.Value.ToString("F1", CultureInfo.InvariantCulture);
        rotateValueText.text = rotateSlider.Value.ToString("F1", CultureInfo.InvariantCulture);
    }
}
