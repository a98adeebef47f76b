using System;
using System.Numerics;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface.Layout;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// <summary>Shows a part of something higher than itself, which is moved by dragging and rolls on a little.</summary>
public sealed class ScrollView : Component, IDraggable
{
    const float SecondsToRest = 0.12f;
    const float Still = 1;
    const float SpeedOfNotch = 1400;
    const float Margin = 14;

    float? held;
    float speed;

    /// <summary>Its anchors are at the top of this rectangle; its anchored position grows as it is scrolled
    /// up.</summary>
    public required RectTransform content;

    public event Action? onValueChanged;

    bool ITouchable.CanBeTouched => true;

    /// <summary>How far the content is scrolled, in canvas units.</summary>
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

    /// <summary>How far it can be scrolled.</summary>
    public float Length => Math.Max(0, content.Size.Y - ((RectTransform)transform).Size.Y);

    /// <summary>Scrolls as little as it takes to see the whole row in which that lies.</summary>
    public void Reveal(Transform one)
    {
        speed = 0;
        Position = FindPlaceToSee(one);
    }

    /// <summary>Where the row lies of which not all is seen: 1 above, −1 below, 0 when the whole row is seen.</summary>
    internal int WayTo(Transform one)
    {
        float way = Position - FindPlaceToSee(one);
        return MathF.Abs(way) < Still ? 0 : Math.Sign(way);
    }

    /// <summary>The position at which a row of the content is whole at the upper edge.</summary>
    public float PlaceOf(RectTransform row)
    {
        if (content.Get<LayoutGroup>() is { } rows)
            rows.Rebuild();
        return content.Rect.Max.Y - row.LocalPosition.Y - row.Rect.Max.Y - Margin;
    }

    /// <summary>There is more in it than can be seen at once, and nothing to press that would lead there.</summary>
    internal bool IsLongToRead => Length > Still && GetInChildren<Button>() is null;

    /// <summary>By the wheel of the mouse.</summary>
    internal void Roll(float notches) => speed -= notches * SpeedOfNotch;

    /// <summary>By a notch, up or down; false at its end.</summary>
    internal bool RollOn(float way)
    {
        if (way == 0 || way > 0 && Position < Still || way < 0 && Position > Length - Still)
            return false;
        Roll(way);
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

    protected override void Update()
    {
        // What it shows may have got shorter.
        if (Position > Length)
            Position = Length;
        if (held is not null || MathF.Abs(speed) < Still)
            return;
        Position += speed * GameTime.unscaledDeltaTime;
        speed *= MathF.Exp(-GameTime.unscaledDeltaTime / SecondsToRest);
    }

    void ITouchable.OnTouch(TouchPhase phase, Vector2 point, bool isInside)
    {
        if (held is { } former && float.IsFinite(point.Y))
        {
            speed = (point.Y - former) / MathF.Max(GameTime.unscaledDeltaTime, 1e-3f);
            Position += point.Y - former;
        }
        held = phase is TouchPhase.Ended or TouchPhase.Cancelled || !float.IsFinite(point.Y) ? null : point.Y;
    }
}
