using Dunefall.Game.Core.Levels;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Tests.Production;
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

    /// <summary>The load on somebody's back and the goods of a shop are piles from which the hero can't take
    /// anything.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_search_leads_to_a_pile_only_if_the_hero_may_take_something_from_it(bool isForHero)
    {
        var pile = Mill.Pile(new(1, 2, 1), "Pile");
        pile.collectableResources = isForHero;
        stage.Add(new SceneObject("World") { new World(), pile.sceneObject });
        pile.GenerateResources(Rock.Stone, 2);
        var found = new List<Place>();
        Sources.Find(Rock.Stone, found);
        Assert.Equal(isForHero, found.Count > 0);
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
