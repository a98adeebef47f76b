using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Player;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Player.Zones;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Tests.Core.Save;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class SpawningTests : OnStage
{
    const float Yard = 0;
    const float Meadow = 10;
    const float Works = 20;
    const float Road = 30;

    SceneObject hero = null!;

    void Start(bool isMeadowOpen, bool isWorkDone)
    {
        new SavedGame(folder, () =>
        {
            SceneObject yard = new("Yard", at: new(Yard, 0, 0));
            SceneObject meadow = new("Meadow", at: new(Meadow, 0, 0));
            SceneObject works = new("Works", at: new(Works, 0, 0));
            SceneObject road = new("Road", at: new(Road, 0, 0));
            var root = new PlayerRoot { playerConfig = new() };
            var saves = new Player_Saves();
            var step = new ConditionValidator();
            if (isWorkDone)
                step.conditionArray.SetDone();
            hero = new SceneObject("Hero", at: new(-5, 0, 0)) { root, saves };
            var manager = new Player_SpawnManager
            {
                exitExpeditionPoint = road.transform, zonePoints = [new() { points = [yard.transform] }]
            };
            return
            [
                yard, meadow, works, road, hero,
                new SceneObject("Spawning") { manager },
                new SceneObject("Meadow Entry")
                {
                    new PlayerSpawnPoint
                    {
                        zonePoint =
                            new() { zone = new ZoneGameplay { IsOpen = isMeadowOpen }, points = [meadow.transform] }
                    },
                },
                new SceneObject("Works Entry")
                {
                    new PlayerSpawnPoint
                    {
                        zonePoint = new()
                        {
                            zone = new ZoneGameplay(), useQuest = true, quest = step, points = [works.transform]
                        }
                    },
                },
                new SceneObject("More Registry") { new DiNodeExternal { references = [root, saves, manager] } },
            ];
        }).Start();
    }

    /// <summary>Each row says where the hero was last, which places are open by then, and where he stands after the
    /// next start.</summary>
    [Theory]
    [InlineData(19, true, true, Works)]
    [InlineData(19, true, false, Meadow)]
    [InlineData(19, false, false, Yard)]
    [InlineData(12, false, true, Works)]
    [InlineData(4, true, true, Yard)]
    public void A_returning_hero_stands_at_the_nearest_open_entrance(float last, bool isMeadowOpen,
        bool isWorkDone, float expected)
    {
        Start(isMeadowOpen, isWorkDone);
        Assert.Equal(-5, hero.transform.Position.X);
        hero.transform.Position = new Vector3(last, 0, 0);
        User.GetData().SaveData();
        Start(isMeadowOpen, isWorkDone);
        Assert.Equal(expected, hero.transform.Position.X);
    }

    [Fact]
    public void A_hero_who_returns_from_a_journey_arrives_by_the_road_only_once()
    {
        Start(false, false);
        Preferences.Set(SceneLoadUtility.ExitSaveKey, (int)WayIn.Entrance);
        User.GetData().SaveData();
        Start(false, false);
        Assert.Equal(Road, hero.transform.Position.X);
        hero.transform.Position = default;
        User.GetData().SaveData();
        Start(false, false);
        Assert.Equal(Yard, hero.transform.Position.X);
    }

    [Fact]
    public void A_hero_who_walks_for_half_a_minute_without_a_pause_counts_as_unattended()
    {
        var attributes = new GameplayAttributes();
        var checker = new AfkChecker();
        stage.Add(new SceneObject("Hero") { attributes, checker });
        attributes.AddTag(GameplayTag.CharacterIsMoving);
        stage.Run(29.9);
        Assert.False(checker.IsAFK());
        stage.Run(0.2);
        Assert.True(checker.IsAFK());
        attributes.RemoveTag(GameplayTag.CharacterIsMoving);
        stage.Frames();
        Assert.False(checker.IsAFK());
    }
}
