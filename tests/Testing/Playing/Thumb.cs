using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;

namespace Dunefall.Testing;

/// <summary>A thumb on the touch screen. It drags to steer the hero, and taps buttons.</summary>
sealed class Thumb
{
    /// <summary>Distance in canvas units between the thumb and the point where it touched the screen first.</summary>
    const float DragUnits = 90;

    /// <summary>Points at which the thumb starts to drag, as shares of the screen's width and height. It takes the
    /// first one that isn't covered by the interface.</summary>
    static readonly Vector2[] places = [new(0.25f, 0.3f), new(0.75f, 0.3f), new(0.5f, 0.5f), new(0.2f, 0.6f)];

    Vector2? start;
    Vector2 window;

    /// <summary>Steers the hero. The first call puts the thumb on the screen, and the next ones drag it. When the
    /// window has changed its size, the thumb has to start anew. The direction (0, 1) is up on the screen, which is
    /// north.</summary>
    public void Pull(Vector2 direction)
    {
        if (window != OnScreen(Vector2.One))
        {
            window = OnScreen(Vector2.One);
            Lift();
        }
        else if (start is { } from)
            Touches.Script.Move(from + Vector2.Normalize(direction) * DragUnits * Canvas.PixelsPerUnit);
        else
        {
            start = OnScreen(Array.Find(places, static place => !Ui.IsOverInterface(OnScreen(place))));
            Touches.Script.Press(start.Value);
        }
    }

    public void Lift()
    {
        if (start is not null)
            Touches.Script.Release();
        start = null;
    }

    /// <summary>Taps something in the world. The thumb must be off the screen.</summary>
    public static void Tap(Vector3 thing) => Touches.Script.Tap(PlaceOf(thing));

    /// <summary>Returns true if a button in the world can be tapped, because no other part of the interface covers
    /// it.</summary>
    public static bool CanTap(Button button) =>
        Ui.Find(PlaceOf(button.transform.Position))?.GetInParents<Button>() == button;

    /// <summary>Taps something on the screen itself, such as a button of a window.</summary>
    public static void TapOnScreen(Transform thing) => Touches.Script.Tap(PlaceOf(thing));

    public static Vector2 PlaceOf(Transform thing)
    {
        var rect = (RectTransform)thing;
        var middle = UIManager.GetInstance()!.transform.InversePoint(rect.Point(new Vector3(rect.Rect.Centre, 0)));
        return new Vector2(middle.X, middle.Y) * Canvas.PixelsPerUnit + new Vector2(Screen.Width, Screen.Height) / 2;
    }

    static Vector2 PlaceOf(Vector3 thing)
    {
        var pixel = Camera.Main!.WorldToScreen(thing);
        return new Vector2(pixel.X, pixel.Y);
    }

    static Vector2 OnScreen(Vector2 share) => share * new Vector2(Screen.Width, Screen.Height);
}
