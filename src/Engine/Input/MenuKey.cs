namespace Dunefall.Engine.Input;

/// What keys and gamepad buttons say to screens.
public enum MenuKey
{
    Confirm,
    Back,
    Pause,
    Settings,
    Picture,
}
