namespace Dunefall.Engine.Input;

/// What keys and gamepad buttons say to screens.
public enum MenuKey
{
    Confirm,
    Back,
    Pause,
    Settings,

    /// To the buttons round the screen while the game is played.
    Buttons,
    Picture,
}
