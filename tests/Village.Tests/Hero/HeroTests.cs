using System;
using System.Numerics;
using Dunefall.Content.Playground;
using Dunefall.Engine.Input;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Xunit;

namespace Dunefall.Content.Tests.Hero;

public sealed class HeroTests() : InGame(FeatureTest.Name, seconds: 1)
{
    const float Walking = 5;
    const float Running = 7;

    MovementEngine Legs => player.Hero.Get<MovementEngine>()!;

    /// <summary>In small circles.</summary>
    float SpeedAfter(double seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            var (sin, cos) = MathF.SinCos(i / 8f);
            Touches.Script.Steer(new Vector2(sin, cos));
            stage.Frames();
        }
        return Legs.GetRigidbodySpeed();
    }

    void Stand(double seconds)
    {
        Touches.Script.Steer(Vector2.Zero);
        stage.Run(seconds);
    }

    [Fact]
    public void Whoever_walks_on_runs_until_he_is_out_of_breath_and_again_after_a_rest()
    {
        Assert.Equal(Walking, SpeedAfter(1), 0.1f);
        Assert.Equal(Running, SpeedAfter(1), 0.1f);
        Assert.Equal(Running, SpeedAfter(8), 0.1f);
        Assert.Equal(Walking, SpeedAfter(3), 0.1f);
        Stand(2);
        Assert.Equal(Walking, SpeedAfter(1), 0.1f);
        Assert.Equal(Running, SpeedAfter(9), 0.1f);
    }

    [Fact]
    public void Nobody_runs_at_work_and_afterwards_he_walks_first()
    {
        var attributes = player.Hero.Get<GameplayAttributes>()!;
        Assert.Equal(Running, SpeedAfter(2), 0.1f);
        attributes.AddTag(GameplayTag.CharacterInAction);
        Assert.Equal(Walking, SpeedAfter(3), 0.1f);
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        Assert.Equal(Walking, SpeedAfter(1), 0.1f);
        Assert.Equal(Running, SpeedAfter(1), 0.1f);
    }
}
