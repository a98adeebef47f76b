using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Cameras;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>Where the signs lie that point to what is out of view.</summary>
public sealed class UIOffscreenIndicatorScreen : Component
{
    const float SecondsToFade = 0.25f;

    /// <summary>They keep within it, with their middles.</summary>
    public required RectTransform constraintRect;

    /// <summary>So far round it nothing else of the interface lies.</summary>
    public float margin;
    public required CanvasGroup canvasGroup;
    public required RectTransform indicatorParent;
    public required Template indicatorTemplate;

    public UIOffscreenIndicator CreateDefault() =>
        indicatorTemplate.Spawn(indicatorParent).Get<UIOffscreenIndicator>()!;

    /// <summary>Whether something that faces the camera is seen whole, with nothing of the interface over it.</summary>
    public bool Holds(RectTransform thing) => IsFree(thing, thing.Rect.Min) && IsFree(thing, thing.Rect.Max);

    /// <summary>Where it is seen, from the middle of the screen; what is behind the camera lies the other
    /// way.</summary>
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
