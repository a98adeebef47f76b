using System.Numerics;
using Dunefall.Engine.Mathematics;
using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>Dust, chips, confetti. The game knows only whether it plays; the single particles live where the frame is
/// drawn.</summary>
public sealed class ParticleEffect : Renderer
{
    public ParticleKind kind = ParticleKind.DustPuffs;
    public bool loop;
    public bool playOnEnable = true;

    /// <summary>Raised once after each play, when its last particle is gone.</summary>
    public event System.Action? Finished;

    /// <summary>New particles still appear.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>From the start until the last particle is gone.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public float Time { get; private set; }

    /// <summary>Grows with each start, so that a restart can be told from going on.</summary>
    public int Plays { get; private set; }

    /// <summary>Grows with each clearing.</summary>
    public int Clears { get; private set; }

    float fading;

    public ParticleEffect() => isStatic = castsShadow = false;

    public override Bounds Bounds => new(transform.Position + new Vector3(0, 1, 0), new Vector3(kind.Radius + 2));

    public void Play()
    {
        Plays++;
        Time = 0;
        IsEmitting = IsPlaying = true;
    }

    /// <summary>No new particles; those in the air fade in their time.</summary>
    public void Stop()
    {
        if (!IsEmitting)
            return;
        IsEmitting = false;
        fading = kind.Life;
    }

    /// <summary>All are gone at once, without the finished event.</summary>
    public void Clear()
    {
        Clears++;
        IsEmitting = IsPlaying = false;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (playOnEnable)
            Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected override void Update()
    {
        if (!IsPlaying)
            return;
        Time += GameTime.deltaTime;
        if (IsEmitting)
        {
            if (!loop && Time >= kind.Length)
                Stop();
            return;
        }
        fading -= GameTime.deltaTime;
        if (fading > 0)
            return;
        IsPlaying = false;
        Finished?.Invoke();
    }
}
