using System;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Energy;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Game.Tests.Expeditions;

/// <summary>What journeys cost, and how it comes back.</summary>
public sealed class EnergyTests : OnStage
{
    const int Most = 5;
    const int Period = 600;

    ExpeditionEnergy energy;

    public EnergyTests()
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        stage.Frames();
        energy = Load();
    }

    /// <summary>As a game does that begins.</summary>
    static ExpeditionEnergy Load()
    {
        var energy =
            new ExpeditionEnergy { name = "Energy", maxEnergy = Most, restoreEnergyRV = 2, restoreTimeSec = Period };
        energy.Enable();
        energy.Load();
        return energy;
    }

    void CloseFor(double seconds)
    {
        energy.Save();
        stage.Clock.Skip(TimeSpan.FromSeconds(seconds));
        stage.Frames();
        energy = Load();
    }

    [Fact]
    public void A_journey_takes_what_it_costs_or_nothing()
    {
        int changes = 0;
        energy.OnChangeEnergy += () => changes++;
        energy.SpendEnergy(3);
        energy.SpendEnergy(3);
        Assert.Equal((Most - 3, 1), (energy.Energy, changes));
        energy.RestoreRV();
        Assert.Equal(Most - 1, energy.Energy);
        energy.RestoreGems();
        Assert.Equal((Most, true), (energy.Energy, energy.IsFull()));
    }

    /// <summary>What was spent, for how long the game was closed, and what there is then.</summary>
    [Theory]
    [InlineData(3, 0, 2, Period)]
    [InlineData(3, 1500, 4, 300)]
    [InlineData(1, 599, 4, 1)]
    [InlineData(1, 100_000, 5, null)]
    [InlineData(5, 1e9, 5, null)]
    public void Points_come_back_while_the_game_is_closed(int spent, double closed, int points, int? secondsToNext)
    {
        energy.SpendEnergy(spent);
        CloseFor(closed);
        Assert.Equal(points, energy.Energy);
        if (secondsToNext is { } seconds)
            Assert.InRange(energy.SecondsToNextPoint, seconds - 1, seconds);
        else
            Assert.True(energy.IsFull());
    }

    [Fact]
    public void A_clock_that_was_set_back_neither_gives_nor_takes()
    {
        energy.SpendEnergy(3);
        CloseFor(-TimeSpan.FromDays(3).TotalSeconds);
        Assert.Equal(Most - 3, energy.Energy);
        Assert.InRange(energy.SecondsToNextPoint, Period - 1, Period);
        CloseFor(Period);
        Assert.Equal(Most - 2, energy.Energy);
        stage.Clock.Skip(TimeSpan.FromDays(-3));
        Assert.InRange(energy.SecondsToNextPoint, Period - 1, Period);
    }

    [Theory]
    [InlineData("{"), InlineData("[]"), InlineData("""{"Timestamp":"soon","Energy":-7}"""),
        InlineData("""{"Timestamp":null,"Energy":2}""")]
    public void A_spoiled_record_leaves_a_bar_that_fills_again(string record)
    {
        SaveServicePrefs.SetString("expedition_energy", record);
        energy = Load();
        Assert.InRange(energy.Energy, 0, Most);
        CloseFor(Most * Period);
        Assert.True(energy.IsFull());
    }

    [Fact]
    public void More_than_there_may_be_by_now_can_still_be_spent()
    {
        energy.Save();
        energy.maxEnergy = 3;
        energy.Load();
        Assert.Equal(Most, energy.Energy);
        energy.SpendEnergy(1);
        energy.SpendEnergy(2);
        CloseFor(Period);
        Assert.Equal(3, energy.Energy);
    }
}
