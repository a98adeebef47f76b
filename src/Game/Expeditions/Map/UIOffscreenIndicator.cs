using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>A sign at the edge of the screen. It turns towards its target, grows smaller with the distance and can be touched; the
/// picture on it stays upright.</summary>
public sealed class UIOffscreenIndicator : Component
{
    const float PerUnit = 0.01f;

    UIOffscreenIndicatorScreen screen = null!;
    System.Action? touched;

    public required Image icon, icon2;
    public required Button button;

    /// <summary>All that is seen of it.</summary>
    public required SceneObject graphic;
    public float minScale = 0.5f, maxScale = 1, distanceMultiplier = 1;
    public Transform? target;

    protected override void OnCreate()
    {
        screen = GetInParents<UIOffscreenIndicatorScreen>()!;
        button.onClick += () => touched?.Invoke();
    }

    protected override void LateUpdate()
    {
        var canvas = Canvas.ScreenSize;
        var seen = CameraHandler.GetInstance().mainCamera.WorldToViewport(target!.Position);
        // From the middle of the screen; what is behind the camera lies the other way.
        var point = (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * canvas * (seen.Z < 0 ? -1 : 1);
        bool isOut = seen.Z < 0 || MathF.Abs(point.X) > canvas.X / 2 || MathF.Abs(point.Y) > canvas.Y / 2;
        graphic.SetActive(isOut);
        if (!isOut)
            return;
        var (centre, half) = ((Vector2)screen.constraintRect.anchoredPosition, screen.constraintRect.Size / 2);
        var way = point - centre;
        var edge = centre + way * RaycastPoint(half, way);
        float angle = MathF.Atan2(-way.X, way.Y) * Angles.ToDegrees;
        transform.LocalPosition = new Vector3(edge, 0);
        transform.LocalEulerAngles = new Vector3(0, 0, angle);
        icon.transform.LocalEulerAngles = icon2.transform.LocalEulerAngles = new Vector3(0, 0, -angle);
        float far = Math.Clamp(Vector2.Distance(point, edge) * PerUnit * distanceMultiplier, 0, 1);
        transform.LocalScale = new Vector3(maxScale + (minScale - maxScale) * far);
    }

    public void SetIcon(Sprite? icon, Sprite? icon2)
    {
        (this.icon.sprite, this.icon2.sprite) = (icon, icon2);
        // White drawings would be lost on its pale field.
        this.icon.colour = icon?.Kind == SpriteKind.Pictogram ? Palette.Plum : Colour.White;
        this.icon2.colour = this.icon2.colour.WithAlpha(icon2 is null ? 0 : 1);
    }

    public void SetButtonAction(System.Action callback) => touched = callback;

    public void Destroy() => sceneObject.Destroy();

    /// <summary>The share of the way from the middle of a rectangle after which it leaves it.</summary>
    static float RaycastPoint(Vector2 half, Vector2 way) =>
        MathF.Min(half.X / MathF.Max(MathF.Abs(way.X), float.Epsilon), half.Y / MathF.Max(MathF.Abs(way.Y), float.Epsilon));
}
