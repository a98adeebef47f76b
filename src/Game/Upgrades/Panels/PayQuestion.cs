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

    /// <summary>Whether the question is about to appear, so that the player hasn't seen it yet.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Pays the price, or asks the player if he first has to think about it.</summary>
    public void Pay()
    {
        if (isAsked || panel.FindNeededSoon() is not { } item || UIManager.GetModule<UIRibbon>() is not { } ribbon)
        {
            Forget();
            panel.Buy();
            return;
        }
        if (IsWaiting)
            return;
        IsWaiting = true;
        string text =
            LocalizationConfig.GetLocalizationFromKey("price_needed_soon", "You’ll need it soon. Pay anyway?");
        var question = ribbon.Announce(text, item.DefaultIcon, Rank.Answer);
        question.isPointless = () => !IsWaiting;
        question.begin += Appear;
        Spotlight.Await(question);
    }

    /// <summary>Withdraws the question, because the price board has closed.</summary>
    public void Forget() => isAsked = IsWaiting = false;

    /// <summary>Gives the player time to read the question, which now appears.</summary>
    void Appear()
    {
        (isAsked, IsWaiting) = (true, false);
        button.Rest(SecondsToThink);
    }
}
