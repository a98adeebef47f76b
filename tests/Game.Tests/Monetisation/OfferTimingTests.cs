using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Monetisation.Offers;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Quests.Gems;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Remote.Ads;
using Dunefall.Game.Tests.Quests;
using Xunit;

namespace Dunefall.Game.Tests.Monetisation;

/// <summary>Tests when the game offers something by itself.</summary>
public sealed class OfferTimingTests : OnStage
{
    public OfferTimingTests()
    {
        RootDatabase.SetRootDatabase(
            new Database { data = [new SaveMethodConfig { saveMethod = new PreferencesSave() }] });
        SaveService.Initialize();
    }

    /// <summary>Checks after which of eight advertisements an offer appears. While its condition isn't met, it is
    /// postponed.</summary>
    [Theory]
    [InlineData(new[] { 1 }, 0, new[] { 1 })]
    [InlineData(new[] { 2, 5 }, 0, new[] { 2, 5 })]
    [InlineData(new[] { 0 }, 3, new int[0])]
    [InlineData(new[] { 2 }, 3, new[] { 5 })]
    [InlineData(new[] { 3, 8 }, 8, new int[0])]
    public void An_offer_appears_after_certain_numbers_of_advertisements(int[] counts, int unwanted, int[] expected)
    {
        var thing = stage.Add(new SceneObject("Offer", active: false));
        var offer = new ShowObjectsWithVideo { Objects = [thing] };
        offer.InitShow("offer", counts, () => AdvertisingAdapter.ShowedInterstitialsSessionCount > unwanted);
        var seen = new List<int>();
        for (int i = 1; i <= 8; i++)
        {
            AdvertisingAdapter.ShowInterstitialAd("any");
            stage.Run(1.1);
            if (thing.ActiveSelf)
                seen.Add(i);
            thing.SetActive(false);
        }
        Assert.Equal(expected, seen);
        offer.Destroy();
    }

    /// <summary>The time that the player has to play continues in the next scene.</summary>
    [Fact]
    public void An_offer_appears_after_some_time_of_play_and_again_on_another_day()
    {
        var thing = stage.Add(new SceneObject("Thing", active: false));
        Assert.False(IsThereAfter(60));
        Assert.False(IsThereAfter(30));
        Assert.True(IsThereAfter(15));
        Assert.False(IsThereAfter(200));
        stage.Clock.Skip(TimeSpan.FromDays(1));
        stage.Frames();
        Assert.False(IsThereAfter(90));
        Assert.True(IsThereAfter(20));
        Assert.True(IsThereAfter(0, showAfterFirstTime: true));

        bool IsThereAfter(float seconds, bool showAfterFirstTime = false)
        {
            thing.SetActive(false);
            var offer = new ShowObjectWithDelay { Objects = [thing], showAfterFirstTime = showAfterFirstTime };
            offer.InitShow("thing", 100);
            stage.Run(seconds);
            SaveServicePrefs.Save();
            offer.Destroy();
            Tweening.KillAll();
            return thing.ActiveSelf;
        }
    }

    /// <summary>Films that are watched before this step of the story don't count.</summary>
    [Fact]
    public void VIP_is_offered_only_after_a_certain_step_of_the_story()
    {
        SaveServicePrefs.SetInt("Offers_ShowCount", 1);
        var thing = stage.Add(new SceneObject("VIP", active: false));
        var config = new PurchasesConfig
        {
            EnableVipAtQuestID = 1, VipShowAtReward = [2], ShopGemsCount = [],
            ShopCoinsCountCalculator = new() { CoinsCount = [], MultiplicatorByLevel = [1] },
        };
        var service = new IAPPopupsShowService
        {
            config = config, shopButtons = new(), noAdsPopup = new(),
            vipPopup = new() { type = ShowObjectsWithVideo.Type.Reward, Objects = [thing] }, freeVipPopup = new(),
        };
        stage.Add(
            new SceneObject("Services") { new ServiceContainer { services = [new(service, AddToExternal: true)] } });
        Count first = new(1);
        Count second = new(1);
        stage.Add(new SceneObject("Quest Line")
        {
            new ValidatorsSequence(), new EnableVipAtQuest { config = config }, Step(first), Step(second)
        });
        stage.Run(1);
        Watch(3);
        Assert.False(thing.ActiveSelf);
        first.To(1);
        stage.Run(1);
        Watch(1);
        Assert.False(thing.ActiveSelf);
        Watch(1);
        Assert.True(thing.ActiveSelf);

        static SceneObject Step(Count goal) =>
            new("Step", active: false) { new ConditionValidator { conditionArray = { Conditions = [goal] } } };

        void Watch(int films)
        {
            for (int i = 0; i < films; i++)
                AdvertisingAdapter.ShowRewardedAd(static _ => { }, "any");
            stage.Run(1.5);
        }
    }
}
