using System.Linq;
using Dunefall.Engine.Animation;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Running;
using Dunefall.Game.Core.Geometry;
using Dunefall.Game.Motion.Ragdolls;
using Xunit;

namespace Dunefall.Game.Tests.Motion;

public sealed class RagdollTests : OnStage
{
    readonly SceneObject figure = new("Figure", at: new Vector3(0, 0, 2), yaw: 90)
    {
        new Animator
        {
            controller = new AnimatorController("people_clips")
            {
                layers = [new AnimatorLayer("Body") { states = [new("Stand", "idle")] }]
            }
        },
    };
    readonly FigureBones bones;

    public RagdollTests() => bones = FigureBones.AddTo(figure);

    AnimatedRagdoll Fall(int floor)
    {
        string[] names = ["hips", "spine", "head"];
        foreach (string name in names)
            bones[name].Add(new SphereCollider { radius = 0.2f });
        var bodies = RagdollWizardStatic.CreateRagdoll([.. names.Select(name => bones[name].transform)],
            bones["hips"].transform).ToArray();
        var ragdoll =
            new AnimatedRagdoll { animator = figure.Get<Animator>()!, ragdollHips = bodies[0], ragdollBones = bodies };
        figure.Add(ragdoll);
        stage.Add(new SceneObject("Floor", layer: floor)
        {
            new BoxCollider { size = new Vector3(20, 1, 20), center = new Vector3(0, -0.5f, 0) }
        });
        stage.Add(figure);
        stage.Frames(2);
        return ragdoll;
    }

    [Fact]
    public void A_fallen_figure_gets_up_after_a_while_and_stands_as_before()
    {
        var ragdoll = Fall(Layers.Floor);
        var head = bones["head"].transform;
        int fallen = 0;
        int risen = 0;
        ragdoll.onRagdollEnabled += () => fallen++;
        ragdoll.onRagdollDisabled += () => risen++;
        float standing = head.Position.Y;
        ragdoll.EnableRagdoll();
        bones["spine"].Get<Rigidbody>()!.velocity = new Vector3(3, 0, 0);
        stage.Run(0.8);
        Assert.True(head.Position.Y < standing / 2);
        Assert.Equal(head.Position.Y, figure.Get<Animator>()!.BoneMatrix("head").Translation.Y, 0.01f);
        // The second push starts the time on the floor again.
        ragdoll.EnableRagdoll();
        stage.Run(0.8);
        Assert.True(ragdoll.ragdollEnabled);
        stage.Run(1.2);
        Assert.Equal((1, 1, false), (fallen, risen, ragdoll.ragdollEnabled));
        Assert.Equal(standing, head.Position.Y, 0.05f);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_figure_that_does_not_lie_on_the_floor_gets_up_only_when_told()
    {
        var ragdoll = Fall(Layers.Wall);
        ragdoll.EnableRagdoll();
        stage.Run(3);
        Assert.True(ragdoll.ragdollEnabled);
        ragdoll.DisableRagdollAndSync();
        stage.Run(0.3);
        // The figure is knocked over again while it gets up.
        ragdoll.EnableRagdoll();
        stage.Run(1);
        Assert.True(ragdoll.ragdollEnabled);
        ragdoll.DisableRagdollAndSync();
        stage.Run(0.7);
        Assert.False(ragdoll.ragdollEnabled);
    }

    [Fact]
    public void A_figure_looks_and_points_at_a_target_until_it_is_told_to_stop()
    {
        var handler = new IKHandler
        {
            targetType = IKHandler.TargetType.vector, ikTargetPosition = new Vector3(3, 1.4f, 1),
        };
        var animator = figure.Get<Animator>()!;
        figure.Add(handler);
        stage.Add(figure);
        stage.Frames(2);
        float Off(string bone, Vector3 axis)
        {
            var at = animator.BoneMatrix(bone);
            return Angles.Between(Vector3.TransformNormal(axis, at), handler.ikTargetPosition - at.Translation);
        }
        float Hand() => Vector3.Distance(animator.BoneMatrix("hand_r").Translation, handler.ikTargetPosition);
        var looking = Off("head", Vector3.UnitZ);
        var reaching = Hand();
        GameTime.timeScale = 0;
        handler.SetHeadWeight(1, 0.5f);
        handler.SetHandWeight(0.2f, 0.1f);
        handler.SetHandWeight(1, 0.5f);
        stage.Run(0.6);
        GameTime.timeScale = 1;
        stage.Frames(2);
        Assert.Equal((1, 1, 0), (handler.headWeight, handler.rightHandWeight, handler.bodyWeight));
        Assert.True(Off("head", Vector3.UnitZ) < 3, $"from {looking} to {Off("head", Vector3.UnitZ)} degrees");
        Assert.True(Hand() < reaching - 0.2f, $"from {reaching} to {Hand()} m");
        Assert.True(Off("hand_r", Vector3.UnitZ) < 25);
        handler.ResetAllWeight(0.2f);
        stage.Run(0.5);
        Assert.Equal(looking, Off("head", Vector3.UnitZ), 8f);
        Assert.Equal(reaching, Hand(), 0.1f);
    }
}
