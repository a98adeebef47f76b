using Dunefall.Engine.Animation;
using Dunefall.Engine.Assets;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Physics;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player.Movement;
using Xunit;

namespace Dunefall.Game.Tests.Player;

public sealed class SwimmingTests : OnStage
{
    /// <summary>The swimmer could move at 8 metres per second, but walks at 5.</summary>
    [Theory]
    [InlineData(3, 3), InlineData(9, 8)]
    public void The_further_the_joystick_is_pushed_the_faster_a_swimmer_moves(float swimSpeed, float fastest)
    {
        var camera = new Camera();
        Resources.Register(
            "Core Configurations/templates/Camera Setup",
            () => new Template(
                "Cameras",
                () => new SceneObject
                {
                    camera,
                    new CameraHandler
                    {
                        mainCamera = camera, uiCamera = camera, worldUICamera = camera,
                        mainCameraFollower = new TransformFollower()
                    },
                }));
        Resources.Register("Input Settings", static () => new UserInputSettings { normalizeJoystick = false });
        User.Initialization();
        var body = new Rigidbody { isUpright = true };
        var ground = new GroundChecker { checkGroundPivot = new SceneObject("Feet").transform };
        var engine = new MovementEngine { rg = body, groundChecker = ground, CurrentSpeed = 5, MaxSpeed = 8 };
        var animator = new Animator
        {
            controller = new AnimatorController
            {
                parameters = [AnimatorParameter.Float("velocity")],
                layers = [new AnimatorLayer("Body") { states = [new("Walk"), new("swimming")] }],
            },
        };
        var swimming = new SwimmingBehaviour { swimSpeed = swimSpeed };
        stage.Add(new SceneObject("Hero")
        {
            new DiNode { references = [animator, engine, body] },
            body,
            ground,
            engine,
            animator,
            new BehaviourContainer { behaviours = [new(swimming, Enabled: false)] },
        });
        stage.Frames(2);
        User.GetInput().inputEnabled = true;
        Assert.Empty(engine.modificators);

        swimming.enabled = true;
        Touches.Script.Steer(new Vector2(0, 0.5f));
        stage.Run(0.5);
        Assert.Equal((fastest, "swimming"), (engine.CurrentSpeed, animator.Current().Name));
        Assert.Equal(0.5f, animator.GetFloat("velocity"), 0.05f);
        Assert.Equal(0.5f, engine.MoveDirection.Length(), 0.05f);
        Assert.Equal(fastest / 2, body.velocity.Length(), 0.2f);
        Assert.Equal(2, engine.modificators.Count);
        swimming.enabled = false;
        Assert.Equal(5, engine.CurrentSpeed);
        Assert.Empty(engine.modificators);
    }
}
