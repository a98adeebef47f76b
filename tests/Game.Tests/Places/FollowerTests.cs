using System.Linq;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Places;
using Dunefall.Game.Villagers.Life;
using Dunefall.Game.Villagers.Tasks.Moving;
using Xunit;

namespace Dunefall.Game.Tests.Places;

/// <summary>Tests the row of friends who follow the hero.</summary>
public sealed class FollowerTests : OnStage
{
    readonly NavigationAgent hero = new() { updatePosition = false };

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void Friends_go_behind_a_hero_who_turns_round_and_do_not_push_him_along(int count)
    {
        var place = new Vector3(6, 0, 0);
        var friends = AddFriends(place, yaw: 90, count);
        Follow(friends, seconds: 2);
        hero.transform.Rotation = Angles.FromEuler(0, -90, 0);
        Follow(friends, seconds: 3);
        Assert.InRange(Vector3.Distance(hero.transform.Position, place), 0, 0.05f);
        Assert.All(SceneManager.FindAll<VillagerMind>(),
            one => Assert.InRange(hero.transform.InversePoint(one.transform.Position).Z, -5, -1));
    }

    /// <summary>The hero stands in a nook between three walls and looks out of it.</summary>
    [Theory]
    [InlineData(1), InlineData(3)]
    public void Friends_who_have_no_room_behind_the_hero_do_not_push_him_along(int count)
    {
        Follow(AddFriends(default, yaw: 180, count), seconds: 4);
        Assert.InRange(hero.transform.Position.Length(), 0, 0.05f);
    }

    FollowTargetInChain[] AddFriends(Vector3 place, float yaw, int count)
    {
        stage.Add(new SceneObject("Yard")
        {
            new NavigationSurface { size = new(30, 10, 30) },
            new SceneObject("Ground", layer: Layers.Floor)
            {
                new BoxCollider { size = new(28, 1, 28), center = new(0, -0.5f, 0) }
            },
            new SceneObject("Nook", at: new(0, 1, 0))
            {
                new BoxCollider { size = new(0.4f, 2, 2), center = new(-1.2f, 0, 0) },
                new BoxCollider { size = new(0.4f, 2, 2), center = new(1.2f, 0, 0) },
                new BoxCollider { size = new(2.8f, 2, 0.4f), center = new(0, 0, 1.2f) },
            },
        });
        stage.Add(new SceneObject("Hero", place, yaw) { hero, new ChainFollowTarget { smoothDampChain = 0.1f } });
        return [.. Enumerable.Range(1, count).Select(Follower)];

        FollowTargetInChain Follower(int number)
        {
            var mind = new VillagerMind();
            var at = place - new Vector3(1.4f * number, 0, 3);
            stage.Add(new SceneObject("Friend", at) { new NavigationAgent(), mind });
            return new(mind, () => hero.sceneObject, followSpace: 1.4f);
        }
    }

    /// <summary>Lets the friends follow, and moves the hero as others push him.</summary>
    void Follow(FollowTargetInChain[] friends, double seconds)
    {
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            foreach (var one in friends)
                one.Run();
            stage.Frames();
            hero.transform.Position += hero.MakeWay() * GameTime.deltaTime;
        }
    }
}
