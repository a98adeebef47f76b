/*
 * Searches the built village for things that stand wrongly: floating or overlapping objects, gaps
 * and blocked ways, dunes at the walls, plants on building ground, and places that are too close
 * together. Most tests jump to a step of the story, let it run for a second, collect objects by
 * type, model name or path, and expect an empty list of offenders, whose entries tell where to
 * look. Such a list is also empty when nothing was collected, so several tests first assert that
 * there was something to examine. The broad checks are left to Surroundings, which is created
 * after the scene has been set up.
 */
using System.Linq;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Gifts.GoldChest;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Production.Fields;
using Dunefall.Game.Upgrades.Buildings;
using Dunefall.Game.Upgrades.Panels;
using Xunit;

namespace Dunefall.Village.Tests.Buildings;

/// <summary>Walks round the village at a step of the story at each level of the old tree.</summary>
public sealed class SurroundingsTests : InStory
{
    /// <summary>Part of the paths to lent tools, which float over the ground.</summary>
    const string LentTools = "/Offers/";

    /// <summary>Parts of the paths to things into which the hero may walk.</summary>
    static readonly string[] open =
    [
        // The land beyond the walls, which the hero can't enter.
        "/Outskirts/", "/North Road/",
        // Pegs and ropes only mark where a building will stand.
        "/site_",
        // Ribbons hang from a thin pole, and hoops stand over the rows of a bed.
        "/wish_ribbons", "/Ribs",
        // The body of a resource is round, also that of a long trunk. Its ends are the first to break.
        "/Steps/",
        LentTools,
    ];

    [Theory]
    [InlineData("green_sand"), InlineData("vac_bench"), InlineData("peddler"), InlineData("burner_plan"),
        InlineData("heart"), InlineData("rest")]
    public void Nothing_hangs_in_the_air_grows_through_a_thing_lets_the_hero_in_or_holds_him_fast(string step)
    {
        Begin(step);
        stage.Run(1);
        // Created after the step has run for a second, so it examines the village in the state the
        // player would meet.
        var village = new Surroundings();
        // Lent tools are the one exception from the rule that nothing floats. They are taken out
        // here by a part of their path.
        Assert.Empty(village.FindHanging().Where(static one => !one.Contains(LentTools)));
        Assert.Empty(village.FindPlantsInThings());
        // An entry is excused if it contains one of the listed parts anywhere. A new part should
        // therefore be narrow, since it silences the check for everything below it.
        Assert.Empty(village.FindOpen().Where(static one => !open.Any(one.Contains)));
        Assert.Empty(village.FindLowCloth());
        Assert.Empty(village.FindNarrowWays());
        Assert.Empty(village.FindWrongWays());
    }

    [Fact]
    public void Paths_lead_around_everything_that_is_built_while_the_game_runs()
    {
        const int seconds = 60;
        Begin("yard_chest");
        for (int second = 0; second < seconds; second++)
        {
            // Buys a level at each panel that can take one now. Panels that aren't ready, are busy
            // with an upgrade or have reached the highest level are passed over, and the next
            // second gives them another chance.
            foreach (var panel in SceneManager.FindAll<UpgradePanel>())
                if (panel is { IsInit: true, IsProcessUpdate: false, IsMaxLevel: false })
                    panel.DebugBuy();
            stage.Run(1);
        }
        // Makes sure that the purchases have reached each building. Otherwise the search for wrong
        // ways would examine a village that is partly unbuilt.
        Assert.Empty(SceneManager.FindAll<Building>().Where(static one => one.CountBuild == 0));
        Assert.Empty(new Surroundings().FindWrongWays());
    }

    [Fact]
    public void No_two_posts_of_walls_and_gates_stand_in_each_other()
    {
        var posts = SceneManager.FindAll<MeshView>().Where(static one => one.model is "ruin_pillar" or "gate_post")
            .Select(static one => one.transform.Position).ToArray();
        // Compares a post with those before it in the array, so each pair is measured once and no
        // post meets itself. The first has an empty range and passes.
        Assert.Empty(posts.Where((one, i) => posts[..i].Any(other => Vector3.Distance(one, other) < 0.9f)));
    }

