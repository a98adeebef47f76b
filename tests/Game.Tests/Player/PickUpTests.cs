/*
 * Follows pickups through their life: thrown to the ground, refused by a full bag, or drawn to the
 * hero and used again. The movements take simulated time, so each test stops the stage at chosen
 * moments, in flight and after landing, and checks the position there. Recipient stands in for the
 * hero's bag and writes down what arrives.
 */
using Dunefall.Engine.Physics;
using Dunefall.Game.Inventory.Items;
using Dunefall.Game.Player.Pickups;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class PickUpTests : OnStage
{
    /// <summary>
    /// Keeps amount, name and source of each delivery in one string, so a second delivery would
    /// show as a second entry.
    /// </summary>
    sealed class Recipient : IResourceRecipient
    {
        public readonly List<string> Got = [];

        public void AddResource(CommonItem element, int count, string source) =>
            Got.Add($"{count} {element.name} {source}");
    }

    readonly Recipient hero = new();

    static PickUpResource Create(int amount) => Rock.Stone.CreatePickUpObject(amount)!.Get<PickUpResource>()!;

    [Fact]
    public void A_thrown_pickup_lands_on_the_ground_and_can_be_taken_a_moment_later()
    {
        stage.Add(new SceneObject("Ground", at: new Vector3(0, -0.5f, 0), layer: Layers.Floor)
        {
            new BoxCollider { size = new Vector3(20, 1, 20) }
        });
        var stone = Create(1);
        var trigger = stone.Get<Collider>()!;
        stone.transform.Position = new Vector3(0, 1, 0);
        stone.JumpTweenToGround(new Vector3(2, 1.5f, 0), new ResourceJumpSettings());
        float highest = 0;
        // Looks at each frame, because the top of the arc is passed in mid-flight.
        for (int i = 0; i < 20; i++)
        {
            stage.Frames();
            highest = MathF.Max(highest, stone.transform.Position.Y);
        }
        Assert.InRange(highest, 1.4f, 1.6f);
        stage.Run(0.1);
        // The target was 1.5 metres up, but the stone comes to rest on the ground below it. Its
        // collider stays off a little longer.
        Assert.Equal(new Vector3(2, 0, 0), stone.transform.Position);
        Assert.False(trigger.Enabled);
        stage.Run(0.25);
        Assert.True(trigger.Enabled);
    }

    /// <summary>The wall stands 2 metres from the thrower, who may himself be as solid as a wall.</summary>
    [Theory]
    [InlineData(1, 1), InlineData(1.9f, 1.5f), InlineData(5, 1.5f)]
    public void A_thrown_pickup_lands_before_the_first_wall_in_its_way(float aimed, float landed)
    {
        stage.Add(new SceneObject("Chest", layer: Layers.Wall) { new BoxCollider { size = new Vector3(1, 4, 1) } });
        // The near side is at x = 1.9, and the coin stops 0.4 metres before it, also when aimed at
        // 1.9 itself. A target at 1 is not changed.
        stage.Add(new SceneObject("Wall", at: new Vector3(2, 1.5f, 0), layer: Layers.Wall)
        {
            new BoxCollider { size = new Vector3(0.2f, 3, 9) }
        });
        var coin = Create(1);
        coin.JumpTweenToGround(new Vector3(aimed, 0, 0), new ResourceJumpSettings());
        stage.Run(0.5);
        Assert.Equal(landed, coin.transform.Position.X, 0.01f);
    }

    [Fact]
    public void A_collected_pickup_follows_the_hero_and_counts_once_on_arrival()
    {
        var stone = Create(3);
        stone.Source = "Old Cart";
        var chest = stage.Add(new SceneObject("Chest", at: new Vector3(3, 0, 0)));
        int taken = 0;
        stone.onTake += () => taken++;
        stone.TweenTo(hero, chest.transform);
        stage.Run(0.2);
        Assert.Equal(Vector3.One, stone.transform.LocalScale);
        // The target moves during the flight, so the stone has to follow the transform and not the
        // place where it was at the start.
        chest.transform.Position = new Vector3(0, 0, 9);
        stage.Run(0.22);
        Assert.InRange(stone.transform.Position.Z, 8, 9);
        Assert.Empty(hero.Got);
        stage.Run(0.1);
        Assert.Equal(["3 Stone Old Cart"], hero.Got);
        Assert.Equal(1, taken);

        // The collected object is handed out again, so scale and spin must be as good as new.
        var next = Create(1);
        stage.Run(0.3);
        Assert.Same(stone, next);
        Assert.Equal(Vector3.One, next.transform.LocalScale);
        var turn = next.view.LocalRotation;
        stage.Frames();
        Assert.NotEqual(turn, next.view.LocalRotation);
    }

    [Fact]
    public void A_pickup_that_does_not_fit_into_the_bag_hops_once_and_stays_where_it_is()
    {
        var stone = Create(1);
        stone.IgnorePickUpAnimation_Play();
        stage.Run(0.25);
        // The second call comes in the middle of the hop. If it started another one, the stone
        // would not be back on the ground at 0.55 seconds.
        stone.IgnorePickUpAnimation_Play();
        Assert.InRange(stone.transform.Position.Y, 0.9f, 1);
        stage.Run(0.3);
        Assert.Equal(Vector3.Zero, stone.transform.Position);
    }
}
