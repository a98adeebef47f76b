using System.Linq;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.StateMachines;
using Xunit;

namespace Dunefall.Game.Tests.Motion;

/// <summary>Tests a state machine with the example of a hen that is calm, flees when it is frightened, and
/// hides.</summary>
public sealed class StateMachineTests : OnStage
{
    enum Mood { Calm, Afraid, Hidden, Gone }

    readonly List<string> did = [];
    readonly Fsm<Mood> hen = new(new DiContainer());
    bool isFrightened;
    bool isNearHole;

    public StateMachineTests()
    {
        Note(Mood.Calm).Transition(Mood.Afraid, IsFrightened).Transition(Mood.Hidden, IsFrightened, IsNearHole);
        Note(Mood.Afraid).Transition(Mood.Calm, (new ConditionFunc(IsFrightened), false));
        Note(Mood.Hidden).Transition(Mood.Calm);
    }

    [Fact]
    public void A_machine_changes_its_state_when_a_condition_is_met_and_back_when_it_isnt()
    {
        hen.Update();
        hen.SetState(Mood.Afraid);
        Assert.Empty(Done());
        hen.Entry(Mood.Calm);
        hen.Entry(Mood.Hidden);
        stage.Frames();
        hen.Update();
        Assert.Equal(["Calm in", "Calm"], Done());
        Assert.Equal(GameTime.deltaTime, hen.StateTime);

        isFrightened = true;
        hen.Update();
        hen.Update();
        Assert.Equal(["Calm", "Calm out", "Afraid in", "Afraid"], Done());
        isFrightened = false;
        hen.Update();
        hen.Exit();
        hen.Exit();
        Assert.Equal(["Afraid", "Afraid out", "Calm in", "Calm out"], Done());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void If_several_transitions_apply_at_once_the_last_one_decides()
    {
        hen.Entry(Mood.Calm);
        isFrightened = isNearHole = true;
        hen.Update();
        Assert.Equal(["Calm in", "Calm", "Calm out", "Afraid in", "Afraid out", "Hidden in"], Done());
        hen.Update();
        Assert.Equal(Mood.Calm, hen.CurrentStateKey);
    }

    [Fact]
    public void Transitions_that_apply_in_any_state_are_checked_last()
    {
        hen.AnyState.Transition(Mood.Hidden, IsNearHole);
        hen.Entry(Mood.Calm);
        isFrightened = isNearHole = true;
        hen.Update();
        hen.Update();
        Assert.Equal(Mood.Hidden, hen.CurrentStateKey);
    }

    [Fact]
    public void Changing_to_a_missing_state_stops_the_machine_until_it_is_started_again()
    {
        var nose = new Nose();
        hen.GetState(Mood.Calm).Action(nose).Action(nose);
        hen.Entry(Mood.Gone);
        Assert.False(hen.IsActive);
        hen.Entry(Mood.Calm);
        hen.SetState(Mood.Gone);
        hen.Update();
        Assert.Equal((false, Mood.Calm), (hen.IsActive, hen.CurrentStateKey));
        Assert.Equal(["Calm in", "Calm out"], Done());
        hen.Entry(Mood.Calm);
        Assert.Equal(2, nose.Awoken);
        Assert.Equal(2, stage.Problems.Count(static text => text.StartsWith("Not found state Gone")));
        Assert.Throws<ArgumentException>(() => hen.AddState(Mood.Calm));
    }

    State Note(Mood mood) =>
        hen.AddState(mood).Action(() => did.Add($"{mood} in"), () => did.Add($"{mood} out"), () => did.Add($"{mood}"));

    bool IsFrightened() => isFrightened;
    bool IsNearHole() => isNearHole;

    string[] Done()
    {
        string[] done = [.. did];
        did.Clear();
        return done;
    }

    sealed class Nose : Dunefall.Game.Motion.StateMachines.Action
    {
        public int Awoken { get; private set; }

        protected override void Awake(IDiNode node) => Awoken++;
        protected override void Enter() { }
        protected override void Update() { }
        protected override void Exit() { }
    }
}
