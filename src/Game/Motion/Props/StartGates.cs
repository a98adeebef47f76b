using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>The two leaves of the gate to the village. The opening scene shuts them and kicks them open. Their models
/// lie on their backs, so they stand upright at a pitch of −90 degrees. Every other scene must leave the gate open, or
/// a player who returns later is locked out.</summary>
public sealed class StartGates : Component
{
    const float UprightDegrees = -90;

    public required SceneObject rightGate;
    public required SceneObject leftGate;

    /// <summary>Degrees by which each leaf turns.</summary>
    public float openValue;

    /// <summary>Seconds until the gate is open.</summary>
    public float openSpeed;
    public required Curve openEase;
    public AudioSource? openSound;

    public void InstaCloseGate()
    {
        Close(rightGate.transform);
        Close(leftGate.transform);
    }

    public void OpenGates()
    {
        Open(rightGate.transform, openValue);
        Open(leftGate.transform, -openValue);
        openSound?.Play();
    }

    void Open(Transform gate, float yaw) =>
        gate.TweenLocalRotate(new Vector3(UprightDegrees, yaw, 0), openSpeed).SetEase(openEase);

    static void Close(Transform gate) => gate.LocalEulerAngles = gate.EulerAngles with { Y = 0 };
}
