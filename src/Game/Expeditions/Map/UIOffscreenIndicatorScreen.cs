using Dunefall.Engine.Interface;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>The part of the screen that holds the signs pointing to things out of view.</summary>
public sealed class UIOffscreenIndicatorScreen : Component
{
    const float SecondsToFade = 0.25f;

    /// <summary>Area in which the middles of the signs stay.</summary>
    public required RectTransform constraintRect;

    /// <summary>Canvas units around that area that are free of other parts of the interface.</summary>
    public float margin;
    public required CanvasGroup canvasGroup;
    public required RectTransform indicatorParent;
    public required Template indicatorTemplate;

    public UIOffscreenIndicator CreateDefault() =>
        indicatorTemplate.Spawn(indicatorParent).Get<UIOffscreenIndicator>()!;

    /// <summary>Returns true if a thing that faces the camera is fully visible and not covered by the
    /// interface.</summary>
    public bool Holds(RectTransform thing) => IsFree(thing, thing.Rect.Min) && IsFree(thing, thing.Rect.Max);

    /// <summary>Returns where a point appears, in canvas units from the middle of the screen. A point behind the camera
    /// appears on the opposite side.</summary>
    public static Vector2 PointOf(Vector3 thing)
    {
        var seen = CameraHandler.GetInstance().mainCamera.WorldToViewport(thing);
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * Canvas.ScreenSize * (seen.Z < 0 ? -1 : 1);
    }

    public void SetVisible(bool visible)
    {
        Tweening.KillOf(canvasGroup);
        canvasGroup.interactable = canvasGroup.blocksTouches = visible;
        canvasGroup.TweenAlpha(visible ? 1 : 0, SecondsToFade).SetEase(Ease.Linear).SetUnscaled();
    }

    bool IsFree(RectTransform thing, Vector2 corner)
    {
        var away = Vector2.Abs(PointOf(thing.Point(new Vector3(corner, 0))) - constraintRect.anchoredPosition)
            - constraintRect.Size / 2;
        return away.X < margin && away.Y < margin;
    }
}
