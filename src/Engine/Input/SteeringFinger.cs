using Dunefall.Engine.Interface;

namespace Dunefall.Engine.Input;

/// <summary>Turns keys and stick into a finger that comes down on the joystick's
/// place and is pulled from there.</summary>
internal sealed class SteeringFinger
{
    public const int Id = -1;

    /// <summary>Canvas units by which full steering pulls the finger.</summary>
    const float Travel = 75;

    Vector2 home;
    Vector2 middle;
    bool isDown;
    bool wasLifted;

    static Vector2 Home => Canvas.IsPortrait ? new Vector2(Canvas.ScreenSize.X / 2, 250) : new Vector2(236, 224);

    /// <summary>Puts the finger down only while there is no other on the screen, because the
    /// oldest touch steers the hero.</summary>
    public void Read(Vector2 direction, bool isFree, Span<Finger> fingers, ref int count)
    {
        if (direction == Vector2.Zero || !(isDown || isFree) || wasLifted)
        {
            isDown = wasLifted = false;
            return;
        }
        // Steering is measured from the middle of the screen. When the window changes, the finger moves along with
        // that, or the change would pull it.
        if (!isDown)
            (home, middle) = (Home, Canvas.ScreenSize / 2);
        var place = home + (Canvas.ScreenSize / 2 - middle);
        var pull = isDown ? direction * Travel : Vector2.Zero;
        isDown = true;
        fingers[count++] = new Finger(Id, (place + pull) * Canvas.PixelsPerUnit);
    }

    /// <summary>Lifts the finger for at least one frame. Keys that are still held then put it down again.</summary>
    public void Lift() => wasLifted = true;
}
