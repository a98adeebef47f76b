using Dunefall.Engine.Drawing;

namespace Dunefall.Engine.Interface;

/// <summary>A surface for interface elements, which either covers the screen or stands in the world.</summary>
public sealed class Canvas : Listed<Canvas>
{
    /// <summary>Metres in the world per canvas unit.</summary>
    public const float Scale = 0.01f;

    /// <summary>Least size in canvas units of a screen that is higher than wide. Phones have exactly this
    /// width.</summary>
    static readonly Vector2 portraitSize = new(828, 1150);

    /// <summary>Least size in canvas units of any other screen. Most have exactly this height.</summary>
    static readonly Vector2 wideSize = new(1600, 1200);

    /// <summary>Gives the canvas a place and size in the world. Otherwise it fills the screen.</summary>
    public bool isInWorld;

    /// <summary>Lets things in front of a canvas in the world hide it, like a sign on the ground.</summary>
    public bool isHiddenByThings;

    /// <summary>Canvases with a higher order are drawn later and touched first.</summary>
    public int order;
    /// <summary>Makes a canvas inside another one follow its own order instead of the outer canvas's.</summary>
    public bool overridesOrder;

    /// <summary>Keeps the canvas over all windows, also over those that open later.</summary>
    public bool staysOverWindows;

    /// <summary>The camera that shows the canvas: the main camera unless this is set.</summary>
    public Camera? camera;

    /// <summary>Metres from the camera to a canvas that fills the screen.</summary>
    public float planeDistance = 10;

    public static bool IsPortrait => Screen.Height > Screen.Width;

    public static float PixelsPerUnit
    {
        get
        {
            var size = new Vector2(Screen.Width, Screen.Height) / (IsPortrait ? portraitSize : wideSize);
            return MathF.Min(size.X, size.Y);
        }
    }

    /// <summary>Size of the screen in canvas units.</summary>
    public static Vector2 ScreenSize => new Vector2(Screen.Width, Screen.Height) / PixelsPerUnit;

    public RectTransform Rect => (RectTransform)transform;

    internal bool IsRoot => transform.Parent is not RectTransform above || above.GetInParents<Canvas>() is null;

    /// <summary>False while the camera that was set for the canvas is off, which hides the canvas.</summary>
    internal bool IsSeen => camera == null || camera.IsActiveAndEnabled;

    /// <summary>The camera that shows a canvas in the world.</summary>
    public Camera? Seer => camera == null ? Camera.Main : camera;

    /// <summary>Draws this canvas over all others until the next one comes to the front.</summary>
    public void ComeToFront()
    {
        overridesOrder = true;
        foreach (var other in All)
            if (other != this && other.order >= order)
                order = other.order + 1;
    }

    /// <summary>Returns the point of the canvas under a pixel, or null if the canvas is seen edge
    /// on or lies behind the camera.</summary>
    public Vector2? PointUnder(Vector2 pixel)
    {
        if (!isInWorld)
            return pixel / PixelsPerUnit - ScreenSize * Rect.pivot;
        if (Seer is not { } seer)
            return null;
        var ray = seer.RayThrough(pixel);
        var normal = transform.Forward;
        float approach = Vector3.Dot(ray.Direction, normal);
        float distance = Vector3.Dot(transform.Position - ray.Origin, normal) / approach;
        if (!(distance > 0))
            return null;
        var local = transform.InversePoint(ray.Origin + ray.Direction * distance);
        return new Vector2(local.X, local.Y);
    }

    /// <summary>Returns the pixel at which a point of the canvas appears.</summary>
    internal Vector2 PixelOver(Vector3 point)
    {
        if (isInWorld)
            return Seer?.WorldToScreen(point) is { Z: > 0 } seen
                ? new Vector2(seen.X, seen.Y)
                : new Vector2(float.NegativeInfinity);
        var local = transform.InversePoint(point);
        return (new Vector2(local.X, local.Y) + ScreenSize * Rect.pivot) * PixelsPerUnit;
    }

    /// <summary>Makes the canvas fill its camera's view. A metre there is always a hundred canvas units.</summary>
    internal void FillScreen()
    {
        var rect = Rect;
        rect.sizeDelta = ScreenSize;
        if (rect.LocalScale != new Vector3(Scale))
            rect.LocalScale = new Vector3(Scale);
        if (camera == null || camera.showsWorld)
            return;
        camera.flatHalfHeight = ScreenSize.Y * Scale / 2;
        var eye = camera.transform;
        var place = eye.Position + eye.Forward * planeDistance;
        if (rect.Position != place)
            rect.Position = place;
        if (rect.Rotation != eye.Rotation)
            rect.Rotation = eye.Rotation;
    }
}
