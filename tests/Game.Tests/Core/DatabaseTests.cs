using Dunefall.Engine.Assets;
using Dunefall.Game.Core.Assets;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class DatabaseTests : OnStage
{
    class Zone : ConfigurationAsset
    {
        public int timesEnabled;
        protected override void OnEnable() => timesEnabled++;
    }

    sealed class DeepZone : Zone;

    [Fact]
    public void Assets_are_found_by_exact_class_and_replaced_until_the_scene_ends()
    {
        Assert.False(RootDatabase.IsValid());
        Assert.Empty(RootDatabase.GetAll<Zone>());

        var deep = new DeepZone { name = "Yard" };
        var yard = new Zone { name = "Yard" };
        var green = new Zone { name = "Green" };
        Resources.Register("Core Configurations/Root Database", () => new Database { data = [deep, yard, green] });
        Assert.Same(yard, RootDatabase.Get<Zone>());
        Assert.Same(green, RootDatabase.Get<Zone>("Green"));
        Assert.Same(deep, RootDatabase.GetRoot()!["Yard"]);
        Assert.Equal((1, 1), (yard.timesEnabled, deep.timesEnabled));

        var drier = new Zone { name = "Green" };
        RootDatabase.SetRuntime(drier);
        Assert.Equal([yard, drier], RootDatabase.GetAll<Zone>());

        SceneManager.Register(new SceneBlueprint("Next", () => []));
        SceneManager.Load("Next");
        stage.Frames();
        Assert.Equal([yard, green], RootDatabase.GetAll<Zone>());
    }

    [Fact]
    public void An_asset_of_another_class_is_refused_as_replacement()
    {
        var entry = new DataReference(new Zone { name = "Yard" });
        var drier = new Zone { name = "Yard" };
        entry.SetRuntimeOverride(drier);
        entry.SetRuntimeOverride(new DeepZone { name = "Yard" });
        Assert.Same(drier, entry.Asset);
        Assert.Contains("is of another type", Assert.Single(stage.Problems));
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void Purchases_are_free_only_while_both_debug_switches_are_on(bool isDebug, bool debugPurchases,
        bool isFree) =>
        Assert.Equal(isFree, new Settings { isDebug = isDebug, debugPurchases = debugPurchases }.DebugIAPBuy);
}
