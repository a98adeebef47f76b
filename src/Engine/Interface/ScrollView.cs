using Dunefall.Engine.Input;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Interface;

/// <summary>Shows a part of a list that is higher than itself. The list is moved by dragging, and rolls
/// on a little when it is let go.</summary>
public sealed class ScrollView : Component, IDraggable
{
    /// <summary>Seconds in which a list that was let go loses most of its speed.</summary>
    const float SlowdownSeconds = 0.12f;
    /// <summary>Distances (in canvas units) and speeds (in canvas units a second) below this are ignored.</summary>
    const float Negligible = 1;
    /// <summary>Canvas units a second that a notch of the mouse wheel adds to the speed.</summary>
    const float SpeedPerNotch = 1400;
    /// <summary>Canvas units of free space around a row that is scrolled into view.</summary>
    const float Margin = 14;

    float? held;
    float speed;

    /// <summary>The list that is scrolled. Its anchors have to be at the top of this rectangle.</summary>
    public required RectTransform content;

    public event Action? onValueChanged;

    bool ITouchable.CanBeTouched => true;

    /// <summary>True while a finger is on the list.</summary>
    public bool IsHeld => held is not null;

    /// <summary>Canvas units by which the list is scrolled down from its beginning.</summary>
    public float Position
    {
        get => content.anchoredPosition.Y;
        set
        {
            float place = Math.Clamp(value, 0, Length);
            if (place == Position)
                return;
            content.anchoredPosition = content.anchoredPosition with { Y = place };
            onValueChanged?.Invoke();
        }
    }

    /// <summary>Canvas units by which the list can be scrolled.</summary>
    public float Length => Math.Max(0, content.Size.Y - ((RectTransform)transform).Size.Y);

    /// <summary>Scrolls just enough to show the whole row that contains this object, and above the first row also the
    /// beginning of the list.</summary>
    public void Reveal(Transform one)
    {
        speed = 0;
        float beginning = content.Get<LayoutGroup>()?.padding.Top ?? 0;
        Position = FindRow(one) is { } row && PlaceOf(row) + Margin < beginning + Negligible ? 0 : FindPlaceToSee(one);
    }

    /// <summary>Returns where the row that contains this object lies: 1 if it is cut off above, −1 if it is cut off
    /// below, 0 if all of it is visible.</summary>
    internal int DirectionTo(Transform one)
    {
        float offset = Position - FindPlaceToSee(one);
        return MathF.Abs(offset) < Negligible ? 0 : Math.Sign(offset);
    }

    /// <summary>Returns the scroll position at which this row is completely visible at the upper edge.</summary>
    public float PlaceOf(RectTransform row)
    {
        if (content.Get<LayoutGroup>() is { } rows)
            rows.Rebuild();
        return content.Rect.Max.Y - row.LocalPosition.Y - row.Rect.Max.Y - Margin;
    }

    /// <summary>True if not everything is visible at once and there is no button whose choice
    /// by keys would scroll the list.</summary>
    internal bool IsLongToRead => Length > Negligible && GetInChildren<Button>() is null;

    /// <summary>Scrolls by notches of the mouse wheel.</summary>
    internal void Roll(float notches) => speed -= notches * SpeedPerNotch;

    /// <summary>Scrolls by one notch, up if <c>direction</c> is positive. Returns false if
    /// the list is at that end already.</summary>
    internal bool RollOn(float direction)
    {
        if (direction == 0 || direction > 0 && Position < Negligible || direction < 0 && Position > Length - Negligible)
            return false;
        Roll(direction);
        return true;
    }

    float FindPlaceToSee(Transform one)
    {
        if (FindRow(one) is not { } row)
            return Position;
        float top = PlaceOf(row);
        float height = ((RectTransform)transform).Size.Y;
        return Math.Clamp(Math.Min(top, Math.Max(Position, top + row.Size.Y + 2 * Margin - height)), 0, Length);
    }

    RectTransform? FindRow(Transform one)
    {
        while (one.Parent is { } above && above != content)
            one = above;
        return one.Parent is null ? null : (RectTransform)one;
    }

    /// <summary>Lets go of the finger, because the end of its touch isn't reported to a list that is off.</summary>
    protected override void OnDisable() => held = null;

    protected override void Update()
    {
        // The list may have become shorter.
        if (Position > Length)
            Position = Length;
        if (held is not null || MathF.Abs(speed) < Negligible)
            return;
        Position += speed * GameTime.unscaledDeltaTime;
        speed *= MathF.Exp(-GameTime.unscaledDeltaTime / SlowdownSeconds);
    }

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (held is { } former && phase != TouchPhase.Began && float.IsFinite(point.Y))
        {
            speed = (point.Y - former) / MathF.Max(GameTime.unscaledDeltaTime, 1e-3f);
            Position += point.Y - former;
        }
        held = phase is TouchPhase.Ended or TouchPhase.Cancelled || !float.IsFinite(point.Y) ? null : point.Y;
    }
}
