using Dunefall.Engine.Input;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Physics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// While a finger works on this thing, it doesn't steer the hero.
public sealed class StaysWhileTouched : Component
{
    bool isTouched;

    protected override void Update()
    {
        if (UserInput.TouchBegan() && !Touches.Get(0).IsVirtual && !UserInput.isTouchHoverUI() && User.GetInput().inputEnabled && IsUnderFinger())
            Hold(true);
        else if (isTouched && (Touches.Count == 0 || !Touches.Get(0).IsDown))
            Hold(false);
    }

    protected override void OnDisable()
    {
        if (isTouched)
            Hold(false);
    }

    void Hold(bool value)
    {
        isTouched = value;
        User.GetInput().inputEnabled = !value;
        DiNodeExternal.Get<PlayerRoot>()?.Get<MovementEngine>()?.Stop();
    }

    bool IsUnderFinger()
    {
        var ray = CameraHandler.GetInstance().mainCamera.RayThrough(UserInput.GetTouchPosition(0));
        return PhysicsWorld.Raycast(ray.Origin, ray.Direction, out var hit, layers: LayerMask.Of(sceneObject.layer)) && hit.Collider.sceneObject == sceneObject;
    }
}
