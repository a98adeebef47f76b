using System.Numerics;

namespace Dunefall.Game.Core.Session;

/// <summary>Shows the player how he steers.</summary>
public interface IDrawnJoystick
{
    void MoveJoystick(Vector2 direction);
    void FadeJoystick();
}
