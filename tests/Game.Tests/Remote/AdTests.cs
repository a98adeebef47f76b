/*
 * Tests how the game requests advertisements, with a StandIn playing the part of the online
 * services. Begin starts these services, adds the two advertising components and gives them time
 * to get ready; a test then requests rewarded films or interstitials through the static members of
 * AdvertisingAdapter. Answers are collected in a list, which shows what was answered and how
 * often. The adapter's state is static and carries over from one Begin to the next within a test,
 * unless the process state is reset.
 */
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;
using Xunit;

namespace Dunefall.Game.Tests.Remote;

public sealed class AdTests : OnStage
{
    const string Place = "ad_rewarded_upgrades";

    readonly List<string> answers = [];

    /// <summary>Situations with a name: how the online services behave, whether a film is shown then, and whether the
    /// player earns a reward.</summary>
    static readonly Dictionary<string, (StandIn services, bool isShown, bool isEarned)> cases = new()
    {
        ["a film seen to its end"] = (new(), true, true),
        ["a film closed early"] = (new() { breaksOff = true }, true, false),
        ["no network"] = (new() { isOnline = false }, false, false),
        ["services that aren't ready"] = (new() { secondsToStart = 100 }, false, false),
        ["no film for this place"] = (new() { withoutFilms = ["elsewhere", Place] }, false, false),
    };

