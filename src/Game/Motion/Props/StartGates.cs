using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Motion.Props;

/// <summary>The two leaves at the entrance of the village, which the opening scene shuts and kicks open. They lie on
/// their backs: pitch −90 makes them stand. A scene leaves them open, or whoever returns later is locked out.</summary>
public sealed class StartGates : Component
{
    const float Standing = -90;

    public required SceneObject rightGate;
    public required SceneObject leftGate;

    /// <summary>In degrees and seconds.</summary>
    public float openValue;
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
        gate.TweenLocalRotate(new Vector3(Standing, yaw, 0), openSpeed).SetEase(openEase);

    static void Close(Transform gate) => gate.LocalEulerAngles = gate.EulerAngles with { Y = 0 };
}
