using Dunefall.Engine.Animation;
using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.Movement;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class StridingTests : OnStage
{
    [Theory]
    [InlineData(0), InlineData(90), InlineData(180)]
    public void A_villager_strides_as_fast_as_he_moves_whichever_way_he_looks(float yaw)
    {
        stage.Add(new SceneObject("Ground", layer: Layers.Floor)
        {
            new BoxCollider { size = new Vector3(40, 1, 40), center = new Vector3(0, -0.5f, 0) },
            new NavigationSurface { size = new Vector3(30, 4, 30) },
        });
        var agent = new NavigationAgent { speed = 2, updateRotation = false };
        var animator = new Animator
        {
            controller = new AnimatorController
            {
                parameters = [AnimatorParameter.Float("move_z"), AnimatorParameter.Bool("is_move")]
            },
        };
        stage.Add(new SceneObject("Villager", yaw: yaw)
        {
            new DiNode { references = [agent, animator] },
            agent,
            animator,
            new CharacterMovementAnimation
            {
                movementDriver = CharacterMovementAnimation.MovementDriver.NavmeshAgent, maxSpeedZ = 4
            },
        });
        stage.Frames();
        Assert.False(animator.GetBool("is_move"));
        agent.SetDestination(new Vector3(0, 0, 8));
        stage.Run(2);
        Assert.InRange(animator.GetFloat("move_z"), 0.45f, 0.5f);
        Assert.True(animator.GetBool("is_move"));
        stage.Run(4);
        Assert.InRange(animator.GetFloat("move_z"), 0, 0.01f);
        Assert.False(animator.GetBool("is_move"));
    }
}
