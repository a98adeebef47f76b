namespace Dunefall.Game.Core.Session;

/// <summary>Draws the joystick on the screen, so that the player sees how he steers.</summary>
public interface IDrawnJoystick
{
    void MoveJoystick(Vector2 direction);
    void FadeJoystick();
}
