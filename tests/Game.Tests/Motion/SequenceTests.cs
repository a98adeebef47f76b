using Dunefall.Game.Motion.Sequences;
using Xunit;

namespace Dunefall.Game.Tests.Motion;

public sealed class SequenceTests
{
    readonly AiData mind = new();
    readonly List<string> did = [];

    [Fact]
    public void Each_step_begins_in_the_frame_after_the_end_of_the_previous_one()
    {
        var visit = new AiSequence().Add(new Callback(() => did.Add("greet"))).Add(new Step(this, "look", seconds: 1))
            .Add(new Callback(() => did.Add("leave")));
        var buyer = new AiController(mind);
        buyer.Update(1);
        buyer.SetRootNode(visit);
        buyer.Update(0.5f);
        Assert.Equal(["greet"], did);
        Assert.Equal("Step", visit.currentNodeName);
        for (int i = 0; i < 5; i++)
            buyer.Update(0.5f);
        Assert.Equal(["greet", "look on", "look off", "leave"], did);
        Assert.Equal("null", visit.currentNodeName);
    }

    [Fact]
    public void A_step_starts_again_after_an_interruption_and_ends_when_another_replaces_it()
    {
        var look = new Step(this, "look", 10);
        var wait = new Step(this, "wait", 10);
        var buyer = new AiController(mind);
        buyer.SetRootNode(look);
        buyer.Update(2);
        buyer.Disable();
        buyer.Enable();
        buyer.Update(0.5f);
        Assert.Equal(0.5f, look.runTime);
        buyer.SetRootNode(wait);
        buyer.Update(0.5f);
        Assert.Equal(["look on", "look off", "look on", "look off", "wait on"], did);
    }

    [Fact]
    public void Steps_share_objects_by_class_and_values_by_name()
    {
        mind.Add(this);
        mind.AddVar(3, "coins");
        Assert.Same(this, mind.Get<SequenceTests>());
        mind.GetVar<float>("pace").value = 2;
        Assert.Equal((3, 0, 2),
            (mind.GetVar<int>("coins").value, mind.GetVar<int>("Coins").value, mind.GetVar<float>().value));
        Assert.Equal("Not found var Random", Assert.Throws<KeyNotFoundException>(mind.Get<Random>).Message);
    }

    sealed class Step(SequenceTests test, string name, float seconds) : AiNode
    {
        protected override void OnEnable() => test.did.Add($"{name} on");
        protected override void OnDisable() => test.did.Add($"{name} off");

        protected override void Update(float deltaTime)
        {
            if (runTime >= seconds)
                Complete();
        }
    }
}
