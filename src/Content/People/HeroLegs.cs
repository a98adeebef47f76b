using Dunefall.Engine.Navigation;
using Dunefall.Engine.Physics;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Motion.Playing;
using Dunefall.Game.Places;
using Dunefall.Game.Player.Movement;
using Dunefall.Game.Player.Spawning;
using Dunefall.Game.Player.View;

namespace Dunefall.Content.People;

/// <summary>The hero's body, and how he moves.</summary>
static class HeroLegs
{
    const float WalkingSpeed = 5;

    public static void AddTo(SceneObject hero)
    {
        var body = new Rigidbody { useGravity = false, isUpright = true };
        var shape = new CapsuleCollider { radius = 0.45f, height = 1.9f, center = new Vector3(0, 0.95f, 0) };
        var feet = new SceneObject("Feet", at: new Vector3(0, 0.1f, 0));
        // The hero can also stand on a wall, a roof or a boulder, once he has got up there.
        var bearing =
            LayerMask.Of(Layers.Floor, Layers.Wall, Layers.Building, Layers.RisingWall, Layers.Item, Layers.Default);
        var ground =
            new GroundChecker { checkGroundPivot = feet.transform, ovelapGroundRadius = 0.3f, groundLayer = bearing };
        var agent = new NavigationAgent { updatePosition = false };
        hero.Add(body);
        hero.Add(shape);
        hero.Add(ground);
        hero.Add(new MovementEngine
        {
            rg = body,
            groundChecker = ground,
            CurrentSpeed = WalkingSpeed,
            // The limit is higher than the walking speed because boots and wheels make the hero faster, and because he
            // gets his speed back when he leaves the water.
            MaxSpeed = 2 * WalkingSpeed,
            modificators = [new CustomGravityModificator(), new AroundCornersModificator(),
                new ElbowRoomModificator { agent = agent }],
        });
        hero.Add(new SyncSpeedInstruction());
        hero.Add(new SyncRotateInstruction { startAttribute = Attribute.RotateSpeed });
        hero.Add(new ChangePhysicsMaterial { rg = body, collider = shape });
        hero.Add(new MoveInputController());
        hero.Add(new Character_MovementTags());
        hero.Add(new CharacterMovementAnimation { maxSpeedZ = WalkingSpeed, paceKey = HeroAnimations.Pace });
        hero.Add(new PlayerFallingOffCollider());
        hero.Add(agent);
        hero.Add(new ChainFollowTarget { smoothDampChain = 0.1f });
        hero.Add(new Player_Saves());
        hero.Add(new AfkChecker());
        hero.Add(new PlayIdleAnimations
        {
            animation = Idle("Stretch"), towardsCamera = Idle("Wave", "Stretch"),
        });
        hero.Add(feet);
    }

    static AnimationGenericRandomPlay Idle(params ReadOnlySpan<string> states) =>
        new() { animationType = AnimationType.AnimatorStatePlay, key = [.. states], crossFade = 0.25f };
}
