/*
 * Runs the ways in which the hero hands over items: piles that take one kind of resource, places
 * that are crafted, and the booster that decides how much goes over at once. Each test builds its
 * own scene on the inherited stage, lets simulated time pass and then reads the amounts. Simulated
 * time matters, because the transfers happen while the stage runs and not when a test sets a
 * property.
 */
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Inventory.Bag;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Giving;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Craftables;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class GivingTests : OnStage
{
    [Fact]
    public void The_hero_fills_a_pile_beside_him_with_the_items_that_it_takes()
    {
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone, Rock.Gem] } };
        var pile = new ResourcesCargo
        {
            maxResources = new Cell(3, 1, 1), save = false, cargoResourceType = Rock.Stone,
            resourcesHolder = new SceneObject("Holder").transform,
        };
        var hero = stage.Add(new SceneObject("Hero", at: new Vector3(9, 0, 0))
        {
            bag,
            new Player_Cargo_Interact { inventory = bag, mask = LayerMask.All, radius = 2 },
        });
        // The two colliders without a pile also lie within the radius of 2, one added before the
        // pile and one after it. They must not keep the hero from finding the pile.
        stage.Add(new SceneObject("Stone", at: new Vector3(0.5f, 0, 0)) { new SphereCollider() });
        stage.Add(new SceneObject("Pile", at: new Vector3(1.5f, 0, 0))
        {
            pile, new SphereCollider(), pile.resourcesHolder.sceneObject
        });
        stage.Add(new SceneObject("Later Stone", at: new Vector3(-0.5f, 0, 0)) { new SphereCollider() });
        bag.Collection.Add(Rock.Stone, 5);
        bag.Collection.Add(Rock.Gem, 5);
        (int, int) After(float seconds)
        {
            stage.Run(seconds);
            return (bag.Collection.GetAmount(Rock.Stone), pile.count);
        }
        // At x = 9 the hero is 7.5 metres from the pile, far beyond his radius of 2.
        Assert.Equal((5, 0), After(1));
        hero.transform.Position = Vector3.Zero;
        pile.playerCanAddResources = false;
        Assert.Equal((5, 0), After(1));
        pile.playerCanAddResources = true;
        // The pile has room for 3 x 1 x 1 = 3 pieces, so 3 of the 5 stones go over and 2 remain.
        // The gems stay, because the pile takes stone.
        Assert.Equal((2, 3), After(3));
        Assert.Equal(5, bag.Collection.GetAmount(Rock.Gem));
    }

    [Fact]
    public void A_place_can_get_all_that_it_needs_without_a_payment()
    {
        var bag = new CharacterInventory { root = new InventoryRoot { elements = [Rock.Stone] } };
        var booster = new Player_DropResourceBooster();
        var place = new CraftableObject
        {
            recipe = new CraftRecipe(new(Rock.Stone, 5), new(Rock.Gem, 3)), needLoadSaves = false
        };
        stage.Add(new SceneObject("Place") { place, new SphereCollider() });
        stage.Add(new SceneObject("Hero", at: new Vector3(1, 0, 0))
        {
            new DiNode { references = [bag, booster] }, bag, booster,
            new Player_CraftableInteract { layerMask = LayerMask.All, ignoreVoxelCount = true },
        });
        bag.Collection.Add(Rock.Stone, 2);
        stage.Run(0.5);
        // The bag holds 2 of the 5 stones and none of the 3 gems, yet the place is complete and
        // the 2 stones are still there.
        Assert.Equal((true, 2), (place.IsCraftComplete, bag.Collection.GetAmount(Rock.Stone)));
    }

    [Fact]
    public void A_hero_who_feeds_one_thing_without_a_pause_hands_over_more_and_more_at_once()
    {
        var booster = stage.Add(new Player_DropResourceBooster());
        // Boosts once a frame without a gap and returns the next amount. The booster keeps its
        // state between calls, so the times add up: thing 1 has been fed for 0.3, 0.5 and 0.9
        // seconds.
        int AfterFeeding(int what, double seconds)
        {
            for (int i = 0; i < seconds * 60; i++)
            {
                booster.Boost(what);
                stage.Frames();
            }
            return booster.GetDropAmount(requiredAmount: 100, availableAmount: 9);
        }
        Assert.Equal(1, AfterFeeding(1, 0.3));
        Assert.Equal(4, AfterFeeding(1, 0.2));
        Assert.Equal(9, AfterFeeding(1, 0.4));
        // Another thing starts again at 1, and a pause of 0.4 seconds ends the growth too.
        Assert.Equal(1, AfterFeeding(2, 0.1));
        Assert.Equal(4, AfterFeeding(2, 0.4));
        stage.Run(0.4);
        Assert.Equal(1, booster.GetMaxAmount());
    }
}
