using Dunefall.Engine.Physics;
using Dunefall.Game.Player.Mining;
using Dunefall.Game.Production.Trade;
using Dunefall.Game.Quests.Steps;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

/// <summary>Tests that nothing and nobody appears in the hero. Gifts and what grows back have tests of their
/// own.</summary>
public sealed class MakingRoomTests : InStory
{
    /// <summary>The peddler's goods, a laid table and the chest in a rock. Each case names the step that makes them
    /// appear, and where the hero stands then.</summary>
    [Theory]
    [InlineData("tree_2", "Peddler", 7, -3.8f), InlineData("feast", "Feast Tables", -6.3f, -3.5f)]
    [InlineData("rock", "Chest in the Rock", 12.3f, 19.4f)]
    public void The_hero_jumps_aside_when_the_story_puts_something_where_he_stands(string step, string thing, float x,
        float z)
    {
        const float bodyMetres = 0.25f;
        var solid = LayerMask.Of(Layers.Wall, Layers.Item, Layers.Default);
        Begin(step);
        Go(new Vector3(x, 0, z));
        var legs = player.Hero.Get<Rigidbody>()!;
        if (step == "rock")
            Find("Glittering Rock").GetInChildren<ExtractableResource>()!.Crush();
        else
            SceneManager.Find<QuestStepDebug>()!.CompleteNextQuest();
        stage.RunUntil(() => Find(thing).IsActive, seconds: 20);
        for (int frame = 0; frame < 120; frame++)
        {
            stage.Frames();
            if (!legs.isKinematic)
                Assert.False(PhysicsWorld.IsAnyInSphere(legs.Position + Vector3.UnitY, bodyMetres, solid),
                    $"something is in the hero at {legs.Position}");
        }
        Assert.Equal(0, legs.Position.Y, tolerance: 0.1f);
    }

    [Fact]
    public void Customers_who_come_while_the_hero_stands_in_the_gate_appear_farther_down_the_road()
    {
        Begin("tree_3");
        Go(new Vector3(0, 0, -28));
        var known = SceneManager.FindAll<BuyerAI>();
        BuyerAI? next = null;
        stage.RunUntil(() => (next = SceneManager.FindAll<BuyerAI>().Find(one => !known.Contains(one))) is not null,
            seconds: 70);
        Assert.InRange(Vector3.Distance(next!.transform.Position, player.Hero.transform.Position), 2, 9);
        stage.RunUntil(() => next.transform.Position.Z > -26, seconds: 8);
    }
}
