/*
 * Measures the hero's movement under scripted touch input: when he changes between walking and
 * running, and how quickly he obeys a new direction. The speed tests chain calls of SpeedAfter and
 * Stand on one hero, so each call starts from the state that the last one left. Changing the
 * length or order of a call therefore shifts what the later ones measure.
 */
using Dunefall.Content.Playground;
using Dunefall.Engine.Input;
using Dunefall.Game.Inventory.Attributes;
using Dunefall.Game.Motion.Movement;
using Xunit;

namespace Dunefall.Village.Tests.Hero;

public sealed class HeroTests() : InGame(FeatureTest.Name, seconds: 1)
{
    const float WalkingMetresPerSecond = 5;
    const float RunningMetresPerSecond = 7;

    MovementEngine Legs => player.Hero.Get<MovementEngine>()!;

    /// <summary>Walks in small circles for a time and returns the speed after it, in metres per second.</summary>
    float SpeedAfter(double seconds)
    {
        // Steers once per frame and counts 60 frames to a second. The angle grows by 1/8 radian a
        // frame, so a circle takes about 50 frames and the hero stays near his starting place.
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
    public void A_hero_who_keeps_walking_starts_to_run_until_he_needs_a_rest()
    {
        Assert.Equal(WalkingMetresPerSecond, SpeedAfter(1), 0.1f);
        Assert.Equal(RunningMetresPerSecond, SpeedAfter(1), 0.1f);
        // By now he has moved for 1 + 1 + 8 = 10 seconds and still runs. Three seconds later he
        // must be walking.
        Assert.Equal(RunningMetresPerSecond, SpeedAfter(8), 0.1f);
        Assert.Equal(WalkingMetresPerSecond, SpeedAfter(3), 0.1f);
        Stand(2);
        Assert.Equal(WalkingMetresPerSecond, SpeedAfter(1), 0.1f);
        Assert.Equal(RunningMetresPerSecond, SpeedAfter(9), 0.1f);
    }

    [Fact]
    public void The_hero_does_not_run_at_work_and_walks_for_a_moment_afterwards()
    {
        var attributes = player.Hero.Get<GameplayAttributes>()!;
        Assert.Equal(RunningMetresPerSecond, SpeedAfter(2), 0.1f);
        attributes.AddTag(GameplayTag.CharacterInAction);
        Assert.Equal(WalkingMetresPerSecond, SpeedAfter(3), 0.1f);
        attributes.RemoveTag(GameplayTag.CharacterInAction);
        Assert.Equal(WalkingMetresPerSecond, SpeedAfter(1), 0.1f);
        Assert.Equal(RunningMetresPerSecond, SpeedAfter(1), 0.1f);
    }

    [Fact]
    public void The_hero_turns_round_and_stops_in_the_very_frame_in_which_the_player_says_so()
    {
        Touches.Script.Steer(Vector2.UnitY);
        stage.Run(0.5);
        Touches.Script.Steer(-Vector2.UnitY);
        // A walking step is 5 / 60 = 0.083 metres, negative because he already goes back. A
        // frame's delay would give a positive step.
        Assert.InRange(StepInNextFrame(), -0.1f, -0.05f);
        Touches.Script.Steer(Vector2.Zero);
        Assert.Equal(0, StepInNextFrame(), 0.005f);

        float StepInNextFrame()
        {
            float before = player.Hero.transform.Position.Z;
            stage.Frames();
            return player.Hero.transform.Position.Z - before;
        }
    }
}
