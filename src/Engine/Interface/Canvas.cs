using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// <summary>The sheet on which interface elements lie: over the whole screen, or as a thing in the world.</summary>
public sealed class Canvas : Listed<Canvas>
{
    public const float PortraitWidth = 828;
    public const float WideHeight = 1200;

    /// <summary>World metres per canvas unit, for the screen's canvas before its camera and for those in the
    /// world.</summary>
    public const float Scale = 0.01f;

    /// <summary>Has its own place and size in the world instead of filling the screen.</summary>
    public bool isInWorld;

    /// <summary>In the world: hidden by what stands before it, as a panel on the ground is.</summary>
    public bool isHiddenByThings;

    /// <summary>Higher ones are drawn later and touched first. A canvas below another one follows its own order only
    /// when told.</summary>
    public int order;
    public bool overridesOrder;

    /// <summary>Before which a screen's canvas hangs, or which sees a canvas in the world: the main camera unless
    /// set.</summary>
    public Camera? camera;

    /// <summary>Metres between the camera and the screen's canvas.</summary>
    public float planeDistance = 10;

    public static bool IsPortrait => Screen.Height > Screen.Width;

    public static float PixelsPerUnit => IsPortrait ? Screen.Width / PortraitWidth : Screen.Height / WideHeight;

    /// <summary>What the whole screen measures in canvas units.</summary>
    public static Vector2 ScreenSize => new Vector2(Screen.Width, Screen.Height) / PixelsPerUnit;

    public RectTransform Rect => (RectTransform)transform;

    internal bool IsRoot => transform.Parent?.sceneObject.GetInParents<Canvas>() is null;

    /// <summary>Switching a camera off hides the canvases that were given to it.</summary>
    internal bool IsSeen => camera == null || camera.IsActiveAndEnabled;

    /// <summary>The camera that sees a canvas in the world.</summary>
    public Camera? Seer => camera == null ? Camera.Main : camera;

    /// <summary>The point of the canvas under a pixel, in the canvas's own frame; null when the canvas lies edge on or
    /// behind the camera.</summary>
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

    /// <summary>Where a point on it is seen.</summary>
    internal Vector2 PixelOver(Vector3 point)
    {
        if (isInWorld)
            return Seer?.WorldToScreen(point) is { Z: > 0 } seen
                ? new Vector2(seen.X, seen.Y)
                : new Vector2(float.NegativeInfinity);
        var local = transform.InversePoint(point);
        return (new Vector2(local.X, local.Y) + ScreenSize * Rect.pivot) * PixelsPerUnit;
    }

    /// <summary>The screen's canvas fills its camera's view, and a metre there is always a hundred canvas
    /// units.</summary>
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
