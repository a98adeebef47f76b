using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Opens pause and settings by key or gamepad, and leads to what can be pressed while the game is
/// played.</summary>
public sealed class ScreenKeys : Component
{
    const float SecondsToHold = 0.35f;

    double heldAt = double.PositiveInfinity;

    /// <summary>It gets the keys for one press.</summary>
    public required KeyFocus buttons;

    protected override void OnCreate()
    {
        buttons.onBack += buttons.Release;
        buttons.onPress += buttons.Release;
    }

    protected override void Update()
    {
        // Pressed for the game, not for the screen that has opened since.
        if (KeyFocus.Owner is not null || !IsPlaying)
            heldAt = double.PositiveInfinity;
        if (KeyFocus.Owner == buttons && (Keys.WentDown(MenuKey.Buttons) || !IsPlaying))
            buttons.Release();
        else if (KeyFocus.Owner is null && Keys.writer is null)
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

    /// <summary>A short press is one on the button that bears the key.</summary>
    void LeadToButtons()
    {
        bool isHeld = Keys.IsButtonsKeyHeld;
        bool isLong = GameTime.unscaledTime >= heldAt + SecondsToHold;
        if (heldAt > GameTime.unscaledTime || isHeld && !isLong)
            return;
        heldAt = double.PositiveInfinity;
        if (isHeld || !buttons.PressFirst())
            buttons.Take();
    }

    static bool IsPlaying => UIManager.GetModule<UIGame>() is { IsShowed: true };
}
