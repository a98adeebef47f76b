using System.Linq;
using Dunefall.Content.Items;
using Dunefall.Engine.Animation;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Input;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Levels;
using Dunefall.Game.Interface;
using Dunefall.Game.Interface.Tutorials;
using Dunefall.Game.Production.Food;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests that nothing overlaps the hero and that he never gets stuck.</summary>
public sealed class ElbowRoomTests : InStory
{
    /// <summary>Villagers who work or eat don't move aside, so the hero has to. Villagers who sit on something are out
    /// of his reach.</summary>
    [Fact]
    public void The_hero_cannot_stand_inside_a_busy_villager()
    {
        Begin("tower");
        for (int i = 0; i < 6; i++)
        {
            Live(7);
            foreach (var busy in SceneManager.FindAll<VillagerMind>())
            {
                if (busy.Agent is not { IsActiveAndEnabled: true, updatePosition: false }
                    || busy.transform.Position.Y > 0.1f)
                    continue;
                Go(busy.transform.Position - 0.1f * busy.transform.Forward);
                stage.Run(1);
                Assert.True(MetresFrom(busy.transform.Position) > 0.45f,
                    $"{busy.sceneObject.name} and the hero overlap");
            }
        }
    }

    /// <summary>Somebody who keeps his place stands so near that they touch.</summary>
    [Theory]
    [InlineData("Hero", "Cheer"), InlineData("Hero", "Pump"), InlineData("Hero", "Dance")]
    [InlineData("Mira", "Cheer"), InlineData("Mira", "Drink"), InlineData("Mira", "Eat"), InlineData("Mira", "Wave")]
    public void People_go_on_with_what_they_do_when_others_push_them_aside(string name, string deed)
    {
        Begin("field_gate");
        var place = new Vector3(0, 0, -9);
        var body = Find(name);
        body.Get<BehaviourTree>()?.Enabled = false;
        Go(name == "Hero" ? place : new Vector3(0, 0, -20));
        if (name != "Hero")
            body.Get<NavigationAgent>()!.Warp(place);
        stage.Run(0.5);
        var figure = body.GetInChildren<Animator>()!;
        figure.CrossFade(deed, 0.1f);
        stage.Add(new SceneObject("Stranger", at: body.transform.Position + new Vector3(0.4f, 0, 0))
        {
            new NavigationAgent { updatePosition = false }
        });
        stage.Run(1);
        Assert.InRange(Vector3.Distance(body.transform.Position, place), 0.2f, 1);
        Assert.Equal(deed, figure.Current().Name);
    }

    /// <summary>Nils steps out of a wagon, right where the hero stands beside Hugo.</summary>
    [Fact]
    public void Everybody_makes_way_for_a_villager_who_is_just_being_freed()
    {
        Begin("hugo");
        SceneLoadUtility.LoadScene(SceneNames.Station);
        stage.Run(1);
        var wagon = Find("Wagon Guest").transform.Position;
        var hugo = Find("Hugo");
        hugo.Get<VillagerState>()!.SetActionType(ActionType.FollowPlayer);
        hugo.Get<VillagerMind>()!.Agent.Warp(wagon);
        Go(wagon);
        Bag.Add(Item.Key, 1);
        Panel("Wagon").Buy();
        var nils = Find("Nils");
        stage.RunUntil(() => nils.IsActive);
        stage.Run(1);
        Assert.Equal(ActionType.NeedHelp, nils.Get<VillagerState>()!.Action);
        Assert.InRange(MetresFrom(nils.transform.Position), 0.8f, 2);
        Assert.InRange(Vector3.Distance(hugo.transform.Position, nils.transform.Position), 0.8f, 2.5f);
    }

    [Fact]
    public void A_gate_opens_away_from_the_hero()
    {
        Begin("field_gate");
        BeRich();
        Go(new Vector3(16.2f, 0, -8.2f));
        stage.Run(1);
        var leaves = Find("Field Gate").transform.Children.ToArray()
            .Where(static one => one.sceneObject.name == "Leaf").ToArray();
        Panel("Field Gate").Buy();
        CheckDistance(6, () => leaves.Min(leaf => Enumerable.Range(0, 17)
            .Min(i => MetresFrom(leaf.Children[0].Point(new Vector3(i / 10f, 0, 0))))));
    }

