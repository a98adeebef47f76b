/*
 * Walks the hero onto the active foot mats of one village and checks that the thing behind each
 * mat responds, then checks that a bought-out bench shows no mat. The first test pairs a piece of
 * a scene path with a predicate and polls that predicate while the stage runs. The predicates read
 * the live scene, and Gives also compares the bag with the total stored in full, so full must be
 * set before Gives is polled.
 */
using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Running;
using Dunefall.Game.Crafting;
using Dunefall.Game.Places;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Village.Tests.Crafting;

public sealed class FootMatTests : InStory
{
    int full;

    [Fact]
    public void On_each_mat_the_hero_can_use_the_thing_before_which_it_lies()
    {
        Begin("house_e");
        foreach (string pile in (string[])["Sieve In", "Glassworks In", "Market Stall In", "Water Basin Water In"])
            Pile(pile).RemoveAllResources();
        Fill("Kitchen In", Item.Corn);
        var mats = Mats;
        List<(string thing, Func<bool> isUsed)> uses =
        [
            ("Sieve", Gives), ("Glassworks", Gives), ("Market Stall", Gives),
            ("Tool Bench", SeesPrice), ("Vacuum Bench", SeesPrice), ("Bike Workshop", SeesPrice),
            ("Craft Table", static () => SceneManager.Find<CraftTable>()!.panel.IsShowed),
            ("Kitchen", Works), ("Water Pump", Works),
        ];
        // The hero fills any other machine.
        foreach (var mat in mats.FindAll(mat => !uses.Exists(one => mat.sceneObject.Path.Contains($"/{one.thing}/"))))
        {
            var machine = mat.GetInParents<ResourcesFactory>();
            Assert.True(machine is not null, $"this test doesn't know how the hero uses {mat.sceneObject.Path}");
            Bag.Add(machine.input.resource, 300);
            uses.Add((machine.sceneObject.name, Gives));
        }
        // Machines without an entry were added above, so the counts differ when a listed thing has
        // no mat or has two.
        Assert.Equal(uses.Count, mats.Count);
        foreach (var (thing, isUsed) in uses)
        {
            Bag.Add(Item.Sand, 300);
            Bag.Add(Item.Wood, 300);
            // A step ends the work at the last thing.
            Touches.Script.Steer(Vector2.UnitX);
            stage.Run(0.3);
            Touches.Script.Steer(default);
            Go(mats.Find(mat => mat.sceneObject.Path.Contains($"/{thing}/"))!.transform.Position);
            // Read after the walk, so only what leaves the bag while he stands here counts as
            // giving.
            full = Held;
            stage.RunUntil(isUsed, seconds: 3);
            if (isUsed != SeesPrice)
                continue;
            stage.Run(1);
            // full still holds the total from his arrival, so a loss during the wait for the price
            // fails here too.
            Assert.False(Gives(), $"a machine takes what the hero wants to pay with at the {thing}");
        }
    }

    [Theory]
    [InlineData("Tool Bench", "Pickaxe"), InlineData("Vacuum Bench", "Vacuum")]
    [InlineData("Bike Workshop", "Bike Workshop Wheels")]
    public void No_mat_lies_where_the_hero_has_bought_everything(string place, string price)
    {
        Begin("house_e");
        Assert.True(HasMat());
        while (!Panel(price).IsMaxLevel)
            Panel(price).SetLevel(Panel(price).CurrentLevel + 1, isUpgrade: true);
        Assert.False(HasMat());
        // The second check covers the mat after a restart, not just its reaction to the upgrade.
        Restart();
        Assert.False(HasMat());

        bool HasMat() => Mats.Exists(mat => mat.sceneObject.Path.Contains($"/{place}/"));
    }

    /// <summary>
    /// Searched anew on each call, so the result follows mats that are switched on or off.
    /// </summary>
    static List<MeshView> Mats => SceneManager.FindAll<MeshView>()
        .FindAll(static one => one is { model: "foot_mat", sceneObject.IsActive: true });

    int Held => Bag.GetSlots().Sum(static one => one.amount);
    bool Gives() => Held < full;
    bool Works() => player.Hero.Get<CharacterSmartActionSystem>()!.ClaimedObject is not null;
    static bool SeesPrice() => SceneManager.FindAll<PanelLook>().Exists(static look => look.IsNear);
}
