using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// <summary>Turns the mouse wheel into two fingers, left and right of the mouse, that move apart or together.</summary>
internal sealed class PinchingFingers
{
    const int FirstId = -2;
    const int SecondId = -3;

    /// <summary>Canvas units from the mouse to each finger when they come down.</summary>
    const float RestingDistance = 200;
    /// <summary>Canvas units by which a notch of the wheel moves each finger.</summary>
    const float DistancePerNotch = 30;
    /// <summary>Seconds for which the fingers stay down after the last notch.</summary>
    const float HoldSeconds = 0.15f;

    /// <summary>Canvas units from the mouse to each finger in this frame.</summary>
    float distance;
    /// <summary>Canvas units from the mouse to each finger in the next frame.</summary>
    float nextDistance;
    /// <summary>Canvas units from the mouse to each finger after all notches that the wheel has turned.</summary>
    float wantedDistance;
    float timeLeft;
    Vector2 centre;

    public void Read(float wheel, Vector2 pointer, bool isFree, Span<Finger> fingers, ref int count)
    {
        if (!isFree)
            Lift();
        else if (wheel != 0)
        {
            if (timeLeft <= 0)
            {
                distance = nextDistance = wantedDistance = RestingDistance;
                centre = pointer;
            }
            wantedDistance += wheel * DistancePerNotch;
            wantedDistance = Math.Clamp(wantedDistance, RestingDistance / 4, RestingDistance * 4);
            timeLeft = HoldSeconds;
        }
        if (timeLeft <= 0)
            return;
        timeLeft -= GameTime.unscaledDeltaTime;
        var aside = new Vector2(distance * Canvas.PixelsPerUnit, 0);
        fingers[count++] = new Finger(FirstId, centre - aside);
        fingers[count++] = new Finger(SecondId, centre + aside);
        // Movements show a frame late, because a pinch is measured from where both fingers rested first.
        distance = nextDistance;
        nextDistance = wantedDistance;
    }

    public void Lift() => timeLeft = 0;
}
