using System.Linq;
using Dunefall.Game.Motion.StateMachines;
using Dunefall.Game.Spare.Motion.StateMachines;
using Xunit;

namespace Dunefall.Game.Tests.Spare.Motion;

public sealed class MonoStateTests : OnStage
{
    readonly List<string> told = [];
    readonly HashSet<string> wishes = [];

    MonoState State(string name) =>
        new() { actions = [new ActionFunc(() => told.Add("+" + name), () => told.Add("-" + name))] };

    MonoState.Transition To(MonoState target, string wish) =>
        new(target, new ConditionFunc(() => wishes.Contains(wish)));

    string Told()
    {
        string all = string.Join(" ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void A_change_of_state_also_ends_and_starts_the_states_inside()
    {
        MonoState root = State("root");
        MonoState day = State("day");
        MonoState night = State("night");
        MonoState work = State("work");
        MonoState play = State("play");
        root.entryTransitions = [new(day)];
        root.anyStateTransitions = [To(night, "dark")];
        day.entryTransitions = [new(work)];
        day.anyStateTransitions = [To(work, "duty")];
        work.AddTransition(To(play, "bored"));
        // A transition to a state on another level never works.
        play.AddTransition(To(night, "tired"));
        night.AddTransition(To(day, "sun"));
        stage.Add(new SceneObject("Root")
        {
            root,
            new SceneObject("Day") { day, new SceneObject("Work") { work }, new SceneObject("Play") { play } },
            new SceneObject("Night") { night },
        });
        Assert.Equal("+root +day +work", Told());
        wishes.Add("duty");
        stage.Frames(2);
        Assert.Equal("", Told());
        wishes.Clear();
        wishes.Add("bored");
        stage.Frames(2);
        Assert.Equal("-work +play", Told());
        wishes.Add("tired");
        stage.Frames(2);
        Assert.Equal("", Told());
        wishes.Add("dark");
        stage.Frames(2);
        Assert.Equal("-day -play +night", Told());
        wishes.Clear();
        wishes.Add("sun");
        stage.Frames(2);
        Assert.Equal("-night +day +work", Told());
        Assert.True(day.Time < 0.1f);
        root.sceneObject.SetActive(false);
        Assert.Equal("-root -day -work", Told());
    }

    [Fact]
    public void If_two_transitions_apply_at_once_only_the_target_of_the_last_stays_current()
    {
        MonoState root = State("root");
        MonoState a = State("a");
        MonoState b = State("b");
        MonoState c = State("c");
        root.entryTransitions = [new(a)];
        a.AddTransition(To(b, "go"));
        a.AddTransition(To(c, "go"));
        stage.Add(new SceneObject("Root")
        {
            root, new SceneObject("A") { a }, new SceneObject("B") { b }, new SceneObject("C") { c }
        });
        wishes.Add("go");
        stage.Frames(2);
        Assert.Equal("+root +a -a +b -b +c", Told());
        Assert.Equal([false, false, true], new[] { a, b, c }.Select(static state => state.sceneObject.IsActive));
    }

    [Fact]
    public void A_state_that_is_added_later_can_be_reached_like_the_others()
    {
        MonoState root = State("root");
        MonoState late = State("late");
        root.anyStateTransitions = [To(late, "go")];
        stage.Add(new SceneObject("Root") { root });
        var one = new SceneObject("Late", active: false) { late };
        root.sceneObject.Add(one);
        wishes.Add("go");
        stage.Frames(2);
        Assert.Equal("+root +late", Told());
        Assert.Same(root, late.RootState);
    }
}
