using Dunefall.Engine.BehaviourTrees;
using Dunefall.Engine.Running;
using Xunit;

namespace Dunefall.Engine.Tests.BehaviourTrees;

public sealed class BehaviourTreeTests : OnStage
{
    readonly List<string> diary = [];
    bool isHungry;
    bool isServed = true;

    [Fact]
    public void A_more_urgent_task_interrupts_work_which_later_continues_where_it_stopped()
    {
        var tree = Live(new FirstOf(
            new OnlyIf(() => isHungry, new Task(this, "eat", 0.5f)),
            new Continued(new Task(this, "saw", 1), new Task(this, "rest", 1))));
        stage.Run(1.5);
        isHungry = true;
        stage.Run(0.1);
        isHungry = false;
        stage.Run(0.6);
        Assert.Equal(["saw", "saw ends", "rest", "rest is interrupted", "eat", "eat ends", "rest"], diary);
        tree.sceneObject.SetActive(false);
        Assert.Equal("rest is interrupted", diary[^1]);
    }

    [Fact]
    public void A_patient_task_is_finished_and_a_failed_one_is_tried_again_only_after_a_while()
    {
        isHungry = true;
        Live(new FirstOf(
            new OnlyIf(() => !isServed, new Task(this, "flee", 0.1f)),
            new OnlyIf(() => isHungry, new Task(this, "eat", 0.5f)) { isPatient = true },
            new Task(this, "work", 10)));
        stage.Run(0.2);
        isServed = false;
        stage.Run(0.2);
        Assert.Equal(["eat"], diary);

        diary.Clear();
        isHungry = false;
        isServed = true;
        stage.Run(0.3);
        diary.Clear();
        Live(new FirstOf(new OnlyIf(() => true, new Task(this, "fail", 0) { fails = true }),
            new Task(this, "work", 10)));
        stage.Run(0.9);
        Assert.Equal(["fail", "work"], diary);
        stage.Run(0.2);
        Assert.Equal(["fail", "work", "work is interrupted", "fail", "work"], diary);
        // A task that keeps failing interrupts the work less and less often.
        diary.Clear();
        stage.Run(60);
        Assert.InRange(diary.FindAll(static one => one == "fail").Count, 4, 6);
    }

    [Fact]
    public void An_urgent_task_interrupts_even_a_patient_one()
    {
        bool isCalled = false;
        Live(new FirstOf(
            new OnlyIf(() => isCalled, new Task(this, "dance", 1)) { isUrgent = true },
            new OnlyIf(() => true, new Task(this, "eat", 10)) { isPatient = true }));
        stage.Run(0.2);
        isCalled = true;
        stage.Run(0.2);
        Assert.Equal(["eat", "eat is interrupted", "dance"], diary);
    }

    [Fact]
    public void A_task_that_a_callback_ends_between_two_frames_is_not_begun_again()
    {
        var buy = new Task(this, "buy", 100);
        Live(new InTurn(buy, new Task(this, "go", 100)));
        stage.Run(0.1);
        buy.Pay();
        stage.Run(0.1);
        Assert.Equal(["buy", "buy ends", "go"], diary);
    }

    [Fact]
    public void A_task_that_takes_too_long_is_given_up_and_the_tasks_after_it_are_not_begun()
    {
        Live(new InTurn(
            new AtMost(0.3f, new Task(this, "queue", 5)),
            new Task(this, "never", 1)));
        stage.Run(0.25);
        Assert.Equal(["queue"], diary);
        stage.Run(0.2);
        Assert.Equal(["queue", "queue is interrupted", "queue"], diary);
    }

    BehaviourTree Live(TreeTask root) => stage.Add(new BehaviourTree { plan = () => root });

    sealed class Task(BehaviourTreeTests test, string name, float seconds) : TreeTask
    {
        public bool fails;
        float passed;

        public void Pay() => Succeed();

        protected override void Begin()
        {
            test.diary.Add(name);
            passed = 0;
            if (fails)
                Fail();
        }

        protected override void Go()
        {
            passed += GameTime.deltaTime;
            if (passed >= seconds)
                Succeed();
        }

        protected override void End(bool wasInterrupted)
        {
            if (!fails)
                test.diary.Add(wasInterrupted ? name + " is interrupted" : name + " ends");
        }
    }
}
