using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Content.Journeys;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Interface;
using Dunefall.Engine.Models;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Crafting;
using Dunefall.Game.Interface;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Riding;
using Dunefall.Game.Player.Sand;
using Dunefall.Game.Player.ShowMeHow;
using Dunefall.Game.Player.View;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Quests.Hints;
using Dunefall.Game.Quests.Panel;
using Dunefall.Game.Quests.Steps;
using Dunefall.Game.Upgrades.Rooms;
using Xunit;

namespace Dunefall.Screens.Tests;

/// <summary>Tests the line on the ground and the camera flight that lead the player to the goal of the current
/// step.</summary>
public sealed class GuideLineTests : InStory
{
    const int FullVacuum = 1000;
    const float KneeMetres = 0.5f;

    static NavmeshArrow Line => SceneManager.Find<NavmeshArrow>()!;

    static Guide.Voice? Heard => SceneManager.Find<Guide>()!.Heard;

    static bool LeadsTo(Vector3 place) =>
        Line is { Enabled: true, lineRenderer.points: [.., var end] }
            && Vector3.Distance(end with { Y = 0 }, place with { Y = 0 }) < 4;

    /// <summary>The hero can pay for the tree. Beside it he needs no line, and from far away the line leads to the
    /// tree, not to the sieve.</summary>
    [Theory]
    [InlineData(-3, false), InlineData(-20, true)]
    public void The_line_does_not_lead_a_hero_with_a_full_vacuum_away_from_a_price_that_he_can_pay(
        float south, bool isLed)
    {
        Begin("tree_1");
        BeRich();
        var tree = Find("Tree of Life").transform.Position;
        Go(tree + new Vector3(0, 0, -3));
        stage.Run(2);
        Bag.Add(Item.Sand, FullVacuum);
        stage.Run(2);
        Go(tree + new Vector3(0, 0, south));
        stage.Run(3);
        Assert.Equal((isLed, isLed), (Line.Enabled, LeadsTo(tree)));
    }

    [Fact]
    public void The_line_to_the_sieve_stays_until_the_vacuum_has_much_room_again()
    {
        Begin("green_sand");
        var sieve = Find("Sieve").transform.Position;
        var vacuum = player.Hero.GetInChildren<Player_DiggingSand>()!;
        stage.RunUntil(() => Line.Enabled && !LeadsTo(sieve), seconds: 8);
        while (vacuum.HasFreeSpace())
            Bag.Add(Item.Sand, 1);
        stage.RunUntil(() => LeadsTo(sieve), seconds: 3);
        Bag.Remove(Item.Sand, 1);
        stage.Run(3);
        Assert.True(LeadsTo(sieve));
        Bag.Remove(Item.Sand, Bag.GetAmount(Item.Sand) / 2);
        stage.RunUntil(() => !LeadsTo(sieve), seconds: 3);
    }

    /// <summary>The hero can't dig through the dune before he has emptied his vacuum at the sieve. Room for a single
    /// grain isn't enough.</summary>
    [Fact]
    public void The_line_leads_a_hero_with_a_full_vacuum_to_the_sieve_if_sand_blocks_the_way_to_his_goal()
    {
        Begin("house_a");
        BeRich();
        var house = Panel("House A").transform.Position;
        stage.Add(new SceneObject("Dune", house)
        {
            new NavigationObstacle { area = GroundKinds.Sand, size = new Vector3(9, 3, 9) }
        });
        stage.RunUntil(() => LeadsTo(house), seconds: 5);
        while (player.Hero.GetInChildren<Player_DiggingSand>()!.HasFreeSpace())
            Bag.Add(Item.Sand, 1);
        stage.RunUntil(() => LeadsTo(Find("Sieve").transform.Position), seconds: 4);
        Bag.Remove(Item.Sand, 1);
        stage.Run(2);
        Assert.True(LeadsTo(Find("Sieve").transform.Position));
        Bag.Remove(Item.Sand, Bag.GetAmount(Item.Sand));
        stage.RunUntil(() => LeadsTo(house), seconds: 2);
    }

