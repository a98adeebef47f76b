using Dunefall.Engine.Running;

namespace Dunefall.Engine.Drawing;

/// <summary>A cloud of particles, such as dust or confetti. The game only knows whether it plays; the
/// drawing moves the single particles.</summary>
public sealed class ParticleEffect : Renderer
{
    public ParticleKind kind = ParticleKind.DustPuffs;
    public bool loop;
    public bool playOnEnable = true;

    /// <summary>Raised once after each play, when the last particle is gone.</summary>
    public event System.Action? Finished;

    /// <summary>True while new particles appear.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>True from the start until the last particle is gone.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the effect was started.</summary>
    public float Time { get; private set; }

    /// <summary>Number of starts, so that the drawing notices when the effect begins again.</summary>
    public int Plays { get; private set; }

    /// <summary>Number of times that the effect was cleared, so that the drawing notices it.</summary>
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

    /// <summary>Ends the appearance of new particles. Those in the air live on to their end.</summary>
    public void Stop()
    {
        if (!IsEmitting)
            return;
        IsEmitting = false;
        fading = kind.Life;
    }

    /// <summary>Removes all particles at once, without raising <see cref="Finished"/>.</summary>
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
