using Dunefall.Content.Scenery;
using Dunefall.Engine.Animation;
using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Input;
using Dunefall.Engine.Navigation;
using Dunefall.Game.Motion.Props;
using Dunefall.Game.Villagers.Life;
using Xunit;

namespace Dunefall.Villagers.Tests;

/// <summary>Tests that people step aside before the hero runs into them.</summary>
public sealed class StepAsideTests : InStory
{
    const float RunMetres = 5;
    const float StrollSpeed = 2;

    /// <summary>The hero runs north. Mira stands in his way, or strolls into it with a velocity to the east and to the
    /// north: she walks ahead of him, towards him, or crosses his way. The last places are between the posts of the
    /// village gate.</summary>
    [Theory]
    [InlineData(0, -14, 0, 0), InlineData(0, -14, 0, 2), InlineData(0, -14, 0, -2), InlineData(0, -14, 2, 0),
        InlineData(0, -14, -0.6f, -1.9f)]
    [InlineData(0, -28, 0, 0), InlineData(1.4f, -28, 0, 0), InlineData(-1.4f, -28, 0, -2)]
    public void The_hero_does_not_run_through_villagers(float x, float z, float east, float north)
    {
        Begin("field_gate");
        var place = new Vector3(x, 0, z);
        var offset = new Vector3(east, 0, north);
        var mira = Find("Mira");
        var legs = mira.Get<NavigationAgent>()!;
        mira.Get<BehaviourTree>()!.Enabled = false;
        Go(place - new Vector3(0, 0, RunMetres));
        legs.Warp(place - offset);
        legs.speed = StrollSpeed;
        legs.SetDestination(place + 4 * offset);
        Touches.Script.Steer(Vector2.UnitY);
        float nearest = float.MaxValue;
        stage.RunUntil(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(player.Hero.transform.Position, mira.transform.Position));
            return player.Hero.transform.Position.Z > z + RunMetres;
        }, seconds: 2 * RunMetres / 5 + 0.3);
        Assert.InRange(nearest, 0.65f, 3);
    }

    /// <summary>Mira follows the hero and stands behind him. He turns round and runs at her, a little past her
    /// middle.</summary>
    [Theory]
    [InlineData(1, 0), InlineData(0, -1), InlineData(0.7f, 0.7f)]
    public void The_hero_does_not_run_through_a_friend_who_follows_him(float x, float z)
    {
        var ahead = new Vector3(x, 0, z);
        var friend = BringFriend(new Vector3(0, 0, -14.5f) - 2 * ahead, behind: -2 * ahead);
        Touches.Script.Steer(new(x, z));
        stage.Run(0.9);
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(2);
        float nearest = float.MaxValue;
        for (int i = 0; i < 75; i++)
        {
            var way = friend.transform.Position - player.Hero.transform.Position;
            if (way.Length() > 0.9f && nearest > 0.9f)
                Touches.Script.Steer(Vector2.Normalize(new(way.X - 0.15f * way.Z, way.Z + 0.15f * way.X)));
            stage.Frames();
            nearest = MathF.Min(nearest, Vector3.Distance(player.Hero.transform.Position, friend.transform.Position));
        }
        Assert.InRange(nearest, 0.3f, 3);
    }

    [Theory]
    [InlineData(12, 0.2f), InlineData(30, 0.12f)]
    public void A_friend_does_not_walk_through_a_hero_who_strolls_and_turns_round(int framesPerSecond, float push)
    {
        var friend = BringFriend(new Vector3(-3, 0, -14.5f), behind: new Vector3(-2, 0, 0));
        stage.Clock.framesPerSecond = framesPerSecond;
        Touches.Script.Steer(new Vector2(push, 0));
        stage.Run(4);
        Touches.Script.Steer(new Vector2(-push, 0));
        float nearest = float.MaxValue;
        for (int i = 0; i < 4 * framesPerSecond; i++)
        {
            stage.Frames();
            nearest = MathF.Min(nearest, Vector3.Distance(player.Hero.transform.Position, friend.transform.Position));
        }
        Assert.InRange(nearest, 0.65f, 3);
    }

    /// <summary>Mira goes on with what she does while she steps out of the hero's way.</summary>
    [Theory]
    [InlineData("Sulk"), InlineData("Cheer"), InlineData("Drink")]
    public void Nobody_slides_out_of_the_heros_way_without_a_step(string deed)
    {
        Begin("field_gate");
        var place = new Vector3(0, 0, -14);
        var mira = Find("Mira");
        mira.Get<BehaviourTree>()!.Enabled = false;
        var figure = mira.GetInChildren<Animator>()!;
        SceneObject[] feet = [Foot("foot_l"), Foot("foot_r")];
        Go(new Vector3(0, 0, place.Z - RunMetres));
        mira.Get<NavigationAgent>()!.Warp(place);
        figure.CrossFade(deed, 0);
        Touches.Script.Steer(Vector2.UnitY);
        float widest = 0;
        stage.RunUntil(() =>
        {
            if (mira.Get<NavigationAgent>()!.Velocity != default)
                widest = MathF.Max(widest, MathF.Abs(mira.transform.InversePoint(feet[0].transform.Position).Z
                    - mira.transform.InversePoint(feet[1].transform.Position).Z));
            return player.Hero.transform.Position.Z > place.Z + 1;
        });
        Assert.Equal(deed, figure.Current().Name);
        Assert.InRange(widest, 0.2f, 1);

        SceneObject Foot(string bone)
        {
            var foot = new SceneObject(bone) { new BoneFollower { bone = bone } };
            figure.sceneObject.Add(foot);
            return foot;
        }
    }

    /// <summary>The hero goes straight at Mira, or a little past her middle. The last one only strolls.</summary>
    [Theory]
    [InlineData(0, 1), InlineData(0.2f, 1), InlineData(-0.4f, 1), InlineData(0, 0.15f)]
    public void The_hero_is_led_round_somebody_at_work_without_losing_speed(float aside, float steering)
    {
        Begin("field_gate");
        var place = new Vector3(aside, 0, -14);
        var mira = Find("Mira");
        mira.Get<BehaviourTree>()!.Enabled = false;
        Go(new Vector3(0, 0, place.Z - RunMetres));
        mira.Get<NavigationAgent>()!.Warp(place);
        mira.Get<NavigationAgent>()!.updatePosition = false;
        Touches.Script.Steer(steering * Vector2.UnitY);
        stage.RunUntil(() =>
        {
            Assert.InRange(Vector3.Distance(player.Hero.transform.Position, mira.transform.Position), 0.75f, 9);
            return player.Hero.transform.Position.Z > place.Z + RunMetres;
        }, seconds: 2 * RunMetres / (5 * steering) + 0.3);
        Assert.InRange(Vector3.Distance(mira.transform.Position, place), 0, 0.05f);
    }

    /// <summary>The hero runs past Mira so closely that she would step aside if she weren't busy.</summary>
    [Theory]
    [InlineData(false, 0.1f, 1), InlineData(true, 0, 0.05f)]
    public void Only_people_without_work_step_aside_for_a_hero_who_passes(bool isBusy, float least, float most)
    {
        Begin("field_gate");
        var place = new Vector3(0.7f, 0, -14);
        var mira = Find("Mira");
        mira.Get<BehaviourTree>()!.Enabled = false;
        Go(new Vector3(0, 0, place.Z - RunMetres));
        mira.Get<NavigationAgent>()!.Warp(place);
        mira.Get<NavigationAgent>()!.holdsPlace = isBusy;
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() => player.Hero.transform.Position.Z > place.Z - 0.6f);
        Assert.InRange(Vector3.Distance(mira.transform.Position, place), least, most);
    }

    /// <summary>The hero runs to and fro in front of the field gate and through the village gate, with villagers behind
    /// him.</summary>
    [Theory]
    [InlineData(2), InlineData(4)]
    public void The_hero_does_not_run_through_his_companions_when_he_turns_round(int count)
    {
        Begin("free");
        var companions = SceneManager.FindAll<VillagerMind>()[..count];
        Go(new Vector3(0, 0, -14));
        foreach (var one in companions)
        {
            one.State.SetActionType(ActionType.FollowPlayer);
            one.Agent.Warp(new Vector3(0.5f, 0, -17));
        }
        stage.Run(4);
        float nearest = float.MaxValue;
        foreach (var (x, z) in new[] { (0, -27), (0, -14), (5, -14), (0, -14), (0, -27), (0, -12) })
            stage.RunUntil(() =>
            {
                var hero = player.Hero.transform.Position;
                foreach (var one in companions)
                    nearest = MathF.Min(nearest, Vector3.Distance(hero, one.transform.Position));
                var offset = new Vector2(x - hero.X, z - hero.Z);
                Touches.Script.Steer(Vector2.Normalize(offset));
                return offset.Length() < 0.4f;
            });
        Assert.InRange(nearest, 0.6f, 3);
    }

    /// <summary>Mira moves up by two metres in a line, in which somebody else stands ahead of her.</summary>
    [Fact]
    public void The_hero_is_led_round_somebody_who_moves_up_to_her_place()
    {
        Begin("field_gate");
        var place = new Vector3(0, 0, -14);
        var mira = Find("Mira").Get<NavigationAgent>()!;
        mira.Get<BehaviourTree>()!.Enabled = false;
        mira.speed = 2;
        mira.holdsPlace = true;
        mira.Warp(place - new Vector3(0, 0, 2));
        stage.Add(new SceneObject("Next", place + new Vector3(0, 0, 1.1f))
        {
            new NavigationAgent { holdsPlace = true }
        });
        Go(mira.transform.Position - new Vector3(0, 0, 2));
        mira.SetDestination(place);
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() =>
        {
            var past = player.Hero.transform.Position - mira.transform.Position;
            Assert.InRange(past.Length(), 0.75f, 5);
            return past.Z > 1;
        }, seconds: 4);
    }

    /// <summary>A seller who carries goods across the village crosses the hero's way at a slant.</summary>
    [Fact]
    public void The_hero_is_not_led_away_by_somebody_who_still_has_far_to_go()
    {
        Begin("field_gate");
        var mira = Find("Mira").Get<NavigationAgent>()!;
        mira.Get<BehaviourTree>()!.Enabled = false;
        mira.speed = 3.5f;
        mira.holdsPlace = true;
        mira.Warp(new Vector3(-1.5f, 0, -20));
        Go(new Vector3(0, 0, -20));
        mira.SetDestination(new Vector3(6.4f, 0, -12.1f));
        Touches.Script.Steer(0.6f * Vector2.UnitY);
        stage.RunUntil(() =>
        {
            Assert.InRange(player.Hero.transform.Position.X, -0.5f, 0.5f);
            return player.Hero.transform.Position.Z > -15;
        }, seconds: 3);
    }

    /// <summary>The donkey comes to the hero, who then runs at it from this side, in degrees.</summary>
    [Theory]
    [InlineData(0), InlineData(90), InlineData(180), InlineData(225)]
    public void The_head_of_a_donkey_is_never_inside_the_hero(float side)
    {
        Begin("field_gate");
        var donkey = stage.Add(Animal.Tame(Animal.Donkey(0, -8), speed: 5)).transform;
        Go(new Vector3(0, 0, -20));
        donkey.Get<Following>()!.Accompany(player.Hero.transform);
        Run(Vector2.UnitY, seconds: 2);
        var direction =
            Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * Angles.ToRadians));
        Go(donkey.Position - 4 * direction);
        Run(new(direction.X, direction.Z), seconds: 1.5f);

        void Run(Vector2 direction, float seconds)
        {
            Touches.Script.Steer(direction);
            for (int i = 0; i < seconds * 60; i++)
            {
                stage.Frames();
                Assert.InRange(Vector3.Distance(donkey.Position + donkey.Forward, player.Hero.transform.Position), 0.6f, 20);
            }
        }
    }

    [Fact]
    public void The_hero_stands_still_while_a_donkey_comes_to_him()
    {
        Begin("field_gate");
        var donkey = stage.Add(Animal.Tame(Animal.Donkey(7, -16), speed: 5));
        Go(new Vector3(0, 0, -16));
        var place = player.Hero.transform.Position;
        donkey.Get<Following>()!.Accompany(player.Hero.transform);
        stage.RunUntil(() => Vector3.Distance(donkey.transform.Position, place) < 2.7f, seconds: 5);
        Assert.InRange(Vector3.Distance(player.Hero.transform.Position, place), 0, 0.05f);
    }

    [Theory]
    [InlineData("", "Stand"), InlineData(Animal.Digs, "Dig")]
    public void Animals_take_steps_out_of_the_heros_way(string waiting, string deed)
    {
        Begin("field_gate");
        var donkey = stage.Add(Animal.Tame(Animal.Donkey(0, -14), speed: 3));
        var place = donkey.transform.Position;
        Go(new Vector3(0, 0, place.Z - RunMetres));
        donkey.Get<Following>()!.Follow(player.Hero.transform, near: 2 * RunMetres, waiting);
        stage.Run(1);
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() => Vector3.Distance(donkey.transform.Position, place) > 0.2f, seconds: 2);
        stage.RunUntil(() => donkey.Get<Animator>()!.Current().Name == "Walk", seconds: 0.3);
        Touches.Script.Steer(Vector2.Zero);
        stage.RunUntil(() => donkey.Get<Animator>()!.Current().Name == deed, seconds: 1);
    }

    /// <summary>Puts the hero at a place, and lets Mira follow him from <paramref name="behind"/> it.</summary>
    SceneObject BringFriend(Vector3 hero, Vector3 behind)
    {
        Begin("field_gate");
        var friend = Find("Mira");
        Go(hero);
        friend.Get<VillagerState>()!.SetActionType(ActionType.FollowPlayer);
        friend.Get<NavigationAgent>()!.Warp(hero + behind);
        stage.Run(2);
        return friend;
    }
}
