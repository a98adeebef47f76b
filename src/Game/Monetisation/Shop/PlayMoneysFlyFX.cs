using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface.Money;
using Dunefall.Game.Sounds;

namespace Dunefall.Game.Monetisation.Shop;

/// <summary>Lets the coins or gems of a purchase fly from their pack to the counter.</summary>
public sealed class PlayMoneysFlyFX : Component
{
    const int Count = 10;
    const float SecondsBetween = 0.025f;

    public required MoneyType moneyType;
    public required RectTransform originalTransform;
    public required UIMoneys uimoneys;

    public void Play()
    {
        uimoneys.FlyMoneys(originalTransform, Count, moneyType, SecondsBetween);
        UISounds.Instance?.PlayGemsFlySound();
    }
}
