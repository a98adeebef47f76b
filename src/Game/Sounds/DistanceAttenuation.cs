using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Sounds;

/// <summary>Makes the audio source beside this component louder the closer the player comes. If the object is visible
/// at all, the source is silent while it is out of view.</summary>
public sealed class DistanceAttenuation : Component
{
    const int FramesBetweenUpdates = 10;

    Transform? playerTransform;
    AudioSource? audioSource;
    Renderer? objectRenderer;

    public string playerTag = "Player";

    /// <summary>Metres from the player at which the source becomes silent.</summary>
    public float maxVolumeDistance = 10;

    protected override void OnStart()
    {
        playerTransform = SceneManager.Active.FindTagged(playerTag)?.transform;
        if (playerTransform is null)
            Log.Warning(
                "Player not found in the scene. Make sure you have assigned the correct tag to the player object.",
                this);
        audioSource = Get<AudioSource>();
        objectRenderer = Get<Renderer>();
    }

    protected override void Update()
    {
        if (playerTransform is null || audioSource is null || !TimeStaticService.RateLimiter(FramesBetweenUpdates))
            return;
        float distance = Vector3.Distance(transform.Position, playerTransform.Position);
        audioSource.volume = objectRenderer is { IsVisible: false }
            ? 0
            : MathF.Max(0, 1 - distance / maxVolumeDistance);
    }
}
