namespace Dunefall.Engine.Input;

/// <summary>What keys and gamepad buttons say to screens.</summary>
public enum MenuKey
{
    Confirm,
    Back,
    Pause,
    Settings,

    /// <summary>To the buttons round the screen while the game is played.</summary>
    Buttons,
    Picture,
}
