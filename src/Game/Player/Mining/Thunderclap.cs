using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Mining;

/// <summary>Makes the ground shake at every blow of a tool, as long as a character holds it.</summary>
public sealed class Thunderclap : Component
{
    const float SecondsToShake = 0.22f;
    const int Vibrato = 14;

    PlayerAnimationEvents? strikes;

    public required ParticleEffect[] effects;

    /// <summary>Distance in metres by which the camera shakes.</summary>
    public float strength = 0.35f;

    protected override void OnEnable()
    {
        strikes = GetInParents<IDiNode>()?.Get<PlayerAnimationEvents>();
        strikes?.onExtraction += Strike;
    }

    protected override void OnDisable() => strikes?.onExtraction -= Strike;

    void Strike()
    {
        foreach (var effect in effects)
            effect.Play();
        CameraHandler.GetInstance().mainCameraFollower.Shake(strength, SecondsToShake, Vibrato);
    }
}
