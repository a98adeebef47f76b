using System.IO;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.DevTools;
using Xunit;

namespace Dunefall.Game.Tests.Core.Save;

/// <summary>Tests what happens to a save when the game is updated, or when another save takes its place.</summary>
public sealed class UpdateTests : OnStage
{
    [Theory]
    [InlineData("0.9", true, "", "1.0", false)]
    [InlineData("0.9", true, "", "0.9", true)]
    [InlineData("0.9", true, "0.8 0.9", null, true)]
    [InlineData("0.9", false, "", null, true)]
    [InlineData(null, true, "", null, true)]
    public void An_update_that_asks_for_it_resets_a_scene_once(string? versionBefore, bool asks,
        string fitting, string? rebuilt, bool isKept)
    {
        var game = new SavedGame(folder, () =>
        [
            new SceneObject("Version")
            {
                new KeySetter(),
                new AppVersion(),
                new ProgressResetter
                {
                    resetCurrentWorldProgress = asks, rebuilt = rebuilt is null ? null : new Version(rebuilt),
                    ExceptVersions = [.. fitting.Split(' ')],
                },
            },
        ]);
        game.Start();
        Service.SetSaveData("rock", "broken");
        User.GetData().SaveData();
        Assert.Equal(Application.Version, AppVersion.app_version);
        if (versionBefore is not null)
            Preferences.Set("AppVersion", versionBefore);
        Preferences.Flush();

        game.Start();
        Assert.Equal(isKept, Service.HasSceneKey("rock"));
        Service.SetSaveData("rock", "broken");
        User.GetData().SaveData();
        game.Start();
        Assert.True(Service.HasSceneKey("rock"));
    }

    /// <summary>The player was in another scene when the new version was started for the first time.</summary>
    [Fact]
    public void An_update_also_resets_a_scene_that_is_visited_only_later()
    {
        var game = new SavedGame(folder, static () =>
        [
            new SceneObject("Version")
            {
                new KeySetter(), new AppVersion(), new ProgressResetter { resetCurrentWorldProgress = true }
            },
        ]);
        game.Start();
        Service.SetSaveData("rock", "broken");
        User.GetData().SaveData();
        ByHand.Edit(Path.Combine(folder, "persistent", "Saves", "save_default.json"),
            static save => save.Replace($"\"saveVersion\": \"{Application.Version}\"", "\"saveVersion\": \"0.9\""));
        game.Start();
        Assert.False(Service.HasSceneKey("rock"));
    }

    [Fact]
    public void A_prepared_save_restores_everything_including_the_wallet()
    {
        UISavePresets screen = null!;
        var game = new SavedGame(folder, () =>
        {
            var name = new TextField { label = new Label() };
            var slots = new RectTransform();
            screen = new UISavePresets
            {
                slotsConfig = new SavePresetsConfig(), slotTemplate = slot, presetsPanel = slots, saveFileName = name
            };
            return
            [
                Ui.OnScreen(
                    "Presets",
                    screen,
                    new SceneObject("Slots", transform: slots),
                    Ui.Object("Name", Anchor.Centre, default, default, name, name.label)),
            ];
        });
        game.Start();
        Keep(coins: 10, rock: "whole");
        screen.saveFileName.text = "Morning";
        screen.SaveCurrent();
        screen.SaveCurrent();
        Keep(coins: 5, rock: "broken");

        for (int i = 0; i < 2; i++)
        {
            Assert.Single(SceneManager.FindAll<UISavePresetSlot>()).GetInChildren<Button>()!.Click();
            stage.Frames(2);
            Assert.True(Service.GetSaveData("rock", out string? rock));
            Assert.Equal((10, "whole"), (User.GetData().GetMoneys(), RecordJson.Read<string>(rock)));
            Keep(coins: 7, rock: "broken");
        }
        game.Start();
        Assert.Equal(17, User.GetData().GetMoneys());
        Assert.Equal("Morning", Assert.Single(SceneManager.FindAll<UISavePresetSlot>()).Config.name);
        Assert.Empty(stage.Problems);
    }

    static SaveService Service => SceneManager.Find<SaveService>()!;

    static readonly Template slot = new("Slot", static () =>
    {
        var name = new Label();
        return Ui.Object("", Anchor.Centre, default, default, new UISavePresetSlot { saveName = name }, name,
            new Button());
    });

    static void Keep(int coins, string rock)
    {
        User.GetData().AddMoneys(coins, MoneyType.SoftCurrency);
        Service.SetSaveData("rock", rock);
        User.GetData().SaveData();
    }

    /// <summary>Sets the scene's key in the save, which a scene has to do itself if its progress can be
    /// reset.</summary>
    [ExecutionOrder(-1100)]
    sealed class KeySetter : Component
    {
        protected override void OnCreate() => Service.saveKey = "Home";
    }
}
