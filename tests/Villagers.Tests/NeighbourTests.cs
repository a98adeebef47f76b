using Dunefall.Game.Core.Registry;
using Dunefall.Game.Places;
using Dunefall.Game.Production;
using Dunefall.Game.Production.Water;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Villagers.Homes;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests how villagers move in, starting with Mira and Bram.</summary>
public sealed class NeighbourTests() : InGame(seconds: 1)
{
    static VillagerState Mira => SceneManager.Active.FindObject("Mira")!.Get<VillagerState>()!;
    static VillagerState Bram => SceneManager.Active.FindObject("Bram")!.Get<VillagerState>()!;
    static WaterCollector Basin => SceneManager.Active.Find<WaterCollector>()!;
    static ResourcesCargo Coins(string of) => SceneManager.Active.FindObject(of + " Coins")!.Get<ResourcesCargo>()!;

    /// <summary>Completes steps by force until this one begins.</summary>
    void PlayUntil(string step)
    {
        var line = DiNodeExternal.Get<ValidatorsSequence>()!;
        stage.RunUntil(() =>
        {
            if (line.lastActivatedQuest.sceneObject.name == step)
                return true;
            line.Get<QuestStepDebug>()!.CompleteNextQuest();
            return false;
        }, seconds: 300);
    }

    /// <summary>The game is closed after every change in Mira's life.</summary>
    [Fact]
    public void Mira_can_be_freed_and_led_home_even_if_the_game_is_closed_at_every_stage()
    {
        PlayUntil("free_mira");
        Assert.Equal(ActionType.NeedHelp, Mira.Action);
        Restart();
        player.Hero.transform.Position = Mira.transform.Position + new Vector3(2, 0, 0);
        stage.Run(2);
        foreach (var beam in Mira.Get<VillagerMind>()!.targetResource)
            beam.Extract(100, null, 0, 1);
        stage.RunUntil(() => Mira.Action == ActionType.FollowPlayer);
        stage.Run(0.5);
        Restart();
        Assert.Equal(ActionType.FollowPlayer, Mira.Action);
        var hero = player.Hero;
        hero.transform.Position = DiNodeExternal.Get<VillageManager>()!.GetReception()!.Position;
        stage.RunUntil(() => Mira.Action == ActionType.SettleInVillage, seconds: 15);
        // The hero leaves, so that he doesn't pick up the coins at the door.
        hero.transform.Position = new Vector3(0, 0, -25);
        Restart();
        stage.RunUntil(() => Mira.Action == ActionType.Routine, seconds: 20);
        stage.Run(1);
        Assert.Equal(20, Coins("House A").count);
        Restart();
        Assert.True(DiNodeExternal.Get<VillageManager>()!.IsVillagerSettled(Mira.Get<VillagerRoot>()!));
        Assert.Equal(ActionType.Routine, Mira.Action);
        stage.RunUntil(() => Coins("House A").count > 20, seconds: 25);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_villager_who_came_by_the_road_keeps_the_bed_after_a_restart()
    {
        PlayUntil("ada");
        static VillagerRoot Wren() => SceneManager.Active.FindObject("Wren")!.Get<VillagerRoot>()!;
        Assert.False(Wren().sceneObject.IsActive);
        Wren().sceneObject.Parent!.SetActive(true);
        stage.RunUntil(() => Wren().Get<VillagerState>()!.Action == ActionType.Routine, seconds: 60);
        Restart();
        Assert.True(DiNodeExternal.Get<VillageManager>()!.IsVillagerSettled(Wren()));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Two_friends_who_arrive_together_both_keep_their_beds_after_a_restart()
    {
        PlayUntil("basin_2");
        static bool IsSettled(string name) =>
            DiNodeExternal.Get<VillageManager>()!.IsVillagerSettled(Find(name).Get<VillagerRoot>()!);
        stage.RunUntil(static () => IsSettled("Hugo") && IsSettled("Nils"), seconds: 90);
        Restart();
        Assert.Equal((true, true), (IsSettled("Hugo"), IsSettled("Nils")));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_villager_who_was_just_given_the_last_bed_keeps_it_after_a_restart()
    {
        PlayUntil("tree_2");
        stage.RunUntil(() => DiNodeExternal.Get<VillageManager>()!.IsVillagerSettled(Bram.Get<VillagerRoot>()!),
            seconds: 30);
        Assert.Equal(ActionType.SettleInVillage, Bram.Action);
        Restart();
        Assert.False(DiNodeExternal.Get<VillageManager>()!.HasAnyFreeSlot());
        stage.RunUntil(() => Bram.Action == ActionType.Routine, seconds: 20);
    }

    [Fact]
    public void Villagers_without_a_bed_queue_for_the_next_house_and_move_in()
    {
        PlayUntil("tree_2");
        stage.RunUntil(() => !DiNodeExternal.Get<VillageManager>()!.HasAnyFreeSlot(), seconds: 30);
        var line = SceneManager.Find<VillageEnter>()!.GetInChildren<AgentsQueue>()!;
        var newcomers = Array.ConvertAll(["Joss", "Tilda"],
            static name => SceneManager.Active.FindObject(name)!.Get<VillagerMind>()!);
        foreach (var one in newcomers)
        {
            one.State.SetActionType(ActionType.SettleInVillage);
            one.Agent.Warp(new Vector3(0, 0, -9));
        }
        stage.RunUntil(
            () => Array.TrueForAll(newcomers,
                one => line.Contains(one.Agent) && one.IsWithin(line.GetPointInQueue(one.Agent).Position, 0.5f)),
            seconds: 30);
        SceneManager.Active.FindObject("House B")!.Get<Building>()!.upgradePanel.SetLevel(1, isUpgrade: true);
        stage.RunUntil(() => Array.TrueForAll(newcomers, static one => one.State.Action == ActionType.Routine),
            seconds: 60);
        Assert.False(Array.Exists(newcomers, one => line.Contains(one.Agent)));
    }

    [Fact]
    public void Villagers_work_rest_and_pay_for_their_drinks()
    {
        PlayUntil("tree_2");
        stage.RunUntil(() => Mira.Action == ActionType.Routine && Bram.Action == ActionType.Routine, seconds: 30);
        Basin.AddWaterCount(5);
        int coins = Coins("Water Basin").count;
        var spots = new HashSet<SmartObjectTag>();
        for (int i = 0; i < 400; i++)
        {
            stage.Run(1);
            foreach (var one in (VillagerState[])[Mira, Bram])
                if (one.Get<CharacterSmartActionSystem>()!.ClaimedObject is { IsRunning: true } spot)
                    spots.Add(spot.SmartObjectTag);
        }
        Assert.Contains(SmartObjectTag.WaterPump, spots);
        Assert.Contains(SmartObjectTag.Idle, spots);
        Assert.True(Coins("Water Basin").count >= coins + 8,
            $"the villagers paid {Coins("Water Basin").count - coins} coins for their drinks");
        Assert.Empty(stage.Problems);
    }
}
