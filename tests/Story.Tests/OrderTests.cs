using System.Linq;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Production.Works;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Feelings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Story.Tests;

/// <summary>Tests a player who does things before the story asks for them.</summary>
public sealed class OrderTests : InStory
{
    /// <summary>The hero frees Ada first, and she takes one of the last two beds.</summary>
    [Fact]
    public void A_villager_for_whom_no_bed_is_free_counts_as_brought_home_and_moves_into_the_next_house()
    {
        Begin("free_joss");
        Find("North Lattice").Get<BreakableLattice>()!.PushLattice();
        Find("Sand Heights").Get<SandPlaneGameplay>()!.ForceClean();
        Lead(Free("Ada"));
        Lead(Free("Joss"));
        var last = Free("Tilda");
        Lead(last);
        stage.RunUntil(static () => IsOver("joss"), seconds: 10);
        Assert.Equal(ActionType.SettleInVillage, last.Action);
        Panel("House C").DebugBuy();
        stage.RunUntil(() => last.Action == ActionType.Routine, seconds: 60);
    }

    void Lead(VillagerState villager)
    {
        var door = DiNodeExternal.Get<VillageManager>()!.GetReception()!.Position;
        Go(door + new Vector3(0, 0, -1));
        stage.RunUntil(() => villager.Action != ActionType.FollowPlayer, seconds: 60);
        stage.Run(10);
    }
}
