using System.Linq;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Game.Tests.Player;
using Xunit;

namespace Dunefall.Game.Tests.Production;

public sealed class FactoryTests : OnStage
{
    const double YearSeconds = 365 * 86400;

    Mill mill = new();

    /// <summary>Loads the saved game into a new scene, after the game was closed for <paramref name="away"/>
    /// seconds.</summary>
    void Start(Mill next, double away = 0)
    {
        mill = next;
        stage.Clock.Skip(TimeSpan.FromSeconds(away));
        new SavedGame(folder, mill.Scene).Start();
        stage.Run(0.1);
    }

    static void Save() => User.GetData().SaveData();

    [Fact]
    public void A_machine_makes_one_piece_from_each_piece_that_it_gets()
    {
        Start(new Mill());
        mill.In.GenerateResources(Rock.Stone, 5);
        stage.Run(0.95);
        Assert.Equal((3, 0), (mill.In.count, mill.Out.count));
        stage.Run(0.1);
        Assert.Equal((2, 1), (mill.In.count, mill.Out.count));
        stage.Run(5);
        Assert.Equal((0, 5), (mill.In.count, mill.Out.count));
        Assert.Equal(["starts", "gem", "gem", "gem", "gem", "gem", "stops"], mill.Done);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_machine_starts_when_it_has_been_built()
    {
        Start(new Mill { isSite = true });
        Save();
        Assert.False(mill.In.sceneObject.IsActive || mill.Out.sceneObject.IsActive);
        mill.Factory.RunCrafting();
        mill.In.GenerateResources(Rock.Stone, 4);
        stage.Run(2.1);
        Save();
        Save();
        Start(new Mill());
        stage.Run(2);
        Assert.Equal((0, 4), (mill.In.count, mill.Out.count));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_machine_waits_until_there_is_enough_material()
    {
        Start(new Mill(takes: 3, gives: 1));
        mill.In.GenerateResources(Rock.Stone, 2);
        stage.Run(3);
        Assert.Empty(mill.Done);
        mill.In.GenerateResources(Rock.Stone, 2);
        stage.Run(3);
        Assert.Equal(["starts", "gem", "stops"], mill.Done);
    }

    [Fact]
    public void A_machine_waits_while_its_output_pile_is_full()
    {
        Start(new Mill());
        mill.In.GenerateResources(Rock.Stone, 15);
        stage.Run(10);
        Assert.Equal((5, 10), (mill.In.count, mill.Out.count));
        Assert.Equal("stops", mill.Done[^1]);
        Assert.True(mill.Out.TakeAnyResource(out var gem));
        gem.Destroy();
        stage.Run(2);
        Assert.Equal((4, 10), (mill.In.count, mill.Out.count));
        Assert.Empty(stage.Problems);
    }

    public static IEnumerable<TheoryDataRow<int, int, int, int, double, int, int>> Absences =>
    [
        // Each case has the pieces that go in and come out at a time, the stones and gems before the absence, the
        // seconds of the absence, and the stones and gems after it.
        new(1, 1, 8, 0, 2, 4, 4),
        new(1, 1, 8, 0, 3600, 0, 8),
        new(1, 1, 8, 7, YearSeconds, 5, 10),
        new(1, 1, 8, 0, -YearSeconds, 8, 0),
        new(2, 3, 9, 0, 2.5, 5, 6),
        new(2, 3, 9, 5, YearSeconds, 7, 8),
    ];

    [Theory, MemberData(nameof(Absences))]
    public void A_machine_works_while_the_game_is_closed_as_long_as_there_is_room(
        int takes, int gives, int stones, int gems, double away, int stonesLeft, int gemsThen)
    {
        Start(new Mill(takes, gives));
        mill.Factory.canCraft = false;
        mill.In.GenerateResources(Rock.Stone, stones);
        mill.Out.GenerateResources(Rock.Gem, gems);
        Save();
        var next = new Mill(takes, gives);
        next.Factory.canCraft = false;
        Start(next, away);
        Assert.Equal((stonesLeft, gemsThen), (mill.In.count, mill.Out.count));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Closing_the_game_many_times_loses_no_material_in_a_machine()
    {
        Start(new Mill());
        mill.In.GenerateResources(Rock.Stone, 9);
        for (int i = 0; i < 6; i++)
        {
            stage.Run(0.7);
            Save();
            Start(new Mill());
        }
        stage.Run(8);
        Assert.Equal((0, 9), (mill.In.count, mill.Out.count));
        Assert.True(mill.Done.Count(static what => what == "stops") <= 1);
        Assert.Empty(stage.Problems);
    }
}
