using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Effects;

/// <summary>A pooled particle effect. It controls the particles on its own object. Effects on the objects below it play
/// by themselves.</summary>
public sealed class VisualEffectPoolObject : PoolObject
{
    /// <summary>Seconds until a stopped effect that has neither particles nor a trail returns to its pool.</summary>
    const float SecondsWithoutParticles = 5;

    ParticleEffect? particles;
    bool loops;

    /// <summary>True if the effect returns to its pool once its last particle is gone.</summary>
    public bool UseStopCallbackForRecycle { get; private set; }

    protected override void OnCreate()
    {
        particles = Get<ParticleEffect>();
        if (particles is null)
            return;
        loops = particles.loop;
        particles.Finished += RecycleAfterLastParticle;
    }

    protected override void OnDisable() => UseStopCallbackForRecycle = false;

    public override void OnGetFromPool()
    {
        if (particles is not null)
            particles.loop = loops;
    }

    public void Play() => particles?.Play();

    public void SetStopActionRecycle()
    {
        if (particles is null)
            return;
        particles.loop = false;
        UseStopCallbackForRecycle = true;
    }

    public void PlayImpact()
    {
        Play();
        SetStopActionRecycle();
    }

    /// <summary>Stops the effect, and returns it to its pool once the particles in the air have faded.</summary>
    public void StopAndDestroy()
    {
        if (particles is null)
        {
            Recycle(Get<TrailRenderer>()?.time ?? SecondsWithoutParticles);
            return;
        }
        SetStopActionRecycle();
        particles.Stop();
        if (!particles.IsPlaying)
            Recycle();
    }

    void RecycleAfterLastParticle()
    {
        if (!UseStopCallbackForRecycle)
            return;
        UseStopCallbackForRecycle = false;
        Recycle();
    }
}
