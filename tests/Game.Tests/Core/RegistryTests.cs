using Dunefall.Game.Core.Registry;
using Xunit;

namespace Dunefall.Game.Tests.Core;

public sealed class RegistryTests : OnStage
{
    interface IPlant;
    class Plant : IPlant;
    sealed class Palm : Plant;

    [Fact]
    public void A_registry_returns_the_first_entry_that_matches_type_and_key()
    {
        var palm = new Palm();
        var plant = new Plant();
        var container = new DiContainer();
        Assert.Null(container.Get<IPlant>());
        container.AddDependency(palm, "tree");
        container.AddDependency(palm, "tree");
        container.AddDependency(plant, "bush");
        container.AddDependency(palm, "shade");

        Assert.Same(palm, container.Get<IPlant>());
        Assert.Same(plant, container.Get<IPlant>("bush"));
        Assert.Same(palm, container.Get<Plant>("shade"));
        Assert.Null(container.Get<Palm>("bush"));
        Assert.Null(container.Get<Palm>("Tree"));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_scene_shares_registered_objects_by_name_or_key_until_it_ends()
    {
        var hero = stage.Add(new SceneObject("Hero"));
        var registry = stage.Add(new SceneObject("Registry")
        {
            new DiNodeExternal { references = [hero, new(hero, "player-go"), new(null)] }
        });

        Assert.Same(hero, DiNodeExternal.Get<SceneObject>("Hero"));
        Assert.Same(hero, DiNodeExternal.Get<SceneObject>("player-go"));
        Assert.False(DiNodeExternal.TryGet<SceneObject>("default-name", out _));
        Assert.False(DiNodeExternal.TryGet<Palm>(out _));
        Assert.Empty(stage.Problems);

        Assert.Null(DiNodeExternal.Get<Palm>());
        Assert.StartsWith("Not found dependency Palm", Assert.Single(stage.Problems));

        DiNodeExternal.Add(new Palm(), "");
        registry.Destroy();
        stage.Frames();
        Assert.False(DiNodeExternal.TryGet<object>(out _));
    }

    sealed class Service(string name, List<string> calls) : IServiceInit, IServiceEvents, IServiceDisable
    {
        public void Init() => calls.Add($"{name} init {DiNodeExternal.TryGet<Service>("second", out _)}");
        public void Start() => calls.Add(name + " start");
        public void Update() => calls.Add(name + " update");
        public void FixedUpdate() => calls.Add(name + " step");
        public void LateUpdate() => calls.Add(name + " late");
        public void OnDisable() => calls.Add(name + " disable");
        public void OnDestroy() => calls.Add(name + " destroy");
    }

    [Fact]
    public void Services_are_registered_before_any_is_initialised_and_only_enabled_ones_are_called()
    {
        var calls = new List<string>();
        var one = stage.Add(new SceneObject("Services")
        {
            new ServiceContainer
            {
                services = [new(new Service("a", calls)),
                    new(new Service("b", calls), AddToExternal: true, ExternalKey: "second", EnabledEvents: true)],
            },
        });
        Assert.Equal(["a init True", "b init True"], calls);
        calls.Clear();
        stage.Frames();
        Assert.Equal(["b start", "b step", "b update", "b late"], calls);
        calls.Clear();
        one.SetActive(false);
        one.Destroy();
        stage.Frames();
        Assert.Equal(["a disable", "b disable", "a destroy", "b destroy"], calls);
    }

    class Ability(string name, List<string> calls) : Behaviour
    {
        public System.Action? onUpdate;

        public override void Awake(IDiNode injector) =>
            calls.Add($"{name} awake, knows swimming: {injector.Get<Swimming>() is not null}");
        protected override void Enter() => calls.Add($"{name} enter {enabled}");
        protected override void Exit() => calls.Add($"{name} exit {enabled}");

        protected override void Update()
        {
            calls.Add(name);
            onUpdate?.Invoke();
        }
    }

    sealed class Swimming(List<string> calls) : Ability("swim", calls);

    [Fact]
    public void Behaviours_find_each_other_and_switch_each_other_on_and_off_within_a_frame()
    {
        var calls = new List<string>();
        var walk = new Ability("walk", calls);
        var swim = new Swimming(calls);
        var container = new BehaviourContainer
        {
            behaviours = [new(walk), new(swim, Enabled: false), new(new Ability("rest", calls), Update: false)]
        };
        stage.Add(new SceneObject("Hero") { new DiNode(), new SceneObject("Abilities") { container } });
        Assert.Equal(
            [
                "walk awake, knows swimming: True",
                "walk enter False",
                "swim awake, knows swimming: True",
                "rest awake, knows swimming: True",
                "rest enter False",
            ],
            calls);
        Assert.Same(swim, container.GetBehaviour<Swimming>());
        Assert.Same(walk, container.GetBehaviour<Ability>());
        Assert.Null(container.GetBehaviour<Behaviour>());

        calls.Clear();
        walk.onUpdate = () => swim.enabled = !swim.enabled;
        stage.Frames(2);
        Assert.Equal(["walk", "swim enter False", "swim", "walk", "swim exit True"], calls);
    }
}
