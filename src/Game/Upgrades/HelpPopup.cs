using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades;

/// A window with shorter ways. The player's money stays bright over it, since he may want to pay with it.
public abstract class HelpPopup : UIElement
{
    /// After the last thing has come, until the window goes by itself.
    protected const float SecondsToSee = 0.9f;

    /// What pops in.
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
