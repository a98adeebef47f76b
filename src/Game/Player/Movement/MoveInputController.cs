using Dunefall.Engine.Running;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Core.Session;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Movement;

/// <summary>Walks the hero where the joystick points, as seen from the camera. While input is off he keeps walking, so
/// code that switches it off also has to stop him.</summary>
public sealed class MoveInputController : Component
{
    const float ArrivedMetres = 0.15f;
    const float LongestStepSeconds = 2;

    /// <summary>Share of his full speed at which the hero walks when the joystick is barely moved; 0 lets him walk as
    /// slowly as the joystick says.</summary>
    public float minClampSqrMagnitude;

    MovementEngine Engine => field ??= GetInParents<IDiNode>()!.Get<MovementEngine>()!;
    UserInput Input => field ??= User.GetInput();
    CameraHandler Cameras => field ??= CameraHandler.GetInstance();
    Vector3? goal;
    double givesUpAt;

    /// <summary>Lets the hero take a few steps straight to a place by himself, unless the player steers him.</summary>
    public void StepTo(Vector3 place) => (goal, givesUpAt) = (place, GameTime.time + LongestStepSeconds);

    protected override void OnInput()
    {
        if (!Input.inputEnabled)
            return;
        var steered = Stretched(Input.GetJoystickWorldDirection(Cameras.mainCamera));
        if (steered != Vector3.Zero)
            goal = null;
        if (goal is null)
            Engine.SetInput(steered);
    }

    /// <summary>Walks to the goal. A hero who was busy when he got it may have been freed only in the last physics
    /// step.</summary>
    protected override void Update()
    {
        if (goal is not { } place || !Input.inputEnabled)
            return;
        if (Engine.disable)
            goal = null;
        Engine.SetInput(goal is null ? Vector3.Zero : HeadFor(place));
    }

    Vector3 HeadFor(Vector3 place)
    {
        var offset = (place - transform.Position) with { Y = 0 };
        if (offset.Length() > ArrivedMetres && GameTime.time < givesUpAt)
            return Vector3.Normalize(offset);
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