    [Fact]
    public void No_post_of_a_wall_is_buried_by_a_dune()
    {
        const float deepMetres = 0.3f;
        Begin("vac_bench");
        stage.Run(1);
        var posts = SceneManager.FindAll<MeshView>().FindAll(static one =>
            one.model == "ruin_pillar" && one.sceneObject.Path.Contains("/Ruined Wall/"));
        // A changed model name or path would leave the list empty and let the next check pass
        // without looking at anything.
        Assert.NotEmpty(posts);
        Assert.Empty(
            from post in posts
            let at = post.transform.Position
            where Ground.Current!.dunes!.HeightAt(at.X, at.Z) > deepMetres
            select at);
    }

    /// <summary>Dunes that reach to the middle of a wall slide out on its other side. Where they end before it, bare
    /// ground shows outside the village.</summary>
    [Fact]
    public void Dunes_end_in_the_walls_and_neither_behind_nor_before_them()
    {
        Start();
        // At 1.2 metres from the middle of a wall there may be a dune, which counts from a height
        // of 0.3. At 0.6 metres such a dune must still be there.
        const float besideMetres = 0.6f, outsideMetres = 1.2f, duneMetres = 0.3f;
        var walls = SceneManager.FindAll<MeshView>().FindAll(static one =>
            one.model.StartsWith("ruin_wall") && one.sceneObject.Path.Contains("/Ruined Wall/"));
        Assert.NotEmpty(walls);
        // Takes five points along each wall. A point is wrong if sand lies in the middle of the
        // wall, or if on one side a dune stops short of it. Heights of 0.5 at 1.2 metres and 0 at
        // 0.6 are reported, while 0.5 and 0.1 pass, and so do 0.2 and 0, as 0.2 is too low to
        // count as a dune.
        Assert.Empty(
            from wall in walls
            from along in (float[])[-1.6f, -0.8f, 0, 0.8f, 1.6f]
            where HeightAt(wall, along, 0) > 0
                || Array.Exists([-1, 1], side => HeightAt(wall, along, side * outsideMetres) > duneMetres
                    && HeightAt(wall, along, side * besideMetres) == 0)
            select wall.transform.Point(new Vector3(along, 0, 0)));

        // Measures in the space of the wall, along it and across it, so walls that are turned in
        // the village need no special case.
        static float HeightAt(MeshView wall, float along, float beside)
        {
            var at = wall.transform.Point(new Vector3(along, 0, beside));
            return Ground.Current!.dunes!.HeightAt(at.X, at.Z);
        }
    }

    [Fact]
    public void No_tree_or_bush_stands_on_the_ground_of_a_future_building()
    {
        const float besideMetres = 0.4f, highMetres = 0.5f;
        Begin("vac_bench");
        stage.Run(1);
        var views = SceneManager.FindAll<MeshView>();
        // Pegs and tools belong to the ground, and what lies in the sand is found before anybody can build there.
        var things = views.FindAll(static one => one.Bounds.Size.Y > highMetres
            && !one.sceneObject.Path.Contains("/Plot/") && !one.sceneObject.Path.StartsWith("World/Sand/"));
        // Compares in the plane and ignores height. The bounds of the floor are widened by 0.4
        // metres on each side, so on a floor 4 metres wide a thing is reported if its origin is
        // less than 2.4 metres from the centre.
        Assert.Empty(
            from floor in views
            where floor.model == "site_floor"
            from thing in things
            let away = thing.transform.Position - floor.Bounds.Center
            where MathF.Abs(away.X) < floor.Bounds.Size.X / 2 + besideMetres
                && MathF.Abs(away.Z) < floor.Bounds.Size.Z / 2 + besideMetres
            select $"{thing.sceneObject.Path} on {floor.sceneObject.Path}");
    }

    [Fact]
    public void No_bush_grows_into_somebody_who_works_or_into_what_the_hero_breaks()
    {
        const float bodyMetres = 0.4f;
        Begin("rest");
        stage.Run(1);
        var bushes = SceneManager.FindAll<MeshView>().FindAll(static one => one.model.StartsWith("bush"));
        // Joins the places where somebody works with the resources that the hero breaks, as both
        // need the same free space around them.
        Component[] places =
            [.. SceneManager.FindAll<SmartActionObject>(), .. SceneManager.FindAll<ExtractableResource>()];
        Assert.NotEmpty(bushes);
        // Clamping a point to the bounds gives the nearest point of the bush, and the point itself
        // if it lies inside. With a bush from X = 1 to 2, a place at 0.7 is 0.3 metres away and
        // too near, and one inside has the distance 0.
        Assert.Empty(
            from bush in bushes
            from place in places
            let at = place.transform.Position
            where Vector3.Distance(at, Vector3.Clamp(at, bush.Bounds.Min, bush.Bounds.Max)) < bodyMetres
            select $"{bush.sceneObject.Path} at {bush.transform.Position} in {place.sceneObject.Path}");
    }

