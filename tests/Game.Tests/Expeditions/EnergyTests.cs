using Dunefall.Game.Core.Saving;
using Dunefall.Game.Expeditions.Energy;
using Xunit;

namespace Dunefall.Game.Tests.Expeditions;

/// <summary>Tests the energy that journeys cost and how it is restored.</summary>
public sealed class EnergyTests : OnStage
{
    const int MaxEnergy = 5;
    const int SecondsPerPoint = 600;

    ExpeditionEnergy energy;

    public EnergyTests()
    {
        SaveService.SetGlobalConfig(new GlobalSaveConfig { Save = new GlobalSave() });
        stage.Frames();
        energy = Load();
    }

    /// <summary>Loads the energy as a starting game does.</summary>
    static ExpeditionEnergy Load()
    {
        var energy =
            new ExpeditionEnergy
            {
                name = "Energy", maxEnergy = MaxEnergy, restoreEnergyRV = 2, restoreTimeSec = SecondsPerPoint
            };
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
    public void A_journey_spends_its_price_or_nothing_if_there_is_too_little_energy()
    {
        int changes = 0;
        energy.OnChangeEnergy += () => changes++;
        energy.SpendEnergy(3);
        energy.SpendEnergy(3);
        Assert.Equal((MaxEnergy - 3, 1), (energy.Energy, changes));
        energy.RestoreRV();
        Assert.Equal(MaxEnergy - 1, energy.Energy);
        energy.RestoreGems();
        Assert.Equal((MaxEnergy, true), (energy.Energy, energy.IsFull()));
    }

    /// <summary>Each case: the points spent, the seconds for which the game was closed, the points afterwards and the
    /// seconds until the next one.</summary>
    [Theory]
    [InlineData(3, 0, 2, SecondsPerPoint)]
    [InlineData(3, 1500, 4, 300)]
    [InlineData(1, 599, 4, 1)]
    [InlineData(1, 100_000, 5, null)]
    [InlineData(5, 1e9, 5, null)]
    public void Energy_is_restored_while_the_game_is_closed(int spent, double closed, int points, int? secondsToNext)
    {
        energy.SpendEnergy(spent);
        CloseFor(closed);
        Assert.Equal(points, energy.Energy);
        if (secondsToNext is { } seconds)
            Assert.InRange(energy.CalculateSecondsLeft(), seconds - 1, seconds);
        else
            Assert.True(energy.IsFull());
    }

    [Fact]
    public void A_table_may_let_a_point_of_energy_take_hours()
    {
        energy.restoreTimeSec = 7200;
        energy.SpendEnergy(1);
        stage.Clock.Skip(TimeSpan.FromSeconds(61));
        stage.Frames();
        Assert.Equal("1:58:58", energy.CalculateTimeLeft());
    }

    [Fact]
    public void Setting_the_clock_back_neither_gives_nor_takes_energy()
    {
        energy.SpendEnergy(3);
        CloseFor(-TimeSpan.FromDays(3).TotalSeconds);
        Assert.Equal(MaxEnergy - 3, energy.Energy);
        Assert.InRange(energy.CalculateSecondsLeft(), SecondsPerPoint - 1, SecondsPerPoint);
        CloseFor(SecondsPerPoint);
        Assert.Equal(MaxEnergy - 2, energy.Energy);
        stage.Clock.Skip(TimeSpan.FromDays(-3));
        Assert.InRange(energy.CalculateSecondsLeft(), SecondsPerPoint - 1, SecondsPerPoint);
    }

    [Theory]
    [InlineData("{"), InlineData("[]"), InlineData("""{"Timestamp":"soon","Energy":-7}"""),
        InlineData("""{"Timestamp":null,"Energy":2}""")]
    public void Energy_can_be_restored_even_if_its_save_is_damaged(string record)
    {
        SaveServicePrefs.SetString("expedition_energy", record);
        energy = Load();
        Assert.InRange(energy.Energy, 0, MaxEnergy);
        CloseFor(MaxEnergy * SecondsPerPoint);
        Assert.True(energy.IsFull());
    }

    /// <summary>The next point is on its way if the player hasn't got all of his energy. Under the lower maximum,
    /// nothing is restored any more, and nothing is taken away.</summary>
    [Theory]
    [InlineData(0), InlineData(1)]
    public void Energy_above_a_lowered_maximum_counts_as_full_and_can_still_be_spent(int spent)
    {
        energy.SpendEnergy(spent);
        energy.Save();
        energy.maxEnergy = 3;
        stage.Clock.Skip(TimeSpan.FromSeconds(SecondsPerPoint));
        stage.Frames();
        energy.Load();
        Assert.Equal((MaxEnergy - spent, true), (energy.Energy, energy.IsFull()));
        energy.SpendEnergy(MaxEnergy - spent - 2);
        Assert.False(energy.IsFull());
        CloseFor(SecondsPerPoint);
        Assert.Equal(3, energy.Energy);
    }
}