    /// <summary>Ground, or a thing that stands on it, has appeared under the hero.</summary>
    [Theory]
    [InlineData(Layers.Floor, 0.4f), InlineData(Layers.Floor, 1.5f), InlineData(Layers.Wall, 0.7f),
        InlineData(Layers.Item, 0.7f)]
    public void A_hero_who_stands_on_a_thing_can_get_down_again(int layer, float height)
    {
        Start();
        var place = new Vector3(0, 0, -26);
        stage.Add(new SceneObject("Block", place, layer: layer)
        {
            new BoxCollider { size = new Vector3(2, height, 2), center = new Vector3(0, height / 2, 0) }
        });
        Go(place with { Y = height + 0.02f });
        Steer(new Vector2(0, -1), seconds: 2);
        stage.Run(0.5);
        Assert.InRange(player.Hero.transform.Position.Y, -0.1f, 0.1f);
    }

    /// <summary>The hero leaves past the pot, between the pot and the oven, or along the counter. At the feast he rides
    /// his wheel.</summary>
    [Theory]
    [InlineData("soup", -1, -1), InlineData("soup", 0, -1), InlineData("soup", 1, -1), InlineData("soup", 1, 0)]
    [InlineData("feast", -1, -1), InlineData("feast", 0, -1), InlineData("feast", 1, -1), InlineData("feast", 1, 0)]
    public void The_hero_can_leave_the_stove_in_every_free_direction(string step, float x, float z)
    {
        Begin(step);
        if (step == "feast")
            Bag.Add(Lent.Monowheel, 1);
        Pile("Kitchen In").RemoveAllResources();
        var stove = SceneManager.Find<Kitchen>()!.CookSlot.Position;
        Go(stove);
        stage.Run(1);
        Steer(Vector2.Normalize(new Vector2(x, z)), seconds: 1.2);
        Assert.InRange(MetresFrom(stove), 2.1f, 7.2f);
    }

    /// <summary>The nooks lie between a buried villager and the ring of a young tree, between such a ring and the wall
    /// behind it, and between a gatepost and what stands beside it. Outside the village gate, the way round the post
    /// leads off the edge of the world.</summary>
    [Theory]
    [InlineData("water_pump", 9, 12.65f, -1, 0), InlineData("works_sand", 18.3f, 9.9f, 0, -1),
        InlineData("works_sand", -19.8f, -11.2f, 1, 0), InlineData("stall", 1.2f, -29.8f, 1, 0),
        InlineData("stall", 17.6f, -6, 0, 1)]
    public void The_hero_can_walk_out_of_a_narrow_nook(string step, float x, float z, float east, float north)
    {
        Begin(step);
        var nook = new Vector3(x, 0, z);
        Go(nook);
        Steer(new Vector2(east, north), seconds: 2);
        Assert.InRange(MetresFrom(nook), 1.3f, 10);
    }

    /// <summary>Sand remains beside the hero where he faces the lamp, out of reach of his vacuum.</summary>
    [Fact]
    public void The_hero_can_dig_his_way_around_a_lamp_in_the_sand()
    {
        Begin("yard_sand");
        stage.Clock.framesPerSecond = 10;
        Go(new Vector3(-5, 0, -15.85f));
        Steer(Vector2.UnitX, seconds: 5);
        Assert.InRange(player.Hero.transform.Position.X, 0, 15);
    }

    [Fact]
    public void A_hint_to_let_go_appears_when_the_player_steers_the_hero_against_a_boulder()
    {
        Begin("boulders");
        Go(Find("Path Boulders").transform.Position + new Vector3(0, 0, -2.5f));
        var hand = UIManager.GetModule<ClickHandTutor>("Letting Go")!;
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.8);
        Assert.False(hand.sceneObject.IsActive);
        stage.RunUntil(() => hand.sceneObject.IsActive, seconds: 2);
        Touches.Script.Steer(Vector2.Zero);
        stage.RunUntil(() => !hand.sceneObject.IsActive, seconds: 1);
    }

    void Steer(Vector2 direction, double seconds)
    {
        Touches.Script.Steer(direction);
        stage.Run(seconds);
        Touches.Script.Steer(Vector2.Zero);
    }

    void CheckDistance(double seconds, Func<float> distance)
    {
        float leastMetres = float.MaxValue;
        for (int i = 0; i < seconds * 20; i++)
        {
            stage.Run(0.05);
            leastMetres = MathF.Min(leastMetres, distance());
        }
        Assert.True(leastMetres > 0.4f, $"the gate comes as close as {leastMetres:0.0} m");
    }

    float MetresFrom(Vector3 place) =>
        Vector3.Distance(place with { Y = 0 }, player.Hero.transform.Position with { Y = 0 });
}
