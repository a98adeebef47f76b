using Dunefall.Content.Journeys;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Expeditions.Screens;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Widgets;
using Dunefall.Game.Monetisation.Limits;
using Xunit;

namespace Dunefall.Map.Tests;

public sealed class EnergyTests : OnStage
{
    [Fact]
    public void An_energy_refill_costs_a_film_until_the_films_run_out_and_gems_after_that()
    {
        ProcessState.Reset();
        Village.Enter(folder);
        stage.Run(0.5);
        var popup = UIManager.GetModule<UIExpeditionPopup>()!;
        var energy = Destinations.Energy;
        energy.SpendEnergy(energy.Energy);
        User.GetData().AddMoneys(50, MoneyType.HardCurrency);
        popup.Show("", TypeScreen.Enter, Destinations.Loneranch);
        stage.Run(0.5);
        Assert.Same(popup.closeButton, KeyFocus.Owner!.first!()!.sceneObject);
        var button = popup.getEnergyButton.Get<Button>()!;
        button.Click();
        Assert.Equal(energy.RestoreEnergyRV, energy.Energy);

        var films = DiNodeExternal.Get<VideoCountGroupService>()!.GetGroup(VideoCountGroupService.GroupType.GetEnergy)!;
        while (films.WatchedCount < films.WatchedCountMax)
            films.Count();
        energy.SpendEnergy(energy.Energy);
        popup.UpdateButtons();
        Assert.Equal("10 FILL UP", popup.getEnergyButton.Get<FilmButton>()!.text.text);
        button.Click();
        Assert.Equal((true, 40),
            (energy.Energy > energy.RestoreEnergyRV, User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency)));
    }
}
