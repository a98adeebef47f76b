using System;
using System.IO;
using System.Linq;
using Dunefall.Content.Home;
using Dunefall.Content.Quests;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Villagers.Life;
using Dunefall.Testing;
using Xunit;

namespace Dunefall.Content.Tests;

/// What helps those who build the game.
public sealed class WorkshopTests : IDisposable
{
    readonly Stage stage = new();
    readonly string folder = Directory.CreateTempSubdirectory("dunefall").FullName;

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// Once forward in a new game, and back again from there.
    [Fact]
    public void A_developer_comes_to_any_step_of_the_story_with_all_done_that_lies_before_it()
    {
        Launch.Begin(folder, HomeScene.Name, isDebug: true, step: "stall");
        Arrive("stall");
        Assert.Equal(["Bram", "Joss", "Mira", "Tilda"], from one in SceneManager.FindAll<VillagerState>() where one.Action >= ActionType.SettleInVillage orderby one.sceneObject.name select one.sceneObject.name);
        StoryJump.To("mira");
        Arrive("mira");
        Assert.DoesNotContain(SceneManager.FindAll<VillagerState>(), static one => one.Action >= ActionType.SettleInVillage);
        Assert.True(stage.Problems.Count == 0, string.Join("\n", stage.Problems));
    }

    void Arrive(string step)
    {
        stage.RunUntil(static () => Launch.IsWorldSeen, seconds: 20);
        Assert.Equal(step, DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.sceneObject.name);
        Assert.Equal(VillageStory.Line.Steps.TakeWhile(one => one.Key != step).Sum(static one => one.gems), User.GetData().GetMoneys(moneyType: MoneyType.HardCurrency));
        Assert.True(User.GetInput().inputEnabled);
    }
}
