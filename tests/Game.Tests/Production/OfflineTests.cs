using Dunefall.Game.Core.Assets;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Production;
using Dunefall.Game.Remote.Tables;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Game.Tests.Player;
using Xunit;

namespace Dunefall.Game.Tests.Production;

public sealed class OfflineTests : OnStage
{
    ResourcesCargo input = null!;
    ResourcesCargo output = null!;
    OfflineEarningsModule offline = null!;

    /// <summary>Loads a machine after the game was closed for <paramref name="away"/> seconds. Each time it works, it
    /// makes this many gems from one stone or from nothing.</summary>
    void Start(double away, float perSecond, int gems, bool usesStones, bool earns)
    {
        stage.Clock.Skip(TimeSpan.FromSeconds(away));
        new SavedGame(folder, () =>
        {
            RootDatabase.GetRoot()!.data.Add(new InventoryRoot { elements = [Rock.Stone, Rock.Gem] });
            input = Mill.Pile(new(1, 10, 1), "In");
            output = Mill.Pile(new(1, 20, 1), "Out");
            offline = new OfflineEarningsModule
            {
                autoRun = false,
                input = usesStones ? new() { cargo = input } : null,
                output = new() { resource = Rock.Gem, cargo = output, count = gems },
                GenerateOffline = earns, CraftPerSecond = perSecond,
            };
            return
            [
                new SceneObject("Machine")
                {
                    offline,
                    input.sceneObject,
                    output.sceneObject,
                    new TemplateSaveKeysContainer
                    {
                        keys = { [offline] = "offline", [input] = "in", [output] = "out" }
                    },
                },
            ];
        }).Start();
        stage.Run(0.1);
        offline.Run();
        stage.Run(0.1);
    }

    [Theory]
    // Without stones, the absence itself earns gems, as long as there is room. If the clock was set back, it earns
    // none.
    [InlineData(100, 0.1f, 1, false, true, 3, 10)]
    [InlineData(1e9, 0.1f, 1, false, true, 3, 20)]
    [InlineData(-1e6, 0.1f, 1, false, true, 3, 0)]
    [InlineData(100, 0.1f, 1, false, false, 3, 0)]
    // With stones, all of them become gems at once. Stones stay if there is no room for their gems.
    [InlineData(1, 0, 5, true, false, 0, 15)]
    [InlineData(1, 0, 9, true, false, 1, 18)]
    public void An_absence_earns_no_more_than_there_is_room_for(double away, float perSecond, int gems, bool usesStones,
        bool earns, int stonesLeft, int earned)
    {
        Start(0, perSecond, gems, usesStones, earns);
        input.GenerateResources(Rock.Stone, 3);
        User.GetData().SaveData();
        Start(away, perSecond, gems, usesStones, earns);
        Assert.Equal((stonesLeft, earned), (input.count, output.count));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_pile_gets_larger_with_its_level_and_keeps_its_objects()
    {
        var rooms = ResourceCargoConfig.Of("Rooms", 4, 8);
        var pile = Mill.Pile(new(2, 1, 1), "Pile");
        pile.config = rooms;
        pile.save = false;
        stage.Add(pile.sceneObject);
        stage.Frames();
        pile.GenerateResources(Rock.Stone, 9);
        Assert.Equal((4, 4, 8), (pile.count, pile.config.GetCurrentLevelValue(), pile.config.GetNextCargoValue()));
        pile.config.LevelUp(pile);
        pile.config.LevelUp(pile);
        Assert.Equal((8, 4, 8, true, 0),
            (pile.capacity, pile.count, pile.config.GetNextCargoValue(), pile.config.IsMax, rooms.Level));
    }

    /// <summary>When a house is loaded, it raises the level before its pile has been created.</summary>
    [Fact]
    public void Raising_the_level_before_a_pile_is_created_enlarges_only_this_pile()
    {
        var rooms = ResourceCargoConfig.Of("Rooms", 4, 8);
        ResourcesCargo grown = Mill.Pile(new(2, 1, 1), "Grown");
        ResourcesCargo other = Mill.Pile(new(2, 1, 1), "Other");
        grown.config = rooms;
        grown.save = false;
        other.config = rooms;
        other.save = false;
        grown.config!.LevelUp(grown);
        stage.Add(grown.sceneObject);
        stage.Add(other.sceneObject);
        stage.Frames();
        Assert.Equal((8, 4), (grown.capacity, other.capacity));
    }

    [Fact]
    public void A_table_row_that_cannot_be_read_does_not_change_the_size_of_a_pile()
    {
        var rooms = ResourceCargoConfig.Of("Rooms", 4, 8);
        Assert.Throws<FormatException>(() =>
            rooms.Import(new TableData.Row("Rooms", ("Level 0 quantity", "5"), ("Level 1 quantity", "many"))));
        Assert.Equal([4, 8], rooms.levels);
        rooms.Import(new TableData.Row("Rooms", ("Level 0 quantity", "5"), ("Level 0 amount", "1")));
        Assert.Equal([5], rooms.levels);
    }
}
