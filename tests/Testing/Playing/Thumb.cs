using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Interface;

namespace Dunefall.Testing;

/// <summary>One thumb on the glass: it drags to walk and taps what can be pressed.</summary>
sealed class Thumb
{
    /// <summary>Canvas units from where it came down.</summary>
    const float Drag = 90;

    /// <summary>Where it likes to come down, as shares of the screen. It leaves out what can be pressed.</summary>
    static readonly Vector2[] places = [new(0.25f, 0.3f), new(0.75f, 0.3f), new(0.5f, 0.5f), new(0.2f, 0.6f)];

    Vector2? start;

    /// <summary>Up the screen is north. The first call brings it down, the next ones drag it.</summary>
    public void Pull(Vector2 direction)
    {
        if (start is { } from)
            Touches.Script.Move(from + Vector2.Normalize(direction) * Drag * Canvas.PixelsPerUnit);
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

    /// <summary>Only when it is up.</summary>
    public static void Tap(Vector3 thing) => Touches.Script.Tap(PlaceOf(thing));

    /// <summary>Whether a button in the world is there and nothing on the glass covers it.</summary>
    public static bool CanTap(Button button) =>
        Ui.Find(PlaceOf(button.transform.Position))?.GetInParents<Button>() == button;

    /// <summary>Something on the glass itself.</summary>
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
