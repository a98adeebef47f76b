using Dunefall.Engine.Drawing;
using Dunefall.Engine.Sound;
using Dunefall.Game.Core.Registry;
using Dunefall.Game.Motion.Movement;

namespace Dunefall.Game.Player.Riding;

/// <summary>Shows what riding does to the sand, and plays its sound: dust behind the wheel, and clods and a hiss when
/// it slides. Enabled while the hero rides.</summary>
public sealed class WheelTrack : Component
{
    /// <summary>Speed from which the wheel throws up dust.</summary>
    const float DustMetresPerSecond = 2.5f;

    /// <summary>Sideways speed from which the wheel throws clods.</summary>
    const float ClodsMetresPerSecond = 1.8f;

    /// <summary>Increase in sideways speed over which the hiss grows from silence to full volume.</summary>
    const float HissMetresPerSecond = 5;

    public required ParticleEffect dust;
    public required ParticleEffect clods;
    public required AudioSource hiss;
    public float volume = 0.6f;

    readonly Drift drift = new();
    MovementEngine Engine => field ??= GetInParents<IDiNode>()!.Get<MovementEngine>()!;

    protected override void OnEnable()
    {
        Engine.AddModificator(drift);
        hiss.volume = 0;
        hiss.Play();
    }

    protected override void Update()
    {
        float slide = MathF.Abs(drift.Slide);
        Throw(dust, Engine.GetRigidbodySpeed() > DustMetresPerSecond);
        Throw(clods, slide > ClodsMetresPerSecond);
        hiss.volume = volume * Math.Clamp((slide - ClodsMetresPerSecond / 2) / HissMetresPerSecond, 0, 1);
    }

    protected override void OnDisable()
    {
        Engine.RemoveModificator<Drift>();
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
