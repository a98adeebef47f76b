using Dunefall.Engine.Sound;

namespace Dunefall.Game.Sounds;

/// <summary>Makes the audio source beside this component louder the closer a camera comes. The source is silent while
/// that camera doesn't see the object.</summary>
public abstract class CameraAttenuation(string cameraName) : Component
{
    SceneCamera camera = null!;

    /// <summary>Metres from the camera at which the source becomes silent.</summary>
    public float maxVolumeDistance = 10;

    public AudioSource? audioSource { get; private set; }

    protected override void OnStart()
    {
        audioSource = Get<AudioSource>();
        camera = new SceneCamera(cameraName, this);
    }

    protected override void Update()
    {
        if (audioSource is null)
            return;
        float distance = camera.Camera is { } eye
            ? Vector3.Distance(transform.Position, eye.transform.Position)
            : float.PositiveInfinity;
        audioSource.volume = distance <= maxVolumeDistance && camera.IsSeeing() ? 1 - distance / maxVolumeDistance : 0;
    }
}
