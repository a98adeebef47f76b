using System.Runtime.CompilerServices;
using Dunefall.Engine.Running;
using Xunit;

namespace Dunefall.Engine.Tests.Scenes;

public sealed class LifeCycleTests : OnStage
{
    readonly List<string> calls = [];

    class Witness(string name, List<string> calls) : Component
    {
        protected override void OnCreate() => calls.Add(name + " created");
        protected override void OnEnable() => calls.Add(name + " enabled");
        protected override void OnStart() => calls.Add(name + " started");
        protected override void Update() => calls.Add(name + " updated");
        protected override void OnDisable() => calls.Add($"{name} disabled {Enabled}");
        protected override void OnDestroy() => calls.Add(name + " destroyed");
    }

    [ExecutionOrder(-10)]
    sealed class Early(string name, List<string> calls) : Witness(name, calls);

    [Fact]
    public void Components_are_called_in_execution_order_and_then_depth_first()
    {
        var tree = new SceneObject("a")
        {
            new Witness("a", calls),
            new SceneObject("b") { new Witness("b", calls), new Early("early", calls) },
        };
        Assert.Empty(calls);
        stage.Add(tree);
        Assert.Equal(["early created", "early enabled", "a created", "a enabled", "b created", "b enabled"], calls);
        calls.Clear();
        stage.Frames();
        Assert.Equal(["early started", "a started", "b started", "early updated", "a updated", "b updated"], calls);
        calls.Clear();
        tree.Destroy();
        Assert.True(tree != null);
        stage.Frames();
        Assert.True(tree == null);
        Assert.Equal(
            [
                "early updated", "a updated", "b updated", "a disabled True", "b disabled True",
                "early disabled True", "a destroyed", "b destroyed", "early destroyed",
            ],
            calls);
    }

    [Fact]
    public void Nothing_runs_below_an_inactive_object_until_it_is_activated()
    {
        var parent = stage.Add(new SceneObject("parent", active: false));
        new Template("thing", () => new SceneObject { new Witness("thing", calls) }).Spawn(parent.transform);
        stage.Frames(2);
        Assert.Empty(calls);
        parent.SetActive(true);
        Assert.Equal(["thing created", "thing enabled"], calls);
        stage.Frames();
        Assert.Equal(["thing created", "thing enabled", "thing started", "thing updated"], calls);
    }

    [Fact]
    public void A_search_for_active_components_of_a_thing_that_is_still_being_composed_is_reported()
    {
        var house = new SceneObject("house") { new SceneObject("door") { new Faulty() } };
        Assert.NotNull(house.GetInChildren<Faulty>(includeInactive: true));
        Assert.Empty(stage.Problems);
        Assert.Null(house.GetInChildren<Faulty>());
        Assert.Contains("Faulty", Assert.Single(stage.Problems));
    }

    sealed class Faulty : Component
    {
        protected override void Update() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_failing_callback_is_logged_with_the_path_of_its_object_and_the_others_are_still_called()
    {
        stage.Add(new SceneObject("house") { new SceneObject("door") { new Faulty() } });
        stage.Add(new Witness("after", calls));
        stage.Frames();
        Assert.Contains("after updated", calls);
        Assert.Contains("house/door", Assert.Single(stage.Problems));
    }

    /// <summary>Switches its object off and on again while it starts, as some
    /// panels do to lay themselves out.</summary>
    sealed class Restless(List<string> calls) : Component
    {
        protected override void OnStart()
        {
            sceneObject.SetActive(false);
            sceneObject.SetActive(true);
        }

        protected override void Update() => calls.Add("updated");
    }

    [Fact]
    public void A_component_that_switches_itself_off_and_on_while_it_starts_is_updated_once_a_frame()
    {
        stage.Add(new Restless(calls));
        stage.Frames();
        Assert.Equal(["updated"], calls);
    }

    /// <summary>Moves a borrowed object out of its parent when it is destroyed.</summary>
    sealed class Giver(SceneObject borrowed) : Component
    {
        protected override void OnDestroy() => borrowed.transform.SetParent(null);
    }

    [Fact]
    public void A_child_that_is_moved_away_while_its_parent_is_destroyed_survives()
    {
        var borrowed = new SceneObject("borrowed");
        var child = new SceneObject("first") { new Giver(borrowed) };
        var last = new SceneObject("last") { new Witness("last", []) };
        var owner = stage.Add(new SceneObject("owner") { child, borrowed, last });
        owner.Destroy();
        stage.Frames();
        Assert.True(child.IsDestroyed && last.IsDestroyed);
        Assert.True(borrowed.IsActive);
        Assert.Empty(stage.Problems);
    }

