using Dunefall.Engine.Assets;
using Dunefall.Engine.Interface;
using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Buttons;
using Dunefall.Game.Monetisation.Limits;
using Dunefall.Game.Monetisation.Prices;
using Dunefall.Game.Monetisation.Purchases;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Ads;
using Xunit;
using static Dunefall.Game.Interface.Widgets.FilmButton;
using static Dunefall.Game.Monetisation.Limits.VideoCountGroupService;

namespace Dunefall.Game.Tests.Monetisation;

public sealed class FilmOfferTests : OnStage
{
    const int WaitSeconds = 100;
    const int EnergyPriceGems = 10;

    readonly List<string> saved = [];
    int gifts;

    RewardVipButtonStateController Begin(GroupType group = GroupType.RVTools, int films = 2)
    {
        Resources.Register("Currencies Collection",
            () => new CurrenciesCollection { currencies = [new() { name = "Gem", type = MoneyType.HardCurrency }] });
        RootDatabase.SetRootDatabase(new Database
        {
            data = [new SaveMethodConfig { saveMethod = new PreferencesSave() }, new GemsCurrencyConfig
        {
            gemsBaseEnergyPrice = EnergyPriceGems, currencies = [], gemsPerSkipSecondsCurrencyCalculator = null!,
            gemsPerCoinCurrencyCalculator = null!, purchasesConfig = null!,
        }]
        });
        SaveService.Initialize();
        stage.Add(new SceneObject("Services")
        {
            new ServiceContainer
            {
                services =
                [
                    new(
                        new VideoCountGroupService
                        {
                            configs = [new()
                            {
                                Type = group, watchedCountMax = films,
                                watchedCountMaxVip = 2 * films, restoreTimeSec = WaitSeconds
                            }],
                        },
                        AddToExternal: true),
                ],
            },
        });
        var button = FilmButton.Compose("Film", Anchor.Centre, default, new(200, 80), new Button());
        var offer = new RewardVipButtonStateController { group = group, adPlacement = "gift" };
        offer.OnGet += () => gifts++;
        if (group == GroupType.GetEnergy)
        {
            offer.gems = new() { type = GemsButtonController.Type.Energy, gemsCount = button.Get<FilmButton>()!.text };
            offer.gems.animation = RoundButton.AddAttention(button);
            offer.gems.OnConsume += _ => gifts++;
            button.Add(offer.gems);
        }
        button.Add(offer);
        stage.Add(Ui.OnScreen("Screen", button));
        stage.Frames();
        User.GetData().onDataSaved += () => saved.Add($"{gifts} gifts, {Gems} gems");
        return offer;
    }

    static int Gems => User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency);

    static (Counter_State, string, string, bool) Look(RewardVipButtonStateController offer)
    {
        var face = offer.Get<FilmButton>()!;
        return (offer.GetState, face.text.text, face.left.text, offer.IsButtonInteractable);
    }

    [Fact]
    public void A_button_counts_the_films_and_offers_them_again_after_a_wait()
    {
        var offer = Begin();
        Assert.Equal((Counter_State.Video, "WATCH", "", true), Look(offer));
        offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.Video, "WATCH", "1 left", true), Look(offer));
        offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.Disabled, "01:40", "", false), Look(offer));
        stage.Run(WaitSeconds - 20);
        offer.WatchVideoAD();
        Assert.Equal((Counter_State.Disabled, "00:20", "", false), Look(offer));
        Assert.Equal(2, gifts);
        stage.Run(21);
        Assert.Equal((Counter_State.Video, "WATCH", "", true), Look(offer));
    }

    [Fact]
    public void Players_with_VIP_get_a_limited_number_of_rewards_without_a_film()
    {
        var offer = Begin();
        IAPHandler.EnableVIP(save: false, seconds: 100);
        Assert.Equal((Counter_State.VIP, "TAKE", "", true), Look(offer));
        offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.VIP, "TAKE", "3 left", true), Look(offer));
        Assert.Equal((1, 0), (gifts, AdvertisingAdapter.ShowedRewardsSessionCount));
    }

    [Fact]
    public void Films_without_a_limit_arent_counted()
    {
        var offer = Begin(films: 0);
        for (int i = 0; i < 5; i++)
            offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.Video, "WATCH", "", true), Look(offer));
        IAPHandler.EnableVIP(save: false, seconds: 100);
        offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.VIP, "TAKE", "", true), Look(offer));
        Assert.Equal((6, 5), (gifts, AdvertisingAdapter.ShowedRewardsSessionCount));
    }

    [Fact]
    public void A_film_that_breaks_off_gives_no_reward_and_can_be_watched_again()
    {
        Plovex.Play(new StandIn { breaksOff = true });
        stage.Add(new SceneObject("Films")
        {
            new AdvertisingAdapter { settings = new() }, new PlovexAD { settings = new() }
        });
        stage.Run(0.5);
        var offer = Begin();
        offer.Get<Button>()!.Click();
        Assert.False(offer.IsButtonInteractable);
        stage.Run(15);
        Assert.Equal((Counter_State.Video, "WATCH", "", true), Look(offer));
        Assert.Equal(0, gifts);
    }

    [Fact]
    public void A_player_is_told_when_no_film_is_available_and_can_try_again()
    {
        Plovex.Play(new StandIn { withoutFilms = ["gift"] });
        stage.Add(new SceneObject("Films")
        {
            new AdvertisingAdapter { settings = new() }, new PlovexAD { settings = new() }
        });
        var notice = new UIPanel();
        stage.Add(Ui.OnScreen("Notices", new NoFilmNotice { notice = notice },
            Ui.Object("Notice", Anchor.Centre, new(100), default, notice)));
        stage.Run(0.5);
        Assert.False(notice.IsShowed);
        var offer = Begin();
        offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.Video, "WATCH", "", true), Look(offer));
        Assert.True(notice.IsShowed);
        stage.Run(3);
        Assert.False(notice.IsShowed);
        Assert.Equal((0, 0), (gifts, saved.Count));
    }

    [Fact]
    public void Energy_costs_gems_once_the_films_are_used_up_and_is_saved_together_with_its_price()
    {
        var offer = Begin(GroupType.GetEnergy, films: 1);
        stage.Frames();
        Assert.False(offer.gems!.animation!.IsPlaying());
        offer.Get<Button>()!.Click();
        Assert.Equal((Counter_State.Gems, "10", "", true), Look(offer));
        offer.Get<Button>()!.Click();
        Assert.Equal("1 gifts, 0 gems", Assert.Single(saved));
        saved.Clear();

        User.GetData().AddMoneys(EnergyPriceGems + 3, MoneyType.HardCurrency);
        stage.Frames();
        Assert.True(offer.gems.animation.IsPlaying());
        offer.Get<Button>()!.Click();
        Assert.Equal("2 gifts, 3 gems", Assert.Single(saved));
    }
}
