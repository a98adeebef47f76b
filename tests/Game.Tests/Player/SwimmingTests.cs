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
    [Fact]
    public void The_further_the_joystick_is_pushed_the_faster_a_swimmer_moves()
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
        var engine = new MovementEngine { rg = body, groundChecker = ground, CurrentSpeed = 5, MaxSpeed = 5 };
        var animator = new Animator
        {
            controller = new AnimatorController
            {
                parameters = [AnimatorParameter.Float("velocity")],
                layers = [new AnimatorLayer("Body") { states = [new("Walk"), new("swimming")] }],
            },
        };
        var swimming = new SwimmingBehaviour { swimSpeed = 3 };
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
        Assert.Equal((3f, "swimming"), (engine.CurrentSpeed, animator.Current().Name));
        Assert.Equal(0.5f, animator.GetFloat("velocity"), 0.05f);
        Assert.Equal(0.5f, engine.MoveDirection.Length(), 0.05f);
        Assert.InRange(body.velocity.Length(), 1.3f, 1.7f);
        Assert.Equal(2, engine.modificators.Count);
        swimming.enabled = false;
        Assert.Equal(5, engine.CurrentSpeed);
        Assert.Empty(engine.modificators);
    }
}
