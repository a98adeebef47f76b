using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Game.Core.Cameras;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Player.View;

namespace Dunefall.Game.Player.Mining;

/// <summary>A tool in whose blows the earth trembles. It does so only in the hand of somebody who strikes.</summary>
public sealed class Thunderclap : Component
{
    const float SecondsToShake = 0.22f;
    const int Vibrato = 14;

    PlayerAnimationEvents? strikes;

    public required ParticleEffect[] effects;

    /// <summary>Metres by which the camera shakes.</summary>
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
