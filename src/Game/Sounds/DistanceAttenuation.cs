using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Running;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Timing;

namespace Dunefall.Game.Sounds;

/// <summary>Makes the source beside it louder the nearer the player comes. What can be seen is silent while nobody sees
/// it.</summary>
public sealed class DistanceAttenuation : Component
{
    const int FramesBetween = 10;

    Transform? playerTransform;
    AudioSource? audioSource;
    Renderer? objectRenderer;

    public string playerTag = "Player";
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
        if (playerTransform is null || audioSource is null || !TimeStaticService.RateLimiter(FramesBetween))
            return;
        float distance = Vector3.Distance(transform.Position, playerTransform.Position);
        audioSource.volume = objectRenderer is { IsVisible: false }
            ? 0
            : MathF.Max(0, 1 - distance / maxVolumeDistance);
    }
}
