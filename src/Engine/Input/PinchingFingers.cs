using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// <summary>Turns the mouse wheel into two fingers, left and right of the mouse, that move apart or together. A notch
/// keeps them apart for the same time at any frame rate, so that it always zooms as far.</summary>
internal sealed class PinchingFingers
{
    const int FirstId = -2;
    const int SecondId = -3;

    /// <summary>Canvas units from the mouse to each finger when they come down.</summary>
    const float RestingDistance = 200;
    /// <summary>Canvas units by which a notch of the wheel moves each finger.</summary>
    const float DistancePerNotch = 30;
    /// <summary>Most canvas units by which each finger moves. A longer distance wouldn't zoom any faster.</summary>
    const float LongestDistance = 10;
    /// <summary>Seconds for which a notch keeps the fingers there, unless the next one follows earlier.</summary>
    const float HoldSeconds = 0.133f;
    /// <summary>Number of frames in which the fingers rest first, because a pinch is measured from there.</summary>
    const int FramesAtRest = 2;

    /// <summary>Canvas units by which each finger has moved away from the mouse.</summary>
    float movedDistance;
    /// <summary>Seconds for which the fingers still have to stay there.</summary>
    float timeLeft;
    float secondsSinceNotch = HoldSeconds;
    int frames;
    Vector2 centre;

    public void Read(float wheel, Vector2 pointer, bool isFree, Span<Finger> fingers, ref int count)
    {
        float seconds = GameTime.unscaledDeltaTime;
        secondsSinceNotch += seconds;
        if (!isFree)
            Lift();
        else if (wheel != 0)
        {
            if (timeLeft <= 0)
                (timeLeft, movedDistance, frames, centre) = (0, 0, 0, pointer);
            movedDistance = Math.Clamp(movedDistance + wheel * DistancePerNotch, -LongestDistance, LongestDistance);
            timeLeft += MathF.Min(secondsSinceNotch, HoldSeconds);
            secondsSinceNotch = 0;
        }
        if (timeLeft <= 0)
            return;
        float distance = RestingDistance;
        if (++frames > FramesAtRest)
        {
            // In a frame that is longer than the rest of the time, a shorter distance makes up for that.
            distance += movedDistance * MathF.Min(1, timeLeft / seconds);
            timeLeft -= seconds;
        }
        var aside = new Vector2(distance * Canvas.PixelsPerUnit, 0);
        fingers[count++] = new Finger(FirstId, centre - aside);
        fingers[count++] = new Finger(SecondId, centre + aside);
    }

    public void Lift() => (timeLeft, secondsSinceNotch) = (0, HoldSeconds);
}
