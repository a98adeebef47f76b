using System;
using System.Numerics;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// Walks the hero where the joystick points, seen from the camera. While input is off he keeps his way: whoever
/// switches it off also stops him.
public sealed class MoveInputController : Component
{
    /// The slowest walk of a joystick that is barely moved; 0 walks as slowly as told.
    public float minClampSqrMagnitude;

    MovementEngine engine = null!;
    UserInput input = null!;
    CameraHandler cameras = null!;

    protected override void OnCreate()
    {
        engine = GetInParents<IDiNode>()!.Get<MovementEngine>()!;
        input = User.GetInput();
        cameras = CameraHandler.GetInstance();
    }

    protected override void Update()
    {
        if (!input.inputEnabled)
            return;
        engine.SetInput(Stretched(input.GetJoystickWorldDirection(cameras.mainCamera)));
    }

    Vector3 Stretched(Vector3 direction)
    {
        if (minClampSqrMagnitude <= 0)
            return direction;
        float length = direction.Length();
        if (length <= 0.00001f)
            return Vector3.Zero;
        float walk = minClampSqrMagnitude + (1 - minClampSqrMagnitude) * MathF.Min(length * length, 1);
        return direction / length * walk;
    }
}
