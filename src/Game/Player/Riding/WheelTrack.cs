using System;
using Dunefall.Engine.Drawing;
using Dunefall.Engine.Scenes;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Riding;

/// <summary>What a ride does to the sand: dust behind the wheel, and clods and a hiss when it slides. It is on while he
/// rides.</summary>
public sealed class WheelTrack : Component
{
    /// <summary>Metres per second from which sand flies, and from which the slide is heard in full.</summary>
    const float Rolling = 2.5f;
    const float Sliding = 1.8f;
    const float FullSlide = 5;

    public required ParticleEffect dust;
    public required ParticleEffect clods;
    public required AudioSource hiss;
    public float volume = 0.6f;

    readonly Drift drift = new();
    MovementEngine engine = null!;

    protected override void OnCreate() => engine = GetInParents<IDiNode>()!.Get<MovementEngine>()!;

    protected override void OnEnable()
    {
        engine.AddModificator(drift);
        hiss.volume = 0;
        hiss.Play();
    }

    protected override void Update()
    {
        float slide = MathF.Abs(drift.Slide);
        Throw(dust, engine.GetRigidbodySpeed() > Rolling);
        Throw(clods, slide > Sliding);
        hiss.volume = volume * Math.Clamp((slide - Sliding / 2) / FullSlide, 0, 1);
    }

    protected override void OnDisable()
    {
        engine.RemoveModificator<Drift>();
        hiss.Stop();
        dust.Stop();
        clods.Stop();
    }

    static void Throw(ParticleEffect sand, bool isOn)
    {
        if (isOn && !sand.IsEmitting)
            sand.Play();
        else if (!isOn)
            sand.Stop();
    }
}
