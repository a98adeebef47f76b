using System.IO;
using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Engine.Storage;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Xunit;

namespace Dunefall.Game.Tests.Core.Save;

public sealed class SaveServiceTests : OnStage
{
    /// <summary>Returns an object that saves the keeper's number under a key.</summary>
    static SceneObject Thing(Keeper keeper, string key = "thing", bool active = true) =>
        new("Thing", active: active) { keeper, new TemplateSaveKeysContainer { keys = { [keeper] = key } } };

    /// <summary>Starts the game with these objects, as a new process would.</summary>
    void Start(params SceneObject[] things) => new SavedGame(folder, () => things).Start();

    static void Save() => User.GetData().SaveData();

    static string? Record(string key) =>
        SaveableExtension.ServiceInstance!.GetSaveData(key, out string? text) ? text : null;

    [Fact]
    public void The_save_is_a_file_that_people_can_read()
    {
        Start(Thing(new Keeper { number = 7 }, "rock 1"));
        User.GetData().AddMoneys(120, MoneyType.SoftCurrency);
        Save();
        Assert.Equal(
            $$"""
            {
              "ScenesSaves": {
                "Home": {
                  "saveVersion": "{{Application.Version}}",
                  "saveDatas": {
                    "rock 1": "{\"number\":7}"
                  }
                }
              },
              "ExternalSaves": {
                "saveVersion": null,
                "saveDatas": {
                  "Cap_value": "120",
                  "nickname": "Player"
                }
              },
              "checksum": "
            """, File.ReadAllText(Path.Combine(folder, "persistent", "Saves", "save_default.json"))[..^11]);
    }

    [Fact]
    public void A_save_that_the_disk_refuses_to_flush_is_not_reported_as_saved()
    {
        Start(Thing(new Keeper()));
        SafeFile.flushToDisk = static _ => throw new IOException("no");
        Save();
        Assert.DoesNotContain("Data saved", stage.Told);
        Assert.Contains("refuses save_default.json", Assert.Single(stage.Problems));
        SafeFile.flushToDisk = static _ => { };
        Save();
        Assert.Contains("Data saved", stage.Told);
    }

    [Fact]
    public void A_save_in_the_preferences_is_read_back_and_an_unreadable_one_is_set_aside()
    {
        void StartWithSettings(Keeper keeper) =>
            new SavedGame(folder, () => [Thing(keeper)]) { method = new PreferencesSave() }.Start();
        StartWithSettings(new Keeper { number = 7 });
        Save();
        Assert.Equal(
            $$"""{"_scenesSaves":{"keyData":["Home"],"valueData":""" +
            $$"""[{"saveVersion":"{{Application.Version}}","saveDatas":""" +
            """{"keyData":["thing"],"valueData":["{\"number\":7}"]}}]},"_externalSaves":""" +
            """{"saveVersion":"","saveDatas":{"keyData":["Cap_value","nickname"],"valueData":["0","Player"]}}}""",
            Preferences.GetText("save_default"));

        var found = new Keeper();
        StartWithSettings(found);
        Assert.Equal(7, found.number);

        Preferences.Set("save_default", "{\"_scenesSaves\":");
        Preferences.Flush();
        StartWithSettings(new Keeper());
        Save();
        Assert.Equal("{\"_scenesSaves\":", Preferences.GetText("save_default.unreadable"));
        Assert.Contains("moved", Assert.Single(stage.Problems));
    }

    [Fact]
    public void Only_an_active_component_that_has_read_its_record_can_overwrite_it()
    {
        Start(
            Thing(new Keeper { number = 1 }, "sleeper"),
            Thing(new Keeper { number = 2 }, "stranger"),
            Thing(new Keeper { number = 3 }, "silent"),
            Thing(new Keeper { number = 4 }, "reader"));
        Save();

        var reader = new Keeper();
        Start(Thing(new Keeper { number = 9 }, "sleeper", active: false),
            Thing(new Keeper { number = 9, loads = false }, "stranger"),
            Thing(new Keeper { number = 9, loads = false }, "newcomer"), Thing(reader, "reader"));
        Assert.Equal(4, reader.number);
        reader.number = 5;
        Save();
        Assert.Equal(["1", "2", "3", "5", "9"],
            new[] { "sleeper", "stranger", "silent", "reader", "newcomer" }.Select(key => Record(key)![10..^1]));
        Assert.Contains("Thing was never loaded and isn't saved", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_component_that_fails_to_save_leaves_the_records_of_others_alone()
    {
        Start(Thing(new Keeper { number = int.MaxValue }, "failing"), Thing(new Keeper { number = -1 }, "silent"),
            Thing(new Keeper { number = 3 }, "last"));
        Save();
        Assert.Equal((null, null, "{\"number\":3}"), (Record("failing"), Record("silent"), Record("last")));
        Assert.Contains("The object can't be saved: ", Assert.Single(stage.Problems));
    }

    [Fact]
    public void Copies_of_a_template_are_saved_separately_if_each_has_a_group()
    {
        static SceneObject Copy(Keeper keeper, string group, bool active = true) =>
            new(group) { new SaveKeysGroup { groupKey = group }, Thing(keeper, active: active) };

        var left = new Keeper { number = 1 };
        var right = new Keeper { number = 2 };
        Start(Copy(left, "left"), Copy(right, "right", active: false));
        right.sceneObject.SetActive(true);
        Save();
        Assert.Equal(("{\"number\":1}", "{\"number\":2}"), (Record("left-thing"), Record("right-thing")));
    }

    [Fact]
    public void A_component_with_an_unreadable_record_keeps_its_defaults()
    {
        Start(Thing(new Keeper { number = 1 }));
        SaveableExtension.ServiceInstance!.SetSaveData("thing", "no record");
        SaveableExtension.ServiceInstance!.ForceSave();
        var keeper = new Keeper { number = 5 };
        Start(Thing(keeper));
        Assert.Equal(5, keeper.number);
        Assert.Contains("\"thing\"", Assert.Single(stage.Problems));
    }

    [Fact]
    public void A_scene_keeps_its_part_of_the_save_after_it_ends_and_a_lock_prevents_changes()
    {
        var keeper = new Keeper { number = 1 };
        Start(Thing(keeper));
        SceneManager.Register(new SceneBlueprint("Away", () => [new SceneObject { new DiNodeExternal() }]));
        Save();
        SaveableExtension.ServiceInstance!.LockSetSaves = true;
        keeper.number = 2;
        User.GetData().AddMoneys(5, MoneyType.SoftCurrency);
        Save();
        Assert.Equal(("{\"number\":1}", 0), (Record("thing"), SaveServicePrefs.GetInt("Cap_value")));
        SceneManager.Load("Away");
        stage.Frames(2);
        User.GetData().SaveData();
        Assert.Equal(5, SaveServicePrefs.GetInt("Cap_value"));
        Assert.True(SaveService.GlobalSave!.Save!.HasSceneSave("Home"));
    }
}
