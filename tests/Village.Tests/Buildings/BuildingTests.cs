/*
 * Follows buildings from the payment through the planks to the finished house, and checks that
 * level, look and effects survive a restart. Tests of the real village call Go, which fills the
 * bag and moves the hero, then Pay, which buys through the panel named after its owner, and then
 * let the stage run. Tests that need a building of their own describe a Site and pass it to
 * BeginWith, which starts a village containing it. All starts use the same folder, so a Save
 * before the next BeginWith is what carries progress over.
 */
using System.Linq;
using Dunefall.Content.Buildings;
using Dunefall.Content.Home;
using Dunefall.Content.Items;
using Dunefall.Content.Machines;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Models;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Inventory.Equipment;
using Dunefall.Game.Player;
using Dunefall.Game.Production;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Dunefall.Game.Upgrades.Recipes;
using Dunefall.Game.Villagers.Homes;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

public sealed class BuildingTests : InGame
{
    /// <summary>Positions at the tool bench: the bench itself, in front of it where the hero pays for his pickaxe,
    /// farther away, and behind it.</summary>
    static readonly Vector3 benchPlace = new(12, 0, -19);
    static readonly Vector3 paymentPlace = new(12, 0, -21.2f);
    static readonly Vector3 farPlace = new(12, 0, -23);
    /// <summary>
    /// A straight line from paymentPlace to here runs along x = 12 through the bench at z = -19, so
    /// navigation finds it clear or blocked depending on whether the bench stands.
    /// </summary>
    static readonly Vector3 placeBehind = new(12, 0, -17);

    [Fact]
    public void The_tool_bench_rises_behind_planks_and_then_sells_a_pickaxe()
    {
        Go(to: paymentPlace);
        Pay("Tool Bench");
        // After 2.5 s the planks are up but the bench isn't finished, so the way through the site
        // must still be clear. It is blocked only once the building counts as built.
        stage.Run(2.5);
        Assert.NotEmpty(SceneManager.FindAll<BuildingWall>());
        Assert.True(NavigationWorld.IsClear(paymentPlace, placeBehind, out _));
        stage.RunUntil(() => Find<Building>("Tool Bench").CountBuild == 1, seconds: 6);
        // The planks are still there for a moment when the count changes, so they get a second to
        // disappear.
        stage.Run(1);
        Assert.Empty(SceneManager.FindAll<BuildingWall>());
        Assert.False(NavigationWorld.IsClear(paymentPlace, placeBehind, out _));

        Pay("Pickaxe");
        var equipment = DiNodeExternal.Get<CharacterEquipment>()!;
        stage.RunUntil(() => equipment.HasSlot(Tool.Pickaxe), seconds: 3);
        // Tiers count from 0 and panel levels from 1, so the first pickaxe is tier 0 and level 1
        // at the same time.
        Assert.Equal(0, equipment.GetSlot(Tool.Pickaxe)!.TierLevel);
        Assert.Equal(1, Panel("Pickaxe").CurrentLevel);

        Restart();
        Assert.Equal((1, 1, 1),
            (Find<Building>("Tool Bench").CountBuild, Panel("Tool Bench").CurrentLevel, Panel("Pickaxe").CurrentLevel));
        Assert.Empty(stage.Problems);
    }

