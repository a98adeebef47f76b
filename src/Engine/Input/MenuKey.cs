namespace Dunefall.Engine.Input;

/// <summary>Commands that keys and gamepad buttons give to screens.</summary>
public enum MenuKey
{
    Confirm,
    Back,
    Pause,
    Settings,

    /// <summary>Presses the first button at the edge of the screen while the hero is being steered.
    /// Holding the key leads to the others.</summary>
    Buttons,
    Picture,
}
