using Dunefall.Engine.Running;
using Dunefall.Engine.Tweens;
using Xunit;

namespace Dunefall.Engine.Tests.Tweens;

public sealed class TweenTests : OnStage
{
    readonly SceneObject thing;

    public TweenTests() => thing = stage.Add(new SceneObject("thing"));

    [Fact]
    public void A_tween_reads_its_start_after_the_delay_and_ends_exactly_on_its_goal()
    {
        bool done = false;
        thing.transform.TweenMove(new Vector3(10, 0, 0), 1).SetDelay(0.5f).SetEase(Ease.Linear)
            .OnComplete(() => done = true);
        thing.transform.Position = new Vector3(4, 0, 0);
        stage.Run(1);
        Assert.Equal(7, thing.transform.Position.X, 0.01f);
        stage.Run(0.6);
        Assert.True(done);
        Assert.Equal(10, thing.transform.Position.X);
    }

    [Fact]
    public void Killing_stops_without_completing_and_a_destroyed_target_ends_its_tweens()
    {
        var calls = new List<string>();
        thing.transform.TweenScale(2, 1).OnComplete(() => calls.Add("complete")).OnKill(() => calls.Add("kill"));
        stage.Run(0.5);
        Assert.Equal(1, Tweening.KillOf(thing.transform));
        float scale = thing.transform.LocalScale.X;
        stage.Run(1);
        Assert.Equal(scale, thing.transform.LocalScale.X);
        thing.transform.TweenScale(2, 1).OnComplete(() => calls.Add("complete"));
        thing.Destroy();
        stage.Run(2);
        Assert.Equal(["kill"], calls);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_tween_that_fails_is_logged_and_the_others_continue()
    {
        float seen = 0;
        Tweening.To(null, () => throw new InvalidOperationException("no value"), _ => { }, 1f, 0.1f);
        Tweening.To(null, () => seen, v => seen = v, 1f, 0.1f);
        stage.Run(0.2);
        Assert.Equal(1, seen);
        Assert.Single(stage.Problems);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_time_and_loops_as_a_whole()
    {
        var calls = new List<string>();
        var x = new List<float>();
        var sequence = new Sequence(thing.transform)
            .Append(thing.transform.TweenMove(new Vector3(1, 0, 0), 0.5f).SetEase(Ease.Linear))
            .AppendCallback(() => calls.Add("there"))
            .AppendInterval(0.5f)
            .Append(thing.transform.TweenMove(new Vector3(3, 0, 0), 1).SetEase(Ease.Linear));
        sequence.SetLoops(2).OnComplete(() => calls.Add("end"));
        foreach (float until in new[] { 0.25f, 0.5f, 0.75f, 0.75f, 0.25f })
        {
            stage.Run(until);
            x.Add(MathF.Round(thing.transform.Position.X, 1));
        }
        Assert.Equal([0.5f, 1f, 2f, 0.5f, 1f], x);
        Assert.Equal(["there", "there"], calls);
        stage.Run(2);
        Assert.Equal(["there", "there", "end"], calls);
    }

    [Fact]
    public void A_callback_at_the_end_of_a_round_finds_all_tweens_of_that_round_finished()
    {
        var calls = new List<string>();
        new Sequence(thing).Append(thing.transform.TweenScale(2, 0.11f).OnComplete(() => calls.Add("grown")))
            .AppendCallback(() => calls.Add($"{thing.transform.LocalScale.X}")).SetLoops(-1);
        stage.Run(0.3);
        Assert.Equal(["grown", "2", "grown", "2"], calls);
    }

    [Fact]
    public void A_failing_callback_of_a_sequence_is_not_repeated_and_the_later_ones_are_still_called()
    {
        var calls = new List<string>();
        new Sequence(thing).AppendCallback(() => throw new InvalidOperationException("no"))
            .AppendCallback(() => calls.Add("at once"))
            .AppendInterval(0.1f).AppendCallback(() => calls.Add("later"));
        stage.Run(0.2);
        Assert.Equal(["at once", "later"], calls);
        Assert.Single(stage.Problems);
    }

    [Fact]
    public void A_callback_may_kill_its_own_sequence()
    {
        bool goesOn = false;
        Tween sequence = null!;
        sequence = new Sequence(thing).AppendInterval(0.1f).AppendCallback(() => sequence.Kill())
            .AppendCallback(() => goesOn = true);
        stage.Run(0.2);
        Assert.False(goesOn);
    }

    [Fact]
    public void Scaled_tweens_stand_still_in_a_pause_and_unscaled_ones_go_on()
    {
        bool scaled = false;
        bool unscaled = false;
        thing.transform.TweenScale(2, 0.5f).OnComplete(() => scaled = true);
        Tweening.CallAfter(0.5f, () => unscaled = true);
        GameTime.timeScale = 0;
        stage.Run(1);
        Assert.False(scaled);
        Assert.True(unscaled);
        GameTime.timeScale = 1;
        stage.Run(0.6);
        Assert.True(scaled);
    }

    [Fact]
    public void Punch_shake_and_yoyo_return_to_where_they_began()
    {
        float farthest = 0;
        var place = thing.transform;
        place.TweenPunchScale(new Vector3(0.3f), 0.5f)
            .OnUpdate(() => farthest = MathF.Max(farthest, place.LocalScale.X));
        place.TweenShakePosition(new Vector3(1, 1, 0), 0.5f);
        stage.Run(0.6);
        Assert.InRange(farthest, 1.15f, 1.31f);
        Assert.Equal(Vector3.One, place.LocalScale);
        Assert.Equal(Vector3.Zero, place.LocalPosition);
        place.TweenMove(Vector3.UnitX, 0.25f).SetLoops(2, LoopMode.Yoyo);
        stage.Run(0.6);
        Assert.Equal(0, place.Position.X, 1e-4f);
    }
}