    /// <summary>
    /// The three times close the game right at the payment, a little later, and well into the work.
    /// In each case the bench must finish by itself after the restart, without a second payment.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(4)]
    public void A_building_site_is_finished_after_the_game_was_closed(double seconds)
    {
        Go(to: paymentPlace);
        Pay("Tool Bench");
        stage.Run(seconds);
        Restart();
        stage.RunUntil(() => Find<Building>("Tool Bench").CountBuild == 1, seconds: 6);
        stage.Run(1);
        // Go hands out 1000 wood and the bench costs 10, so 990 means that the price was taken
        // exactly once and the restart neither returned it nor charged it again.
        Assert.Equal(990, Bag.GetAmount(Item.Wood));
        Assert.True(Find<Building>("Tool Bench").interactZone.IsActive);
        Assert.Empty(SceneManager.FindAll<BuildingWall>());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Different_things_hang_on_the_planks_of_each_house_that_is_being_built()
    {
        var sites = new List<string>();
        foreach (string house in (ReadOnlySpan<string>)["House A", "House B", "House C", "House D", "House E"])
        {
            var fence = Find(house).GetInChildren<ObjectPlacement>()!;
            fence.PlaceObjects();
            var walls = fence.GetAllInChildren<BuildingWall>();
            // PlayDecoration must tell whether there was something to play: true for a plank with
            // a decoration, false for one with None.
            Assert.All(walls, static wall =>
                Assert.Equal(wall.GetTypeDecoration != TypeDecoration.None, wall.PlayDecoration()));
            // The kinds are joined in the order of the planks, so two houses with the same things
            // in a different order still count as different.
            sites.Add(string.Join(" ", walls.Select(static wall => wall.GetTypeDecoration)));
        }
        Assert.Distinct(sites);
        // The first fence must show each kind at least once, None included, so that no kind goes
        // untested above.
        Assert.All(Enum.GetNames<TypeDecoration>(), kind => Assert.Contains(kind, sites[0]));
    }

    /// <summary>
    /// The hero starts in the middle of the site. He is sent out after 0.2, 3 or 8 seconds, and
    /// then steered straight back towards the bench for 2 seconds.
    /// </summary>
    [Theory]
    [InlineData(0.2), InlineData(3), InlineData(8)]
    public void The_hero_can_leave_a_building_site_but_cannot_enter_it_again(double seconds)
    {
        Go(to: benchPlace);
        Pay("Tool Bench");
        stage.Run(seconds);
        player.WalkTo(farPlace, seconds: 3);
        stage.Run(8);
        Touches.Script.Steer(new Vector2(0, 1));
        stage.Run(2);
        // Walking back may take him no farther than z = -19 - 0.7 - 0.4 = -20.1, which is 1.1 m
        // short of the middle of the bench. The lower end, -23, is where he was sent.
        Assert.InRange(player.Hero.transform.Position.Z, farPlace.Z, benchPlace.Z - 0.7f - 0.4f);
    }

    [Theory]
    [InlineData(0, 0), InlineData(1.4f, 0.6f), InlineData(-1.4f, 0.6f), InlineData(0, -0.6f)]
    public void A_hero_who_pays_on_the_building_site_is_moved_to_the_place_for_paying(float x, float z)
    {
        // The rows put him in the middle, at both sides and nearer to the front, so that he has to
        // be moved from different directions.
        Go(to: benchPlace + new Vector3(x, 0, z));
        Pay("Tool Bench");
        stage.Run(1.5);
        var place = Panel("Tool Bench").transform.Position;
        // His height is set to 0, so that only the distance along the ground counts.
        Assert.InRange(Vector3.Distance(player.Hero.transform.Position with { Y = 0 }, place), 0, 0.5f);
    }

    [Fact]
    public void A_building_keeps_its_level_and_look_after_restarts()
    {
        // There are four levels but only three are bought. A start that wrongly went to the last
        // level would show the well instead of house_3.
        var recipe = new UpgradeRecipe { name = "Hut", levels = [Free, Free, Free, Free] };
        var hut = new Site
        {
            Name = "Hut", Panel = UPEnumType.DormA, Price = recipe,
            Looks = ["house_1", "house_2", "house_3", "well"], Size = new(3, 3)
        };
        BeginWith(hut);
        for (int level = 1; level <= 3; level++)
        {
            Panel("Hut").Buy();
            stage.Run(2);
        }
        // The second round saves a village that was itself loaded, so a value that survives only
        // one save and start is noticed.
        for (int start = 0; start < 2; start++)
        {
            Save();
            BeginWith(hut);
            var building = Find<Building>("Hut");
            Assert.Equal((3, 3), (Panel("Hut").CurrentLevel, building.UpgradeItem.Level));
            // Single also shows that the looks of the earlier levels are gone and not merely
            // covered by the new one.
            Assert.Equal("house_3",
                Assert.Single(building.UpgradeItem.parentGraphic!.GetAllInChildren<MeshView>()).model);
        }
    }

    [Fact]
    public void A_larger_basin_is_wider_and_its_water_reaches_the_rim()
    {
        var basin = Find<Building>("Water Basin");
        // Inactive views are included, because the water's surface may be switched off while the
        // basin is dry.
        var views = basin.GetAllInChildren<MeshView>(includeInactive: true);
        var surface = views.Single(static one => one.model == "basin_water");
        float narrower = 0;
        foreach (int level in (ReadOnlySpan<int>)[1, 2])
        {
            basin.upgradeItem.UpLevel(disableAnimation: true);
            stage.Frames();
            float rim = Width(basin.upgradeItem.parentGraphic!.GetInChildren<MeshView>()!);
            // The water has to fill 80 to 90 % of the rim's width: for a rim of 5 m, between 4 and
            // 4.5 m.
            Assert.InRange(Width(surface) / rim, 0.8f, 0.9f);
            // The first round compares with 0, and the second requires at least 0.7 m more than
            // the level before it.
            Assert.True(rim > narrower + 0.7f, $"{narrower} and {rim}");
            narrower = rim;
        }

        // The model's own width is multiplied by the scale of its view, so a surface that is
        // stretched to fit counts as wide as it looks.
        static float Width(MeshView view) => Model.Find(view.model, view).Bounds.Size.X * view.transform.Scale.X;
    }

    [Fact]
    public void A_machine_appears_with_its_building_and_later_levels_have_their_own_message()
    {
        // The first level is sold by the panel "Hut" and the two later ones by "Hut Rooms". Buying
        // the rooms once therefore gives house_2, and twice house_3.
        var hut = new Site
        {
            Name = "Hut", Panel = UPEnumType.DormA, Looks = ["house_1", "house_2", "house_3"], Size = new(3, 3),
            Price = new() { name = "Hut", levels = [Free] },
            Later = new() { name = "Hut Rooms", levels = [Free, Free] },
            Use = static (_, hut) => hut.builtZone.Add(Machine.Sieve.Standing("Hut Mill", 3, 0)),
        };
        BeginWith(hut);
        var mill = Find("Hut Mill");
        // The greeting and the mill are looked up before the purchase, and the same objects are
        // then checked after each level.
        var greeting = Find("Hut").GetInChildren<Celebration>(includeInactive: true)!;
        Assert.False(mill.IsActive);

        Pay("Hut");
        stage.Run(2);
        Assert.Equal("Hut is ready!", greeting.text);
        Assert.True(mill.IsActive && mill.GetInChildren<ResourcesCargo>() is not null);
        for (int level = 2; level <= 3; level++)
        {
            Pay("Hut Rooms");
            stage.Run(2);
            Assert.Equal(("Bigger and better!", $"house_{level}"), (greeting.text, Look()));
        }

        Save();
        BeginWith(hut);
        Assert.True(Find("Hut Mill").IsActive);
        Assert.Equal("house_3", Look());

        static string Look()
        {
            var shape = Find<Building>("Hut").UpgradeItem.parentGraphic!;
            return Assert.Single(shape.GetAllInChildren<MeshView>()).model;
        }
    }

    [Fact]
    public void Watering_the_tree_turns_the_land_green_for_good()
    {
        Go(to: new Vector3(0, 0, -1.8f));
        Pay("Tree of Life");
        // Watering takes the controls away and gives them back. Both changes are awaited in turn,
        // because waiting only for enabled input would succeed at once, before anything had
        // happened.
        stage.RunUntil(static () => !User.GetInput().inputEnabled, seconds: 4);
        stage.RunUntil(static () => User.GetInput().inputEnabled, seconds: 10);
        Assert.Equal(6, GreenRadius, 0.01f);

        Restart();
        // The radius must be there right after the start, without the tree being watered again.
        Assert.Equal(6, GreenRadius, 0.01f);
        Assert.Equal(1, DiNodeExternal.Get<VillageManager>()!.GetTreeLevel());
        Assert.False(SceneManager.Active.FindObject("Stump")!.IsActive);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_hero_waters_the_tree_as_soon_as_the_camera_is_back_from_another_flight()
    {
        Go(to: new Vector3(0, 0, -1.8f));
        // This flight keeps the camera busy for longer than the 5 seconds that follow the payment,
        // so the controls must still be enabled then. Only afterwards may the watering take them
        // away.
        CameraHandler.GetInstance().mainCameraFollower.LookAtTween(Vector3.Zero, null, distance: 20, lookDelay: 8);
        Pay("Tree of Life");
        stage.Run(5);
        Assert.True(User.GetInput().inputEnabled);
        stage.RunUntil(static () => !User.GetInput().inputEnabled, seconds: 7);
        stage.RunUntil(static () => User.GetInput().inputEnabled, seconds: 10);
        // Getting the controls back isn't enough: a tag left behind would still mark the hero as
        // busy.
        Assert.False(
            DiNodeExternal.Get<PlayerRoot>()!.Get<GameplayAttributes>()!.HasTag(GameplayTag.CharacterInAction));
    }

    /// <summary>
    /// Searched anew at each use, because a restart builds another tree with another ring.
    /// </summary>
    static float GreenRadius => SceneManager.Active.FindObject("Tree of Life")!.GetInChildren<GreenRing>()!.innerRadius;

    /// <summary>
    /// Each use makes a new slot, so the levels of a recipe don't share one object.
    /// </summary>
    static RecipeSlot Free => new(new RecipeSlot.Info());

    /// <summary>Restarts the game in a village that also has this building site.</summary>
    void BeginWith(Site site)
    {
        // State from the previous start is cleared first, so that what the next village knows
        // comes from the folder.
        ProcessState.Reset();
        Testing.Village.Enter(folder);
        SceneManager.Register(new SceneBlueprint("Larger Village", () =>
        {
            var scene = HomeScene.Compose();
            // The site is added inside the composed "World" object before the scene is returned,
            // so it is loaded together with the rest of the village, saved progress included.
            scene.Single(static one => one.name == "World").Add(site.Standing(-6, -27));
            return scene;
        }));
        SceneManager.Load("Larger Village");
        stage.Run(0.5);
    }

    /// <summary>Gives the hero plenty of resources and moves him to a place.</summary>
    void Go(Vector3 to)
    {
        // Each call adds another 1000 of each kind, so a test that checks exact amounts may call
        // this only once.
        foreach (var item in (ReadOnlySpan<Game.Inventory.Items.CommonItem>)[Item.Wood, Item.Stone, Item.Coin])
            Bag.Add(item, 1000);
        player.Hero.Get<Rigidbody>()!.Position = to;
        stage.Run(0.5);
    }

    /// <summary>
    /// Nothing is handed out here, so tests that pay a real price call Go first. A Site whose
    /// levels are Free doesn't need it.
    /// </summary>
    static void Pay(string owner) => Panel(owner).Buy();

    static UpgradePanel Panel(string owner) => Find<UpgradePanel>(owner + " Panel");

    static T Find<T>(string name) where T : class => Find(name).Get<T>()!;
}
