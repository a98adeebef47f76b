using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades;

/// <summary>Base of windows that offer the player a shortcut, such as getting missing items for gems. His money stays
/// visible above the window, since he may want to pay.</summary>
public abstract class HelpPopup : UIElement
{
    /// <summary>Pause in seconds between the moment when nothing is missing any more and the moment when the window
    /// closes by itself.</summary>
    protected const float SecondsToSee = 0.9f;

    /// <summary>The part of the window that pops in.</summary>
    public required RectTransform panel;

    public override void Show()
    {
        if (IsShowed)
            return;
        base.Show();
        PlayBounceAnimation(true, panel);
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(true);
        UISounds.Instance?.PlayOpenSound();
    }

    public override void Hide()
    {
        if (!IsShowed)
            return;
        base.Hide();
        UIManager.GetModule<UIMoneys>()?.SetOverlayHightlight(false);
        UISounds.Instance?.PlayCloseSound();
    }
}
