using Dunefall.Game.Core.Levels;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.ShowMeHow;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class ShowMeHowTests : OnStage
{
    [Fact]
    public void The_nearest_resources_for_an_item_are_found_first_and_limited_to_those_the_tool_can_break()
    {
        ExtractableResource At(float x, int level, string name)
        {
            var rock = Rock.Compose(name: name);
            rock.reqLvl = level;
            rock.sceneObject.transform.Position = new Vector3(x, 0, 0);
            return rock;
        }
        ExtractableResource near = At(2, 3, "Near");
        ExtractableResource far = At(9, 1, "Far");
        ExtractableResource gem = At(1, 1, "Gem");
        gem.element = Rock.Gem;
        stage.Add(new SceneObject("World") { new World(), near.sceneObject, far.sceneObject, gem.sceneObject });
        stage.Run(0.1);
        List<ExtractableResource> With(int? level) =>
            SearchTarget.SearchAllClosestMineResource(default, Rock.Stone, level);
        Assert.Equal([near, far], With(null));
        Assert.Equal([far], With(2));
        Assert.Equal([near, far], With(0));
        far.Strike(100);
        Assert.Equal([near], With(2));
    }

    [Fact]
    public void A_place_that_offers_an_item_is_listed_until_it_is_destroyed()
    {
        var table = new ResourceFinder { mineResources = { Rock.Gem } };
        stage.Add(new SceneObject("Table") { table });
        Assert.Same(table, Assert.Single(ResourceFinder.AllFinders));
        table.AddItem(Rock.Gem);
        Assert.Single(table.mineResources);
        table.sceneObject.Destroy();
        stage.Frames(2);
        Assert.Empty(ResourceFinder.AllFinders);
    }
}