    /// <summary>Moves its load out of its parent when it is switched off, as a cart does.</summary>
    sealed class Saver(SceneObject load) : Component
    {
        protected override void OnDisable() => load.transform.SetParent(null);
    }

    [Fact]
    public void A_child_that_is_moved_away_while_its_parent_is_switched_off_stays_active()
    {
        var load = new SceneObject("load") { new Witness("load", calls) };
        var cart = stage.Add(new SceneObject("cart") { new Saver(load), load });
        stage.Frames();
        cart.SetActive(false);
        calls.Clear();
        stage.Frames();
        Assert.Equal(["load updated"], calls);
    }

    /// <summary>Tries to switch itself on again while it is being destroyed.</summary>
    sealed class Undying(List<string> calls) : Component
    {
        protected override void OnDisable() => Enabled = false;
        protected override void OnDestroy() => Enabled = true;
        protected override void OnEnable() => calls.Add("enabled");
        protected override void Update() => calls.Add("updated");
    }

    [Fact]
    public void A_destroyed_component_can_not_be_enabled_again()
    {
        var one = stage.Add(new Undying(calls));
        one.Destroy();
        stage.Frames(3);
        Assert.Equal(["enabled", "updated"], calls);
    }

    static IEnumerator<Wait> Steps(List<string> calls)
    {
        try
        {
            calls.Add("first");
            yield return Wait.Seconds(0);
            calls.Add("second");
            yield return Wait.Seconds(1);
            calls.Add("third");
        }
        finally
        {
            calls.Add("end");
        }
    }

    [Fact]
    public void A_routine_starts_at_once_and_ends_when_its_object_is_switched_off()
    {
        var host = stage.Add(new Witness("host", []));
        host.StartRoutine(Steps(calls));
        Assert.Equal(["first"], calls);
        stage.Frames(2);
        Assert.Equal(["first", "second"], calls);
        host.Enabled = false;
        stage.Run(0.5);
        host.sceneObject.SetActive(false);
        stage.Run(1);
        Assert.Equal(["first", "second", "end"], calls);
    }

    /// <summary>Starts a routine whenever it is switched off, as a counter does that still wants to count
    /// down.</summary>
    sealed class Late : Component
    {
        protected override void OnDisable() => StartRoutine(Steps([]));
    }

    [Fact]
    public void A_routine_on_an_inactive_object_is_only_a_fault_while_the_scene_goes_on()
    {
        stage.Add(new Late()).sceneObject.SetActive(false);
        Assert.Single(stage.Problems);
        stage.Add(new Late());
        Application.End();
        Assert.Single(stage.Problems);
    }

    [Fact]
    public void A_scene_ends_before_the_next_one_is_composed_and_kept_objects_stay()
    {
        SceneManager.Register(
            new SceneBlueprint("one", () => [new SceneObject("one") { new Witness("one", calls) }]),
            new SceneBlueprint("two", () =>
            {
                calls.Add("compose two");
                return [new SceneObject("two") { new Witness("two", calls) }];
            }));
        SceneManager.Load("one");
        stage.Frames();
        var layer = stage.Add(new SceneObject("layer") { new Witness("layer", []) });
        layer.KeepAcrossScenes();
        calls.Clear();
        SceneManager.Load(1);
        stage.Frames();
        Assert.Equal(["one disabled True", "one destroyed", "compose two", "two created", "two enabled", "two started",
            "two updated"], calls);
        Assert.True(layer.IsActive);
        Assert.Equal("two", SceneManager.Active.Name);
        Assert.Throws<ArgumentException>(() => SceneManager.Load("nowhere"));
    }

    [Fact]
    public void A_reference_to_one_object_of_an_old_scene_does_not_keep_the_others_in_memory()
    {
        SceneManager.Register(new SceneBlueprint("next", static () => []));
        var (known, others) = Populate();
        SceneManager.Load("next");
        stage.Frames(2);
        GC.Collect();
        Assert.All(others, static one => Assert.False(one.TryGetTarget(out _)));
        Assert.True(known == null);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    (Witness, WeakReference<EngineObject>[]) Populate()
    {
        var known = new Witness("known", []);
        var beside = new Witness("beside", []);
        var above = new Witness("above", []);
        var below = new SceneObject("below");
        stage.Add(new SceneObject("parent")
        {
            above, new SceneObject("child") { known, beside, below }, new SceneObject("brother")
        });
        EngineObject[] others = [above, beside, below, SceneManager.Active.FindObject("brother")!];
        return (known, Array.ConvertAll(others, static one => new WeakReference<EngineObject>(one)));
    }
}
