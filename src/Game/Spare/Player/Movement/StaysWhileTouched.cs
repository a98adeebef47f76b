using Dunefall.Engine.Input;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;
using Dunefall.Game.Player;

namespace Dunefall.Game.Spare.Player.Movement;

/// <summary>Keeps the hero standing while a finger touches this object, because the touch isn't meant to steer
/// him.</summary>
public sealed class StaysWhileTouched : Component
{
    bool isTouched;

    protected override void Update()
    {
        if (User.GetInput().inputEnabled && UserInput.TouchBeganOn(LayerMask.Of(sceneObject.layer), out var hit)
            && hit.Collider.sceneObject == sceneObject)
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
}
