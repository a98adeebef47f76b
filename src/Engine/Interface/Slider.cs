using Dunefall.Engine.Input;

namespace Dunefall.Engine.Interface;

/// <summary>A value between two bounds, shown by a fill and a handle. Dragging to the right increases it.</summary>
public sealed class Slider : Component, IDraggable
{
    float value;

    public bool interactable = true;
    public float min;
    public float max = 1;

    /// <summary>An image that is filled as far as the value has come.</summary>
    public Image? fill;
    /// <summary>A rectangle that moves along its parent with the value.</summary>
    public RectTransform? handle;

    public event Action<float>? onValueChanged;

    public float Value
    {
        get => value;
        set
        {
            float before = this.value;
            SetSilently(value);
            if (this.value != before)
                onValueChanged?.Invoke(this.value);
        }
    }

    bool ITouchable.CanBeTouched => interactable;

    /// <summary>Sets the value without raising <see cref="onValueChanged"/>.</summary>
    public void SetSilently(float newValue)
    {
        value = Math.Clamp(newValue, min, max);
        float share = max > min ? (value - min) / (max - min) : 0;
        if (fill is not null)
            fill.fillAmount = share;
        if (handle is not null)
            handle.anchorMin.X = handle.anchorMax.X = share;
    }

    protected override void OnEnable() => SetSilently(value);

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        var area = ((RectTransform)transform).Rect;
        if (phase != TouchPhase.Cancelled && float.IsFinite(point.X))
            Value = min + (max - min) * Math.Clamp((point.X - area.X) / area.Width, 0, 1);
    }
}
