using System;
using System.Numerics;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Walks the hero where the joystick points, seen from the camera. While input is off he keeps his way:
/// whoever switches it off also stops him.</summary>
public sealed class MoveInputController : Component
{
    const float Near = 0.15f;
    const float LongestStep = 2;

    /// <summary>The slowest walk of a joystick that is barely moved; 0 walks as slowly as told.</summary>
    public float minClampSqrMagnitude;

    MovementEngine engine = null!;
    UserInput input = null!;
    CameraHandler cameras = null!;
    Vector3? goal;
    double givesUpAt;

    protected override void OnCreate()
    {
        engine = GetInParents<IDiNode>()!.Get<MovementEngine>()!;
        input = User.GetInput();
        cameras = CameraHandler.GetInstance();
    }

    /// <summary>He takes a few steps by himself, straight there, unless the player steers him.</summary>
    public void StepTo(Vector3 place) => (goal, givesUpAt) = (place, GameTime.time + LongestStep);

    protected override void Update()
    {
        if (!input.inputEnabled)
            return;
        var steered = Stretched(input.GetJoystickWorldDirection(cameras.mainCamera));
        if (steered != Vector3.Zero || engine.disable)
            goal = null;
        engine.SetInput(goal is { } place ? WayTo(place) : steered);
    }

    Vector3 WayTo(Vector3 place)
    {
        var way = (place - transform.Position) with { Y = 0 };
        if (way.Length() > Near && GameTime.time < givesUpAt)
            return Vector3.Normalize(way);
        goal = null;
        return Vector3.Zero;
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
