using Dunefall.Engine.Drawing;
using Dunefall.Game.Core.Pools;

namespace Dunefall.Game.Core.Effects;

/// <summary>A pooled effect. It plays the particles on its own object; what else belongs to it lies below and plays by
/// itself.</summary>
public sealed class VisualEffectPoolObject : PoolObject
{
    const float SecondsWithoutParticles = 5;

    ParticleEffect? particles;
    bool loops;

    /// <summary>Goes back to its pool when its last particle is gone.</summary>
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

    /// <summary>Lets what is in the air fade out first.</summary>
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
