using Dunefall.Content.Playground;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Physics;
using Xunit;

namespace Dunefall.Village.Tests.Playground;

/// <summary>Tests the football pitch of the playground, where a scarecrow keeps the goal.</summary>
public sealed class PitchTests() : InGame(FeatureTest.Name, seconds: 1)
{
    [Fact]
    public void The_scarecrow_stops_slow_balls_and_the_ball_always_returns_to_its_place()
    {
        var goal = Find("Pitch").transform.Position;
        var ball = Find("Tumbleweed").Get<Rigidbody>()!;
        var cheers = Find("Pitch").GetInChildren<ParticleEffect>()!;
        var home = ball.Position with { Y = 0.42f };
        bool IsHome() => Vector3.Distance(ball.Position, home) < 0.5f;
        void Shoot(float aside, float speed)
        {
            ball.Position = goal + new Vector3(0, 0.5f, -3);
            ball.velocity = Vector3.Normalize(new Vector3(aside, 0, 3)) * speed;
            stage.Run(1.5);
        }
        player.WalkTo(new Vector3(3, 0, -14), seconds: 20);
        player.WalkTo(goal + new Vector3(6, 0, -3), seconds: 20);
        player.WalkTo(home - new Vector3(0, 0, 2));
        Touches.Script.Steer(Vector2.UnitY);
        stage.RunUntil(() => ball.velocity.Z > 5, 2);
        player.WalkTo(goal + new Vector3(6, 0, -3));

        Shoot(aside: 0.8f, speed: 2.5f);
        Assert.False(cheers.IsPlaying);
        Shoot(aside: -1.2f, speed: 9);
        Assert.True(cheers.IsPlaying);
        stage.RunUntil(IsHome, 3);
        ball.Position = goal + new Vector3(0, 1, -14);
        stage.RunUntil(IsHome, 3);
        Assert.Empty(stage.Problems);
    }
}
