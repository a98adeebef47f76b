using Dunefall.Engine.Interface;
using Dunefall.Game.Interface.Widgets;

namespace Dunefall.Game.Expeditions.Map;

/// <summary>A sign at the edge of the screen that points to its target. It shrinks with the distance, and its picture
/// stays upright. The player can touch it.</summary>
public sealed class UIOffscreenIndicator : Component
{
    const float ShrinkPerUnit = 0.01f;

    System.Action? touched;

    public required Image icon;
    public required Image icon2;
    public required Button button;

    /// <summary>The visible part of the sign.</summary>
    public required SceneObject graphic;
    public float minScale = 0.5f;
    public float maxScale = 1;
    public float distanceMultiplier = 1;
    public RectTransform? target;

    UIOffscreenIndicatorScreen Screen => field ??= GetInParents<UIOffscreenIndicatorScreen>()!;

    protected override void OnCreate()
    {
        button.onClick += () => touched?.Invoke();
    }

    protected override void LateUpdate()
    {
        graphic.SetActive(!Screen.Holds(target!));
        if (!graphic.ActiveSelf)
            return;
        var point = UIOffscreenIndicatorScreen.PointOf(target!.Position);
        var centre = (Vector2)Screen.constraintRect.anchoredPosition;
        var half = Screen.constraintRect.Size / 2;
        var offset = point - centre;
        var edge = centre + offset * RaycastPoint(half, offset);
        float angle = MathF.Atan2(-offset.X, offset.Y) * Angles.ToDegrees;
        transform.LocalPosition = new Vector3(edge, 0);
        transform.LocalEulerAngles = new Vector3(0, 0, angle);
        icon.transform.LocalEulerAngles = icon2.transform.LocalEulerAngles = new Vector3(0, 0, -angle);
        float far = Math.Clamp(Vector2.Distance(point, edge) * ShrinkPerUnit * distanceMultiplier, 0, 1);
        transform.LocalScale = new Vector3(maxScale + (minScale - maxScale) * far);
    }

    public void SetIcon(Sprite? icon, Sprite? icon2)
    {
        this.icon.sprite = icon;
        this.icon2.sprite = icon2;
        // White pictures wouldn't show on the sign's pale background.
        this.icon.colour = icon?.Kind == SpriteKind.Pictogram ? Palette.Plum : Colour.White;
        this.icon2.colour = this.icon2.colour.WithAlpha(icon2 is null ? 0 : 1);
    }

    public void SetButtonAction(System.Action callback) => touched = callback;

    public void Destroy() => sceneObject.Destroy();

    /// <summary>Returns the share of <paramref name="offset"/> after which it leaves a rectangle, starting at the
    /// rectangle's middle.</summary>
    static float RaycastPoint(Vector2 half, Vector2 offset) =>
        MathF.Min(half.X / MathF.Max(MathF.Abs(offset.X), float.Epsilon),
            half.Y / MathF.Max(MathF.Abs(offset.Y), float.Epsilon));
}
