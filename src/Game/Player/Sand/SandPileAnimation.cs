using System;
using System.Numerics;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Input;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Tweens;
using Dunefall.Game.Core.Effects;
using Dunefall.Game.Core.Timing;
using Dunefall.Game.Pulses;

namespace Dunefall.Game.Player.Sand;

/// <summary>Sand that lies on something and gives way: what lay under it rises, the pile spreads and is gone.</summary>
public sealed class SandPileAnimation : Component
{
    PulseBehaviour pulseBehaviour = null!;

    /// <summary>In seconds.</summary>
    public float duration = 0.35f;

    /// <summary>How far from its place the thing begins, upward.</summary>
    public float viewOffset;
    public required Transform view;
    public required SceneObject sand;

    /// <summary>Its first shape is the pile when it has spread.</summary>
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

    /// <summary>Lays the sand over the thing.</summary>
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
