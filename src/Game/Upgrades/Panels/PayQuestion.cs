using Dunefall.Engine.Interface;
using Dunefall.Game.Interface;
using Dunefall.Game.Remote.Texts;

namespace Dunefall.Game.Upgrades.Panels;

/// <summary>Asks the player whether he really wants to pay a price, if the story soon asks for something of it. The
/// first press of the button only asks, and the next one pays.</summary>
sealed class PayQuestion(UpgradePanel panel, Button button)
{
    /// <summary>Seconds for which the price can't be paid after the question has appeared.</summary>
    const float SecondsToThink = 0.8f;

    bool isAsked;

    /// <summary>Whether other news is still on the ribbon, so that the player hasn't seen the question yet.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Returns true if the player may pay now. Otherwise, he is asked.</summary>
    public bool IsAnswered()
    {
        if (isAsked || panel.FindNeededSoon() is not { } item)
        {
            Forget();
            return true;
        }
        IsWaiting = true;
        UIRibbon.Tell(LocalizationConfig.GetLocalizationFromKey("price_needed_soon",
            "You’ll need it soon. Pay anyway?"), item.DefaultIcon, Appear);
        return false;
    }

    /// <summary>Withdraws the question, because the price has closed.</summary>
    public void Forget() => isAsked = IsWaiting = false;

    /// <summary>Gives the player time to read the question, which now appears. Returns false if it was
    /// withdrawn.</summary>
    bool Appear()
    {
        if (!IsWaiting)
            return false;
        (isAsked, IsWaiting) = (true, false);
        button.Rest(SecondsToThink);
        return true;
    }
}
