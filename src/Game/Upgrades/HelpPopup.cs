using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Upgrades;

/// <summary>A window with shorter ways. The player's money stays bright over it, since he may want to pay with
/// it.</summary>
public abstract class HelpPopup : UIElement
{
    /// <summary>After the last thing has come, until the window goes by itself.</summary>
    protected const float SecondsToSee = 0.9f;

    /// <summary>What pops in.</summary>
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
