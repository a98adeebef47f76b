using System;
using System.Numerics;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Input;

/// <summary>The wheel as two fingers left and right of the mouse that move apart or together.</summary>
internal sealed class PinchingFingers
{
    const int FirstId = -2;
    const int SecondId = -3;

    /// <summary>Canvas units.</summary>
    const float RestingHalf = 200;
    const float PerNotch = 30;
    const float Seconds = 0.15f;

    /// <summary>How far each finger is from the middle: now, in the next frame, and at the end.</summary>
    float half;
    float next;
    float wanted;
    float timeLeft;
    Vector2 centre;

    public void Read(float wheel, Vector2 pointer, bool isFree, Span<Finger> fingers, ref int count)
    {
        if (!isFree)
            Lift();
        else if (wheel != 0)
        {
            if (timeLeft <= 0)
                (half, next, wanted, centre) = (RestingHalf, RestingHalf, RestingHalf, pointer);
            wanted = Math.Clamp(wanted + wheel * PerNotch, RestingHalf / 4, RestingHalf * 4);
            timeLeft = Seconds;
        }
        if (timeLeft <= 0)
            return;
        timeLeft -= GameTime.unscaledDeltaTime;
        var aside = new Vector2(half * Canvas.PixelsPerUnit, 0);
        fingers[count++] = new Finger(FirstId, centre - aside);
        fingers[count++] = new Finger(SecondId, centre + aside);
        // They have to rest for a frame: a pinch is measured from there.
        half = next;
        next = wanted;
    }

    public void Lift() => timeLeft = 0;
}