    [Fact]
    public void The_hero_can_walk_up_to_each_plant_of_a_bed()
    {
        const float nearMetres = 0.2f;
        Begin("rest");
        stage.Run(1);
        var plants = SceneManager.FindAll<PlantCell>();
        Assert.NotEmpty(plants);
        // The plants are put on height 0 before the search, so the height of a bed doesn't use up
        // the 0.2 metres within which walkable ground must be found.
        Assert.Empty(plants.Select(static one => one.transform.Position with { Y = 0 })
            .Where(static at => !NavigationWorld.FindNearest(at, out _, nearMetres)));
    }

    [Fact]
    public void No_grass_or_flower_grows_where_a_gold_chest_appears()
    {
        const float chestMetres = 0.7f;
        Begin("rest");
        stage.Run(1);
        var plants = SceneManager.FindAll<MeshView>().FindAll(static one =>
            one.model.StartsWith("grass_") || one.model is "flower_1" or "flower_2");
        var chests = SceneManager.FindAll<GoldChestRV>();
        Assert.NotEmpty(plants);
        Assert.NotEmpty(chests);
        Assert.Empty(
            from chest in chests
            from plant in plants
            where Vector3.Distance(chest.transform.Position, plant.transform.Position) < chestMetres
            select $"{plant.model} in {chest.sceneObject.Path}");
    }

    [Fact]
    public void Places_that_two_people_can_take_at_the_same_time_lie_apart()
    {
        const float apartMetres = 1.5f;
        Begin("rest");
        // Lines that don't belong to a building are left out of the comparison.
        var lines = SceneManager.FindAll<AgentsQueue>().FindAll(static one => one.GetInParents<Building>() is not null);
        Transform[] places =
        [
            .. SceneManager.FindAll<SmartActionObject>().Select(static one => one.transform),
            .. lines.SelectMany(static line => line.QueuePoints),
        ];
        Assert.NotEmpty(places);
        // People who share a bench, a chat or a line belong together.
        Assert.Empty(
            from one in places
            from other in places
            where one.Parent != other.Parent
                && Vector3.Distance(one.Position with { Y = 0 }, other.Position with { Y = 0 }) < apartMetres
            select $"{one.sceneObject.Path} at {one.Position} and {other.sceneObject.Path}");
    }

    [Fact]
    public void No_hen_strolls_into_a_wall_a_house_a_wreck_or_a_flower_bed()
    {
        const float bodyMetres = 0.2f;
        const int minutes = 2;
        Begin("rest");
        stage.Run(1);
        var hens = SceneManager.FindAll<Strolling>();
        Assert.NotEmpty(hens);
        // The ground is in none of these layers. The sphere below, with its centre as high as its
        // radius, touches the ground and would otherwise be found at each step.
        var solid = LayerMask.Of(Layers.Wall, Layers.Item, Layers.Building);
        var beds = SceneManager.FindAll<MeshView>().FindAll(static one => one.model == "flower_bed");
        Assert.NotEmpty(beds);
        // Checks after each of 120 seconds, because a hen that crosses a wall or a bed is in the
        // wrong place only for a while.
        for (int second = 0; second < minutes * 60; second++)
        {
            stage.Run(1);
            // Solid things are found by their colliders. Flower beds are checked by their drawn
            // bounds as well, measured from the nearest point of the box.
            Assert.Empty(
                from hen in hens
                let at = hen.transform.Position
                where PhysicsWorld.IsAnyInSphere(at with { Y = bodyMetres }, bodyMetres, solid)
                    || beds.Exists(bed => Vector3.Distance(at, Vector3.Clamp(at, bed.Bounds.Min, bed.Bounds.Max))
                        < bodyMetres)
                select $"{hen.sceneObject.Path} at {at}");
        }
    }
}
