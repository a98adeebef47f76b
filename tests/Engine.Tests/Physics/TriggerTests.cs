using System.Linq;
using Dunefall.Engine.Physics;
using Xunit;

namespace Dunefall.Engine.Tests.Physics;

public sealed class TriggerTests : OnStage
{
    readonly List<string> told = [];
    readonly SceneObject hero;
    readonly SphereCollider reach = new() { radius = 2, isTrigger = true };

    public TriggerTests() =>
        hero = stage.Add(new SceneObject("Hero") { new Rigidbody { isUpright = true }, reach, new Witness(told) });

    [Fact]
    public void Both_colliders_are_told_once_of_entering_and_leaving_and_in_every_step_in_between()
    {
        var pickup = Add("Pickup", new(5, 0, 0), isTrigger: true);
        var rock = Add("Rock", new(5, 0, 0.5f));
        stage.Frames(2);
        Assert.Empty(Told());

        hero.transform.Position = new(4, 0, 0);
        stage.Frames();
        Assert.Equal(["Hero + Pickup", "Pickup + Hero", "Hero + Rock", "Rock + Hero"], Told());
        stage.Frames();
        Assert.Equal(["Hero = Pickup", "Pickup = Hero", "Hero = Rock", "Rock = Hero"], Told());

        hero.Get<Rigidbody>()!.velocity = new(-240, 0, 0);
        stage.Frames();
        Assert.Equal(["Hero - Pickup", "Pickup - Hero", "Hero - Rock", "Rock - Hero"], Told());
        stage.Frames();
        Assert.Empty(Told());
    }

    [Fact]
    public void A_collider_enters_when_it_is_switched_on_inside_a_trigger_and_leaves_when_it_is_switched_off()
    {
        var pickup = Add("Pickup", new(1, 0, 0), isTrigger: true);
        pickup.SetActive(false);
        stage.Frames(2);
        pickup.SetActive(true);
        stage.Frames();
        Assert.Equal(["Hero + Pickup", "Pickup + Hero"], Told());

        pickup.Get<Collider>()!.Enabled = false;
        Assert.Equal(["Hero - Pickup", "Pickup - Hero"], Told());

        var far = Add("Far", new(4, 0, 0));
        reach.radius = 4;
        stage.Frames();
        Assert.Equal(["Hero + Far", "Far + Hero"], Told());

        far.Destroy();
        stage.Frames();
        Assert.Equal(["Hero = Far", "Far = Hero", "Hero - Far", "Far - Hero"], Told());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_wall_that_is_reshaped_in_every_step_is_entered_only_once()
    {
        var wall = new MeshCollider { isTwoSided = true };
        stage.Add(new SceneObject("Wall") { wall });
        for (int i = 0; i < 20; i++)
        {
            float x = 0.5f + i * 0.05f;
            wall.mesh =
                new ColliderMesh([new(x, -1, -1), new(x, 1, -1), new(x, 1, 1), new(x, -1, 1)], [0, 1, 2, 0, 2, 3]);
            stage.Frames();
        }
        wall.mesh = new ColliderMesh();
        stage.Frames();
        Assert.Equal(["Hero + Wall", .. Enumerable.Repeat("Hero = Wall", 19), "Hero - Wall"], Told());
    }

    /// <summary>The hero's first event switches all pickups off, so none of them is told of the hero.</summary>
    [Fact]
    public void A_listener_may_switch_off_the_collider_that_it_is_told_about()
    {
        var pickups = Enumerable.Range(0, 3).Select(i => Add($"Pickup{i}", Vector3.Zero, isTrigger: true)).ToList();
        hero.Add(new Reaction(_ => pickups.ForEach(p => p.SetActive(false))));
        stage.Frames(3);
        Assert.Equal(["Hero + Pickup0", "Hero - Pickup0"], Told());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_end_of_a_scene_raises_no_trigger_events()
    {
        Add("Rock", Vector3.Zero);
        stage.Frames();
        Told();
        SceneManager.Register(new SceneBlueprint("Next", () => []));
        SceneManager.Load("Next");
        stage.Frames(2);
        Assert.Empty(Told());
    }

    SceneObject Add(string name, Vector3 at, bool isTrigger = false) =>
        stage.Add(new SceneObject(name, at: at) { new BoxCollider { isTrigger = isTrigger }, new Witness(told) });

    string[] Told()
    {
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    sealed class Witness(List<string> told) : Component
    {
        protected override void OnTriggerEnter(Collider other) =>
            told.Add($"{sceneObject.name} + {other.sceneObject.name}");
        protected override void OnTriggerStay(Collider other) =>
            told.Add($"{sceneObject.name} = {other.sceneObject.name}");
        protected override void OnTriggerExit(Collider other) =>
            told.Add($"{sceneObject.name} - {other.sceneObject.name}");
    }

    sealed class Reaction(Action<Collider> entered) : Component
    {
        protected override void OnTriggerEnter(Collider other) => entered(other);
    }
}
