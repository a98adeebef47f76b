namespace Dunefall.Engine.Input;

/// <summary>What keys and gamepad buttons say to screens.</summary>
public enum MenuKey
{
    Confirm,
    Back,
    Pause,
    Settings,

    /// <summary>Presses the first of the buttons round the screen while the game is played; held, it leads to all of
    /// them.</summary>
    Buttons,
    Picture,
}
