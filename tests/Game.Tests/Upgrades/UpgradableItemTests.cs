using System.Linq;
using Dunefall.Game.Core.Saving;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Tests.Core.Save;
using Dunefall.Game.Upgrades.Buildings;
using Xunit;

namespace Dunefall.Game.Tests.Upgrades;

public sealed class UpgradableItemTests : OnStage
{
    readonly List<int> reportedLevels = [];

    [Fact]
    public void Each_levels_look_replaces_the_one_before_and_the_last_one_stays()
    {
        var item = House();
        stage.Add(item.sceneObject);
        item.UpLevel(disableAnimation: false);
        item.UpLevel(disableAnimation: false);
        stage.Frames();
        Assert.Equal(["Hut", "House"], Shown(item));
        Assert.Equal(Vector3.Zero, item.parentGraphic!.Children[1].LocalScale);
        stage.Run(0.5);
        Assert.Equal(["House"], Shown(item));
        Assert.Equal(Vector3.One, item.parentGraphic.Children[0].LocalScale);

        item.UpLevel(disableAnimation: true);
        item.UpLevel(disableAnimation: true);
        stage.Frames();
        Assert.Equal(["Tower"], Shown(item));
        Assert.Equal([1, 2, 3, 2], reportedLevels);
        Assert.Contains("Max Level 2", Assert.Single(stage.Problems));

        item.Reset();
        item.UpLevel(disableAnimation: true);
        stage.Frames();
        Assert.Equal(["Hut"], Shown(item));
    }

    [Fact]
    public void Parts_pop_up_one_after_another_and_hidden_parts_stay_hidden()
    {
        var garden = new SceneObject("Garden")
        {
            new SceneObject("Bush"),
            new SceneObject("Secret", active: false),
            new SceneObject("Tree"),
            new SceneObject("Pond"),
        };
        var item = new UpgradableItem
        {
            isDestroyOldLevels = false,
            upgradeLevels = [new()
            {
                typeShow = UpgradeLevel.TypeShow.Childs, levelObject = garden,
                showTime = 0.1f, delayStep = 0.1f, hideTime = 0.15f
            }],
        };
        stage.Add(new SceneObject("Yard") { item, new SceneObject("Looks") { garden } });
        item.UpLevel(disableAnimation: false);
        string[] GrownAfter(double seconds)
        {
            stage.Run(seconds);
            return
            [
                .. garden.transform.Children.ToArray().Where(static one => one.LocalScale != Vector3.Zero
                    && one.sceneObject.IsActive).Select(static one => one.sceneObject.name),
            ];
        }

        Assert.Empty(GrownAfter(0.1));
        Assert.Equal(["Bush"], GrownAfter(0.1));
        Assert.Equal(["Bush", "Tree"], GrownAfter(0.1));
        Assert.Equal(["Bush", "Tree", "Pond"], GrownAfter(0.1));
    }

    [Theory]
    [InlineData(false, 2), InlineData(true, 0)]
    [InlineData(true, 1, "Hut"), InlineData(true, 3, "Tower"), InlineData(true, 4, "Tower")]
    public void A_saved_look_is_the_same_after_a_restart(bool isSave, int levels, params string[] shown)
    {
        UpgradableItem item = null!;
        var game = new SavedGame(folder, () =>
        {
            item = House();
            item.isSave = isSave;
            item.sceneObject.Add(new TemplateSaveKeysContainer { keys = { [item] = "house" } });
            return [item.sceneObject];
        });
        game.Start();
        for (int i = 0; i < levels; i++)
            item.UpLevel(disableAnimation: true);
        User.GetData().SaveData();
        game.Start();
        Assert.Equal(shown, Shown(item));
    }

    UpgradableItem House()
    {
        var looks = new SceneObject("Looks") { new SceneObject("Left over") };
        var item = new UpgradableItem
        {
            parentGraphic = looks.transform, upgradeLevels = [Look("Hut"), Look("House"), Look("Tower")]
        };
        item.onUpgradeAction += reportedLevels.Add;
        _ = new SceneObject("Item") { item, looks };
        return item;
    }

    static UpgradeLevel Look(string name) =>
        new() { isReplaceGraphic = true, levelTemplate = new Template(name, static () => new SceneObject()) };

    static IEnumerable<string> Shown(UpgradableItem item)
    {
        foreach (var look in item.parentGraphic!.Children.ToArray())
            yield return look.sceneObject.name.Replace("(Clone)", "");
    }
}
