using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Screens;

/// <summary>Opens pause and settings by key or gamepad, and leads to what can be pressed while the game is played.</summary>
public sealed class ScreenKeys : Component
{
    /// <summary>It gets the keys for one press.</summary>
    public required KeyFocus buttons;

    protected override void OnCreate()
    {
        buttons.onBack += buttons.Release;
        buttons.onPress += buttons.Release;
    }

    protected override void Update()
    {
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
            buttons.Take();
        if (Keys.WentDown(MenuKey.Settings))
            UIManager.GetModule<UISettings>()?.Show();
        if (!Keys.WentDown(MenuKey.Pause))
            return;
        if (UIManager.GetModule<UIRateUs>() is { IsShowed: true } question)
            question.Get<KeyFocus>()?.Take();
        else
            UIManager.GetModule<UIHome>()?.Show();
    }

    static bool IsPlaying => UIManager.GetModule<UIGame>() is { IsShowed: true };
}
