using System;
using System.Numerics;
using Dunefall.Engine.Interface;

namespace Dunefall.Engine.Input;

/// <summary>Keys and stick as a finger that rests where the joystick has its place and is pulled from there.</summary>
internal sealed class SteeringFinger
{
    public const int Id = -1;

    /// <summary>Canvas units from rest to full deflection.</summary>
    const float Travel = 75;

    bool isDown;
    bool wasLifted;

    static Vector2 Home => Canvas.IsPortrait ? new Vector2(Canvas.PortraitWidth / 2, 250) : new Vector2(236, 224);

    /// <summary>It comes down only where no finger is yet: the oldest touch is the one that steers.</summary>
    public void Read(Vector2 direction, bool isFree, Span<Finger> fingers, ref int count)
    {
        if (direction == Vector2.Zero || !(isDown || isFree) || wasLifted)
        {
            isDown = wasLifted = false;
            return;
        }
        var pull = isDown ? direction * Travel : Vector2.Zero;
        isDown = true;
        fingers[count++] = new Finger(Id, (Home + pull) * Canvas.PixelsPerUnit);
    }

    /// <summary>For a frame at least; then keys that are still held pull it anew.</summary>
    public void Lift() => wasLifted = true;
}