    /// <summary>
    /// Hands over the names alone. The test looks up the rest in the table, and a failure is
    /// reported with a readable name.
    /// </summary>
    public static TheoryData<string> Cases => [.. cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_reward_is_earned_only_by_a_whole_film_and_every_request_is_answered_once(string what)
    {
        var (services, isShown, isEarned) = cases[what];
        Begin(services);
        AdvertisingAdapter.ShowRewardedAd(Note, Place);
        Assert.Equal((isShown, isShown ? 1 : 0),
            (AdvertisingAdapter.isADPlaying, AdvertisingAdapter.ShowedRewardsSessionCount));
        // A refused request is answered before the call returns, while a film leaves its answer
        // open until it ends. Game time stands still meanwhile: running for 2 seconds adds 0
        // during a film and 2 otherwise.
        Assert.Equal(isShown ? 0 : 1, answers.Count);
        double before = GameTime.time;
        stage.Run(2);
        Assert.Equal(isShown ? 0 : 2, GameTime.time - before, 0.1);

        // In the first two cases this request meets a running film. It needs an answer of its own
        // in any case, but which one is left open, so the first result is looked for with
        // Contains.
        AdvertisingAdapter.ShowRewardedAd(Note, "another film at the same time");
        stage.Run(15);
        Assert.False(AdvertisingAdapter.isADPlaying);
        Assert.Contains($"{isEarned}", answers);
        Assert.Equal(2, answers.Count);
        // Game time has to move again once the film is over, or this second would not be added.
        stage.Run(1);
        Assert.True(GameTime.time > before + 1);
    }

    /// <summary>Interstitials that close at once are counted, too, and the next one has to wait as long.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Interstitials_are_at_least_some_minutes_apart(bool isShown)
    {
        Begin(new StandIn { showsInterstitials = isShown, minutesBetweenInterstitials = 2.5f });
        // Gets one digit per minute, 1 where the counter rose. With 2.5 minutes between them,
        // minutes 0 to 2 are too early and 3 is the first; the next is due at 5.5 and comes at 6,
        // and the one after that, at 8.5, lies beyond the loop.
        string shown = "";
        for (int minute = 0; minute < 8; minute++)
        {
            int before = AdvertisingAdapter.ShowedInterstitialsSessionCount;
            AdvertisingAdapter.ShowInterstitialAd("ad_interstitial_extract", () => answers.Add("over"));
            Assert.Equal(isShown && AdvertisingAdapter.ShowedInterstitialsSessionCount > before,
                AdvertisingAdapter.isADPlaying);
            shown += AdvertisingAdapter.ShowedInterstitialsSessionCount - before;
            stage.Run(60);
        }
        Assert.Equal("00010010", shown);
        Assert.Equal(8, answers.Count);
    }

    [Fact]
    public void A_film_that_is_refused_at_the_last_moment_does_not_block_later_ones()
    {
        // There is no waiting time, so the refusal alone stops the interstitial. The caller is
        // answered at once, and the playing flag has to be down again for the rewarded film to
        // start.
        Begin(new StandIn { showsInterstitials = true, minutesBetweenInterstitials = 0, refusesInterstitials = true });
        AdvertisingAdapter.ShowInterstitialAd("finish", () => answers.Add("over"));
        Assert.Equal(("over", false), (Assert.Single(answers), AdvertisingAdapter.isADPlaying));
        AdvertisingAdapter.ShowRewardedAd(Note, Place);
        Assert.True(AdvertisingAdapter.isADPlaying);
    }

    [Fact]
    public void A_game_that_was_bought_without_ads_has_none_after_a_restart()
    {
        DataFolder.Open(folder);
        Begin(new StandIn { showsInterstitials = true, minutesBetweenInterstitials = 0 });
        AdvertisingAdapter.SetNoAds(true);
        // The setting has to be written before the process state is reset, so that the second
        // start can read it from the same folder.
        Preferences.Flush();
        ProcessState.Reset();
        DataFolder.Open(folder);
        Begin(new StandIn { showsInterstitials = true, minutesBetweenInterstitials = 0 });
        AdvertisingAdapter.ShowInterstitialAd("finish", () => answers.Add("over"));
        // The interstitial is answered and counted although nothing plays. Rewarded films stay
        // available after the purchase.
        Assert.Equal((1, 1, false),
            (answers.Count, AdvertisingAdapter.ShowedInterstitialsSessionCount, AdvertisingAdapter.isADPlaying));
        AdvertisingAdapter.ShowRewardedAd(Note, Place);
        Assert.True(AdvertisingAdapter.isADPlaying);
    }

    /// <summary>If it is unknown whether the law applies, the player isn't asked for his consent.</summary>
    [Theory]
    [InlineData(true, true), InlineData(false, false), InlineData(null, false)]
    public void Consent_can_be_withdrawn_where_the_law_requires_it(bool? applies, bool isGiven)
    {
        Begin(new StandIn { gdprApplies = applies });
        Assert.Equal(isGiven, Plovex.HasConsent);
        Plovex.revokeGdprConsent();
        Assert.False(Plovex.HasConsent);
    }

    [Fact]
    public void Rewards_are_granted_if_nothing_provides_ads()
    {
        // No component exists for the first two requests. Later there is one, but it is switched
        // off. Both situations answer at once, grant the reward and raise the counters.
        AdvertisingAdapter.ShowRewardedAd(Note, Place);
        AdvertisingAdapter.ShowInterstitialAd("finish", () => answers.Add("over"));
        Begin(new StandIn());
        AdvertisingAdapter.instance!.settings.enableAds = false;
        AdvertisingAdapter.ShowRewardedAd(Note, Place);
        Assert.Equal(["True", "over", "True"], answers);
        Assert.Equal((2, 1),
            (AdvertisingAdapter.ShowedRewardsSessionCount, AdvertisingAdapter.ShowedInterstitialsSessionCount));
    }

    [Fact]
    public void The_first_advertising_component_stays_for_all_scenes()
    {
        Begin(new StandIn());
        var first = AdvertisingAdapter.instance;
        // The next scene is empty, so the first component can only be found there if it survived
        // the change of scene. The second Begin must then leave no additional one behind.
        SceneManager.Register(new SceneBlueprint("Next", static () => []));
        SceneManager.Load("Next");
        Begin(new StandIn());
        Assert.Same(first, AdvertisingAdapter.instance);
        Assert.Single(SceneManager.FindAll<PlovexAD>());
    }

    void Note(bool isEarned) => answers.Add($"{isEarned}");

    void Begin(StandIn services)
    {
        // The services are set before the components that use them are added. Half a second is
        // enough for them to start, except in the case that takes 100 seconds. Both components
        // share one settings object, so a test that changes it reaches both.
        Plovex.Play(services);
        var settings = new ADSettings();
        stage.Add(new SceneObject("Ads")
        {
            new AdvertisingAdapter { settings = settings }, new PlovexAD { settings = settings }
        });
        stage.Run(0.5);
    }
}