    /// <summary>The tomato bed costs 18 panes of glass, and sand may block the way to it. The hero may have the glass
    /// already.</summary>
    [Theory]
    [InlineData(true, false, "Glassworks"), InlineData(true, true, "Sieve"), InlineData(false, false, "Glassworks")]
    public void The_line_leads_a_hero_with_a_full_vacuum_to_the_glassworks_if_it_has_to_make_glass(bool isBarred,
        bool hasGlass, string machine)
    {
        Begin("tomato_bed");
        BeRich();
        if (!hasGlass)
            Bag.Remove(Item.Glass, Bag.GetAmount(Item.Glass));
        Pile("Glassworks In").RemoveAllResources();
        if (isBarred)
            stage.Add(new SceneObject("Dune", Panel("Tomato Bed A").transform.Position)
            {
                new NavigationObstacle { area = GroundKinds.Sand, size = new Vector3(9, 3, 9) }
            });
        Go(new Vector3(-6, 0, -15));
        Bag.Add(Item.Sand, FullVacuum);
        stage.RunUntil(() => LeadsTo(Pile(machine + " In").Spot.Spot), seconds: 5);
        Assert.True(Find(machine).Get<Blinking>()!.Enabled);
        Go(Line.lineRenderer.points[^1] with { Y = 0 });
        stage.RunUntil(() => Bag.GetAmount(Item.Sand) < FullVacuum, seconds: 2);
    }

    /// <summary>A dune of this length, in metres, lies across the way to the goal.</summary>
    [Theory]
    [InlineData(4, false), InlineData(24, true)]
    public void The_line_leads_through_sand_if_the_way_round_it_is_much_longer(float length, bool isThrough)
    {
        Begin("house_a");
        BeRich();
        var house = Panel("House A").transform.Position;
        stage.Add(new SceneObject("Dune", house + new Vector3(6, 0, 0))
        {
            new NavigationObstacle { area = GroundKinds.Sand, size = new Vector3(2, 3, length) }
        });
        Go(house + new Vector3(12, 0, 0));
        stage.RunUntil(() => LeadsTo(house), seconds: 5);
        float aside = Line.lineRenderer.points.Max(point => MathF.Abs(point.Z - house.Z));
        Assert.Equal(isThrough, aside < 1);
    }

    /// <summary>The hero can't dig, because his vacuum is full. A ring of dunes surrounds him, with a gap in the north
    /// that is hardly wider than he is. The nearest open ground lies behind the small dune in the south.</summary>
    [Fact]
    public void The_line_leads_out_of_a_nook_where_the_hero_fits_through()
    {
        const float ring = 3, chest = 0.8f, slimmer = 0.35f;
        var middle = new Vector3(26.9f, 0, 0.1f);
        ReadOnlySpan<float> radii = [2, 2.1f, 0, 2.1f, 2, 2, 1.1f, 2];
        var dunes = new (Vector3, float)[radii.Length];
        for (int i = 0; i < dunes.Length; i++)
        {
            var (north, east) = MathF.SinCos(MathF.Tau * i / dunes.Length);
            dunes[i] = (middle + new Vector3(east, 0, north) * ring, radii[i]);
        }
        Begin("field_sand");
        Leave(Find("Sand Field"), dunes);
        Bag.Add(Item.Sand, FullVacuum);
        Go(middle + new Vector3(0, 0, -1.2f));
        stage.RunUntil(static () => Line is { Enabled: true, lineRenderer.points.Count: > 0 }, seconds: 5);
        var points = Line.lineRenderer.points;
        Assert.True(Vector3.Distance(points[0], player.Hero.transform.Position) < 0.5f, $"it begins at {points[0]}");
        Assert.DoesNotContain(points, static point => PhysicsWorld.IsAnyInSphere(point with { Y = chest }, slimmer,
            LayerMask.Of(Layers.Floor, Layers.Wall, Layers.Building)));
    }

