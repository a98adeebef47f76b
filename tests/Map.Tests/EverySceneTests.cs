using System.Linq;
using System.Text.Json.Nodes;
using Dunefall.Content;
using Dunefall.Content.Home;
using Dunefall.Engine.Input;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Remote;
using Dunefall.Game.Remote.Tables;
using Xunit;

namespace Dunefall.Map.Tests;

/// <summary>Tests what the player relies on wherever the game starts.</summary>
public sealed class EverySceneTests : OnStage
{
    [Theory]
    [InlineData(HomeScene.Name), InlineData(SceneNames.Map), InlineData(SceneNames.Farm), InlineData(SceneNames.Station)]
    public void A_game_that_starts_in_any_scene_keeps_vibration_off_saves_by_itself_and_reports_money_once(string scene)
    {
        Village.Enter(folder, scene);
        SaveServicePrefs.SetInt("haptic", 0);
        stage.Clock.framesPerSecond = 20;
        stage.Run(2);
        User.GetData().AddMoneys(7, MoneyType.HardCurrency);
        stage.Run(100);
        Assert.Equal(scene, SceneManager.Active.Name);
        Assert.False(HapticDevice.isEnabled);
        Assert.Equal((1, 1), (Count("Auto save complete"), Count("gems earned: 7")));

        int Count(string words) => stage.Told.Count(line => line.Contains(words, StringComparison.Ordinal));
    }

    [Fact]
    public void Developers_can_open_every_scene()
    {
        Launch.Begin(folder, isDebug: true);
        foreach (string scene in SceneList.Names)
        {
            SceneManager.Load(scene);
            stage.Frames(3);
            Assert.Equal(("", scene), (string.Join("\n", stage.Problems), SceneManager.Active.Name));
        }
    }

    /// <summary>The tables also tune the glassworks, which only stand in the village, and on a journey the machine is
    /// built after the tables have been read.</summary>
    [Fact]
    public void Every_table_names_its_misspelled_rows_and_no_other_row()
    {
        Village.Enter(folder);
        stage.Frames();
        var tables = SceneManager.Find<RemoteConfigs>()!.configs;
        foreach (var table in tables)
        {
            JsonNode rows = JsonNode.Parse(table.Export("{}", static rows => rows.AddOrUpdate()))!;
            if (rows["_list"] is JsonArray list)
                list.Add(new JsonObject { ["name"] = "Siev" });
            else
                rows["Siev"] = new JsonObject();
            typeof(PlovexGameConfig).GetField(table.Field)!.SetValue(Plovex.gameConfig, rows.ToJsonString());
        }
        Assert.Equal(Named(tables), ProblemsIn(HomeScene.Name));
        Assert.Equal(Named(tables.Where(static one => one.Field != "factoriesJson")), ProblemsIn(SceneNames.Farm));

        static IEnumerable<string> Named(IEnumerable<RuntimeConfigImporter> tables) =>
            tables.Select(static one => $"{ShippedTables.NameOf(one.Field)}, \"Siev\": nothing has this name");

        IEnumerable<string> ProblemsIn(string scene)
        {
            int before = stage.Problems.Count;
            SceneManager.Load(scene);
            stage.Frames(3);
            return stage.Problems.Skip(before);
        }
    }
}
