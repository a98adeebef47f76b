using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Session;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Opens the pause menu and the settings with keys or a gamepad, and leads to the buttons along the edges of
/// the screen.</summary>
public sealed class ScreenKeys : Component
{
    const float HoldSeconds = 0.35f;

    double heldAt = double.PositiveInfinity;

    /// <summary>The buttons along the edges of the screen. They have the keys until one of them is pressed.</summary>
    public required KeyFocus buttons;

    protected override void OnCreate()
    {
        buttons.onBack += buttons.Release;
        buttons.onPress += buttons.Release;
    }

    protected override void Update()
    {
        // A key that was pressed for the game doesn't count for a screen that has opened since.
        if (KeyFocus.Owner is not null || !IsPlaying)
            heldAt = double.PositiveInfinity;
        if (KeyFocus.Owner == buttons && (Keys.WentDown(MenuKey.Buttons) || !IsPlaying))
            buttons.Release();
        else if (KeyFocus.Owner is null && Keys.writer is null && !IsTravelling)
            Open();
        else if (Keys.WentDown(MenuKey.Settings) && UIManager.GetModule<UISettings>() is { IsShowed: true } settings)
            settings.Close();
    }

    void Open()
    {
        if (Keys.WentDown(MenuKey.Buttons) && IsPlaying)
            heldAt = GameTime.unscaledTime;
        LeadToButtons();
        if (Keys.WentDown(MenuKey.Settings))
            UIManager.GetModule<UISettings>()?.Show();
        if (!Keys.WentDown(MenuKey.Pause))
            return;
        if (UIManager.GetModule<UIRateUs>() is { IsShowed: true } question)
            question.Get<KeyFocus>()?.Take();
        else
            UIManager.GetModule<UIHome>()?.Show();
    }

    /// <summary>Leads to the buttons after a long press. A short press clicks the button that bears the key instead, if
    /// there is one.</summary>
    void LeadToButtons()
    {
        bool isHeld = Keys.IsButtonsKeyHeld;
        bool isLong = GameTime.unscaledTime >= heldAt + HoldSeconds;
        if (heldAt > GameTime.unscaledTime || isHeld && !isLong)
            return;
        heldAt = double.PositiveInfinity;
        if (isHeld || !buttons.PressFirst())
            buttons.Take();
    }

    static bool IsPlaying => !Spotlight.IsWatching && User.GetInput().IsPlaceSeen;

    /// <summary>True behind the curtain between two places. The pause menu and the settings can't open there, but they
    /// can in the dark with which a place begins.</summary>
    static bool IsTravelling =>
        User.GetInput().curtains.Exists(static one => one is { IsDown: true } and not UITransition);
}
