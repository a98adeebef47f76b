using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Pulses;
using Dunefall.Game.Spare.Core.Effects;

namespace Dunefall.Game.Spare.Player.Sand;

/// <summary>Uncovers an object that lies under a pile of sand: the object rises while the pile spreads and
/// vanishes.</summary>
public sealed class SandPileAnimation : Component
{
    PulseBehaviour pulseBehaviour = null!;

    /// <summary>Seconds that the animation takes.</summary>
    public float duration = 0.35f;

    /// <summary>Height in metres at which the buried object begins, relative to its final place.</summary>
    public float viewOffset;
    public required Transform view;
    public required SceneObject sand;

    /// <summary>Mesh of the sand. Its first blend shape is the pile after it has spread.</summary>
    public required BlendShapes pile;
    public required ParticleEffect pileFX;

    public event Action? onStart;
    public event Action? onPlay;
    public event Action? onComplete;

    public float Duration => duration;

    protected override void OnCreate()
    {
        pulseBehaviour = new PulseBehaviour(PulseType.Default, HapticStrength.Medium, instanceSingle: true);
        sand.SetActive(false);
        view.LocalPosition = Vector3.Zero;
    }

    /// <summary>Lays the sand over the object.</summary>
    public void Init()
    {
        view.LocalPosition = new Vector3(0, viewOffset, 0);
        sand.SetActive(true);
        onStart?.Invoke();
    }

    public void Play()
    {
        pile.TweenBlendShape(0, 100, duration);
        view.TweenLocalMove(view.LocalPosition with { Y = 0 }, duration);
        pileFX.Play();
        onPlay?.Invoke();
        this.DelayCall(duration, End);
        pulseBehaviour.RunPulse();
    }

    void End()
    {
        sand.SetActive(false);
        onComplete?.Invoke();
    }
}
