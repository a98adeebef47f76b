namespace Dunefall.Engine.Input;

/// Fingers, mouse, keys and gamepad of the window, read once a frame.
public interface IInputDevices
{
}