    /// <summary>Gaps up to eight metres deep lie between the walls of the new quarter and its dunes.</summary>
    [Theory]
    [InlineData("house_b"), InlineData("heights_sand")]
    public void A_way_leads_out_of_every_gap_into_which_the_hero_can_walk(string step)
    {
        const float slim = 0.41f, knee = 0.65f, deep = 5, paceMetres = 0.2f;
        var solid = LayerMask.Of(Layers.Default, Layers.Floor, Layers.Wall, Layers.Building, Layers.Item);
        var floor = LayerMask.Of(Layers.Floor);
        uint open = GroundKinds.Through(0);
        Begin(step);
        stage.Run(1);
        var home = player.Hero.transform.Position;
        HashSet<(int x, int z)> reached = [(0, 0)];
        Queue<(int x, int z)> next = new(reached);
        var shut = new List<Vector3>();
        while (next.TryDequeue(out var one))
        {
            var place = home + new Vector3(one.x, 0, one.z) * paceMetres;
            if (PhysicsWorld.IsAnyInSphere(place + new Vector3(0, knee, 0), slim, solid)
                || !PhysicsWorld.Raycast(place + Vector3.UnitY, -Vector3.UnitY, out _, deep, floor))
                continue;
            if (!NavigationWorld.FindStart(place, home, paceMetres, out _, open)
                && Nook.FindWayOut(place, home, open) is null)
                shut.Add(place);
            foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)])
                if (reached.Add((one.x + x, one.z + z)))
                    next.Enqueue((one.x + x, one.z + z));
        }
        Assert.Empty(shut);
    }

    [Fact]
    public void The_way_to_sand_is_measured_to_its_edge_also_while_somebody_digs_there()
    {
        Begin("east_sand");
        var field = Find("Sand East");
        Go(new Vector3(-5, 0, -8));
        stage.Run(2);
        for (int rows = 20; rows <= 40; rows += 20)
        {
            Array.Clear(field.Get<SandSurface>()!.Heights, 0, rows * SandSurface.Cells);
            field.Get<SandPlane>()!.RecalculateCpuInfoOfHeightMap();
            stage.Run(0.2);
        }
        var sand = field.Get<SandPlaneGameplay>()!.FindPlace(player.Hero.transform.Position)!.Value;
        float away = Vector3.Distance(sand.Spot, player.Hero.transform.Position);
        Assert.True(Line.Way.Measure(sand) > away - 3, $"{Line.Way.Measure(sand)} m to sand that is {away} m away");
    }

    /// <summary>Two heaps are left of the field. In the first case, one of them is a step away, but Bram's rubble
    /// stands between it and the hero.</summary>
    [Theory]
    [InlineData(10, 12.9f, false), InlineData(-5, -8, true)]
    public void The_line_to_a_sand_field_ends_a_metre_behind_the_edge_of_the_sand(float x, float z, bool isLed)
    {
        Begin("east_sand");
        var field = Find("Sand East");
        Leave(field, (new(8.8f, 0, 9.7f), 2.4f), (new(14, 0, -1), 2.4f));
        Go(new Vector3(x, 0, z));
        stage.Run(2);
        Assert.Equal(isLed, Line.Enabled);
        Assert.InRange(Line.lineRenderer.points.Count(field.Get<SandPlaneGameplay>()!.IsSandAround),
            isLed ? 1 : 0, isLed ? 9 : 0);
    }

    /// <summary>The tree costs 35 planks. 10 pieces of wood make 7 of them.</summary>
    [Theory]
    [InlineData(10, false), InlineData(40, false), InlineData(50, true)]
    public void The_line_leads_to_the_craft_table_once_the_hero_has_enough_for_all_that_is_missing(int wood,
        bool isAtTable)
    {
        Begin("tree_2");
        BeRich();
        RemoveFinds(Item.Plank);
        Bag.Remove(Item.Plank, Bag.GetAmount(Item.Plank));
        Bag.Remove(Item.Wood, Bag.GetAmount(Item.Wood));
        Bag.Add(Item.Wood, wood);
        Go(Panel("Tree of Life").transform.Position);
        stage.Run(6);
        Go(new Vector3(0, 0, -22));
        stage.RunUntil(static () => Line.Enabled, seconds: 3);
        stage.Run(0.5);
        Assert.Equal((isAtTable, !isAtTable),
            (LeadsTo(SceneManager.Find<CraftTable>()!.place.transform.Position), LeadsToSourceOf(Item.Wood)));
    }

    /// <summary>Gears are only found on journeys, and coins lie at home.</summary>
    [Fact]
    public void The_line_leads_to_the_next_missing_thing_if_the_first_one_cannot_be_had()
    {
        Begin("bike");
        BeRich();
        Bag.Remove(Item.Gear, Bag.GetAmount(Item.Gear));
        Bag.Remove(Item.Coin, Bag.GetAmount(Item.Coin));
        Fill("House A Coins", Item.Coin);
        Go(Panel("Bike Workshop").transform.Position + new Vector3(0, 0, -1));
        stage.RunUntil(static () => Line.Enabled && LeadsToSourceOf(Item.Coin), seconds: 8);
    }

    /// <summary>The nearest sand lies under an iron wreck.</summary>
    [Fact]
    public void The_line_to_a_sand_field_leads_to_sand_that_the_hero_can_touch()
    {
        Begin("heights_sand");
        var wreck = new Vector3(-13.5f, 0, 26);
        Leave(Find("Sand Heights"), (wreck, 1), (new(6, 0, 24), 7));
        Go(wreck + new Vector3(3, 0, 0));
        stage.RunUntil(static () => LeadsTo(new(-1, 0, 24)), seconds: 5);
    }

    /// <summary>The story leads the hero elsewhere before and after.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_line_leads_to_what_the_player_has_asked_for_until_he_has_it(bool walks)
    {
        Begin("tree_1");
        BeRich();
        var tree = Find("Tree of Life").transform.Position;
        stage.RunUntil(() => LeadsTo(tree), seconds: 12);
        Ask(Item.Stone);
        stage.Run(1);
        Assert.True(LeadsToSourceOf(Item.Stone), $"the line ends at {Line.lineRenderer.points.LastOrDefault()}");
        if (walks)
            Go(Line.lineRenderer.points[^1] with { Y = 0 });
        else
            Bag.Add(Item.Stone, 1);
        stage.RunUntil(() => LeadsTo(tree), seconds: 8);
    }

    /// <summary>The player has asked for a place out of curiosity and goes on with the story, or with something
    /// else.</summary>
    [Theory]
    [InlineData("to the story's goal"), InlineData("up and down"), InlineData("away")]
    public void The_line_to_what_the_player_has_asked_for_ends_when_he_goes_elsewhere(string way)
    {
        Begin("tree_1");
        BeRich();
        var tree = Find("Tree of Life").transform.Position;
        var start = tree + new Vector3(-3, 0, -12);
        Go(start);
        Ask(Item.Stone);
        stage.Run(5);
        Assert.Equal(Guide.Voice.Player, Heard);
        var away = Vector3.Normalize((start - Line.lineRenderer.points[^1]) with { Y = 0 });
        for (int i = 1; i <= 30 && Heard == Guide.Voice.Player; i++)
            Go(way switch
            {
                "up and down" => start + i % 2 * 3 * away,
                "away" => start + i * away,
                _ => Vector3.Lerp(start, tree + new Vector3(0, 0, -3), MathF.Min(1, i / 10f)),
            });
        stage.Run(0.5);
        Assert.NotEqual(Guide.Voice.Player, Heard);
    }

    /// <summary>The hero keeps to the line, round walls and past the goal of the story.</summary>
    [Theory]
    [InlineData("tree_1", "Stone"), InlineData("tree_4", "Corn"), InlineData("tree_4", "Iron")]
    public void The_line_to_what_the_player_has_asked_for_stays_while_he_follows_it(string step, string item)
    {
        Begin(step);
        BeRich();
        Go(Find("Tree of Life").transform.Position + new Vector3(0, 0, -4));
        var sought = (CommonItem)Item.Root.GetItem(item)!;
        Ask(sought);
        stage.Run(1);
        var place = Line.lineRenderer.points[^1];
        for (int i = 0; i < 300 && Line.Enabled && Heard == Guide.Voice.Player; i++)
        {
            var next = Line.lineRenderer.points[Math.Min(Line.lineRenderer.points.Count - 1, 9)];
            var offset = next - player.Hero.transform.Position;
            Touches.Script.Steer(Vector2.Normalize(new(offset.X, offset.Z)));
            stage.Run(0.2);
        }
        Touches.Script.Steer(default);
        float left = Vector3.Distance(player.Hero.transform.Position, place);
        Assert.True(left < 3, $"the line ended {left} m before it");
    }

    /// <summary>The only iron lies behind the trunks of a closed quarter.</summary>
    [Fact]
    public void The_line_stays_at_the_steps_goal_if_the_player_looks_for_something_that_he_cannot_reach()
    {
        Begin("west_sand");
        stage.RunUntil(static () => Line.Enabled && Heard == Guide.Voice.Story, seconds: 12);
        Ask(Item.Iron);
        stage.Run(1);
        Assert.Equal((true, Guide.Voice.Story), (Line.Enabled, Heard));
    }

    /// <summary>The hero stands this many metres from the tree. In the second case he sees it, and in the third he
    /// can't pay for it yet.</summary>
    [Theory]
    [InlineData(20, true), InlineData(7, true), InlineData(10, false)]
    public void The_line_returns_to_the_steps_goal_when_the_player_presses_the_steps_card(float south, bool isRich)
    {
        Begin("tree_1");
        if (isRich)
            BeRich();
        var tree = Find("Tree of Life").transform.Position;
        Go(tree + new Vector3(0, 0, -3));
        stage.Run(4);
        Go(tree + new Vector3(0, 0, -south));
        Ask(Item.Stone);
        stage.Run(1);
        Assert.Equal(Guide.Voice.Player, Heard);
        UIManager.GetModule<UIQuestInfo>()!.smhButton.Click();
        stage.RunUntil(() => LeadsTo(tree), seconds: 1);
    }

    /// <summary>Returns whether the line ends at a place where the hero gets an item.</summary>
    static bool LeadsToSourceOf(CommonItem item)
    {
        var places = new List<Place>();
        Sources.Find(item, places);
        return places.Exists(static one => LeadsTo(one.Spot));
    }

    /// <summary>Leaves only round heaps of a sand field.</summary>
    void Leave(SceneObject field, params (Vector3 middle, float radius)[] heaps)
    {
        var sand = field.Get<SandSurface>()!;
        for (int i = 0; i < sand.Heights.Length; i++)
        {
            var cell = field.transform.Position with { Y = 0 }
                + new Vector3(i % SandSurface.Cells, 0, i / SandSurface.Cells) * SandSurface.CellSize;
            float height = heaps.Max(heap => heap.radius - Vector3.Distance(cell, heap.middle));
            sand.Heights[i] = (ushort)(ushort.MaxValue * Math.Clamp(height, 0, 1));
        }
        field.Get<SandPlane>()!.RecalculateCpuInfoOfHeightMap();
        stage.Run(1);
    }

    /// <summary>Looks for an item and waits until the camera is back at the hero.</summary>
    void Ask(CommonItem item)
    {
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 10);
        Assert.True(player.Hero.Get<Player_FindResources>()!.FindAndFocusResource(item));
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 10);
    }

    /// <summary>The line ends at the same place that the FIND button shows.</summary>
    [Theory]
    [InlineData("vac_bench", "Vacuum Bench", "Wood"), InlineData("field_gate", "Field Gate", "Plank")]
    [InlineData("basin", "Water Basin", "Stone")]
    public void The_line_leads_a_hero_with_a_full_vacuum_to_the_resource_that_his_step_lacks(string step, string goal,
        string missingItem)
    {
        Begin(step);
        BeRich();
        var item = (CommonItem)Item.Root.GetItem(missingItem)!;
        Bag.Remove(item, Bag.GetAmount(item));
        Go(Panel(goal).transform.Position);
        stage.Run(4);
        Bag.Add(Item.Sand, FullVacuum);
        Go(new Vector3(-6, 0, -15));
        stage.RunUntil(static () => Line is { Enabled: true, lineRenderer.points.Count: > 0 }, seconds: 3);
        Assert.True(LeadsToSourceOf(item));
        Assert.False(LeadsTo(Find("Sieve").transform.Position));
    }

    /// <summary>Each goal is less than 8 metres away, so a wide picture shows it.</summary>
    [Theory]
    [InlineData("free_bram", "Bram", 6.5f, 0, 1280, 720, false)]
    [InlineData("free_bram", "Bram", 6.5f, 0, 540, 960, true)]
    [InlineData("peddler", "Peddler In", -6.5f, 0, 540, 960, true)]
    [InlineData("trunks", "Gate Trunks", 3, -5, 1280, 720, true)]
    [InlineData("glassworks", "Glassworks", 7, 0, 1280, 720, true)]
    public void The_line_leads_to_a_near_goal_only_if_that_is_out_of_the_picture_or_behind_a_wall(string step,
        string goal, float east, float north, int width, int height, bool isLed)
    {
        Begin(step);
        BeRich();
        Screen.Resize(width, height);
        var place = Find(goal).transform.Position;
        for (int second = 0; second < 12; second++)
        {
            Go(place + new Vector3(east, 0, north + 0.1f * (second % 2)));
            stage.Run(0.8);
        }
        Assert.Equal((isLed, isLed), (Line.Enabled, LeadsTo(place)));
        // A hero who only stands there is led in any case.
        stage.RunUntil(() => LeadsTo(place), seconds: 4);
    }

    /// <summary>Nothing happens before the hero stands exactly at the spot or reaches the pile. He carries what is
    /// needed there.</summary>
    [Theory]
    [InlineData("water"), InlineData("soup"), InlineData("shop"), InlineData("ride")]
    public void The_line_leads_all_the_way_to_where_the_hero_can_act(string step)
    {
        Begin(step);
        Bag.Add(Item.Corn, 100);
        Bag.Add(Item.Tomato, 100);
        Go(FindGoal() + new Vector3(0, 0, -6));
        stage.RunUntil(static () => Line is { Enabled: true, lineRenderer.points.Count: > 0 }, seconds: 3);
        Go(Line.lineRenderer.points[^1] with { Y = 0 });
        string before = State();
        stage.RunUntil(() => State() != before, seconds: 6);

        string State() => string.Join(' ', player.Has(Item.Corn), player.Has(Item.Tomato),
            player.Hero.Get<Player_Monowheel>()!.IsRiding,
            DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.Progress);
    }

    [Fact]
    public void The_line_to_the_pot_lies_on_top_of_the_kitchens_floor()
    {
        Begin("soup");
        Bag.Add(Item.Corn, 100);
        var kitchen = Find("Kitchen");
        Go(FindGoal());
        stage.RunUntil(() => FindGoal() == kitchen.Get<Kitchen>()!.CookSlot.Position, seconds: 10);
        Go(kitchen.transform.Position + new Vector3(3, 0, -3));
        stage.Run(1);
        var view = kitchen.GetInChildren<MeshView>()!;
        var mesh = Model.Find(view.model).Mesh;
        view.sceneObject.Add(new SceneObject("Solid", layer: Layers.RisingWall)
        {
            new MeshCollider { mesh = new ColliderMesh(mesh.positions, mesh.triangles) }
        });
        int onFloor = 0;
        foreach (var point in Line.lineRenderer.points)
            if (PhysicsWorld.Raycast(point with { Y = KneeMetres }, -Vector3.UnitY, out var hit, KneeMetres,
                LayerMask.Of(Layers.RisingWall)))
            {
                onFloor++;
                Assert.True(hit.Point.Y < point.Y, $"{point} is under {hit.Point}");
            }
        Assert.True(onFloor > 5, $"{onFloor} points lie on the floor");
    }

    [Theory]
    [InlineData("Joss", -29, -9.5f), InlineData("Tilda", -18.5f, 3)]
    public void The_line_leads_to_the_nearer_of_two_goals(string name, float x, float z)
    {
        Begin("free_joss");
        Go(new Vector3(x, 0, z));
        stage.RunUntil(() => LeadsTo(Find(name).transform.Position), seconds: 5);
    }

    /// <summary>The line leads past the price until the player presses the card.</summary>
    [Theory]
    [InlineData("house_a"), InlineData("vacuum_2"), InlineData("plank"), InlineData("stall")]
    public void The_line_leads_to_what_is_missing_unless_the_player_asks_for_the_price(string step)
    {
        Begin(step);
        BeRich();
        var place = FindGoal();
        foreach (var item in (ReadOnlySpan<CommonItem>)[Item.Wood, Item.Stone, Item.Coin, Item.Plank, Item.Glass])
            Bag.Remove(item, Bag.GetAmount(item));
        Go(place + new Vector3(0, 0, -16));
        stage.RunUntil(static () => Line.Enabled && !CameraStaticService.IsBusy, seconds: 12);
        stage.Run(1);
        Assert.Equal((true, false), (Line.Enabled, LeadsTo(place)));
        UIManager.GetModule<UIQuestInfo>()!.smhButton.Click();
        stage.RunUntil(() => LeadsTo(place), seconds: 1);
        Go(place);
        stage.Run(4);
        Go(place + new Vector3(0, 0, -16));
        stage.Run(4);
        Assert.Equal((true, false), (Line.Enabled, LeadsTo(place)));
        BeRich();
        stage.RunUntil(() => LeadsTo(place), seconds: 2);
    }

    /// <summary>The camera reminds a returning player of the price, which he can't pay yet.</summary>
    [Theory]
    [InlineData("basin"), InlineData("house_b"), InlineData("kitchen"), InlineData("tower")]
    public void The_line_still_leads_to_what_is_missing_once_a_returning_player_was_reminded_of_the_price(string step)
    {
        Begin(step);
        foreach (var item in Item.Root.elements.OfType<CommonItem>().ToArray())
            Bag.Remove(item, Bag.GetAmount(item));
        Go(new Vector3(0, 0, -14));
        stage.Run(3);
        Restart();
        stage.Run(4);
        Touches.Script.Steer(new Vector2(-1, 0));
        stage.Run(0.6);
        Touches.Script.Steer(default);
        stage.RunUntil(static () => CameraStaticService.IsRunning, seconds: 15);
        stage.RunUntil(static () => !CameraStaticService.IsBusy, seconds: 15);
        stage.Run(1);
        Assert.Equal(Guide.Voice.Story, SceneManager.Find<Guide>()!.Heard);
    }

    [Fact]
    public void Touching_a_resource_that_the_hero_already_has_shows_where_he_needs_it()
    {
        Begin("house_a");
        BeRich();
        stage.Run(5);
        bool isAsked = false;
        UIManager.GetModule<UIQuestInfo>()!.OnShowTutorial += () => isAsked = true;
        SceneManager.FindAll<UiQuestPanel_CounterPanel_Slot>().First(static one => one.sceneObject.IsActive)
            .Get<Button>()!.Click();
        Assert.True(isAsked);
    }

    /// <summary>The last step has no goal, so its card can't be pressed.</summary>
    [Fact]
    public void Magnifying_glasses_on_the_steps_card_mark_what_shows_the_way()
    {
        Begin("basin");
        Bag.Remove(Item.Stone, Bag.GetAmount(Item.Stone));
        stage.Run(5);
        var stone = SceneManager.FindAll<UiQuestPanel_CounterPanel_Slot>()
            .First(static one => one.resourceIcon.sprite == Item.Stone.icon);
        Assert.Equal((true, true), (IsCardMarked(), stone.searchIcon!.IsActive));
        BeRich();
        stage.Frames(2);
        Assert.Equal((true, false), (IsCardMarked(), stone.searchIcon.IsActive));
        Begin("stay");
        stage.Run(5);
        Assert.False(IsCardMarked());

        static bool IsCardMarked() => UIManager.GetModule<UIQuestInfo>()!.questInfoImage!.IsActive;
    }

    /// <summary>The line and the camera lead to what the hero has to fetch, or to where it belongs if he already
    /// carries it.</summary>
    [Theory]
    [InlineData("corn", "Corn", 0), InlineData("soup", "Corn", 0), InlineData("soup", "Corn", 10)]
    [InlineData("feast", "Corn", 0), InlineData("shop", "Tomato", 0), InlineData("shop", "Tomato", 12)]
    public void The_camera_shows_the_same_place_that_the_line_leads_to(string step, string goods, int carried)
    {
        Begin(step);
        var item = (CommonItem)Item.Root.GetItem(goods)!;
        Bag.Remove(item, Bag.GetAmount(item));
        Bag.Add(item, carried);
        Go(new Vector3(-6, 0, -15));
        stage.RunUntil(
            static () => Line is { Enabled: true, lineRenderer.points.Count: > 0 } && !CameraStaticService.IsBusy,
            seconds: 12);
        var end = Line.lineRenderer.points[^1];
        UIManager.GetModule<UIQuestInfo>()!.smhButton.Click();
        stage.Run(0.2);
        var shown = CameraHandler.GetInstance().mainCameraFollower.target!.Position;
        Assert.True(
            Vector3.Distance(end with { Y = 0 }, shown with { Y = 0 }) < 4,
            $"the line ends at {end}, the camera looks at {shown}");
    }

    [Fact]
    public void No_fence_stands_between_the_end_of_the_line_and_the_sand_with_the_seeds()
    {
        Arrive("Wren");
        var sand = SceneManager.FindAll<SandPlane>(includeInactive: true)
            .Find(static one => one.sceneObject.name == "Hall Sand")!;
        var middle = sand.transform.Position + new Vector3(sand.sizeX / 2f, 0.5f, sand.sizeZ / 2f);
        foreach (var step in SceneManager.FindAll<PathToGoal>(includeInactive: true))
            if (step.target is { } end && (middle - end.Position) with { Y = 0 } is var offset
                && offset.Length() > 0.1f)
                Assert.False(
                    PhysicsWorld.Raycast(end.Position + Vector3.UnitY / 2, Vector3.Normalize(offset), out _,
                        offset.Length(), LayerMask.Of(Layers.Wall)),
                    $"{step.sceneObject.name} ends at {end.Position}");
    }

    /// <summary>At these moments all gates stand open, and everything that appears late is there.</summary>
    [Theory]
    [InlineData("feast"), InlineData("")]
    public void No_walkable_ground_lies_inside_a_thing_that_stops_the_hero(string step)
    {
        if (step != "")
            Begin(step);
        else
        {
            Arrive(visit: "");
            foreach (var door in SceneManager.FindAll<Door>())
                door.OnUpgrade();
        }
        stage.Run(2);
        Assert.Equal("", string.Join("\n", FindThingsOnWalkableGround(halfMetres: 50).Distinct()));
    }

    /// <summary>Three keys lie at the station. The nearest one is fenced in until the hero breaks some iron.</summary>
    [Fact]
    public void The_line_leads_to_the_nearest_key_through_what_the_hero_can_break()
    {
        ProcessState.Reset();
        Arrival.At(Destinations.Station, level: 0, visit: "Heart", stage, folder);
        Go(new Vector3(17, 0, 11));
        stage.RunUntil(() => LeadsTo(Find("Grove Key").transform.Position), seconds: 5);
    }

    /// <summary>Returns the place to which the current step leads the hero.</summary>
    Vector3 FindGoal()
    {
        var places = new List<Place>();
        stage.RunUntil(() =>
        {
            places.Clear();
            DiNodeExternal.Get<ValidatorsSequence>()!.lastActivatedQuest.Get<PathToGoal>()!.FindPlaces(places);
            return places.Count > 0;
        }, seconds: 3);
        return places.Single().Spot;
    }

    void Arrive(string visit)
    {
        ProcessState.Reset();
        Arrival.At(Destinations.Loneranch, level: 0, visit, stage, folder);
    }

    /// <summary>Lists solid things that stand on ground which the path search considers walkable.</summary>
    static IEnumerable<string> FindThingsOnWalkableGround(float halfMetres)
    {
        const float stepMetres = 0.25f;
        const float depthMetres = 0.05f;
        var solid = LayerMask.Of(Layers.Default, Layers.Wall, Layers.Building, Layers.Item);
        var found = new Collider[16];
        for (float x = -halfMetres; x < halfMetres; x += stepMetres)
            for (float z = -halfMetres; z < halfMetres; z += stepMetres)
            {
                var place = new Vector3(x, 0, z);
                int count = PhysicsWorld.OverlapSphere(place + new Vector3(0, 0.9f, 0), depthMetres, found, solid);
                for (int i = 0; i < count; i++)
                    if (found[i] is { isTrigger: false, Body: null } wall
                        && NavigationWorld.FindNearest(place, out _, depthMetres, GroundKinds.Through(0)))
                        yield return $"{wall.sceneObject.Path} at {place}";
            }
    }
}
