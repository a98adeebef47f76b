using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Scenes;

namespace Dunefall.Game.Interface.Screens;

/// Opens pause and settings by key or gamepad, and leads to a question that came up by itself.
public sealed class ScreenKeys : Component
{
    protected override void Update()
    {
        if (KeyFocus.Owner is not null || Keys.writer is not null)
            return;
        if (Keys.WentDown(MenuKey.Settings))
            UIManager.GetModule<UISettings>()?.Show();
        if (!Keys.WentDown(MenuKey.Pause))
            return;
        if (UIManager.GetModule<UIRateUs>() is { IsShowed: true } question)
            question.Get<KeyFocus>()?.Take();
        else
            UIManager.GetModule<UIHome>()?.Show();
    }
}
