using System.Numerics;
using Dunefall.Engine.Scenes;

namespace Dunefall.Engine.Interface;

/// The sheet on which interface elements lie: over the whole screen, or as a thing in the world.
public sealed class Canvas : Component
{
    public const float PortraitWidth = 828;
    public const float WideHeight = 1200;

    /// World metres per canvas unit.
    public const float WorldScale = 0.01f;

    /// Stands in the world with its object's own pose and size.
    public bool isInWorld;

    /// Below another canvas: drawn and touched by its own order instead of its place.
    public bool overridesOrder;
    public int order;

    /// Canvas units across the screen.
    public static Vector2 ScreenUnits => Screen.Size / PixelsPerUnit;

    public static float PixelsPerUnit => Screen.IsPortrait ? Screen.Width / PortraitWidth : Screen.Height / WideHeight;

    public RectTransform Rect => (RectTransform)transform;
}
