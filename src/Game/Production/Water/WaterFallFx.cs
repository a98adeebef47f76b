using Dunefall.Engine.Drawing;
using Dunefall.Engine.Tweens;

namespace Dunefall.Game.Production.Water;

/// <summary>A stream of water that falls into the basin. The more water there is in the basin, the shorter it
/// is.</summary>
public sealed class WaterFallFx : Component
{
    const float ChangeSeconds = 0.2f;
    const float ShorterWhenFull = 0.65f;

    bool isRunning;
    float waterLevel;

    Vector3 FlowScale => new(1, 1 - ShorterWhenFull * waterLevel, 1);

    public void Play()
    {
        if (isRunning)
            return;
        isRunning = true;
        sceneObject.SetActive(true);
        transform.LocalScale = Vector3.Zero;
        Flow();
    }

    public void Stop()
    {
        if (!isRunning)
            return;
        isRunning = false;
        GetInChildren<ParticleEffect>(includeInactive: true)?.Clear();
        Tweening.KillOf(transform);
        transform.TweenScale(transform.LocalScale with { X = 0 }, ChangeSeconds)
            .OnComplete(() => sceneObject.SetActive(false));
    }

    /// <summary>Sets how full the basin is, from 0 to 1.</summary>
    public void SetLevel(float normalizedValue)
    {
        waterLevel = Math.Clamp(normalizedValue, 0, 1);
        if (isRunning)
            Flow();
    }

    /// <summary>Changes the length of the stream. The water only splashes when the stream has reached its new
    /// length.</summary>
    void Flow()
    {
        Tweening.KillOf(transform);
        transform.TweenScale(FlowScale, ChangeSeconds)
            .OnComplete(() => GetInChildren<ParticleEffect>(includeInactive: true)?.Play());
    }
}
